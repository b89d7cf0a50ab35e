/*
 * Checks which layer answers a sentence: rules first, then the phone's model, then the server. The
 * server call and the model are mocked, so the rules and the choice between layers run for real,
 * under a fixed date. The road helper turns a run into a string of the stages announced and the
 * layer and intent that answered. The last tests cover dispatching an intent and picking a view.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { IntentResult } from '../../contract/intent';
import { ApiError } from '../core/net/apiError';
import { dispatchIntent } from './dispatch';
import { infer } from './onDeviceModel';
import { recognize, recognizeInCloud } from './recognize';
import { parseInCloud } from './service';
import { pickViewKind } from './viewKind';

vi.mock('./service');
vi.mock('./onDeviceModel');

const cloud = vi.mocked(parseInCloud);
const model = vi.mocked(infer);

/**
 * Holds just the fields that the choice of a layer reads; the cast covers the rest.
 */
const answers = (intent: string, confidence: number | null = null) =>
  ({ text: '', intent, confidence }) as IntentResult;

/** Recognises a sentence and gives who answered, after which stages. */
async function road(sentence: string) {
  const stages: string[] = [];
  const { layer, result } = await recognize(sentence, (stage) => stages.push(stage), 'key');
  return [...stages, `${layer}:${result.intent}`].join(' ');
}

beforeEach(() => {
  // Only Date is faked, so real timers keep running while reminders are still reckoned from a
  // fixed Thursday.
  vi.useFakeTimers({ now: new Date('2026-12-17T10:00+08:00'), toFake: ['Date'] });
  cloud.mockReset().mockResolvedValue(answers('query'));
  model.mockReset().mockResolvedValue(answers('record', 0.9));
});

// "lunch with friends 30" has 21 characters, more than the 15 that the phone's model is given,
// while "lunch 30" has 8. 下周 sends a question straight to the server, as does a Chinese numeral
// without any digit.
test.each([
  ['午饭三十五块', 'local rules:record'],
  ['明天下午三点交电费200', 'local rules:reminder'],
  ['明天下午三点交电费吗', 'local cloud cloud:query'],
  ['三十五', 'local cloud cloud:query'],
  ['下周有空吗', 'local cloud cloud:query'],
  ['lunch with friends 30', 'local cloud cloud:query'],
  ['lunch 30', 'local ondevice ondevice:record'],
])('%s is answered after %s', async (sentence, expected) => {
  expect(await road(sentence)).toBe(expected);
});

// An unsure answer or an "unknown", however confident, goes on to the server. A missing confidence
// doesn't count as low.
test.each([
  [answers('record', 0.59), 'local ondevice cloud cloud:query'],
  [answers('unknown', 0.95), 'local ondevice cloud cloud:query'],
  [answers('record'), 'local ondevice ondevice:record'],
  [null, 'local ondevice cloud cloud:query'],
])('with the answer %j of the model: %s', async (answer, expected) => {
  model.mockResolvedValue(answer);
  expect(await road('lunch 30')).toBe(expected);
});

test('the server gets the mended sentence and the key of the user action', async () => {
  await recognize('下周要花三百块吗', undefined, 'key');
  expect(cloud).toHaveBeenCalledWith('下周要花300吗', 'key', undefined, undefined);
  // The rules would answer this sentence in recognize; recognizeInCloud skips them but still
  // normalises the words.
  expect((await recognizeInCloud('午饭三十五块', 'key')).layer).toBe('cloud');
  expect(cloud).toHaveBeenLastCalledWith('午饭35', 'key');
});

// After a server failure the order is: the model's earlier answer, the schedule rule, a first try
// of the model if it was passed over, and at last the server's own error.
test('without the server the phone answers as well as it can', async () => {
  const offline = new ApiError(-1, '网络不太好，稍后再试');
  cloud.mockRejectedValue(offline);
  expect(await road('明天下午三点交电费吗')).toBe('local cloud rules:reminder');
  expect(await road('周五要交多少钱')).toBe('local cloud rules:reminder');
  // 下周 without a weekday is no day to the schedule rule, so the model gets its turn here.
  expect(await road('下周要交多少钱')).toBe('local cloud ondevice:record');
  expect(await road('这个月花了多少')).toBe('local ondevice ondevice:record');
  model.mockResolvedValue(answers('record', 0.3));
  // The answer at 0.3 was too weak to be taken at first, but it is kept and used once the server
  // fails.
  expect(await road('lunch 30')).toBe('local ondevice cloud ondevice:record');
  model.mockResolvedValue(null);
  await expect(road('lunch 30')).rejects.toBe(offline);
});

// The 401 has to be checked before any fallback, or the user would get a weak answer and never
// learn of the lost login.
test('a lost login is told although the phone has an answer', async () => {
  cloud.mockRejectedValue(new ApiError(401, ''));
  model.mockResolvedValue(answers('record', 0.3));
  await expect(road('lunch 30')).rejects.toMatchObject({ code: 401 });
  await expect(road('明天下午三点交电费吗')).rejects.toMatchObject({ code: 401 });
});

test('an answer that this version has no card for counts as not understood', () => {
  expect(dispatchIntent(answers('horoscope'))).toEqual({ kind: 'unknown' });
  expect(dispatchIntent(answers('help'))).toEqual({ kind: 'unknown' });
  expect(dispatchIntent(answers('quote'))).toEqual({ kind: 'quote', quote: null });
});

test.each([
  ['给我列表', { kind: 'spend_sum', keyword: '打车' }, 'table'],
  ['这个月都花哪了', { kind: 'spend_sum' }, 'pie'],
  ['打车多少', { kind: 'spend_sum', keyword: '打车' }, 'pie'],
  ['花了多少', { kind: 'spend_sum' }, 'number'],
  ['最大的一笔', { kind: 'spend_sum' }, 'table'],
  ['which category is biggest', { kind: 'spend_sum' }, 'pie'],
  ['有哪些事', { kind: 'event_list' }, 'table'],
  ['花了多少', null, 'number'],
])('%s with %j opens as %s', (text, query, view) => {
  // The null of the last row stays null instead of becoming a query with empty dates.
  expect(pickViewKind(query && { from: '', to: '', ...query }, text)).toBe(view);
});
