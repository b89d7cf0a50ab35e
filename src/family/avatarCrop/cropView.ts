/** How a picture lies in its frame: at scale 1 it fills it, and the offsets move its middle. */
export interface CropView {
  scale: number;
  x: number;
  y: number;
}

export interface Finger {
  pageX: number;
  pageY: number;
}

/** How the picture and the fingers on it lay when the last finger came or went. */
export interface Grip {
  view: CropView;
  fingers: readonly Finger[];
}

export const START: CropView = { scale: 1, x: 0, y: 0 };
const MOST = 3;

const between = (least: number, value: number, most: number) =>
  Math.min(most, Math.max(least, value));

const apart = (a: Finger, b: Finger) => Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);

/** Where the fingers have brought the picture; it always covers its frame. */
export function draggedView(grip: Grip, fingers: readonly Finger[], side: number): CropView {
  const { scale, x, y } = grip.view;
  const [first, second] = fingers;
  const [firstBefore, secondBefore] = grip.fingers;
  if (!first || !firstBefore) return grip.view;
  if (second && secondBefore) {
    const spread = apart(first, second) / Math.max(1, apart(firstBefore, secondBefore));
    return covering({ scale: between(1, scale * spread, MOST), x, y }, side);
  }
  const dx = first.pageX - firstBefore.pageX;
  const dy = first.pageY - firstBefore.pageY;
  return covering({ scale, x: x + dx, y: y + dy }, side);
}

function covering({ scale, x, y }: CropView, side: number): CropView {
  const room = (side * (scale - 1)) / 2;
  return { scale, x: between(-room, x, room), y: between(-room, y, room) };
}
