import type { Database } from '../db/database.ts';

/** What one person of a group owes another for one entry, in cents. */
export interface Debt {
  entry: number;
  /** Whose part of the entry it is about: the debtor, or who gets back what they gave too much. */
  sharer: number;
  creditor: number;
  debtor: number;
  amount: number;
  /** What is still to be given. */
  open: number;
  said_paid: 0 | 1;
}

/** What was given for a share one way or the other; a receipt counts while the entry that booked it does. */
const given = (sign: '>' | '<') =>
  `(SELECT coalesce(sum(abs(receipt.amount)), 0)
      FROM group_receipts receipt LEFT JOIN records ON records.id = receipt.record_id
     WHERE receipt.entry_id = share.entry_id AND receipt.person_id = share.person_id
       AND receipt.amount ${sign} 0 AND records.voided_at IS NULL)`;

/**
 * All debts of a group, also those that are settled, by entry. Who gave more than their part, as it was
 * lowered or refunded later, is owed the difference by who had paid.
 */
export function debtsOf(db: Database, groupId: number): Debt[] {
  const shares = db.all<{
    entry: number;
    payer: number;
    sharer: number;
    amount: number;
    given: number;
    returned: number;
    said_paid: 0 | 1;
    payer_said_paid: 0 | 1;
  }>(
    `SELECT entry.id AS entry, entry.payer_id AS payer, share.person_id AS sharer, share.amount,
            ${given('>')} AS given, ${given('<')} AS returned, share.said_paid,
            own.said_paid AS payer_said_paid
       FROM group_entries entry JOIN group_shares share ON share.entry_id = entry.id
            JOIN group_shares own ON own.entry_id = entry.id AND own.person_id = entry.payer_id
      WHERE entry.group_id = ? AND share.person_id <> entry.payer_id
      ORDER BY entry.id, share.person_id`,
    groupId,
  );
  return shares.flatMap(({ entry, payer, sharer, amount, given, returned, ...said }) => {
    const open = amount - given + returned;
    const back = Math.max(0, -open);
    const debts = [
      {
        ...{ entry, sharer, creditor: payer, debtor: sharer, amount },
        ...{ open: Math.max(0, open), said_paid: said.said_paid },
      },
      {
        ...{ entry, sharer, creditor: sharer, debtor: payer, amount: back + returned },
        ...{ open: back, said_paid: said.payer_said_paid },
      },
    ];
    // What is settled by itself is no debt: nothing came of it.
    return debts.filter((debt) => debt.amount !== 0 || debt.open !== 0);
  });
}

/** What each person paid and should bear, and what they are owed now (below 0: owe). */
export function balancesOf(db: Database, groupId: number) {
  const balances = new Map<number, { paid: number; share: number; net: number }>();
  const of = (person: number) => {
    const balance = balances.get(person) ?? { paid: 0, share: 0, net: 0 };
    balances.set(person, balance);
    return balance;
  };
  for (const { payer_id, net } of db.all<{ payer_id: number; net: number }>(
    'SELECT payer_id, sum(net) AS net FROM group_entries WHERE group_id = ? GROUP BY payer_id',
    groupId,
  )) {
    of(payer_id).paid = net;
  }
  for (const { person_id, amount } of db.all<{ person_id: number; amount: number }>(
    `SELECT person_id, sum(amount) AS amount
       FROM group_shares JOIN group_entries ON group_entries.id = entry_id
      WHERE group_id = ? GROUP BY person_id`,
    groupId,
  )) {
    of(person_id).share = amount;
  }
  for (const { creditor, debtor, open } of debtsOf(db, groupId)) {
    of(creditor).net += open;
    of(debtor).net -= open;
  }
  return balances;
}
