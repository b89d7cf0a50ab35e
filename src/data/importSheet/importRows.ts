import type { Book, RecordDraft } from '../../../contract/ledger';
import { isUnauthorized, maybeDone, messageOf } from '../../core/net/apiError';
import { pause } from '../../core/pause';
import { t } from '../../i18n/i18n';
import { createRecord } from '../../ledger/records';
import { billClientKey, isNumbered } from '../bills/clientKey';
import type { BillRow } from '../bills/parseBill';
import { createImportBatch } from '../imports';
import { withEach } from '../workers';
import { knownAmong } from './bill';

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
  /** Nobody could say whether they are recorded. */
  unsure: number;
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
  ...(isNumbered(row) && { numbered: true }),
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

/** Waits between the questions what became of rows, while a connection comes and goes. */
const ASK_AGAIN_MS = [1000, 3000];

/** Which of the rows whose answers were lost are recorded; null when the server doesn't say. */
async function recordedOf(rows: readonly RowToImport[], isOver: () => boolean) {
  for (const wait of [...ASK_AGAIN_MS, null]) {
    try {
      return await knownAmong(rows);
    } catch (error) {
      if (isUnauthorized(error)) throw error;
    }
    if (wait === null || isOver()) break;
    await pause(wait);
  }
  return null;
}

/**
 * Records the rows of a bill. One that fails is counted and doesn't stop the others; only the end of the
 * login does, and rejects. Of those whose answer was lost the server tells in the end.
 */
export async function importRows(
  { rows, fileName, book }: { rows: readonly RowToImport[]; fileName: string; book: Book },
  isOver: () => boolean,
  onProgress: (progress: ImportProgress) => void,
): Promise<ImportOutcome> {
  const batchId = await beginBatch(rows.length, fileName);
  const outcome: ImportOutcome = {
    added: 0,
    dup: 0,
    pending: 0,
    failed: 0,
    firstErr: '',
    unsure: 0,
    batchId,
  };
  const lost: { row: RowToImport; why: string }[] = [];
  const fail = (why: string) => {
    outcome.failed += 1;
    outcome.firstErr ||= why;
  };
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
        const why = messageOf(error, t('sh2.import.oneFailed'));
        if (maybeDone(error)) lost.push({ row, why });
        else fail(why);
      }
      done += 1;
      onProgress({ done, total: rows.length, failed: outcome.failed });
    },
    () => ended !== undefined || isOver(),
  );
  if (ended) throw ended;
  if (lost.length > 0) {
    const recorded = await recordedOf(
      lost.map(({ row }) => row),
      isOver,
    );
    for (const { row, why } of lost) {
      if (!recorded) outcome.unsure += 1;
      else if (recorded.has(billClientKey(row))) outcome.added += 1;
      else fail(why);
    }
  }
  return outcome;
}
