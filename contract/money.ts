import type { Asset } from '../src/money/assets/service';
import type { Goal } from '../src/money/goals/service';
import type { RecurringRule } from '../src/money/recurring/service';
import type { SavingsPlan } from '../src/money/savings/service';

export interface MoneyReplies {
  'GET /assets': { items: Asset[] };
  'POST /assets': Asset;
  'GET /goals': { items: Goal[] };
  'GET /recurring': RecurringRule[];
  'GET /savings': { items: SavingsPlan[] };
}
