import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { addDays, addMonths } from '../values/clock.ts';
import type { Book } from './seeds.ts';

/** The booked entries of one kind and category, in cents of yuan; refunds are a kind of their own. */
export interface Total {
  kind: 'expense' | 'refund' | 'income' | 'other';
  category_id: number | null;
  amount: number;
  count: number;
}

/**
 * A table "spans" of the days and whole months that make up the time from one day to another, both
 * included, for tables that keep totals of both; and the values to bind for it.
 */
export function spansBetween(start: string, end: string) {
  const startsMonth = start.endsWith('-01');
  const firstMonth = addMonths(start.slice(0, 7), startsMonth ? 0 : 1);
  const endsMonth = addDays(end, 1).endsWith('-01');
  const lastMonth = addMonths(end.slice(0, 7), endsMonth ? 0 : -1);
  // "-00" lies before and "-99" after each day of a month.
  const rows =
    firstMonth <= lastMonth
      ? `('day', :start, :first_month || '-00'),
         ('month', :first_month, :last_month),
         ('day', :last_month || '-99', :end)`
      : "('day', :start, :end)";
  return {
    spans: `spans (span, first, last) AS (VALUES ${rows})`,
    values: { start, end, first_month: firstMonth, last_month: lastMonth },
  };
}

/**
 * What was booked from one day to another, both included. Reads some rows for each month, not one
 * for each entry, however long the time or the ledger.
 *
 * What members keep private counts for the home as a whole. Whatever says more than its sum, such as
 * categories and numbers of entries, names who reads it, and then holds only what that user sees.
 */
export function totalsBetween(
  db: Database,
  familyId: number,
  book: Book,
  start: string,
  end: string,
  reader?: number,
): Total[] {
  const { spans, values } = spansBetween(start, end);
  return db.all<Total>(
    `WITH ${spans}
     SELECT kind, nullif(category_id, 0) AS category_id, sum(amount) AS amount, sum(count) AS count
       FROM spans CROSS JOIN totals
      WHERE family_id = :family_id AND book = :book AND totals.span = spans.span
        AND period BETWEEN first AND last
        AND (visibility = 'family' OR user_id = coalesce(:reader, user_id))
      GROUP BY kind, category_id
     HAVING sum(count) > 0`,
    { ...values, family_id: familyId, book, reader: reader ?? null },
  );
}

/** How many entries of the home book a user sees of those that were booked on some days. */
export const countSeen = (db: Database, user: User, start: string, end: string): number =>
  totalsBetween(db, user.familyId, 'home', start, end, user.id).reduce(
    (sum, { count }) => sum + count,
    0,
  );

/** Spending, less what was refunded, and income, in cents of yuan. */
export function spentAndEarned(totals: Pick<Total, 'kind' | 'amount'>[]) {
  const sumOf = (kind: Total['kind']) =>
    totals.reduce((sum, total) => (total.kind === kind ? sum + total.amount : sum), 0);
  return { expense: sumOf('expense') - sumOf('refund'), income: sumOf('income') };
}

/**
 * Spending and income of each day or month from one to another, in cents; periods without any are
 * missing. Of all entries, or only of those that the whole family sees.
 */
export function figuresBy(
  db: Database,
  familyId: number,
  book: Book,
  span: 'day' | 'month',
  first: string,
  last: string,
  onlyShared = false,
): Map<string, { expense: number; income: number }> {
  const rows = db.all<{ period: string; expense: number; income: number }>(
    `SELECT period,
            sum(CASE kind WHEN 'expense' THEN amount WHEN 'refund' THEN -amount ELSE 0 END) AS expense,
            sum(iif(kind = 'income', amount, 0)) AS income
       FROM totals
      WHERE family_id = :family_id AND book = :book AND span = :span
        AND period BETWEEN :first AND :last AND (visibility = 'family' OR NOT :only_shared)
      GROUP BY period HAVING sum(count) > 0`,
    { family_id: familyId, book, span, first, last, only_shared: onlyShared ? 1 : 0 },
  );
  return new Map(rows.map(({ period, ...figures }) => [period, figures]));
}
