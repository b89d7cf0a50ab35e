import type { SQLInputValue } from 'node:sqlite';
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

/** Binds the user whose reminders are wanted, or null for everybody's, and what is looked for. */
const WANTED = `coalesce(?, ${OWNER}) = ${OWNER} AND instr(lower(title), lower(?)) > 0`;

const wanted = (user: User, { mine, search = '' }: Page) => [
  mine === '1' ? user.id : null,
  search.trim(),
];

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
  const add = (condition: string, order: string, values: SQLInputValue[], most = end, from = 0) => {
    const found = db.all<{ id: number }>(
      `SELECT id FROM reminders
        WHERE ${VISIBLE} AND ${OPEN} AND ${WANTED} AND ${condition}
        ORDER BY ${order} LIMIT ? OFFSET ?`,
      user.familyId,
      user.id,
      ...wanted(user, page),
      ...values,
      Math.min(most, end - ids.length),
      from,
    );
    ids.push(...found.map(({ id }) => id));
  };
  const toCome = ['remind_at > ?', 'remind_at, reminders.id', [now]] satisfies [
    string,
    string,
    SQLInputValue[],
  ];
  add(...toCome, SOONEST);
  add("remind_at IS NULL AND notify_type = 'confirm_request'", 'reminders.id DESC', []);
  add('remind_at <= ?', 'remind_at DESC, reminders.id DESC', [now]);
  add(...toCome, end, SOONEST);
  add("remind_at IS NULL AND notify_type IS NOT 'confirm_request'", 'reminders.id DESC', []);
  const shown = ids.slice(end - pageSize);
  const inPage = 'reminders.id IN (SELECT value FROM json_each(?))';
  const reminders = readReminders(db, user, inPage, JSON.stringify(shown));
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
    `status = ?
       AND closed_at >= coalesce((SELECT closed_at FROM reminders
                                   WHERE family_id = ? AND status = ?
                                   ORDER BY closed_at DESC LIMIT 1 OFFSET ?), '')
       AND ${WANTED} ORDER BY closed_at DESC, reminders.id DESC LIMIT ? OFFSET ?`,
    status,
    user.familyId,
    status,
    MOST_SEARCHED,
    ...wanted(user, page),
    pageSize,
    (number - 1) * pageSize,
  );
}
