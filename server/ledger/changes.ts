/*
 * Edits a ledger entry: the given changes are laid over the stored row, checked as a whole, and
 * only then written. The small helpers each settle one field or pair of fields from its old and
 * new value, where undefined means unchanged and null is a value of its own. The write happens
 * inside two wrappers, for the payment that the entry makes and for the balances, totals and debts
 * resting on it, as both need the state before and after. Search, settling and requests to confirm
 * follow once the new row is stored.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { settleEven } from '../groups/payments.ts';
import { Refusal } from '../http/refusal.ts';
import { requireCard } from '../money/cards/cards.ts';
import { askToConfirm, closeRequests, renewRequests } from '../reminders/requests.ts';
import { toPositiveCents } from '../values/cents.ts';
import { reachableAccount } from './accounts.ts';
import { rebook } from './bookings.ts';
import { requireCategory } from './categories.ts';
import { needsConsent, yuanValue } from './entries.ts';
import { changePayment, requireOpenPeriod } from './obligations.ts';
import type { RecordChanges } from './recordShapes.ts';
import { currencyOf, memberOrNone, requireRecord } from './records.ts';
import { refundedOf, requireRoomForRefund } from './refunds.ts';
import { forgetRemark, indexRemark } from './search.ts';
import type { RecordType, StoredRecord } from './storedRecord.ts';
import { requireRoomForTags } from './tags.ts';

/**
 * Changes what is given of an entry and leaves the rest; null and "" clear. An amount that thereby
 * becomes too large for one to decide waits for another member.
 */
export function updateRecord(db: Database, user: User, id: number, changes: RecordChanges) {
  db.transaction(() => {
    const record = requireRecord(db, user, id);
    if (record.voided_at) throw new Refusal(400, '这笔账已经作废了，先恢复再改');
    const refunded = refundedOf(db, id);
    const type = changedType(record, changes.type, refunded);
    // Holds every editable column, changed or not, since it is written back whole; the satisfies
    // clause stops the build if a field of RecordChanges is left out. When only the currency is
    // given, the old rate isn't carried over, as it belonged to the old currency.
    const next = {
      type,
      amount: changes.amount === undefined ? record.amount : toPositiveCents(changes.amount),
      record_date: changes.record_date ?? record.record_date,
      remark: changes.remark?.trim() ?? record.remark,
      category_id: changed(record.category_id, changes.category_id),
      ...paidWith(type, record, {
        account_id: changedAccount(db, user, record.account_id, changes.account_id),
        card_id: changed(record.card_id, changes.card_id),
      }),
      to_account_id: changedAccount(db, user, record.to_account_id, changes.to_account_id),
      visibility: changes.visibility ?? record.visibility,
      for_user_id:
        changes.for_user_id === undefined
          ? record.for_user_id
          : memberOrNone(db, user, changes.for_user_id),
      ...(changes.currency === undefined && changes.fx_rate === undefined
        ? { currency: record.currency, fx_rate: record.fx_rate }
        : currencyOf(changes.currency ?? record.currency, changes.fx_rate)),
    } satisfies Pick<StoredRecord, keyof RecordChanges>;
    const keepsPeople =
      next.visibility === record.visibility && next.for_user_id === record.for_user_id;
    if (!keepsPeople && record.user_id !== user.id) {
      throw new Refusal(403, '给谁看、为谁花，只有记这笔的人能改');
    }
    // Both are cents in the entry's own currency: with 30 refunded of 50, an amount of 29 is
    // refused.
    if (next.amount < refunded) throw new Refusal(400, '这笔账退过款，金额不能比退款少');
    // Only the growth needs room, as the refund's old amount is already counted: from 50 to 50.01
    // that is one cent.
    if (record.refund_of !== null) {
      requireRoomForRefund(db, record.refund_of, next.amount - record.amount);
    }
    const keepsCurrency = next.currency === record.currency && next.fx_rate === record.fx_rate;
    const keepsCard = next.card_id === record.card_id;
    // Refunds are compared with the payment by their bare amounts, so neither side may change its
    // currency alone.
    const keepsAll = keepsCurrency && keepsPeople && keepsCard;
    if (!keepsAll && (refunded || record.refund_of !== null)) {
      throw new Refusal(400, '退过款的账，币种、汇率、信用卡和给谁看都不能换');
    }
    const value = yuanValue(next.amount, next.fx_rate);
    const status = changedStatus(db, user, record, next.visibility, value);
    // A waiting entry isn't booked, while its refunds would go on lowering the spending.
    if (status === 'pending' && refunded) {
      throw new Refusal(400, '这笔账退过款，要改成大额，先作废退款');
    }
    // More of one that was refunded, or less of its refund, pays the period again.
    if (value !== record.value) requireOpenPeriod(db, record.refund_of ?? id, record);
    // Checked only when it changes, so an entry can still be edited after its category is gone.
    if (next.category_id !== record.category_id || next.type !== record.type) {
      requireCategory(db, user.familyId, { ...next, book: record.book });
    }
    if (next.remark !== record.remark) requireRoomForTags(db, user.familyId, next.remark);
    if (!keepsCard && next.card_id !== null) requireCard(db, user.id, next.card_id);
    // Has to run while the row still holds the old remark; indexRemark comes after the write.
    forgetRemark(db, id);
    // The update must stay inside this callback: rebook takes out the entry and its refunds by
    // their stored values, runs it, and adds them again by the new ones. Outside, the wrong
    // figures would be subtracted. That is also why the refunds' category may change here.
    changePayment(db, record, () =>
      rebook(db, id, () => {
        // A new date replaces the first ten characters of record_time and keeps the time of day;
        // an entry without a time stays without one.
        updateRow(db, 'records', id, {
          ...next,
          value,
          record_time: record.record_time && next.record_date + record.record_time.slice(10),
          confirm_status: status,
        });
        // Refunds go along, unless somebody has filed them elsewhere.
        db.run(
          'UPDATE records SET category_id = :next WHERE refund_of = :id AND category_id IS :last',
          { next: next.category_id, id, last: record.category_id },
        );
      }),
    );
    indexRemark(db, id);
    settleEven(db, id);
    // An entry that waited already has its requests renewed, and one that starts to wait gets new
    // ones. Any other outcome closes them, such as a waiting entry turned private.
    if (status === 'pending') {
      if (record.confirm_status === 'pending') renewRequests(db, id);
      else askToConfirm(db, id);
    } else {
      closeRequests(db, id);
    }
  });
}

