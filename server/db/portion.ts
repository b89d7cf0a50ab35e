import { setImmediate as nextTurn } from 'node:timers/promises';

/** Others wait as long as that, and for what the last thing takes. */
const PORTION_MS = 30;

/** For what may go on for a minute while nobody waits for it. */
export const SHORT_MS = 8;

/**
 * Begins some work that others wait for; the function, asked after each thing, tells when it has taken long
 * enough. That is never before so many things are done, however busy the machine is.
 */
export function startPortion(ms = PORTION_MS, least = 1): () => boolean {
  const end = performance.now() + ms;
  let done = 0;
  return () => {
    done += 1;
    return done >= least && performance.now() > end;
  };
}

/**
 * Does some work for one thing after the other, and stops when it has taken long enough. Gives how many
 * it came to, which is at least one.
 */
export function doPortion<T>(things: readonly T[], work: (thing: T) => void): number {
  const isOver = startPortion();
  let done = 0;
  for (const thing of things) {
    if (isOver()) break;
    work(thing);
    done += 1;
  }
  return done;
}

/** Finds something for each of many things, so many at a time; others get their turn in between. */
export async function findInPortions<T, Found>(
  things: readonly T[],
  atOnce: number,
  find: (some: readonly T[]) => readonly Found[],
): Promise<Found[]> {
  const found: Found[][] = [];
  for (let at = 0; at < things.length; at += atOnce) {
    if (at > 0) await nextTurn();
    found.push([...find(things.slice(at, at + atOnce))]);
  }
  return found.flat();
}

/** All that some finders find, one after the other: whoever has much of each kind holds up nobody else. */
export async function findInTurns<F, T>(
  finders: readonly F[],
  look: (find: F) => T[] | Promise<T[]>,
): Promise<T[]> {
  const found: T[] = [];
  for (const find of finders) {
    found.push(...(await look(find)));
    await nextTurn();
  }
  return found;
}
