import { joinedParts } from '../../../src/core/joined.ts';
import type { Database } from '../../db/database.ts';
import { clash } from '../../http/clashes.ts';
import { Refusal } from '../../http/refusal.ts';
import { moneyText, toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { monthBudget } from './budget.ts';

/** A named part of the month's budget, stored in cents. */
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

function readPools(sent: readonly Pool[]): Pool[] {
  const pools = sent.map(({ name, amount }) => ({
    name: name.trim(),
    amount: toPositiveCents(amount),
  }));
  const names = new Set(pools.map(({ name }) => name));
  if (names.has('')) throw new Refusal(400, '每封都要有个名字');
  if (names.size < pools.length) throw new Refusal(400, '有两封的名字一样');
  return pools;
}

function troubleWith(pools: readonly Pool[], total: number): string | undefined {
  if (pools.length > MOST_POOLS) return `最多分成 ${MOST_POOLS} 封`;
  return sumOf(pools) > total ? `分装加起来超过了总额 ${moneyText(total)}` : undefined;
}

/**
 * Replaces the parts of the budget, given in yuan. Those that others have changed or added since they
 * were `seen` stay.
 */
export function setPools(
  db: Database,
  familyId: number,
  wanted: readonly Pool[],
  seen?: readonly Pool[],
) {
  const mine = readPools(wanted);
  const now = storedPools(db, familyId);
  const { parts, clashes } = joinedParts(seen ? readPools(seen) : now, mine, now);
  if (clashes.length > 0) {
    const facts = now.filter(({ name }) => clashes.includes(name));
    const texts = facts.map(({ name, amount }) => `「${name}」 ${moneyText(amount)}`);
    throw clash('分装', texts, poolsOf(db, familyId));
  }
  const total = toCents(monthBudget(db, familyId).total ?? 0);
  const trouble = troubleWith(parts, total);
  if (trouble) {
    // What fits by itself has met the parts of somebody else, which its user has to see.
    const status = troubleWith(mine, total) ? 400 : 409;
    throw new Refusal(status, trouble, poolsOf(db, familyId));
  }
  db.run('UPDATE families SET budget_pools = ? WHERE id = ?', JSON.stringify(parts), familyId);
}
