import type { Currency } from '../../../contract/ledger';
import { readSum } from '../../core/money';
import { isRate } from '../currencies';

/** The money of an entry while it is typed. */
export interface MoneyForm {
  /** As typed, like the rate. */
  amount: string;
  currency: Currency;
  /** What one unit of a foreign currency is worth in yuan. */
  rate: string;
}

/** What has to be put right before the money can be recorded. */
export function mistakeIn({ amount, currency, rate }: MoneyForm): 'amount' | 'rate' | null {
  if (!(readSum(amount) > 0)) return 'amount';
  return currency !== 'CNY' && !isRate(Number(rate), currency) ? 'rate' : null;
}

/** The money as the server takes it: yuan go without their name. */
export const moneyOf = ({ amount, currency, rate }: MoneyForm) => ({
  amount: readSum(amount),
  ...(currency !== 'CNY' && { currency, fx_rate: Number(rate) }),
});
