import type { PoolDraft } from '../../../contract/money';
import { request } from '../../core/net/client';

/** How the budget is divided; also what waits for the next one while there is none. */
export const fetchBudgetPools = () => request('GET /family/budget-pools');

/**
 * Sets the month's total, from this month on; null cancels it. Where it is no longer what the user has
 * `seen`, that is refused and the refusal brings it as it is now.
 */
export const setBudget = (month_budget: number | null, seen: number | null) =>
  request('PATCH /family/budget', {
    body: { month_budget, seen: { month_budget: seen } },
  });

const draftOf = ({ name, amount }: PoolDraft): PoolDraft => ({ name, amount });

/**
 * Replaces the parts of the budget that the user has `seen`; those that others have changed or added
 * since stay. Where both have changed the same, the refusal brings all as they are now.
 */
export const setBudgetPools = (pools: PoolDraft[], seen: readonly PoolDraft[] | undefined) =>
  request('PUT /family/budget-pools', {
    body: { pools, ...(seen && { seen: { pools: seen.map(draftOf) } }) },
  });
