import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { paymentBehind, settleEven, undoPayment, wasUndone } from '../groups/payments.ts';
import { Refusal } from '../http/refusal.ts';
import { askToConfirm, closeRequests } from '../reminders/requests.ts';
import { wallTime } from '../values/clock.ts';
import { rebook } from './bookings.ts';
import { changePayment, requireOpenPeriod } from './obligations.ts';
import { requireRecord } from './records.ts';
import { refundsVoidedWith, requireRoomForRefund } from './refunds.ts';
import { voidEntry } from './voiding.ts';

/**
 * Takes an entry out of the books, with its refunds; it stays in the list. Money that didn't come back from
 * somebody in a group after all is owed again.
 */
export function voidRecord(db: Database, user: User, id: number) {
  db.transaction(() => {
    const record = requireRecord(db, user, id);
    if (record.voided_at) throw new Refusal(400, '这笔账已经作废了');
    const payment = paymentBehind(db, id);
    // What was refunded is paid again.
    if (record.refund_of !== null) requireOpenPeriod(db, record.refund_of, record);
    if (payment) undoPayment(db, payment.id);
    else changePayment(db, record, () => voidEntry(db, id));
    settleEven(db, id);
  });
}

/** Makes a voided entry count again, with the refunds that were voided along with it. */
export function restoreRecord(db: Database, user: User, id: number) {
  db.transaction(() => {
    const record = requireRecord(db, user, id);
    if (!record.voided_at) throw new Refusal(400, '这笔账没有作废');
    if (wasUndone(db, id)) throw new Refusal(400, '团里的确认撤销了，再确认一次就会重新记上');
    if (record.refund_of === null) requireOpenPeriod(db, id, record);
    else requireRoomForRefund(db, record.refund_of, record.amount);
    changePayment(db, record, () => {
      for (const each of [record, ...refundsVoidedWith(db, id)]) {
        rebook(db, each.id, () =>
          db.run('UPDATE records SET voided_at = NULL, voided_with_paid = 0 WHERE id = ?', each.id),
        );
      }
    });
    if (record.confirm_status === 'pending') askToConfirm(db, id);
    settleEven(db, id);
  });
}

/** Another member's answer to a large amount: from now on it counts, or it never will. */
export function decideRecord(
  db: Database,
  user: User,
  id: number,
  answer: 'confirmed' | 'rejected',
) {
  db.transaction(() => {
    const record = requireRecord(db, user, id);
    if (record.voided_at || record.confirm_status !== 'pending') {
      throw new Refusal(400, '这笔账不用确认了');
    }
    if (record.user_id === user.id) throw new Refusal(403, '自己记的这笔，要等家里另一个人确认');
    rebook(db, id, () =>
      updateRow(db, 'records', id, {
        confirm_status: answer,
        confirmed_by: user.id,
        confirmed_at: wallTime(),
      }),
    );
    closeRequests(db, id);
  });
}
