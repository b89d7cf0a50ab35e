import { dateTimeMs, dayStr, dayTimeStr, nextOnDate, sinceMonday } from '../../core/dates';
import { clockOf, findClock } from '../../understand/schedule';

export interface Suggestion {
  title: string;
  /** "YYYY-MM-DD HH:MM", when the note tells both a day and a time for sure. */
  remindAt: string | null;
}

const READ = 200;
const SHORTEST = 4;
const LONGEST_TITLE = 40;

/** What was spent is no task. */
const MONEY = /花了|付了|付钱|\d\s*[元块]/;
const TASK = /[要得带去交取还买办约送接做回打看查]|别忘|提醒|准备/;

const DAYS_AHEAD = [
  ['大后天', 3],
  ['后天', 2],
  ['明天', 1],
  ['今天', 0],
] as const;
/** A week begins on Monday. */
const WEEKDAYS = '一二三四五六日天';
const NEXT_WEEK = new RegExp(`下周([${WEEKDAYS}])`);
const WEEKDAY = new RegExp(`(?:周|星期|礼拜)([${WEEKDAYS}])`);
const MONTH_AND_DAY = /(\d{1,2})\s*[月/-]\s*(\d{1,2})/;

/** The reminder that a note seems to ask for, or null. */
export function suggestReminder(note: string, now = new Date()): Suggestion | null {
  const text = note.replace(/\s+/g, ' ').trim().slice(0, READ);
  if (text.length < SHORTEST || MONEY.test(text) || !TASK.test(text)) return null;
  const day = dayOf(text, now);
  return { title: text.slice(0, LONGEST_TITLE), remindAt: day && timeOn(day, text) };
}

/** The surest word for a day counts, wherever it stands. */
function dayOf(text: string, now: Date): string | null {
  const named = DAYS_AHEAD.find(([word]) => text.includes(word));
  if (named) return dayStr(-named[1], now);

  const today = sinceMonday(now);
  const nextWeek = weekdayIn(NEXT_WEEK.exec(text));
  if (nextWeek !== null) return dayStr(today - 7 - nextWeek, now);
  const weekday = weekdayIn(WEEKDAY.exec(text));
  if (weekday !== null) return dayStr(-((weekday - today + 7) % 7), now);

  const [, month = 0, day = 0] = (MONTH_AND_DAY.exec(text) ?? []).map(Number);
  return nextOnDate(month, day, now);
}

function weekdayIn(found: RegExpExecArray | null): number | null {
  return found?.[1] ? Math.min(WEEKDAYS.indexOf(found[1]), 6) : null;
}

/** From eight to twelve it may be morning or evening, so the note has to say which. */
function timeOn(day: string, text: string): string | null {
  const clock = findClock(text);
  if (!clock || (!clock.period && clock.hour >= 8 && clock.hour <= 12)) return null;
  const { period, hour, minutes } = clock;
  // The night of a day ends on the next one: 晚上12点.
  if (/[晚夜]/.test(period) && (hour === 12 || hour < 5) && minutes < 60) {
    const night = `${String(hour % 12).padStart(2, '0')}:${String(minutes).padStart(2, '0')}`;
    return dayTimeStr(1, night, new Date(dateTimeMs(`${day} 00:00`) ?? 0));
  }
  const time = clockOf(text);
  return time && `${day} ${time}`;
}
