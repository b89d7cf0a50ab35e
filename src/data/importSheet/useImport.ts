import { useEffect, useRef, useState } from 'react';
import { feedback } from '../../core/feedback';
import { isUnauthorized } from '../../core/net/apiError';
import { refreshShown } from '../../core/net/shown';
import type { SheetHost } from '../../core/net/useSheetRead';
import { getBook } from '../../ledger/book';
import {
  type ImportOutcome,
  type ImportProgress,
  importRows,
  type RowToImport,
} from './importRows';

export interface Import {
  progress: ImportProgress;
  outcome?: ImportOutcome;
}

/**
 * The import that runs or has just ended. It goes on while the sheet is closed, but not when its user has
 * gone: the rest must not end up in another ledger.
 */
export function useImport({ visible, onUnauthorized, onChanged }: SheetHost) {
  const [running, setRunning] = useState<Import | null>(null);
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  // What came of it has been seen.
  useEffect(() => {
    if (!visible) setRunning((now) => (now?.outcome ? null : now));
  }, [visible]);

  async function start(rows: readonly RowToImport[], fileName: string) {
    const show = (progress: ImportProgress) => setRunning({ progress });
    const progress = { done: 0, total: rows.length, failed: 0 };
    show(progress);
    try {
      const bill = { rows, fileName, book: getBook() };
      const outcome = await importRows(bill, () => isGone.current, show);
      if (isGone.current) return;
      setRunning({ progress: { ...progress, done: rows.length }, outcome });
      feedback(outcome.added > 0 ? 'success' : 'warn');
      onChanged?.();
      void refreshShown();
    } catch (error) {
      if (!isUnauthorized(error)) throw error;
      setRunning(null);
      onUnauthorized?.();
    }
  }

  return { running, start, clear: () => setRunning(null) };
}
