import type {
  Book,
  LedgerRecord,
  RecordChanges,
  RecordDraft,
  RefundDraft,
  RepaymentDraft,
  ShopVisit,
} from '../../contract/ledger';
import { roundCents, worthInYuan } from '../core/money';
import { ApiError } from '../core/net/apiError';
import { cachedRead } from '../core/net/cachedRead';
import { request, requestEnvelope } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import type { Page } from '../core/net/usePages';
import type { PaidFrom } from './accounts';
import { getBook } from './book';

const WENT_OUT: readonly LedgerRecord['type'][] = ['expense', 'debt_out', 'transfer'];

/** Whether an entry brought money into its account; what went on to another one has left it, too. */
export const cameIn = ({ type }: Pick<LedgerRecord, 'type'>) => !WENT_OUT.includes(type);

/** What an entry has been paid with so far; it may be gone, or another member's own. */
export function paidWithOf(record: LedgerRecord): PaidFrom | null {
  const { card_id, card_name, account_id, account_name } = record;
  if (card_id) return { kind: 'card', id: card_id, name: card_name ?? '…' };
  return account_id ? { kind: 'account', id: account_id, name: account_name ?? '…' } : null;
}

/** What an entry is worth in yuan. */
export function baseAmountOf({ amount, fx_rate }: LedgerRecord): number {
  const rate = Number(fx_rate);
  return worthInYuan(Number(amount), Number.isFinite(rate) && rate > 0 ? rate : 1);
}

/** What entries add to the spending of each of their days, in yuan. */
export function spentByDay(records: readonly LedgerRecord[]): Map<string, number> {
  const spent = new Map<string, number>();
  for (const { record_date: day, spent: sum } of records) {
    spent.set(day, roundCents(((spent.get(day) ?? 0) + sum) * 100) / 100);
  }
  return spent;
}

export interface RecordQuery {
  page?: number;
  pageSize?: number;
  /** A part of the remark. */
  remark?: string;
  /** What somebody asked for: a category in any words, or else a part of the remark. */
  about?: string | null;
  /** Whose spending it is; "ta" means the other members. */
  member?: 'me' | 'ta' | null;
  /** Who noted it: a refund may be noted by another than who had paid. */
  author?: 'me' | 'ta';
  visibility?: 'family' | 'private' | null;
  sort?: 'date_desc' | 'date_asc' | 'largest';
  type?: LedgerRecord['type'] | null;
  /** Days, both included. */
  start?: string;
  end?: string;
  categoryId?: number | null;
  trip?: string;
  tag?: string;
  groupId?: number | null;
  /** On which credit card they are. */
  cardId?: number | null;
  scope?: Book;
  includeVoided?: boolean;
}

export type RecordsPage = Page<LedgerRecord>;

/** Entries on a page, unless another number is asked for. */
const PAGE_SIZE = 20;

/** Whether somebody looks for some entries among the others. */
const isSearch = (query: RecordQuery) =>
  [
    query.remark?.trim(),
    query.about,
    query.member,
    query.visibility,
    query.type,
    query.categoryId,
    query.trip,
    query.tag,
    query.groupId,
  ].some(Boolean);

/** One page of entries; without a connection the first page is the one shown last for the same query. */
export function fetchRecords(query: RecordQuery = {}): Promise<RecordsPage> {
  const { page = 1, pageSize = PAGE_SIZE, sort, scope } = query;
  const remark = query.remark?.trim();

  async function load(): Promise<RecordsPage> {
    const list = await request('GET /records', {
      query: {
        page,
        pageSize,
        remark,
        about: query.about,
        member: query.member,
        author: query.author,
        visibility: query.visibility,
        sort: sort === 'date_desc' ? null : sort,
        type: query.type,
        start: query.start,
        end: query.end,
        category_id: query.categoryId,
        trip: query.trip,
        tag: query.tag,
        group_id: query.groupId,
        card_id: query.cardId,
        scope: scope === 'shop' ? scope : null,
        include_voided: query.includeVoided ? '1' : null,
      },
    });
    return { list, hasMore: list.length >= pageSize };
  }

  // Sheets open with all entries or with those of the current days.
  const lastDay = isSearch(query) ? '' : query.end;

  const keyOf = (size: number) =>
    [
      'records.p1',
      query.about ? `about ${query.about}` : remark,
      query.member,
      query.author && `by ${query.author}`,
      query.visibility,
      query.type,
      query.start,
      query.end,
      query.categoryId,
      query.trip,
      query.tag,
      query.groupId,
      query.cardId ? `card ${query.cardId}` : null,
      sort,
      scope,
      size,
      query.includeVoided ? 1 : null,
    ].join('.');

  /** Also keeps the beginning as the page with which the list opens next time. */
  async function loadSeveralPages(): Promise<RecordsPage> {
    const pages = await load();
    const list = pages.list.slice(0, PAGE_SIZE);
    await cachedRead(
      keyOf(PAGE_SIZE),
      async () => ({ list, hasMore: list.length >= PAGE_SIZE }),
      lastDay,
    );
    return pages;
  }

  if (page !== 1) return load();
  return cachedRead(keyOf(pageSize), pageSize > PAGE_SIZE ? loadSeveralPages : load, lastDay);
}

const CREATE_LIMIT_MS = 20_000;

export interface CreatedRecord extends LedgerRecord {
  /** The server had the entry already, from an earlier request with the same key. */
  idempotent: boolean;
}

