import type { Database } from '../db/database.ts';

/** What one person of a group owes another by now, in cents: the difference of both directions. */
export interface Debt {
  from: number;
  to: number;
  amount: number;
}

interface Sum {
  payer_id: number;
  person_id: number;
  amount: number;
  covered: number;
}

const sumsOf = (db: Database, groupId: number) =>
  db.all<Sum>(
    `SELECT group_sums.* FROM group_people CROSS JOIN group_sums ON payer_id = group_people.id
      WHERE group_id = ?`,
    groupId,
  );

/** The one debt that is left of what each of two people bears of the other's payments. */
function debtsIn(sums: readonly Sum[]): Debt[] {
  const owed = new Map<string, Debt>();
  for (const { payer_id, person_id, amount, covered } of sums) {
    if (payer_id === person_id) continue;
    const [from, to] = [payer_id, person_id].toSorted((one, other) => one - other) as [
      number,
      number,
    ];
    const debt = owed.get(`${from} ${to}`) ?? { from, to, amount: 0 };
    debt.amount += (amount - covered) * (payer_id === to ? 1 : -1);
    owed.set(`${from} ${to}`, debt);
  }
  return [...owed.values()]
    .filter(({ amount }) => amount !== 0)
    .map(({ from, to, amount }) =>
      amount > 0 ? { from, to, amount } : { from: to, to: from, amount: -amount },
    )
    .toSorted((one, other) => other.amount - one.amount || one.from - other.from);
}

/** Who in a group owes whom, the largest sum first. What was said to be paid is owed no more. */
export const debtsOf = (db: Database, groupId: number) => debtsIn(sumsOf(db, groupId));

/** The same of one person alone. */
export const debtsWith = (db: Database, personId: number) =>
  debtsIn(
    db.all<Sum>(
      `SELECT * FROM group_sums WHERE payer_id = ?1
       UNION ALL SELECT * FROM group_sums WHERE person_id = ?1 AND payer_id <> ?1`,
      personId,
    ),
  );

/** What each person paid and should bear, and what they are owed now (below 0: owe). */
export function balancesOf(db: Database, groupId: number) {
  const balances = new Map<number, { paid: number; share: number; net: number }>();
  const of = (person: number) => {
    const balance = balances.get(person) ?? { paid: 0, share: 0, net: 0 };
    balances.set(person, balance);
    return balance;
  };
  const sums = sumsOf(db, groupId);
  for (const { payer_id, person_id, amount } of sums) {
    of(payer_id).paid += amount;
    of(person_id).share += amount;
  }
  for (const { from, to, amount } of debtsIn(sums)) {
    of(from).net -= amount;
    of(to).net += amount;
  }
  return balances;
}
