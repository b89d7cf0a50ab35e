import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { getBook } from '../ledger/book';
import { ensureVoided } from '../ledger/records';
import { withEach } from './workers';

/** The entries of one imported bill, as the server keeps them together. */
export interface ImportBatch {
  id: number;
  /** "revoked" once all of it was undone. */
  status: string;
  /** "admin" when it was imported on the user's behalf. */
  source: string;
  created_at: string;
  row_total: number;
  /** Rows that were recorded, that were there before, and that were refused. */
  row_ok: number;
  row_dup: number;
  row_fail: number;
  can_revoke: boolean;
}

export interface ImportBatchItem {
  /** "ok" for a row that was recorded, "dup" for one that was there before. */
  result: string;
  record_id?: number | null;
}

export const createImportBatch = (batch: { row_total: number; file_name: string }) =>
  request<Replies['POST /imports']>('/imports', { method: 'POST', body: batch });

export const fetchRecentImports = (limit = 10) =>
  request<Replies['GET /imports/recent']>(`/imports/recent${queryOf({ limit })}`);

const fetchImportBatch = (id: number) => request<Replies['GET /imports/:id']>(`/imports/${id}`);

const closeImportBatch = (id: number, status: 'revoked') =>
  request(`/imports/${id}/close`, { method: 'POST', body: { status } });

/**
 * Of the keys of a bill's rows, or of payments, those that are recorded already. Where a key comes with
 * its direction, what another member has recorded of the same payment counts as well.
 */
export async function fetchKnownKeys(
  keys: readonly string[],
  types?: readonly (Direction | null)[],
): Promise<Set<string>> {
  const { known } = await request<Replies['POST /imports/known']>('/imports/known', {
    method: 'POST',
    body: { keys, types },
  });
  return new Set(known);
}

type Direction = 'expense' | 'income';

/** An entry with the day, the direction and the sum of a row. */
export interface AlikeEntry {
  id: number;
  date: string;
  type: Direction;
  amount: number;
  remark: string;
  category_id: number | null;
  /** The other member who recorded it; null for the user. */
  who: string | null;
  /** That of its row, when it comes from a bill. */
  key: string | null;
}

/** The entries that may be what rows of a bill tell of. */
export const fetchAlike = async (rows: readonly Pick<AlikeEntry, 'date' | 'type' | 'amount'>[]) =>
  (
    await request<Replies['POST /imports/alike']>('/imports/alike', {
      method: 'POST',
      body: { rows, scope: getBook() === 'shop' ? 'shop' : undefined },
    })
  ).items;

/** How many entries of an import are voided now, and how many couldn't be. */
export interface RevokeResult {
  ok: number;
  bad: number;
}

/** Voids all entries that an import made. What fails can be tried again: the rest is content with that. */
export async function revokeImportBatch(id: number): Promise<RevokeResult> {
  const { items } = await fetchImportBatch(id);
  const made = items.flatMap(({ result, record_id }) =>
    (result === 'ok' || result === 'dup') && Number(record_id) > 0 ? [Number(record_id)] : [],
  );
  const result = { ok: 0, bad: 0 };
  await withEach([...new Set(made)], async (recordId) => {
    try {
      await ensureVoided(recordId);
      result.ok += 1;
    } catch {
      result.bad += 1;
    }
  });
  // An import that stays open for want of this can be undone once more, which harms nothing.
  if (result.bad === 0) await closeImportBatch(id, 'revoked').catch(() => {});
  return result;
}
