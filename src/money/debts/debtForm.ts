import type { ToldMoney } from '../../../contract/intent';
import type { Debt, NewDebt } from '../../../contract/money';
import type { DayOption } from '../../core/dates';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

export interface DebtFields {
  direction: Debt['direction'];
  debtor: string;
  total: string;
  /** "" for none. */
  dueDate: string;
  remark: string;
  /** What was paid back on it already; "" for a debt that only begins. */
  repaid: string;
  daysBack: DayOption['offset'];
}

/**
 * What the form begins with. Money that somebody got is owed by them; what they paid back they owed
 * before.
 */
export function fieldsOf(told: ToldMoney | null): DebtFields {
  const { amount, name, hint, direction } = told ?? {};
  const owesUser = hint ? direction === 'in' : direction === 'out';
  return {
    direction: owesUser ? 'in' : 'out',
    debtor: name ?? hint ?? '',
    total: amount ? String(amount) : '',
    dueDate: '',
    remark: '',
    repaid: hint && amount ? String(amount) : '',
    daysBack: 0,
  };
}

export const mistakesIn = (fields: DebtFields): Mistakes<DebtFields> => ({
  debtor: fields.debtor.trim() ? undefined : 'sh.debt.whoRequired',
  total: readSum(fields.total) > 0 ? undefined : 'sh.common.positiveAmount',
});

/** Of a debt on which money was paid back. */
export function mistakesInRepaid(fields: DebtFields): Mistakes<DebtFields> {
  const repaid = readSum(fields.repaid);
  const isMore = readSum(fields.total) < repaid;
  return {
    ...mistakesIn(fields),
    ...(isMore && { total: 'sh.debt.lentLess' }),
    repaid: repaid > 0 ? undefined : 'sh.common.positiveAmount',
  };
}

export const newDebtOf = (fields: DebtFields): NewDebt => ({
  direction: fields.direction,
  debtor: fields.debtor.trim(),
  total_amount: readSum(fields.total),
  remark: fields.remark.trim(),
  ...(fields.dueDate && { due_date: fields.dueDate }),
});
