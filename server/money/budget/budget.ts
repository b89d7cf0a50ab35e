import type { Database } from '../../db/database.ts';
import { spentAndEarned, totalsBetween } from '../../ledger/totals.ts';
import { toCents, toYuan } from '../../values/cents.ts';
import { addDays, addMonths, wallDay } from '../../values/clock.ts';

/** What a family may spend each month, in yuan; null ends that. */
export function setMonthBudget(db: Database, familyId: number, yuan: number | null) {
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
  const spent = spentAndEarned(totalsBetween(db, familyId, 'home', `${month}-01`, lastDay)).expense;
  const remain = total - spent;
  const daysLeft = Number(lastDay.slice(8)) - Number(today.slice(8)) + 1;
  return {
    set: true,
    total: toYuan(total),
    spent: toYuan(spent),
    remain: toYuan(remain),
    daily: toYuan(Math.max(0, Math.floor(remain / daysLeft))),
    daysLeft,
    state: remain < 0 ? 'over' : 'within',
  };
}
