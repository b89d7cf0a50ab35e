import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import { addDays, wallDay } from '../values/clock.ts';
import { relativesIn } from './relatives.ts';

/** For so many days before an entry nothing may have cost as much, or it is an ordinary one. */
const STANDS_OUT_DAYS = 3;

interface NewCard {
  kind: 'event' | 'preference' | 'fact';
  /** What it rests on; a card of it that is there already takes on the new kind and day. */
  from:
    | { record_id: number }
    | { reminder_id: number }
    | { phrase_id: number }
    | { place_id: number };
  day?: string;
  /** The words that tell whether it is about a person. */
  words?: string;
}

/** Makes a card for a user who lets her remember; tells whether there is one. */
function remember(db: Database, userId: number, { from, ...card }: NewCard): boolean {
  const [[column, id] = ['', 0]] = Object.entries(from);
  // Nobody keeps who taught the family a phrase.
  const whose = column === 'phrase_id' ? null : userId;
  const { id: row, changes } = db.run(
    `INSERT INTO memory_cards (family_id, user_id, kind, day, ${column})
     SELECT family_id, :whose, :kind, :day, :id FROM users
      WHERE id = :user_id AND memory_optin = 1
     ON CONFLICT DO UPDATE SET user_id = excluded.user_id, kind = excluded.kind,
                               day = excluded.day`,
    {
      whose,
      kind: relativesIn(card.words ?? '').length > 0 ? 'person' : card.kind,
      day: card.day ?? wallDay(),
      id,
      user_id: userId,
    },
  );
  // Now and then is enough.
  if (changes > 0 && row % 100 === 0) keepLatest(db, 'memory_cards', userId);
  return changes > 0;
}

interface Entry {
  /** It says what the family says again and again. */
  isOrdinary: boolean;
  type: string;
  remark: string;
  record_date: string;
  book: string;
  value: number;
}

/** Remembers what stands out among the things that a user has paid for lately. */
export function rememberEntry(
  db: Database,
  user: { id: number; familyId: number },
  id: number,
  entry: Entry,
) {
  if (entry.book !== 'home' || entry.type !== 'expense') return;
  if (entry.isOrdinary || !entry.remark) return;
  // The sums of a category and a day, among them that of the entry itself.
  const { larger, sum } = db.get<{ larger: number; sum: number }>(
    `SELECT count(*) AS larger, coalesce(sum(amount), 0) AS sum FROM totals
      WHERE family_id = :family_id AND book = 'home' AND span = 'day'
        AND period BETWEEN :first AND :last AND kind = 'expense'
        AND user_id = :user_id AND amount >= :value`,
    {
      family_id: user.familyId,
      first: addDays(entry.record_date, -STANDS_OUT_DAYS),
      last: entry.record_date,
      user_id: user.id,
      value: entry.value,
    },
  ) ?? { larger: 0, sum: 0 };
  // One sum holds the entry itself: the rest of it may not be as large either.
  if (larger > 1 || sum >= 2 * entry.value) return;
  const { remark: words, record_date: day } = entry;
  remember(db, user.id, { kind: 'event', from: { record_id: id }, day, words });
}

/** Remembers how a user liked the shop of an entry. */
export const rememberVisit = (db: Database, userId: number, recordId: number) =>
  remember(db, userId, { kind: 'preference', from: { record_id: recordId } });

/** Remembers what a user has put right of an entry of theirs, by the names of its fields. */
export function rememberCorrection(
  db: Database,
  userId: number,
  record: { id: number; user_id: number; record_date: string },
  fields: readonly string[],
) {
  if (record.user_id !== userId) return;
  const known = db.get<{ corrected: string }>(
    'SELECT corrected FROM memory_cards WHERE record_id = ?',
    record.id,
  );
  const card = { kind: 'fact', from: { record_id: record.id }, day: record.record_date } as const;
  if (!known && !remember(db, userId, card)) return;
  const all = new Set([...(known?.corrected.split(',') ?? []), ...fields]);
  db.run(
    'UPDATE memory_cards SET corrected = ? WHERE record_id = ?',
    [...all].filter(Boolean).join(),
    record.id,
  );
}

interface Reminder {
  id: number;
  type: string;
  title: string;
  recur_rule: string | null;
}

/** Remembers what a user has set out to do again and again, or has done. */
export const rememberReminder = (
  db: Database,
  userId: number,
  { id, type, title, recur_rule }: Reminder,
) =>
  // The others are notices of the app's own.
  type === 'custom' &&
  remember(db, userId, {
    kind: recur_rule ? 'fact' : 'event',
    from: { reminder_id: id },
    words: title,
  });

/** A repeating reminder goes on as another one, and so does what is remembered of it. */
export function followReminder(db: Database, from: number, to: number) {
  db.run('UPDATE memory_cards SET reminder_id = ? WHERE reminder_id = ?', to, from);
}

/** Remembers what a user has taught the family's assistant to understand. */
export const rememberPhrase = (db: Database, userId: number, phraseId: number) =>
  remember(db, userId, { kind: 'fact', from: { phrase_id: phraseId } });

/** Remembers a shop that a user asked her to keep in mind. */
export const rememberShop = (db: Database, userId: number, placeId: number) =>
  remember(db, userId, { kind: 'preference', from: { place_id: placeId } });
