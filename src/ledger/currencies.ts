import { money } from '../core/money';

/** The currencies that an entry can be in, the home currency first, each with the sign before its amounts. */
export const CURRENCY_SIGNS = { CNY: '¥', USD: '$', HKD: 'HK$', EUR: '€', JPY: '¥' };

export type Currency = keyof typeof CURRENCY_SIGNS;

export const CURRENCIES = Object.keys(CURRENCY_SIGNS) as Currency[];

/** The currency that an entry names; of one that the app doesn't know, yuan. */
export const currencyCalled = (code: string | null | undefined) =>
  CURRENCIES.find((each) => each === code) ?? 'CNY';

/** An amount with the sign of its currency. */
export const moneyIn = (currency: Currency, amount: number) =>
  money(amount).replace('¥', CURRENCY_SIGNS[currency]);

const HIGHEST_RATE = 1000;

/** Whether one unit of a foreign currency can be worth so many yuan. */
export const isRate = (rate: number) => rate > 0 && rate <= HIGHEST_RATE;
