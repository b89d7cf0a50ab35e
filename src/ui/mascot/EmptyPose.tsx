/*
 * Turns a pose's list of shapes into one SVG drawing, in a single colour that follows the light or
 * dark theme. The outer Svg sets stroke, line width and an empty fill, which the shapes inherit
 * unless Piece overrides them. Shape coordinates lie in a 200 by 200 box, so `size` scales the
 * drawing without touching them.
 */
import { Circle, Ellipse, Path, Rect, Svg } from 'react-native-svg';
import { useT } from '../../i18n/i18n';
import { useTheme } from '../theme/ThemeProvider';
import { type EmptyPoseKey, emptyPoses, type PoseShape } from './emptyPoses';

export interface EmptyPoseProps {
  pose: EmptyPoseKey;
  size?: number;
}

/** A thin line drawing of the mascot. A pose that isn't in the table draws nothing and takes no room. */
export function EmptyPose({ pose, size = 128 }: EmptyPoseProps) {
  const t = useT();
  const { dark } = useTheme();
  const shapes: readonly PoseShape[] | undefined = emptyPoses[pose];
  // Covers both a key without an entry and an entry with an empty list.
  if (!shapes?.length) return null;
  const color = dark ? '#F0E2D2' : '#603323';
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 200 200"
      fill="none"
      stroke={color}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
      opacity={dark ? 0.55 : 0.42}
      accessibilityRole="image"
      accessibilityLabel={t('ms.kit.pose')}
    >
      {shapes.map((shape, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes of a pose never change places.
        <Piece key={index} shape={shape} color={color} />
      ))}
    </Svg>
  );
}

/**
 * Draws one shape, chosen by its tag `t`; each case narrows the type to the fields that shape has.
 */
function Piece({ shape, color }: { shape: PoseShape; color: string }) {
  switch (shape.t) {
    case 'c': {
      const { cx, cy, r, fill } = shape;
      return fill ? (
        <Circle cx={cx} cy={cy} r={r} fill={color} stroke="none" />
      ) : (
        <Circle cx={cx} cy={cy} r={r} />
      );
    }
    case 'e':
      return <Ellipse cx={shape.cx} cy={shape.cy} rx={shape.rx} ry={shape.ry} />;
    case 'r':
      return <Rect x={shape.x} y={shape.y} width={shape.w} height={shape.h} rx={shape.r2} />;
    case 'p':
      // A filled path keeps the inherited outline, unlike the filled circle, which drops it.
      return <Path d={shape.d} fill={shape.fill && color} />;
  }
}
