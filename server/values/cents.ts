import { Refusal } from '../http/refusal.ts';

const MAX_YUAN = 99_999_999.99;

/** Amounts are stored as whole cents; calls carry yuan. Refuses what is no amount of money. */
export function toCents(yuan: number): number {
  if (!Number.isFinite(yuan) || Math.abs(yuan) > MAX_YUAN)
    throw new Refusal(400, '金额不对，请检查一下');
  return Math.round(Number(`${yuan}e2`));
}

export function toYuan(cents: number): number {
  return cents / 100;
}
