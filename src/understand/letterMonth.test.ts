/*
 * Runs letterMonthIn over Chinese and English lines with 2026-03-20 as today, so a month named
 * without a year resolves to the latest one not after March 2026.
 */
import { expect, test } from 'vitest';
import { letterMonthIn } from './letterMonth';

test.each([
  ['看2021年5月的月报', '2021-05'],
  ['打开去年十二月的财报', '2025-12'],
  ['11月月报', '2025-11'],
  ['上上个月的月报', '2026-01'],
  ['本月月报', '2026-03'],
  ['show me the monthly report for May 2021', '2021-05'],
  ["last month's report", '2026-02'],
  ['the March letter', '2026-03'],
  // These have answers of their own.
  ['打开月报', null],
  ['2021年5月花了多少', null],
  ['写5月的月报 30', null],
])('%s asks for the letter of %s', (line, month) => {
  expect(letterMonthIn(line, '2026-03-20')).toBe(month);
});
