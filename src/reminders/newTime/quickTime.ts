import { dayTimeStr } from '../../core/dates';

/** The times that a reminder can be moved to by one tap. */
export const QUICK_TIMES = ['tonight', 'tomorrow', 'nextWeek'] as const;

export type QuickTime = (typeof QUICK_TIMES)[number];

/** "YYYY-MM-DD HH:MM". Tonight stays tonight when it is later than that. */
export function quickTime(kind: QuickTime, now = new Date()): string {
  if (kind === 'tonight') return dayTimeStr(0, '20:00', now);
  if (kind === 'tomorrow') return dayTimeStr(1, '09:00', now);
  const untilMonday = (8 - now.getDay()) % 7 || 7;
  return dayTimeStr(untilMonday, '09:00', now);
}
