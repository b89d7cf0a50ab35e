import { splitDateTime } from '../core/dates';

/** "03-05 09:30"; empty for what has no time. */
export function monthDayTime(text: string | null): string {
  const parts = splitDateTime(text);
  return parts ? `${parts.date.slice(5)} ${parts.hhmm}` : '';
}
