import type { NewInstallment } from '../../../contract/money';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { textOf } from '../../i18n/i18n';
import { sendPayment } from '../payments';

export const fetchInstallments = () => request('GET /installments');

const sendNew = createSendOnce('POST /installments');

/** Adds a plan; one, though the user tries again after a lost answer. */
export const createInstallment = (plan: NewInstallment) =>
  sendNew({ method: 'avg_capital', ...plan });

/** How the payments on a plan are named among those that may be tried again. */
export const payAction = (id: number) => `inst-pay-${id}`;

/** Pays the next period, which is named as the user saw it. */
export const payInstallment = (id: number, payment: { record_date: string; period_no: number }) =>
  sendPayment(
    payAction(id),
    payment,
    (body) => request('POST /installments/:id/pay', { params: { id }, body }),
    textOf([`第 ${payment.period_no} 期`, `Period ${payment.period_no}`]),
  );

export const deleteInstallment = (id: number) =>
  request('DELETE /installments/:id', { params: { id } });
