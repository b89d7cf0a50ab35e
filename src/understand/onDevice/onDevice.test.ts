/*
 * Sends sentences through infer and writeAsPemmo with the real prompt, loading and answer code,
 * and fakes the runtime, model files, model status and usage reports around it. The fake runtime
 * answers from written, keyed by the sentence it finds in the prompt. Loaded models and detected
 * hardware live in module-level promises, so modules are reset before a test and phone() then
 * imports a new copy. toIntentResult and splitCompound keep no state and are also called directly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type CompletionOptions, languageRuntime } from '../../platform/languageRuntime';
import { modelUpdate } from '../../platform/modelUpdate';
import { reportLocalUsage } from '../service';
import { splitCompound } from './compound';
import { toIntentResult } from './modelAnswer';

/**
 * Vitest moves vi.mock above the imports, so the object its factory returns must be hoisted too,
 * or it wouldn't exist yet.
 */
const files = vi.hoisted(() => ({
  ensureModel: vi.fn(async () => 'small.gguf'),
  ensureIntent2BModel: vi.fn(async () => 'large.gguf'),
  ensurePersonaModel: vi.fn(async () => 'persona.gguf'),
}));
vi.mock('../../platform/modelAsset', () => files);
vi.mock('../../platform/languageRuntime');
vi.mock('../../platform/modelUpdate');
vi.mock('../service');

/** Writes what a sentence has here, which may be a reason to fail. */
let written: Record<string, string | Error>;
let devices: string[];
const complete = vi.fn(async ({ prompt }: CompletionOptions) => {
  const [, sentence = ''] = /user\n(.*)<\|im_end\|>/.exec(prompt) ?? [];
  // A sentence without an entry gets an empty string, which holds no object and so ends as null.
  const text = written[sentence] ?? '';
  if (text instanceof Error) throw text;
  // The expected 0.6 is the geometric mean, the root of 0.9 × 0.4 = 0.36; a plain mean would give
  // 0.65. The last token has no probabilities and must not count.
  return { text, tokens: [{ probs: [{ prob: 0.9 }] }, { probs: [{ prob: 0.4 }] }, {}] };
});
const createContext = vi.fn(async (_options: { file: string }) => ({ complete }));
const limitContexts = vi.fn(async () => {});

const record = (amount: number | null) =>
  JSON.stringify({ intent: 'record', type: 'expense', amount, category: '餐饮' });

beforeEach(() => {
  vi.resetModules();
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  devices = ['CPU'];
  written = { 买菜30: `好的 ${record(30)}` };
  const listDevices = async () => devices;
  vi.mocked(languageRuntime).mockReturnValue({ limitContexts, listDevices, createContext });
  install({ intent: '20261101' });
});

function install(versions: Record<string, string>) {
  const models = Object.fromEntries(
    Object.entries(versions).map(([kind, version]) => [kind, { version, size: 7 }]),
  );
  const status = async () => ({ wifi: true, bucket: 0, models });
  vi.mocked(modelUpdate).mockReturnValue({ status, apply: vi.fn() });
}

const phone = () => import('../onDeviceModel');
const loaded = () => createContext.mock.calls.map(([{ file }]) => file);

// Both calls come before a model is loaded. They share one promise, stored before it is awaited,
// so a single context is created.
test('one model reads all sentences, however many come at once', async () => {
  const { infer } = await phone();
  const [answer] = await Promise.all([infer('买菜30'), infer('买菜30')]);
  expect(answer).toMatchObject({
    text: '买菜30',
    intent: 'record',
    confidence: expect.closeTo(0.6),
    record: { type: 'expense', amount: 30, category_candidates: [{ id: null, name: '餐饮' }] },
  });
  expect(limitContexts).toHaveBeenCalledWith(2);
  expect(createContext.mock.calls).toEqual([
    [{ file: 'small.gguf', contextLength: 2048, devices: [], gpuLayers: 0 }],
  ]);
  expect(reportLocalUsage).toHaveBeenCalledWith('intent', true, expect.any(Number));
});

// Without a runtime nothing is loaded or remembered, so the next call still tries. The failed load
// is then kept as null: the rejection holds for one call only, so a retry would succeed and the
// third sentence would get an answer.
test('where no model can run or start there is no answer, and nobody tries again', async () => {
  vi.mocked(languageRuntime).mockReturnValueOnce(null);
  const { infer } = await phone();
  expect(await infer('买菜30')).toBeNull();
  expect(createContext).not.toHaveBeenCalled();

  createContext.mockRejectedValueOnce(new Error('no memory'));
  expect(await infer('买菜30')).toBeNull();
  expect(await infer('买菜30')).toBeNull();
  expect(createContext).toHaveBeenCalledTimes(1);
  expect(vi.mocked(reportLocalUsage).mock.calls.map(([, ok]) => ok)).toEqual([false, false, false]);
});

