/*
 * Keeps the notes a user writes, with title and body sealed under one key before they are stored
 * and opened again only when they are handed out. Reading, rewriting and deleting a single note
 * begin with the same lookup by id and user, which refuses before anything is opened or changed.
 * The length of the body lies unsealed beside it, so that a list can give it without loading the
 * body.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { giveReceipt } from '../receipts/receipts.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';
import { seal, unseal } from '../values/seal.ts';
import { requireReminder } from './reminders.ts';

/** The app knows it by this exact text. */
const UNTITLED = '(无标题)';

/**
 * The title and body here are still sealed bytes; openText turns them into text.
 */
interface StoredNote {
  id: number;
  title: Uint8Array;
  body: Uint8Array;
  remind_id: number | null;
}

const sealText = ({ secrets }: Services, text: string) => seal(secrets.noteKey, Buffer.from(text));

/** A damaged text must not keep a user from all others, nor from deleting it. */
function openText({ secrets }: Services, sealed: Uint8Array): string {
  try {
    return unseal(secrets.noteKey, sealed).toString();
  } catch {
    // This isn't empty, so a damaged title shows these words and doesn't fall back to UNTITLED.
    return '(这段内容损坏了，打不开)';
  }
}

export const holdsNotes = (db: Database) => db.get('SELECT 1 FROM notes LIMIT 1') !== undefined;

/** A page of a user's notes, latest first, without their bodies. */
export function notesOf(
  services: Services,
  user: User,
  { page = 1, limit = 50 }: { page?: number; limit?: number },
) {
  // Ids stand for age here. Page 3 with a limit of 50 gives after = 100 and so skips the 100
  // latest notes.
  const notes = services.db.all<{
    id: number;
    title: Uint8Array;
    created_at: string;
    body_len: number;
  }>(
    `SELECT id, title, created_at, body_length AS body_len
       FROM notes WHERE user_id = :user_id ORDER BY id DESC LIMIT :limit OFFSET :after`,
    { user_id: user.id, limit, after: (page - 1) * limit },
  );
  return {
    notes: notes.map((note) => ({ ...note, title: openText(services, note.title) || UNTITLED })),
  };
}

/** Some notes with their bodies, to be taken along, whoever wrote them: check that first. */
export const notesInFull = (services: Services, ids: readonly number[]) =>
  services.db
    .all<StoredNote & { created_at: string }>(
      `SELECT id, title, body, remind_id, created_at FROM notes
        WHERE id IN (SELECT value FROM json_each(?)) ORDER BY id`,
      JSON.stringify(ids),
    )
    .map((note) => ({
      ...note,
      title: openText(services, note.title),
      body: openText(services, note.body),
    }));

/**
 * A note of somebody else gets the same 404 as an id that doesn't exist, so the answer doesn't
 * tell the two apart.
 */
function requireNote(db: Database, user: User, id: number): StoredNote {
  const note = db.get<StoredNote>(
    'SELECT id, title, body, remind_id FROM notes WHERE id = ? AND user_id = ?',
    id,
    user.id,
  );
  if (!note) throw new Refusal(404, '这条记事找不到了');
  return note;
}

export function readNote(services: Services, user: User, id: number) {
  const { title, body, remind_id } = requireNote(services.db, user, id);
  return {
    id,
    title: openText(services, title) || UNTITLED,
    body: openText(services, body),
    remind_id,
  };
}

/** What a user writes; both are kept as they come. */
interface Writing {
  title: string;
  body: string;
}

/**
 * One of the two is enough. The trimming serves this check alone; blanks around the words are
 * stored.
 */
function requireWords({ title, body }: Writing) {
  if (!title.trim() && !body.trim()) throw new Refusal(400, '先写点什么，再存');
}

export function addNote(
  services: Services,
  user: User,
  form: Writing & { remind_id?: number | null },
) {
  const { db } = services;
  const { title, body, remind_id = null } = form;
  requireWords(form);
  // Throws a 404 before anything is stored when the user can't see that reminder.
  if (remind_id !== null) requireReminder(db, user, remind_id);
  // The length counts UTF-16 units, not sealed bytes: "你好" is stored as 2.
  insertRow(db, 'notes', {
    user_id: user.id,
    created_at: wallTime(),
    title: sealText(services, title),
    body: sealText(services, body),
    body_length: body.length,
    remind_id,
  });
}

export function rewriteNote(services: Services, user: User, id: number, form: Writing) {
  const { db } = services;
  // The update below goes by id alone, so this call is what keeps it to the user's own notes.
  requireNote(db, user, id);
  requireWords(form);
  updateRow(db, 'notes', id, {
    title: sealText(services, form.title),
    body: sealText(services, form.body),
    body_length: form.body.length,
  });
}

/** Deletes a note for good and gives the number of the receipt. */
export function deleteNote({ db }: Services, user: User, id: number): { receipt_id: string } {
  // Inside one transaction no receipt is given for a note that is still there, and no note goes
  // without one.
  return db.transaction(() => {
    requireNote(db, user, id);
    db.run('DELETE FROM notes WHERE id = ?', id);
    return { receipt_id: giveReceipt(db, '一条记事，连同标题和正文。', { notes: 1 }) };
  });
}
