import { useCallback, useEffect, useState } from 'react';

const TRIES = 3;
export const COOLDOWN_S = 10;
const FRESH = { triesLeft: TRIES, secondsLeft: 0 };

/** Counts wrong tries; the third starts a pause of ten seconds and the count afresh. */
export function useCooldown() {
  const [{ triesLeft, secondsLeft }, setState] = useState(FRESH);

  useEffect(() => {
    if (secondsLeft === 0) return;
    const timer = setTimeout(
      () => setState((now) => ({ ...now, secondsLeft: secondsLeft - 1 })),
      1_000,
    );
    return () => clearTimeout(timer);
  }, [secondsLeft]);

  const reset = useCallback(() => setState(FRESH), []);

  /** From the count as it is then: a slow store may answer two tries at once. */
  const countWrong = useCallback(
    () =>
      setState((now) =>
        now.triesLeft > 1
          ? { ...now, triesLeft: now.triesLeft - 1 }
          : { triesLeft: TRIES, secondsLeft: COOLDOWN_S },
      ),
    [],
  );

  return { triesLeft, missed: triesLeft < TRIES, secondsLeft, countWrong, reset };
}
