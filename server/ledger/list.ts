import type { SQLInputValue } from 'node:sqlite';
import type { RecordFilters } from '../../contract/ledger.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import type { Named } from '../db/statement.ts';
import { Refusal } from '../http/refusal.ts';
import { toYuan } from '../values/cents.ts';
import { askedFor, type Thing } from './askedFor.ts';
import {
  amongHits,
  anyRemarkQuery,
  isHit,
  remarkPattern,
  remarkQuery,
  speaksOf,
} from './search.ts';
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

/** One row for each entry, with the private accounts and cards of who reads it, `:user_id`. */
const SELECT = `
  SELECT ${COLUMNS.map((column) => `entry.${column}`).join(', ')},
         categories.name AS category_name,
         coalesce(categories.icon, CASE WHEN entry.type NOT IN ('expense', 'income', 'refund')
                                        THEN 'transfer' END) AS category_icon_final,
         CASE WHEN accounts.visibility = 'family' OR accounts.user_id = :user_id
              THEN accounts.name END AS account_name,
         (SELECT cards.name FROM cards
           WHERE cards.id = entry.card_id AND cards.user_id = :user_id) AS card_name,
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

const ONE = `${SELECT} FROM records entry ${JOINS} WHERE entry.id = :id`;

/** One entry by its id, whoever may see it: check that first. */
export function recordFor(db: Database, user: User, id: number): LedgerRecord {
  const row = db.get<LedgerRecord>(ONE, { user_id: user.id, id });
  if (!row) throw new Refusal(404, '这笔账找不到了');
  return inYuan(row);
}

/** What may be asked for: the filters of the app, with any text where it only sends some. */
type Asked = {
  [Name in keyof RecordFilters]?: RecordFilters[Name] extends number | undefined ? number : string;
} & { user_id?: number };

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

/** With names in place of its marks, a condition fits into a statement that names its other values. */
export function named({ condition, values }: Condition): { condition: string; values: Named } {
  const [first = '', ...others] = condition.split('?');
  return {
    condition: others.reduce((sql, other, at) => `${sql}:value_${at}${other}`, first),
    values: Object.fromEntries(values.map((value, at) => [`value_${at}`, value])),
  };
}

const allOf = (conditions: readonly Condition[]): Condition => ({
  condition: conditions.map(({ condition }) => condition).join(' AND '),
  values: conditions.flatMap(({ values }) => values),
});

const anyOf = (conditions: readonly Condition[]): Condition => ({
  condition: `(${conditions.map(({ condition }) => condition).join(' OR ')})`,
  values: conditions.flatMap(({ values }) => values),
});

/** Refunds of entries whose remarks speak of some words, but whose own remarks don't. */
function refundsOf(familyId: number, words: readonly string[]): Condition {
  const { condition, values } = anyOf(words.map(speaksOf));
  const paid = amongHits('entry.refund_of', anyRemarkQuery(familyId, words));
  return {
    condition: `entry.type = 'refund' AND ${paid.condition} AND NOT ${condition}
                AND EXISTS (SELECT 1 FROM records WHERE id = entry.refund_of AND ${condition})`,
    values: [...paid.values, ...values, ...values],
  };
}

const wordsIn = (things: readonly Thing[]) =>
  things.flatMap((thing) => ('remark' in thing ? [thing.remark] : []));

/** The entries that the user may see and that fit all filters but what they are about. */
function fitting(user: User, filters: Asked): Condition {
  const conditions: string[] = [];
  const values: SQLInputValue[] = [];
  const where = (condition: string, ...bound: SQLInputValue[]) => {
    conditions.push(condition);
    values.push(...bound);
  };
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
  return { condition: conditions.join(' AND '), values };
}

/** Some of the entries that are asked for; those with a query are found through the search index. */
interface Part {
  query?: string;
  fits: Condition;
}

function partsOf(user: User, filters: Asked, things: readonly Thing[]): Part[] {
  const { familyId } = user;
  const rest = fitting(user, filters);
  const about = (some: readonly Thing[]) => (some[0] ? [isAboutAny(some)] : []);
  const remark = filters.remark?.trim();
  if (remark) {
    const says = { condition: "remark LIKE ? ESCAPE '\\'", values: [remarkPattern(remark)] };
    return [{ query: remarkQuery(familyId, remark), fits: allOf([says, ...about(things), rest]) }];
  }
  const words = wordsIn(things);
  const spoken = things.filter((thing) => 'remark' in thing);
  const filed = things.filter((thing) => 'category_id' in thing);
  const parts: Part[] = [];
  // What is in a category may say anything.
  if (filed[0] || !spoken[0]) parts.push({ fits: allOf([...about(filed), rest]) });
  if (!spoken[0]) return parts;
  parts.push({ query: anyRemarkQuery(familyId, words), fits: allOf([...about(spoken), rest]) });
  // What came back is about what it refunds; the index only knows its own remark.
  if (!filters.type && filters.sort !== 'largest') {
    parts.push({ fits: allOf([refundsOf(familyId, words), rest]) });
  }
  return parts;
}

/** Nobody turns so many pages, and each costs what those before it do. */
const MOST_PASSED = 50_000;

/** One page of the entries that the user may see and that fit all filters, mostly newest day first. */
export function recordsFor(db: Database, user: User, asked: Asked): LedgerRecord[] {
  const { things = [], ...about } = asked.about ? askedFor(db, user, asked.about, asked) : {};
  const filters = { ...asked, ...about };
  const { page = 1, pageSize = 20, sort } = filters;
  const passed = page * pageSize;
  // Each word is looked for in each of them.
  if (passed * (wordsIn(things).length || 1) > MOST_PASSED) {
    throw new Refusal(400, '翻得太远了，选一段日子再看吧');
  }
  const direction = sort === 'date_asc' ? 'ASC' : 'DESC';
  const inOrder = (...columns: string[]) =>
    `ORDER BY ${columns.map((column) => `${column} ${direction}`).join(', ')}`;
  const size = 'coalesce(entry.own_share, entry.value)';
  const order = inOrder(...(sort === 'largest' ? [size] : []), 'record_date', 'entry.id');

  const hitsIn = ({ query, fits }: Part): Condition => {
    const columns = `SELECT entry.id AS hit, position AS place, ${size} AS size`;
    // The search index gives its hits by day, as the list does.
    if (query && sort !== 'largest') {
      const { condition, values } = allOf([isHit(query, filters), fits]);
      return {
        condition: `${columns} FROM record_search
                      CROSS JOIN records entry ON entry.id = record_search.rowid & 2147483647
                     WHERE ${condition} ${inOrder('record_search.rowid')}`,
        values,
      };
    }
    const found = query ? [amongHits('entry.id', query, filters)] : [];
    const { condition, values } = allOf([...found, fits]);
    return { condition: `${columns} FROM records entry WHERE ${condition} ${order}`, values };
  };

  const parts = partsOf(user, filters, things).map(hitsIn);
  const upToPage = parts.map(({ condition }) => `SELECT * FROM (${condition} LIMIT ?)`);
  const hits = named({
    condition: parts[1]
      ? `SELECT hit FROM (${upToPage.join(' UNION ')})
          ${inOrder(...(sort === 'largest' ? ['size'] : []), 'place')}`
      : `${parts[0]?.condition}`,
    values: parts.flatMap(({ values }) => (parts[1] ? [...values, passed] : values)),
  });
  // Whatever else is told of an entry is read for those of the page alone.
  return db
    .all<LedgerRecord>(
      `${SELECT} FROM (${hits.condition} LIMIT :most OFFSET :after)
                 CROSS JOIN records entry ON entry.id = hit ${JOINS}
        ${order}`,
      { ...hits.values, user_id: user.id, most: pageSize, after: passed - pageSize },
    )
    .map(inYuan);
}
