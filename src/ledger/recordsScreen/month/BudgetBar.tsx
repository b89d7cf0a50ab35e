import type { MonthBudget } from '../../../../contract/ledger';
import { StitchBar } from '../../../ui/kit/StitchBar';

/** The part of a budget that is used, in whole percent. */
export const usedShare = ({ spent, total }: Pick<MonthBudget, 'spent' | 'total'>) =>
  total > 0 ? Math.min(100, Math.round((spent / total) * 100)) : 0;

/** How far the month's budget is used. */
export const BudgetBar = ({ budget, height }: { budget: MonthBudget; height: number }) => (
  <StitchBar
    track
    mode="length"
    value={usedShare(budget)}
    height={height}
    tone={budget.remain < 0 ? 'warning' : 'primary'}
  />
);
