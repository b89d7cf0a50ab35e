/*
 * Checks the numbers behind the bar and pie charts, and what a screen reader finds in the bars
 * with and without a handler for picking.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Bars, barHeights } from './Bars';
import { slicesOf } from './slices';

/**
 * Labels come from the position, so bars(5, 1200) are named 00 and 01.
 */
const bars = (...values: number[]) => values.map((value, day) => ({ label: `0${day}`, value }));
const shares = (...all: number[]) =>
  all.map((share, place) => ({ name: String(place), share, value: share }));

test.each([
  [
    [0, 0],
    [6, 6],
  ],
  [
    [0.4, 0],
    [48, 6],
  ],
  [
    [50, 200, -9],
    [30, 120, 6],
  ],
])('the values %o are as high as %o', (values, heights) => {
  // In the second row 0.4 is measured against 1, not against itself: 0.4 * 120 = 48.
  expect(barHeights(bars(...values))).toEqual(heights);
});

test('bars that lead nowhere are one picture to a screen reader, the others are buttons', () => {
  const { rerender } = render(<Bars data={bars(5, 1200)} />);
  expect(screen.getByRole('img', { name: '00 ¥5.00, 01 ¥1,200.00' })).toBeTruthy();
  rerender(<Bars data={bars(5, 1200)} onPick={() => {}} />);
  expect(screen.getByRole('button', { name: '01 ¥1,200.00' })).toBeTruthy();
});

test('slices go on where the last one ended, and none is too thin to be seen', () => {
  const sweeps = slicesOf(shares(99.9, 0.1)).map(({ start, sweep }) => [start, sweep]);
  // 99.9 * 3.6 = 359.64 and -90 + 359.64 = 269.64; the second sweep would be 0.36 and is raised to
  // 0.5.
  expect(sweeps.flat().map((degrees) => Number(degrees.toFixed(2)))).toEqual([
    -90, 359.64, 269.64, 0.5,
  ]);
  // Shares of 0 and below go first and then the list is cut at five, which is why name 7 is
  // missing.
  expect(slicesOf(shares(0, 30, -5, 10, 10, 10, 10, 10)).map(({ name }) => name)).toEqual([
    '1',
    '3',
    '4',
    '5',
    '6',
  ]);
  // A circle whose ends meet would not be drawn by one arc.
  expect(slicesOf(shares(100))[0]?.outline.match(/A/g)).toHaveLength(2);
});
