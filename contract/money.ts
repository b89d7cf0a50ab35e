export interface MoneyCalls {
  'GET /assets': { query: { start?: string; end?: string }; reply: { items: Asset[] } };
  'POST /assets': { body: NewAsset; reply: Asset };
  'DELETE /assets/:id': null;
  'GET /cards': { reply: CreditCard[] };
  'POST /cards': { body: NewCard };
  'PUT /cards/:id': { body: CardChanges };
  'DELETE /cards/:id': null;
  'POST /cards/:id/consume': { body: NewPayment & { category_id: number | null }; reply: Payment };
  'POST /cards/:id/repay': { body: NewPayment & { account_id: number | null }; reply: Payment };
  'GET /debts': { reply: Debt[] };
  'POST /debts': { body: NewDebt & { repaid?: NewPayment }; reply: Payment | undefined };
  'DELETE /debts/:id': null;
  'GET /debts/:id/plans': { reply: DebtPlan[] };
  'GET /debts/:id/repay-records': { reply: RepayRecord[] };
  'POST /debts/:id/plans/:period/settle': { body: Omit<NewPayment, 'amount'>; reply: Payment };
  'POST /debts/:id/repay': { body: NewPayment; reply: Payment };
  'PATCH /family/budget': { body: BudgetTotal & { seen: BudgetTotal } };
  'GET /family/budget-pools': { reply: BudgetPools };
  'PUT /family/budget-pools': { body: { pools: PoolDraft[]; seen?: { pools: PoolDraft[] } } };
  'GET /goals': { reply: { items: Goal[] } };
  'POST /goals': { body: GoalDraft };
  'PUT /goals/:id': { body: WholeGoal & { seen: WholeGoal } };
  'POST /goals/:id/close': { body: { how: 'done' | 'dropped' } };
  'GET /installments': { reply: Installment[] };
  'POST /installments': { body: NewInstallment & { method: 'avg_capital' } };
  'DELETE /installments/:id': null;
  'POST /installments/:id/pay': {
    body: Omit<NewPayment, 'amount'> & { period_no: number };
    reply: Payment;
  };
  'GET /payables': {
    query: { from: string; to: string; of?: 'card' | 'installment'; about?: string; next?: '1' };
    reply: Payable[];
  };
  'GET /records/settlement': { reply: FamilySettlement };
  'GET /recurring': { reply: RecurringRule[] };
  'POST /recurring': { body: RecurringRuleDraft };
  'PUT /recurring/:id': {
    body: (RecurringRuleDraft & { seen: RecurringRuleDraft }) | { enabled: boolean };
  };
  'GET /savings': { reply: { items: SavingPlan[] } };
  'POST /savings': { body: SavingDraft };
  'PATCH /savings/:id': {
    body: Pick<SavingPlan, 'status'> | (SavingChanges & { seen: SavingChanges });
  };
  'DELETE /savings/:id': null;
  'POST /savings/:id/checkin': { query: { period: number } };
  'GET /savings/:id/records': { reply: SavingRecordsPage };
}

/** A thing that the household has. */
export interface Asset {
  id: number;
  name: string;
  /** A consumable is used up. */
  kind: 'asset' | 'consumable';
  /** How many there are, or are left. */
  qty: number | null;
  amount: number | null;
  note?: string | null;
  /** Begins with the day on which it was noted down. */
  createdAt: string;
}

export type NewAsset = Pick<Asset, 'name' | 'kind'> &
  Partial<Pick<Asset, 'amount' | 'qty' | 'note'>> & {
    /** A thing that was noted under the same key before is renewed. */
    client_key?: string;
  };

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

/** The month's total; null for none. */
export interface BudgetTotal {
  month_budget: number | null;
}

/** What the user sets of a part. */
export type PoolDraft = Pick<BudgetPool, 'name' | 'amount'>;

export interface CreditCard {
  /** Entries that were paid with it name it as their `card_id`. */
  id: number;
  name: string;
  bank: string;
  credit_limit: number;
  /** What is owed on it now. */
  current_balance: number;
  /** What of it is to be repaid next, and by which day; null without a due day. */
  due_amount: number;
  due_day: string | null;
  /** 1 to 31. */
  bill_day: number | null;
  repay_day: number | null;
  /** Null: not set, which isn't 0. */
  min_payment: number | null;
}

/** What the user says of a card. */
export type CardDetails = Pick<
  CreditCard,
  'name' | 'bank' | 'credit_limit' | 'bill_day' | 'repay_day' | 'min_payment'
>;

/** `owed`: what is owed on it already. */
export type NewCard = CardDetails & { owed: number };

/** What is left out stays as it is; null clears. */
export type CardChanges = Omit<CardDetails, 'name' | 'credit_limit'> &
  Partial<Pick<CardDetails, 'name' | 'credit_limit'>>;

/** What the user pays, and on which day. */
export interface Paid {
  amount: number;
  record_date: string;
}

/** The key tells the server that a payment arrives again. */
export type NewPayment = Paid & { client_key: string };

/** Money that the user owes somebody, or is owed. */
export interface Debt {
  id: number;
  /** Out: the user owes. */
  direction: 'out' | 'in';
  debtor: string;
  total_amount: number;
  repaid_amount: number;
  status: 'done' | (string & {});
  due_date: string | null;
  /** When the next open period of its plan falls due. */
  next_plan_date: string | null;
  /** Repayments that wait for another member. */
  pending_repay_count: number;
  pending_repay_amount: number;
  /** Set when it has a plan. */
  repay_type: string | null;
  remark: string;
}

