import { createHash } from 'node:crypto';
import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import { MOST_LISTED } from '../db/room.ts';
import { replaceRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { topicsIn } from '../understanding/words/words.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';
import { relativesIn } from './relatives.ts';

/** So often a word must be said before it is settled that it belongs to the user. */
const SETTLED = 3;
const EXPIRES_DAYS = 90;
/** A deleted word isn't noted again for so many days. */
const BANNED_DAYS = 7;

/** No sentence: up to four characters, or up to two words. */
const SHORT =
  /^(?:\p{Script=Han}{2,4}|[\p{Script=Latin}'’-]{2,16}(?: [\p{Script=Latin}'’-]{2,16})?)$/u;
const FINANCE =
  /贷|保险|基金|股票|理财|工资|奖金|信用卡|利息|社保|公积金|税|\b(?:loan|insurance|salary|wages|tax|fund)/i;

interface Spoken {
  remark: string;
  type: 'expense' | 'income';
}

type Kind = 'life' | 'finance' | 'relation' | 'vocab';

/**
 * Notes the words of an entry that its user says again and again, and whom of the family it names.
 * `heard` says how often the family has used its words as a whole.
 */
export function noteWords(
  db: Database,
  userId: number,
  entry: Spoken,
  heard: { words: string; times: number } | null,
) {
  const relatives = relativesIn(entry.remark);
  for (const word of new Set(relatives)) note(db, userId, word, 'relation');
  if (heard && heard.times > 1 && SHORT.test(heard.words) && !relatives.includes(heard.words)) {
    note(db, userId, heard.words, kindOf(heard.words, entry.type));
  }
}

function kindOf(word: string, type: Spoken['type']): Kind {
  if (type === 'income' || FINANCE.test(word)) return 'finance';
  // What only this household says.
  return topicsIn(word, type).length > 0 ? 'life' : 'vocab';
}

function note(db: Database, userId: number, word: string, kind: Kind) {
  const now = wallTime();
  const again = db.run(
    `UPDATE profile_words SET said = said + 1, last_at = :now
      WHERE user_id = :user_id AND word = :word
        AND (SELECT profile_optin FROM users WHERE id = user_id) = 1`,
    { now, user_id: userId, word },
  );
  if (again.changes > 0) return;
  const { id, changes } = db.run(
    `INSERT INTO profile_words (user_id, word, kind, said, first_at, last_at)
     SELECT id, :word, :kind, 1, :now, :now FROM users WHERE id = :user_id AND profile_optin = 1
        AND NOT EXISTS (SELECT 1 FROM banned_words WHERE user_id = users.id
                           AND hash = :hash AND until > :today)`,
    { word, kind, now, user_id: userId, hash: hashOf(userId, word), today: wallDay() },
  );
  // Now and then is enough.
  if (changes > 0 && id % 100 === 0) keepLatest(db, 'profile_words', userId);
}

const hashOf = (userId: number, word: string) =>
  createHash('sha256').update(`${userId} ${word.toLowerCase()}`).digest();

export interface ProfileWord {
  id: number;
  tag: string;
  kind: string;
  first_at: string;
  last_at: string;
  status: 'pending' | 'active' | 'expired';
}

/** The words noted of a user, those said last first. */
export const wordsOf = (db: Database, userId: number) =>
  db.all<ProfileWord>(
    `SELECT id, word AS tag, kind, first_at, last_at,
            CASE WHEN last_at < :since THEN 'expired' WHEN said < :settled THEN 'pending' ELSE 'active' END
              AS status
       FROM profile_words WHERE user_id = :user_id ORDER BY last_at DESC, id DESC LIMIT :most`,
    {
      since: addDays(wallDay(), -EXPIRES_DAYS),
      settled: SETTLED,
      user_id: userId,
      most: MOST_LISTED,
    },
  );

export function profileWordsFor(db: Database, userId: number) {
  const me = db.get<{ optin: 0 | 1 }>(
    'SELECT profile_optin AS optin FROM users WHERE id = ?',
    userId,
  );
  return {
    tags: wordsOf(db, userId).map(({ first_at: _, ...word }) => word),
    optin: me?.optin ?? 0,
  };
}

export function letNoteWords(db: Database, userId: number, on: 0 | 1) {
  db.run('UPDATE users SET profile_optin = ? WHERE id = ?', on, userId);
}

/** Deletes a word of a user, which then isn't noted by itself for some days. */
export function deleteWord(db: Database, userId: number, id: number) {
  db.transaction(() => {
    const known = db.get<{ word: string }>(
      'SELECT word FROM profile_words WHERE id = ? AND user_id = ?',
      id,
      userId,
    );
    if (!known) throw new Refusal(404, '这个词已经不在了');
    db.run('DELETE FROM profile_words WHERE id = ?', id);
    db.run('DELETE FROM banned_words WHERE user_id = ? AND until <= ?', userId, wallDay());
    replaceRow(db, 'banned_words', {
      user_id: userId,
      hash: hashOf(userId, known.word),
      until: addDays(wallDay(), BANNED_DAYS),
    });
  });
}

/** Deletes a word of everybody in a family. */
export function forgetWord(db: Database, familyId: number, word: string) {
  db.run(
    `DELETE FROM profile_words
      WHERE word = ? AND user_id IN (SELECT id FROM users WHERE family_id = ?)`,
    word,
    familyId,
  );
}
