import { AccessibilityInfo, Easing } from 'react-native';

const EASE_POINTS = [0.22, 1, 0.36, 1] as const;
/** The standard curve: a fast start and a long soft landing. */
export const EASE = Easing.bezier(...EASE_POINTS);
/** The same curve for motions that the browser plays from a style. */
export const EASE_CSS = `cubic-bezier(${EASE_POINTS})`;
/** Entry of pushed pages and bottom papers. */
export const EASE_PUSH = Easing.bezier(0.2, 0.8, 0.2, 1);
/** Exit of pushed pages and bottom papers: it speeds up on the way out. */
export const EASE_OUT = Easing.in(Easing.cubic);

// Durations in milliseconds, distances in layout units.
export const PUSH = { in: 240, out: 240 } as const;
export const RISE = { duration: 220, step: 40, rise: 4 } as const;
export const DUR = { push: 500, inlineCard: 700, toaster: 300 } as const;
export const SHEET = { open: 260, close: 200, mask: 180 } as const;
export const SHEET_FULL = { open: 320, close: 220, mask: 260 } as const;
export const PAGE_IN = { duration: 200, rise: 8, shift: 14 } as const;
export const SWAP = { duration: 240, shift: 8, stagger: 24, focus: 200 } as const;
export const PRESS = { scale: 0.965, opacity: 0.92, in: 100, out: 180 } as const;
/** The guide that a newcomer sees first comes in a little slower than a paper. */
export const MOTION = { firstEnter: 300 } as const;
export const ORB_LOOP = {
  breath: 4500,
  spin: 8000,
  float: 4000,
  attend: 1000,
  orbit1: 5200,
  orbit2: 6800,
  orbit3: 4400,
} as const;

/**
 * False while the phone asks for reduced motion. Looping and decorative animations read it when they
 * would start and show their resting frame instead.
 */
export let ANIM_ON = true;

function follow(reduceMotion: boolean) {
  ANIM_ON = !reduceMotion;
}

/** Makes `ANIM_ON` follow the phone's setting from now on; a phone that can't tell keeps its animations. */
export async function initAnimGate(): Promise<void> {
  try {
    AccessibilityInfo.addEventListener('reduceMotionChanged', follow);
  } catch {}
  try {
    follow(await AccessibilityInfo.isReduceMotionEnabled());
  } catch {}
}
