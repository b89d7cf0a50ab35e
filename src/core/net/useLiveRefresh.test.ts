import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useLiveRefresh } from './useLiveRefresh';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('the newest loader runs at each tick and return to the app while the screen shows', async () => {
  const ran: string[] = [];
  const { rerender } = renderHook(
    ({ name, visible }) => useLiveRefresh(() => ran.push(name), { visible }),
    { initialProps: { name: 'first', visible: true } },
  );
  await vi.advanceTimersByTimeAsync(20_000);
  rerender({ name: 'second', visible: true });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(ran).toEqual(['second']);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(0);
  expect(ran).toHaveLength(2);

  rerender({ name: 'hidden', visible: false });
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(90_000);
  expect(ran).toHaveLength(2);
});

test('a tick during a load is dropped, and a failed load does not end the refreshing', async () => {
  const load = vi.fn(
    () => new Promise((_, reject) => setTimeout(() => reject(new Error('offline')), 45_000)),
  );
  renderHook(() => useLiveRefresh(load, { visible: true }));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(load).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(load).toHaveBeenCalledTimes(2);
});
