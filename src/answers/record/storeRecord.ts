import type { Book, LedgerRecord, RecordDraft } from '../../../contract/ledger';
import type { ApiError } from '../../core/net/apiError';
import { loadUid } from '../../core/net/session';
import { enqueue } from '../../ledger/queue';
import { correctRecord, createRecord } from '../../ledger/records';

type Stored =
  | { end: 'stored'; record: LedgerRecord }
  /** The server can't be reached or, when `byServer`, is in trouble; the entry waits on the phone. */
  | { end: 'queued'; byServer: boolean };

/** The newest confirmation of each entry that the server hasn't answered for yet, by its key. */
const newest = new Map<string, RecordDraft>();

/**
 * Has an entry recorded or, if that is impossible now, kept on the phone; rejects when it was refused.
 * Where it was confirmed more than once, whatever became of the earlier tries, the newest counts.
 */
export async function storeRecord(
  draft: RecordDraft,
  book: Book,
  categoryHint: string,
): Promise<Stored> {
  const key = draft.client_key;
  let corrects = newest.has(key);
  newest.set(key, draft);
  const isNewest = () => newest.get(key) === draft;
  const owner = await loadUid();
  try {
    const { idempotent, ...stored } = await createRecord(draft, book);
    corrects ||= idempotent;
    const corrected = idempotent && isNewest() && (await correctRecord(stored.id, draft));
    if (isNewest()) newest.delete(key);
    return { end: 'stored', record: { ...stored, ...corrected } };
  } catch (error) {
    const { code } = error as ApiError;
    const passing = code === -1 || code >= 500;
    if (passing && isNewest() && (await enqueue(draft, categoryHint, { owner, book, corrects }))) {
      return { end: 'queued', byServer: code >= 500 };
    }
    throw error;
  }
}
