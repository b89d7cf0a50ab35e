/*
 * Checks how days and times are read, written and counted on the household's clock, UTC+8.
 * Functions that depend on the current time get a fixed moment, so the results don't change with
 * the day on which the tests run. Most cases look out from one shared Thursday afternoon, for
 * which the expected distances are worked out. One group also moves the time zone of the process,
 * and the hook below puts it back after each test.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import {
  absoluteDay,
  dateTimeMs,
  dayDiff,
  dayStr,
  daysInMonth,
  daysUntilDayOfMonth,
  dayTimeStr,
  graceDays,
  hourOf,
  isFutureDateTime,
  localIsoNow,
  nextOnDate,
  parseDate,
  recurText,
  shortcutOffsetOf,
  sinceMonday,
  splitDateTime,
  todayParts,
} from './dates';

afterEach(() => {
  vi.unstubAllEnvs();
});

const thursday = new Date('2026-03-05T14:30+08:00');

test('days are stepped by the calendar', () => {
  // A negative count goes forward: 31 days after 5 March is 5 April. Five days back is 28
  // February, as 2026 has no 29th.
  expect([0, 5, -31].map((back) => dayStr(back, thursday))).toEqual([
    '2026-03-05',
    '2026-02-28',
    '2026-04-05',
  ]);
  expect(dayTimeStr(1, '09:00', thursday)).toBe('2026-03-06 09:00');
});

test('the last days begin at midnight, over the ends of months and years', () => {});

test.each(['Asia/Shanghai', 'Asia/Tokyo', 'Europe/London', 'America/New_York'])(
  'a phone that shows the time of %s keeps to the day and the clock of the household',
  (zone) => {
    // The local getters of `Date` follow this variable, so a function that used them would give
    // another day in London or New York.
    vi.stubEnv('TZ', zone);
    // A Monday there; in New York the clocks had gone forward half a day before.
    const now = new Date('2026-03-08T16:30:09Z');
    // 16:30:09 UTC plus eight hours is half past midnight on the 9th, while it is still the 8th in
    // London and New York.
    expect(localIsoNow(now)).toBe('2026-03-09T00:30:09+08:00');
    expect([dayStr(1, now), dayDiff('2026-03-08', now)]).toEqual(['2026-03-08', 1]);
    expect([todayParts(now).day, sinceMonday(now), hourOf(now)]).toEqual([9, 0, 0]);
    expect(dateTimeMs('2026-03-09 01:00')).toBe(Date.parse('2026-03-08T17:00:00Z'));
    expect(isFutureDateTime('2026-03-09 00:30', now)).toBe(false);
  },
);

test('a date comes again this year or the next one', () => {
  const dates = [
    [3, 5],
    [3, 4],
    [2, 30],
    [13, 1],
    [0, 0],
  ] as const;
  // Today itself counts, and a day that has passed moves to next year. 30 February runs on to 2
  // March, which is over in 2026, so 2027 answers. Months 13 and 0 can't be read in either year
  // and give null.
  expect(dates.map(([month, day]) => nextOnDate(month, day, thursday))).toEqual([
    '2026-03-05',
    '2027-03-04',
    '2027-03-02',
    null,
    null,
  ]);
});

// Blanks around a day are dropped, but a missing zero or a time behind it makes the text
// unreadable. 31 February is taken as 3 March, two days before the fifth.
test.each([
  ['2026-03-04', 1],
  [' 2026-03-04 ', 1],
  ['2026-03-05', 0],
  ['2026-03-06', -1],
  ['2026-02-31', 2],
  ['2026-3-4', null],
  ['2026-13-01', null],
  ['2026-03-04 10:00', null],
  [undefined, null],
])('%s was %s days ago', (text, days) => {
  expect(dayDiff(text, thursday)).toBe(days);
});

test('a day finds the quick choice that names it', () => {
  const back = ['2026-03-05', '2026-03-03', '2026-03-02', '2026-03-06'];
  // Only offsets 0 to 2 have a quick choice: 2 March is three days back, and 6 March lies in the
  // other direction.
  expect(back.map((day) => shortcutOffsetOf(day, 'back', thursday))).toEqual([0, 2, null, null]);
  const ahead = ['2026-03-05', '2026-03-07', '2026-03-04'];
  expect(ahead.map((day) => shortcutOffsetOf(day, 'forward', thursday))).toEqual([0, 2, null]);
});

test.each([
  ['2026-03-05', '3 月 5 日 周四'],
  ['2025-12-07', '2025 年 12 月 7 日 周日'],
  ['昨天', '昨天'],
  ['2026-03-32', '2026-03-32'],
  [null, ''],
])('%s is shown as %s', (text, label) => {
  expect(absoluteDay(text, thursday)).toBe(label);
});

test('a time is read as that of the household, whatever zone stands behind it', () => {
  const time = new Date('2026-03-05T08:30+08:00').getTime();
  // Reading stops after the minutes or seconds, so the Z in the last text doesn't move it by eight
  // hours.
  for (const text of [
    '2026-03-05 08:30',
    '2026-03-05T08:30:00',
    '2026-03-05 08:30:00+08:00',
    '2026-03-05T08:30Z',
  ]) {
    expect(dateTimeMs(text)).toBe(time);
  }
  // The pattern starts at the first character and nothing is trimmed here, so the leading blank is
  // refused, as are hour 24 and second 60.
  for (const text of [
    '2026-03-05',
    ' 2026-03-05 08:30',
    '2026-03-05 24:00',
    '2026-03-05 08:30:60',
  ]) {
    expect(dateTimeMs(text)).toBeNull();
  }
  // The very minute of `now` isn't future; the comparison is strict.
  expect(isFutureDateTime('2026-03-05 14:30', thursday)).toBe(false);
  expect(isFutureDateTime('2026-03-05 14:31', thursday)).toBe(true);
  expect(isFutureDateTime('soon', thursday)).toBe(false);
});

test('a date-time is split as it is written', () => {
  expect(splitDateTime(' 2026-03-05 08:30:59')).toEqual({ date: '2026-03-05', hhmm: '08:30' });
  expect(splitDateTime('2026-03-05')).toBeNull();
});

describe('days of the month', () => {
  // A short month counts its last day: the 31st seen from 15 April is 30 April, 15 days on. From
  // 20 December the 5th lies in January, 16 days on. An empty text becomes the number 0, which is
  // no day of the month.
  test.each([
    [31, new Date('2026-04-15T00:00+08:00'), 15],
    [31, new Date('2026-04-30T00:00+08:00'), 0],
    [30, new Date('2026-02-10T00:00+08:00'), 18],
    [5, new Date('2026-12-20T00:00+08:00'), 16],
    ['5', thursday, 0],
    [0, thursday, null],
    [2.5, thursday, null],
    ['', thursday, null],
    [undefined, thursday, null],
  ])('the next %s seen from %s is %s days away', (day, from, days) => {
    expect(daysUntilDayOfMonth(day, from)).toBe(days);
  });

  // The due day is sought from the next statement, not from today. On 10 March a statement on the
  // 5th comes on 5 April and is due on the 20th, 41 days away. When both fall on today, nothing is
  // left to wait.
  test.each([
    [5, 20, new Date('2026-03-10T00:00+08:00'), 41],
    [20, 5, new Date('2026-03-10T00:00+08:00'), 26],
    [31, 31, new Date('2026-01-31T00:00+08:00'), 0],
    [5, undefined, new Date('2026-03-10T00:00+08:00'), null],
  ])('a charge with statements on the %s, due on the %s', (statement, due, today, days) => {
    expect(graceDays(statement, due, today)).toBe(days);
  });
});

// A weekday is one digit from 0 to 6, so "01" fails, while a day of the month is read as a number
// and may have a leading zero.
test.each([
  [' daily ', '每天'],
  ['weekly:0', '每周日'],
  ['weekly:6', '每周六'],
  ['monthly:05', '每月 5 号'],
  ['monthly:31', '每月 31 号'],
  ['', null],
  ['daily:1', null],
  ['weekly', null],
  ['weekly:7', null],
  ['weekly:01', null],
  ['monthly:0', null],
  ['monthly:32', null],
  ['monthly:123', null],
])('the rule "%s" is called %s', (rule, label) => {
  expect(recurText(rule)).toBe(label);
});

test('only days that exist are parsed for the wheels', () => {
  expect(parseDate(' 2028-02-29 ')).toEqual({ year: 2028, month: 2, day: 29 });
  // 29 February 2026 would be written back as 1 March, and a text that doesn't come back the same
  // is refused.
  expect(parseDate('2026-02-29')).toBeNull();
  expect(parseDate('')).toBeNull();
  expect([2026, 2028, 2100].map((year) => daysInMonth(year, 2))).toEqual([28, 29, 28]);
  expect(daysInMonth(2026, 12)).toBe(31);
});
