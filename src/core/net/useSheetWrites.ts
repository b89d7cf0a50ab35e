import { useCallback, useState } from 'react';
import { t } from '../../i18n/i18n';
import { isOnline } from './connection';
import { refreshShown } from './shown';
import type { SheetHost } from './useSheetRead';
import { useWrites } from './useWrites';

/** What the user reads over a list: something is done, or it may not begin now. */
export interface Tip {
  text: string;
  refused: boolean;
}

export interface SheetWrites {
  /** A write is running, or what it changed is being read. */
  busy: boolean;
  tip: Tip | null;
  /** Why the last write failed; "" otherwise. */
  error: string;
  setError: (error: string) => void;
  setTip: (tip: Tip | null) => void;
  /** Opens a form or a question: not while a write runs, and not offline where the sheet is locked then. */
  begin: (open: () => void) => void;
  /**
   * Runs a write unless one is running, and tells what came of it; `done` may depend on what the write
   * gives. Resolves when everything that shows has been read again, and to false when nothing was
   * written.
   */
  save: <T>(
    write: () => Promise<T>,
    done?: string | ((written: T) => string),
    failed?: string,
  ) => Promise<boolean>;
}

/**
 * The writes of a sheet or a page, which gives its props to it. `locked` is for what nothing may be
 * changed offline: the words that say so.
 */
export function useSheetWrites({ onChanged, ...host }: SheetHost, locked?: string): SheetWrites {
  const { busy, note: error, setNote: setError, write } = useWrites(host);
  const [tip, setTip] = useState<Tip | null>(null);

  function begin(open: () => void) {
    if (busy) return;
    setError('');
    if (locked && !isOnline()) return setTip({ text: locked, refused: true });
    open();
  }

  const save: SheetWrites['save'] = useCallback(
    async (change, done, failed) => {
      let saved = false;
      await write(async () => {
        const written = await change().catch((error) => {
          // What was told of the write before is old news by now.
          setTip(null);
          // It may have been done all the same, in whole or in part, or somebody was faster.
          void refreshShown();
          throw error;
        });
        saved = true;
        const text = typeof done === 'function' ? done(written) : done;
        setTip(text ? { text, refused: false } : null);
        onChanged?.();
        await refreshShown();
      }, failed ?? t('sh.common.opFailed'));
      return saved;
    },
    [write, onChanged],
  );

  return { busy, tip, error, setError, setTip, begin, save };
}
