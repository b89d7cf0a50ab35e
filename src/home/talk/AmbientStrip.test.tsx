/*
 * Checks under fake timers that the strip steps through the ambient examples and keeps its place
 * in the shell store while it is unmounted.
 */
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AMBIENT_BASE } from '../lines/ambientLines';
import { createShell } from '../shell/createShell';
import { ShellContext } from '../shell/ShellContext';
import { AmbientStrip } from './AmbientStrip';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('one example follows the other, also after another page was shown', () => {
  const [shell] = createShell(vi.fn());
  const show = () =>
    render(
      <ShellContext value={shell}>
        <AmbientStrip />
      </ShellContext>,
    );
  const shown = () => AMBIENT_BASE.findIndex(({ bold }) => screen.queryByText(bold));
  const { unmount } = show();
  expect(shown()).toBe(0);
  // One turn of 3000 ms and the fade-out of 180 ms end before 3500 ms, well short of the second
  // turn at 6000.
  act(() => void vi.advanceTimersByTime(3500));
  expect(shown()).toBe(1);

  unmount();
  // Long enough for three turns, none of which may count while the strip is away.
  act(() => void vi.advanceTimersByTime(9000));
  show();
  expect(shown()).toBe(1);
  act(() => void vi.advanceTimersByTime(3500));
  expect(shown()).toBe(2);
});
