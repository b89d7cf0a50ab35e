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

/** The month's total; null for none. */
export interface BudgetTotal {
  month_budget: number | null;
}

/**
 * Sets the month's total, from this month on; null cancels it. Where it is no longer what the user has
 * `seen`, that is refused and the refusal brings it as it is now.
 */
export const setBudget = (month_budget: number | null, seen: number | null) =>
  request('/family/budget', {
    method: 'PATCH',
    body: { month_budget, seen: { month_budget: seen } },
  });

/** What the user sets of a part. */
export type PoolDraft = Pick<BudgetPool, 'name' | 'amount'>;

const draftOf = ({ name, amount }: PoolDraft): PoolDraft => ({ name, amount });

/**
 * Replaces the parts of the budget that the user has `seen`; those that others have changed or added
 * since stay. Where both have changed the same, the refusal brings all as they are now.
 */
export const setBudgetPools = (pools: PoolDraft[], seen: readonly PoolDraft[] | undefined) =>
  request('/family/budget-pools', {
    method: 'PUT',
    body: { pools, ...(seen && { seen: { pools: seen.map(draftOf) } }) },
  });
