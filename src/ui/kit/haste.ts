/** A second tap in haste comes within this time of the first. */
export const HASTE_MS = 1100;

/** A finger that taps again comes down this near. */
const SAME_PLACE = 28;

interface Place {
  x: number;
  y: number;
}

export const isSamePlace = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y) < SAME_PLACE;
