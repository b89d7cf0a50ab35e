import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { categoryAskedFor } from '../ledger/askedFor.ts';
import { positionOf, remarkPattern, remarkQuery } from '../ledger/search.ts';
import { spentAndEarned, totalsBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { addDays } from '../values/clock.ts';
import type { Range } from './statistics.ts';

/** What was spent, less what was refunded, on what a word names: a category or a part of remarks. */
export function spentOn(db: Database, user: User, word: string, range: Range) {
  const category = categoryAskedFor(db, user.familyId, word);
  const { spent, count } = category
    ? inCategory(db, user.familyId, category, range)
    : inRemarks(db, user, word, range);
  return { expense: toYuan(spent), count };
}

function inCategory(db: Database, familyId: number, category: number, { start, end }: Range) {
  const ids = db
    .all<{ id: number }>('SELECT id FROM categories WHERE ? IN (id, parent_id)', category)
    .map(({ id }) => id);
  const totals = totalsBetween(db, familyId, 'home', start, end).filter(
    ({ category_id }) => category_id !== null && ids.includes(category_id),
  );
  return {
    spent: spentAndEarned(totals).expense,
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
  return found ?? { spent: 0, count: 0 };
}
