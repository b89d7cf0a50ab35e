import type { Database } from '../db/database.ts';

/** What one person of a group owes another for one entry, in cents. */
export interface Debt {
  entry: number;
  creditor: number;
  debtor: number;
  /** The debtor's part of the entry. */
  amount: number;
  /** What has not come back of it; below 0 when too much did. */
  open: number;
  said_paid: 0 | 1;
}

/** A receipt counts while the entry that booked it does. */
const BACK = `(SELECT coalesce(sum(receipt.amount), 0)
                 FROM group_receipts receipt LEFT JOIN records ON records.id = receipt.record_id
                WHERE receipt.entry_id = share.entry_id AND receipt.person_id = share.person_id
                  AND records.voided_at IS NULL)`;

/** All debts of a group, also those that are settled, by entry. */
export const debtsOf = (db: Database, groupId: number) =>
  db.all<Debt>(
    `SELECT entry.id AS entry, entry.payer_id AS creditor, share.person_id AS debtor, share.amount,
            share.amount - ${BACK} AS open, share.said_paid
       FROM group_entries entry JOIN group_shares share ON share.entry_id = entry.id
      WHERE entry.group_id = ? AND share.person_id <> entry.payer_id
      ORDER BY entry.id, share.person_id`,
    groupId,
  );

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
