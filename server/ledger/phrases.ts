import type { PhraseMapping } from '../../contract/ledger.ts';
import type { Database } from '../db/database.ts';
import { MOST_LISTED, requireRoom } from '../db/room.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { forgetChats } from '../http/replies.ts';
import { forgetWord } from '../memory/words.ts';
import { subjectOf } from '../understanding/readers/subject.ts';
import { wallDay } from '../values/clock.ts';
import type { Book, CategoryType } from './seeds.ts';

/** So often must a phrase be recorded the same way before it applies by itself. */
const THRESHOLD = 3;
/** Longer remarks are stories, not phrases. */
const MAX_LENGTH = 24;
/** Reading a longer text takes a while, and nobody says one twice. */
const LONGEST_READ = 100;

interface Phrase {
  id: number;
  phrase: string;
  type: CategoryType | null;
  category_id: number | null;
  status: 'heard' | 'active' | 'declined' | 'retired';
  heard: number;
}

/** "午饭 30" and "昨天午饭花了45" are one phrase: "午饭 {N}". */
function patternOf(phrase: string): string {
  const { words, hasSum } =
    phrase.length > LONGEST_READ
      ? { words: phrase, hasSum: false }
      : subjectOf(phrase.replaceAll('{N}', '1'));
  const known = words || hasSum ? words : phrase;
  const pattern = `${known}${hasSum ? ' 1' : ''}`
    // Blanks are looked at from their first one only, or a long row of them would take forever.
    .replace(/(?:(?<!\s)\s+)?\d+(\.\d+)?\s*/g, ' {N} ')
    .trim();
  if (!pattern) throw new Refusal(400, '说法不能空着');
  return pattern;
}

function mappingOf({ type, category_id }: Phrase): PhraseMapping {
  return type ? { intent: 'record', type, category_id } : {};
}

/** What the family taught the assistant, and what she picked up by herself. */
export function phrasesOf(db: Database, familyId: number) {
  const phrases = db.all<Phrase & { category: string | null }>(
    `SELECT phrases.*, categories.name AS category
       FROM phrases LEFT JOIN categories ON categories.id = category_id
      WHERE phrases.family_id = ? AND status = 'active' ORDER BY phrases.id DESC LIMIT ?`,
    familyId,
    MOST_LISTED,
  );
  const items = phrases.map((phrase) => ({
    id: phrase.id,
    kind: 'phrase_map',
    phrase: phrase.phrase,
    meaning: meaningOf(phrase.type, phrase.category),
    evidenceCount: phrase.heard,
    mapping: mappingOf(phrase),
  }));
  return { items, threshold: THRESHOLD };
}

function meaningOf(type: CategoryType | null, category: string | null): string {
  if (!type) return '记一笔';
  return [type === 'income' ? '收入' : '支出', category].filter(Boolean).join(' · ');
}

/** Whether a sentence is known, and how to record it. One heard too seldom is not known yet. */
export function lookUpPhrase(db: Database, familyId: number, phrase: string) {
  const known = db.get<Phrase>(
    "SELECT * FROM phrases WHERE family_id = ? AND phrase = ? AND status <> 'heard'",
    familyId,
    patternOf(phrase),
  );
  return known
    ? { exists: true, status: known.status, mapping: mappingOf(known) }
    : { exists: false, status: null, mapping: null };
}

/**
 * Keeps what a member said of a phrase: how to record it, or that they don't want it learned. Gives its
 * id.
 */
export function teachPhrase(
  db: Database,
  familyId: number,
  form: { phrase: string; mapping?: PhraseMapping | null; declined?: boolean },
): number {
  const { type, category_id } = checkedMapping(db, familyId, form.mapping);
  const pattern = patternOf(form.phrase);
  if (!phraseIn(db, familyId, pattern)) requireRoom(db, 'phrases', familyId, MOST_LISTED);
  db.run(
    `INSERT INTO phrases (family_id, phrase, type, category_id, status, learned_on, heard)
     VALUES (:family_id, :pattern, :type, :category_id, :status, :learned_on, 1)
     ON CONFLICT DO UPDATE SET type = excluded.type, category_id = excluded.category_id,
                               status = excluded.status, heard = heard + 1,
                               learned_on = coalesce(excluded.learned_on, learned_on)`,
    {
      family_id: familyId,
      pattern,
      type,
      category_id,
      status: form.declined ? 'declined' : 'active',
      learned_on: form.declined ? null : wallDay(),
    },
  );
  return phraseIn(db, familyId, pattern)?.id ?? 0;
}

