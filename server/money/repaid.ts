/*
 * Joins the debts and installments of a month into one plan and reports card repayments beside it,
 * outside the plan's counts, sums and rate.
 */
import type { Database } from '../db/database.ts';
import { toYuan } from '../values/cents.ts';
import { repaidOnCards } from './cards/cards.ts';
import { debtsIn } from './debts/debts.ts';
import { installmentsIn } from './installments/installments.ts';

/** What a user had to pay back in a month and did; null when there was nothing. */
export function repaidIn(db: Database, userId: number, month: string) {
  const planned = [...debtsIn(db, userId, month), ...installmentsIn(db, userId, month)];
  const onCards = repaidOnCards(db, userId, month);
  // A month with card repayments alone still gets an answer, its rate null as there is no plan to
  // divide by.
  if (planned.length === 0 && onCards === 0) return null;
  // The rate is rounded down, so 2 of 3 gives 66, and 100 means that all are done.
  const done = planned.filter((each) => each.done).length;
  const sumOf = (field: 'due' | 'paid') => planned.reduce((sum, each) => sum + each[field], 0);
  return {
    plan_total: planned.length,
    plan_done: done,
    completion_rate: planned.length > 0 ? Math.floor((done * 100) / planned.length) : null,
    plan_amount_due: toYuan(sumOf('due')),
    plan_amount_paid: toYuan(sumOf('paid')),
    card_repay_amount: toYuan(onCards),
  };
}
