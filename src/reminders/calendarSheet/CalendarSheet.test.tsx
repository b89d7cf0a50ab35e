/*
 * Drives the calendar sheet through its buttons against a fake server and checks both what is
 * shown and what was requested. The server knows the current month, asked for without a name, and
 * January 2027; any other month fails, which one test uses on purpose. The last test checks the
 * month arithmetic without rendering.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { cellsOf, monthAfter } from '../../ui/listing/month';
import { CalendarSheet } from './CalendarSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const december = {
  ym: '2026-12',
  today: '2026-12-23',
  last: '2026-12-31',
  label: '2026 年 12 月',
  days: [{ date: '2026-12-23', count: 5, overdue: 1 }],
  summary: { daysWithItems: 1 },
};
const january = {
  ...december,
  ym: '2027-01',
  last: '2027-01-31',
  label: '2027 年 1 月',
  days: [],
  summary: { daysWithItems: 0 },
};
const host = { onClose: vi.fn(), onOpenReminders: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  server = fakeServer({
    'GET /schedule/month': { data: december },
    'GET /schedule/month?ym=2027-01': { data: january },
  });
});

/**
 * The async act lets the requests that a click sets off settle before the test goes on.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

const open = () => act(async () => render(<CalendarSheet visible {...host} />));

test('a day opens with what it holds and leads to its reminders', async () => {
  await open();
  const item = { id: 1, hhmm: '09:00', title: '交电费', remark: '', amount: '58' };
  // The month counts 5 for this day but the day's own answer holds one item, and the heading
  // follows the latter. The item is both sent and cancelled; cancelled has to win.
  server.answers['GET /schedule/day?date=2026-12-23'] = {
    data: { items: [{ ...item, status: 'sent', cancelled: true, done: false }] },
  };
  await press('今天 12-23');
  expect(screen.getByText('12-23 周三 · 1 件')).toBeTruthy();
  expect(screen.getByText('¥58.00')).toBeTruthy();
  expect(screen.getByText('已取消')).toBeTruthy();
  await press('去提醒里改 ›');
  expect(host.onOpenReminders).toHaveBeenCalledWith('2026-12-23');
});

test('a month that can’t be read leaves the shown one in its place', async () => {
  await open();
  await press('下个月');
  expect(screen.getByText('这个月还没安排。')).toBeTruthy();
  // February has no answer, so the sheet falls back to January. The next step back must therefore
  // ask for December, counted from the month shown and not from the one that failed.
  await press('下个月');
  expect(server.calls).toContainEqual(['GET /schedule/month?ym=2027-02']);
  expect(screen.getByRole('button', { name: '2027-01-31' })).toBeTruthy();
  await press('上个月');
  expect(server.calls).toContainEqual(['GET /schedule/month?ym=2026-12']);
});

test('each opening begins with the current month', async () => {
  const { rerender } = await open();
  await press('下个月');
  // Closing has to drop January, or the sheet would open with it again.
  rerender(<CalendarSheet visible={false} {...host} />);
  await act(async () => rerender(<CalendarSheet visible {...host} />));
  expect(screen.getByRole('button', { name: '2026-12-31' })).toBeTruthy();
});

test('weeks begin on Monday, and months go on over the years', () => {
  // The index of the first day is the number of blank cells before it: none for a Monday (February
  // 2027), six for a Sunday (November 2026), one for a Tuesday (December 2026).
  const before = (ym: string) => cellsOf(ym).indexOf(`${ym}-01`);
  expect(['2027-02', '2026-11', '2026-12'].map(before)).toEqual([0, 6, 1]);
  expect(cellsOf('2028-02').at(-1)).toBe('2028-02-29');
  expect([monthAfter('2026-01', -1), monthAfter('2026-12', 1)]).toEqual(['2025-12', '2027-01']);
});
