import { request } from '../core/net/client';
import { actionClientKey, clearActionKey } from '../ledger/clientKeys';

export interface Payment {
  /** A large one waits for another member and doesn't count yet. */
  confirm_status: 'pending' | (string & {});
}

/**
 * Books a payment; one, though the user tries again after a lost answer. The action has a name of its
 * own on each thing that is paid on.
 */
export async function sendPayment(action: string, path: string, body: object): Promise<Payment> {
  const payment = await request<Payment>(path, {
    method: 'POST',
    body: { ...body, client_key: actionClientKey(action) },
  });
  clearActionKey(action);
  return payment;
}
