import { money } from '../core/money';
import { request } from '../core/net/client';
import { bookOnce } from '../ledger/lostAnswers';

export interface Payment {
  /** A large one waits for another member and doesn't count yet. */
  confirm_status: 'pending' | (string & {});
}

/**
 * Books a payment; one, though the user tries again after a lost answer. The action has a name of its
 * own on each thing that is paid on; `what` names a payment that has no sum of its own.
 */
export const sendPayment = (
  action: string,
  path: string,
  body: { amount?: number; record_date: string },
  what = money(body.amount ?? 0),
): Promise<Payment> =>
  bookOnce(action, what, (client_key) =>
    request(path, { method: 'POST', body: { ...body, client_key } }),
  );
