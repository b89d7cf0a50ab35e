import { Circle, Path, Svg } from 'react-native-svg';

/** A piece of a drawing. Without colours and a line width of its own it takes those of the drawing. */
export type Shape = ({ t: 'c'; cx: number; cy: number; r: number } | { t: 'p'; d: string }) & {
  fill?: string;
  stroke?: string;
  /** The width of the line. */
  sw?: number;
};

interface ShapeDrawingProps {
  /** On a canvas of 24 by 24, the first at the back. */
  shapes: readonly Shape[];
  size: number;
  color?: string;
  strokeWidth?: number;
}

/** Draws shapes with round line ends; nothing is filled and nothing has a line unless a colour says so. */
export function ShapeDrawing({ shapes, size, color, strokeWidth }: ShapeDrawingProps) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {shapes.map((shape, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the shapes of a drawing never change places.
        <Piece key={index} {...shape} />
      ))}
    </Svg>
  );
}

function Piece({ fill, stroke, sw, ...shape }: Shape) {
  const look = { fill, stroke, strokeWidth: sw };
  return shape.t === 'c' ? (
    <Circle {...look} cx={shape.cx} cy={shape.cy} r={shape.r} />
  ) : (
    <Path {...look} d={shape.d} />
  );
}
