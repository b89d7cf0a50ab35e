import type { Database } from '../db/database.ts';

/** What one person of a group owes another by now, in cents: the difference of both directions. */
export interface Debt {
  from: number;
  to: number;
  amount: number;
}

/** The sums of a group, or those of one person in it, as far as they are of two people. */
const OF_GROUP = `
  SELECT group_sums.* FROM group_people CROSS JOIN group_sums ON payer_id = group_people.id
   WHERE group_id = :id AND payer_id <> person_id`;
const OF_PERSON = `
  SELECT * FROM group_sums WHERE payer_id = :id AND person_id <> :id
  UNION ALL SELECT * FROM group_sums WHERE person_id = :id AND payer_id <> :id`;

/** The one debt that is left of what each of two people bears of the other's payments, the largest first. */
const debtsIn = (db: Database, sums: string, id: number) =>
  db.all<Debt>(
    `SELECT iif(balance > 0, other, one) AS "from", iif(balance > 0, one, other) AS "to",
            abs(balance) AS amount
       FROM (SELECT min(payer_id, person_id) AS one, max(payer_id, person_id) AS other,
                    sum(iif(payer_id < person_id, amount - covered, covered - amount)) AS balance
               FROM (${sums}) GROUP BY one, other)
      WHERE balance <> 0 ORDER BY amount DESC, "from", "to"`,
    { id },
  );

/** Who in a group owes whom. What was said to be paid is owed no more. */
export const debtsOf = (db: Database, groupId: number) => debtsIn(db, OF_GROUP, groupId);

/** The same of one person alone. */
export const debtsWith = (db: Database, personId: number) => debtsIn(db, OF_PERSON, personId);

interface Balance {
  id: number;
  paid: number;
  share: number;
  net: number;
}

/** What each person paid and should bear, and what they are owed now (below 0: owe). */
export function balancesOf(db: Database, groupId: number) {
  const balances = db.all<Balance>(
    // What somebody bears of their own payments is in both sums of `net`.
    `SELECT id, sum(paid) AS paid, sum(share) AS share, sum(net) AS net
       FROM (SELECT payer_id AS id, amount AS paid, 0 AS share, amount - covered AS net
               FROM group_people CROSS JOIN group_sums ON payer_id = group_people.id
              WHERE group_id = :groupId
             UNION ALL
             SELECT person_id, 0, amount, covered - amount
               FROM group_people CROSS JOIN group_sums ON payer_id = group_people.id
              WHERE group_id = :groupId)
      GROUP BY id`,
    { groupId },
  );
  return new Map(balances.map((balance) => [balance.id, balance]));
}
