import type { ReminderDraft } from '../../contract/reminders.ts';
import { nextTime } from '../../src/core/recurrence.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { requireRoom } from '../db/room.ts';
import { insertNewRow, insertRow, updateRow } from '../db/rows.ts';
import type { Named } from '../db/statement.ts';
import { requireMember } from '../family/families.ts';
import { Refusal } from '../http/refusal.ts';
import { requireRecord } from '../ledger/records.ts';
import { followReminder, rememberReminder } from '../memory/forming.ts';
import { sendPush } from '../push/push.ts';
import { toPositiveCents, toYuan } from '../values/cents.ts';
import { laterOf, wallTime } from '../values/clock.ts';
import { MOVING_OUT, OWNER, tellOwner } from './owner.ts';

/** A reminder as the app reads it, in yuan. */
export interface Reminder {
  id: number;
  title: string;
  remark: string;
  amount: number | null;
  /** What was recorded for it, in yuan; null as long as nothing is, and for what others keep private. */
  recorded: number | null;
  remind_at: string | null;
  due_at: string | null;
  /** When an open one rings once more after that; null for what doesn't repeat. */
  next_at: string | null;
  /** "pending" before its time, "sent" from then on. */
  status: 'pending' | 'sent' | 'done' | 'cancelled';
  overdue: boolean;
  read_at: string | null;
  sent_at: string | null;
  done_at: string | null;
  recur_rule: string | null;
  type: string;
  notify_type: string | null;
  is_notice: boolean;
  ref_record_id: number | null;
  user_id: number;
  user_name: string;
  assignee_user_id: number | null;
  assignee_name: string | null;
  /** The other member whose it is, by name; null for the user's own. */
  whose: string | null;
  /** Who closed it in place of whose it was. */
  closed_by: string | null;
}

/**
 * What a user sees: all that people of the family made, and what the server tells this user alone.
 */
export const VISIBLE = `
  reminders.family_id = :family_id AND (reminders.type = 'custom' OR assignee_user_id = :user_id)
  AND NOT ${MOVING_OUT}`;

export const OPEN = "status IN ('pending', 'sent')";

const isOpen = ({ status }: Pick<Reminder, 'status'>) => status === 'pending' || status === 'sent';

export const OVERDUE = `(${OPEN} AND coalesce(due_at, remind_at) <= :now)`;

/** The reminders that a user sees and that fit a condition, which may go on with an order. */
export function readReminders(
  db: Database,
  user: User,
  condition: string,
  values: Named,
): Reminder[] {
  return db
    .all<Reminder & { recur_at: string | null }>(
      `SELECT reminders.id, title, remark, amount, remind_at, due_at, status,
              (SELECT value FROM records
                WHERE records.id = entry_id AND voided_at IS NULL
                  AND (visibility = 'family' OR records.user_id = :user_id)) AS recorded,
              ${OVERDUE} AS overdue,
              (SELECT read_at FROM reminder_reads
                WHERE reminder_id = reminders.id AND reminder_reads.user_id = :user_id) AS read_at,
              sent_at, CASE status WHEN 'done' THEN closed_at END AS done_at, recur_rule, recur_at, type,
              notify_type, is_notice, ref_record_id, reminders.user_id,
              coalesce(maker.nickname, '已注销') AS user_name, assignee_user_id,
              assignee.nickname AS assignee_name,
              CASE WHEN ${OWNER} <> :user_id THEN
                coalesce(iif(assignee_user_id IS NULL, maker.nickname, assignee.nickname), '已注销')
              END AS whose,
              CASE WHEN changed_by IS NOT NULL AND closed_at IS NOT NULL THEN
                coalesce((SELECT nickname FROM users WHERE id = changed_by), '已注销')
              END AS closed_by
         FROM reminders
         LEFT JOIN users maker ON maker.id = reminders.user_id
         LEFT JOIN users assignee ON assignee.id = assignee_user_id
        WHERE ${VISIBLE} AND ${condition}`,
      { ...values, user_id: user.id, family_id: user.familyId, now: wallTime() },
    )
    .map(({ recur_at, ...row }) => ({
      ...row,
      next_at:
        row.recur_rule && recur_at && row.remind_at && isOpen(row)
          ? nextTime(row.recur_rule, recur_at.slice(11), laterOf(recur_at, row.remind_at))
          : null,
      amount: row.amount === null ? null : toYuan(row.amount),
      recorded: row.recorded === null ? null : toYuan(row.recorded),
      overdue: Boolean(row.overdue),
      is_notice: Boolean(row.is_notice),
    }));
}

/** One reminder that the user sees; refuses every other id alike. */
export function requireReminder(db: Database, user: User, id: number): Reminder {
  const [reminder] = readReminders(db, user, 'reminders.id = :id', { id });
  if (!reminder) throw new Refusal(404, '这条提醒找不到了');
  return reminder;
}

/** One that can still be changed. The app looks for the words of the first two refusals. */
function requireOpen(db: Database, user: User, id: number): Reminder {
  const reminder = requireReminder(db, user, id);
  if (reminder.status === 'done') throw new Refusal(400, '这条提醒已处理过了');
  if (reminder.status === 'cancelled') throw new Refusal(400, '这条提醒已取消了');
  if (reminder.notify_type === 'confirm_request') {
    throw new Refusal(400, '这笔账在等你点头，请先确认或者退回');
  }
  return reminder;
}

/** Many people never tick off what they have done. */
const MOST_OPEN = 10_000;

