/*
 * Feeds a gesture plain numbers and compares the callbacks that fired, in their order, with a list
 * of strings. touch() empties the shared list and grants a new touch, so it has to run before each
 * case. The clock is faked because a hold ends through a timeout.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createOrbGesture } from './orbGesture';

let calls: string[];
const note =
  (name: string) =>
  (...args: unknown[]) => {
    // The arguments are part of the entry: 'dragEnd -20 0.1' checks travel and speed at once.
    calls.push([name, ...args].join(' '));
  };

function touch() {
  calls = [];
  const gesture = createOrbGesture(() => ({
    onTalkStart: note('start'),
    onTalkEnd: note('end'),
    onTalkCancel: note('cancel'),
    onSwipe: note('swipe'),
    onDragLeft: note('drag'),
    onDragLeftEnd: note('dragEnd'),
    vibrate: () => {},
  }));
  gesture.grant();
  return gesture;
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a touch is a hold until it travels far enough to mean something else', () => {
  const cases: [moves: [number, number][], expected: string[]][] = [
    [[[11, 11]], ['start', 'end']],
    [[[30, 0]], ['start', 'end']],
    [[[40, 0]], ['start', 'cancel', 'swipe right']],
    [[[0, -40]], ['start', 'cancel', 'swipe up']],
    [[[0, 40]], ['start', 'end']],
    // Once sideways, later travel upwards is no swipe.
    [
      [
        [13, 0],
        [13, -80],
      ],
      ['start', 'end'],
    ],
    [[[-20, 0]], ['start', 'drag -20', 'end', 'dragEnd -20 0.1']],
    [
      [
        [-40, 0],
        [-90, 0],
      ],
      ['start', 'drag -40', 'cancel', 'drag -90', 'dragEnd -90 0.1'],
    ],
  ];
  for (const [moves, expected] of cases) {
    const gesture = touch();
    for (const [dx, dy] of moves) gesture.move(dx, dy);
    // After a swipe the release adds no 'end', since the hold was cancelled already.
    gesture.release(moves.at(-1)?.[0] ?? 0, 0.1);
    expect(calls).toEqual(expected);
  }
});

test('a hold ends by itself, and a touch that the system takes away sends nothing', () => {
  touch();
  vi.advanceTimersByTime(15_000);
  expect(calls).toEqual(['start', 'end']);
  const gesture = touch();
  gesture.move(-20, 0);
  gesture.terminate();
  // terminate() hands on 0 for travel and speed, not the -20 that was reached.
  expect(calls).toEqual(['start', 'drag -20', 'cancel', 'dragEnd 0 0']);
});
