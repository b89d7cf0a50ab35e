import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { hasPin } from '../auth/pin';
import { errandCovers } from '../core/errand';

const ASK_AGAIN_MS = 1_000;

/**
 * Whether the PIN lock covers the home screen: "unknown" until the phone has answered, and for as
 * long as it can't, since a lock that can't be read must not open. Asked on entering the home and at
 * each return to the foreground, unless the app itself had sent the user out.
 */
export function useLock(): ['unknown' | 'locked' | 'open', () => void] {
  const [lock, setLock] = useState<'unknown' | 'locked' | 'open'>('unknown');

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let asked = 0;

    async function ask() {
      asked += 1;
      const turn = asked;
      clearTimeout(timer);
      try {
        const locked = await hasPin();
        if (turn === asked) setLock(locked ? 'locked' : 'open');
      } catch {
        if (turn !== asked) return;
        setLock('unknown');
        timer = setTimeout(ask, ASK_AGAIN_MS);
      }
    }

    void ask();
    const watching = AppState.addEventListener('change', (state) => {
      if (state === 'active' && !errandCovers()) void ask();
    });
    return () => {
      asked = -1;
      clearTimeout(timer);
      watching.remove();
    };
  }, []);

  return [lock, useCallback(() => setLock('open'), [])];
}
