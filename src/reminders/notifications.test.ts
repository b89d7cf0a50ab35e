/*
 * Checks which reminders get a notification and how a sync brings the phone in line with the list.
 * The phone is mocked and the clock stands still, so the calls to schedule and cancel are what is
 * compared. What was planned is stored between syncs, which is why several tests sync more than
 * once and then look at the calls of all of them together.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../contract/reminders';
import { keyValue } from '../core/store/keyValue';
import * as phone from '../platform/localNotify';
import * as permissions from '../platform/permissions';
import {
  clearReminderNotifications,
  notificationsFor,
  notifyPermission,
  onReminderTapped,
  requestNotify,
  syncReminderNotifications,
} from './notifications';

vi.mock('../platform/localNotify', () => ({
  keepsNotifications: true,
  mayNotify: vi.fn(async () => true),
  scheduleNotification: vi.fn(async () => true),
  cancelNotification: vi.fn(async () => true),
  cancelNotifications: vi.fn(),
  onNotificationTapped: vi.fn(),
}));

const NOW = Date.parse('2026-12-18T00:00:00+08:00');
const DAY = 86_400_000;

// Clearing the mocks forgets their calls, but an answer set by an earlier test may stay, so the
// permission is given again. The last step empties the stored plan and the remembered list, which
// the module would carry into the next test.
beforeEach(async () => {
  vi.clearAllMocks();
  vi.mocked(phone.mayNotify).mockResolvedValue(true);
  vi.spyOn(Date, 'now').mockReturnValue(NOW);
  await clearReminderNotifications();
});

/**
 * Holds just the fields these tests need, hence the cast.
 */
const reminder = (id: number, remind_at: string | null, more: Partial<Reminder> = {}) =>
  ({ id, title: '交房租', status: 'pending', remind_at, ...more }) as Reminder;

/** A server time so many ms after now. */
const inMs = (ms: number) => new Date(NOW + ms).toISOString();

/**
 * Lists attempts, so an id also appears when the phone answered false.
 */
const scheduled = () => vi.mocked(phone.scheduleNotification).mock.calls.map(([id]) => id);
const cancelled = () => vi.mocked(phone.cancelNotification).mock.calls.map(([id]) => id);

test('the first twenty to come within thirty days are announced, in the order of the list', () => {
  // The window leaves out now itself and includes the last millisecond of the thirtieth day, so 1
  // and 3 fall out and 2 stays. A missing time, one that can't be read and a sent reminder without
  // a next time give nothing.
  const list = [
    reminder(1, inMs(0)),
    reminder(2, inMs(30 * DAY)),
    reminder(3, inMs(30 * DAY + 1)),
    reminder(4, null),
    reminder(5, 'soon'),
    reminder(6, inMs(1), { status: 'sent' }),
    ...Array.from({ length: 25 }, (_, index) => reminder(100 - index, inMs(25 * DAY - index))),
  ];
  const ids = notificationsFor(list).map(({ id }) => id);
  // Reminder 2 rings last and still comes first. The other 19 places go to 100 down to 82,
  // although 81 to 76 ring slightly sooner: the list decides, not the time.
  expect(ids).toEqual([2, ...Array.from({ length: 19 }, (_, index) => 100 - index)]);
});

test('server times without a zone mean that of China', () => {
  const times = ['2026-12-18 09:00', '2026-12-18 09:00:00', '2026-12-18T09:00:00Z'];
  const list = [...times, '2026-12-18 09:00+09:00'].map((time, id) => reminder(id, time));
  // Nine o'clock in China is 1:00 UTC; a zone that is given counts instead, so Z stays at 9 and
  // +09:00 becomes 0.
  expect(notificationsFor(list).map(({ at }) => new Date(at).getUTCHours())).toEqual([1, 1, 9, 0]);
});

test('the texts of a notification', () => {
  const [plain, remarked] = notificationsFor([
    reminder(1, inMs(1), { remark: '  ' }),
    reminder(2, inMs(1), { remark: ' 转给李姐 ' }),
  ]);
  expect(plain).toMatchObject({ title: '到点了：交房租', body: '点开看看，别让它过了' });
  expect(remarked?.body).toBe('转给李姐');
});

