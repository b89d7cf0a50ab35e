import { dayTimeStr, sinceMonday } from '../../core/dates';

/** The times that a reminder can be moved to by one tap. */
export const QUICK_TIMES = ['tonight', 'tomorrow', 'nextWeek'] as const;

export type QuickTime = (typeof QUICK_TIMES)[number];

/** "YYYY-MM-DD HH:MM". Tonight stays tonight when it is later than that. */
export function quickTime(kind: QuickTime, now = new Date()): string {
  if (kind === 'tonight') return dayTimeStr(0, '20:00', now);
  if (kind === 'tomorrow') return dayTimeStr(1, '09:00', now);
  return dayTimeStr(7 - sinceMonday(now), '09:00', now);
}
