/*
 * Draws shares as a tilted pie in SVG, or a line of text when no share is above 0. slicesOf gives
 * flat outlines around the origin, and one group moves them to CENTRE and squashes them by TILT,
 * so the slices need no perspective of their own. Shadow and wall come before the slices and the
 * gleam after them, since later shapes cover earlier ones.
 */
import { useId } from 'react';
import { Text, View } from 'react-native';
import Svg, {
  Defs,
  Ellipse,
  G,
  LinearGradient,
  Path,
  RadialGradient,
  Stop,
} from 'react-native-svg';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { pieColor, RADIUS, slicesOf } from './slices';

export interface PieDatum {
  /**
   * Also the React key of its slice and what onPick receives, so it must be unique within the
   * data.
   */
  name: string;
  /** Percent of the whole. */
  share: number;
  /** In place of the color of its position. */
  color?: string;
  value: number;
}

interface PieDishProps {
  /** In the order in which they are drawn. */
  data: readonly PieDatum[];
  onPick?: (name: string) => void;
}

/**
 * Height over width of the tilted circle: a radius of 108 gives a half height of 108 * 0.62 =
 * 66.96.
 */
const TILT = 0.62;
/**
 * In units of the viewBox, 240 by 156. The wall ends at 72 + 66.96 + 14 = 152.96, so a larger
 * radius, tilt or wall needs a taller box, too.
 */
const CENTRE = { x: 120, y: 72 };
const HEIGHT = RADIUS * TILT;
const WALL = 14;
const [LEFT, RIGHT] = [CENTRE.x - RADIUS, CENTRE.x + RADIUS];

/** Shares as a dish seen from above its edge. Whoever shows it lists them, too. */
export function PieDish({ data, onPick }: PieDishProps) {
  const t = useT();
  // Goes before the gradient ids. On the web these belong to the whole page, and two dishes with
  // equal ids would paint with the same gradients.
  const id = useId();
  const { dark, tokens } = useTheme();
  // A place counts the slices that were kept: of the shares 0, 30 and 70, the 30 gets the first
  // color.
  const slices = slicesOf(data);
  const shine = dark ? 0.2 : 0.55;
  if (slices.length === 0) return <Text style={textStyles.foot}>{t('pg.chart.pieEmpty')}</Text>;
  // Told from the share, not from the drawn angle: a share of 0.1 is widened to 0.5 degrees but
  // read out as 0%.
  const told = slices.map(({ name, share }) => `${name} ${Math.round(share)}%`).join(', ');
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={told}
      style={{ width: '100%', maxWidth: 236, alignSelf: 'center' }}
    >
      <Svg width="100%" height={156} viewBox="0 0 240 156">
        <Defs>
          <RadialGradient id={`${id}shadow`}>
            <Stop offset="0" stopColor="#1E2340" stopOpacity={0.16} />
            <Stop offset="1" stopColor="#1E2340" stopOpacity={0} />
          </RadialGradient>
          <LinearGradient id={`${id}wall`} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor="#28304A" stopOpacity={0.34} />
            <Stop offset="1" stopColor="#28304A" stopOpacity={0.1} />
          </LinearGradient>
          <RadialGradient id={`${id}light`} cx="38%" cy="30%" r="70%">
            <Stop offset="0" stopColor="#FFFFFF" stopOpacity={shine} />
            <Stop offset="1" stopColor="#FFFFFF" stopOpacity={0} />
          </RadialGradient>
          {slices.map(({ name, color }, place) => (
            <LinearGradient key={name} id={`${id}${place}`} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor={color ?? pieColor(place)} />
              <Stop offset="1" stopColor={color ?? pieColor(place)} stopOpacity={0.62} />
            </LinearGradient>
          ))}
        </Defs>
        <Ellipse cx={CENTRE.x} cy={140} rx={110} ry={13} fill={`url(#${id}shadow)`} />
        <Path
          d={
            `M${LEFT} ${CENTRE.y} A${RADIUS} ${HEIGHT} 0 0 0 ${RIGHT} ${CENTRE.y} v${WALL} ` +
            `A${RADIUS} ${HEIGHT} 0 0 1 ${LEFT} ${CENTRE.y + WALL} Z`
          }
          fill={`url(#${id}wall)`}
        />
        <G transform={`translate(${CENTRE.x} ${CENTRE.y}) scale(1 ${TILT})`}>
          {slices.map(({ name, outline }, place) => (
            <Path
              key={name}
              d={outline}
              fill={`url(#${id}${place})`}
              stroke={tokens.card}
              strokeWidth={2.4}
              strokeLinejoin="round"
              onPress={onPick && (() => onPick(name))}
            />
          ))}
        </G>
        <G pointerEvents="none">
          <Ellipse
            cx={CENTRE.x}
            cy={CENTRE.y}
            rx={RADIUS}
            ry={HEIGHT}
            fill="none"
            stroke={`rgba(255,255,255,${shine})`}
            strokeWidth={1.4}
          />
          <Ellipse cx={CENTRE.x} cy={62} rx={82} ry={26} fill={`url(#${id}light)`} />
        </G>
      </Svg>
    </View>
  );
}
