/*
 * Checks when reminders ring like calls, which calls the phone is told to set or take back, and
 * how often the home mentions a due one. The phone is faked and the clock stands still, so each
 * expected time can be worked out from NOW. The planning is tested on its own first; the syncs
 * then run against stored state, where each one builds on what the previous left behind.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../contract/reminders';
import { keyValue } from '../core/store/keyValue';
import * as phone from '../platform/incomingCall';
import {
  disarmIncomingCall,
  setCallOptIn,
  showIncomingCall,
  syncIncomingCalls,
} from './callAlarms';
import { planIncomingCalls } from './callPlan';
import { markDueShown, shouldShowDue } from './dueLines';

vi.mock('../platform/incomingCall', () => ({
  armCall: vi.fn(async () => true),
  disarmCall: vi.fn(async () => true),
  disarmCalls: vi.fn(async () => true),
  ring: vi.fn(async () => true),
}));

const PLAN = { enabled: true, windowMin: 60 };
const NOW = Date.parse('2026-03-05T08:00:00+08:00');

const reminder = (id: number, more: Partial<Reminder> = {}) =>
  ({
    id,
    title: `第 ${id} 件`,
    status: 'pending',
    remind_at: '2026-03-05 09:00',
    ...more,
  }) as Reminder;

/**
 * Shifts by eight hours and reads the result as UTC, which gives the time at +08:00 whatever the
 * zone of the machine; the slice leaves out the year and the seconds.
 */
const clock = (ms: number) => new Date(ms + 8 * 3_600_000).toISOString().slice(5, 16);

beforeEach(async () => {
  vi.clearAllMocks();
  vi.spyOn(Date, 'now').mockReturnValue(NOW);
  await keyValue.clear();
  // Undoes a switch-off by an earlier test. Switching on takes no calls back, so disarmCalls stays
  // uncalled, which a test below relies on.
  await setCallOptIn(true);
});

// With a lead of 60 minutes, 18:00 due rings at 17:00. For 08:30 that would be 07:30, already past
// at 08:00, so it rings an hour after remind_at, at 10:00, as it does without due_at. A remind_at
// of 07:00 would give 08:00, which is no longer ahead. An offset in the text counts: 09:00 at
// +05:30 is 11:30 here.
test.each<[Partial<Reminder>, at: string | null, dueAt?: string]>([
  [{ due_at: '2026-03-05 18:00' }, '03-05T17:00', '03-05T18:00'],
  [{}, '03-05T10:00', '03-05T09:00'],
  [{ due_at: '2026-03-05 08:30' }, '03-05T10:00', '03-05T08:30'],
  [{ remind_at: '2026-03-05T09:00:00+05:30' }, '03-05T12:30', '03-05T11:30'],
  [{ remind_at: '2026-03-05 07:00' }, null],
  [{ remind_at: null }, null],
  [{ read_at: '2026-03-05 07:50' }, null],
  [{ status: 'done' }, null],
])('a reminder with %o rings at %s', (more, at, dueAt) => {
  const { want } = planIncomingCalls([reminder(1, more)], NOW, 60, {});
  expect(want.map((call) => [clock(call.at), clock(call.dueAt)])).toEqual(at ? [[at, dueAt]] : []);
});

test('the first twelve of the list ring, whatever their ids', () => {
  // The ids run down from 50 to 36, so sorting by id would show. The done reminder in front must
  // not use up one of the twelve places.
  const list = Array.from({ length: 15 }, (_, index) => reminder(50 - index));
  const { want } = planIncomingCalls([reminder(99, { status: 'done' }), ...list], NOW, 60, {});
  expect(want.map(({ id }) => id)).toEqual([50, 49, 48, 47, 46, 45, 44, 43, 42, 41, 40, 39]);
});

test('only what the phone has done counts as done; the next sync tries the rest again', async () => {
  const armed = () => vi.mocked(phone.armCall).mock.calls.map(([{ id }]) => id);
  // The phone refuses call 1 once, so only 2 is stored. The second sync tries 1 again, and the
  // third finds both in place and sets nothing.
  vi.mocked(phone.armCall).mockResolvedValueOnce(false);
  await syncIncomingCalls([reminder(1), reminder(2)], PLAN);
  await syncIncomingCalls([reminder(1), reminder(2)], PLAN);
  await syncIncomingCalls([reminder(1), reminder(2)], PLAN);
  expect(armed()).toEqual([1, 2, 1]);

  // The same for taking back: 2 stays stored after the refusal, is tried once more, and is then
  // left alone.
  vi.mocked(phone.disarmCall).mockResolvedValueOnce(false);
  for (let sync = 0; sync < 3; sync += 1) await syncIncomingCalls([reminder(1)], PLAN);
  expect(vi.mocked(phone.disarmCall).mock.calls).toEqual([[2], [2]]);

  await disarmIncomingCall(1);
  expect(await keyValue.getItem('tbk.call.armed')).toBe('{}');
});

test('nothing is to ring when the plan is missing or the user has switched it off', async () => {
  await syncIncomingCalls([reminder(1)], PLAN);
  // A missing plan leaves no reminder to ring for, so the stored call is taken back by its id.
  await syncIncomingCalls([reminder(1)], null);
  expect(phone.disarmCall).toHaveBeenCalledWith(1);
  expect(await keyValue.getItem('tbk.call.armed')).toBe('{}');
  // That would also end a call that rings.
  expect(phone.disarmCalls).not.toHaveBeenCalled();
  await setCallOptIn(false);
  await syncIncomingCalls([reminder(1)], PLAN);
  // The one call dates from the first sync; after the switch-off neither a sync nor a direct
  // request rings.
  expect(phone.armCall).toHaveBeenCalledOnce();
  expect(await showIncomingCall(1, '交房租', '', 0)).toBe(false);
});

test('the home tells of a due reminder once a day, and forgets that after a week', async () => {
  // Always counted from NOW, not from the previous step: the mark set at 0 hours still holds at 23
  // and has expired at 25.
  const hours = (count: number) => vi.mocked(Date.now).mockReturnValue(NOW + count * 3_600_000);
  expect(await shouldShowDue(1)).toBe(true);
  await markDueShown(1);
  hours(23);
  expect(await shouldShowDue(1)).toBe(false);
  hours(25);
  expect(await shouldShowDue(1)).toBe(true);
  // Setting a mark for 2 after eight days also drops the old one of 1, which keeps the stored
  // marks from piling up.
  hours(8 * 24);
  await markDueShown(2);
  expect(
    Object.keys(JSON.parse((await keyValue.getItem('tbk.recall.dueShownAt.v2')) ?? '')),
  ).toEqual(['2']);
});
