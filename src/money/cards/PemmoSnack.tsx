/*
 * Draws the mascot's paw holding a lollipop, as a decoration that lets touches through to what
 * lies beneath.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { pemmoColors } from '../../ui/mascot/colors';
import { PemmoPaw } from '../../ui/mascot/PemmoPaw';

interface PemmoSnackProps {
  /**
   * The width; the height follows the 96 by 150 drawing, so 48 gives 75.
   */
  size?: number;
  /** In degrees. */
  rotation?: number;
  opacity?: number;
  /**
   * Applied last, so it overrides the values above. A transform given here replaces the rotation
   * instead of adding to it.
   */
  style?: StyleProp<ViewStyle>;
}

/**
 * The stick is drawn twice, brown 7.5 wide and cream 4 wide on top, which leaves an outline of
 * 1.75 on both sides.
 */
const { brown, coral, cream, white } = pemmoColors;

/** The paw of the mascot with a lollipop. */
export const PemmoSnack = ({ size = 96, rotation = -8, opacity = 1, style }: PemmoSnackProps) => (
  <View
    style={[
      styles.box,
      {
        width: size,
        height: (size * 150) / 96,
        opacity,
        transform: [{ rotate: `${rotation}deg` }],
      },
      style,
    ]}
  >
    <Svg width={size} height={(size * 150) / 96} viewBox="0 0 96 150">
      <Path d="M62 30L48 92" stroke={brown} strokeWidth={7.5} strokeLinecap="round" />
      <Path d="M62 30L48 92" stroke={cream} strokeWidth={4} strokeLinecap="round" />
      <Circle cx={64} cy={20} r={18} fill={cream} stroke={brown} strokeWidth={2.5} />
      <Path
        d="M64 20c2-3 7-1 6 3-1 5-8 6-11 2-4-6 1-14 8-14 8 0 12 8 10 15"
        fill="none"
        stroke={coral}
        strokeWidth={3.5}
        strokeLinecap="round"
      />
      <Path d="M52 15c1-3 4-5 7-6" stroke={white} strokeWidth={2.5} strokeLinecap="round" />
    </Svg>
    <View style={styles.paw}>
      <PemmoPaw size={size} />
    </View>
  </View>
);

/**
 * The paw is placed at the bottom left and drawn after the lollipop, so it covers the end of the
 * stick.
 */
const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  paw: { position: 'absolute', left: 0, bottom: 0 },
});
