import type { Replies } from '../../../contract/replies';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { textOf } from '../../i18n/i18n';
import { sendPayment } from '../payments';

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

export const fetchInstallments = () => request<Replies['GET /installments']>('/installments');

const sendNew = createSendOnce('/installments');

/** Adds a plan; one, though the user tries again after a lost answer. */
export const createInstallment = (plan: NewInstallment) =>
  sendNew({ method: 'avg_capital', ...plan });

/** How the payments on a plan are named among those that may be tried again. */
export const payAction = (id: number) => `inst-pay-${id}`;

/** Pays the next period, which is named as the user saw it. */
export const payInstallment = (id: number, body: { record_date: string; period_no: number }) =>
  sendPayment(
    payAction(id),
    `/installments/${id}/pay`,
    body,
    textOf([`第 ${body.period_no} 期`, `Period ${body.period_no}`]),
  );

export const deleteInstallment = (id: number) =>
  request(`/installments/${id}`, { method: 'DELETE' });
