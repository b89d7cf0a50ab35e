/*
 * Checks the sentences built for the letter, in their Chinese wording, including when a list is
 * empty or a line is dropped.
 */
import { expect, test } from 'vitest';
import type { MonthlyReport } from '../../../contract/reports';
import { comparison, ownMonth, repayments, trip } from './lines';

/**
 * Last month defaults to 1000 spent; mom is spread last, so a case can override any default. The
 * cast allows a report with just the fields that comparison reads.
 */
const against = (expense: number, mom: object) =>
  comparison({
    expense,
    mom: { has_prev: true, expense: 1000, expense_rate: null, top_delta: [], ...mom },
  } as unknown as MonthlyReport);

// 1000.003 against 1000 differs by less than half a cent and so reads as level. Without a previous
// month the list is empty, hence undefined.
test.each([
  [1250, { expense_rate: 25 }, '比上月多 ¥250.00（+25%）'],
  [1250, {}, '比上月多 ¥250.00'],
  [750, { expense_rate: -25 }, '比上月少 ¥250.00'],
  [1000.003, { expense_rate: 0 }, '和上月差不多'],
  [1250, { has_prev: false }, undefined],
])('spending of %d against %o reads %s', (expense, mom, line) => {
  expect(against(expense, mom)[0]).toBe(line);
});

test('the two largest changes are named, of equal ones the first', () => {
  const top_delta = [
    { name: '餐饮', delta: -80 },
    { name: '水果', delta: 0.003 },
    { name: '交通', delta: 120 },
    { name: '日用', delta: 80 },
  ];
  // The first line, on the total, is cut off. The tie between -80 and 80 goes to the earlier
  // entry.
  expect(against(1, { top_delta }).slice(1)).toEqual(['交通 多 ¥120.00', '餐饮 少 ¥80.00']);
});

test('what has nothing to tell is left out', () => {
  const none = { plan_total: 0, plan_amount_due: 0, card_repay_amount: 0 };
  const paid = { plan_done: 1, plan_amount_paid: 5, completion_rate: null };
  expect(repayments({ ...none, ...paid })).toEqual([]);
  // The card amount alone brings back the plan lines as well.
  expect(repayments({ ...none, ...paid, card_repay_amount: 9 })).toHaveLength(3);
  const own = { hasAny: true, count: 3, top: null, privateCount: 0, privateAmount: 0 };
  expect(ownMonth({ ...own, nightCount: 1 })).toEqual(['我记了 3 笔']);
  expect(ownMonth({ ...own, nightCount: 2 })[1]).toBe('有 2 笔发生在半夜');
  const away = { on: true, days: 2, total: 10, perDay: 5, homeDays: 0, homePerDay: null };
  expect(trip({ ...away, name: '' })).toEqual([]);
  expect(trip({ ...away, name: '大理' })).toEqual(['「大理」2 天 · ¥10.00 · 日均 ¥5.00']);
});
