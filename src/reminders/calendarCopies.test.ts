/*
 * Checks how reminders become events in the phone's calendar, with the phone faked and the storage
 * real enough to be read back. A copy passes through the switch, the map of earlier copies, the
 * permission and the phone, and its event id ends up in the map. The tests share that storage, so
 * it is emptied and the switch turned on before each of them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../contract/reminders';
import { keyValue } from '../core/store/keyValue';
import * as phone from '../platform/calendar';
import {
  addToCalendar,
  calendarMapSnapshot,
  copyNewReminder,
  forgetEvent,
  isAutoCalendarOn,
  readableCalendarName,
  rememberEvent,
  setAutoCalendarOn,
} from './calendarCopies';

// The event id is a number here, while the map is expected to hold the text '345': addToCalendar
// converts it.
vi.mock('../platform/calendar', () => ({
  writesCalendarQuietly: true,
  askForCalendar: vi.fn(async () => true),
  canWriteCalendar: vi.fn(() => true),
  addEvent: vi.fn(async () => ({ eventId: 345, calendarName: 'local_calendar_1' })),
}));

const MAP = 'tbk.calendar.map';
const REMINDER = {
  id: 12,
  title: '体检',
  remark: '空腹',
  remind_at: '2026-12-18 09:00',
} as Reminder;

beforeEach(async () => {
  vi.restoreAllMocks();
  await keyValue.clear();
  await setAutoCalendarOn(true);
});

test('a new reminder with a time is copied unless the user has switched that off', async () => {
  // Three of these four calls must write nothing: the first has no time, the second is for another
  // member, and the last finds id 12 in the map already.
  await copyNewReminder({ ...REMINDER, remind_at: null });
  await copyNewReminder({ ...REMINDER, id: 11, whose: '小雨' });
  await copyNewReminder(REMINDER);
  await copyNewReminder(REMINDER);
  expect(vi.mocked(phone.addEvent).mock.calls).toEqual([
    [
      {
        title: '体检',
        notes: '空腹',
        startMs: new Date('2026-12-18T09:00+08:00').getTime(),
        endMs: null,
      },
    ],
  ]);
  expect(await calendarMapSnapshot()).toEqual({ 12: '345' });

  await setAutoCalendarOn(false);
  await copyNewReminder({ ...REMINDER, id: 13 });
  expect(await calendarMapSnapshot()).toEqual({ 12: '345' });
});

// Only '0' switches the copies off. With nothing stored, writesCalendarQuietly decides, which is
// true in the fake.
test.each([
  [null, true],
  ['1', true],
  ['', true],
  ['false', true],
  ['0', false],
])('the stored switch %j means %s', async (stored, on) => {
  if (stored === null) await keyValue.removeItem('tbk.rem.autocal.v1');
  else await keyValue.setItem('tbk.rem.autocal.v1', stored);
  expect(await isAutoCalendarOn()).toBe(on);
});

test('a refused calendar is told before a missing one, and spoils no reminder', async () => {
  // Both obstacles are set at once to show their order: the permission is asked for first, so its
  // message wins. copyNewReminder meets the same refusal and still resolves.
  vi.mocked(phone.askForCalendar).mockResolvedValue(false);
  vi.mocked(phone.canWriteCalendar).mockReturnValue(false);
  const event = { title: '体检', startMs: 0 };
  await expect(addToCalendar(event)).rejects.toThrow('需要日历权限');
  await copyNewReminder(REMINDER);
  vi.mocked(phone.askForCalendar).mockResolvedValue(true);
  await expect(addToCalendar(event)).rejects.toThrow('这个版本还没有"加到日历"能力');
});

test('the map keeps one event for each reminder and survives a failed read', async () => {
  // The changes overlap, yet none may overwrite another, and the later event of 12 wins. The
  // failed read then costs only the entry for 14; the stored map isn't replaced by an empty one.
  await Promise.all([rememberEvent(12, '345'), rememberEvent(13, '1'), rememberEvent(12, '346')]);
  vi.spyOn(keyValue, 'getItem').mockRejectedValueOnce(new Error('busy'));
  await rememberEvent(14, '2');
  await forgetEvent(13);
  await forgetEvent(99);
  expect(await calendarMapSnapshot()).toEqual({ 12: '346' });

  // Entries whose event id is no text or is empty are dropped one by one; a stored list counts as
  // no map at all.
  await keyValue.setItem(MAP, '{"1":"a","2":3,"4":""}');
  expect(await calendarMapSnapshot()).toEqual({ 1: 'a' });
  await keyValue.setItem(MAP, '["a"]');
  expect(await calendarMapSnapshot()).toEqual({});
});

test('ids of the system are no names for a calendar', () => {
  // Only lower-case or digit groups joined by underscores count as ids, so ABC_DEF and work stay
  // as they are.
  const names = ['', '  ', 'local_calendar_1', ' Work ', '家庭', 'my calendar', 'ABC_DEF', 'work'];
  const shown = [
    '手机日历',
    '手机日历',
    '手机日历',
    'Work',
    '家庭',
    'my calendar',
    'ABC_DEF',
    'work',
  ];
  expect(names.map(readableCalendarName)).toEqual(shown);
});
