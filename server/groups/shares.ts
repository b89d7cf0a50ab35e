import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import type { StoredRecord } from '../ledger/storedRecord.ts';

/** An amount in cents in so many equal parts; the first ones take the odd cents. */
export function evenParts(amount: number, count: number): number[] {
  const part = Math.trunc(amount / count);
  const odd = amount - part * count;
  return Array.from({ length: count }, (_, at) => part + (at < Math.abs(odd) ? Math.sign(odd) : 0));
}

interface GroupEntry {
  id: number;
  payer_id: number;
  value: number;
  is_even: 0 | 1;
}

/** Somebody else's part of an entry; `counted` when it is spending of the payer's household at once. */
interface Sharer {
  person_id: number;
  counted: 0 | 1;
}

const entryOf = (db: Database, recordId: number) =>
  db.get<GroupEntry>('SELECT * FROM group_entries WHERE record_id = ?', recordId);

const sharersOf = (db: Database, { id, payer_id }: GroupEntry) =>
  db.all<Sharer>(
    `SELECT person_id, counted FROM group_shares
      WHERE entry_id = ? AND person_id <> ? ORDER BY person_id`,
    id,
    payer_id,
  );

/** What of a sum the ledger of its author keeps: their own part, and with it those of their household. */
export function sharesAtHome(
  value: number,
  own: number,
  others: readonly Pick<Sharer, 'counted'>[],
) {
  const parts = evenParts(value - own, others.length || 1);
  const counted = others.map(({ counted }, at) => (counted ? (parts[at] ?? 0) : 0));
  return { author_share: own, own_share: counted.reduce((sum, part) => sum + part, own) };
}

/**
 * The parts of the author and of their household in what comes back of a group entry; null for others. All
 * refunds together give back just what the same sum gives at once.
 */
export function sharesOfRefund(db: Database, paid: StoredRecord, value: number, refundId = 0) {
  if (paid.own_share === null) return { own_share: null, author_share: null };
  const before = db.get<{ value: number; own: number; author: number }>(
    `SELECT coalesce(sum(value), 0) AS value, coalesce(sum(own_share), 0) AS own,
            coalesce(sum(author_share), 0) AS author
       FROM records WHERE refund_of = ? AND voided_at IS NULL AND id <> ?`,
    paid.id,
    refundId,
  ) ?? { value: 0, own: 0, author: 0 };
  const part = (share: number, given: number) =>
    Math.round((share * (before.value + value)) / (paid.value || 1)) - given;
  return {
    own_share: part(paid.own_share, before.own),
    author_share: part(paid.author_share ?? paid.own_share, before.author),
  };
}

/** Has the parts of the author's household follow the amount of a group entry, or of a refund, before it is booked again. */
export function fitOwnShare(db: Database, recordId: number) {
  const record = db.get<StoredRecord>('SELECT * FROM records WHERE id = ?', recordId);
  if (record?.refund_of && record.own_share !== null) {
    const paid = db.get<StoredRecord>('SELECT * FROM records WHERE id = ?', record.refund_of);
    if (paid) updateRow(db, 'records', recordId, sharesOfRefund(db, paid, record.value, recordId));
    return;
  }
  const entry = record?.group_id ? entryOf(db, recordId) : undefined;
  if (!record || !entry || record.value === entry.value) return;
  const others = sharersOf(db, entry);
  const own = entry.is_even
    ? (evenParts(record.value, others.length + 1)[0] ?? 0)
    : Math.round(((record.author_share ?? 0) * record.value) / entry.value);
  updateRow(db, 'records', recordId, sharesAtHome(record.value, own, others));
}

/**
 * Splits a group entry anew among the same people when its amount, or what came back of it, has
 * changed; anything else leaves their parts as they are.
 */
export function splitAnew(db: Database, recordId: number) {
  const changed = db.get<Pick<StoredRecord, 'id' | 'group_id' | 'refund_of'>>(
    `SELECT id, refund_of, coalesce(group_id, (SELECT group_id FROM records paid
                                                WHERE paid.id = records.refund_of)) AS group_id
       FROM records WHERE id = ?`,
    recordId,
  );
  const entry = changed?.group_id ? entryOf(db, changed.refund_of ?? changed.id) : undefined;
  if (!changed || !entry) return;
  const paid = db.get<StoredRecord & { back: number; own_back: number; author_back: number }>(
    `SELECT paid.*, coalesce(sum(refund.value), 0) AS back,
            coalesce(sum(refund.own_share), 0) AS own_back,
            coalesce(sum(refund.author_share), 0) AS author_back
       FROM records paid LEFT JOIN records refund
            ON refund.refund_of = paid.id AND refund.voided_at IS NULL
      WHERE paid.id = ?`,
    changed.refund_of ?? changed.id,
  );
  if (!paid) return;
  const counts = paid.voided_at === null && paid.confirm_status === 'confirmed';
  const net = counts ? paid.value - paid.back : 0;
  const atHome = counts ? (paid.own_share ?? 0) - paid.own_back : 0;
  const own = counts ? (paid.author_share ?? 0) - paid.author_back : 0;
  const set = (personId: number, amount: number) =>
    db.run(
      `UPDATE group_shares SET amount = :amount
        WHERE entry_id = :entryId AND person_id = :personId AND amount <> :amount`,
      { amount, entryId: entry.id, personId },
    );
  set(entry.payer_id, own);
  const others = sharersOf(db, entry);
  for (const [counted, amount] of [
    [1, atHome - own],
    [0, net - atHome],
  ] as const) {
    const people = others.filter((other) => other.counted === counted);
    const parts = evenParts(amount, people.length || 1);
    people.forEach(({ person_id }, at) => {
      set(person_id, parts[at] ?? 0);
    });
  }
  updateRow(db, 'group_entries', entry.id, {
    value: paid.value,
    net,
    record_date: paid.record_date,
    remark: paid.remark,
  });
}
