import type { RangeCandidate } from '../../../contract/intent.ts';
import { addDays, addMonths } from '../../values/clock.ts';

/** Days from the first to the last, both included. */
export interface Span {
  from: string;
  to: string;
  /** Of holidays and weekends, the day that a plan for them is for. */
  day?: string;
}

export const singleDay = (day: string): Span => ({ from: day, to: day });

/** "YYYY-MM" of a month of a year. */
export const monthOf = (year: number, month: number) => `${year}-${String(month).padStart(2, '0')}`;

export function months(first: string, last = first): Span {
  return { from: `${first}-01`, to: addDays(`${addMonths(last, 1)}-01`, -1) };
}

export const monthsOfYear = (year: number, first = 1, last = 12): Span =>
  months(monthOf(year, first), monthOf(year, last));

/** The week, Monday to Sunday, so many weeks from the one that a day lies in. */
export function week(day: string, weeks = 0): Span {
  const sinceMonday = (new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7;
  const monday = addDays(day, 7 * weeks - sinceMonday);
  return { from: monday, to: addDays(monday, 6) };
}

/** A day of a month; null when the month is too short for it. */
export function dayOfMonth(month: string, day: number): Span | null {
  const { from, to } = months(month);
  const found = addDays(from, day - 1);
  return day >= 1 && found <= to ? singleDay(found) : null;
}

/** The same day so many months on, or the last day of a month that is too short. */
function monthsOn(day: string, count: number): string {
  const month = addMonths(day.slice(0, 7), count);
  return (dayOfMonth(month, Number(day.slice(8))) ?? singleDay(months(month).to)).to;
}

export type Unit = '天' | '周' | '月' | '年';

/** So many days, weeks, months or years before a day, or after it. */
export function stepsFrom(day: string, count: number, unit: Unit): string {
  if (unit === '天') return addDays(day, count);
  if (unit === '周') return addDays(day, 7 * count);
  return monthsOn(day, unit === '年' ? 12 * count : count);
}

/** The last days, weeks, months or years up to today: 7 days with today, or from the 5th to the 5th. */
export const lastOnes = (today: string, count: number, unit: Unit): Span => ({
  from: addDays(stepsFrom(today, -count, unit), unit === '天' || unit === '周' ? 1 : 0),
  to: today,
});

/** What a period can mean that people use in more than one way, the usual meaning first. */
export function readingsOf(said: string, today: string): RangeCandidate[] {
  const [year = 0, month = 0] = today.split('-').map(Number);
  const thisYear = { key: 'year', label: '今年', ...monthsOfYear(year) };
  const thisHalf =
    month > 6
      ? { key: 'half', label: '今年下半年', ...monthsOfYear(year, 7) }
      : { key: 'half', label: '今年上半年', ...monthsOfYear(year, 1, 6) };
  if (said.includes('这半年')) {
    return [{ key: 'recent', label: '最近半年', ...lastOnes(today, 6, '月') }, thisHalf];
  }
  if (said.includes('这一年')) {
    return [{ key: 'recent', label: '最近一年', ...lastOnes(today, 1, '年') }, thisYear];
  }
  return [];
}
