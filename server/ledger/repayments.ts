import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { tellOfEntry } from '../reminders/requests.ts';
import { moneyText, toPositiveCents } from '../values/cents.ts';
import { addDays, wallTime } from '../values/clock.ts';
import { reachableAccount } from './accounts.ts';
import { addEntry } from './entries.ts';
import type { RepaymentForm } from './recordShapes.ts';
import { memberOrNone } from './records.ts';

export const isRepayment = (form: { type: string }): form is RepaymentForm =>
  form.type === 'debt_out' || form.type === 'debt_in';

/**
 * Notes money that went to, or came from, another member so that the two get even, and gives the
 * entry's id; the same key again gives the entry it made before.
 */
export function repayMember(db: Database, user: User, form: RepaymentForm): number {
  return db.transaction(() => {
    const stored = db.get<{ id: number }>(
      `SELECT id FROM records
        WHERE user_id = :user_id AND client_key = :client_key AND family_id = :family_id`,
      { user_id: user.id, client_key: form.client_key, family_id: user.familyId },
    );
    if (stored) return stored.id;
    const other = memberOrNone(db, user, form.for_user_id);
    if (other === null || other === user.id) throw new Refusal(400, '说说是和家里谁结清的');
    const amount = toPositiveCents(form.amount);
    const noted = form.known_id === undefined ? null : notedByOther(db, other, user, form, amount);
    if (noted && noted.id !== form.known_id) {
      const text = `这笔 ${moneyText(amount)} 对方已经记过了，不用再记。要是又给了一次，再点一下就记上`;
      throw new Refusal(409, text, noted);
    }
    const entry = {
      type: form.type,
      amount,
      record_date: form.record_date,
      record_time: `${form.record_date}${wallTime().slice(10)}`,
      remark: form.is_loan ? '借款' : '还款',
      for_user_id: other,
      account_id: reachableAccount(db, user, form.account_id ?? null),
      to_account_id: reachableAccount(db, user, form.to_account_id ?? null),
      client_key: form.client_key,
    };
    const { id } = addEntry(db, user, entry, false);
    tellOfEntry(db, id);
    return id;
  });
}

/** Both may enter a payment between them, the second one a little later. */
const SAME_PAYMENT_DAYS = 3;

/** The entry by which the other one has noted the same money, the newest of several. */
function notedByOther(
  db: Database,
  other: number,
  user: User,
  form: RepaymentForm,
  amount: number,
) {
  return db.get<{ id: number }>(
    `SELECT id FROM records
      WHERE family_id = :family_id AND book = 'home' AND record_date BETWEEN :first AND :last
        AND user_id = :other AND for_user_id = :user_id AND type = :type AND value = :amount
        AND voided_at IS NULL
      ORDER BY id DESC LIMIT 1`,
    {
      family_id: user.familyId,
      first: addDays(form.record_date, -SAME_PAYMENT_DAYS),
      last: addDays(form.record_date, SAME_PAYMENT_DAYS),
      other,
      user_id: user.id,
      type: form.type === 'debt_out' ? 'debt_in' : 'debt_out',
      amount,
    },
  );
}
