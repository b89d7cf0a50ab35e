/*
 * Drives the typewriter with fake timers, so that each 25 ms tick happens when the test says so,
 * and checks its pace, its waiting and its reset.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createTypewriter } from './typewriter';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('the first letter shows at once, and the others the faster the more are waiting', async () => {
  const show = vi.fn();
  const { feedTypewriter, waitTypewriter } = createTypewriter(show);
  const typed = () => show.mock.lastCall?.[0].length;
  // Nothing is being typed yet, so this must resolve at once.
  await waitTypewriter();
  feedTypewriter('字'.repeat(30));
  expect(typed()).toBe(1);
  vi.advanceTimersByTime(25);
  // After the first letter 29 wait; an eighth of that, rounded up, is 4, so 5 are shown.
  expect(typed()).toBe(5);
  feedTypewriter('尾');

  const end = vi.fn();
  void waitTypewriter().then(end);
  await vi.advanceTimersByTimeAsync(300);
  expect(end).not.toHaveBeenCalled();
  // The 26 letters left need 15 ticks, or 375 ms: more than the first 300, less than both steps
  // together.
  await vi.advanceTimersByTimeAsync(300);
  expect(end).toHaveBeenCalled();
  expect(typed()).toBe(31);
});

test('a reset hides what is typed and lets nobody wait', async () => {
  const show = vi.fn();
  const { feedTypewriter, waitTypewriter, resetTypewriter } = createTypewriter(show);
  feedTypewriter('还没说完');
  const waiting = waitTypewriter();
  resetTypewriter();
  // Would hang if the reset did not settle those who wait.
  await waiting;
  vi.advanceTimersByTime(1_000);
  expect(show).toHaveBeenLastCalledWith(null);
  feedTypewriter('新');
  expect(show).toHaveBeenLastCalledWith('新');
});
