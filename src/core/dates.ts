/**
 * Days and times as texts. Everything here means the household's clock, as the server does: that of
 * UTC+8, wherever the phone is and whatever it shows. A time zone standing behind a time is ignored.
 * No function throws: a text that can't be read gives null. The getters of `Date` that tell the
 * phone's own day and hour (`getDate`, `getHours` ...) have no place in this app.
 */

/** How far the household's clock is ahead of UTC. */
export const CLOCK_OFFSET_MS = 8 * 3_600_000;

const DAY_MS = 86_400_000;
const DAY = /^(\d{4})-(\d{2})-(\d{2})$/;
const DATE_TIME = /^(\d{4})-(\d{2})-(\d{2})[ T](\d{2}):(\d{2})(?::(\d{2}))?/;
const DAY_AND_TIME = /^(\d{4}-\d{2}-\d{2})[ T](\d{2}:\d{2})/;
const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'];

type MaybeText = string | null | undefined;

export interface DateParts {
  year: number;
  /** 1 to 12. */
  month: number;
  day: number;
}

/** A quick choice of a day: so many days back or ahead, as its list says. */
export interface DayOption {
  offset: 0 | 1 | 2;
  label: string;
}

/** Days back. */
export const DAY_OPTIONS: readonly DayOption[] = [
  { offset: 0, label: '今天' },
  { offset: 1, label: '昨天' },
  { offset: 2, label: '前天' },
];

/** Days ahead. */
export const REMIND_DAY_OPTIONS: readonly DayOption[] = [
  { offset: 0, label: '今天' },
  { offset: 1, label: '明天' },
  { offset: 2, label: '后天' },
];

export const TIME_OPTIONS = ['09:00', '12:00', '18:00', '20:00'] as const;

// Between reading and writing, a day is its distance from 1 January 1970 in whole days. Such numbers
// know no daylight saving time, so days are counted and compared by plain arithmetic.

const dayNumber = (year: number, month: number, day: number) =>
  Date.UTC(year, month - 1, day) / DAY_MS;

/** The number of the calendar day of a time, counted from 1 January 1970. */
export function dayNumberOf(time: Date): number {
  return Math.floor((time.getTime() + CLOCK_OFFSET_MS) / DAY_MS);
}

/** How many days ago the week began: 0 on a Monday, 6 on a Sunday. */
export const sinceMonday = (now = new Date()) => (dayNumberOf(now) + 3) % 7;

/** The hour of the day, 0 to 23. */
export const hourOf = (time = new Date()) => Number(localIsoNow(time).slice(11, 13));

function partsOf(number: number): DateParts {
  const date = new Date(number * DAY_MS);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() };
}

function textOf(number: number): string {
  const { year, month, day } = partsOf(number);
  return fmtDate(year, month, day);
}

/** Takes any day from 1 to 31; one past the end of its month runs on into the next. */
function readDay(text: MaybeText): number | null {
  const found = DAY.exec((text ?? '').trim());
  if (!found) return null;
  const [, year, month, day] = found.map(Number) as [number, number, number, number];
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 ? dayNumber(year, month, day) : null;
}

/** The day so many days before now; a negative number counts forward. */
export function dayStr(daysBack: number, now = new Date()): string {
  return textOf(dayNumberOf(now) - daysBack);
}

/** The day so many days after now, a blank, and the time of day as given. */
export function dayTimeStr(daysAhead: number, time: string, now = new Date()): string {
  return `${textOf(dayNumberOf(now) + daysAhead)} ${time}`;
}

/** The date and time with the offset from UTC: 2026-03-01T08:05:00+08:00. */
export function localIsoNow(now = new Date()): string {
  return `${new Date(now.getTime() + CLOCK_OFFSET_MS).toISOString().slice(0, 19)}+08:00`;
}

/** The day and time of day: 2026-03-01 08:05. */
export const dateTimeStr = (time: Date) => localIsoNow(time).slice(0, 16).replace('T', ' ');

/** How many days ago a day was; negative for a day to come. */
export function dayDiff(text: MaybeText, now = new Date()): number | null {
  const day = readDay(text);
  return day === null ? null : dayNumberOf(now) - day;
}

/** The offset of the quick choice that names a day, null when none does. */
export function shortcutOffsetOf(
  text: MaybeText,
  direction: 'back' | 'forward',
  now = new Date(),
): DayOption['offset'] | null {
  const back = dayDiff(text, now);
  if (back === null) return null;
  const offset = direction === 'back' ? back : 0 - back;
  return offset === 0 || offset === 1 || offset === 2 ? offset : null;
}

/** The day that a text begins with, without its year in the current one; "" without a day. */
export function shortDay(text: MaybeText, now = new Date()): string {
  const [day, year, rest] = /^(\d{4})-(\d\d-\d\d)/.exec(text ?? '') ?? [];
  return (Number(year) === todayParts(now).year ? rest : day) ?? '';
}

