import { useEffect, useMemo, useRef, useState } from 'react';
import type { TypingSource } from '../../../contract/assistant';
import { useT } from '../../i18n/i18n';
import { fetchTypingState, pushTypingEvents } from './service';
import { TypingMonitor } from './TypingMonitor';

const HINTS = ['chat.typing.hint1', 'chat.typing.hint2', 'chat.typing.hint3'] as const;

/** What a screen tells of a field that is watched. Stays the same as long as the screen. */
export interface WatchedField {
  onChangeText: (text: string) => void;
  /** The text was sent or saved. */
  notifySent: () => void;
  clearHint: () => void;
  /** Forgets the text of the field. */
  reset: () => void;
}

/**
 * Notices how the user types in a field, if they allowed it when the screen was mounted; else nothing
 * is watched. With `hint` a pause is answered with a soft line.
 */
export function useTypingObserver(source: TypingSource, { hint: answers = false } = {}) {
  const t = useT();
  const monitor = useRef<TypingMonitor>(undefined);
  const pauses = useRef(0);
  const [hint, setHint] = useState<(typeof HINTS)[number] | null>(null);

  useEffect(() => {
    let gone = false;
    function onPauseHint() {
      setHint(HINTS[pauses.current % HINTS.length] ?? null);
      pauses.current += 1;
    }
    fetchTypingState().then(
      (state) => {
        if (gone || state?.typing_sense !== 1) return;
        monitor.current = new TypingMonitor(source, {
          onEvent: (event) => pushTypingEvents([event]),
          ...(answers && { onPauseHint }),
        });
      },
      () => {},
    );
    return () => {
      gone = true;
      monitor.current?.reset();
      monitor.current = undefined;
    };
  }, [source, answers]);

  const field = useMemo<WatchedField>(
    () => ({
      onChangeText: (text) => monitor.current?.onChange(text),
      notifySent() {
        monitor.current?.notifySent();
        setHint(null);
      },
      clearHint: () => setHint(null),
      reset() {
        monitor.current?.reset();
        setHint(null);
      },
    }),
    [],
  );
  return { field, hint: hint && t(hint) };
}
