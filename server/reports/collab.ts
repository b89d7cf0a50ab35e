import type { User } from '../auth/sessions.ts';
import { countCases } from '../cases/cases.ts';
import type { Database } from '../db/database.ts';
import { monthBudget } from '../money/budget/budget.ts';
import { toYuan } from '../values/cents.ts';
import { addMonths } from '../values/clock.ts';
import { categoryChanges, daysOfMonth, percentOf, sumsOf } from './statistics.ts';

/** Spending that changed by less than this part stayed as it was. */
const FLAT = 0.05;
/** A category with this part of all that rose is the reason. */
const MOSTLY = 0.6;

function trendOf(now: number, before: number) {
  if (now === before) return 'flat';
  return now > before ? 'up' : 'down';
}

/** How a family keeps its book together in a month, and why it spent more or less than before. */
export function collabFacts(db: Database, user: User, month: string) {
  const { familyId } = user;
  const lastMonth = addMonths(month, -1);
  const now = sumsOf(db, familyId, 'home', daysOfMonth(month));
  const before = sumsOf(db, familyId, 'home', daysOfMonth(lastMonth));
  if (now.count === 0) return null;
  const confirmed = countConfirmed(db, familyId, month);
  const cases = countCases(db, familyId, month);
  const { total } = monthBudget(db, familyId);
  return {
    confirm: { n: confirmed, trend: trendOf(confirmed, countConfirmed(db, familyId, lastMonth)) },
    cases: { ...cases, trend: trendOf(cases.done, countCases(db, familyId, lastMonth).done) },
    budget: {
      set: total !== undefined,
      diff_pct: total ? percentOf(now.expense - total, total) : null,
      trend: trendOf(now.expense, before.expense),
    },
    cause: {
      total_delta: toYuan(Math.round((now.expense - before.expense) * 100)),
      ...(before.count === 0
        ? { kind: 'first', category: null }
        : reasonOf(db, user, month, now.expense, before.expense)),
    },
  };
}

function reasonOf(db: Database, user: User, month: string, now: number, before: number) {
  if (Math.abs(now - before) <= FLAT * Math.abs(before)) return { kind: 'flat', category: null };
  if (now < before) return { kind: 'less', category: null };
  const rises = categoryChanges(db, user, month).filter(({ delta }) => delta > 0);
  const risen = rises.reduce((sum, { delta }) => sum + delta, 0);
  const most = rises.find(({ name, delta }) => name !== null && delta >= MOSTLY * risen);
  return most ? { kind: 'category', category: most.name } : { kind: 'spread', category: null };
}

/** The entries of a month to which a second member agreed in it. */
function countConfirmed(db: Database, familyId: number, month: string): number {
  const found = db.get<{ count: number }>(
    `SELECT count(*) AS count FROM records
      WHERE family_id = :family_id AND confirmed_by IS NOT NULL AND confirmed_at BETWEEN :first AND :last
        AND confirm_status = 'confirmed' AND voided_at IS NULL`,
    { family_id: familyId, first: `${month}-01`, last: `${month}-32` },
  );
  return found?.count ?? 0;
}
