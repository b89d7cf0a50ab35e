import type { Database } from '../db/database.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { sendPush } from '../push/push.ts';
import { moneyText } from '../values/cents.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';

interface Entry {
  id: number;
  family_id: number;
  user_id: number;
  author: string;
  value: number;
  remark: string;
  import_batch_id: number | null;
  /** So many of its import wait for a word. */
  waiting: number;
}

const WAITS = "confirm_status = 'pending' AND voided_at IS NULL";

function entryOf(db: Database, recordId: number): Entry | undefined {
  return db.get<Entry>(
    `SELECT records.id, records.family_id, user_id, coalesce(nickname, '已注销') AS author, value, remark, import_batch_id,
            (SELECT count(*) FROM records AS others
              WHERE others.import_batch_id = records.import_batch_id AND ${WAITS}) AS waiting
       FROM records LEFT JOIN users ON users.id = user_id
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

const askingTitle = ({ author, value, waiting }: Entry) =>
  waiting > 1
    ? `${author}导入了 ${waiting} 笔大额，等你确认`
    : `${author}记了一笔 ${moneyText(value)}，等你确认`;

/**
 * Asks every other member of the author's family to confirm a large amount. Those of one import are asked
 * about one after the other, so that a long bill is one piece of news.
 */
export function askToConfirm(db: Database, recordId: number) {
  const entry = entryOf(db, recordId);
  if (!entry || renewRequestOfImport(db, entry)) return;
  ask(db, entry);
  for (const member of othersOf(db, entry)) {
    const content = askingTitle(entry);
    sendPush(db, member.id, { title: '有一笔大额等你确认', content, pref: 'assign' });
  }
}

function ask(db: Database, entry: Entry) {
  for (const member of othersOf(db, entry)) {
    insertRow(db, 'reminders', {
      family_id: entry.family_id,
      user_id: entry.user_id,
      assignee_user_id: member.id,
      type: 'confirm',
      notify_type: 'confirm_request',
      ref_record_id: entry.id,
      title: askingTitle(entry),
      remark: entry.remark,
      amount: entry.value,
      entries: entry.waiting || 1,
      created_at: wallTime(),
    });
  }
}

const OPEN_REQUEST = "notify_type = 'confirm_request' AND status = 'pending'";

/** Makes open requests say what their entry says now. */
export function renewRequests(db: Database, recordId: number) {
  const entry = entryOf(db, recordId);
  if (!entry) return;
  db.run(
    `UPDATE reminders SET title = :title, remark = :remark, amount = :value, entries = :entries
      WHERE ref_record_id = :record_id AND ${OPEN_REQUEST}`,
    {
      title: askingTitle(entry),
      remark: entry.remark,
      value: entry.value,
      entries: entry.waiting || 1,
      record_id: recordId,
    },
  );
}

/** Brings the open request for the import of an entry up to date, if there is one. */
function renewRequestOfImport(db: Database, { import_batch_id }: Entry): boolean {
  const asked = db.get<{ id: number }>(
    `SELECT records.id FROM records JOIN reminders ON ref_record_id = records.id
      WHERE import_batch_id = ? AND ${OPEN_REQUEST}`,
    import_batch_id,
  );
  if (asked) renewRequests(db, asked.id);
  return asked !== undefined;
}

/** Ends all requests for an entry, which was decided or voided, and asks about the next of its import. */
export function closeRequests(db: Database, recordId: number) {
  db.run(
    `UPDATE reminders SET status = 'done', closed_at = ?
      WHERE ref_record_id = ? AND ${OPEN_REQUEST}`,
    wallTime(),
    recordId,
  );
  const entry = entryOf(db, recordId);
  if (!entry?.waiting || renewRequestOfImport(db, entry)) return;
  const next = db.get<{ id: number }>(
    `SELECT id FROM records WHERE import_batch_id = ? AND ${WAITS} ORDER BY id`,
    entry.import_batch_id,
  );
  const follower = next && entryOf(db, next.id);
  if (follower) ask(db, follower);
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
      WHERE family_id = :family_id AND status IN ('pending', 'sent')
        AND notify_type = 'partner_record' AND user_id = :user_id AND assignee_user_id = :member_id`,
    { family_id: entry.family_id, user_id: entry.user_id, member_id: memberId },
  );
  const isTodays = open?.created_at.startsWith(wallDay());
  const entries = open && isTodays ? open.entries + 1 : 1;
  const title = `${entry.author}今天记了 ${entries} 笔`;
  if (open && isTodays) {
    updateRow(db, 'reminders', open.id, { title, entries });
    db.run('DELETE FROM reminder_reads WHERE reminder_id = ?', open.id);
    return;
  }
  if (open) db.run('DELETE FROM reminders WHERE id = ?', open.id);
  insertRow(db, 'reminders', {
    family_id: entry.family_id,
    user_id: entry.user_id,
    assignee_user_id: memberId,
    type: 'notice',
    notify_type: 'partner_record',
    is_notice: 1,
    title,
    entries,
    created_at: wallTime(),
    // What was recorded today is no news tomorrow.
    wakes_at: `${addDays(wallDay(), 1)} 00:00:00`,
  });
}

/**
 * Takes the name of somebody who has deleted their account out of what their families were told of them,
 * also those that they had left, with a pause now and then. What still waits for a member goes on
 * doing so.
 */
export function* forgetAuthor(db: Database, userId: number) {
  const told = "FROM reminders WHERE user_id = :id AND type <> 'custom'";
  const forgetSome = `
    DELETE FROM reminders WHERE id IN (SELECT id ${told} AND NOT (${OPEN_REQUEST}) LIMIT 100)`;
  while (db.run(forgetSome, { id: userId }).changes > 0) yield;
  const waiting = db.all<{ record: number }>(
    `SELECT DISTINCT ref_record_id AS record ${told} AND title NOT LIKE '已注销%'`,
    { id: userId },
  );
  for (const { record } of waiting) {
    renewRequests(db, record);
    yield;
  }
}