/** Records an entry in a book, the open one unless another is named or the draft itself is for the shop. */
export async function createRecord(draft: RecordDraft, book = getBook()): Promise<CreatedRecord> {
  const { data, meta } = await requestEnvelope('POST /records', {
    body: { ...draft, via: draft.via ?? 'text_ai', scope: book === 'shop' ? book : draft.scope },
    timeoutMs: CREATE_LIMIT_MS,
  });
  return { ...data, idempotent: meta.idempotent === true };
}

/** Notes money that went between the user and another member, so that they get even. */
export const createRepayment = (draft: RepaymentDraft) =>
  request('POST /records', { body: draft, timeoutMs: CREATE_LIMIT_MS });

/** For one form: gives what records a refund; one, though the user tries again after a lost answer. */
export const createRefunds = (): ((draft: RefundDraft) => Promise<unknown>) =>
  createSendOnce('POST /records');

/** What already came back of an entry, in its currency. */
export const fetchRefunded = async (id: number) =>
  (await request('GET /records/:id/refunded', { params: { id } })).refunded;

/** A currency and its rate mean nothing without each other. */
const RATED: (keyof RecordChanges)[] = ['currency', 'fx_rate'];

/**
 * Changes an entry and gives it as it is then. `changed` names what the user changed of the fields sent;
 * left out, all of them. `seen` is how that was before.
 */
export const updateRecord = (
  id: number,
  fields: RecordChanges & { seen?: RecordChanges; corrected?: true },
  changed?: (keyof RecordChanges)[],
) =>
  request('PUT /records/:id', {
    params: { id },
    body: fields,
    ...(changed && { changed }),
  });

/**
 * `updateRecord` that also sends what the row already shows. Only what differs from it counts, so that
 * nothing is undone that another member has corrected meanwhile. Where both changed the same, it is
 * refused: see `unlessNewer`. `corrected`: the user told the assistant better.
 */
export function updateRecordRow(
  row: LedgerRecord,
  changes: RecordChanges,
  reason: { corrected?: true } = {},
) {
  const shown = {
    type: row.type,
    amount: Number(row.amount),
    record_date: row.record_date,
    remark: row.remark ?? '',
    category_id: row.category_id ?? null,
    account_id: row.account_id ?? null,
    to_account_id: row.to_account_id ?? null,
    card_id: row.card_id ?? null,
  };
  const before: RecordChanges = {
    ...shown,
    currency: row.currency ?? 'CNY',
    fx_rate: row.fx_rate ?? 1,
  };
  const differs = (field: keyof RecordChanges) => changes[field] !== before[field];
  const changed = (Object.keys(changes) as (keyof RecordChanges)[]).filter((field) =>
    RATED.includes(field) ? RATED.some(differs) : differs(field),
  );
  const seen = Object.fromEntries(changed.map((field) => [field, before[field]]));
  return updateRecord(row.id, { ...shown, ...changes, ...reason, seen }, changed);
}

/** What a draft says of how it came to be; all else can be corrected. */
type Origin =
  | 'client_key'
  | 'record_time'
  | 'scope'
  | 'shared_by'
  | 'via'
  | 'import_batch_id'
  | 'import_line_no'
  | 'numbered'
  | 'corrected';

/**
 * Makes an entry say all that its newest confirmation said: an earlier one had been stored. What the
 * draft leaves out is named too, else the earlier value would stay.
 */
export function correctRecord(id: number, draft: RecordDraft) {
  const fields = {
    type: draft.type,
    amount: draft.amount,
    record_date: draft.record_date,
    remark: draft.remark ?? '',
    category_id: draft.category_id ?? null,
    account_id: draft.account_id ?? null,
    card_id: draft.card_id ?? null,
    currency: draft.currency ?? 'CNY',
    fx_rate: draft.fx_rate ?? 1,
    visibility: draft.visibility ?? ('family' as const),
    for_user_id: draft.for_user_id ?? null,
  } satisfies Record<Exclude<keyof RecordDraft, Origin>, unknown>;
  return updateRecord(id, fields);
}

/** Voids an entry: it no longer counts but can be listed and restored. */
export const deleteRecord = (id: number) => request('DELETE /records/:id', { params: { id } });

/** `deleteRecord` that is content when somebody, or the voiding of what was refunded, was faster. */
export async function ensureVoided(id: number): Promise<void> {
  try {
    await deleteRecord(id);
  } catch (error) {
    if (!(error instanceof ApiError && error.code === 400)) throw error;
  }
}

export const restoreRecord = (id: number) =>
  request('POST /records/:id/restore', { params: { id } });

/** Lets an entry count that another member made and that waits for this. */
export const confirmRecord = (id: number) =>
  request('POST /records/:id/confirm', { params: { id } });

export const rejectRecord = (id: number) => request('POST /records/:id/reject', { params: { id } });

/** Puts the visit of a shop and its rating on an entry. */
export const setRecordTaste = (id: number, visit: ShopVisit) =>
  request('PATCH /records/:id/taste', { params: { id }, body: visit });

export const fetchPriceHistory = (remark: string, exceptId?: number) =>
  request('GET /records/price-history', { query: { remark: remark.trim(), exclude_id: exceptId } });

/** Has the server check the entries of a range of days, left open = this month until today. */
export const fetchRecordsIntegrity = ({ start, end }: { start?: string; end?: string } = {}) =>
  request('GET /records/integrity', { query: { start, end } });
