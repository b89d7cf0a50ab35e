import type { Replies } from '../../../contract/replies';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { sendPayment } from '../payments';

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
type Details = Pick<
  CreditCard,
  'name' | 'bank' | 'credit_limit' | 'bill_day' | 'repay_day' | 'min_payment'
>;

/** `owed`: what is owed on it already. */
export type NewCard = Details & { owed: number };

/** What is left out stays as it is; null clears. */
export type CardChanges = Omit<Details, 'name' | 'credit_limit'> &
  Partial<Pick<Details, 'name' | 'credit_limit'>>;

interface CardPayment {
  amount: number;
  record_date: string;
}

export const fetchCards = () => request<Replies['GET /cards']>('/cards');

/** Adds a card; one, though the user tries again after a lost answer. */
export const createCard: (card: NewCard) => Promise<void> = createSendOnce('/cards');

export const updateCard = (id: number, body: CardChanges) =>
  request(`/cards/${id}`, { method: 'PUT', body });

export const deleteCard = (id: number) => request(`/cards/${id}`, { method: 'DELETE' });

/** How what is booked on a card is named among payments that may be tried again. */
export const actionOn = (id: number, what: 'consume' | 'repay') => `card-${what}-${id}`;

export const consumeCard = (id: number, body: CardPayment & { category_id: number | null }) =>
  sendPayment(actionOn(id, 'consume'), `/cards/${id}/consume`, body);

export const repayCard = (id: number, body: CardPayment & { account_id: number | null }) =>
  sendPayment(actionOn(id, 'repay'), `/cards/${id}/repay`, body);
