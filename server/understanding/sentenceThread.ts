/** The thread that reads sentences for the server: `sentences.ts` sends it one after the other. */
import { parentPort } from 'node:worker_threads';
import { understand } from './understand.ts';

parentPort?.on('message', (asked: Parameters<typeof understand>) =>
  parentPort?.postMessage(understand(...asked)),
);
