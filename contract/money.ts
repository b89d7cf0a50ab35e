import type { Asset } from '../src/money/assets/service';
import type { BudgetPools } from '../src/money/budget/service';
import type { CreditCard } from '../src/money/cards/service';
import type { Debt, DebtPlan, RepayRecord } from '../src/money/debts/service';
import type { Goal } from '../src/money/goals/service';
import type { Installment } from '../src/money/installments/service';
import type { Payable } from '../src/money/payables';
import type { Payment } from '../src/money/payments';
import type { RecurringRule } from '../src/money/recurring/service';
import type { SavingPlan, SavingRecordsPage } from '../src/money/savings/service';
import type { FamilySettlement } from '../src/money/settlement/service';

export interface MoneyReplies {
  'GET /assets': { items: Asset[] };
  'POST /assets': Asset;
  'GET /cards': CreditCard[];
  'POST /cards/:id/consume': Payment;
  'POST /cards/:id/repay': Payment;
  'GET /debts': Debt[];
  'GET /debts/:id/plans': DebtPlan[];
  'GET /debts/:id/repay-records': RepayRecord[];
  'POST /debts/:id/plans/:period/settle': Payment;
  'POST /debts/:id/repay': Payment;
  'GET /family/budget-pools': BudgetPools;
  'GET /goals': { items: Goal[] };
  'GET /installments': Installment[];
  'POST /installments/:id/pay': Payment;
  'GET /payables': Payable[];
  'GET /records/settlement': FamilySettlement;
  'GET /recurring': RecurringRule[];
  'GET /savings': { items: SavingPlan[] };
  'GET /savings/:id/records': SavingRecordsPage;
}
