import type { CreditCard } from '../../../contract/money';
import { MONTHS } from '../../i18n/days';
import { t, textOf } from '../../i18n/i18n';

/** How much of its limit is used, in whole per cent. */
export const usedPercent = ({ credit_limit, current_balance }: CreditCard) =>
  credit_limit > 0
    ? Math.min(Math.max(Math.round((current_balance / credit_limit) * 100), 0), 100)
    : 0;

/** A day of the month. */
export const dayOfMonthText = (day: number | null) =>
  day === null ? t('sh.card.notSet') : textOf([`${day}号`, String(day)]);

/** By when a card is to be repaid: "03.20". */
export const dueText = ({ due_day, repay_day }: CreditCard) =>
  due_day === null ? dayOfMonthText(repay_day) : monthAndDay(due_day);

/** "03.20", in English "Mar 20": there the other would read as a sum. Other texts come back as they are. */
export function monthAndDay(text: string): string {
  const [, month = '', day = ''] = /^\d{4}-(\d\d)-(\d\d)/.exec(text) ?? [];
  return month ? textOf([`${month}.${day}`, `${MONTHS[Number(month) - 1]} ${Number(day)}`]) : text;
}

/** What all cards owe together, and what is left of their limits. */
export function totalsOf(cards: readonly CreditCard[]) {
  const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);
  const owed = sum(cards.map(({ current_balance }) => current_balance));
  return { owed, available: sum(cards.map(({ credit_limit }) => credit_limit)) - owed };
}
