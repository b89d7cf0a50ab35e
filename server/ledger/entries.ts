import { roundCents } from '../../src/core/money.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { askToConfirm } from '../reminders/requests.ts';
import { MAX_CENTS } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { book, type RecordType } from './bookings.ts';
import { indexRemark } from './search.ts';
import type { Book } from './seeds.ts';

/** A new entry of the ledger, in the words of its table; what is left out is empty. */
interface NewEntry {
  type: RecordType;
  /** In cents of its currency. */
  amount: number;
  record_date: string;
  remark: string;
  book?: Book;
  visibility?: 'family' | 'private';
  currency?: string;
  fx_rate?: number | null;
  record_time?: string | null;
  category_id?: number | null;
  account_id?: number | null;
  card_id?: number | null;
  for_user_id?: number | null;
  refund_of?: number;
  group_id?: number;
  own_share?: number | null;
  shared_by?: string | null;
  client_key?: string;
}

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
    const { id } = db.run(
      `INSERT INTO records
         (family_id, user_id, book, type, amount, currency, fx_rate, value, record_date, record_time,
          created_at, remark, category_id, account_id, card_id, for_user_id, visibility,
          confirm_status, refund_of, group_id, own_share, shared_by, client_key)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
      user.familyId,
      user.id,
      entry.book ?? 'home',
      entry.type,
      entry.amount,
      currency,
      rate,
      value,
      entry.record_date,
      entry.record_time ?? null,
      wallTime(),
      entry.remark,
      entry.category_id ?? null,
      entry.account_id ?? null,
      entry.card_id ?? null,
      entry.for_user_id ?? null,
      visibility,
      waits ? 'pending' : 'confirmed',
      entry.refund_of ?? null,
      entry.group_id ?? null,
      entry.own_share ?? null,
      entry.shared_by ?? JSON.stringify(memberIdsOf(db, user.familyId)),
      entry.client_key ?? null,
    );
    indexRemark(db, id);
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

function memberIdsOf(db: Database, familyId: number): number[] {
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
