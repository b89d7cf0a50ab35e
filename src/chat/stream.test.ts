/*
 * Plays server answers through a mocked requestStream and checks the single result that chatStream
 * settles with, along with what it hands over on the way. The helper `ask` feeds the pieces in
 * order and then lets the call end with a status or fail with an error. The last test calls the
 * frame parser directly.
 */
import { expect, test, vi } from 'vitest';
import { requestStream } from '../core/net/client';
import { chatQuestion } from './service';
import { chatStream, readFrames } from './stream';

vi.mock('../core/net/client');

const frame = (event: string, data: object) => `event: ${event}\ndata: ${JSON.stringify(data)}\n\n`;
const START = frame('start', { mode: 'stream' });

/** Asks a server that sends these pieces and then ends, or breaks off. */
async function ask(pieces: string[], end: number | Error = 200) {
  const said: string[] = [];
  // All pieces are fed before the call settles, so `said` is complete once the result has been
  // awaited, even with remarks that follow the result.
  vi.mocked(requestStream).mockImplementation(async (_path, { onText }) => {
    for (const piece of pieces) onText(piece);
    if (typeof end !== 'number') throw end;
    return end;
  });
  const result = await chatStream(chatQuestion('在吗', [], 'zh'), {
    onDelta: (piece) => said.push(piece),
    onCorrection: (text) => said.push(`更正：${text}`),
  });
  return { result, said };
}

test('a reply is handed over in its pieces and given whole, wherever the connection cut it', async () => {
  // The ": still here" frame has no data and is dropped. The empty `full` makes the result fall
  // back on the joined deltas, and psyche is left out because `on` is not 1.
  const whole = `${START}: still here\n\n${frame('delta', { t: '我' })}${frame('delta', { t: '在。' })}${frame('done', { full: '', cards: [{ record_id: 1 }], psyche: { on: 0 } })}`;
  // A cut of 1 also splits the blank line between two frames, so a frame must wait in the rest
  // until its end has come.
  for (const cut of [1, 7, 40]) {
    // `[^]` matches line breaks too, which a plain dot would lose from the pieces.
    const pieces = whole.match(new RegExp(`[^]{1,${cut}}`, 'g')) ?? [];
    expect(await ask(pieces)).toEqual({
      result: { mode: 'stream', full: '我在。', cards: [{ record_id: 1 }] },
      said: ['我', '在。'],
    });
  }
});

test.each([
  [
    'a withdrawn text',
    [START, frame('delta', { t: '买' }), frame('replace', { safe: '好' })],
    { mode: 'stream', full: '好' },
  ],
  [
    'a card',
    [START, frame('action', { kind: 'asset', say: '记下？' }), frame('done', { full: '晚了' })],
    { mode: 'action', action: { kind: 'asset', say: '记下？' }, say: '记下？' },
  ],
  ['a question for the plain call', [frame('start', { mode: 'json' })], { mode: 'json' }],
  [
    'a break after the start',
    [START, frame('delta', { t: '我在' })],
    { mode: 'stream', full: '我在' },
  ],
  [
    'a plain reply',
    [JSON.stringify({ code: 0, data: { reply: '在' } })],
    { mode: 'final', reply: '在' },
  ],
  ['an error page', ['<html>'], { mode: 'error', error: new Error('http 200') }],
  [
    'a server that gives up',
    [START, frame('error', {})],
    { mode: 'error', error: new Error('stream error') },
  ],
])('%s ends as what it is', async (_name, pieces, wanted) => {
  // Where no frame settles the call, its end does: with the text so far after a stream start,
  // otherwise with the reply read from the whole body, or an error that carries the status.
  expect((await ask(pieces)).result).toEqual(wanted);
});

test('a correction after the reply is still told, and a lost connection is a result', async () => {
  const late = await ask([
    START,
    frame('done', { full: '周三' }),
    frame('correction', { safe: ' 是周四 ' }),
  ]);
  // The result was settled by `done`, so the correction can't alter it and reaches only its
  // handler, trimmed.
  expect(late).toEqual({ result: { mode: 'stream', full: '周三' }, said: ['更正：是周四'] });
  // A failed call gives the error even though a delta had arrived; a call that merely ends early
  // keeps its text.
  const lost = new Error('lost');
  expect((await ask([START, frame('delta', { t: '我' })], lost)).result).toEqual({
    mode: 'error',
    error: lost,
  });
});

test('a broken frame is passed over, and what has no end yet waits', () => {
  // Two data lines are joined by a line break before parsing, which JSON allows here. The frame
  // named x has no data and vanishes, and the last block stays in the rest because no blank line
  // closes it.
  expect(readFrames('data: {oops\n\ndata: {"a":\ndata: 1}\n\nevent: x\n\nevent: done')).toEqual({
    frames: [{ event: 'message', data: { a: 1 } }],
    rest: 'event: done',
  });
});
