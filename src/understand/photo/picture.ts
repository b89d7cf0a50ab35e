/** A picture in red, green, blue and opacity, row by row. */
export interface Picture {
  width: number;
  height: number;
  data: Uint8Array | Uint8ClampedArray;
}

/** A stretch of a picture that may lie askew, in pixels. */
export interface Box {
  /** Its middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** How far its lower edge is turned from the picture's, clockwise in radians. */
  tilt: number;
}

export const wholeOf = ({ width, height }: Picture): Box => ({
  x: width / 2,
  y: height / 2,
  width,
  height,
  tilt: 0,
});

/** How a model wants its colours: what is taken off each, and what it is divided by. */
export interface Scale {
  mean: readonly [number, number, number];
  spread: readonly [number, number, number];
}

/**
 * Cuts a box out of a picture, straight and in the given size, as the models take it: all blue
 * values, then all green, then all red.
 */
export function cutOut(
  { width, height, data }: Picture,
  box: Box,
  size: { width: number; height: number },
  { mean, spread }: Scale,
): Float32Array {
  const area = size.width * size.height;
  const cut = new Float32Array(3 * area);
  const cos = Math.cos(box.tilt);
  const sin = Math.sin(box.tilt);
  // A picture that shrinks is read at several points for each new one, or thin strokes get lost.
  const points = Math.min(4, Math.max(1, Math.round(box.height / size.height)));
  const weight = 1 / (255 * points * points);
  for (let row = 0; row < size.height * points; row += 1) {
    const down = ((row + 0.5) / (size.height * points) - 0.5) * box.height;
    const line = Math.floor(row / points) * size.width;
    for (let column = 0; column < size.width * points; column += 1) {
      const along = ((column + 0.5) / (size.width * points) - 0.5) * box.width;
      const x = Math.min(width - 1, Math.max(0, box.x + along * cos - down * sin - 0.5));
      const y = Math.min(height - 1, Math.max(0, box.y + along * sin + down * cos - 0.5));
      const left = Math.floor(x);
      const top = Math.floor(y);
      const here = 4 * (top * width + left);
      const right = left + 1 < width ? 4 : 0;
      const below = top + 1 < height ? 4 * width : 0;
      const to = line + Math.floor(column / points);
      for (let colour = 0; colour < 3; colour += 1) {
        const at = here + 2 - colour;
        const upper = mix(data[at], data[at + right], x - left);
        const lower = mix(data[at + below], data[at + below + right], x - left);
        cut[colour * area + to] =
          (cut[colour * area + to] ?? 0) + weight * mix(upper, lower, y - top);
      }
    }
  }
  for (const colour of [0, 1, 2] as const) {
    for (let at = colour * area; at < (colour + 1) * area; at += 1) {
      cut[at] = ((cut[at] ?? 0) - mean[colour]) / spread[colour];
    }
  }
  return cut;
}

const mix = (from = 0, to = 0, share: number) => from + (to - from) * share;
