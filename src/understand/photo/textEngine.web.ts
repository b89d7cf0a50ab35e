import type { OcrPaths } from '../../platform/ocrModel';
import type { OcrLine } from './readText';
import type { TextEngine } from './textEngine';

export interface Task {
  /** Left out, the model is only made ready. */
  picture?: string;
  model: OcrPaths;
}

/** Lines, or why there are none. */
export type Outcome = OcrLine[] | string;

/** Who waits for a photo has the server read it by then; the next one finds the model ready. */
const PATIENCE_MS = 15_000;

let worker: Worker | undefined;
/** Those who wait for an answer of the worker. */
const waiting = new Set<(outcome: Outcome) => void>();

function ask(task: Task): Promise<Outcome> {
  worker ??= new Worker(new URL('./textWorker.ts', import.meta.url), { type: 'module' });
  worker.onerror = () => release();
  const { port1, port2 } = new MessageChannel();
  worker.postMessage(task, [port2]);
  return new Promise((resolve) => {
    const answer = (outcome: Outcome) => {
      waiting.delete(answer);
      port1.close();
      resolve(outcome);
    };
    waiting.add(answer);
    port1.onmessage = ({ data }: MessageEvent<Outcome>) => answer(data);
  });
}

function release() {
  worker?.terminate();
  worker = undefined;
  for (const answer of [...waiting]) answer('The engine was released');
}

const browserEngine: TextEngine = {
  prepare: (model) => void ask({ model }),
  async read(picture, model) {
    const late = new Promise<Outcome>((resolve) =>
      setTimeout(resolve, PATIENCE_MS, 'The engine takes too long'),
    );
    const outcome = await Promise.race([ask({ picture, model }), late]);
    if (typeof outcome === 'string') throw new Error(outcome);
    return outcome;
  },
  release,
};

export const textEngine = () => browserEngine;
