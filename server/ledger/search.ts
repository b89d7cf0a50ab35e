import type { Database } from '../db/database.ts';
import { tagsOf } from './tags.ts';

/*
 * People search for a character or two, which word indexes don't find and a scan finds too slowly
 * in a long ledger. So the index holds each character and each pair of neighbours of a remark as a
 * word, with the family in front: other families' entries cost nothing. Its row ids run by day, so
 * the first page comes out of it in order.
 */

/** Makes an entry findable by its remark and tags. Call `forgetRemark` before its day, family or remark changes. */
export function indexRemark(db: Database, recordId: number) {
  const entry = db.get<{ position: number; family_id: number; remark: string }>(
    "SELECT position, family_id, remark FROM records WHERE id = ? AND remark <> ''",
    recordId,
  );
  if (!entry) return;
  const { family_id: family, remark } = entry;
  db.run(
    'INSERT INTO record_search (rowid, grams) VALUES (?, ?)',
    entry.position,
    gramsOf(family, remark),
  );
  for (const tag of tagsOf(remark)) {
    db.run(
      'INSERT INTO record_tags (record_id, tag, family_id) VALUES (?, ?, ?)',
      recordId,
      tag,
      family,
    );
  }
}

/** What the index holds of a remark. */
export function gramsOf(familyId: number, remark: string): string {
  return [...grams(familyId, remark, 1), ...grams(familyId, remark, 2)].join(' ');
}

export function forgetRemark(db: Database, recordId: number) {
  db.run(
    'DELETE FROM record_search WHERE rowid = (SELECT position FROM records WHERE id = ?)',
    recordId,
  );
  db.run('DELETE FROM record_tags WHERE record_id = ?', recordId);
}

/**
 * The index query for entries of a family whose remark may hold the text: all that do, and few
 * others, so compare the remark too. Of a word of the index only letters and digits are left, so
 * nothing in the text can change what the query does.
 */
export function remarkQuery(familyId: number, text: string): string {
  return [...grams(familyId, text, text.length === 1 ? 1 : 2)].join(' AND ');
}

/** For LIKE: remarks that hold the text. Its own escape sign is a backslash. */
export const remarkPattern = (text: string) => `%${text.replace(/[\\%_]/g, '\\$&')}%`;

/** Where the entries of a day begin in the index. */
export const positionOf = (day: string) => (Date.parse(day) / DAY_MS) * 2 ** 31;

const DAY_MS = 24 * 60 * 60 * 1000;

/** Every run of so many characters of a text, each spelled as a word of the family's own. */
function grams(familyId: number, text: string, length: number): Set<string> {
  const found = new Set<string>();
  const codes = Array.from(text.toLowerCase().split(''), (unit) =>
    unit.charCodeAt(0).toString(16).padStart(4, '0'),
  );
  for (let at = 0; at + length <= codes.length; at += 1) {
    found.add(`f${familyId}x${codes.slice(at, at + length).join('')}`);
  }
  return found;
}
