/*
 * Checks on fake timers how toasts replace each other, hide and reach several hosts. The message
 * and its timer live in the module of `toast`, outside the rendered tree, so they outlast a test
 * unless its timers are run out.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ToastHost } from './ToastHost';
import { toast } from './toast';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  // Lets a pending hide fire while the fake clock still exists, so the next test starts without a
  // toast.
  vi.runAllTimers();
  vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('a toast replaces the one before it and has its whole time', async () => {
  render(<ToastHost />);
  act(() => toast('第一句'));
  await wait(1000);
  act(() => toast('第二句', { tone: 'error' }));
  expect(screen.queryByText('第一句')).toBeNull();
  act(() => toast(''));
  // Now 3400 ms after the first toast, whose timer would have fired at 2500, but only 2400 after
  // the second.
  await wait(2400);
  screen.getByText('第二句');
  await wait(300);
  expect(screen.queryByText('第二句')).toBeNull();
});

test('every host shows it, also one that opens later', async () => {
  render(<ToastHost />);
  act(() => toast('好了', { duration: 500 }));
  render(<ToastHost />);
  expect(screen.getAllByText('好了')).toHaveLength(2);
  await wait(700);
  expect(screen.queryAllByText('好了')).toHaveLength(0);
});
