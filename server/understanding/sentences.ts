import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { IntentResult } from '../../contract/intent.ts';
import { createTurns } from '../http/turns.ts';
import { wallTime } from '../values/clock.ts';
import type { understand } from './understand.ts';

const MOST_WAITING = 50;

const inTurn = createTurns(1, MOST_WAITING);
let thread: Worker | undefined;

/**
 * What a user's sentence means by its words alone, as `understand` tells. A long one takes a while, so
 * it is read in a thread of its own, which the calls of others don't wait for.
 */
export function readSentence(
  userId: number,
  ...asked: Parameters<typeof understand>
): Promise<IntentResult> {
  return inTurn(userId, async () => {
    thread ??= startThread();
    const answer = once(thread, 'message');
    thread.postMessage(asked);
    const [result] = await answer;
    return result;
  });
}

/** Two entries: to read them takes all that was learnt. */
const ORDINARY = '午饭30，打车20';

/** Has the thread load what it reads with, for which the first sentence after a start would wait. */
export function getReady(): void {
  // What fails here fails the next sentence, which tells.
  readSentence(0, ORDINARY, wallTime()).catch(() => {});
}

function startThread(): Worker {
  const started = new Worker(new URL('./sentenceThread.ts', import.meta.url), { execArgv: [] });
  // It never keeps the server from ending.
  started.unref();
  // One that broke fails the sentence it was at, and the next gets a fresh one.
  started.once('error', () => {
    thread = undefined;
  });
  return started;
}
