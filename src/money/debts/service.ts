import type { NewDebt } from '../../../contract/money';
import { money } from '../../core/money';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { bookOnce } from '../../ledger/lostAnswers';
import { sendPayment } from '../payments';

/** What is open comes first, by its day. */
export const fetchDebts = () => request('GET /debts');

/** Notes a debt; one, though the user tries again after a lost answer. */
export const createDebt = createSendOnce('POST /debts');

/** How a debt that is noted with its repayment is named among payments that may be tried again. */
export const NOTE_REPAID = 'debt-noted';

/** Notes a debt along with money that was paid back on it: both or neither. */
export const createRepaidDebt = (debt: NewDebt, repaid: { amount: number; record_date: string }) =>
  bookOnce(NOTE_REPAID, money(repaid.amount), (client_key) =>
    request('POST /debts', {
      body: { ...debt, repaid: { ...repaid, client_key } },
    }),
  );

export const deleteDebt = (id: number) => request('DELETE /debts/:id', { params: { id } });

export const fetchPlans = (id: number) => request('GET /debts/:id/plans', { params: { id } });

export const fetchRepayRecords = (id: number) =>
  request('GET /debts/:id/repay-records', { params: { id } });

/** How repayments are named among payments that may be tried again. */
export const repayAction = (id: number) => `debt-repay-${id}`;

export const repayDebt = (id: number, payment: { amount: number; record_date: string }) =>
  sendPayment(repayAction(id), payment, (body) =>
    request('POST /debts/:id/repay', { params: { id }, body }),
  );

export const settlePlan = (id: number, period: number, payment: { record_date: string }) =>
  sendPayment(`debt-plan-${period}`, payment, (body) =>
    request('POST /debts/:id/plans/:period/settle', { params: { id, period }, body }),
  );
