import type { Replies } from '../../../contract/replies';
import { money } from '../../core/money';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { bookOnce } from '../../ledger/lostAnswers';
import { type Payment, sendPayment } from '../payments';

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

/** What is open comes first, by its day. */
export const fetchDebts = () => request<Replies['GET /debts']>('/debts');

/** Notes a debt; one, though the user tries again after a lost answer. */
export const createDebt: (debt: NewDebt) => Promise<void> = createSendOnce('/debts');

/** How a debt that is noted with its repayment is named among payments that may be tried again. */
export const NOTE_REPAID = 'debt-noted';

/** Notes a debt along with money that was paid back on it: both or neither. */
export const createRepaidDebt = (debt: NewDebt, repaid: { amount: number; record_date: string }) =>
  bookOnce(NOTE_REPAID, money(repaid.amount), (client_key) =>
    request<Payment>('/debts', {
      method: 'POST',
      body: { ...debt, repaid: { ...repaid, client_key } },
    }),
  );

export const deleteDebt = (id: number) => request(`/debts/${id}`, { method: 'DELETE' });

export const fetchPlans = (id: number) =>
  request<Replies['GET /debts/:id/plans']>(`/debts/${id}/plans`);

export const fetchRepayRecords = (id: number) =>
  request<Replies['GET /debts/:id/repay-records']>(`/debts/${id}/repay-records`);

/** How repayments are named among payments that may be tried again. */
export const repayAction = (id: number) => `debt-repay-${id}`;

export const repayDebt = (id: number, body: { amount: number; record_date: string }) =>
  sendPayment(repayAction(id), `/debts/${id}/repay`, body);

export const settlePlan = (id: number, planId: number, body: { record_date: string }) =>
  sendPayment(`debt-plan-${planId}`, `/debts/${id}/plans/${planId}/settle`, body);
