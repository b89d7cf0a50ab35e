import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { wallTime } from '../values/clock.ts';
import { OWNER } from './owner.ts';
import { OPEN, type Reminder, readReminders, VISIBLE } from './reminders.ts';

interface Page {
  /** From 1 on. */
  page?: number;
  pageSize?: number;
  /** "1" for only what is for the user. */
  mine?: string;
  /** Part of the title, in small or large letters. */
  search?: string;
}

const WANTED = `coalesce(:owner, ${OWNER}) = ${OWNER} AND instr(lower(title), lower(:search)) > 0`;

const wanted = (user: User, { mine, search = '' }: Page) => ({
  owner: mine === '1' ? user.id : null,
  search: search.trim(),
});

/** Phones plan their notifications and calls from so many reminders that are still to come. */
const SOONEST = 20;

/**
 * The open reminders, in one order over all pages: the soonest ones to come lead. Then stand entries
 * to confirm, what is overdue, what comes later, and what has no time.
 */
export function openReminders(db: Database, user: User, page: Page): Reminder[] {
  const { page: number = 1, pageSize = 50 } = page;
  const end = number * pageSize;
  const now = wallTime();
  const ids: number[] = [];
  const add = (condition: string, order: string, most = end, after = 0) => {
    const found = db.all<{ id: number }>(
      `SELECT id FROM reminders
        WHERE ${VISIBLE} AND ${OPEN} AND ${WANTED} AND ${condition}
        ORDER BY ${order} LIMIT :most OFFSET :after`,
      {
        ...wanted(user, page),
        family_id: user.familyId,
        user_id: user.id,
        now,
        most: Math.min(most, end - ids.length),
        after,
      },
    );
    ids.push(...found.map(({ id }) => id));
  };
  const toCome = ['remind_at > :now', 'remind_at, reminders.id'] as const;
  add(...toCome, SOONEST);
  add("remind_at IS NULL AND notify_type = 'confirm_request'", 'reminders.id DESC');
  add('remind_at <= :now', 'remind_at DESC, reminders.id DESC');
  add(...toCome, end, SOONEST);
  add("remind_at IS NULL AND notify_type IS NOT 'confirm_request'", 'reminders.id DESC');
  const shown = ids.slice(end - pageSize);
  const inPage = 'reminders.id IN (SELECT value FROM json_each(:shown))';
  const reminders = readReminders(db, user, inPage, { shown: JSON.stringify(shown) });
  return reminders.toSorted((one, other) => shown.indexOf(one.id) - shown.indexOf(other.id));
}

/** A search looks through so many that were closed last. */
const MOST_SEARCHED = 20_000;

/** What was done or cancelled, latest first. */
export function closedReminders(
  db: Database,
  user: User,
  status: 'done' | 'cancelled',
  page: Page,
): Reminder[] {
  const { page: number = 1, pageSize = 50 } = page;
  return readReminders(
    db,
    user,
    `status = :status
       AND closed_at >= coalesce((SELECT closed_at FROM reminders
                                   WHERE family_id = :family_id AND status = :status
                                   ORDER BY closed_at DESC LIMIT 1 OFFSET :most_searched), '')
       AND ${WANTED} ORDER BY closed_at DESC, reminders.id DESC LIMIT :most OFFSET :after`,
    {
      ...wanted(user, page),
      status,
      most_searched: MOST_SEARCHED,
      most: pageSize,
      after: (number - 1) * pageSize,
    },
  );
}
