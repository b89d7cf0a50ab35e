import { dateTimeMs, dayStr, daysUntilDayOfMonth, sinceMonday } from './dates.ts';

/** "daily", "weekly:0" (Sunday) to "weekly:6", "monthly:1" to "monthly:31". */
export const RECURRENCE = '^(daily|weekly:[0-6]|monthly:([1-9]|[12][0-9]|3[01]))$';

/** The first day on or after another that fits a rule; short months count their last day. */
export function nextDay(rule: string, from: string): string {
  const [kind, number] = rule.split(':');
  const noon = new Date(dateTimeMs(`${from} 12:00`) ?? Number.NaN);
  if (kind === 'weekly') return dayStr(-((Number(number) + 6 - sinceMonday(noon)) % 7), noon);
  if (kind === 'monthly') return dayStr(-(daysUntilDayOfMonth(number, noon) ?? 0), noon);
  return from;
}

/** The first time after another that fits a rule, at a time of the day; both clocks have the same layout. */
export function nextTime(rule: string, clock: string, after: string): string {
  const day = after.slice(0, 10);
  const isOver = `${day} ${clock}` <= after;
  const from = isOver ? dayStr(-1, new Date(dateTimeMs(`${day} 12:00`) ?? Number.NaN)) : day;
  return `${nextDay(rule, from)} ${clock}`;
}

/** The times by a rule, from the first one on, that lie within some days. */
export function timesWithin(rule: string, first: string, from: string, to: string): string[] {
  const clock = first.slice(11);
  const times: string[] = [];
  let time = first.slice(0, 10) < from ? `${nextDay(rule, from)} ${clock}` : first;
  for (; time.slice(0, 10) <= to; time = nextTime(rule, clock, time)) times.push(time);
  return times;
}
