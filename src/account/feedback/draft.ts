import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { loadUid } from '../../core/net/session';
import { inTurn } from '../../core/store/inTurn';
import { keyValue } from '../../core/store/keyValue';

const keyOfUser = async () => `tbk.fb.draft.${await loadUid()}`;

/**
 * A text that outlives the screen on which its user writes it, and the app, until it is emptied. While
 * there is none, it begins with what the screen suggests.
 */
export function useDraft(suggested = '') {
  const [text, setText] = useState('');
  const [isRead, setRead] = useState(false);
  // Asked once: a text that arrives after another user has signed in must not empty theirs.
  const [key] = useState(keyOfUser);
  const begun = useRef(false);

  useEffect(() => {
    key
      .then((place) => keyValue.getItem(place))
      .then(
        (stored) => {
          // What is typed before the store has answered counts.
          if (stored && !begun.current) setText(stored);
        },
        () => {},
      )
      .then(() => setRead(true));
  }, [key]);

  const suggest = useEffectEvent(() => {
    if (!text.trim()) change(suggested);
  });
  useEffect(() => {
    if (isRead && suggested) suggest();
  }, [isRead, suggested]);

  function change(next: string) {
    begun.current = true;
    setText(next);
    inTurn('tbk.fb.draft', async () =>
      next.trim() ? keyValue.setItem(await key, next) : keyValue.removeItem(await key),
    ).catch(() => {});
  }

  return [text, change] as const;
}
