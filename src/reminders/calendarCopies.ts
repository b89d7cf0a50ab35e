import type { Reminder } from '../../contract/reminders';
import { dateTimeMs } from '../core/dates';
import { createKept, parseMap } from '../core/store/kept';
import { createSetting } from '../core/store/setting';
import { textOf } from '../i18n/i18n';
import {
  addEvent,
  askForCalendar,
  type CalendarEvent,
  canWriteCalendar,
  removeEvent,
  writesCalendarQuietly,
} from '../platform/calendar';

/** An event in the phone's calendar, and the name of the calendar that holds it. */
interface CalendarEventRef {
  eventId: string;
  calendarName: string;
}

/** The events that are copies of reminders, by the reminder's id. */
export type CalendarMap = Readonly<Record<string, string>>;

export class CalendarDeniedError extends Error {
  constructor() {
    super(
      textOf([
        '需要日历权限才能加进去。可以在系统设置里给「我家青禾簿」开日历权限。',
        'Allow Tallybrook to use the calendar in the system settings to add this.',
      ]),
    );
    this.name = 'CalendarDeniedError';
  }
}

/** Whether each new reminder is copied; where the user has to help, only when the user says so. */
const autoCalendar = createSetting({
  key: 'tbk.rem.autocal.v1',
  initial: writesCalendarQuietly,
  parse: (stored) => (stored === null ? writesCalendarQuietly : stored !== '0'),
  format: (on) => (on ? '1' : '0'),
});

export const isAutoCalendarOn = autoCalendar.load;
export const setAutoCalendarOn = autoCalendar.set;

const copies = createKept<CalendarMap>('tbk.calendar.map', (stored) =>
  Object.fromEntries(
    Object.entries(parseMap<string>(stored)).filter(
      ([, eventId]) => typeof eventId === 'string' && eventId !== '',
    ),
  ),
);

/** Writes an event into the phone's calendar; rejects with words for the user. */
export async function addToCalendar({
  title,
  notes,
  startMs,
  endMs,
}: Pick<CalendarEvent, 'title' | 'startMs'> & Partial<CalendarEvent>): Promise<CalendarEventRef> {
  if (!(await askForCalendar())) throw new CalendarDeniedError();
  requireCalendar();
  const event = { title, notes: notes ?? null, startMs, endMs: endMs ?? null };
  const { eventId, calendarName } = await addEvent(event);
  return { eventId: String(eventId), calendarName: readableCalendarName(calendarName) };
}

export async function removeFromCalendar(eventId: string): Promise<void> {
  requireCalendar();
  await removeEvent(eventId);
}

function requireCalendar() {
  if (!canWriteCalendar()) {
    throw new Error(
      textOf([
        '这个版本还没有"加到日历"能力，请升级到最新版',
        "This version can't add to the calendar yet. Please update the app",
      ]),
    );
  }
}

/** What to call a calendar; some are only named by an id of the system, such as local_calendar_1. */
export function readableCalendarName(name: string | null | undefined): string {
  const trimmed = (name ?? '').trim();
  return !trimmed || /^[a-z\d]+(_[a-z\d]+)+$/.test(trimmed)
    ? textOf(['手机日历', 'Phone calendar'])
    : trimmed;
}

/** The copies that exist; none when that can't be read. */
export const calendarMapSnapshot = () => copies.read().catch((): CalendarMap => ({}));

/** Keeps in mind which event is the copy of a reminder; never fails. */
export async function rememberEvent(reminderId: number, eventId: string): Promise<void> {
  await copies.change((map) => ({ ...map, [reminderId]: eventId })).catch(() => {});
}

/** The copy of a reminder is gone; never fails. */
export async function forgetEvent(reminderId: number): Promise<void> {
  await copies
    .change((map) => {
      if (!(reminderId in map)) return map;
      const { [reminderId]: _gone, ...others } = map;
      return others;
    })
    .catch(() => {});
}

/**
 * Copies a new reminder with a time, if the user wants that; one for another member rings on that one's
 * phone. The reminder stands without a copy, too.
 */
export async function copyNewReminder(reminder: Reminder): Promise<void> {
  const { id, title, remark, remind_at, whose } = reminder;
  const startMs = dateTimeMs(remind_at);
  if (whose || startMs === null || !(await isAutoCalendarOn())) return;
  // A save that was tried again stores it only once.
  if ((await calendarMapSnapshot())[id]) return;
  try {
    const { eventId } = await addToCalendar({ title, notes: remark, startMs });
    await rememberEvent(id, eventId);
  } catch {
    // The user has refused the calendar, or it is of no use.
  }
}
