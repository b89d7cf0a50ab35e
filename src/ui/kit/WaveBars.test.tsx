/*
 * Checks the bars' timing and stopping through a mocked browser animation call, and how an icon
 * with an unknown name renders. The first test needs the browser's variant of the bar, as the
 * other one never calls `animate`.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Icon, type IconName } from './Icon';
import { WaveBars } from './WaveBars';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test('each bar waits longer than the one before and stops with the sound', () => {
  const cancel = vi.fn();
  const animate = vi
    .spyOn(Element.prototype, 'animate')
    .mockReturnValue({ cancel } as unknown as Animation);
  const { rerender } = render(<WaveBars playing={false} heights={[6, 12, 8, 14]} />);
  expect(animate).not.toHaveBeenCalled();

  rerender(<WaveBars heights={[6, 12, 8, 14]} />);
  // The default duration of 900 makes the waits 0, 120, 240 and 360; each round is its wait plus
  // 900.
  expect(animate.mock.calls.map(([, timing]) => Object(timing).duration)).toEqual([
    900, 1020, 1140, 1260,
  ]);

  rerender(<WaveBars playing={false} heights={[6, 12, 8, 14]} />);
  expect(cancel).toHaveBeenCalledTimes(4);
});

test('an icon without a figure keeps its room', () => {
  const { container } = render(<Icon name={'spaceship' as IconName} size={18} />);
  expect(container.querySelector('svg')?.getAttribute('width')).toBe('18');
  expect(container.querySelector('path')).toBeNull();
});
