import type { Database } from '../db/database.ts';

export type RecordType =
  'expense' | 'income' | 'refund' | 'transfer' | 'debt_in' | 'debt_out' | 'advance_back';

/** Whether a booked entry takes money out of its account or brings some in. */
const DIRECTION: Record<RecordType, 1 | -1> = {
  expense: -1,
  debt_out: -1,
  transfer: -1,
  income: 1,
  debt_in: 1,
  refund: 1,
  advance_back: 1,
};

interface Booked {
  family_id: number;
  book: string;
  type: RecordType;
  value: number;
  own_share: number | null;
  record_date: string;
  category_id: number | null;
  account_id: number | null;
  to_account_id: number | null;
  visibility: string;
  for_user_id: number | null;
  shared_by: string | null;
  payer_id: number;
  refunded_type: RecordType | null;
}

/** Makes a new entry count, unless it waits for another member. */
export function book(db: Database, id: number) {
  move(db, id, 1);
}

/** Changes an entry in any way; all that rests on booked entries follows. */
export function rebook(db: Database, id: number, change: () => void) {
  db.transaction(() => {
    move(db, id, -1);
    change();
    move(db, id, 1);
  });
}

/** Adds a booked entry to, or takes it out of, the balances, the totals and what members owe. */
function move(db: Database, id: number, sign: 1 | -1) {
  const entry = db.get<Booked>(
    `SELECT entry.family_id, entry.book, entry.type, entry.value, entry.own_share,
            entry.record_date, entry.category_id, entry.account_id, entry.to_account_id,
            entry.visibility, entry.for_user_id, entry.shared_by,
            coalesce(refunded.user_id, entry.user_id) AS payer_id, refunded.type AS refunded_type
       FROM records entry LEFT JOIN records refunded ON refunded.id = entry.refund_of
      WHERE entry.id = ? AND entry.voided_at IS NULL AND entry.confirm_status = 'confirmed'`,
    id,
  );
  if (!entry) return;
  moveBalance(db, entry.account_id, sign * DIRECTION[entry.type] * entry.value);
  moveBalance(db, entry.to_account_id, sign * entry.value);
  const kind = kindOf(entry);
  const amount = sign * (entry.own_share ?? entry.value);
  addToTotals(db, entry, kind, amount, sign);
  if (kind === 'expense') shareAmongMembers(db, entry, amount);
  if (kind === 'refund') shareAmongMembers(db, entry, -amount);
}

function moveBalance(db: Database, accountId: number | null, cents: number) {
  if (accountId === null) return;
  db.run('UPDATE accounts SET balance = balance + ? WHERE id = ?', cents, accountId);
}

/** A refund lowers spending only when what it refunds was spending. */
function kindOf({ type, refunded_type }: Booked) {
  if (type === 'refund') return refunded_type === 'expense' ? 'refund' : 'other';
  return type === 'expense' || type === 'income' ? type : 'other';
}

function addToTotals(db: Database, entry: Booked, kind: string, amount: number, count: number) {
  const periods = { day: entry.record_date, month: entry.record_date.slice(0, 7) };
  for (const [span, period] of Object.entries(periods)) {
    db.run(
      `INSERT INTO totals (family_id, book, span, period, kind, category_id, amount, count)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)
       ON CONFLICT DO UPDATE SET amount = amount + excluded.amount, count = count + excluded.count`,
      entry.family_id,
      entry.book,
      span,
      period,
      kind,
      entry.category_id ?? 0,
      amount,
      count,
    );
  }
}

/** What one member spent for another, or for all who lived here then, is owed to who paid. */
function shareAmongMembers(db: Database, entry: Booked, amount: number) {
  if (entry.book !== 'home' || entry.visibility === 'private') return;
  const bearers =
    entry.for_user_id === null
      ? (JSON.parse(entry.shared_by ?? '[]') as number[])
      : [entry.for_user_id];
  // The payer bears the odd cents.
  const part = Math.trunc(amount / bearers.length);
  for (const bearer of bearers) {
    if (bearer === entry.payer_id) continue;
    db.run(
      `INSERT INTO owed (family_id, debtor_id, creditor_id, amount) VALUES (?, ?, ?, ?)
       ON CONFLICT DO UPDATE SET amount = amount + excluded.amount`,
      entry.family_id,
      bearer,
      entry.payer_id,
      part,
    );
  }
}
