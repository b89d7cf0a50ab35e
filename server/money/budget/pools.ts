import type { Database } from '../../db/database.ts';
import { Refusal } from '../../http/refusal.ts';
import { moneyText, toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { monthBudget } from './budget.ts';

/** A named part of the month's budget, in cents. */
interface Pool {
  name: string;
  amount: number;
}

const MOST_POOLS = 6;

const sumOf = (pools: readonly Pool[]) => pools.reduce((sum, { amount }) => sum + amount, 0);

function storedPools(db: Database, familyId: number): Pool[] {
  const family = db.get<{ pools: string }>(
    'SELECT budget_pools AS pools FROM families WHERE id = ?',
    familyId,
  );
  return JSON.parse(family?.pools ?? '[]');
}

/** The parts of the budget as this month's spending has used them up, one after the other. */
export function poolsOf(db: Database, familyId: number) {
  const { spent = 0, total = null } = monthBudget(db, familyId);
  const stored = storedPools(db, familyId);
  let left = Math.max(0, toCents(spent));
  const pools = stored.map(({ name, amount }) => {
    const taken = Math.min(left, amount);
    left -= taken;
    return {
      name,
      amount: toYuan(amount),
      spent: toYuan(taken),
      remain: toYuan(amount - taken),
      used: taken === amount,
    };
  });
  const allocated = sumOf(stored);
  return {
    pools,
    current: pools.find(({ used }) => !used)?.name ?? '',
    allocated: toYuan(allocated),
    unallocated: total === null ? null : toYuan(toCents(total) - allocated),
    limits: { maxPools: MOST_POOLS },
  };
}

/** Replaces all parts of the budget. */
export function setPools(
  db: Database,
  familyId: number,
  wanted: readonly { name: string; amount: number }[],
) {
  const pools = wanted.map(({ name, amount }) => ({
    name: name.trim(),
    amount: toPositiveCents(amount),
  }));
  const names = new Set(pools.map(({ name }) => name));
  if (names.has('')) throw new Refusal(400, '每封都要有个名字');
  if (names.size < pools.length) throw new Refusal(400, '有两封的名字一样');
  if (pools.length > MOST_POOLS) throw new Refusal(400, `最多分成 ${MOST_POOLS} 封`);
  const total = toCents(monthBudget(db, familyId).total ?? 0);
  if (sumOf(pools) > total) {
    throw new Refusal(400, `分装加起来超过了总额 ${moneyText(total)}`);
  }
  db.run('UPDATE families SET budget_pools = ? WHERE id = ?', JSON.stringify(pools), familyId);
}
