import type { Box } from './picture.ts';

/** How likely each point of a picture belongs to the middle of a line of text. */
export interface Likelihood {
  width: number;
  height: number;
  data: Float32Array;
}

const LIKELY = 0.3;
/** What is less likely on the whole is a stain or a pattern. */
const LEAST_LIKELY = 0.5;
const LEAST_POINTS = 12;
/** The model marks the middle of a line only; the letters reach out by so much of it. */
const REACH = 1.5;
/** Marks that are less often as long as high don't tell how their text lies. */
const LONG = 8;
/** So many pieces show whether the text lies differently in different places. */
const MANY = 12;
/** What lies further from the longest piece, in radians, is no row of the same page. */
const MOST_ASKEW = 0.2;

/** How a piece of text lies, as far as it can be told. */
interface Lie {
  x: number;
  y: number;
  length: number;
  tilt: number;
}

const NOWHERE: Lie = { x: 0, y: 0, length: 0, tilt: 0 };

interface Patch extends Lie {
  points: number[];
  isLong: boolean;
}

/** The pieces of text in a picture, each as long as it was printed without a gap. */
export function textBoxes(map: Likelihood): Box[] {
  const patches = patchesOf(map).map((points) => patchOf(points, map.width));
  const tiltAt = tiltOf(patches.filter(({ isLong }) => isLong));
  return patches.map((patch) => {
    const tilt = patch.isLong ? patch.tilt : tiltAt(patch);
    return around(patch, tilt, map.width);
  });
}

/** Every stretch of likely points that hang together. */
function patchesOf({ width, height, data }: Likelihood): number[][] {
  const seen = new Uint8Array(width * height);
  const patches: number[][] = [];
  for (let start = 0; start < data.length; start += 1) {
    if (seen[start] || (data[start] ?? 0) < LIKELY) continue;
    const points = [start];
    seen[start] = 1;
    let sum = 0;
    for (let i = 0; i < points.length; i += 1) {
      const at = points[i] ?? 0;
      sum += data[at] ?? 0;
      const x = at % width;
      const near = [
        x > 0 ? at - 1 : at,
        x < width - 1 ? at + 1 : at,
        Math.max(at - width, x),
        at + width < data.length ? at + width : at,
      ];
      for (const next of near) {
        if (seen[next] || (data[next] ?? 0) < LIKELY) continue;
        seen[next] = 1;
        points.push(next);
      }
    }
    if (points.length >= LEAST_POINTS && sum / points.length >= LEAST_LIKELY) patches.push(points);
  }
  return patches;
}

function patchOf(points: number[], width: number): Patch {
  let [x, y, xx, yy, xy] = [0, 0, 0, 0, 0];
  for (const at of points) {
    x += at % width;
    y += Math.floor(at / width);
  }
  x /= points.length;
  y /= points.length;
  for (const at of points) {
    const right = (at % width) - x;
    const down = Math.floor(at / width) - y;
    xx += right * right;
    yy += down * down;
    xy += right * down;
  }
  const unevenness = Math.hypot(xx - yy, 2 * xy);
  const isLong = xx + yy + unevenness > LONG * LONG * (xx + yy - unevenness);
  const length = Math.sqrt((xx + yy + unevenness) / points.length);
  return { points, x, y, length, tilt: Math.atan2(2 * xy, xx - yy) / 2, isLong };
}

/**
 * How text lies at any place of the picture. Paper that was photographed at a slant lies differently
 * at each end, so a plane is laid through the tilts; long pieces tell them best.
 */
export function tiltOf(all: readonly Lie[]): (place: { x: number; y: number }) => number {
  const longest = all.reduce((one, other) => (other.length > one.length ? other : one), NOWHERE);
  const pieces = all.filter(({ tilt }) => Math.abs(tilt - longest.tilt) < MOST_ASKEW);
  const total = pieces.reduce((sum, { length }) => sum + length, 0) || 1;
  const mean = (of: (piece: (typeof pieces)[number]) => number) =>
    pieces.reduce((sum, piece) => sum + piece.length * of(piece), 0) / total;
  const [x, y, tilt] = [mean((p) => p.x), mean((p) => p.y), mean((p) => p.tilt)];
  const xx = mean((p) => (p.x - x) ** 2);
  const yy = mean((p) => (p.y - y) ** 2);
  const xy = mean((p) => (p.x - x) * (p.y - y));
  const xt = mean((p) => (p.x - x) * (p.tilt - tilt));
  const yt = mean((p) => (p.y - y) * (p.tilt - tilt));
  const spread = xx * yy - xy * xy;
  // Few pieces, or all in one column, say nothing about the rest of the picture.
  if (pieces.length < MANY || spread < 1e-3 * (xx + yy) ** 2) return () => tilt;
  const perX = (xt * yy - yt * xy) / spread;
  const perY = (yt * xx - xt * xy) / spread;
  return (place) => tilt + perX * (place.x - x) + perY * (place.y - y);
}

/** The box that holds all of a patch and the letters around it. */
function around({ points, x, y }: Patch, tilt: number, mapWidth: number): Box {
  const cos = Math.cos(tilt);
  const sin = Math.sin(tilt);
  let [left, right, top, bottom] = [0, 0, 0, 0];
  for (const at of points) {
    const dx = (at % mapWidth) - x;
    const dy = Math.floor(at / mapWidth) - y;
    const along = dx * cos + dy * sin;
    const down = dy * cos - dx * sin;
    left = Math.min(left, along);
    right = Math.max(right, along);
    top = Math.min(top, down);
    bottom = Math.max(bottom, down);
  }
  const width = right - left + 1;
  const height = bottom - top + 1;
  const more = (REACH * width * height) / (width + height);
  const along = (left + right) / 2;
  const down = (top + bottom) / 2;
  return {
    x: x + 0.5 + along * cos - down * sin,
    y: y + 0.5 + along * sin + down * cos,
    width: width + more,
    height: height + more,
    tilt,
  };
}
