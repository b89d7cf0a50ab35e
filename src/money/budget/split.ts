import { t } from '../../i18n/i18n';
import { amountIn, type TypedPool, typedPool } from './poolForm';

/** The parts that the steps propose, in per cent. Their names are the family's from then on. */
const BUDGET_SPLIT = [
  { part: 'food', pct: 35 },
  { part: 'household', pct: 15 },
  { part: 'transport', pct: 10 },
  { part: 'social', pct: 8 },
  { part: 'children', pct: 15 },
  { part: 'flexible', pct: 17 },
] as const;

export const FIXED_COSTS = ['rent', 'phone', 'utilities', 'property', 'car'] as const;

export type FixedCosts = Record<(typeof FIXED_COSTS)[number], string>;

/** What is typed, in yuan; 0 for whatever is no amount above it. */
export const amountOf = (typed: string) => Math.max(0, amountIn(typed) || 0);

export const isBelowZero = (typed: string) => Number(typed) < 0;

/** Divides what is left of an income after the fixed costs, in whole yuan that add up to it. */
export function proposedPools(income: string, fixed: Partial<FixedCosts>): TypedPool[] {
  const costs = Object.values(fixed).reduce((sum, typed) => sum + amountOf(typed), 0);
  const base = Math.floor(Math.max(0, amountOf(income) - costs));
  const shares = BUDGET_SPLIT.map(({ pct }) => Math.floor((base * pct) / 100));
  const rest = base - shares.reduce((sum, share) => sum + share, 0);
  return BUDGET_SPLIT.map(({ part }, at) =>
    typedPool(t(`sh2.bw.${part}`), (shares[at] ?? 0) + (at === BUDGET_SPLIT.length - 1 ? rest : 0)),
  );
}
