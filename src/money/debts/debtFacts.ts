import type { Debt } from '../../../contract/money';
import { dayDiff, shortDay } from '../../core/dates';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

/** Open debts of one side, all open ones, or those that are settled. */
export type Filter = 'all' | Debt['direction'] | 'done';

export const isSettled = ({ status }: Debt) => status === 'done';

export const openOf = (debts: readonly Debt[]) => debts.filter((debt) => !isSettled(debt));

export function filtered(debts: readonly Debt[], filter: Filter): readonly Debt[] {
  if (filter === 'done') return debts.filter(isSettled);
  const open = openOf(debts);
  return filter === 'all' ? open : open.filter(({ direction }) => direction === filter);
}

/** With how many people the debts are; who has several counts once. */
export const peopleIn = (debts: readonly Debt[]) => new Set(debts.map(({ debtor }) => debtor)).size;

export const restOf = ({ total_amount, repaid_amount }: Debt) => total_amount - repaid_amount;

/** From 0 to 100. */
export const percentOf = ({ total_amount, repaid_amount }: Debt) =>
  total_amount > 0 ? Math.min(Math.max((repaid_amount / total_amount) * 100, 0), 100) : 0;

/** What the user has to pay stands out. */
export const toneOf = (debt: Debt) =>
  isSettled(debt) || debt.direction === 'in' ? 'income' : 'expense';

export const sideText = ({ direction }: Debt) =>
  t(direction === 'out' ? 'sh.debt.dirOut' : 'sh.debt.dirIn');

export const stampText = (debt: Debt) =>
  isSettled(debt) ? t('sh.debt.stampDone') : sideText(debt);

export const repaidText = ({ repaid_amount, total_amount }: Debt) =>
  t('sh.debt.repaidPre') + money(repaid_amount) + t('sh.debt.repaidMid') + money(total_amount);

/** The next day of a debt, without its year in the current one; "" when it has none. */
export function dateText({ next_plan_date: next, due_date: due }: Debt): string {
  if (next) return fill(t('sh.debt.nextPlan'), { d: shortDay(next) });
  return due ? fill(t('sh.debt.dueDay'), { d: shortDay(due) }) : '';
}

/** 0 for a debt that is settled, or not due yet. */
export const daysOver = (debt: Debt) =>
  isSettled(debt) ? 0 : Math.max(0, dayDiff(debt.due_date?.slice(0, 10)) ?? 0);

/** What the mascot says of a debt. */
export function cueText(debt: Debt): string {
  const { direction, debtor, total_amount, repaid_amount, next_plan_date, due_date } = debt;
  return fill(t(direction === 'in' ? 'sh.debt.pemmoIn' : 'sh.debt.pemmoOut'), {
    name: debtor,
    total: money(total_amount),
    paid: money(repaid_amount),
    date: next_plan_date || due_date || t('sh.debt.noDueDate'),
  });
}