export type NewDebt = Pick<Debt, 'direction' | 'debtor' | 'total_amount' | 'remark'> & {
  due_date?: string;
};

/** A period of a debt's plan. */
export interface DebtPlan {
  id: number;
  remark: string;
  due_date: string | null;
  status: 'done' | (string & {});
  amount: number;
}

export interface RepayRecord {
  id: number;
  record_date: string | null;
  amount: number;
  confirm_status: 'pending' | (string & {});
  account_name: string | null;
}

/** Something that the family saves for; the server works out how far it is. */
export interface Goal {
  id: number;
  title: string;
  targetAmount: number;
  savedAmount: number;
  /** Below 0 when more than the target is saved. */
  remain: number;
  /** May pass 100. */
  percent: number;
  /** The target is reached; the goal stays until it is closed. */
  done: boolean;
  status: 'active' | (string & {});
  /** A day, or "" for none. */
  dueDate: string;
  note: string;
}

export type GoalDraft = Pick<Goal, 'title' | 'targetAmount'> &
  Partial<Pick<Goal, 'savedAmount' | 'dueDate' | 'note'>> & {
    /** A goal that was set under the same key before is renewed. */
    client_key?: string;
  };

/** All that the user can say of a goal; "" is no date and no note. */
export type WholeGoal = Pick<Goal, 'title' | 'targetAmount' | 'savedAmount' | 'dueDate' | 'note'>;

/** A purchase that is paid with a card period by period. */
export interface Installment {
  id: number;
  title: string;
  card_name: string;
  /** The number of periods. */
  months: number;
  paid_months: number;
  /** Of one period. */
  per_amount: number;
  remaining: number;
  schedules: { status: 'paid' | (string & {}); due_date: string | null }[];
}

export interface NewInstallment {
  card_id: number;
  title: string;
  total_amount: number;
  months: number;
  /** Per cent for each period: 0.6 is 0.6 %. */
  rate: number;
}

/** Something that the user has to pay. */
export interface Payable {
  kind: 'reminder' | 'recurring' | 'card' | 'installment' | 'debt';
  /** Among those of its kind. */
  id: number;
  title: string;
  /** Null: no day was set. */
  day: string | null;
  /** In yuan; null: nobody has said how much. */
  amount: number | null;
}

export interface Payment {
  /** A large one waits for another member and doesn't count yet. */
  confirm_status: 'pending' | (string & {});
}

/** Has the server book an entry by itself, every month on a day or every week on a weekday. */
export interface RecurringRule {
  id: number;
  type: 'expense' | 'income';
  amount: number;
  freq: 'monthly' | 'weekly';
  /** 1 to 31; a shorter month books on its last day. */
  day_of_month: number | null;
  /** 0 is Sunday. */
  day_of_week: number | null;
  /** Its name. */
  remark: string | null;
  enabled: boolean;
  /** A day, as is `last_run_at`. */
  next_run_at: string | null;
  last_run_at: string | null;
  category_name: string | null;
  account_name: string | null;
  visibility: 'private' | (string & {});
}

/** What the user sets of a rule; of the two days the one that belongs to `freq`. */
export type RecurringRuleDraft = Pick<RecurringRule, 'type' | 'amount' | 'freq'> & {
  remark: string;
  day_of_month?: number;
  day_of_week?: number;
};

/** Money that is put aside period by period; the server does all of its arithmetic. */
export interface SavingPlan {
  id: number;
  title: string;
  /** A: the same each time; B: towards a target; C: more each time. */
  engine: 'A' | 'B' | 'C';
  periodDays: number;
  /** Null: without an end. */
  totalPeriods: number | null;
  /** For one period; for C for the first one. */
  amount: number;
  incrementAmount: number;
  savedAmount: number;
  savedPeriods: number;
  /** Null without an end. */
  percent: number | null;
  done: boolean;
  status: 'active' | 'paused';
  /** A period has begun for which nothing is saved yet. */
  dueNow: boolean;
  /** Below 0 when the day is over. */
  daysUntilDue: number;
  nextDueAt: string;
  startDate: string;
  remainAmount: number | null;
  remainPeriods: number | null;
  visibility: 'private' | (string & {});
}

export type SavingDraft = Pick<SavingPlan, 'title' | 'engine' | 'periodDays' | 'totalPeriods'> &
  Partial<Pick<SavingPlan, 'amount' | 'incrementAmount'>> & { targetAmount?: number };

/** A period for which money was put aside. */
export interface SavingRecord {
  periodNo: number;
  dueDate: string;
  mine: boolean;
  byName: string;
  /** It was filled in later, at what a period takes today. */
  amountIsCurrent: boolean;
  amount: number;
}

export interface SavingRecordsPage {
  items: SavingRecord[];
  /** Only the latest are listed. */
  hasMore: boolean;
}

/** What the user can change of a plan. */
export type SavingChanges = Pick<SavingPlan, 'title' | 'amount'>;

/** A payment by which the family gets even. */
export interface SettlementTransfer {
  fromId: number;
  from: string;
  toId: number;
  to: string;
  amount: number;
}

export interface FamilySettlement {
  transfers: SettlementTransfer[] | null;
  /** "single" when there is nobody to settle with. */
  reason: 'single' | null;
}
