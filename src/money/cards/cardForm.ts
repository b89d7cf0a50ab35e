import type { CardChanges, CreditCard, NewCard } from '../../../contract/money';
import { readSum } from '../../core/money';

/** What the user types of a card. */
export interface CardFields {
  name: string;
  bank: string;
  limit: string;
  billDay: string;
  repayDay: string;
  minPayment: string;
  /** Of a new card. */
  owed: string;
}

const textOf = (value: number | null) => (value === null ? '' : String(value));

export const newFields = (name = ''): CardFields => ({
  name,
  bank: '',
  limit: '0',
  billDay: '',
  repayDay: '',
  minPayment: '',
  owed: '',
});

export const fieldsOf = (card: CreditCard): CardFields => ({
  name: card.name,
  bank: card.bank,
  limit: textOf(card.credit_limit),
  billDay: textOf(card.bill_day),
  repayDay: textOf(card.repay_day),
  minPayment: textOf(card.min_payment),
  owed: '',
});

/** NaN for what is no number; an empty text reads as 0. */
const numberIn = (text: string) => (text.trim() ? readSum(text) : 0);

const numberOrNull = (text: string) =>
  text.trim() && Number.isFinite(numberIn(text)) ? numberIn(text) : null;

const detailsOf = ({ bank, billDay, repayDay, minPayment }: CardFields) => ({
  bank: bank.trim(),
  bill_day: numberOrNull(billDay),
  repay_day: numberOrNull(repayDay),
  min_payment: numberOrNull(minPayment),
});

export const newCardOf = (fields: CardFields): NewCard => ({
  name: fields.name.trim(),
  credit_limit: numberIn(fields.limit) || 0,
  owed: numberIn(fields.owed) || 0,
  ...detailsOf(fields),
});

/** What can't be a name or a limit stays as it was. */
export function changesOf(fields: CardFields): CardChanges {
  const limit = numberIn(fields.limit);
  return {
    ...(fields.name.trim() && { name: fields.name.trim() }),
    ...(Number.isFinite(limit) && { credit_limit: limit }),
    ...detailsOf(fields),
  };
}
