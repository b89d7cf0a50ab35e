import { readSum } from '../../core/money';

/** The key of what is wrong with a typed balance, if anything. */
export function balanceMistake(text: string): string | undefined {
  if (text.trim().startsWith('-')) return 'sh.acc.balanceNegative';
  return Number.isNaN(readSum(text)) ? 'sh.acc.amountInvalid' : undefined;
}
