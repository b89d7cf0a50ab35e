import type { SQLInputValue } from 'node:sqlite';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { toYuan } from '../values/cents.ts';
import { askedFor, type Thing } from './askedFor.ts';
import { anyRemarkQuery, IN_INDEX, remarkPattern, remarkQuery, speaksOf } from './search.ts';
import { bookOf } from './seeds.ts';
import type { StoredRecord } from './storedRecord.ts';
import { tagsOf } from './tags.ts';

/** What the app reads of an entry as it is stored. */
const COLUMNS = [
  'id',
  'book',
  'type',
  'amount',
  'currency',
  'fx_rate',
  'record_date',
  'record_time',
  'created_at',
  'remark',
  'category_id',
  'account_id',
  'to_account_id',
  'card_id',
  'user_id',
  'for_user_id',
  'visibility',
  'confirm_status',
  'voided_at',
  'refund_of',
  'shop_name',
  'shop_city',
  'taste_rating',
] as const satisfies (keyof StoredRecord)[];

/** An entry as the app reads it, in yuan. */
export interface LedgerRecord extends Pick<StoredRecord, (typeof COLUMNS)[number]> {
  category_name: string | null;
  category_icon_final: string | null;
  account_name: string | null;
  /** Told to whose card it is alone. */
  card_name: string | null;
  user_name: string;
  /** The remark of the entry whose money came back. */
  refunded_remark: string | null;
  /** What it adds to the family's spending, as the totals count it; below 0 for a refund. */
  spent: number;
  tags: string[];
}

/** What a row `entry` of the ledger adds to spending, in cents: the same as `bookings.ts` adds to the totals. */
export const SPENT = `
  CASE WHEN entry.voided_at IS NULL AND entry.confirm_status = 'confirmed'
       THEN coalesce(entry.own_share, entry.value) * CASE entry.type
              WHEN 'expense' THEN 1
              WHEN 'refund' THEN -(entry.refund_of IS NULL OR EXISTS (SELECT 1 FROM records refunded
                 WHERE refunded.id = entry.refund_of AND refunded.type = 'expense'))
              ELSE 0 END
       ELSE 0 END`;

/** Whose spending a row `entry` counts for: money that came back, for who had paid. */
const PAYER = `
  CASE WHEN entry.refund_of IS NULL THEN entry.user_id
       ELSE (SELECT refunded.user_id FROM records refunded WHERE refunded.id = entry.refund_of) END`;

/** One row for each entry; the first value bound is the id of who reads, for private accounts and cards. */
const SELECT = `
  SELECT ${COLUMNS.map((column) => `entry.${column}`).join(', ')},
         categories.name AS category_name, categories.icon AS category_icon_final,
         CASE WHEN accounts.visibility = 'family' OR accounts.user_id = ?1
              THEN accounts.name END AS account_name,
         (SELECT cards.name FROM cards
           WHERE cards.id = entry.card_id AND cards.user_id = ?1) AS card_name,
         coalesce(users.nickname, '已注销') AS user_name,
         (SELECT refunded.remark FROM records refunded
           WHERE refunded.id = entry.refund_of AND refunded.visibility = entry.visibility
         ) AS refunded_remark,
         ${SPENT} AS spent`;
const JOINS = `
    LEFT JOIN categories ON categories.id = category_id
    LEFT JOIN accounts ON accounts.id = account_id
    LEFT JOIN users ON users.id = entry.user_id`;

function inYuan(row: Omit<LedgerRecord, 'tags'>): LedgerRecord {
  return Object.assign(row, {
    amount: toYuan(row.amount),
    spent: toYuan(row.spent),
    tags: tagsOf(row.refunded_remark ?? row.remark),
  });
}

const ONE = `${SELECT} FROM records entry ${JOINS} WHERE entry.id = ?`;

/** One entry by its id, whoever may see it: check that first. */
export function recordFor(db: Database, user: User, id: number): LedgerRecord {
  const row = db.get<LedgerRecord>(ONE, user.id, id);
  if (!row) throw new Refusal(404, '这笔账找不到了');
  return inYuan(row);
}

