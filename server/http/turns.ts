import { Refusal } from './refusal.ts';

/**
 * Lets some pieces of work run at a time while the others wait. Users take turns, so that who has much
 * to do keeps nobody else waiting for more than one piece, and may not have more than `most` waiting.
 */
export function createTurns(atOnce: number, most: number) {
  /** Whoever is next stands first. */
  const waiting = new Map<number, (() => void)[]>();
  let running = 0;

  function startNext() {
    const [next] = waiting;
    if (!next || running >= atOnce) return;
    const [userId, [start, ...others]] = next;
    waiting.delete(userId);
    if (others.length > 0) waiting.set(userId, others);
    running += 1;
    start?.();
  }

  return async function inTurn<T>(userId: number, work: () => Promise<T>): Promise<T> {
    const own = waiting.get(userId) ?? [];
    if (own.length >= most) throw new Refusal(503, '前面几件还没做完，请稍后再试');
    await new Promise<void>((start) => {
      waiting.set(userId, [...own, start]);
      startNext();
    });
    try {
      return await work();
    } finally {
      running -= 1;
      startNext();
    }
  };
}
