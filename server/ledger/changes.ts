import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { renewRequests } from '../reminders/requests.ts';
import { toPositiveCents } from '../values/cents.ts';
import { reachableAccount } from './accounts.ts';
import { type RecordType, rebook } from './bookings.ts';
import { requireCategory } from './categories.ts';
import { yuanValue } from './entries.ts';
import { currencyOf, requireRecord, type StoredRecord } from './records.ts';
import { refundedOf, requireRoomForRefund } from './refunds.ts';
import { forgetRemark, indexRemark } from './search.ts';

export interface RecordChanges {
  type?: string;
  amount?: number;
  record_date?: string;
  remark?: string;
  category_id?: number | null;
  account_id?: number | null;
  to_account_id?: number | null;
  card_id?: number | null;
  currency?: string;
  fx_rate?: number | null;
}

/** Changes what is given of an entry and leaves the rest; null and "" clear. */
export function updateRecord(db: Database, user: User, id: number, changes: RecordChanges) {
  db.transaction(() => {
    const record = requireRecord(db, user, id);
    if (record.voided_at) throw new Refusal(400, '这笔账已经作废了，先恢复再改');
    const refunded = refundedOf(db, id);
    const next = {
      type: changedType(record, changes.type, refunded),
      amount: changes.amount === undefined ? record.amount : toPositiveCents(changes.amount),
      record_date: changes.record_date ?? record.record_date,
      remark: changes.remark?.trim() ?? record.remark,
      category_id: changed(record.category_id, changes.category_id),
      account_id: changedAccount(db, user, record.account_id, changes.account_id),
      to_account_id: changedAccount(db, user, record.to_account_id, changes.to_account_id),
      card_id: changed(record.card_id, changes.card_id),
      ...(changes.currency === undefined
        ? { currency: record.currency, fx_rate: record.fx_rate }
        : currencyOf(changes.currency, changes.fx_rate)),
    };
    if (next.amount < refunded) throw new Refusal(400, '这笔账退过款，金额不能比退款少');
    if (record.refund_of !== null) {
      requireRoomForRefund(db, record.refund_of, next.amount - record.amount);
    }
    const keepsCurrency = next.currency === record.currency && next.fx_rate === record.fx_rate;
    if (!keepsCurrency && (refunded || record.refund_of !== null)) {
      throw new Refusal(400, '退过款的账，币种和汇率不能换');
    }
    if (next.category_id !== record.category_id || next.type !== record.type) {
      requireCategory(db, user.familyId, { ...next, book: record.book });
    }
    if (next.card_id !== record.card_id && next.card_id !== null) {
      throw new Refusal(404, '没有这张卡');
    }
    forgetRemark(db, id);
    rebook(db, id, () =>
      db.run(
        `UPDATE records
            SET type = ?, amount = ?, currency = ?, fx_rate = ?, value = ?, record_date = ?,
                record_time = ? || substr(record_time, 11), remark = ?, category_id = ?,
                account_id = ?, to_account_id = ?, card_id = ?
          WHERE id = ?`,
        next.type,
        next.amount,
        next.currency,
        next.fx_rate,
        yuanValue(next.amount, next.fx_rate),
        next.record_date,
        next.record_date,
        next.remark,
        next.category_id,
        next.account_id,
        next.to_account_id,
        next.card_id,
        id,
      ),
    );
    indexRemark(db, id);
    if (record.confirm_status === 'pending') renewRequests(db, id);
  });
}

function changed<T>(old: T, next: T | undefined): T {
  return next === undefined ? old : next;
}

/** Only spending and income may turn into each other, and only while nothing was refunded. */
function changedType(record: StoredRecord, type: string | undefined, refunded: number): RecordType {
  if (type === undefined || type === record.type) return record.type;
  const free = record.type === 'expense' || record.type === 'income';
  if (free && !refunded && (type === 'expense' || type === 'income')) return type;
  throw new Refusal(400, '这笔账不能换成这个类型');
}

/** An entry may keep an account that is gone by now, but not get one. */
function changedAccount(db: Database, user: User, old: number | null, next?: number | null) {
  if (next === undefined || next === old) return old;
  const account = reachableAccount(db, user, next);
  if (next !== null && account === null) throw new Refusal(404, '没有这个账户');
  return account;
}
