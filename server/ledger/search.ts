import type { Database } from '../db/database.ts';
import { grams } from '../db/grams.ts';
import { insertRow } from '../db/rows.ts';
import { tagsOf } from './tags.ts';

/*
 * People search for a character or two, which word indexes don't find and a scan finds too slowly
 * in a long ledger. So the index holds each character and each pair of neighbours of a remark as a
 * word, with the family in front: other families' entries cost nothing. Its row ids run by day, so
 * the first page comes out of it in order.
 */

/**
 * Makes a changed entry findable by its remark and tags; new ones are found by their remarks once they
 * are committed. Call `forgetRemark` before its day, family or remark changes.
 */
export function indexRemark(db: Database, recordId: number) {
  db.run(
    `INSERT INTO record_search (rowid, grams)
     SELECT position, grams(family_id, remark) FROM records
      WHERE id = ? AND remark <> '' AND is_indexed(id)`,
    recordId,
  );
  indexTags(db, recordId);
}

/** A refund has the tags of the entry that it refunds, and follows when they change. */
export function indexTags(db: Database, recordId: number) {
  const tagged = db.all<{ id: number; family_id: number; remark: string }>(
    `SELECT entry.id, entry.family_id, coalesce(refunded.remark, entry.remark) AS remark
       FROM records entry LEFT JOIN records refunded ON refunded.id = entry.refund_of
      WHERE entry.id = ? OR entry.refund_of = ?`,
    recordId,
    recordId,
  );
  for (const { id, family_id, remark } of tagged) {
    if (id !== recordId) db.run('DELETE FROM record_tags WHERE record_id = ?', id);
    for (const tag of tagsOf(remark)) {
      insertRow(db, 'record_tags', { record_id: id, tag, family_id });
    }
  }
}

/** Takes an entry out of the index. */
export function forgetRemark(db: Database, recordId: number) {
  db.run(
    `INSERT INTO record_search (record_search, rowid, grams)
     SELECT 'delete', position, grams(family_id, remark) FROM records
      WHERE id = ? AND remark <> '' AND is_indexed(id)`,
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

/** The index query for entries whose remark may hold any of some texts. */
export const anyRemarkQuery = (familyId: number, texts: readonly string[]) =>
  `(${texts.map((text) => `(${remarkQuery(familyId, text)})`).join(' OR ')})`;

interface Days {
  start?: string;
  end?: string;
}

/** The condition that a row of the index fits such a query, with its values. */
export const isHit = (query: string, { start = '0001-01-01', end = '9999-12-31' }: Days = {}) => ({
  condition: 'record_search MATCH ? AND record_search.rowid BETWEEN ? AND ?',
  values: [query, positionOf(start), positionOf(end) + LARGEST_ID],
});

/** So many hits are looked at where all of them have to be: those of 14 a day for ten years. */
const MOST_HITS = 50_000;

/** The condition that a column names one of the latest entries that such a query finds. */
export function amongHits(column: string, query: string, days?: Days) {
  const { condition, values } = isHit(query, days);
  return {
    condition: `${column} IN (SELECT rowid & ${LARGEST_ID} FROM record_search
                              WHERE ${condition} ORDER BY rowid DESC LIMIT ${MOST_HITS})`,
    values,
  };
}

/** For LIKE: remarks that hold the text. Its own escape sign is a backslash. */
export const remarkPattern = (text: string) => `%${text.replace(/[\\%_]/g, '\\$&')}%`;

/** The condition that a remark speaks of something, with its values: no taxi for tax, but taxes. */
export function speaksOf(word: string): { condition: string; values: string[] } {
  const holds = { condition: "remark LIKE ? ESCAPE '\\'", values: [remarkPattern(word)] };
  if (!/^[a-z][a-z '&-]*$/i.test(word)) return holds;
  const forms = ['', 's', 'es'].map((end) => `*[^a-z]${word.toLowerCase()}${end}[^a-z]*`);
  const fits = forms.map(() => "(' ' || lower(remark) || ' ') GLOB ?").join(' OR ');
  // Most remarks don't hold it at all, which takes less to see.
  return { condition: `(${holds.condition} AND (${fits}))`, values: [...holds.values, ...forms] };
}

const DAY_MS = 24 * 60 * 60 * 1000;
const LARGEST_ID = 2n ** 31n - 1n;

/** Where the entries of a day begin in the index, which only whole numbers lead to without a search. */
export const positionOf = (day: string) => BigInt(Date.parse(day) / DAY_MS) * 2n ** 31n;
