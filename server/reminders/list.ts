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
}

/** Binds the user whose reminders are wanted, or null for everybody's. */
const WHOSE = `coalesce(?, ${OWNER}) = ${OWNER}`;

const whose = (user: User, { mine }: Page) => (mine === '1' ? user.id : null);

/**
 * The open reminders. Phones plan their notifications from the first rows, so what is still to come
 * leads, soonest first. Then stand entries to confirm, what is overdue, and what has no time.
 */
export function openReminders(db: Database, user: User, page: Page): Reminder[] {
  const { page: number = 1, pageSize = 50 } = page;
  const end = number * pageSize;
  const now = wallTime();
  const reminders: Reminder[] = [];
  const add = (condition: string, order: string, ...values: SQLInputValue[]) =>
    reminders.push(
      ...readReminders(
        db,
        user,
        `${OPEN} AND ${WHOSE} AND ${condition} ORDER BY ${order} LIMIT ?`,
        whose(user, page),
        ...values,
        end - reminders.length,
      ),
    );
  add('remind_at > ?', 'remind_at, reminders.id', now);
  add("remind_at IS NULL AND notify_type = 'confirm_request'", 'reminders.id DESC');
  add('remind_at <= ?', 'remind_at DESC, reminders.id DESC', now);
  add("remind_at IS NULL AND notify_type IS NOT 'confirm_request'", 'reminders.id DESC');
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
    `status = ? AND ${WHOSE} ORDER BY closed_at DESC, reminders.id DESC LIMIT ? OFFSET ?`,
    status,
    whose(user, page),
    pageSize,
    (number - 1) * pageSize,
  );
}
