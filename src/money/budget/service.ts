import { request } from '../../core/net/client';

/** A named part of the month's budget. */
export interface BudgetPool {
  name: string;
  amount: number;
  spent: number;
  remain: number;
  used: boolean;
}

export interface BudgetPools {
  /** In the order in which spending uses them up. */
  pools: BudgetPool[];
  /** The name of the one that money is taken from now; "" when there is none. */
  current: string;
  allocated: number;
  /** What belongs to none of them; below 0 when they hold more than the budget. */
  unallocated: number | null;
  limits: { maxPools: number };
}

/** How the budget is divided; also what waits for the next one while there is none. */
export const fetchBudgetPools = () => request<BudgetPools>('/family/budget-pools');

/** Sets the month's total, from this month on; null cancels it. */
export const setBudget = (month_budget: number | null) =>
  request('/family/budget', { method: 'PATCH', body: { month_budget } });

/** Replaces all parts of the budget. */
export const setBudgetPools = (pools: Pick<BudgetPool, 'name' | 'amount'>[]) =>
  request('/family/budget-pools', { method: 'PUT', body: { pools } });
