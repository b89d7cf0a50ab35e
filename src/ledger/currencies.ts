import type { Currency } from '../../contract/ledger';
import { money } from '../core/money';

/** The currencies that an entry can be in, the home currency first, each with the sign before its amounts. */
export const CURRENCY_SIGNS: Record<Currency, string> = {
  CNY: '¥',
  USD: '$',
  HKD: 'HK$',
  EUR: '€',
  JPY: '¥',
};

export const CURRENCIES = Object.keys(CURRENCY_SIGNS) as Currency[];

/** The currency that an entry names; of one that the app doesn't know, yuan. */
export const currencyCalled = (code: string | null | undefined) =>
  CURRENCIES.find((each) => each === code) ?? 'CNY';

/** An amount with the sign of its currency; yen say that they are none of the yuan beside them. */
export const moneyIn = (currency: Currency, amount: number) =>
  money(amount).replace('¥', currency === 'JPY' ? 'JP¥' : CURRENCY_SIGNS[currency]);

/** About what one unit is worth in yuan. */
const USUAL_RATES = { CNY: 1, USD: 7, HKD: 0.9, EUR: 8, JPY: 0.05 };

/** No rate is as far off as this; what was paid in all, or the rate of a hundred, is. */
const FAR = 5;

/** Whether one unit of a currency can be worth so many yuan. */
export const isRate = (rate: number, currency: Currency) =>
  rate > USUAL_RATES[currency] / FAR && rate < USUAL_RATES[currency] * FAR;
