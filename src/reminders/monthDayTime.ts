import { shortDay, splitDateTime } from '../core/dates';

/** "03-05 09:30", with the year when it isn't this one; empty for what has no time. */
export function monthDayTime(text: string | null): string {
  const parts = splitDateTime(text);
  return parts ? `${shortDay(parts.date)} ${parts.hhmm}` : '';
}
