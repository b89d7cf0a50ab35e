import { roundCents } from '../../src/core/money.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { askToConfirm } from '../reminders/requests.ts';
import { MAX_CENTS } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { book } from './bookings.ts';
import { indexTags } from './search.ts';
import type { NewRecord } from './storedRecord.ts';

/** A new entry of the ledger; what is left out is empty. */
type NewEntry = Pick<NewRecord, 'type' | 'amount' | 'record_date' | 'remark'> &
  Partial<Omit<NewRecord, 'family_id' | 'user_id' | 'value' | 'created_at' | 'confirm_status'>>;

/**
 * Stores an entry of a user and books it. With `mayWait` an amount above the family's threshold
 * waits for another member instead, as `waits` tells. Ids in the entry must have been checked.
 */
export function addEntry(
  db: Database,
  user: Pick<User, 'id' | 'familyId'>,
  entry: NewEntry,
  mayWait: boolean,
) {
  return db.transaction(() => {
    const { visibility = 'family', currency = 'CNY', fx_rate: rate = null } = entry;
    const value = yuanValue(entry.amount, rate);
    const waits = mayWait && needsConsent(db, user.familyId, visibility, value);
    const id = insertRow(db, 'records', {
      family_id: user.familyId,
      user_id: user.id,
      book: entry.book ?? 'home',
      type: entry.type,
      amount: entry.amount,
      currency,
      fx_rate: rate,
      value,
      record_date: entry.record_date,
      record_time: entry.record_time ?? null,
      created_at: wallTime(),
      remark: entry.remark,
      category_id: entry.category_id ?? null,
      account_id: entry.account_id ?? null,
      to_account_id: entry.to_account_id ?? null,
      card_id: entry.card_id ?? null,
      debt_id: entry.debt_id ?? null,
      plan_id: entry.plan_id ?? null,
      period_no: entry.period_no ?? null,
      for_user_id: entry.for_user_id ?? null,
      visibility,
      confirm_status: waits ? 'pending' : 'confirmed',
      refund_of: entry.refund_of ?? null,
      group_id: entry.group_id ?? null,
      own_share: entry.own_share ?? null,
      author_share: entry.author_share ?? null,
      shared_by: entry.shared_by ?? JSON.stringify(memberIdsOf(db, user.familyId)),
      client_key: entry.client_key ?? null,
      via: entry.via ?? null,
      import_batch_id: entry.import_batch_id ?? null,
      import_line_no: entry.import_line_no ?? null,
    } satisfies NewRecord);
    indexTags(db, id);
    book(db, id);
    if (waits) askToConfirm(db, id);
    return { id, waits };
  });
}

/** Whether a value in yuan is so large that another member of the family has to agree to it. */
export function needsConsent(
  db: Database,
  familyId: number,
  visibility: 'family' | 'private',
  value: number,
): boolean {
  return (
    visibility === 'family' &&
    value > thresholdOf(db, familyId) &&
    memberIdsOf(db, familyId).length > 1
  );
}

/** An amount in cents of yuan; refuses what a wild rate makes of it. */
export function yuanValue(amount: number, rate: number | null): number {
  const value = roundCents(amount * (rate ?? 1));
  if (value > MAX_CENTS) throw new Refusal(400, '折成人民币太大了，请检查金额和汇率');
  return value;
}

export function memberIdsOf(db: Database, familyId: number): number[] {
  return db
    .all<{ id: number }>('SELECT id FROM users WHERE family_id = ?', familyId)
    .map(({ id }) => id);
}

function thresholdOf(db: Database, familyId: number): number {
  const family = db.get<{ threshold: number | null }>(
    'SELECT large_amount_threshold AS threshold FROM families WHERE id = ?',
    familyId,
  );
  return family?.threshold ?? Number.POSITIVE_INFINITY;
}
