import { dayTimeStr, isFutureDateTime, sinceMonday } from '../../core/dates';

const QUICK_TIMES = ['tonight', 'tomorrow', 'nextWeek'] as const;

export type QuickTime = (typeof QUICK_TIMES)[number];

/** The times that a reminder can be moved to by one tap: those that are still to come. */
export const quickTimes = (now = new Date()) =>
  QUICK_TIMES.filter((kind) => isFutureDateTime(quickTime(kind, now), now));

/** "YYYY-MM-DD HH:MM". */
export function quickTime(kind: QuickTime, now = new Date()): string {
  if (kind === 'tonight') return dayTimeStr(0, '20:00', now);
  if (kind === 'tomorrow') return dayTimeStr(1, '09:00', now);
  return dayTimeStr(7 - sinceMonday(now), '09:00', now);
}
