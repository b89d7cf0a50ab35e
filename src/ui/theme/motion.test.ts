/*
 * Runs the gate three ways: a failed question, a yes, and a later change.
 */
import { AccessibilityInfo } from 'react-native';
import { expect, test, vi } from 'vitest';
import * as motion from './motion';

test('animations follow the reduce-motion setting of the phone', async () => {
  const listen = vi.spyOn(AccessibilityInfo, 'addEventListener');
  const ask = vi.spyOn(AccessibilityInfo, 'isReduceMotionEnabled');

  ask.mockRejectedValueOnce(new Error('no such service'));
  await motion.initAnimGate();
  // The failure is swallowed, so the initial value stays.
  expect(motion.ANIM_ON).toBe(true);

  ask.mockResolvedValueOnce(true);
  await motion.initAnimGate();
  expect(motion.ANIM_ON).toBe(false);

  // The listener that the second start registered is called by hand, as the phone would.
  const [event, change] = listen.mock.lastCall ?? [];
  expect(event).toBe('reduceMotionChanged');
  (change as unknown as (reduced: boolean) => void)(false);
  expect(motion.ANIM_ON).toBe(true);
});
