/*
 * Checks the timeline arithmetic, the search for a free place and the card as rendered. The first
 * two call pure functions with times in minutes; the card tests render against a fake server whose
 * answers are keyed by method and address, and wait for texts to appear.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder, ScheduleDayItem } from '../../../contract/reminders';
import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { EventListCard } from './EventListCard';
import { placeEvent } from './placeEvent';
import { dayItemsToTimeline, fmt, layOut, toTimelineItems } from './timeline';

// Keeps what one test stored from reaching the next.
beforeEach(() => keyValue.clear());

/**
 * Uses the time as the title too; the cast allows an item with only the fields that the timeline
 * needs.
 */
const at = (hhmm: string, more: Partial<ScheduleDayItem> = {}) =>
  ({ hhmm, title: hhmm, status: 'pending', amount: null, ...more }) as ScheduleDayItem;

// The scale starts an hour before the first item, rounded down, and spans 8 hours unless midnight
// cuts it short. For 09:00 that is 08:00 to 16:00, 8 × 44 = 352 points; for 23:45 it is 22:00 to
// 24:00, 88 points.
test.each([
  [['09:00'], '08:00', '16:00', 352],
  [['13:00', '21:30'], '12:00', '23:00', 484],
  [['23:45'], '22:00', '24:00', 88],
  [['00:10'], '00:00', '08:00', 352],
])('a scale for %j runs from %s to %s', (times, first, last, height) => {
  const scale = layOut(dayItemsToTimeline(times.map((time) => at(time))), 44);
  expect([scale.lines[0], scale.lines.at(-1)]).toEqual([first, last]);
  // A lower bound, because a block may reach past the last line: the one at 23:45 starts at 77 and
  // ends at 99, beyond 88.
  expect(scale.height).toBeGreaterThanOrEqual(height);
});

// The second block is pushed to 44 + 22 + 2 = 68. The one at 12:00 is free of the push and stands
// at its own 4 × 44 = 176.
test('things at the same time stand below each other', () => {
  const items = ['09:00', '09:00', '12:00'].map((time) => at(time));
  const { blocks } = layOut(dayItemsToTimeline(items), 44);
  expect(blocks.map(({ y, height }) => [y, height])).toEqual([
    [44, 22],
    [68, 22],
    [176, 22],
  ]);
});

test('only what a day can hold gets onto its scale', () => {
  const items = [at('12:00', { amount: 12.5 }), at(' 7:05 '), at('09:00', { cancelled: true })];
  const odd = ['7:5', '07:05:00', '27:00', '12:60', ''].map((time) => at(time));
  const [early, noon, ...more] = dayItemsToTimeline([...items, ...odd]);
  expect([early?.start, noon?.warn, more]).toEqual([425, '预计 ¥12.50', []]);
  expect([fmt(1440), fmt(-30)]).toEqual(['00:00', '23:30']);

  // One with a time, one with a date alone and one with neither; the last two must come back
  // untimed, in their order.
  const reminders = ['2026-10-23 09:30:00', '2026-10-23', null].map(
    (remind_at) => ({ remind_at, overdue: true }) as Reminder,
  );
  const { timed, untimed } = toTimelineItems(reminders);
  expect(timed).toMatchObject([
    { day: expect.stringMatching(/10-23$/), start: 570, end: 600, warn: '已逾期' },
  ]);
  expect(untimed).toEqual(reminders.slice(1));
});

const WORK = { start: 540, end: 600, location: '公司' };

// After work ends at 600, the buffer of 15 allows 615 at the same place; another place adds 30 for
// the way, giving 645. Spaces in a place name don't count.
test.each([
  ['a free day', [], { duration: 60 }, { start: 480, end: 540, note: null }],
  [
    'the way from work',
    [WORK],
    { duration: 60, location: '家' },
    { start: 645, commuteBefore: 30, note: '前面留 30 分钟路上' },
  ],
  ['the same place', [WORK], { duration: 60, location: '公 司' }, { start: 615, commuteBefore: 0 }],
  [
    'a full day',
    [{ start: 480, end: 1320 }],
    { duration: 60 },
    { reason: '这一天排不下了（可编排窗口 08:00–22:00）' },
  ],
  ['no length', [], { duration: 0 }, { reason: '这件事没说要多久，先给个时长' }],
])('a place for an event: %s', (_, busy, event, placed) => {
  expect(placeEvent(busy, event)).toMatchObject(placed);
});

const reminder = (id: number, remind_at: string | null, status = 'pending') =>
  ({ id, title: `事${id}`, remind_at, status }) as Reminder;
/**
 * Must match the requests of the card to the letter, page size included.
 */
const OPEN = 'GET /reminders?pageSize=100';
const DONE = 'GET /reminders?pageSize=100&status=done';

const ask = (from: string, to = from) =>
  render(<EventListCard query={{ from, to }} onUnauthorized={vi.fn()} />);

test('a question for some days counts everything and shows the first', async () => {
  const many = (n: number, status: string) =>
    Array.from({ length: n }, (_, id) => reminder(id, '2026-12-18 09:00', status));
  // Of the open ones, number 50 lies after the range and 51 has no date, so 12 count. The rows are
  // 8 open and 5 done, 13 in all.
  const { answers } = fakeServer({
    [OPEN]: { data: [...many(12, 'sent'), reminder(50, '2026-12-28 09:00'), reminder(51, null)] },
    [DONE]: { data: many(7, 'done') },
  });
  const { unmount } = ask('2026-12-14', '2026-12-20');
  await screen.findByText('这段时间：未完成 12 件 · 已办完 7 件');
  expect(screen.getByText('已办完（5）')).toBeTruthy();
  expect(screen.getAllByText(/^事\d+$/)).toHaveLength(13);
  unmount();

  // Only the done list fails now, so the 8 open rows must remain.
  answers[DONE] = { code: 500, msg: '出错了' };
  ask('2026-12-14', '2026-12-20');
  await screen.findByText('已办的那部分没拉到，先只看没办的。');
  expect(screen.getAllByText(/^事\d+$/)).toHaveLength(8);
});

// Today shows the undated and the past reminder alike, and never asks for the done ones.
test('today means everything open, another day its plan', async () => {
  const { answers, calls } = fakeServer({
    [OPEN]: { data: [reminder(1, null), reminder(2, '2026-01-05 09:00')] },
  });
  const { unmount } = ask(dayStr(0));
  await waitFor(() => expect(screen.getAllByText(/^事\d$/)).toHaveLength(2));
  expect(calls.map(([call]) => call)).not.toContain(DONE);
  unmount();

  answers['GET /schedule/day?date=2026-12-18'] = { data: { items: [] } };
  ask('2026-12-18');
  await screen.findByText('这天没有安排');
});
