import type { Database } from '../db/database.ts';
import { sendPush } from '../push/push.ts';
import { moneyText } from '../values/cents.ts';
import { wallDay, wallTime } from '../values/clock.ts';

interface Entry {
  id: number;
  family_id: number;
  user_id: number;
  author: string;
  value: number;
  remark: string;
}

function entryOf(db: Database, recordId: number): Entry | undefined {
  return db.get<Entry>(
    `SELECT records.id, records.family_id, user_id, nickname AS author, value, remark
       FROM records JOIN users ON users.id = user_id
      WHERE records.id = ?`,
    recordId,
  );
}

function othersOf(db: Database, { family_id, user_id }: Entry) {
  return db.all<{ id: number }>(
    'SELECT id FROM users WHERE family_id = ? AND id <> ?',
    family_id,
    user_id,
  );
}

function askingTitle({ author, value }: Entry) {
  return `${author}记了一笔 ${moneyText(value)}，等你确认`;
}

/** Asks every other member of the author's family to confirm a large amount. */
export function askToConfirm(db: Database, recordId: number) {
  const entry = entryOf(db, recordId);
  if (!entry) return;
  const title = askingTitle(entry);
  for (const member of othersOf(db, entry)) {
    db.run(
      `INSERT INTO reminders
         (family_id, user_id, assignee_user_id, type, notify_type, ref_record_id, title, remark,
          amount, created_at)
       VALUES (?, ?, ?, 'confirm', 'confirm_request', ?, ?, ?, ?, ?)`,
      entry.family_id,
      entry.user_id,
      member.id,
      recordId,
      title,
      entry.remark,
      entry.value,
      wallTime(),
    );
    sendPush(db, member.id, { title: '有一笔大额等你确认', content: title, pref: 'assign' });
  }
}

/** Makes open requests say what their entry says now. */
export function renewRequests(db: Database, recordId: number) {
  const entry = entryOf(db, recordId);
  if (!entry) return;
  db.run(
    `UPDATE reminders SET title = ?, remark = ?, amount = ?
      WHERE ref_record_id = ? AND notify_type = 'confirm_request' AND status = 'pending'`,
    askingTitle(entry),
    entry.remark,
    entry.value,
    recordId,
  );
}

/** Ends all requests for an entry: it was decided or voided. */
export function closeRequests(db: Database, recordId: number) {
  db.run(
    `UPDATE reminders SET status = 'done', closed_at = ?
      WHERE ref_record_id = ? AND notify_type = 'confirm_request' AND status = 'pending'`,
    wallTime(),
    recordId,
  );
}

/**
 * Tells the other members of a new entry: with a quiet push each time, and with one notice for each
 * author that counts the entries of the day.
 */
export function tellOfEntry(db: Database, recordId: number) {
  const entry = entryOf(db, recordId);
  if (!entry) return;
  for (const member of othersOf(db, entry)) {
    sendPush(db, member.id, {
      title: `${entry.author}记了一笔`,
      content: [entry.remark, moneyText(entry.value)].filter(Boolean).join(' '),
      pref: 'partner',
    });
    countInNotice(db, entry, member.id);
  }
}

function countInNotice(db: Database, entry: Entry, memberId: number) {
  const open = db.get<{ id: number; created_at: string; entries: number }>(
    `SELECT id, created_at, entries FROM reminders
      WHERE family_id = ? AND status IN ('pending', 'sent') AND notify_type = 'partner_record'
        AND user_id = ? AND assignee_user_id = ?`,
    entry.family_id,
    entry.user_id,
    memberId,
  );
  const isTodays = open?.created_at.startsWith(wallDay());
  const entries = open && isTodays ? open.entries + 1 : 1;
  const title = `${entry.author}今天记了 ${entries} 笔`;
  if (open && isTodays) {
    db.run('UPDATE reminders SET title = ?, entries = ? WHERE id = ?', title, entries, open.id);
    db.run('DELETE FROM reminder_reads WHERE reminder_id = ?', open.id);
    return;
  }
  if (open) db.run('DELETE FROM reminders WHERE id = ?', open.id);
  db.run(
    `INSERT INTO reminders
       (family_id, user_id, assignee_user_id, type, notify_type, is_notice, title, entries, created_at)
     VALUES (?, ?, ?, 'notice', 'partner_record', 1, ?, ?, ?)`,
    entry.family_id,
    entry.user_id,
    memberId,
    title,
    entries,
    wallTime(),
  );
}
