import { handOver } from './browserFiles';
import type { CalendarEvent } from './calendar';

// A page can't reach a calendar. It hands out a file that every calendar takes in, with an event or,
// under the same id, with word that the event is off.

/** The user has to open each file. */
export const writesCalendarQuietly = false;
export const askForCalendar = async () => true;
export const canWriteCalendar = () => true;

const HALF_HOUR = 30 * 60_000;

export async function addEvent({ title, notes, startMs, endMs }: CalendarEvent) {
  const start = stamp(startMs);
  // The event is called off by its id alone, which therefore tells its time.
  const eventId = `${start}-${crypto.randomUUID()}`;
  hand(`${title}.ics`, 'PUBLISH', eventId, [
    `DTEND:${stamp(endMs ?? startMs + HALF_HOUR)}`,
    `SUMMARY:${escaped(title)}`,
    ...(notes ? [`DESCRIPTION:${escaped(notes)}`] : []),
    'BEGIN:VALARM',
    'ACTION:DISPLAY',
    `DESCRIPTION:${escaped(title)}`,
    'TRIGGER:PT0S',
    'END:VALARM',
  ]);
  return { eventId, calendarName: '' };
}

export async function removeEvent(eventId: string) {
  hand('cancel.ics', 'CANCEL', eventId, ['SEQUENCE:1', 'STATUS:CANCELLED']);
}

function hand(name: string, method: 'PUBLISH' | 'CANCEL', eventId: string, details: string[]) {
  const [start] = eventId.split('-');
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Tallybrook//Reminders//ZH',
    `METHOD:${method}`,
    'BEGIN:VEVENT',
    `UID:${eventId}`,
    `DTSTAMP:${stamp(Date.now())}`,
    `DTSTART:${start}`,
    ...details,
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ];
  handOver(new Blob([lines.map(folded).join('\r\n')], { type: 'text/calendar' }), name);
}

/** 20261218T010000Z */
const stamp = (ms: number) => new Date(ms).toISOString().replace(/[-:]|\.\d+/g, '');

const escaped = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');

/** A line may hold 75 bytes and go on in the next one. */
const folded = (line: string) => line.replace(/.{18}(?=.)/gu, '$&\r\n ');
