/** The longest way out that still counts as part of using the app. */
const LONGEST_MS = 5 * 60_000;
/** The answer of an errand and the app's return to the foreground come in either order. */
const RETURN_MS = 2_000;

let latest = { startedAt: -Infinity, endedAt: -Infinity };

/**
 * Runs something for which the app itself sends the user out of it: a picker, a question of the
 * system. Coming back from it doesn't lock the app, so the screen that waits for the answer stays.
 */
export async function duringErrand<T>(run: () => Promise<T>): Promise<T> {
  const errand = { startedAt: Date.now(), endedAt: Infinity };
  latest = errand;
  try {
    return await run();
  } finally {
    errand.endedAt = Date.now();
  }
}

/** Whether a return to the foreground at this moment is the end of an errand, not a new visit. */
export function errandCovers(): boolean {
  const now = Date.now();
  return now - latest.startedAt < LONGEST_MS && now - latest.endedAt < RETURN_MS;
}