/** "3 月 5 日 周四", with the year in front when it isn't this one; other texts come back as they are. */
export function absoluteDay(text: MaybeText, now = new Date()): string {
  const number = readDay(text);
  if (number === null) return text ?? '';
  const { year, month, day } = partsOf(number);
  const weekday = WEEKDAYS[new Date(number * DAY_MS).getUTCDay()];
  const label = `${month} 月 ${day} 日 周${weekday}`;
  return year === todayParts(now).year ? label : `${year} 年 ${label}`;
}

/** Milliseconds since the epoch of the date and time that a text begins with. */
export function dateTimeMs(text: MaybeText): number | null {
  const found = DATE_TIME.exec(text ?? '');
  if (!found) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = found
    .slice(1)
    .map((digits) => Number(digits ?? 0));
  const exists =
    month >= 1 &&
    month <= 12 &&
    day >= 1 &&
    day <= 31 &&
    hour <= 23 &&
    minute <= 59 &&
    second <= 59;
  return exists ? Date.UTC(year, month - 1, day, hour, minute, second) - CLOCK_OFFSET_MS : null;
}

export function isFutureDateTime(text: MaybeText, now = new Date()): boolean {
  const time = dateTimeMs(text);
  return time !== null && time > now.getTime();
}

/** The day and the time of day that a text begins with, as written. */
export function splitDateTime(text: MaybeText): { date: string; hhmm: string } | null {
  const [, date, hhmm] = DAY_AND_TIME.exec((text ?? '').trim()) ?? [];
  return date && hhmm ? { date, hhmm } : null;
}

type DayOfMonth = number | string | null | undefined;

function readDayOfMonth(value: DayOfMonth): number | null {
  const day = Number(value);
  return Number.isInteger(day) && day >= 1 && day <= 31 ? day : null;
}

/** The first day on or after `from` that falls on a day of the month; short months count their last day. */
function nextOnDayOfMonth(dayOfMonth: number, from: number): number {
  const { year, month } = partsOf(from);
  const inMonth = (m: number) => {
    const lastDay = dayNumber(year, m + 1, 1) - 1;
    return Math.min(dayNumber(year, m, 1) + dayOfMonth - 1, lastDay);
  };
  const candidate = inMonth(month);
  return candidate >= from ? candidate : inMonth(month + 1);
}

/** Days from today to the next date on a day of the month, 0 when that is today. */
export function daysUntilDayOfMonth(value: DayOfMonth, now = new Date()): number | null {
  const dayOfMonth = readDayOfMonth(value);
  const today = dayNumberOf(now);
  return dayOfMonth === null ? null : nextOnDayOfMonth(dayOfMonth, today) - today;
}

/** In how many days a charge made today falls due: on the due day that follows the next statement. */
export function graceDays(
  statementDay: DayOfMonth,
  dueDay: DayOfMonth,
  now = new Date(),
): number | null {
  const statement = readDayOfMonth(statementDay);
  const due = readDayOfMonth(dueDay);
  if (statement === null || due === null) return null;
  const today = dayNumberOf(now);
  return nextOnDayOfMonth(due, nextOnDayOfMonth(statement, today)) - today;
}

/** The label of a rule "daily", "weekly:0" (Sunday) to "weekly:6", or "monthly:1" to "monthly:31". */
export function recurText(rule: MaybeText): string | null {
  const [, kind, digits = ''] =
    /^(daily|weekly|monthly)(?::(\d{1,2}))?$/.exec((rule ?? '').trim()) ?? [];
  if (kind === 'daily') return digits ? null : '每天';
  if (kind === 'weekly') return /^[0-6]$/.test(digits) ? `每周${WEEKDAYS[Number(digits)]}` : null;
  const day = readDayOfMonth(digits);
  return day === null ? null : `每月 ${day} 号`;
}

export function daysInMonth(year: number, month: number): number {
  return dayNumber(year, month + 1, 1) - dayNumber(year, month, 1);
}

export function fmtDate(year: number, month: number, day: number): string {
  return `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}`;
}

/** The parts of a day that exists; unlike the other readers it refuses 31 April. */
export function parseDate(text: MaybeText): DateParts | null {
  const number = readDay(text);
  return number !== null && textOf(number) === text?.trim() ? partsOf(number) : null;
}

/** The next day with this date, today included; null without such a month or day. */
export function nextOnDate(month: number, day: number, now = new Date()): string | null {
  const { year } = todayParts(now);
  const inYears = [year, year + 1].map((y) => readDay(fmtDate(y, month, day)) ?? 0);
  const next = inYears.find((number) => number >= dayNumberOf(now));
  return next ? textOf(next) : null;
}

export function todayParts(now = new Date()): DateParts {
  return partsOf(dayNumberOf(now));
}
