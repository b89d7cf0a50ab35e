/*
 * Checks the names of day ranges, and the ranges offered on a card, in Chinese and in English.
 * Where a result depends on today, the test passes in a fixed day, so it doesn't change with the
 * calendar. `rangeSpanLabel` takes no such day, as it doesn't look at today.
 */
import { afterEach, expect, test } from 'vitest';
import { setLocale } from '../i18n/i18n';
import { quickRanges, rangeLabel, rangeSpanLabel, weekRange } from './ranges';

// The locale is shared state, so without this reset the English test would change the labels
// expected by tests after it.
afterEach(() => setLocale('zh'));

/**
 * Noon at +08:00 is 04:00 UTC on the same date, well away from midnight in both.
 */
const at = (day: string) => new Date(`${day}T12:00+08:00`);

// A whole calendar month gets a name, and "last month" wins even across a new year, as December
// seen from January shows. February 1 to 28 is no whole month in the leap year 2028, so it is
// spelled out. When either day can't be read, `from` comes back as it is.
test.each([
  ['2026-03-01', '2026-03-31', '2026-03-20', '本月'],
  ['2026-03-01', '2026-03-31', '2026-04-02', '上月'],
  ['2026-03-01', '2026-03-31', '2026-06-01', '3月'],
  ['2026-03-01', '2026-03-31', '2027-03-20', '2026年3月'],
  ['2025-12-24', '2026-12-24', '2026-12-24', '2025年12月24日 ~ 2026年12月24日'],
  ['2021-05-01', '2021-05-03', '2026-12-24', '2021年5月1日 ~ 5月3日'],
  ['2000-01-01', '2026-12-24', '2026-12-24', '从开始记账到现在'],
  ['2026-12-01', '2026-12-31', '2027-01-10', '上月'],
  ['2028-02-01', '2028-02-29', '2028-05-31', '2月'],
  ['2028-02-01', '2028-02-28', '2028-02-28', '2月1日 ~ 2月28日'],
  ['2026-03-05', '2026-03-05', '2026-03-05', '3月5日'],
  ['2026-01-01', '2026-12-31', '2026-05-05', '1月1日 ~ 12月31日'],
  ['soon', '2026-12-31', '2026-05-05', 'soon'],
  ['2026-12-01', 'later', '2026-05-05', '2026-12-01'],
])('%s to %s is called on %s', (from, to, today, label) => {
  expect(rangeLabel(from, to, at(today))).toBe(label);
});

// The second year appears only where it differs from the first. With an unreadable day both ends
// come back as they were given.
test('the long label names each year once', () => {
  expect(rangeSpanLabel('2026-12-25', '2027-01-05')).toBe('2026年12月25日 ~ 2027年1月5日');
  expect(rangeSpanLabel('2026-03-05', '2026-04-01')).toBe('2026年3月5日 ~ 4月1日');
  expect(rangeSpanLabel('2026-03-05', '2026-03-05')).toBe('2026年3月5日');
  expect(rangeSpanLabel('x', '2026-03-05')).toBe('x ~ 2026-03-05');
});

test('ranges have English names, too', () => {
  setLocale('en');
  const label = (from: string, to: string) => rangeLabel(from, to, at('2026-03-20'));
  expect(label('2026-02-01', '2026-02-28')).toBe('Last month');
  expect(label('2026-01-01', '2026-01-31')).toBe('Jan');
  expect(label('2026-03-16', '2026-03-22')).toBe('Mar 16 ~ Mar 22');
  expect(rangeSpanLabel('2026-03-05', '2026-03-05')).toBe('Mar 5, 2026');
});

test('weeks begin on Monday, and months that are too short end earlier', () => {
  // December 20, 2026 is a Sunday and still belongs to the week from the 14th; the day after
  // begins a new one.
  expect(weekRange(0, at('2026-12-20'))).toEqual({ from: '2026-12-14', to: '2026-12-20' });
  expect(weekRange(0, at('2026-12-21'))).toEqual({ from: '2026-12-21', to: '2026-12-27' });
  expect(weekRange(-1, at('2024-01-03'))).toEqual({ from: '2023-12-25', to: '2023-12-31' });
  const recent = (today: string) => quickRanges(at(today)).find(({ key }) => key === 'recent3');
  // Three months before May 31 would be February 31, so the start is cut to the last day of that
  // month, the 29th in 2028. From March 31 no cut is needed, as December has 31 days.
  expect(recent('2028-05-31')).toMatchObject({ from: '2028-02-29', to: '2028-05-31' });
  expect(recent('2026-01-15')).toMatchObject({ from: '2025-10-15' });
  expect(recent('2026-03-31')).toMatchObject({ from: '2025-12-31' });
});
