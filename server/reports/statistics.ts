import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import type { Book, CategoryType } from '../ledger/seeds.ts';
import { figuresBy, spentAndEarned, totalsBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { addDays, addMonths, wallDay } from '../values/clock.ts';

/** Days from one to another, both included. */
export interface Range {
  start: string;
  end: string;
}

export function daysOfMonth(month: string): Range {
  return { start: `${month}-01`, end: addDays(`${addMonths(month, 1)}-01`, -1) };
}

export const thisMonth = () => wallDay().slice(0, 7);

/** The range that a call asks for: open where it names no day, this month when it names none at all. */
export function rangeOf({ start, end }: Partial<Range>): Range {
  if (!start && !end) return daysOfMonth(thisMonth());
  return { start: start ?? '1000-01-01', end: end ?? '2999-12-31' };
}

/** Spending, income and what is left of a book, in yuan, and the number of entries. */
export function sumsOf(db: Database, familyId: number, book: Book, { start, end }: Range) {
  const totals = totalsBetween(db, familyId, book, start, end);
  const { expense, income } = spentAndEarned(totals);
  return {
    expense: toYuan(expense),
    income: toYuan(income),
    left: toYuan(income - expense),
    count: totals.reduce((sum, { count }) => sum + count, 0),
  };
}

/** Part of a whole in percent, with one decimal. */
export const percentOf = (part: number, whole: number) => Math.round((part / whole) * 1000) / 10;

/** A top-level category with all that was booked under it, in cents. */
export interface CategorySum {
  /** Null: no category. */
  name: string | null;
  /** Less what was refunded. */
  amount: number;
  count: number;
  refund: number;
}

/**
 * What each top-level category of a book had of spending or income, the largest first: as much
 * as the list of its entries shows a user.
 */
export function categorySums(
  db: Database,
  user: User,
  type: CategoryType,
  { start, end }: Range,
  book: Book = 'home',
): CategorySum[] {
  const topNames = new Map(
    db
      .all<{ id: number; name: string }>(
        `SELECT each.id, coalesce(top.name, each.name) AS name
           FROM categories each LEFT JOIN categories top ON top.id = each.parent_id
          WHERE each.family_id = ?`,
        user.familyId,
      )
      .map(({ id, name }) => [id, name]),
  );
  const sums = new Map<string | null, CategorySum>();
  for (const total of totalsBetween(db, user.familyId, book, start, end, user.id)) {
    const isRefund = type === 'expense' && total.kind === 'refund';
    if (total.kind !== type && !isRefund) continue;
    const name = topNames.get(total.category_id ?? 0) ?? null;
    const sum = sums.get(name) ?? { name, amount: 0, count: 0, refund: 0 };
    sum.amount += isRefund ? -total.amount : total.amount;
    sum.count += total.count;
    if (isRefund) sum.refund += total.amount;
    sums.set(name, sum);
  }
  return [...sums.values()].sort((one, other) => other.amount - one.amount);
}

export function byCategory(
  db: Database,
  user: User,
  type: CategoryType,
  range: Range,
  book?: Book,
) {
  return categorySums(db, user, type, range, book).map(({ amount, refund, ...sum }) => ({
    ...sum,
    amount: toYuan(amount),
    ...(refund && { refund: toYuan(refund) }),
  }));
}

/** How much more each category took than in the month before, in cents, the largest rise first. */
export function categoryChanges(db: Database, user: User, month: string) {
  const sums = (of: string) => categorySums(db, user, 'expense', daysOfMonth(of));
  const changes = new Map(sums(month).map(({ name, amount }) => [name, amount]));
  for (const { name, amount } of sums(addMonths(month, -1))) {
    changes.set(name, (changes.get(name) ?? 0) - amount);
  }
  return [...changes]
    .map(([name, delta]) => ({ name, delta }))
    .filter(({ delta }) => delta !== 0)
    .sort((one, other) => other.delta - one.delta);
}

const inYuan = ({ expense = 0, income = 0 } = {}) => ({
  income: toYuan(income),
  expense: toYuan(expense),
  net: toYuan(income - expense),
});

/** The months of a year, or the last twelve, oldest first; those without entries too. */
export function monthlyTrend(db: Database, familyId: number, year?: string) {
  const first = year ? `${year}-01` : addMonths(thisMonth(), -11);
  const months = Array.from({ length: 12 }, (_, at) => addMonths(first, at));
  const figures = figuresBy(db, familyId, 'home', 'month', first, addMonths(first, 11));
  return months.map((month) => ({ month, ...inYuan(figures.get(month)) }));
}

/** Every year that has entries, the newest first. */
export function yearlyTotals(db: Database, familyId: number) {
  const years = new Map<number, { expense: number; income: number }>();
  for (const [month, figures] of figuresBy(db, familyId, 'home', 'month', '1000-01', '2999-12')) {
    const year = Number(month.slice(0, 4));
    const { expense, income } = years.get(year) ?? { expense: 0, income: 0 };
    years.set(year, {
      expense: expense + figures.expense,
      income: income + figures.income,
    });
  }
  return [...years]
    .sort(([one], [other]) => other - one)
    .map(([year, figures]) => ({ year, ...inYuan(figures) }));
}
