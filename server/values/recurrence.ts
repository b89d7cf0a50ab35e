import { daysUntilDayOfMonth, sinceMonday } from '../../src/core/dates.ts';
import { addDays, momentOf } from './clock.ts';

/** "daily", "weekly:0" (Sunday) to "weekly:6", "monthly:1" to "monthly:31". */
export const RECURRENCE = '^(daily|weekly:[0-6]|monthly:([1-9]|[12][0-9]|3[01]))$';

/** The first day on or after another that fits a rule; short months count their last day. */
export function nextDay(rule: string, from: string): string {
  const [kind, number] = rule.split(':');
  const start = momentOf(`${from} 12:00`);
  if (kind === 'weekly') return addDays(from, (Number(number) + 6 - sinceMonday(start)) % 7);
  if (kind === 'monthly') return addDays(from, daysUntilDayOfMonth(number, start) ?? 0);
  return from;
}

/** The first time after another that fits a rule, at a time of the day ("HH:MM:SS"). */
export function nextTime(rule: string, clock: string, after: string): string {
  const day = after.slice(0, 10);
  const isOver = `${day} ${clock}` <= after;
  return `${nextDay(rule, isOver ? addDays(day, 1) : day)} ${clock}`;
}
