/*
 * Checks how amounts are written, typed sums read and foreign money converted, mostly at the edges
 * of rounding and of the accepted forms.
 */
import { expect, test } from 'vitest';
import { money, readSum, worthInYuan } from './money';

test.each([
  [0, '¥0.00'],
  [1234.5, '¥1,234.50'],
  [-2468013.579, '-¥2,468,013.58'],
  [1000000, '¥1,000,000.00'],
  // The stored value decides, not the decimal text.
  [999.995, '¥1,000.00'],
  [1.005, '¥1.00'],
  [0.125, '¥0.13'],
  [-0.004, '-¥0.00'],
  [-0, '¥0.00'],
  ['12', '¥0.00'],
  [undefined, '¥0.00'],
  [Number.NaN, '¥0.00'],
  [Number.NEGATIVE_INFINITY, '¥0.00'],
])('%s reads %s', (amount, text) => {
  expect(money(amount)).toBe(text);
});

// Commas must part groups of three, and at most two decimals are taken; wide digits are folded
// into plain ones first.
test.each([
  ['12.50', 12.5],
  [' 1,299.5 ', 1299.5],
  ['1,000,000', 1_000_000],
  ['.5', 0.5],
  ['１２', 12],
  ...['', '.', '1e5', '-3', '1,29', '12,', '12.505', '0x10', '十二'].map((text) => [
    text,
    Number.NaN,
  ]),
] as [string, number][])('"%s" is typed for %s', (typed, sum) => {
  expect(readSum(typed)).toBe(sum);
});

test('foreign money is worth whole cents', () => {
  // 10.05 is 1005 cents; a tenth of that is 100.5, which rounds up to 101.
  expect([worthInYuan(5, 7.123), worthInYuan(10.05, 0.1), worthInYuan(30, 1)]).toEqual([
    35.62, 1.01, 30,
  ]);
});
