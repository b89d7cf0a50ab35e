/** What has come up under a finger is seen after this time. */
export const SEEN_MS = 600;

/** A finger that taps again comes down this near. */
const SAME_PLACE = 28;

interface Place {
  x: number;
  y: number;
}

export const isSamePlace = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y) < SAME_PLACE;
