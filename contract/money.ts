import type { Asset } from '../src/money/assets/service';
import type { BudgetPools } from '../src/money/budget/service';
import type { Goal } from '../src/money/goals/service';
import type { RecurringRule } from '../src/money/recurring/service';
import type { SavingPlan, SavingRecordsPage } from '../src/money/savings/service';
import type { FamilySettlement } from '../src/money/settlement/service';

export interface MoneyReplies {
  'GET /assets': { items: Asset[] };
  'POST /assets': Asset;
  'GET /family/budget-pools': BudgetPools;
  'GET /goals': { items: Goal[] };
  'GET /records/settlement': FamilySettlement;
  'GET /recurring': RecurringRule[];
  'GET /savings': { items: SavingPlan[] };
  'GET /savings/:id/records': SavingRecordsPage;
}
