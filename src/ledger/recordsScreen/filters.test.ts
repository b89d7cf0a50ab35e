/*
 * Checks the day ranges, their headings and the query built from the filters, with the clock held
 * on one day in early January so that "last month" falls into another year.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { daysListed, queryFor, rangeOf, startFilters } from './filters';

afterEach(() => void vi.useRealTimers());

test.each([
  ['today', '2026-01-05', '2026-01-05', '1 月'],
  ['week', '2025-12-30', '2026-01-05', '2025-12-30 ~ 01-05'],
  ['month', '2026-01-01', '2026-01-05', '1 月'],
  ['lastMonth', '2025-12-01', '2025-12-31', '2025 年 12 月'],
  ['custom', '2025-03-01', '2025-03-02', '2025 年 3 月'],
] as const)('in early January the range %s runs from %s to %s: %s', (range, start, end, head) => {
  // Noon at +08:00 is 04:00 UTC, so it is 5 January by either clock. The week then reaches six
  // days back, to 30 December.
  vi.useFakeTimers({ now: new Date('2026-01-05T12:00+08:00') });
  const customRange = { start: '2025-03-01', end: '2025-03-02' };
  expect(rangeOf(range, customRange)).toEqual({ start, end });
  expect(daysListed({ ...startFilters('home'), range, customRange })).toBe(head);
});

test('a query names the shop, the group and the order only when they are chosen', () => {
  const all = startFilters('home');
  expect(queryFor(all)).toEqual({
    remark: '',
    sort: 'date_desc',
    categoryId: null,
    includeVoided: true,
  });
  // The key is text, while the query carries groupId as the number 7.
  const topic = { kind: 'group', key: '7', label: '' } as const;
  expect(queryFor({ ...all, book: 'shop', topic, oldestFirst: true })).toMatchObject({
    scope: 'shop',
    groupId: 7,
    sort: 'date_asc',
  });
});
