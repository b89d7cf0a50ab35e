import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { repaidIn } from '../money/repaid.ts';
import { toYuan } from '../values/cents.ts';
import { addMonths, wallTime } from '../values/clock.ts';
import {
  categoryChanges,
  categorySums,
  daysOfMonth,
  percentOf,
  sumsOf,
  thisMonth,
} from './statistics.ts';
import { tripOf } from './trips.ts';

/** So many of the largest are named. */
const LARGEST = 3;

/**
 * What is told of a month. Once the month is over its report is archived at the first reading, and
 * read from there until entries of that time or before change.
 */
export function monthlyReport(db: Database, user: User, month: string) {
  const report = archived(db, user.familyId, month) ?? {
    ...familyReport(db, user.familyId, month),
    from_snapshot: false,
    generated_at: null,
  };
  const shares = sharesOf(db, user, month);
  return {
    ...report,
    top_expense: shares.slice(0, LARGEST),
    category_share: shares,
    mom: { ...report.mom, top_delta: changesOf(db, user, month) },
    repay: repaidIn(db, user.id, month),
    mine: ownEntries(db, user, month),
  };
}

function archived(db: Database, familyId: number, month: string) {
  if (month >= thisMonth()) return null;
  const read = () =>
    db.get<{ content: string; made_at: string }>(
      'SELECT content, made_at FROM monthly_reports WHERE family_id = ? AND month = ?',
      familyId,
      month,
    );
  // Without entries there is nothing to keep.
  if (!read() && sumsOf(db, familyId, 'home', daysOfMonth(month)).count > 0) {
    insertRow(db, 'monthly_reports', {
      family_id: familyId,
      month,
      made_at: wallTime(),
      content: JSON.stringify(familyReport(db, familyId, month)),
    });
  }
  const stored = read();
  if (!stored) return null;
  const report: ReturnType<typeof familyReport> = JSON.parse(stored.content);
  return { ...report, from_snapshot: true, generated_at: stored.made_at };
}

/** All that is the same for every member. */
function familyReport(db: Database, familyId: number, month: string) {
  const { expense, income, left } = sumsOf(db, familyId, 'home', daysOfMonth(month));
  const before = sumsOf(db, familyId, 'home', daysOfMonth(addMonths(month, -1)));
  return {
    month,
    expense,
    income,
    balance: left,
    expense_rule_note: '支出按已入账的算，减去退款；转账和借还不算在内。',
    mom: {
      has_prev: before.count > 0,
      expense: before.expense,
      expense_rate: before.expense > 0 ? percentOf(expense - before.expense, before.expense) : null,
    },
    trip: tripOf(db, familyId, month),
    firsts: firstsOf(db, familyId, month),
  };
}

const UNCATEGORISED = '未分类';

/** The categories that changed most against the month before. */
const changesOf = (db: Database, user: User, month: string) =>
  categoryChanges(db, user, month)
    .sort((one, other) => Math.abs(other.delta) - Math.abs(one.delta))
    .slice(0, LARGEST)
    .map(({ name, delta }) => ({ name: name ?? UNCATEGORISED, delta: toYuan(delta) }));

/** Categories that took more than came back, with their part of the month. */
function sharesOf(db: Database, user: User, month: string) {
  const spent = categorySums(db, user, 'expense', daysOfMonth(month)).filter(
    ({ amount }) => amount > 0,
  );
  const total = spent.reduce((sum, { amount }) => sum + amount, 0);
  return spent.map(({ name, amount }) => ({
    name: name ?? UNCATEGORISED,
    amount: toYuan(amount),
    share: percentOf(amount, total),
  }));
}

/** Categories that the family had never used before, each with its first day. */
function firstsOf(db: Database, familyId: number, month: string) {
  // The key of the table would look through all that was spent before.
  const byCategory = 'totals INDEXED BY totals_category';
  const shared = "family_id = now.family_id AND book = 'home' AND category_id = now.category_id";
  const used = "visibility = 'family' AND count > 0";
  return db.all<{ name: string; date: string }>(
    `SELECT name, (SELECT period FROM ${byCategory}
                    WHERE ${shared} AND span = 'day' AND period >= :first_day AND ${used}
                    ORDER BY period LIMIT 1) AS date
       FROM totals AS now CROSS JOIN categories ON categories.id = category_id
      WHERE now.family_id = :family_id AND now.book = 'home' AND span = 'month' AND period = :month AND ${used}
        AND NOT EXISTS (SELECT 1 FROM ${byCategory}
                         WHERE ${shared} AND span = 'month' AND period < now.period AND ${used})
      GROUP BY categories.id ORDER BY date, name`,
    { first_day: `${month}-01`, family_id: familyId, month },
  );
}

/** What a member recorded. */
function ownEntries(db: Database, user: User, month: string) {
  const rows = db.all<{
    name: string | null;
    visibility: string;
    count: number;
    at_night: number;
    /** How many of them were spending, or lowered it, and by how much it rose with them. */
    payments: number;
    spent: number;
  }>(
    `SELECT coalesce(top.name, each.name) AS name, visibility, sum(count) AS count,
            sum(at_night) AS at_night, sum(iif(kind IN ('expense', 'refund'), count, 0)) AS payments,
            sum(CASE kind WHEN 'expense' THEN amount WHEN 'refund' THEN -amount ELSE 0 END) AS spent
       FROM totals LEFT JOIN categories each ON each.id = category_id
                   LEFT JOIN categories top ON top.id = each.parent_id
      WHERE totals.family_id = :family_id AND totals.book = 'home' AND span = 'month' AND period = :month
        AND user_id = :user_id
      GROUP BY 1, 2 HAVING sum(count) > 0`,
    { family_id: user.familyId, month, user_id: user.id },
  );
  const counts = new Map<string, number>();
  for (const { name, count } of rows) {
    if (name !== null) counts.set(name, (counts.get(name) ?? 0) + count);
  }
  const [most] = [...counts].sort(([, one], [, other]) => other - one);
  const hidden = rows.filter(({ visibility }) => visibility === 'private');
  const sumOf = (list: typeof rows, field: 'count' | 'at_night' | 'payments' | 'spent') =>
    list.reduce((sum, row) => sum + row[field], 0);
  return {
    hasAny: rows.length > 0,
    count: sumOf(rows, 'count'),
    top: most ? { name: most[0], count: most[1] } : null,
    privateCount: sumOf(hidden, 'payments'),
    privateAmount: toYuan(sumOf(hidden, 'spent')),
    nightCount: sumOf(rows, 'at_night'),
  };
}