const phraseIn = (db: Database, familyId: number, pattern: string) =>
  db.get<Phrase>('SELECT * FROM phrases WHERE family_id = ? AND phrase = ?', familyId, pattern);

function checkedMapping(db: Database, familyId: number, mapping: PhraseMapping | null | undefined) {
  const { type = null, category_id = null } = mapping ?? {};
  const fits =
    category_id === null ||
    db.get(
      'SELECT 1 FROM categories WHERE id = :category_id AND family_id = :family_id AND type = :type',
      { category_id, family_id: familyId, type },
    );
  if (!fits) throw new Refusal(400, '这个分类用不了了，换一个吧');
  return { type, category_id };
}

/**
 * Learns from an entry of the home book how the family records its words, and gives them with how often
 * they were heard.
 */
export function hearPhrase(
  db: Database,
  familyId: number,
  entry: { remark: string; type: CategoryType; category_id: number | null; book: Book },
): { words: string; times: number } | null {
  const { remark, type, category_id, book } = entry;
  if (book !== 'home' || category_id === null || !remark || remark.length > MAX_LENGTH) return null;
  const phrase = patternOf(remark);
  const words = wordsOf(phrase);
  const known = phraseIn(db, familyId, phrase);
  if (!known) {
    const row = { family_id: familyId, phrase, type, category_id, status: 'heard', heard: 1 };
    insertRow(db, 'phrases', row);
    return { words, times: 1 };
  }
  // What members said of a phrase stays.
  const isOpen = known.status === 'heard';
  const times = isOpen && known.category_id !== category_id ? 1 : known.heard + 1;
  updateRow(db, 'phrases', known.id, {
    heard: times,
    ...(isOpen && { type, category_id }),
    ...(isOpen && times >= THRESHOLD && { status: 'active', learned_on: wallDay() }),
  });
  return { words, times };
}

/** What a phrase says without its numbers. */
const wordsOf = (pattern: string) => pattern.replaceAll('{N}', '').trim();

function requirePhrase(db: Database, familyId: number, id: number): Phrase {
  const phrase = db.get<Phrase>(
    'SELECT * FROM phrases WHERE id = ? AND family_id = ?',
    id,
    familyId,
  );
  if (!phrase) throw new Refusal(404, '没有这种说法了');
  return phrase;
}

/** Changes the words of a phrase, its meaning, or both. */
export function updatePhrase(
  db: Database,
  familyId: number,
  id: number,
  changes: { phrase?: string; mapping?: PhraseMapping | null },
) {
  const old = requirePhrase(db, familyId, id);
  const phrase = changes.phrase === undefined ? old.phrase : patternOf(changes.phrase);
  const { type, category_id } =
    changes.mapping === undefined ? old : checkedMapping(db, familyId, changes.mapping);
  db.transaction(() => {
    // The same words may have been heard or declined before: the newer meaning holds.
    db.run('DELETE FROM phrases WHERE family_id = :family_id AND phrase = :phrase AND id <> :id', {
      family_id: familyId,
      phrase,
      id,
    });
    updateRow(db, 'phrases', id, { phrase, type, category_id });
  });
}

/** The phrase no longer applies, and is not learned again by itself. */
export function retirePhrase(db: Database, familyId: number, id: number) {
  requirePhrase(db, familyId, id);
  db.run("UPDATE phrases SET status = 'retired', retired_on = ? WHERE id = ?", wallDay(), id);
}

/** Erases a phrase, with the sentences in which the members' phones have heard it. */
export function purgePhrase(db: Database, familyId: number, id: number) {
  const said = wordsOf(requirePhrase(db, familyId, id).phrase);
  const words = said.replace(/\s/g, '');
  const sentences = db.all<{ id: number; text: string }>(
    `SELECT local_answers.id, text FROM local_answers JOIN users ON users.id = user_id
      WHERE family_id = ?`,
    familyId,
  );
  db.transaction(() => {
    db.run('DELETE FROM phrases WHERE id = ?', id);
    forgetWord(db, familyId, said);
    forgetChats(db, familyId);
    for (const sentence of sentences) {
      if (holds(sentence.text, words)) {
        db.run('DELETE FROM local_answers WHERE id = ?', sentence.id);
      }
    }
  });
}

/** Whether the letters of some words stand in a text in this order, whatever is between them. */
function holds(text: string, words: string): boolean {
  const searched = text.toLowerCase();
  let end = 0;
  for (const letter of words.toLowerCase()) {
    end = searched.indexOf(letter, end) + 1;
    if (end === 0) return false;
  }
  return true;
}
