import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import type { OcrLine } from '../../../src/understand/photo/readText.ts';
import { Refusal } from '../../http/refusal.ts';

/** The app waits a minute for an upload. */
const PATIENCE_MS = 50_000;
const MOST_WAITING = 8;

export type TextReader = (picture: Uint8Array) => Promise<OcrLine[]>;

/**
 * Reads the text in pictures, one after the other, in a process of its own: the calls of others go on
 * meanwhile, and the memory it takes is only taken while pictures come. Refuses what is no picture.
 */
export function createTextReader(): TextReader {
  let reader: ChildProcess | undefined;
  let before: Promise<unknown> = Promise.resolve();
  let waiting = 0;

  function start(): ChildProcess {
    const started = fork(new URL('./textProcess.ts', import.meta.url), {
      execArgv: [],
      serialization: 'advanced',
    });
    // It never keeps the server from ending.
    started.unref();
    started.channel?.unref();
    started.once('exit', () => {
      if (reader === started) reader = undefined;
    });
    return started;
  }

  async function read(picture: Uint8Array): Promise<OcrLine[]> {
    reader ??= start();
    const asked = reader;
    const ended = new AbortController();
    const end = () => ended.abort();
    asked.once('exit', end);
    try {
      const signal = AbortSignal.any([ended.signal, AbortSignal.timeout(PATIENCE_MS)]);
      const answer = once(asked, 'message', { signal });
      asked.send(picture);
      const [lines] = await answer;
      if (lines) return lines;
    } catch (error) {
      // Whatever it is busy with, the next picture gets a fresh one.
      asked.kill('SIGKILL');
      reader = undefined;
      throw error;
    } finally {
      asked.off('exit', end);
    }
    throw new Refusal(502, '这张图打不开，换一张试试');
  }

  return async (picture) => {
    if (waiting >= MOST_WAITING) throw new Refusal(503, '现在看图的人有点多，请稍后再试');
    waiting += 1;
    const turn = before.then(() => read(picture));
    before = turn.catch(() => {});
    return turn.finally(() => {
      waiting -= 1;
    });
  };
}
