const KEPT_MS = 10 * 60 * 1000;
/** Beyond so many the oldest are forgotten early. */
const MOST_KNOWN = 2000;

/**
 * Makes one user action count once though it may arrive twice: a call that comes again under its
 * key within ten minutes gets the first outcome, also while the first still runs. A failed call is
 * forgotten at once, so that it can be tried again.
 */
export function createRepeats() {
  const outcomes = new Map<string, { at: number; outcome: Promise<unknown> }>();

  function dropOld(now: number) {
    // Entries stand in the order in which they came.
    for (const [key, { at }] of outcomes) {
      if (outcomes.size < MOST_KNOWN && now - at < KEPT_MS) return;
      outcomes.delete(key);
    }
  }

  return async function once<T>(key: string, call: () => T | Promise<T>): Promise<T> {
    const now = Date.now();
    dropOld(now);
    const earlier = outcomes.get(key);
    if (earlier) return earlier.outcome as Promise<T>;
    const outcome = (async () => call())();
    outcomes.set(key, { at: now, outcome });
    try {
      return await outcome;
    } catch (error) {
      outcomes.delete(key);
      throw error;
    }
  };
}