test('the large model is used where it is installed and starts', async () => {
  install({ intent: '20261101', intent2b: '20261108' });
  devices = ['CPU', 'HTP0'];
  await (await phone()).infer('买菜30');
  expect(createContext.mock.calls).toMatchObject([
    [{ file: 'large.gguf', devices: ['HTP*'], gpuLayers: 99 }],
  ]);
  expect(complete.mock.lastCall?.[0].prompt).toMatch(/assistant\n<think>\n\n<\/think>\n\n$/);

  // Without this reset the large model loaded above would be used again, and the fallback would
  // not show.
  vi.resetModules();
  createContext.mockClear().mockRejectedValueOnce(new Error('no memory'));
  await (await phone()).infer('买菜30');
  expect(loaded()).toEqual(['large.gguf', 'small.gguf']);
  // The small one is of a version that answers at once.
  expect(complete.mock.lastCall?.[0].prompt).toMatch(/assistant\n$/);

  vi.resetModules();
  createContext.mockClear();
  files.ensureIntent2BModel.mockRejectedValueOnce(new Error('no file'));
  await (await phone()).infer('买菜30');
  expect(loaded()).toEqual(['small.gguf']);
});

test('what is added to a spending becomes its follow-up', async () => {
  const sentence = '买菜花了30，另外提醒我明天交电费';
  const { infer } = await phone();
  // The whole sentence comes back without an amount, so it is cut at 另外 and 买菜花了30 is asked alone;
  // the result keeps the full text.
  written = { [sentence]: '{"intent":"reminder","amount":null}', 买菜花了30: record(30) };
  expect(await infer(sentence)).toMatchObject({
    text: sentence,
    record: { amount: 30 },
    secondary: { kind: 'reminder', text: '提醒我明天交电费', amount: null },
  });
  written.买菜花了30 = new Error('broken');
  expect(await infer(sentence)).toMatchObject({ intent: 'reminder', reminder: { amount: null } });
});

test.each(['没有', '{"intent":"relay","text":"看}这里"}', new Error('broken')])(
  'of %s nothing can be made',
  async (answer) => {
    written = { 买菜30: answer };
    expect(await (await phone()).infer('买菜30')).toBeNull();
  },
);

// Only a claimed income is corrected, and only when the text has a cue for spending and none for
// income; 今天工资到了8000 has neither and stays.
test.each([
  ['买菜花了30', 'income', 'expense'],
  ['收到红包200', 'income', 'income'],
  ['报销打车30', 'income', 'income'],
  ['今天工资到了8000', 'income', 'income'],
  ['收到红包200', 'expense', 'expense'],
])('%s, taken for an %s, is an %s', (text, type, right) => {
  expect(toIntentResult(text, { intent: 'record', type }, 1).record?.type).toBe(right);
});

test('an answer has the payload of its intent only', () => {
  const payloads = (json: Record<string, unknown>) => {
    const { text, intent, reason, confidence, ...rest } = toIntentResult('', json, null);
    return Object.fromEntries(Object.entries(rest).filter(([, payload]) => payload !== null));
  };
  expect(payloads({ intent: 'budget', amount: 3 })).toEqual({});
  expect(payloads({ intent: 'dance' })).toEqual({});
  expect(payloads({ intent: 'goal', name: ' 旅游 ', amount: '3' })).toEqual({
    goal: { title: '旅游', target_amount: null },
  });
});

// A main clause needs four characters once its closing marks are gone: 记得买菜 leaves none before the
// cue, 饭30 has three, 午饭花了30 has six.
test.each([
  ['记得买菜', null],
  ['饭30，还有', null],
  ['午饭花了30。 回头，', { cue: '回头', main: '午饭花了30', tail: '' }],
])('%s is taken apart into %j', (text, parts) => {
  expect(splitCompound(text)).toEqual(parts);
});

// The prompt reaches the model as it is, so it must itself carry the markers by which the fake
// finds the sentence.
test('the mascot writes with a model of her own', async () => {
  written = { 你好: '账在，我也在。' };
  const { writeAsPemmo } = await phone();
  expect(await writeAsPemmo('user\n你好<|im_end|>')).toBe('账在，我也在。');
  expect(loaded()).toEqual(['persona.gguf']);
  vi.mocked(languageRuntime).mockReturnValueOnce(null);
  expect(await writeAsPemmo('')).toBeNull();
});