/** Makes a reminder; the same key again gives the one it made before. */
export function createReminder(db: Database, user: User, form: ReminderDraft): Reminder {
  return db.transaction(() => {
    const known = db.get<{ id: number; family_id: number }>(
      'SELECT id, family_id FROM reminders WHERE user_id = ? AND client_key = ?',
      user.id,
      form.client_key,
    );
    if (known?.family_id === user.familyId) return requireReminder(db, user, known.id);
    if (known) db.run('UPDATE reminders SET client_key = NULL WHERE id = ?', known.id);

    const title = form.title.trim();
    if (!title) throw new Refusal(400, '要提醒什么，写一句吧');
    const at = form.remind_at ? timeOf(form.remind_at) : null;
    const rule = form.recur_rule ?? null;
    if (rule && !at) throw new Refusal(400, '重复的提醒要有一个时间');
    const assignee = assigneeOf(db, user, form.assignee_user_id ?? null);
    requireRoom(db, 'reminders', user.familyId, MOST_OPEN);
    const id = insertRow(db, 'reminders', {
      family_id: user.familyId,
      user_id: user.id,
      assignee_user_id: assignee,
      type: 'custom',
      title,
      remark: form.remark?.trim() ?? '',
      amount: typeof form.amount === 'number' ? toPositiveCents(form.amount) : null,
      remind_at: at,
      wakes_at: at,
      recur_rule: rule,
      recur_at: rule && at,
      created_at: wallTime(),
      client_key: form.client_key,
      via: form.via ?? null,
    });
    const reminder = requireReminder(db, user, id);
    if (rule) rememberReminder(db, user.id, reminder);
    if (assignee !== null) {
      sendPush(db, assignee, {
        title: `${reminder.user_name}请你办一件事`,
        content: title,
        pref: 'assign',
      });
    }
    return reminder;
  });
}

/** A bare day means its morning. */
function timeOf(text: string): string {
  if (text.length === 10) return `${text} 08:00:00`;
  return text.length === 16 ? `${text}:00` : text;
}

/** The member who is to see to it; null for the maker. */
function assigneeOf(db: Database, user: User, id: number | null): number | null {
  if (id === null || id === user.id) return null;
  requireMember(db, user.familyId, id);
  return id;
}

/** Moves a reminder, of a repeating one only this time. It is announced anew, to everybody. */
export function moveReminder(db: Database, user: User, id: number, to: string): Reminder {
  return db.transaction(() => {
    const reminder = requireOpen(db, user, id);
    const at = timeOf(to);
    updateRow(db, 'reminders', id, {
      remind_at: at,
      wakes_at: at,
      status: 'pending',
      sent_at: null,
    });
    forgetReads(db, id);
    tellOwner(db, user, reminder, 'pending');
    return requireReminder(db, user, id);
  });
}

/** Notes in which entry the money of a reminder was recorded, so that nobody records it again. */
export function noteEntry(db: Database, user: User, id: number, recordId: number) {
  requireReminder(db, user, id);
  requireRecord(db, user, recordId);
  db.run('UPDATE reminders SET entry_id = ? WHERE id = ?', recordId, id);
}

/** Marks a reminder done, once for the whole family; a repeating one goes on as a new one. */
export function finishReminder(db: Database, user: User, id: number) {
  db.transaction(() => {
    const reminder = requireOpen(db, user, id);
    close(db, id, 'done');
    tellOwner(db, user, reminder, 'done');
    goOn(db, id);
    if (!reminder.recur_rule) rememberReminder(db, user.id, reminder);
  });
}

function goOn(db: Database, id: number) {
  const repeating = db.get<{ recur_rule: string; recur_at: string }>(
    'SELECT recur_rule, recur_at FROM reminders WHERE id = ? AND recur_rule IS NOT NULL',
    id,
  );
  if (!repeating) return;
  const { recur_rule: rule, recur_at: last } = repeating;
  const now = wallTime();
  // Who was early is done with this time, not with the one before.
  const next = nextTime(rule, last.slice(11), laterOf(last, now));
  const following = db.run(
    `INSERT INTO reminders
       (family_id, user_id, assignee_user_id, type, title, remark, amount, remind_at, wakes_at,
        recur_rule, recur_at, created_at)
     SELECT family_id, user_id, assignee_user_id, type, title, remark, amount, :next, :next,
            recur_rule, :next, :now
       FROM reminders WHERE id = :id`,
    { next, now, id },
  );
  followReminder(db, id, following.id);
}

/** Ends a reminder and its repeats; the history keeps it. */
export function cancelReminder(db: Database, user: User, id: number) {
  db.transaction(() => {
    if (requireReminder(db, user, id).status === 'cancelled') return;
    const reminder = requireOpen(db, user, id);
    close(db, id, 'cancelled');
    tellOwner(db, user, reminder, 'cancelled');
  });
}

function close(db: Database, id: number, status: 'done' | 'cancelled') {
  updateRow(db, 'reminders', id, { status, closed_at: wallTime(), wakes_at: null });
}

/** Notes that the user has opened a reminder. */
export function readReminder(db: Database, user: User, id: number) {
  requireReminder(db, user, id);
  insertNewRow(db, 'reminder_reads', { reminder_id: id, user_id: user.id, read_at: wallTime() });
}

/** Makes a reminder unread for everybody. */
export function forgetReads(db: Database, id: number) {
  db.run('DELETE FROM reminder_reads WHERE reminder_id = ?', id);
}
