import type { PoolDraft } from '../../../contract/money';
import { money, readSum, roundCents } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

/** A part of the budget as it is typed. */
export interface TypedPool {
  /** Tells the rows apart while their names change. */
  key: number;
  name: string;
  amount: string;
}

let keys = 0;
export const typedPool = (name = '', amount: number | null = null): TypedPool => {
  keys += 1;
  return { key: keys, name, amount: amount === null ? '' : String(amount) };
};

/** The parts as the editor begins with them, with the one that was said in its place or behind them. */
export function rowsOf(
  pools: readonly PoolDraft[],
  told: { name: string; amount: number | null } | null,
): TypedPool[] {
  const rows = pools.map(({ name, amount }) =>
    typedPool(name, name === told?.name ? (told.amount ?? amount) : amount),
  );
  const isNew = told && !pools.some(({ name }) => name === told.name);
  if (isNew) rows.push(typedPool(told.name, told.amount));
  return rows.length > 0 ? rows : [typedPool()];
}

const isBlank = ({ name, amount }: TypedPool) => !name.trim() && !amount.trim();

const MANY_DECIMALS = /^\d*\.\d{3,}$/;

/** A typed amount in yuan, to the cent where it has more decimals; NaN for what is none. */
export const amountIn = (typed: string) =>
  MANY_DECIMALS.test(typed.trim()) ? roundCents(Number(typed) * 100) / 100 : readSum(typed);

/** What is typed, in yuan; what is no amount counts as nothing. */
export const typedSum = (rows: readonly TypedPool[]) =>
  rows.reduce((cents, { amount }) => cents + roundCents((amountIn(amount) || 0) * 100), 0) / 100;

/** The parts as they are sent, without rows that hold nothing. */
export const poolsOf = (rows: readonly TypedPool[]): PoolDraft[] =>
  rows
    .filter((row) => !isBlank(row))
    .map(({ name, amount }) => ({ name: name.trim(), amount: amountIn(amount) }));

/** What is wrong with the parts, if anything: all names first, then all amounts, then their sum. */
export function mistakeIn(rows: readonly TypedPool[], total: number): string | undefined {
  const pools = poolsOf(rows);
  const names = pools.map(({ name }) => name);
  if (names.includes('')) return t('sh2.budget.poolErrName');
  const again = names.find((name, at) => names.indexOf(name) < at);
  if (again !== undefined) return fill(t('sh2.budget.poolErrDup'), { name: again });
  const empty = pools.find(({ amount }) => !(amount > 0));
  if (empty) return fill(t('sh2.budget.poolErrAmount'), { name: empty.name });
  const sum = typedSum(rows);
  if (sum > total) {
    return fill(t('sh2.budget.poolErrOver'), { a: money(sum), b: money(total) });
  }
  return undefined;
}
