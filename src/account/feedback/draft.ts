import { useEffect, useRef, useState } from 'react';
import { keyValue } from '../../core/store/keyValue';

const KEY = 'tbk.fb.draft';

const keep = (text: string) =>
  (text.trim() ? keyValue.setItem(KEY, text) : keyValue.removeItem(KEY)).catch(() => {});

/** A text that outlives the screen on which it is written, until it is sent. */
export function useDraft() {
  const [text, setText] = useState('');
  const latest = useRef<string | null>(null);

  useEffect(() => {
    let isOpen = true;
    keyValue.getItem(KEY).then(
      (stored) => {
        // What is typed before the store has answered counts.
        if (!isOpen || latest.current !== null) return;
        latest.current = stored ?? '';
        setText(latest.current);
      },
      () => {},
    );
    return () => {
      isOpen = false;
      if (latest.current !== null) void keep(latest.current);
    };
  }, []);

  function change(next: string) {
    latest.current = next;
    setText(next);
  }

  return {
    text,
    change,
    /** The text has been sent. */
    clear() {
      change('');
      void keep('');
    },
  };
}
