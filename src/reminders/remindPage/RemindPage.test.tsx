/*
 * Tests the list functions on their own and then the whole page against a fake server. Each page
 * test sets the answers first, draws the page through `open`, presses buttons by their names and
 * looks at the texts, the calls sent and the callbacks of `host`. A test that expects the server
 * to have changed replaces its answers before the press that leads to the next read.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../../contract/reminders';
import { dayStr, dayTimeStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import * as calls from '../callAlarms';
import { closedWithin, countsOf, groupsOf, weekDays } from './lists';
import { RemindPage } from './RemindPage';

// Vitest lifts this above the imports, so the page is already loaded with the replaced module.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The cast lets a test name just the fields it is about; the rest of a Reminder is missing at run
 * time.
 */
const one = (id: number, more: Partial<Reminder> = {}) =>
  ({
    id,
    title: `第 ${id} 件`,
    status: 'pending',
    type: 'custom',
    remind_at: null,
    ...more,
  }) as Reminder;

const host = {
  onOpenSheet: vi.fn(),
  onOpenRecords: vi.fn(),
  onGoSay: vi.fn(),
  onChanged: vi.fn(),
  onUnauthorized: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

// Tests write into server.answers and count calls on `host`, so both start afresh. The keys hold
// the query too: another page size in the code needs another key here.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /reminders?pageSize=50': { data: [] },
    'GET /recurring': { data: [] },
    'GET /reminders?pageSize=30&status=done': { data: [] },
    'GET /reminders?pageSize=30&status=cancelled': { data: [] },
    'POST /reminders/1/read': { data: null },
    'POST /reminders/1/done': { data: null },
  });
});

/**
 * The answer has to be there before the drawing, since the page reads its lists as it appears.
 */
const open = (...reminders: Reminder[]) => {
  server.answers['GET /reminders?pageSize=50'] = { data: reminders };
  return act(async () => render(<RemindPage {...host} />));
};

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

/**
 * Counts by a part of the path. '/done' with its slash does not match the lists read with
 * status=done.
 */
const sent = (path: string) => server.calls.filter(([call]) => call.includes(path)).length;

test('what is overdue counts for today in the head, but has a group of its own', () => {
  // dayTimeStr counts forward and dayStr backward: at(-1) is yesterday, while dayStr(-1) below is
  // tomorrow.
  const at = (days: number, time = '09:00') => dayTimeStr(days, time);
  const list = [
    one(1, { remind_at: at(0, '18:00') }),
    one(2, { remind_at: dayStr(0) }),
    one(3, { remind_at: at(-1), overdue: true }),
    one(4, { notify_type: 'confirm_request', ref_record_id: 7, overdue: true }),
    one(5, { notify_type: 'confirm_request', ref_record_id: null }),
    one(6, { remind_at: at(2) }),
    one(7, { remind_at: at(1) }),
  ];
  const ids = (day: string | null) =>
    Object.values(groupsOf(list, day)).map((group: Reminder[]) => group.map(({ id }) => id));
  // The 4th is overdue but asks, so it stands with the asking ones. The 5th has no record to ask
  // about and no time, so it comes last. The 2nd has a bare date, which as a text sorts before the
  // same date with 18:00.
  expect(ids(null)).toEqual([[4], [3], [2, 1], [7, 6, 5]]);
  expect(ids(dayStr(-1))).toEqual([[], [], [], [7]]);
  // The 1st, 2nd and 3rd make up the 3; the 4th is left out of both numbers because it asks.
  expect(countsOf(list)).toEqual({ today: 3, overdue: 1 });
});

test('a week begins on Monday; the history goes back so many days, today included', () => {
  // The first of March 2026 is a Sunday and so ends the week that began on 23 February.
  expect(weekDays(new Date('2026-03-01T00:00+08:00'))).toMatchObject({
    0: '2026-02-23',
    6: '2026-03-01',
  });
  // In UTC this moment is still Sunday, 16:00. The result is the 2nd only if days are counted at
  // +08:00.
  expect(weekDays(new Date('2026-03-02T00:00+08:00'))[0]).toBe('2026-03-02');
  const closed = [
    one(1, { done_at: dayTimeStr(-2, '00:00') }),
    one(2, { done_at: dayTimeStr(-3, '23:59') }),
  ];
  // Three days reach back to the start of the day before yesterday, so 00:00 then is in and 23:59
  // the evening before is out.
  expect([closedWithin(closed, 3).length, closedWithin(closed, 5).length]).toEqual([1, 2]);
});

