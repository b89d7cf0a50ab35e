/*
 * Follows the time in which a return to the app counts as part of an errand, on a fake clock that
 * also drives `Date.now`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { duringErrand, errandCovers } from './errand';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('a return is covered while the errand runs, for five minutes at most, and just after it', async () => {
  expect(errandCovers()).toBe(false);
  let answer = (_: string) => {};
  const errand = duringErrand(() => new Promise<string>((resolve) => (answer = resolve)));
  vi.advanceTimersByTime(299_000);
  expect(errandCovers()).toBe(true);
  // This makes exactly 300,000 ms, and the limit itself is no longer covered, though the errand
  // still runs.
  vi.advanceTimersByTime(1_000);
  expect(errandCovers()).toBe(false);
  answer('photo');
  expect(await errand).toBe('photo');

  await expect(duringErrand(() => Promise.reject(new Error('no camera')))).rejects.toThrow();
  // A failed errand ends too, which opens the same two seconds for the return.
  expect(errandCovers()).toBe(true);
  vi.advanceTimersByTime(2_000);
  expect(errandCovers()).toBe(false);
});
