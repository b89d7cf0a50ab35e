import type { Database } from '../db/database.ts';
import type { StoredRecord } from '../ledger/storedRecord.ts';

/** An amount in cents in so many equal parts; the first ones take the odd cents. */
export function evenParts(amount: number, count: number): number[] {
  const part = Math.trunc(amount / count);
  const odd = amount - part * count;
  return Array.from({ length: count }, (_, at) => part + (at < Math.abs(odd) ? Math.sign(odd) : 0));
}

/**
 * What a row `entry` of the ledger leaves to its author's household, in cents of yuan: without the shares
 * of others, and less what came back of it.
 */
export const SHARE_LEFT = `
  (coalesce(entry.own_share, entry.value) - coalesce(
    (SELECT sum(coalesce(refund.own_share, refund.value)) FROM records refund
      WHERE refund.refund_of = entry.id AND refund.voided_at IS NULL), 0))`;

interface GroupEntry {
  id: number;
  payer_id: number;
  value: number;
  is_even: 0 | 1;
}

const entryOf = (db: Database, recordId: number) =>
  db.get<GroupEntry>('SELECT * FROM group_entries WHERE record_id = ?', recordId);

/**
 * The author's own part of what comes back of a group entry; null for others. All refunds together give
 * back just what the same sum gives at once.
 */
export function ownShareOfRefund(db: Database, paid: StoredRecord, amount: number, refundId = 0) {
  if (paid.own_share === null) return null;
  const before = db.get<{ amount: number; own: number }>(
    `SELECT coalesce(sum(amount), 0) AS amount, coalesce(sum(own_share), 0) AS own
       FROM records WHERE refund_of = ? AND voided_at IS NULL AND id <> ?`,
    paid.id,
    refundId,
  ) ?? { amount: 0, own: 0 };
  return Math.round((paid.own_share * (before.amount + amount)) / paid.amount) - before.own;
}

/** Has the author's own part of a group entry, or of a refund, follow its amount, before it is booked again. */
export function fitOwnShare(db: Database, recordId: number) {
  const record = db.get<StoredRecord>('SELECT * FROM records WHERE id = ?', recordId);
  if (record?.refund_of && record.own_share !== null) {
    const paid = db.get<StoredRecord>('SELECT * FROM records WHERE id = ?', record.refund_of);
    const own = paid && ownShareOfRefund(db, paid, record.amount, recordId);
    db.run('UPDATE records SET own_share = ? WHERE id = ?', own ?? null, recordId);
    return;
  }
  const entry = record?.group_id ? entryOf(db, recordId) : undefined;
  if (!record || !entry || record.value === entry.value) return;
  const sharers = sharesOf(db, entry.id).length;
  const ownShare = entry.is_even
    ? evenParts(record.value, sharers)[0]
    : Math.round(((record.own_share ?? 0) * record.value) / entry.value);
  db.run('UPDATE records SET own_share = ? WHERE id = ?', ownShare ?? 0, recordId);
}

const sharesOf = (db: Database, entryId: number) =>
  db.all<{ person_id: number; amount: number }>(
    'SELECT person_id, amount FROM group_shares WHERE entry_id = ? ORDER BY person_id',
    entryId,
  );

/**
 * Splits a group entry anew among the same people when its amount, or what came back of it, has
 * changed; anything else leaves their parts as they are, so that whoever has settled stays settled.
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
  const paid = db.get<StoredRecord & { back: number; own_back: number }>(
    `SELECT paid.*, coalesce(sum(refund.value), 0) AS back,
            coalesce(sum(refund.own_share), 0) AS own_back
       FROM records paid LEFT JOIN records refund
            ON refund.refund_of = paid.id AND refund.voided_at IS NULL
      WHERE paid.id = ?`,
    changed.refund_of ?? changed.id,
  );
  if (!paid) return;
  const counts = paid.voided_at === null && paid.confirm_status === 'confirmed';
  const net = counts ? paid.value - paid.back : 0;
  const own = counts ? (paid.own_share ?? 0) - paid.own_back : 0;
  const shares = sharesOf(db, entry.id);
  const others = shares.filter(({ person_id }) => person_id !== entry.payer_id);
  const isSame =
    shares.reduce((sum, { amount }) => sum + amount, 0) === net &&
    shares.find(({ person_id }) => person_id === entry.payer_id)?.amount === own;
  if (!isSame) {
    const parts = evenParts(net - own, others.length || 1);
    // Who said that they had paid meant another sum.
    const set = (personId: number, amount: number) =>
      db.run(
        'UPDATE group_shares SET amount = ?, said_paid = 0 WHERE entry_id = ? AND person_id = ?',
        amount,
        entry.id,
        personId,
      );
    set(entry.payer_id, own);
    others.forEach(({ person_id }, at) => {
      set(person_id, parts[at] ?? 0);
    });
  }
  db.run(
    'UPDATE group_entries SET value = ?, net = ?, record_date = ?, remark = ? WHERE id = ?',
    paid.value,
    net,
    paid.record_date,
    paid.remark,
    entry.id,
  );
}
