import type { RelayMessage } from '../../contract/people.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { MOST_LISTED } from '../db/room.ts';
import { insertNewRow, insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { wallTime } from '../values/clock.ts';
import { isMember, requireMember } from './families.ts';

/** Whoever wrote a note sees it in any state, the others only what was passed on to them. */
const READ = `
  SELECT id, text, status, from_user_id AS fromUserId, to_user_id AS toUserId,
         coalesce((SELECT read_at FROM relay_reads WHERE note_id = id AND user_id = :user_id), ack_at)
           AS ackAt,
         created_at AS createdAt
    FROM relay_notes
   WHERE family_id = :family_id
     AND (from_user_id = :user_id
          OR status = 'confirmed' AND coalesce(to_user_id, :user_id) = :user_id)`;

/** The latest notes by and for a user, newest first. */
export function relayNotesOf(db: Database, user: User): RelayMessage[] {
  return db.all<RelayMessage>(`${READ} ORDER BY id DESC LIMIT 500`, {
    family_id: user.familyId,
    user_id: user.id,
  });
}

function requireNote(db: Database, user: User, id: number): RelayMessage {
  const note = db.get<RelayMessage>(`${READ} AND id = :id`, {
    family_id: user.familyId,
    user_id: user.id,
    id,
  });
  if (!note) throw new Refusal(404, '这句话找不到了');
  return note;
}

/**
 * Keeps words for the family, or for one member, as a draft. Under a key that is known it changes that
 * draft; what has been decided on stays as it is.
 */
export function draftRelayNote(
  db: Database,
  user: User,
  form: { text: string; toUserId?: number | null; client_key?: string },
) {
  const text = form.text.trim();
  if (!text) throw new Refusal(400, '写一句要转的话吧');
  const to = form.toUserId ?? null;
  if (to !== null) requireMember(db, user.familyId, to);
  const key = form.client_key ?? null;
  const known = db.get<{ id: number }>(
    `SELECT id FROM relay_notes
      WHERE family_id = :family_id AND from_user_id = :user_id AND client_key = :key`,
    { family_id: user.familyId, user_id: user.id, key },
  );
  if (known) {
    db.run(
      "UPDATE relay_notes SET text = :text, to_user_id = :to WHERE id = :id AND status = 'pending'",
      { text, to, id: known.id },
    );
    return;
  }
  insertRow(db, 'relay_notes', {
    family_id: user.familyId,
    from_user_id: user.id,
    to_user_id: to,
    text,
    status: 'pending',
    created_at: wallTime(),
    client_key: key,
  });
}

/** Passes a draft on, or keeps it back. */
export function decideRelayNote(
  db: Database,
  user: User,
  id: number,
  status: 'confirmed' | 'ignored',
) {
  const note = requireNote(db, user, id);
  if (note.fromUserId !== user.id) throw new Refusal(403, '这句话由写的人来决定');
  // The answer to the first try was lost.
  if (note.status === status) return;
  if (note.status !== 'pending') throw new Refusal(400, '这句话已经定过了');
  if (status === 'confirmed' && note.toUserId && !isMember(db, user.familyId, note.toUserId)) {
    throw new Refusal(409, '收话的人已经不在这个家了');
  }
  db.run('UPDATE relay_notes SET status = ? WHERE id = ?', status, id);
}

/** Notes that a note has reached the user. To whom else it was said it still waits for them. */
export function acknowledgeRelayNote(db: Database, user: User, id: number) {
  const note = requireNote(db, user, id);
  if (note.fromUserId === user.id) throw new Refusal(400, '自己写的话不用回');
  const ackAt = note.ackAt ?? wallTime();
  db.transaction(() => {
    insertNewRow(db, 'relay_reads', { note_id: id, user_id: user.id, read_at: ackAt });
    closeReadNotes(db, user.familyId);
  });
  return { ackAt };
}

/**
 * Tells the authors in a family of the notes that have reached everybody there whom they are for; nobody
 * sees those that are older than so many others.
 */
export function closeReadNotes(db: Database, familyId: number) {
  db.run(
    `UPDATE relay_notes
        SET ack_at = (SELECT max(read_at) FROM relay_reads WHERE note_id = relay_notes.id)
      WHERE id IN (SELECT id FROM relay_notes WHERE family_id = ? ORDER BY id DESC LIMIT ${MOST_LISTED})
        AND status = 'confirmed' AND ack_at IS NULL
        AND NOT EXISTS (SELECT 1 FROM users
                         WHERE users.family_id = relay_notes.family_id AND users.id <> from_user_id
                           AND users.id = coalesce(to_user_id, users.id)
                           AND NOT EXISTS (SELECT 1 FROM relay_reads
                                            WHERE note_id = relay_notes.id AND user_id = users.id))`,
    familyId,
  );
}

/**
 * What was passed on to everybody at home is for nobody else: with the last member, `:user_id`, it
 * moves in with others as theirs alone.
 */
export const CLOSED =
  "to_user_id = iif(status = 'confirmed', coalesce(to_user_id, :user_id), to_user_id)";
