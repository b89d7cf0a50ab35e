/*
 * Checks the mascot's movement over time and the rendering of the empty poses. The movement tests
 * share `watch`, which steps a fake clock and reads opacity and eye height from the rendered SVG,
 * so they depend on the exact durations and coordinates of the drawing.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { AccessibilityInfo } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { initAnimGate } from '../theme/motion';
import { EmptyPose } from './EmptyPose';
import { EmptyPoseBlock } from './EmptyPoseBlock';
import type { EmptyPoseKey } from './emptyPoses';
import { PemmoSvg, type PemmoSvgProps } from './PemmoSvg';

beforeEach(() => {
  vi.useFakeTimers();
});

// Unmounting comes first, so that components clear their timers on the fake clock that issued
// them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/** Watches a mascot through its first blink and half a breath more. */
function watch(props: PemmoSvgProps) {
  // The cheeks are the first group with an opacity. 1700 ms is ten steps of 170 ms, the peak of a
  // breath; at 4800 ms the eyes are shut, and 140 ms later they are open again.
  const { container } = render(<PemmoSvg {...props} />);
  const cheeks = () => Number(container.querySelector('g[opacity]')?.getAttribute('opacity'));
  const eyes = () => container.querySelector('ellipse[cx="424"]')?.getAttribute('ry');
  act(() => vi.advanceTimersByTime(1700));
  const highest = cheeks();
  act(() => vi.advanceTimersByTime(4800 - 1700));
  const blinking = eyes();
  act(() => vi.advanceTimersByTime(140));
  return { highest, blinking, after: eyes() };
}

test('a large mascot breathes and blinks, a small one keeps still', () => {
  expect(watch({ size: 96 })).toEqual({
    highest: expect.closeTo(0.68),
    blinking: '1.4',
    after: '17',
  });
  cleanup();
  expect(watch({ size: 72 })).toEqual({ highest: 0.5, blinking: '17', after: '17' });
});

test('a mascot that leaves takes its timers along', () => {
  render(<PemmoSvg size={96} />).unmount();
  expect(vi.getTimerCount()).toBe(0);
});

// Closed eyes have no such ellipse, so both eye readings are undefined, and `toEqual` ignores
// undefined properties.
test('a sleeping mascot breathes with its eyes closed', () => {
  expect(watch({ size: 40, state: 'sleep', animate: true })).toEqual({
    highest: expect.closeTo(0.68),
  });
});

test('reduced motion keeps every mascot still', async () => {
  const asked = vi.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  await initAnimGate();
  expect(watch({ size: 96 })).toEqual({ highest: 0.5, blinking: '17', after: '17' });
  // The gate is module state that outlives the test, so it is asked again with motion allowed.
  asked.mockResolvedValue(false);
  await initAnimGate();
});

test('a pose is announced as a picture; one that the table lacks takes no room', () => {
  render(<EmptyPose pose="wave" />);
  expect(screen.getByRole('img', { name: '糯糯空态插画' })).toBeTruthy();
  const { container } = render(<EmptyPose pose={'dance' as EmptyPoseKey} />);
  expect(container.innerHTML).toBe('');
});

test('an empty screen offers its link only with something to do', () => {
  const onAction = vi.fn();
  render(<EmptyPoseBlock pose="search" text="没找到" actionLabel="清空" />);
  expect(screen.queryByText('清空')).toBeNull();
  // The first block is still mounted, but it has no link, so `getByText` finds exactly one.
  render(<EmptyPoseBlock pose="search" text="没找到" actionLabel="清空" onAction={onAction} />);
  act(() => screen.getByText('清空').click());
  expect(onAction).toHaveBeenCalledOnce();
});
