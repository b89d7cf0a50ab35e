import type { Database } from '../db/database.ts';
import { addToRow } from '../db/rows.ts';
import { fitOwnShare, splitAnew } from '../groups/shares.ts';
import type { RecordType, StoredRecord } from './storedRecord.ts';
import { tagsOf } from './tags.ts';

/**
 * Whether a booked entry takes money out of its account or brings some in. In the account that it names
 * beside that one the money moves the other way.
 */
const DIRECTION: Record<RecordType, 1 | -1> = {
  expense: -1,
  debt_out: -1,
  transfer: -1,
  income: 1,
  debt_in: 1,
  refund: 1,
  advance_back: 1,
};

/** Whether an entry of a type brings money into its account. */
export const bringsIn = (type: RecordType) => DIRECTION[type] > 0;

interface Entry extends StoredRecord {
  /** Who paid: money that comes back lowers what they had spent, whoever notes it. */
  payer_id: number;
  refunded_type: RecordType | null;
  refunded_remark: string | null;
}

/** Makes a new entry count, unless it waits for another member. */
export function book(db: Database, id: number) {
  move(db, id, 1);
  splitAnew(db, id);
}

/** Changes an entry in any way; all that rests on booked entries follows. */
export function rebook(db: Database, id: number, change: () => void) {
  db.transaction(() => {
    // For whom and under which tags a refund counts stands in the entry that it refunds.
    const refunds = db.all<{ id: number }>('SELECT id FROM records WHERE refund_of = ?', id);
    const concerned = [id, ...refunds.map((refund) => refund.id)];
    for (const each of concerned) move(db, each, -1);
    change();
    fitOwnShare(db, id);
    for (const each of concerned) move(db, each, 1);
    splitAnew(db, id);
  });
}

/** Adds an entry to, or takes it out of, the balances, the totals and what members owe. */
function move(db: Database, id: number, sign: 1 | -1) {
  const entry = db.get<Entry>(
    `SELECT entry.*, coalesce(refunded.user_id, entry.user_id) AS payer_id,
            refunded.type AS refunded_type, refunded.remark AS refunded_remark
       FROM records entry LEFT JOIN records refunded ON refunded.id = entry.refund_of
      WHERE entry.id = ? AND entry.voided_at IS NULL`,
    id,
  );
  if (!entry) return;
  const isBooked = entry.confirm_status === 'confirmed';
  addToTagTotals(db, entry, isBooked, sign);
  if (!isBooked) return;
  moveBalance(db, entry.account_id, sign * DIRECTION[entry.type] * entry.value);
  moveBalance(db, entry.to_account_id, -sign * DIRECTION[entry.type] * entry.value);
  const kind = kindOf(entry);
  const amount = sign * (entry.own_share ?? entry.value);
  addToTotals(db, entry, kind, amount, sign);
  const shared = sign * (entry.author_share ?? entry.own_share ?? entry.value);
  if (kind === 'expense') shareAmongMembers(db, entry, shared);
  if (kind === 'refund') shareAmongMembers(db, entry, -shared);
  if (isRepayment(entry)) evenMembers(db, entry, amount);
}

function moveBalance(db: Database, accountId: number | null, cents: number) {
  if (accountId === null) return;
  db.run('UPDATE accounts SET balance = balance + ? WHERE id = ?', cents, accountId);
}

/** A refund lowers spending when what it refunds was spending; one of no entry is of a share in a group. */
function kindOf({ type, refund_of, refunded_type }: Entry) {
  if (type === 'refund') {
    return refund_of === null || refunded_type === 'expense' ? 'refund' : 'other';
  }
  return type === 'expense' || type === 'income' ? type : 'other';
}

/** The day and the month of an entry, which totals are kept for. */
const periodsOf = ({ record_date: day }: Entry) =>
  [
    ['day', day],
    ['month', day.slice(0, 7)],
  ] as const;

const isAtNight = ({ record_time }: Entry) => (record_time?.slice(11, 13) ?? '24') < '05';

function addToTotals(db: Database, entry: Entry, kind: string, amount: number, count: number) {
  for (const [span, period] of periodsOf(entry)) {
    addToRow(
      db,
      'totals',
      {
        family_id: entry.family_id,
        book: entry.book,
        span,
        period,
        kind,
        category_id: entry.category_id ?? 0,
        user_id: entry.payer_id,
        visibility: entry.visibility,
      },
      { amount, count, at_night: isAtNight(entry) ? count : 0 },
    );
  }
  // What the reports of this month and of those after it say is no longer so.
  db.run(
    'DELETE FROM monthly_reports WHERE family_id = ? AND month >= ?',
    entry.family_id,
    entry.record_date.slice(0, 7),
  );
}

function addToTagTotals(db: Database, entry: Entry, isBooked: boolean, sign: 1 | -1) {
  if (entry.book !== 'home') return;
  const kind = isBooked ? kindOf(entry) : 'other';
  const spent = { expense: 1, refund: -1, income: 0, other: 0 }[kind];
  const reader_id = entry.visibility === 'private' ? entry.user_id : 0;
  for (const tag of tagsOf(entry.refunded_remark ?? entry.remark)) {
    for (const [span, period] of periodsOf(entry)) {
      const key = { family_id: entry.family_id, tag, span, period, reader_id };
      addToRow(db, 'tag_totals', key, {
        spent: sign * spent * (entry.own_share ?? entry.value),
        count: isBooked ? sign : 0,
        listed: sign,
      });
      if (sign > 0) continue;
      // A word that nobody's entry says any more is gone from here, too.
      db.run(
        `DELETE FROM tag_totals
          WHERE family_id = :family_id AND tag = :tag AND span = :span AND period = :period
            AND reader_id = :reader_id AND listed = 0`,
        key,
      );
    }
  }
}

/** What one member spent for another, or for all who lived here then, is owed to who paid. */
function shareAmongMembers(db: Database, entry: Entry, amount: number) {
  if (entry.book !== 'home' || entry.visibility === 'private') return;
  const bearers =
    entry.for_user_id === null
      ? (JSON.parse(entry.shared_by ?? '[]') as number[])
      : [entry.for_user_id];
  // The payer bears the odd cents.
  const part = Math.trunc(amount / bearers.length);
  for (const bearer of bearers) {
    if (bearer !== entry.payer_id) owe(db, entry.family_id, bearer, entry.payer_id, part);
  }
}

/** Whether money went from one member to another to get even; on debts, cards and plans it goes to others. */
const isRepayment = ({ type, refunded_type, debt_id, card_id, plan_id, for_user_id }: Entry) =>
  debt_id === null &&
  card_id === null &&
  plan_id === null &&
  for_user_id !== null &&
  ['debt_out', 'debt_in'].includes(refunded_type ?? type);

/** Who gave the money is owed as much more by who got it. */
function evenMembers(db: Database, entry: Entry, amount: number) {
  const { for_user_id: other, payer_id: self } = entry;
  if (other === null || entry.visibility === 'private') return;
  const given = entry.type === 'refund' ? -amount : amount;
  const gave = (entry.refunded_type ?? entry.type) === 'debt_out';
  if (gave) owe(db, entry.family_id, other, self, given);
  else owe(db, entry.family_id, self, other, given);
}

function owe(
  db: Database,
  family_id: number,
  debtor_id: number,
  creditor_id: number,
  amount: number,
) {
  addToRow(db, 'owed', { family_id, debtor_id, creditor_id }, { amount });
}