interface RecordFilters {
  /** What a question is about, in place of the filter that this stands for. */
  about?: string;
  user_id?: number;
  page?: number;
  pageSize?: number;
  /** "date_asc" is the oldest day first, "largest" the most money, of what is booked. */
  sort?: string;
  remark?: string;
  /** Whose spending it is. */
  member?: string;
  /** Who noted it. */
  author?: string;
  visibility?: string;
  type?: string;
  start?: string;
  end?: string;
  category_id?: number;
  trip?: string;
  tag?: string;
  group_id?: number;
  card_id?: number;
  scope?: string;
  include_voided?: string;
}

const inCategory = (id: number) => ({
  condition: 'category_id IN (SELECT ? UNION SELECT id FROM categories WHERE parent_id = ?)',
  values: [id, id],
});

/** The condition that an entry is about any of some things, by its category or its remark. */
export const isAboutAny = (things: readonly Thing[]): Condition =>
  anyOf(
    things.map((thing) =>
      'remark' in thing ? speaksOf(thing.remark) : inCategory(thing.category_id),
    ),
  );

export interface Condition {
  condition: string;
  values: SQLInputValue[];
}

const allOf = (conditions: readonly Condition[]): Condition => ({
  condition: conditions.map(({ condition }) => condition).join(' AND '),
  values: conditions.flatMap(({ values }) => values),
});

const anyOf = (conditions: readonly Condition[]): Condition => ({
  condition: `(${conditions.map(({ condition }) => condition).join(' OR ')})`,
  values: conditions.flatMap(({ values }) => values),
});

/** What entries are about: some categories, or what their remarks speak of and the index finds. */
function isAbout(familyId: number, things: readonly Thing[]): Condition {
  const words = wordsIn(things);
  const speaks = anyOf(words.map(speaksOf));
  const categories = things.flatMap((thing) =>
    'remark' in thing ? [] : [inCategory(thing.category_id)],
  );
  if (categories.length === 0) return speaks;
  if (words.length === 0) return anyOf(categories);
  const spokenOf = {
    condition: `entry.id IN ${IN_INDEX} AND ${speaks.condition}`,
    values: [anyRemarkQuery(familyId, words), ...speaks.values],
  };
  return anyOf([...categories, spokenOf, refundsOf(familyId, words)]);
}

/** Of what is named day after day, money comes back for the latest. */
const MOST_REFUNDED = 10_000;

/** Refunds of entries whose remarks speak of some words, but whose own remarks don't. */
function refundsOf(familyId: number, words: readonly string[]): Condition {
  const { condition, values } = anyOf(words.map(speaksOf));
  return {
    condition: `entry.type = 'refund' AND entry.refund_of IN (
                  SELECT rowid & 2147483647 FROM record_search
                   WHERE record_search MATCH ? ORDER BY rowid DESC LIMIT ${MOST_REFUNDED})
                AND NOT ${condition}
                AND EXISTS (SELECT 1 FROM records WHERE id = entry.refund_of AND ${condition})`,
    values: [anyRemarkQuery(familyId, words), ...values, ...values],
  };
}

const wordsIn = (things: readonly Thing[]) =>
  things.flatMap((thing) => ('remark' in thing ? [thing.remark] : []));

/** Nobody turns so many pages, and each costs what those before it do. */
const MOST_PASSED = 50_000;

