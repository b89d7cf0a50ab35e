/*
 * Checks how points become slots, and how an unsaved order is laid over a list that has changed
 * since.
 */
import { expect, test } from 'vitest';
import { arranged, movedTo, originOf, slotAt } from './slots';

const WIDTH = 320; // tiles of 100 and gaps of 10

// A column takes 110 points and a row 106, gaps included, so 109 is still column 0. At 999 the
// column stops at 2, which gives slot 5, and the count of five brings that down to 4.
test.each([
  [{ x: 0, y: 0 }, 0],
  [{ x: -1, y: 0 }, 0],
  [{ x: 109, y: 0 }, 0],
  [{ x: 110, y: 105 }, 1],
  [{ x: 0, y: 106 }, 3],
  [{ x: 999, y: 106 }, 4],
  [{ x: 0, y: 9999 }, 4],
])('of five tiles the one at %o is in slot %i', (point, slot) => {
  expect(slotAt(point, WIDTH, 5)).toBe(slot);
});

// Slot 4 begins at 110, 106. The last case has six tiles, so that slot 5 exists and 4 isn't merely
// the highest one allowed.
test('a tile that is pulled up or left by one point already reaches the slot before', () => {
  const { x, y } = originOf(4, WIDTH);
  expect(slotAt({ x, y: y - 1 }, WIDTH, 5)).toBe(1);
  expect(slotAt({ x: x - 1, y }, WIDTH, 5)).toBe(3);
  expect(slotAt({ x: x + 109, y }, WIDTH, 6)).toBe(4);
});

// 3 has gone and is skipped; 5 is unknown to the order and comes last.
test('an order that isn’t saved outlives what others add and take away', () => {
  const order = movedTo([1, 2, 3, 4], 4, 1);
  expect(order).toEqual([1, 4, 2, 3]);
  const now = [{ id: 1 }, { id: 2 }, { id: 5 }, { id: 4 }];
  expect(arranged(now, order).map(({ id }) => id)).toEqual([1, 4, 2, 5]);
});
