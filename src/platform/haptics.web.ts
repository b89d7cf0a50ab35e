import type { HapticKind } from './haptics';

/** Milliseconds of vibration; two pulses with a pause make the error felt as one. */
const PULSES: Record<HapticKind, number | number[]> = {
  tap: 6,
  select: 10,
  success: 16,
  warn: 28,
  error: [30, 50, 30],
};

/** Plays a short effect on the skin; silent in browsers that can't vibrate. */
export function haptic(kind: HapticKind = 'tap') {
  navigator.vibrate?.(PULSES[kind]);
}
