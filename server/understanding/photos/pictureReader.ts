import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import type { OcrLine } from '../../../src/understand/photo/readText.ts';
import { Refusal } from '../../http/refusal.ts';
import { createTurns } from '../../http/turns.ts';

/** The app waits a minute for an upload. */
const PATIENCE_MS = 50_000;
const MOST_WAITING = 8;

/** What the process is asked for: the text in a picture, or the picture made small. */
export interface PictureTask {
  wanted: 'text' | 'small';
  picture: Uint8Array;
}

/**
 * Opens pictures, one after the other, in a process of its own: the calls of others go on meanwhile,
 * and the memory it takes is only taken while pictures come. Refuses what is no picture.
 */
export function createPictureReader() {
  const inTurn = createTurns(1, MOST_WAITING);
  let reader: ChildProcess | undefined;

  function start(): ChildProcess {
    const started = fork(new URL('./pictureProcess.ts', import.meta.url), {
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

  async function ask(task: PictureTask): Promise<unknown> {
    reader ??= start();
    const asked = reader;
    const ended = new AbortController();
    const end = () => ended.abort();
    asked.once('exit', end);
    try {
      const signal = AbortSignal.any([ended.signal, AbortSignal.timeout(PATIENCE_MS)]);
      const answer = once(asked, 'message', { signal });
      asked.send(task);
      const [result] = await answer;
      if (result) return result;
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

  return {
    /** The lines of text in a picture. */
    readText: (userId: number, picture: Uint8Array) =>
      inTurn(userId, () => ask({ wanted: 'text', picture })) as Promise<OcrLine[]>,
    /** The picture as a JPEG that is large enough to see what it shows. */
    shrink: (userId: number, picture: Uint8Array) =>
      inTurn(userId, () => ask({ wanted: 'small', picture })) as Promise<Uint8Array>,
  };
}