test('a sync plans what is new or moved and withdraws what is gone', async () => {
  await syncReminderNotifications([reminder(1, inMs(DAY)), reminder(2, inMs(DAY))]);
  await syncReminderNotifications([reminder(1, inMs(2 * DAY)), reminder(3, inMs(DAY))]);
  // A moved reminder is scheduled again under its id without being cancelled first.
  expect(scheduled()).toEqual([1, 2, 1, 3]);
  expect(cancelled()).toEqual([2]);
});

test('what rang goes on showing until it is done, and rings again when it repeats', async () => {
  await syncReminderNotifications([reminder(1, inMs(DAY)), reminder(2, inMs(DAY))]);
  // Both have rung by now. Reminder 1 is open with nothing to come, so its entry is kept; the
  // daily one has a new time and is scheduled again.
  vi.mocked(Date.now).mockReturnValue(NOW + DAY);
  const daily = reminder(2, inMs(DAY), { status: 'sent', next_at: inMs(2 * DAY) });
  await syncReminderNotifications([reminder(1, inMs(DAY), { status: 'sent' }), daily]);
  expect(cancelled()).toEqual([]);
  expect(scheduled()).toEqual([1, 2, 2]);
  // Reminder 1 is gone from the list, which is what withdraws a notification that already shows.
  await syncReminderNotifications([daily]);
  expect(cancelled()).toEqual([1]);
});

test('what the phone has not taken is tried again', async () => {
  // Refused once, 1 isn't stored as planned, so the second sync schedules it again.
  vi.mocked(phone.scheduleNotification).mockResolvedValueOnce(false);
  await syncReminderNotifications([reminder(1, inMs(DAY)), reminder(2, inMs(DAY))]);
  // The refused withdrawal keeps 2 in the plan. The third sync cancels it again, and the fourth
  // finds nothing left to do.
  vi.mocked(phone.cancelNotification).mockResolvedValueOnce(false);
  await syncReminderNotifications([reminder(1, inMs(DAY))]);
  await syncReminderNotifications([reminder(1, inMs(DAY))]);
  await syncReminderNotifications([reminder(1, inMs(DAY))]);
  expect(scheduled()).toEqual([1, 2, 1]);
  expect(cancelled()).toEqual([2, 2]);
});

test('without permission nothing changes until it is given', async () => {
  vi.mocked(phone.mayNotify).mockResolvedValue(false);
  const ask = vi.spyOn(permissions, 'ensurePermission');
  // Without a stored answer the user counts as not asked yet.
  await keyValue.removeItem('tbk.notify.asked');
  await syncReminderNotifications([reminder(1, inMs(DAY))]);
  expect(await notifyPermission()).toBe('undetermined');
  for (const answer of ['denied', 'blocked'] as const) {
    ask.mockResolvedValue(answer);
    await requestNotify();
    expect(await notifyPermission()).toBe(answer);
  }
  expect(scheduled()).toEqual([]);

  ask.mockResolvedValue('granted');
  vi.mocked(phone.mayNotify).mockResolvedValue(true);
  await requestNotify();
  // The grant starts a sync of the remembered list without waiting for it, so the test has to.
  await vi.waitFor(() => expect(scheduled()).toEqual([1]));
  // The stored answer is still granted, but the phone has the last word.
  vi.mocked(phone.mayNotify).mockResolvedValue(false);
  expect(await notifyPermission()).toBe('denied');
});

test('only taps on reminders count', () => {
  const tapped = vi.fn();
  onReminderTapped(tapped);
  // Takes the callback that was handed to the phone; the defaults stand in if there was no call.
  const [[tap = () => {}] = []] = vi.mocked(phone.onNotificationTapped).mock.calls;
  // An id may come as text or as a number, but has to be a whole number above zero.
  for (const id of ['12', '0', '-3', '1.5', 'abc', 7]) tap(id);
  expect(tapped.mock.calls).toEqual([[12], [7]]);
});
