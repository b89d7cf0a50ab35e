import { Refusal } from './refusal.ts';

const WINDOW_MS = 15 * 60 * 1000;
/** Beyond so many the oldest are forgotten early. */
const MOST_KNOWN = 100_000;

interface Tries {
  since: number;
  failed: number;
  last: Promise<unknown>;
}

/**
 * Holds back guessing at passwords and codes: `attempt` runs unless an account was refused too often
 * in the last quarter of an hour, from this network address (`mostHere`) or in all. The limit in all
 * is wide, so that strangers elsewhere can't lock the account, and what is guessed at others from
 * the same address doesn't count: many people may share it.
 */
export function createTries(mostHere = 10, mostInAll = 100) {
  /** In the order in which their window began. */
  const known = new Map<string, Tries>();

  function triesOf(key: string): Tries {
    const tries = known.get(key) ?? { since: Date.now(), failed: 0, last: Promise.resolve() };
    known.set(key, tries);
    return tries;
  }

  function dropOld() {
    for (const [key, { since }] of known) {
      if (known.size < MOST_KNOWN && Date.now() - since < WINDOW_MS) return;
      known.delete(key);
    }
  }

  return function tryFor<T>(
    account: string | number,
    address: string,
    attempt: () => T | Promise<T>,
  ): Promise<T> {
    dropOld();
    const here = triesOf(`here ${address} ${account}`);
    const inAll = triesOf(`all ${account}`);
    const result = here.last.then(async () => {
      if (here.failed >= mostHere || inAll.failed >= mostInAll) {
        throw new Refusal(429, '试错的次数太多了，请过一刻钟再来');
      }
      try {
        return await attempt();
      } catch (error) {
        if (error instanceof Refusal) {
          here.failed += 1;
          inAll.failed += 1;
        }
        throw error;
      }
    });
    // One after another: many guesses at once don't slip through, many right passwords all get in.
    here.last = result.catch(() => {});
    return result;
  };
}
