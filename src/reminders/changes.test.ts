/*
 * Toggles the calendar copy of one reminder through a stubbed calendar that can't write quietly.
 * The order of the calls matters: the first remembers an event id, the second finds and forgets
 * it, and only then can the third get as far as the missing time.
 */
import { expect, test, vi } from 'vitest';
import type { Reminder } from '../../contract/reminders';
import { toggleCalendarCopy } from './changes';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../platform/calendar', () => ({
  writesCalendarQuietly: false,
  askForCalendar: async () => true,
  canWriteCalendar: () => true,
  addEvent: async () => ({ eventId: 'file', calendarName: '' }),
  removeEvent: async () => {},
}));

test('where the calendar only gets files, the user learns that they are still to be opened', async () => {
  const reminder = { id: 1, title: '体检', remind_at: '2026-12-18 09:00' } as Reminder;
  expect(await toggleCalendarCopy(reminder)).toMatch(/^日历文件给你了。打开它/);
  expect(await toggleCalendarCopy(reminder)).toMatch(/取消用的日历文件。打开它/);
  expect(await toggleCalendarCopy({ ...reminder, remind_at: null })).toMatch(/时间读不出来/);
});
