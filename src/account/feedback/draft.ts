import { useEffect, useRef, useState } from 'react';
import { inTurn } from '../../core/store/inTurn';
import { keyValue } from '../../core/store/keyValue';

const KEY = 'tbk.fb.draft';

const keep = (text: string) =>
  inTurn(KEY, () => (text.trim() ? keyValue.setItem(KEY, text) : keyValue.removeItem(KEY)));

/** A text that outlives the screen on which it is written, and the app, until it is emptied. */
export function useDraft() {
  const [text, setText] = useState('');
  const begun = useRef(false);

  useEffect(() => {
    keyValue.getItem(KEY).then(
      (stored) => {
        // What is typed before the store has answered counts.
        if (stored && !begun.current) setText(stored);
      },
      () => {},
    );
  }, []);

  function change(next: string) {
    begun.current = true;
    setText(next);
    keep(next).catch(() => {});
  }

  return [text, change] as const;
}
