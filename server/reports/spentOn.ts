import { setImmediate as nextTurn } from 'node:timers/promises';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { askedFor, type Thing } from '../ledger/askedFor.ts';
import { isAboutThing } from '../ledger/list.ts';
import { positionOf, remarkQuery, speaksOf } from '../ledger/search.ts';
import { spansBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { addDays } from '../values/clock.ts';
import type { Range } from './statistics.ts';

interface Sum {
  spent: number;
  earned: number;
  count: number;
}

/**
 * What was spent on what some words name, or by whom; of salaries, and where it is asked for, what came
 * in. What was refunded lowers the days on which it came back: `refunded_later` tells what came back after
 * these days of what was bought in them.
 */
export async function spentOn(
  db: Database,
  user: User,
  words: string,
  range: Range,
  type?: 'income',
) {
  const { user_id, things } = askedFor(db, user, words, { ...range, type });
  const asked = things.length > 0 ? things : [null];
  let later = 0;
  const sums: Sum[] = [];
  for (const thing of asked) {
    const back = type ? NOTHING_BACK : moneyBack(db, user, thing, range, user_id);
    later += back.later;
    if (thing === null || 'category_id' in thing) {
      sums.push(inTotals(db, user, range, user_id, type, thing?.category_id));
      continue;
    }
    const { spent, earned, count } = await inRemarks(db, user, thing.remark, range, user_id, type);
    sums.push({ spent: spent - back.now, earned, count: count + back.count });
  }
  const total = (of: keyof Sum) => sums.reduce((sum, each) => sum + each[of], 0);
  return {
    expense: toYuan(total('spent')),
    income: toYuan(total('earned')),
    count: total('count'),
    refunded_later: toYuan(later),
  };
}

interface MoneyBack {
  /** On the days that are asked about, in so many refunds. */
  now: number;
  count: number;
  /** After them, of what was bought in them. */
  later: number;
}

const NOTHING_BACK: MoneyBack = { now: 0, count: 0, later: 0 };

/** What came back of one thing, or of all, as far as the user sees it. */
function moneyBack(
  db: Database,
  user: User,
  thing: Thing | null,
  { start, end }: Range,
  member?: number,
): MoneyBack {
  const { condition, values } = thing ? isAboutThing(thing) : { condition: '1', values: [] };
  const found = db.get<MoneyBack>(
    `SELECT coalesce(sum(iif(record_date <= ?, back, 0)), 0) AS now,
            coalesce(sum(record_date <= ?), 0) AS count,
            coalesce(sum(iif(record_date > ? AND paid_on BETWEEN ? AND ?, back, 0)), 0) AS later
       FROM (SELECT refund.record_date, refund.category_id, coalesce(refund.own_share, refund.value) AS back,
                    paid.record_date AS paid_on, paid.remark
               -- What somebody in a group gave back belongs to no entry but its own.
               FROM records refund JOIN records paid ON paid.id = coalesce(refund.refund_of, refund.id)
              WHERE refund.family_id = ? AND refund.book = 'home' AND refund.record_date >= ?
                AND refund.type = 'refund' AND paid.type IN ('expense', 'refund')
                AND refund.voided_at IS NULL AND refund.confirm_status = 'confirmed'
                AND (refund.visibility = 'family' OR refund.user_id = ?)
                AND paid.user_id = coalesce(?, paid.user_id))
      WHERE ${condition}`,
    ...[end, end, end, start, end],
    user.familyId,
    start,
    user.id,
    member ?? null,
    ...values,
  );
  return found ?? NOTHING_BACK;
}

/** Only of entries that the user sees: what somebody keeps private counts for the home, but not by name. */
function inTotals(
  db: Database,
  user: User,
  { start, end }: Range,
  member?: number,
  type?: 'income',
  category?: number,
): Sum {
  const { spans, values } = spansBetween(start, end);
  const found = db.get<Sum>(
    `WITH ${spans}
     SELECT coalesce(sum(CASE kind WHEN 'expense' THEN amount WHEN 'refund' THEN -amount END), 0) AS spent,
            coalesce(sum(iif(kind = 'income', amount, 0)), 0) AS earned,
            coalesce(sum(count), 0) AS count
       FROM spans CROSS JOIN totals
      WHERE family_id = ? AND book = 'home' AND totals.span = spans.span
        AND period BETWEEN first AND last
        AND kind IN (SELECT value FROM json_each(?))
        AND user_id = coalesce(?, user_id) AND (visibility = 'family' OR user_id = ?)
        AND (? IS NULL OR category_id IN (SELECT ? UNION SELECT id FROM categories WHERE parent_id = ?))`,
    ...values,
    user.familyId,
    JSON.stringify(type ? [type] : ['expense', 'refund', ...(category ? ['income'] : [])]),
    member ?? null,
    user.id,
    ...[category, category, category].map((id) => id ?? null),
  );
  return found ?? { spent: 0, earned: 0, count: 0 };
}

/** As many hits of the index are looked at before others get their turn. */
const AT_ONCE = 5000;

/** What was paid or came in, before refunds. Only of entries that the user sees. */
async function inRemarks(
  db: Database,
  user: User,
  word: string,
  { start, end }: Range,
  member?: number,
  type: 'expense' | 'income' = 'expense',
): Promise<Sum> {
  const { condition, values } = speaksOf(word);
  let [sum, count] = [0, 0];
  for (let last = positionOf(start) - 1, more = true; more; await nextTurn()) {
    const found = db.get<{ sum: number; count: number; hits: number; last: number }>(
      `WITH hits AS MATERIALIZED (
         SELECT rowid AS place FROM record_search
          WHERE record_search MATCH ? AND rowid > ? AND rowid < ? ORDER BY rowid LIMIT ?)
       SELECT count(*) AS count, coalesce(sum(coalesce(own_share, value)), 0) AS sum,
              (SELECT count(*) FROM hits) AS hits, (SELECT max(place) FROM hits) AS last
         FROM hits CROSS JOIN records entry ON entry.id = place & 2147483647
        WHERE ${condition} AND family_id = ? AND book = 'home' AND type = ?
          AND (visibility = 'family' OR user_id = ?) AND (? IS NULL OR user_id = ?)
          AND voided_at IS NULL AND confirm_status = 'confirmed'`,
      remarkQuery(user.familyId, word),
      last,
      positionOf(addDays(end, 1)),
      AT_ONCE,
      ...values,
      user.familyId,
      type,
      user.id,
      member ?? null,
      member ?? null,
    );
    sum += found?.sum ?? 0;
    count += found?.count ?? 0;
    last = found?.last ?? last;
    more = found?.hits === AT_ONCE;
  }
  return type === 'income' ? { spent: 0, earned: sum, count } : { spent: sum, earned: 0, count };
}