/** One page of the entries that the user may see and that fit all filters, mostly newest day first. */
export function recordsFor(db: Database, user: User, asked: RecordFilters): LedgerRecord[] {
  const { things = [], ...about } = asked.about ? askedFor(db, user, asked.about, asked) : {};
  const filters = { ...asked, ...about };
  const { page = 1, pageSize = 20 } = filters;
  const remark = filters.remark?.trim();
  const conditions: string[] = [];
  const values: SQLInputValue[] = [];
  const where = (condition: string, ...bound: SQLInputValue[]) => {
    conditions.push(condition);
    values.push(...bound);
  };

  const words = wordsIn(things);
  // Each word is looked for in each of them.
  if (page * pageSize * (words.length || 1) > MOST_PASSED) {
    throw new Refusal(400, '翻得太远了，选一段日子再看吧');
  }
  const searches = [
    ...(remark ? [remarkQuery(user.familyId, remark)] : []),
    // What is in a category may say anything.
    ...(words[0] && words.length === things.length ? [anyRemarkQuery(user.familyId, words)] : []),
  ];
  if (remark) where("remark LIKE ? ESCAPE '\\'", remarkPattern(remark));
  where('entry.family_id = ?', user.familyId);
  where('entry.book = ?', bookOf(filters.scope));
  where("(entry.visibility = 'family' OR entry.user_id = ?)", user.id);
  if (filters.include_voided !== '1') where('voided_at IS NULL');
  if (filters.user_id !== undefined) where(`${PAYER} = ?`, filters.user_id);
  if (filters.member === 'me') where(`${PAYER} = ?`, user.id);
  if (filters.member === 'ta') where(`${PAYER} <> ?`, user.id);
  if (filters.author === 'me') where('entry.user_id = ?', user.id);
  if (filters.author === 'ta') where('entry.user_id <> ?', user.id);
  if (filters.sort === 'largest') where("confirm_status = 'confirmed'");
  if (filters.visibility) where('entry.visibility = ?', filters.visibility);
  if (filters.type) where('entry.type = ?', filters.type);
  if (filters.start) where('record_date >= ?', filters.start);
  if (filters.end) where('record_date <= ?', filters.end);
  if (filters.category_id !== undefined) {
    const { condition, values: bound } = inCategory(filters.category_id);
    where(condition, ...bound);
  }
  for (const tag of [filters.trip, filters.tag]) {
    if (!tag) continue;
    where(
      'entry.id IN (SELECT record_id FROM record_tags WHERE family_id = ? AND tag = ?)',
      user.familyId,
      tag,
    );
  }
  if (filters.group_id !== undefined) {
    where('entry.id IN (SELECT id FROM records WHERE group_id = ?)', filters.group_id);
  }
  if (filters.card_id !== undefined) {
    where('entry.id IN (SELECT id FROM records WHERE card_id = ?)', filters.card_id);
  }

  const rest = { condition: conditions.join(' AND '), values };
  const found = allOf([
    ...(searches[0]
      ? [{ condition: 'record_search MATCH ?', values: [searches.join(' AND ')] }]
      : []),
    ...(things.length > 0 ? [isAbout(user.familyId, things)] : []),
    rest,
  ]);
  const direction = filters.sort === 'date_asc' ? 'ASC' : 'DESC';
  const inOrder = (columns: readonly string[]) =>
    `ORDER BY ${columns.map((column) => `${column} ${direction}`).join(', ')}`;
  const byDay = ['record_date', 'entry.id'];
  const bySize = filters.sort === 'largest' ? ['coalesce(entry.own_share, entry.value)'] : [];
  // The search index gives its hits by day, as the list does.
  const inIndex =
    'record_search CROSS JOIN records entry ON entry.id = record_search.rowid & 2147483647';
  const hits = {
    condition: `SELECT entry.id AS hit FROM ${searches[0] ? inIndex : 'records entry'}
                 WHERE ${found.condition}
                 ${inOrder([...bySize, ...(searches[0] ? ['record_search.rowid'] : byDay)])}`,
    values: found.values,
  };

  // What came back is about what it refunds; the index only knows its own remark.
  if (searches[0] && words[0] && !remark && !filters.type && !bySize[0]) {
    const refunds = allOf([refundsOf(user.familyId, words), rest]);
    // In this order no more of them are compared than the page shows.
    hits.condition = `
      SELECT place & 2147483647 AS hit
        FROM (SELECT * FROM (SELECT record_search.rowid AS place FROM ${inIndex}
                              WHERE ${found.condition} ${inOrder(['record_search.rowid'])} LIMIT ?)
              UNION ALL
              SELECT * FROM (SELECT position FROM records entry WHERE ${refunds.condition}
                              ${inOrder(byDay)} LIMIT ?)
              ORDER BY place ${direction})`;
    hits.values = [...found.values, page * pageSize, ...refunds.values, page * pageSize];
  }

  // Whatever else is told of an entry is read for those of the page alone.
  return db
    .all<LedgerRecord>(
      `${SELECT} FROM (${hits.condition} LIMIT ? OFFSET ?)
                 CROSS JOIN records entry ON entry.id = hit ${JOINS}
        ${inOrder([...bySize, ...byDay])}`,
      user.id,
      ...hits.values,
      pageSize,
      (page - 1) * pageSize,
    )
    .map(inYuan);
}
