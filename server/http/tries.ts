import { Refusal } from './refusal.ts';

const WINDOW_MS = 15 * 60 * 1000;
/** Failures allowed in one window. The account's own limit is wide, so that strangers can't lock it. */
const LIMITS = { accountAtAddress: 10, address: 50, account: 100 };

/**
 * Holds back guessing at passwords and codes: `attempt` runs unless the account or the network
 * address has failed too often in the last quarter of an hour. Whatever it throws is a failure.
 */
export function createTries() {
  const failures = new Map<string, { since: number; count: number }>();

  function failuresOf(key: string) {
    const known = failures.get(key) ?? { since: Date.now(), count: 0 };
    failures.set(key, known);
    return known;
  }

  function dropOld() {
    // Entries stand in the order in which their window began.
    for (const [key, { since }] of failures) {
      if (Date.now() - since < WINDOW_MS) return;
      failures.delete(key);
    }
  }

  return async function tryFor<T>(
    account: string | number,
    address: string,
    attempt: () => T | Promise<T>,
  ): Promise<T> {
    dropOld();
    const counts = [
      { failed: failuresOf(`both ${address} ${account}`), limit: LIMITS.accountAtAddress },
      { failed: failuresOf(`address ${address}`), limit: LIMITS.address },
      { failed: failuresOf(`account ${account}`), limit: LIMITS.account },
    ];
    if (counts.some(({ failed, limit }) => failed.count >= limit)) {
      throw new Refusal(429, '试错的次数太多了，请过一刻钟再来');
    }
    // Counted until it succeeds, so that many tries at once don't slip through.
    for (const { failed } of counts) failed.count += 1;
    const result = await attempt();
    for (const { failed } of counts) failed.count -= 1;
    return result;
  };
}
