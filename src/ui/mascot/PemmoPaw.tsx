/*
 * Draws a cream oval with a coral pad and three toes, cut from a larger coordinate space by the
 * viewBox.
 */
import { Circle, Ellipse, G, Svg } from 'react-native-svg';
import { pemmoColors } from './colors';

/** A paw print that decorates headers. */
export function PemmoPaw({ size = 56 }: { size?: number }) {
  // The viewBox is 300 units wide, so at the default 56 the outline of 9 comes out about 1.7
  // thick.
  return (
    <Svg width={size} height={size} viewBox="150 620 300 300">
      <Ellipse
        cx={300}
        cy={744}
        rx={132}
        ry={106}
        fill={pemmoColors.cream}
        stroke={pemmoColors.brown}
        strokeWidth={9}
      />
      <G fill={pemmoColors.coral}>
        <Ellipse cx={276} cy={770} rx={42} ry={33} />
        <Circle cx={228} cy={716} r={16} />
        <Circle cx={282} cy={700} r={16} />
        <Circle cx={336} cy={716} r={16} />
      </G>
    </Svg>
  );
}
