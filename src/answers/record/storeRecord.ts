import type { ApiError } from '../../core/net/apiError';
import { loadUid } from '../../core/net/session';
import type { Book } from '../../ledger/book';
import { enqueue } from '../../ledger/queue';
import {
  type CreatedRecord,
  createRecord,
  type RecordDraft,
  updateRecord,
} from '../../ledger/records';

type Stored =
  | { end: 'stored'; record: CreatedRecord }
  /** The server can't be reached or, when `byServer`, is in trouble; the entry waits on the phone. */
  | { end: 'queued'; byServer: boolean };

/** Has an entry recorded or, if that is impossible now, kept on the phone. Rejects when it was refused. */
export async function storeRecord(
  draft: RecordDraft,
  book: Book,
  categoryHint: string,
): Promise<Stored> {
  const owner = await loadUid();
  try {
    const record = await createRecord(draft, book);
    if (record.idempotent) await bringUpToDate(record.id, draft);
    return { end: 'stored', record };
  } catch (error) {
    const { code } = error as ApiError;
    const passing = code === -1 || code >= 500;
    if (passing && (await enqueue(draft, categoryHint, { owner, book }))) {
      return { end: 'queued', byServer: code >= 500 };
    }
    throw error;
  }
}

/**
 * An earlier try had come through although the phone never heard of it; since then the user may have
 * changed the card.
 */
function bringUpToDate(id: number, draft: RecordDraft) {
  const { type, amount, record_date, remark, category_id, account_id = null } = draft;
  const { currency = 'CNY', fx_rate = 1 } = draft;
  return updateRecord(id, {
    type,
    amount,
    record_date,
    remark,
    category_id,
    account_id,
    currency,
    fx_rate,
  });
}
