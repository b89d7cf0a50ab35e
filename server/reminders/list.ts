import type { SQLInputValue } from 'node:sqlite';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { wallTime } from '../values/clock.ts';
import { OWNER } from './owner.ts';
import { OPEN, type Reminder, readReminders } from './reminders.ts';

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
  const reminders: Reminder[] = [];
  const add = (condition: string, order: string, values: SQLInputValue[], most = end, from = 0) =>
    reminders.push(
      ...readReminders(
        db,
        user,
        `${OPEN} AND ${WANTED} AND ${condition} ORDER BY ${order} LIMIT ? OFFSET ?`,
        ...wanted(user, page),
        ...values,
        Math.min(most, end - reminders.length),
        from,
      ),
    );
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
  return reminders.slice(end - pageSize);
}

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
    `status = ? AND ${WANTED} ORDER BY closed_at DESC, reminders.id DESC LIMIT ? OFFSET ?`,
    status,
    ...wanted(user, page),
    pageSize,
    (number - 1) * pageSize,
  );
}
