import { isClash } from '../../../src/core/joined.ts';
import type { Database } from '../../db/database.ts';
import { clash } from '../../http/clashes.ts';
import { SPENT } from '../../ledger/list.ts';
import { spentAndEarned, totalsBetween } from '../../ledger/totals.ts';
import { moneyText, toCents, toYuan } from '../../values/cents.ts';
import { addDays, addMonths, wallDay } from '../../values/clock.ts';

/**
 * What a family may spend each month, in yuan; null ends that. Refused where somebody else has changed
 * it since it was `seen`.
 */
export function setMonthBudget(
  db: Database,
  familyId: number,
  yuan: number | null,
  seen?: number | null,
) {
  const now = monthBudget(db, familyId).total ?? null;
  if (seen !== undefined && isClash(seen, yuan, now)) {
    const fact = now === null ? '没有预算' : ` ${moneyText(toCents(now))}`;
    throw clash('总预算', [fact], { month_budget: now });
  }
  db.run(
    'UPDATE families SET month_budget = ? WHERE id = ?',
    yuan === null ? null : toCents(yuan),
    familyId,
  );
}

/** How this month's spending of the home book stands against the budget, in yuan. */
export function monthBudget(db: Database, familyId: number) {
  const family = db.get<{ budget: number | null }>(
    'SELECT month_budget AS budget FROM families WHERE id = ?',
    familyId,
  );
  const total = family?.budget ?? null;
  if (total === null) return { set: false };
  const today = wallDay();
  const month = today.slice(0, 7);
  const lastDay = addDays(`${addMonths(month, 1)}-01`, -1);
  const spent = spentBetween(db, familyId, `${month}-01`, lastDay);
  const remain = total - spent;
  const daysLeft = Number(lastDay.slice(8)) - Number(today.slice(8)) + 1;
  const spentToday = spentBetween(db, familyId, today, today) + oldRefunds(db, familyId, today);
  const thisMorning = remain + spentToday;
  return {
    set: true,
    total: toYuan(total),
    spent: toYuan(spent),
    remain: toYuan(remain),
    daily: toYuan(Math.max(0, Math.floor(thisMorning / daysLeft) - spentToday)),
    perDay: toYuan(Math.max(0, Math.floor(remain / daysLeft))),
    daysLeft,
    state: remain < 0 ? 'over' : 'within',
  };
}

const spentBetween = (db: Database, familyId: number, first: string, last: string) =>
  spentAndEarned(totalsBetween(db, familyId, 'home', first, last)).expense;

/** No day brings a tenth of them. */
const MOST_REFUNDS = 5000;

/** What came back on a day of things that were bought before it, as a share in a group was, in cents. */
function oldRefunds(db: Database, familyId: number, day: string): number {
  const refunds = db.get<{ spent: number | null }>(
    `SELECT sum(${SPENT}) AS spent
       FROM (SELECT * FROM records
              WHERE family_id = :family_id AND book = 'home' AND record_date = :day AND type = 'refund'
              LIMIT :most) entry
       LEFT JOIN records paid ON paid.id = entry.refund_of
      WHERE coalesce(paid.record_date, '') < entry.record_date`,
    { family_id: familyId, day, most: MOST_REFUNDS },
  );
  return -(refunds?.spent ?? 0);
}