test('opening a reminder takes back its call, and one about savings leads to them', async () => {
  const disarm = vi.spyOn(calls, 'disarmIncomingCall');
  await open(one(1), one(2, { title: '每月存钱' }));
  await press('每月存钱');
  expect(host.onOpenSheet.mock.calls).toEqual([['savings']]);
  // The savings reminder goes to its sheet without passing through the page's own open(), so its
  // call stays armed.
  expect(disarm).not.toHaveBeenCalled();
  await press('第 1 件');
  expect(screen.getByText('一条提醒')).toBeTruthy();
  expect(disarm).toHaveBeenCalledWith(1);
  expect(sent('/read')).toBe(1);
});

test('the note is asked about after the money, also on the way back from the card', async () => {
  await open(one(1, { amount: 30 }), one(2));
  const [done] = screen.getAllByRole('button', { name: /^办好了/ });
  // Both clicks come without a wait between them, and still one call may go out.
  await act(async () => {
    fireEvent.click(done as HTMLElement);
    fireEvent.click(done as HTMLElement);
  });
  expect(sent('/done')).toBe(1);
  await press('还没记');
  await press('‹ 返回提醒');
  expect(screen.getByText('要把「办完了」记进记事吗？')).toBeTruthy();
});

test('what is asked about one reminder is still asked after the money of another was recorded', async () => {
  await open(one(1, { amount: 30 }), one(2, { amount: 50 }));
  await act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name: /^办好了/ })[0] as HTMLElement);
  });
  await act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name: /^记这笔/ })[1] as HTMLElement);
  });
  // While the card of the second reminder is up, the question about the first is out of sight, but
  // it must not be lost.
  expect(screen.queryByText('这笔 ¥30.00 记上了吗？')).toBeNull();
  await press('‹ 返回提醒');
  expect(screen.getByText('这笔 ¥30.00 记上了吗？')).toBeTruthy();
});

test('a reminder gets its new time while it is open, and closes a moment after it is done', async () => {
  await open(one(1, { amount: 30 }));
  await press('第 1 件');
  await press('定个时间');
  await press('下周一 09:00');
  const moved = one(1, { remind_at: '2030-01-07 09:00', amount: 30 });
  server.answers['PUT /reminders/1'] = { data: moved };
  server.answers['GET /reminders?pageSize=50'] = { data: [moved] };
  await press('就这个时间');
  expect(screen.getByText('时间改好了。')).toBeTruthy();
  expect(screen.getByText('2030-01-07 09:00')).toBeTruthy();

  // The clock is replaced before the press that starts the delayed closing, so the 700 ms pass at
  // once.
  vi.useFakeTimers();
  await press('办完了');
  await press('没花钱');
  expect(screen.getByText('办完了。')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '办完了' })).toBeNull();
  await act(() => vi.advanceTimersByTimeAsync(700));
  vi.useRealTimers();
  expect(screen.queryByText('一条提醒')).toBeNull();
  // Once for the new time and once for finishing.
  expect(host.onChanged).toHaveBeenCalledTimes(2);
});

test('an open reminder shows that somebody else has done it', async () => {
  await open(one(1));
  await press('第 1 件');
  server.answers['POST /reminders/1/done'] = { code: 409, msg: '这条提醒已处理' };
  server.answers['GET /reminders?pageSize=50'] = { data: [] };
  // The reminder has moved from the open list to the done one. The page looks in both, so the open
  // sheet finds it there and shows its new state.
  server.answers['GET /reminders?pageSize=30&status=done'] = { data: [one(1, { status: 'done' })] };
  await press('办完了');
  expect(screen.getByText('这条提醒已处理')).toBeTruthy();
  expect(screen.getByText('这件事已经办完了，不用再处理。')).toBeTruthy();
  expect(host.onChanged).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('button', { name: '办完了' })).toBeNull();
});
