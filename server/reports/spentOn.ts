import { setImmediate as nextTurn } from 'node:timers/promises';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { askedFor } from '../ledger/askedFor.ts';
import { type Condition, isAboutAny, named } from '../ledger/list.ts';
import { anyRemarkQuery, positionOf } from '../ledger/search.ts';
import type { Book } from '../ledger/seeds.ts';
import { spansBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { addDays } from '../values/clock.ts';
import type { Range } from './statistics.ts';

/** Days of a book. */
type Days = Range & { book: Book };

interface Sum {
  spent: number;
  earned: number;
  count: number;
}

/**
 * What was spent on what some words name, or by whom; of salaries, and where it is asked for, what came
 * in. What was refunded lowers the days on which it came back: `refunded_later` tells what came back after
 * these days of what was bought in them. An entry that several of the words fit counts once.
 */
export async function spentOn(
  db: Database,
  user: User,
  words: string,
  days: Range,
  type?: 'income',
  book: Book = 'home',
) {
  const range = { ...days, book };
  const { user_id, things } = askedFor(db, user, words, { ...days, type, scope: book });
  const categories = things.filter((thing) => 'category_id' in thing);
  const remarks = things.filter((thing) => 'remark' in thing);
  const isFiled = categories.length > 0 ? isAboutAny(categories) : NONE;
  const sums: Sum[] = [];
  let later = 0;
  if (remarks.length === 0 || categories.length > 0) {
    const ids = categories.map(({ category_id }) => category_id);
    sums.push(inTotals(db, user, range, user_id, type, ids));
    // Totals know what came back by these days.
    if (!type) {
      const back = await moneyBack(db, user, things.length > 0 ? isFiled : ALL, range, user_id);
      later += back.later;
    }
  }
  if (remarks.length > 0) {
    const names = remarks.map(({ remark }) => remark);
    const paid = await inRemarks(db, user, names, isFiled, range, user_id, type);
    const spoken = butNot(isAboutAny(remarks), isFiled);
    const back = type ? NOTHING_BACK : await moneyBack(db, user, spoken, range, user_id, names);
    later += back.later;
    sums.push({ ...paid, spent: paid.spent - back.now, count: paid.count + back.count });
  }
  const total = (of: keyof Sum) => sums.reduce((sum, each) => sum + each[of], 0);
  return {
    expense: toYuan(total('spent')),
    income: toYuan(total('earned')),
    count: total('count'),
    refunded_later: toYuan(later),
  };
}

const ALL: Condition = { condition: '1', values: [] };
const NONE: Condition = { condition: '0', values: [] };

const butNot = (one: Condition, other: Condition): Condition => ({
  condition: `${one.condition} AND NOT coalesce(${other.condition}, 0)`,
  values: [...one.values, ...other.values],
});

interface MoneyBack {
  /** On the days that are asked about, in so many refunds. */
  now: number;
  count: number;
  /** After them, of what was bought in them. */
  later: number;
}

const NOTHING_BACK: MoneyBack = { now: 0, count: 0, later: 0 };

/** After each day. */
const FOREVER = '~';

/** As often a remark is looked through for a word before others get their turn; long ones take a while. */
const AT_ONCE = 10_000;

const rowsAtOnce = (words: readonly string[]) => Math.ceil(AT_ONCE / Math.max(words.length, 1));

/** What came back of some entries, as far as the user sees it. `words` are those that their remarks speak of. */
async function moneyBack(
  db: Database,
  user: User,
  entries: Condition,
  { start, end, book }: Days,
  member?: number,
  words: readonly string[] = [],
): Promise<MoneyBack> {
  const { condition, values } = named(entries);
  const back = { ...NOTHING_BACK };
  for (let [day, id] = [start, 0]; day < FOREVER; await nextTurn()) {
    const last = db.get<{ record_date: string; id: number }>(
      `SELECT record_date, id FROM records
        WHERE family_id = :family_id AND book = :book AND type = 'refund'
          AND (record_date, id) > (:day, :id)
        ORDER BY record_date, id LIMIT 1 OFFSET :before_last`,
      { family_id: user.familyId, book, day, id, before_last: rowsAtOnce(words) - 1 },
    ) ?? { record_date: FOREVER, id: 0 };
    const found = db.get<MoneyBack>(
      `SELECT coalesce(sum(iif(record_date <= :end, back, 0)), 0) AS now,
              coalesce(sum(record_date <= :end), 0) AS count,
              coalesce(sum(iif(record_date > :end AND paid_on BETWEEN :start AND :end, back, 0)), 0) AS later
         FROM (SELECT refund.record_date, refund.category_id,
                      coalesce(refund.own_share, refund.value) AS back,
                      paid.record_date AS paid_on, paid.remark
                 -- What somebody in a group gave back belongs to no entry but its own.
                 FROM records refund JOIN records paid ON paid.id = coalesce(refund.refund_of, refund.id)
                WHERE refund.family_id = :family_id AND refund.book = :book AND refund.type = 'refund'
                  AND (refund.record_date, refund.id) > (:day, :id)
                  AND (refund.record_date, refund.id) <= (:last_day, :last_id)
                  AND paid.type IN ('expense', 'refund')
                  AND refund.voided_at IS NULL AND refund.confirm_status = 'confirmed'
                  AND (refund.visibility = 'family' OR refund.user_id = :user_id)
                  AND paid.user_id = coalesce(:member, paid.user_id))
        WHERE ${condition}`,
      {
        ...values,
        start,
        end,
        family_id: user.familyId,
        book,
        day,
        id,
        last_day: last.record_date,
        last_id: last.id,
        user_id: user.id,
        member: member ?? null,
      },
    );
    back.now += found?.now ?? 0;
    back.count += found?.count ?? 0;
    back.later += found?.later ?? 0;
    [day, id] = [last.record_date, last.id];
  }
  return back;
}

/** Only of entries that the user sees: what somebody keeps private counts for the home, but not by name. */
function inTotals(
  db: Database,
  user: User,
  { start, end, book }: Days,
  member?: number,
  type?: 'income',
  categories: readonly number[] = [],
): Sum {
  const { spans, values } = spansBetween(start, end);
  const found = db.get<Sum>(
    `WITH ${spans}
     SELECT coalesce(sum(CASE kind WHEN 'expense' THEN amount WHEN 'refund' THEN -amount END), 0) AS spent,
            coalesce(sum(iif(kind = 'income', amount, 0)), 0) AS earned,
            coalesce(sum(count), 0) AS count
       FROM spans CROSS JOIN totals
      WHERE family_id = :family_id AND book = :book AND totals.span = spans.span
        AND period BETWEEN first AND last
        AND kind IN (SELECT value FROM json_each(:kinds))
        AND user_id = coalesce(:member, user_id) AND (visibility = 'family' OR user_id = :user_id)
        AND (:categories = '[]' OR category_id IN
              (SELECT categories.id FROM categories, json_each(:categories) asked
               WHERE asked.value IN (categories.id, parent_id)))`,
    {
      ...values,
      family_id: user.familyId,
      book,
      kinds: JSON.stringify(
        type ? [type] : ['expense', 'refund', ...(categories.length > 0 ? ['income'] : [])],
      ),
      member: member ?? null,
      user_id: user.id,
      categories: JSON.stringify(categories),
    },
  );
  return found ?? { spent: 0, earned: 0, count: 0 };
}

/**
 * What was paid or came in for what remarks speak of, before refunds and without entries that count
 * otherwise. Only of entries that the user sees.
 */
async function inRemarks(
  db: Database,
  user: User,
  words: readonly string[],
  counted: Condition,
  { start, end, book }: Days,
  member?: number,
  type: 'expense' | 'income' = 'expense',
): Promise<Sum> {
  const { condition, values } = named(
    butNot(isAboutAny(words.map((remark) => ({ remark }))), counted),
  );
  let [sum, count] = [0, 0];
  for (let last = positionOf(start) - 1n, more = true; more; await nextTurn()) {
    const found = db.get<{ sum: number; count: number; hits: number; last: number }>(
      `WITH hits AS MATERIALIZED (
         SELECT rowid AS place FROM record_search
          WHERE record_search MATCH :words AND rowid > :last AND rowid < :end
          ORDER BY rowid LIMIT :most)
       SELECT count(*) AS count, coalesce(sum(coalesce(own_share, value)), 0) AS sum,
              (SELECT count(*) FROM hits) AS hits, (SELECT max(place) FROM hits) AS last
         FROM hits CROSS JOIN records entry ON entry.id = place & 2147483647
        WHERE ${condition} AND family_id = :family_id AND book = :book AND type = :type
          AND (visibility = 'family' OR user_id = :user_id)
          AND (:member IS NULL OR user_id = :member)
          AND voided_at IS NULL AND confirm_status = 'confirmed'`,
      {
        ...values,
        words: anyRemarkQuery(user.familyId, words),
        last,
        end: positionOf(addDays(end, 1)),
        most: rowsAtOnce(words),
        family_id: user.familyId,
        book,
        type,
        user_id: user.id,
        member: member ?? null,
      },
    );
    sum += found?.sum ?? 0;
    count += found?.count ?? 0;
    last = BigInt(found?.last ?? last);
    more = found?.hits === rowsAtOnce(words);
  }
  return type === 'income' ? { spent: 0, earned: sum, count } : { spent: sum, earned: 0, count };
}
