import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { hasPin } from '../auth/pin';
import { errandCovers } from '../core/errand';

const ASK_AGAIN_MS = 1_000;
/** A busy phone may fail once or twice; a browser that lets the page keep nothing fails each time. */
const TRIES = 3;

type Lock = 'unknown' | 'unreadable' | 'locked' | 'open';

/**
 * Whether the PIN lock covers the home screen: "unknown" until the phone has answered, and "unreadable"
 * once it couldn't for some time, since a lock that can't be read must not open. Asked on entering the
 * home and at each return to the foreground, unless the app itself had sent the user out.
 */
export function useLock(): [Lock, () => void] {
  const [lock, setLock] = useState<Lock>('unknown');

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let asked = 0;
    let failures = 0;

    async function ask() {
      asked += 1;
      const turn = asked;
      clearTimeout(timer);
      try {
        const locked = await hasPin();
        failures = 0;
        if (turn === asked) setLock(locked ? 'locked' : 'open');
      } catch {
        if (turn !== asked) return;
        failures += 1;
        setLock(failures < TRIES ? 'unknown' : 'unreadable');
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
