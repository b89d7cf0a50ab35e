import { useCallback, useEffect, useState } from 'react';

const TRIES = 3;
export const COOLDOWN_S = 10;

/** Counts wrong tries; the third starts a pause of ten seconds and the count afresh. */
export function useCooldown() {
  const [wrong, setWrong] = useState(0);
  const [secondsLeft, setSecondsLeft] = useState(0);

  useEffect(() => {
    if (secondsLeft === 0) return;
    const timer = setTimeout(() => setSecondsLeft(secondsLeft - 1), 1_000);
    return () => clearTimeout(timer);
  }, [secondsLeft]);

  const reset = useCallback(() => {
    setWrong(0);
    setSecondsLeft(0);
  }, []);

  /** Tells whether this wrong try was the one that starts the pause. */
  function countWrong(): boolean {
    const last = wrong + 1 === TRIES;
    setWrong(last ? 0 : wrong + 1);
    if (last) setSecondsLeft(COOLDOWN_S);
    return last;
  }

  return { triesLeft: TRIES - wrong, secondsLeft, countWrong, reset };
}
