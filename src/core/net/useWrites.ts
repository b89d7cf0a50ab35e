import { useCallback, useRef, useState } from 'react';
import { isUnauthorized, messageOf } from './apiError';

interface WritesOptions {
  /** Hears of a login that has ended, which then counts as no failure. */
  onUnauthorized?: () => void;
}

/** The writes of a screen, one at a time, and the note in which it tells what came of them. */
export function useWrites({ onUnauthorized }: WritesOptions = {}) {
  const [busy, setBusy] = useState(false);
  const [note, setNote] = useState('');
  const running = useRef(false);

  /**
   * Runs a write unless one is running. What goes wrong becomes the note, in the words of `failed` if
   * it has none of its own; what went well is the action's to tell.
   */
  const write = useCallback(
    async (action: () => Promise<unknown>, failed: string): Promise<void> => {
      if (running.current) return;
      running.current = true;
      setBusy(true);
      setNote('');
      try {
        await action();
      } catch (error) {
        if (onUnauthorized && isUnauthorized(error)) onUnauthorized();
        else setNote(messageOf(error, failed));
      } finally {
        running.current = false;
        setBusy(false);
      }
    },
    [onUnauthorized],
  );

  return { busy, note, setNote, write };
}
