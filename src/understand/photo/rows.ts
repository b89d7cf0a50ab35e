import type { Box } from './picture.ts';
import { tiltOf } from './textBoxes.ts';

/** Pieces whose middles are further apart than this share of their height stand in different rows. */
const SAME_ROW = 0.5;
/** Short words tell how a page lies only roughly: it may be turned by so much more, in radians. */
const TURNS = Array.from({ length: 41 }, (_, i) => (i - 20) / 200);

/** How much order a turn has to bring: without a clear gain the measured tilt holds. */
const LOYALTY = 5;

/** How far the second piece stands below the row of the first, in heights of a letter. */
type Below = (from: Box, to: Box) => number;

/**
 * Puts the pieces of a page into its rows, from the top down and each from left to right. On a tilted
 * slip a figure stands at the height of the next row's label, so the tilt is followed across the gap.
 */
export function rowsOf<P extends { box: Box }>(pieces: readonly P[]): P[][] {
  const below = straightened(pieces.map(({ box }) => box));
  const rows: P[][] = [];
  for (const piece of [...pieces].sort((a, b) => a.box.x - b.box.x)) {
    let nearest: P[] | undefined;
    let least = SAME_ROW;
    for (const row of rows) {
      const last = row.at(-1)?.box;
      if (!last || !isBeside(last, piece.box)) continue;
      const distance = Math.abs(below(last, piece.box));
      if (distance < least) [nearest, least] = [row, distance];
    }
    if (nearest) nearest.push(piece);
    else rows.push([piece]);
  }
  return rows.sort(([a], [b]) => (a && b ? -below(a.box, b.box) : 0));
}

const isBeside = (left: Box, right: Box) =>
  right.x - left.x > (left.width + right.width) / 2 - left.height;

/** Follows the tilt of the page, turned a little further where more pieces then stand in rows. */
function straightened(boxes: readonly Box[]): Below {
  const tiltAt = tiltOf(boxes.map((box) => ({ ...box, length: box.width })));
  const turnedBy =
    (turn: number): Below =>
    (from, to) => {
      const tilt = (tiltAt(from) + tiltAt(to)) / 2 + turn;
      const distance = to.y - from.y - (to.x - from.x) * Math.tan(tilt);
      return distance / Math.min(from.height, to.height);
    };

  /** How far the pieces stand from the rows of those beside them. */
  const disorder = (below: Below) =>
    boxes.reduce((sum, box) => {
      const distances = boxes
        .filter((other) => isBeside(other, box) || isBeside(box, other))
        .map((other) => Math.abs(below(other, box)));
      return sum + Math.min(SAME_ROW, ...distances);
    }, 0);

  let [best, least] = [turnedBy(0), Number.POSITIVE_INFINITY];
  for (const turn of TURNS) {
    const below = turnedBy(turn);
    const cost = disorder(below) + LOYALTY * Math.abs(turn);
    if (cost < least) [best, least] = [below, cost];
  }
  return best;
}
