import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { membersOf } from '../family/families.ts';
import { toYuan } from '../values/cents.ts';

interface Transfer {
  from: number;
  to: number;
  amount: number;
}

/**
 * Few payments after which everybody is even, given what each person is owed (below 0: owes). The
 * amounts add up to 0.
 */
export function evenOut(balances: Map<number, number>): Transfer[] {
  const open = new Map([...balances].filter(([, amount]) => amount !== 0));
  const transfers: Transfer[] = [];
  while (open.size > 1) {
    const { from, to, amount } = nextTransfer([...open]);
    transfers.push({ from, to, amount });
    for (const [person, change] of [
      [from, amount],
      [to, -amount],
    ] as const) {
      const rest = (open.get(person) ?? 0) + change;
      if (rest === 0) open.delete(person);
      else open.set(person, rest);
    }
  }
  return transfers;
}

/** A payment that makes two people even at once where there is one, else the largest. */
function nextTransfer(open: [person: number, amount: number][]): Transfer {
  const byAmount = open.toSorted(([, a], [, b]) => a - b);
  for (const [from, owes] of byAmount) {
    const match = owes < 0 && open.find(([, amount]) => amount === -owes);
    if (match) return { from, to: match[0], amount: -owes };
  }
  const [from, owes] = byAmount[0] ?? [0, 0];
  const [to, owed] = byAmount.at(-1) ?? [0, 0];
  return { from, to, amount: Math.min(-owes, owed) };
}

/** Who in the family should give money to whom for what they shared and paid for one another. */
export function settlementFor(db: Database, user: User) {
  const names = new Map(
    membersOf(db, user.familyId).map((member) => [member.user_id, member.nickname]),
  );
  if (names.size === 1) return { transfers: null, reason: 'single' as const };
  const balances = new Map<number, number>();
  const add = (person: number, amount: number) =>
    balances.set(person, (balances.get(person) ?? 0) + amount);
  for (const debt of db.all<{ debtor_id: number; creditor_id: number; amount: number }>(
    'SELECT debtor_id, creditor_id, amount FROM owed WHERE family_id = ?',
    user.familyId,
  )) {
    // What people who moved out owe or are owed is no longer the family's to settle.
    if (!names.has(debt.debtor_id) || !names.has(debt.creditor_id)) continue;
    add(debt.debtor_id, -debt.amount);
    add(debt.creditor_id, debt.amount);
  }
  const transfers = evenOut(balances).map(({ from, to, amount }) => ({
    fromId: from,
    toId: to,
    from: names.get(from) ?? '',
    to: names.get(to) ?? '',
    amount: toYuan(amount),
  }));
  return { transfers, reason: null };
}
