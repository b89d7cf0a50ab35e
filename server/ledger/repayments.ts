import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { tellOfEntry } from '../reminders/requests.ts';
import { toPositiveCents } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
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
      'SELECT id FROM records WHERE user_id = ? AND client_key = ? AND family_id = ?',
      user.id,
      form.client_key,
      user.familyId,
    );
    if (stored) return stored.id;
    const other = memberOrNone(db, user, form.for_user_id);
    if (other === null || other === user.id) throw new Refusal(400, '说说是和家里谁结清的');
    const entry = {
      type: form.type,
      amount: toPositiveCents(form.amount),
      record_date: form.record_date,
      record_time: `${form.record_date}${wallTime().slice(10)}`,
      remark: '还款',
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
