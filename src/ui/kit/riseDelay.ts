import { RISE } from '../theme/motion';

const LAST_STEP = 8;

/** Milliseconds that the block at a position waits before it rises; from the ninth on all rise together. */
export function riseDelay(index: number): number {
  return Math.min(Math.max(index, 0), LAST_STEP) * RISE.step;
}
