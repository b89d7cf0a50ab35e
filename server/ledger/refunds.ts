import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { settleEven } from '../groups/payments.ts';
import { sharesOfRefund } from '../groups/shares.ts';
import { Refusal } from '../http/refusal.ts';
import { toPositiveCents, toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { addEntry, yuanValue } from './entries.ts';
import { requireRecord } from './records.ts';
import type { StoredRecord } from './storedRecord.ts';

/** With each change of an entry all its refunds are booked anew. */
const MOST_REFUNDS = 100;

/** Books money that came back for an entry; all refunds of it together can't exceed it. */
export function refundRecord(
  db: Database,
  user: User,
  form: { refund_of: number; amount: number; record_date: string; remark?: string },
) {
  return db.transaction(() => {
    const paid = requireRecord(db, user, form.refund_of);
    const amount = toPositiveCents(form.amount);
    requireRoom(db, paid, amount);
    const isFull = db.get(
      'SELECT 1 FROM records WHERE refund_of = ? LIMIT 1 OFFSET ?',
      paid.id,
      MOST_REFUNDS - 1,
    );
    if (isFull) throw new Refusal(400, '这里放不下更多了');
    const { id } = addEntry(
      db,
      user,
      {
        type: 'refund',
        amount,
        record_date: form.record_date,
        record_time: `${form.record_date}${wallTime().slice(10)}`,
        remark: form.remark?.trim() ?? '',
        refund_of: paid.id,
        book: paid.book,
        visibility: paid.visibility,
        currency: paid.currency,
        fx_rate: paid.fx_rate,
        category_id: paid.category_id,
        account_id: paid.account_id,
        to_account_id: paid.to_account_id,
        card_id: paid.card_id,
        debt_id: paid.debt_id,
        plan_id: paid.plan_id,
        period_no: paid.period_no,
        group_id: paid.group_id,
        for_user_id: paid.for_user_id,
        shared_by: paid.shared_by,
        ...sharesOfRefund(db, paid, yuanValue(amount, paid.fx_rate)),
      },
      false,
    );
    settleEven(db, id);
    return id;
  });
}

/** What already came back of an entry. */
export function refundedOf(db: Database, id: number): number {
  const refunds = db.get<{ amount: number | null }>(
    'SELECT sum(amount) AS amount FROM records WHERE refund_of = ? AND voided_at IS NULL',
    id,
  );
  return refunds?.amount ?? 0;
}

/** What already came back of an entry that the user may see, in its currency. */
export const refundedFor = (db: Database, user: User, id: number) => ({
  refunded: toYuan(refundedOf(db, requireRecord(db, user, id).id)),
});

/** The refunds of an entry that were voided along with it, not by themselves before. */
export const refundsVoidedWith = (db: Database, id: number) =>
  db.all<{ id: number }>('SELECT id FROM records WHERE refund_of = ? AND voided_with_paid = 1', id);

/** Refuses to let refunds of an entry give back so much more where that no longer fits. */
export function requireRoomForRefund(db: Database, paidId: number, more: number) {
  const paid = db.get<StoredRecord>('SELECT * FROM records WHERE id = ?', paidId);
  if (paid) requireRoom(db, paid, more);
}

function requireRoom(db: Database, paid: StoredRecord, amount: number) {
  if (paid.type !== 'expense' && paid.type !== 'debt_out') {
    throw new Refusal(400, '这一笔退不了款');
  }
  if (paid.voided_at) throw new Refusal(400, '原来那笔账已经作废了');
  if (paid.confirm_status !== 'confirmed') throw new Refusal(400, '原来那笔账还没入账');
  if (amount + refundedOf(db, paid.id) > paid.amount) {
    throw new Refusal(400, '退款加起来超过这笔账了');
  }
}
