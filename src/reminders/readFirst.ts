import type { Reminder } from '../../contract/reminders';
import { fetchReminders } from './service';

const MOST_AT_ONCE = 200;

/** How many of a list show first, and after each wish for more. */
export const FIRST = 50;
export const withMore = (size: number) => size + MOST_AT_ONCE - (size % MOST_AT_ONCE);

/** So many reminders, the open ones when no status is named, and with some words in their title. */
export async function readFirst(
  size: number,
  status?: 'done' | 'cancelled',
  search?: string,
): Promise<Reminder[]> {
  if (size <= MOST_AT_ONCE) return fetchReminders({ pageSize: size, status, search });
  const pages = Array.from({ length: size / MOST_AT_ONCE }, (_, index) =>
    fetchReminders({ page: index + 1, pageSize: MOST_AT_ONCE, status, search }),
  );
  return (await Promise.all(pages)).flat();
}
