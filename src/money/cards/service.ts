import type { CardChanges, Paid } from '../../../contract/money';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { sendPayment } from '../payments';

export const fetchCards = () => request('GET /cards');

/** Adds a card; one, though the user tries again after a lost answer. */
export const createCard = createSendOnce('POST /cards');

export const updateCard = (id: number, body: CardChanges) =>
  request('PUT /cards/:id', { params: { id }, body });

export const deleteCard = (id: number) => request('DELETE /cards/:id', { params: { id } });

/** How what is booked on a card is named among payments that may be tried again. */
export const actionOn = (id: number, what: 'consume' | 'repay') => `card-${what}-${id}`;

export const consumeCard = (id: number, payment: Paid & { category_id: number | null }) =>
  sendPayment(actionOn(id, 'consume'), payment, (body) =>
    request('POST /cards/:id/consume', { params: { id }, body }),
  );

export const repayCard = (id: number, payment: Paid & { account_id: number | null }) =>
  sendPayment(actionOn(id, 'repay'), payment, (body) =>
    request('POST /cards/:id/repay', { params: { id }, body }),
  );
