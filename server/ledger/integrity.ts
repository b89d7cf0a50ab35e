import type { IntegritySuspect } from '../../contract/ledger.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { totalsBetween } from './totals.ts';

/** More entries than anyone makes in a month are only counted; shorter times are checked fully. */
const MAX_CHECKED = 20_000;
const MAX_LISTED = 50;

/**
 * Compares the booked entries of the home book that a user sees with the totals kept of them, and
 * finds those whose account or category is gone. The table itself refuses bad amounts, days and types.
 */
export function checkIntegrity(db: Database, user: User, start: string, end: string) {
  const totals = totalsBetween(db, user.familyId, 'home', start, end, user.id);
  const count = totals.reduce((sum, total) => sum + total.count, 0);
  const amount = totals.reduce((sum, total) => sum + total.amount, 0);
  const truncated = count > MAX_CHECKED;
  const found = truncated ? { count, amount } : recount(db, user, start, end);
  const suspects = truncated ? [] : suspectsOf(db, user, start, end);
  const checks = {
    rows: found.count >= count,
    count: found.count === count,
    sum: found.amount === amount,
  };
  return {
    start,
    end,
    ok: checks.rows && checks.count && checks.sum && !truncated && suspects.length === 0,
    count,
    checks,
    truncated,
    suspect_count: suspects.length,
    suspects: suspects.slice(0, MAX_LISTED),
  };
}

const BOOKED = `family_id = :family_id AND book = 'home' AND record_date BETWEEN :start AND :end
            AND voided_at IS NULL AND confirm_status = 'confirmed'
            AND (visibility = 'family' OR user_id = :user_id)`;

function recount(db: Database, user: User, start: string, end: string) {
  const found = db.get<{ count: number; amount: number }>(
    `SELECT count(*) AS count, coalesce(sum(coalesce(own_share, value)), 0) AS amount
       FROM records WHERE ${BOOKED}`,
    { family_id: user.familyId, start, end, user_id: user.id },
  );
  return found ?? { count: 0, amount: 0 };
}

function suspectsOf(db: Database, user: User, start: string, end: string): IntegritySuspect[] {
  return db.all<IntegritySuspect>(
    `SELECT id, record_date AS date, remark,
            CASE WHEN account_id IS NOT NULL AND account_id NOT IN
                      (SELECT id FROM accounts WHERE family_id = :family_id AND deleted_at IS NULL)
                 THEN 'account'
                 WHEN category_id IS NOT NULL AND category_id NOT IN
                      (SELECT id FROM categories WHERE family_id = :family_id)
                 THEN 'category' END AS reason
       FROM records
      WHERE ${BOOKED} AND reason IS NOT NULL
      ORDER BY record_date, id`,
    { family_id: user.familyId, start, end, user_id: user.id },
  );
}
