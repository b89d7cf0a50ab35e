import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { tokens } from '../theme/tokens';
import { iconPaths } from './iconPaths';

export type IconName = keyof typeof iconPaths;

interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  /** In units of the icon's canvas, which is 24 wide. */
  strokeWidth?: number;
  fill?: string;
  style?: StyleProp<ViewStyle>;
}

/** A line icon. A name that comes from data and has no figure leaves an empty square of the size. */
export function Icon({
  name,
  size = 20,
  color = tokens.primary,
  strokeWidth = 1.6,
  fill = 'none',
  style,
}: IconProps) {
  const figure: string | undefined = iconPaths[name];
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill={fill}
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={[styles.icon, style]}
    >
      {figure && <Path d={figure} />}
    </Svg>
  );
}

// Beside a long text the browser would squeeze it.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });
