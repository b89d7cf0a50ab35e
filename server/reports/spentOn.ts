import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { type Asked, askedFor } from '../ledger/askedFor.ts';
import { positionOf, remarkPattern, remarkQuery } from '../ledger/search.ts';
import { spansBetween, spentAndEarned, totalsBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { addDays } from '../values/clock.ts';
import type { Range } from './statistics.ts';

interface Sum {
  spent: number;
  /** Only categories of income have any. */
  earned?: number;
  count: number;
}

const NOTHING: Sum = { spent: 0, count: 0 };

/** What was spent, less what was refunded, on what a word names, or by whom; of salaries, what came in. */
export function spentOn(db: Database, user: User, word: string, range: Range) {
  const { spent, earned = 0, count } = spentFor(db, user, askedFor(db, user, word), range);
  return { expense: toYuan(spent), income: toYuan(earned), count };
}

function spentFor(db: Database, user: User, asked: Asked, range: Range): Sum {
  if ('user_id' in asked) return byMember(db, user, asked.user_id, range);
  if ('category_id' in asked) return inCategory(db, user.familyId, asked.category_id, range);
  return inRemarks(db, user, asked.remark, range);
}

/** Only what the user sees: what somebody keeps private counts for the home, but not by name. */
function byMember(db: Database, user: User, member: number, { start, end }: Range) {
  const { spans, values } = spansBetween(start, end);
  const found = db.get<{ spent: number; count: number }>(
    `WITH ${spans}
     SELECT coalesce(sum(iif(kind = 'refund', -amount, amount)), 0) AS spent,
            coalesce(sum(count), 0) AS count
       FROM spans CROSS JOIN totals
      WHERE family_id = ? AND book = 'home' AND totals.span = spans.span
        AND period BETWEEN first AND last AND kind IN ('expense', 'refund')
        AND user_id = ? AND (visibility = 'family' OR user_id = ?)`,
    ...values,
    user.familyId,
    member,
    user.id,
  );
  return found ?? NOTHING;
}

function inCategory(db: Database, familyId: number, category: number, { start, end }: Range) {
  const ids = db
    .all<{ id: number }>('SELECT id FROM categories WHERE ? IN (id, parent_id)', category)
    .map(({ id }) => id);
  const totals = totalsBetween(db, familyId, 'home', start, end).filter(
    ({ category_id }) => category_id !== null && ids.includes(category_id),
  );
  const { expense, income } = spentAndEarned(totals);
  return {
    spent: expense,
    earned: income,
    count: totals.reduce((sum, total) => sum + total.count, 0),
  };
}

/** Only of entries that the user sees. */
function inRemarks(db: Database, user: User, word: string, { start, end }: Range) {
  const found = db.get<{ spent: number; count: number }>(
    `SELECT count(*) AS count,
            coalesce(sum(coalesce(own_share, value) - coalesce(
              (SELECT sum(value) FROM records refund
                WHERE refund.refund_of = entry.id AND refund.voided_at IS NULL), 0)), 0) AS spent
       FROM record_search
            CROSS JOIN records entry ON entry.id = record_search.rowid & 2147483647
      WHERE record_search MATCH ? AND record_search.rowid BETWEEN ? AND ?
        AND remark LIKE ? ESCAPE '\\' AND family_id = ? AND book = 'home' AND type = 'expense'
        AND (visibility = 'family' OR user_id = ?)
        AND voided_at IS NULL AND confirm_status = 'confirmed'`,
    remarkQuery(user.familyId, word),
    positionOf(start),
    positionOf(addDays(end, 1)),
    remarkPattern(word),
    user.familyId,
    user.id,
  );
  return found ?? NOTHING;
}
