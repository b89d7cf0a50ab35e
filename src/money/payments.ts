import type { Payment } from '../../contract/money';
import { money } from '../core/money';
import { bookOnce } from '../ledger/lostAnswers';

/**
 * Books a payment; one, though the user tries again after a lost answer. The action has a name of its
 * own on each thing that is paid on; `what` names a payment that has no sum of its own.
 */
export const sendPayment = <Body extends { amount?: number; record_date: string }>(
  action: string,
  payment: Body,
  send: (body: Body & { client_key: string }) => Promise<Payment>,
  what = money(payment.amount ?? 0),
): Promise<Payment> => bookOnce(action, what, (client_key) => send({ ...payment, client_key }));
