import type { RecurringRule } from '../../../contract/money';
import type { Reminder } from '../../../contract/reminders';
import { dayStr, sinceMonday } from '../../core/dates';
import { fetchRecurring } from '../../money/recurring/service';
import { askedEntry } from '../changes';
import { firstWithin } from '../ringTimes';
import { fetchReminders } from '../service';

export interface PageLists {
  open: Reminder[];
  /** Done and cancelled ones, latest first. */
  closed: Reminder[];
  rules: RecurringRule[];
}

const CLOSED_SIZE = 30;

export async function readLists(): Promise<PageLists> {
  const [open, rules, done, cancelled] = await Promise.all([
    fetchReminders(),
    fetchRecurring(),
    fetchReminders({ pageSize: CLOSED_SIZE, status: 'done' }),
    fetchReminders({ pageSize: CLOSED_SIZE, status: 'cancelled' }),
  ]);
  const closed = [...done, ...cancelled].sort(byTime).reverse();
  return { open, closed, rules };
}

/** The lists with the newer state of an open reminder. */
export const withRow = (lists: PageLists, row: Reminder): PageLists => ({
  ...lists,
  open: lists.open.map((reminder) => (reminder.id === row.id ? row : reminder)),
});

/** Times are compared as texts; one that is missing counts as `none`. */
const compare = (a: string | null, b: string | null, none: string) =>
  (a || none) < (b || none) ? -1 : Number((a || none) > (b || none));

const byTime = (a: Reminder, b: Reminder) => compare(a.remind_at, b.remind_at, '');
const timelessLast = (a: Reminder, b: Reminder) => compare(a.remind_at, b.remind_at, '9999');

const dayOf = ({ remind_at }: Reminder) => (remind_at ?? '').slice(0, 10);

export interface PageGroups {
  confirm: Reminder[];
  overdue: Reminder[];
  today: Reminder[];
  later: Reminder[];
}

/** The open reminders of a day, or of all, in the groups of the page. */
export function groupsOf(open: readonly Reminder[], day: string | null): PageGroups {
  const today = dayStr(0);
  const groups: PageGroups = { confirm: [], overdue: [], today: [], later: [] };
  const shown = open.filter((reminder) => day === null || firstWithin(reminder, day));
  for (const reminder of shown.sort(timelessLast)) {
    const due = dayOf(reminder);
    if (askedEntry(reminder) !== null) groups.confirm.push(reminder);
    else if (reminder.overdue) groups.overdue.push(reminder);
    else if (due && due <= today) groups.today.push(reminder);
    else groups.later.push(reminder);
  }
  return groups;
}

/** How much is to be done by tonight, and how much of that is overdue. */
export function countsOf(open: readonly Reminder[]) {
  const today = dayStr(0);
  const things = open.filter((reminder) => askedEntry(reminder) === null);
  return {
    today: things.filter((reminder) => dayOf(reminder) && dayOf(reminder) <= today).length,
    overdue: things.filter(({ overdue }) => overdue).length,
  };
}

/** The days of the current week, from Monday on. */
export function weekDays(now = new Date()): string[] {
  return Array.from({ length: 7 }, (_, index) => dayStr(sinceMonday(now) - index, now));
}

/** What was planned for or finished in the last so many days. */
export function closedWithin(closed: readonly Reminder[], days: number): Reminder[] {
  const since = dayStr(days - 1);
  return closed.filter(({ remind_at, done_at }) =>
    [remind_at, done_at].some((time) => (time ?? '') >= since),
  );
}
