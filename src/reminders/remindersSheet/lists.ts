import type { Reminder } from '../../../contract/reminders';
import { isUnauthorized } from '../../core/net/apiError';
import { askedEntry } from '../changes';
import { readFirst } from '../readFirst';
import { firstWithin } from '../ringTimes';

export interface ReminderLists {
  open: Reminder[];
  done: Reminder[];
  cancelled: Reminder[];
  /** One of the last two couldn't be read and is empty. */
  incomplete: boolean;
  /** There may be older ones. */
  hasMore: boolean;
}

/** So many open reminders with the history beside them, which may be missing; all, or what a search finds. */
export async function readLists(size: number, search?: string): Promise<ReminderLists> {
  const [open, done, cancelled] = await Promise.all([
    readFirst(size, undefined, search),
    readHistory(size, 'done', search),
    readHistory(size, 'cancelled', search),
  ]);
  return {
    open,
    done: done ?? [],
    cancelled: cancelled ?? [],
    incomplete: !done || !cancelled,
    hasMore: [open, done, cancelled].some((list) => list?.length === size),
  };
}

async function readHistory(size: number, status: 'done' | 'cancelled', search?: string) {
  try {
    return await readFirst(size, status, search);
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    return null;
  }
}

/** The lists with what a search has found beyond them. */
export function withFound(lists: ReminderLists, found: ReminderLists): ReminderLists {
  const both = (listed: Reminder[], more: Reminder[]) => {
    const ids = new Set(listed.map(({ id }) => id));
    return [...listed, ...more.filter(({ id }) => !ids.has(id))];
  };
  return {
    ...lists,
    open: both(lists.open, found.open),
    done: both(lists.done, found.done),
    cancelled: both(lists.cancelled, found.cancelled),
    hasMore: found.hasMore,
  };
}

export const TABS = ['all', 'pending', 'done', 'cancelled'] as const;
export type Tab = (typeof TABS)[number];

export interface View {
  tab: Tab;
  /** Only what falls on this day. */
  day: string | null;
  search: string;
}

const MANY = 50;

export const countsOf = ({ open, done, cancelled }: ReminderLists) => ({
  all: open.length + done.length + cancelled.length,
  pending: open.length,
  done: done.length,
  cancelled: cancelled.length,
});

export const hasMore = (count: number) => count >= MANY;
export const countText = (count: number) => (hasMore(count) ? `${MANY}+` : String(count));

interface ReminderGroup {
  /** The key of its name. */
  title: string;
  closed: boolean;
  items: Reminder[];
}

/** What a view shows, in groups of which none is empty. */
export function groupsOf(lists: ReminderLists, { tab, day, search }: View): ReminderGroup[] {
  const { open, done, cancelled } = lists;
  const wanted = search.trim().toLowerCase();
  const found = (reminder: Reminder) =>
    (day === null || firstWithin(reminder, day)) && reminder.title.toLowerCase().includes(wanted);
  const isAsking = (reminder: Reminder) => askedEntry(reminder) !== null;
  const groups: [title: string, belongsTo: Tab, items: Reminder[]][] = [
    ['ms.rem.groupConfirm', 'pending', open.filter(isAsking)],
    ['ms.rem.overdueHead', 'pending', open.filter((one) => !isAsking(one) && one.overdue)],
    ['ms.rem.todoHead', 'pending', open.filter((one) => !isAsking(one) && !one.overdue)],
    ['ms.rem.groupDone', 'done', done],
    ['ms.rem.groupCancelled', 'cancelled', cancelled],
  ];
  return groups
    .filter(([, belongsTo]) => tab === 'all' || tab === belongsTo)
    .map(([title, belongsTo, items]) => ({
      title,
      closed: belongsTo !== 'pending',
      items: items.filter(found),
    }))
    .filter(({ items }) => items.length > 0);
}
