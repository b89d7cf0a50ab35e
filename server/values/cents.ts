import { roundCents } from '../../src/core/money.ts';
import { Refusal } from '../http/refusal.ts';

export const MAX_CENTS = 99_999_999_99;

/** Amounts are stored as whole cents; calls carry yuan. Refuses what is no amount of money. */
export function toCents(yuan: number): number {
  const cents = roundCents(yuan * 100);
  if (!Number.isFinite(cents) || Math.abs(cents) > MAX_CENTS)
    throw new Refusal(400, '金额不对，请检查一下');
  return cents;
}

/** As `toCents`, for amounts that make sense above 0 only. */
export function toPositiveCents(yuan: number): number {
  const cents = toCents(yuan);
  if (cents <= 0) throw new Refusal(400, '金额要大于 0');
  return cents;
}

export function toYuan(cents: number): number {
  return cents / 100;
}

const FORMAT = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2 });

/** An amount as people read it: "¥1,200.00". */
export function moneyText(cents: number): string {
  return `${cents < 0 ? '-' : ''}¥${FORMAT.format(toYuan(Math.abs(cents)))}`;
}
