import type { AlikeEntry, Direction } from '../../contract/data';
import { request } from '../core/net/client';
import { getBook } from '../ledger/book';
import { ensureVoided } from '../ledger/records';
import { withEach } from './workers';

export const createImportBatch = (batch: { row_total: number; file_name: string }) =>
  request('POST /imports', { body: batch });

export const fetchRecentImports = (limit = 10) =>
  request('GET /imports/recent', { query: { limit } });

const fetchImportBatch = (id: number) => request('GET /imports/:id', { params: { id } });

const closeImportBatch = (id: number, status: 'revoked') =>
  request('POST /imports/:id/close', { params: { id }, body: { status } });

/**
 * Of the keys of a bill's rows, or of payments, those that are recorded already. Where a key comes with
 * its direction, what another member has recorded of the same payment counts as well.
 */
export async function fetchKnownKeys(
  keys: readonly string[],
  types?: readonly (Direction | null)[],
): Promise<Set<string>> {
  const { known } = await request('POST /imports/known', {
    body: { keys, types },
  });
  return new Set(known);
}

/** The entries that may be what rows of a bill tell of. */
export const fetchAlike = async (rows: readonly Pick<AlikeEntry, 'date' | 'type' | 'amount'>[]) =>
  (
    await request('POST /imports/alike', {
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