function changed<T>(old: T, next: T | undefined): T {
  return next === undefined ? old : next;
}

/** What was agreed to holds for amounts up to that; an entry that nobody else sees can't wait. */
function changedStatus(
  db: Database,
  user: User,
  record: StoredRecord,
  visibility: 'family' | 'private',
  value: number,
): StoredRecord['confirm_status'] {
  const { confirm_status: status, type } = record;
  // Lowering the amount doesn't release a waiting entry, not even below the threshold; only hiding
  // it does.
  if (status === 'pending') return visibility === 'private' ? 'confirmed' : status;
  // A private entry was never agreed to by anyone, so showing it to the family puts its full value
  // to the test.
  const agreed = record.visibility === 'family' && value <= record.value;
  const mayWait = (type === 'expense' || type === 'income') && record.group_id === null;
  if (status === 'rejected' || agreed || !mayWait) return status;
  return needsConsent(db, user.familyId, visibility, value) ? 'pending' : status;
}

/**
 * Only spending and income may turn into each other, and only while nothing was refunded. What people share in
 * a group stays spending.
 */
function changedType(record: StoredRecord, type: string | undefined, refunded: number): RecordType {
  if (type === undefined || type === record.type) return record.type;
  const free = record.type === 'expense' || record.type === 'income';
  const fits = type === 'expense' || (type === 'income' && record.group_id === null);
  if (free && !refunded && fits) return type;
  throw new Refusal(400, '这笔账不能换成这个类型');
}

type PaidWith = Pick<StoredRecord, 'account_id' | 'card_id'>;

/** Spending comes from an account or is on a card: whichever is new takes the place of the other. */
function paidWith(type: RecordType, old: PaidWith, next: PaidWith): PaidWith {
  if (type === 'income') return { ...next, card_id: null };
  if (type !== 'expense' || next.card_id === null || next.account_id === null) return next;
  // With both set, a new card wins, even over an account that is new as well. If only the account
  // is new, the card gives way.
  if (next.card_id !== old.card_id) return { ...next, account_id: null };
  return next.account_id === old.account_id ? next : { ...next, card_id: null };
}

/** An entry may keep an account that is gone by now, but not get one. */
function changedAccount(db: Database, user: User, old: number | null, next?: number | null) {
  // Returning the old account before it is looked up is what lets an entry keep one that can't be
  // reached any more.
  if (next === undefined || next === old) return old;
  const account = reachableAccount(db, user, next);
  if (next !== null && account === null) throw new Refusal(404, '没有这个账户');
  return account;
}
