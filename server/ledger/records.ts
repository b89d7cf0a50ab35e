import type { User } from '../auth/sessions.ts';
import { asImported, importedByOthers } from '../data/imports.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { isMember } from '../family/families.ts';
import { Refusal } from '../http/refusal.ts';
import { countCorrection } from '../memory/corrections.ts';
import { rememberEntry, rememberVisit } from '../memory/forming.ts';
import { noteWords } from '../memory/words.ts';
import { cardOrNone } from '../money/cards/cards.ts';
import { tellOfEntry } from '../reminders/requests.ts';
import { toPositiveCents } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { reachableAccount } from './accounts.ts';
import { requireCategory } from './categories.ts';
import { addEntry, yuanValue } from './entries.ts';
import { isOnItsWay } from './moving.ts';
import { hearPhrase } from './phrases.ts';
import type { RecordForm } from './recordShapes.ts';
import { bookOf } from './seeds.ts';
import type { NewRecord, StoredRecord } from './storedRecord.ts';
import { requireRoomForTags } from './tags.ts';

/** An entry that the user may see and change; refuses every other id alike. */
export function requireRecord(db: Database, user: User, id: number): StoredRecord {
  const record = db.get<StoredRecord>(
    `SELECT * FROM records
      WHERE id = :id AND family_id = :family_id AND (visibility = 'family' OR user_id = :user_id)`,
    { id, family_id: user.familyId, user_id: user.id },
  );
  if (!record) throw new Refusal(404, '这笔账找不到了');
  return record;
}

const RATED_CURRENCIES = ['USD', 'HKD', 'EUR', 'JPY'];

/** A currency with its rate; yuan has none. */
export function currencyOf(currency = 'CNY', rate: number | null = null) {
  if (currency === 'CNY') return { currency, fx_rate: null };
  if (!RATED_CURRENCIES.includes(currency)) throw new Refusal(400, '这个币种还记不了');
  if (rate === null || rate <= 0 || rate > 1000) throw new Refusal(400, '汇率不对，请检查一下');
  return { currency, fx_rate: rate };
}

/** Rows of a bill carry keys of this form: the same row has the same key in every import. */
const IMPORTED = /^imp/;

/**
 * Records what a user spent or earned and gives the id. The same key again gives the entry it made
 * before, which `known` tells, and so does a payment in the bill of another member; only one that stayed in a family that the user has left, and the voided
 * entry of an imported row, make room for a new one.
 */
export function createRecord(db: Database, user: User, form: RecordForm) {
  return asImported(db, user, form, () => store(db, user, form));
}

function store(db: Database, user: User, form: RecordForm) {
  return db.transaction(() => {
    const imported = IMPORTED.test(form.client_key);
    const stored = db.get<{ id: number; family_id: number; voided_at: string | null }>(
      'SELECT id, family_id, voided_at FROM records WHERE user_id = ? AND client_key = ?',
      user.id,
      form.client_key,
    );
    const leftBehind = stored && stored.family_id !== user.familyId && !isOnItsWay(db, stored.id);
    if (stored && !leftBehind && !(imported && stored.voided_at)) {
      return { id: stored.id, known: true };
    }
    const others =
      imported && form.numbered
        ? importedByOthers(db, user, [{ key: form.client_key, type: form.type }])[0]
        : null;
    if (others) return { id: others.id, known: true };
    if (stored) db.run('UPDATE records SET client_key = NULL WHERE id = ?', stored.id);

    // Only spending can be on a card, and then it comes from no account.
    const card_id = form.type === 'expense' ? cardOrNone(db, user.id, form.card_id ?? null) : null;
    const entry = {
      ...currencyOf(form.currency, form.fx_rate),
      type: form.type,
      amount: toPositiveCents(form.amount),
      record_date: form.record_date,
      record_time: timeOf(form, imported),
      remark: form.remark?.trim() ?? '',
      book: bookOf(form.scope),
      visibility: form.visibility ?? 'family',
      category_id: form.category_id ?? null,
      // A phone that changed hands may send what its user can't see or repair.
      account_id: card_id === null ? reachableAccount(db, user, form.account_id ?? null) : null,
      card_id,
      for_user_id: memberOrNone(db, user, form.for_user_id ?? null),
      shared_by: bearersOf(db, user, form.shared_by),
      client_key: form.client_key,
      via: form.via ?? null,
      import_batch_id: form.import_batch_id ?? null,
      import_line_no: form.import_line_no ?? null,
    } satisfies Pick<
      NewRecord,
      'book' | Exclude<keyof RecordForm, 'scope' | 'corrected' | 'numbered'>
    >;
    requireCategory(db, user.familyId, entry);
    requireRoomForTags(db, user.familyId, entry.remark);
    const { id, waits } = addEntry(db, user, entry, true);
    if (form.corrected) countCorrection(db, user.id);
    const isShared = entry.visibility === 'family';
    if (isShared && !imported && !waits) tellOfEntry(db, id);
    // A bill is nothing that somebody has said.
    if (!imported) {
      const heard = isShared ? hearPhrase(db, user.familyId, entry) : null;
      if (isShared) noteWords(db, user.id, entry, heard);
      const value = yuanValue(entry.amount, entry.fx_rate);
      const isOrdinary = heard !== null && heard.times > 1;
      rememberEntry(db, user, id, { ...entry, value, isOrdinary });
    }
    return { id, known: false };
  });
}

/** Who of the family bears an entry as it is stored; null for all. */
function bearersOf(db: Database, user: User, ids: readonly number[] = []): string | null {
  const members = [...new Set(ids)].filter((id) => isMember(db, user.familyId, id));
  return members.length > 0 ? JSON.stringify(members) : null;
}

function timeOf({ record_date, record_time }: RecordForm, imported: boolean): string | null {
  if (record_time) return record_time.length === 16 ? `${record_time}:00` : record_time;
  return imported ? null : `${record_date}${wallTime().slice(10)}`;
}

/** The id itself when it is that of a member of the user's family, else null. */
export function memberOrNone(db: Database, user: User, id: number | null): number | null {
  return id !== null && isMember(db, user.familyId, id) ? id : null;
}

/** Notes a visit to a shop, and how it was, on an entry. */
export function rateRecord(
  db: Database,
  user: User,
  id: number,
  visit: {
    shop_name: string;
    shop_city?: string | null;
    taste_rating: number;
    quote?: string | null;
  },
) {
  requireRecord(db, user, id);
  const remembers = rememberVisit(db, user.id, id);
  updateRow(db, 'records', id, {
    shop_name: visit.shop_name.trim(),
    shop_city: visit.shop_city ?? null,
    taste_rating: visit.taste_rating,
    taste_quote: remembers ? (visit.quote ?? null) : null,
  });
}
