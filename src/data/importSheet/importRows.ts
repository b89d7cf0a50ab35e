import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { t } from '../../i18n/i18n';
import type { Book } from '../../ledger/book';
import { createRecord, type RecordDraft } from '../../ledger/records';
import { billClientKey } from '../bills/clientKey';
import type { BillRow } from '../bills/parseBill';
import { createImportBatch } from '../imports';
import { withEach } from '../workers';

export interface ImportProgress {
  done: number;
  total: number;
  failed: number;
}

/** What came of the rows of an import. */
export interface ImportOutcome {
  added: number;
  /** Recorded before. */
  dup: number;
  /** Wait for another member's word. */
  pending: number;
  failed: number;
  /** Why the first one failed. */
  firstErr: string;
  /** Missing when the server couldn't keep them together: then they can't be undone as one. */
  batchId?: number | undefined;
}

export type RowToImport = BillRow & { categoryId: number | null };

const draftOf = ({ categoryId, ...row }: RowToImport): RecordDraft => ({
  type: row.type,
  amount: row.amount,
  record_date: row.date,
  ...(row.time && { record_time: `${row.date} ${row.time}` }),
  category_id: categoryId,
  remark: row.remark,
  client_key: billClientKey(row),
  via: 'manual',
});

async function beginBatch(rowTotal: number, fileName: string): Promise<number | undefined> {
  try {
    const { batch_id } = await createImportBatch({ row_total: rowTotal, file_name: fileName });
    return batch_id;
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    return undefined;
  }
}

/**
 * Records the rows of a bill. One that fails is counted and doesn't stop the others; only the end of the
 * login does, and rejects.
 */
export async function importRows(
  { rows, fileName, book }: { rows: readonly RowToImport[]; fileName: string; book: Book },
  isOver: () => boolean,
  onProgress: (progress: ImportProgress) => void,
): Promise<ImportOutcome> {
  const batchId = await beginBatch(rows.length, fileName);
  const outcome: ImportOutcome = { added: 0, dup: 0, pending: 0, failed: 0, firstErr: '', batchId };
  let ended: unknown;
  let done = 0;
  await withEach(
    rows,
    async (row, index) => {
      try {
        const place = batchId && { import_batch_id: batchId, import_line_no: index + 1 };
        const record = await createRecord({ ...draftOf(row), ...place }, book);
        if (record.idempotent) outcome.dup += 1;
        else outcome.added += 1;
        if (record.confirm_status === 'pending') outcome.pending += 1;
      } catch (error) {
        if (isUnauthorized(error)) {
          ended = error;
          return;
        }
        outcome.failed += 1;
        outcome.firstErr ||= messageOf(error, t('sh2.import.oneFailed'));
      }
      done += 1;
      onProgress({ done, total: rows.length, failed: outcome.failed });
    },
    () => ended !== undefined || isOver(),
  );
  if (ended) throw ended;
  return outcome;
}
