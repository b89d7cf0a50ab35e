/*
 * Follows a model from the server's manifest to the native install, with a fake server and a
 * mocked phone in place of the real ones. The pure rules on rollouts and files are tested
 * directly; the rest goes through the install, state and auto-update functions. The phone and the
 * server's answers are shared and reset before each test, but within a test changes stay in force,
 * so the order of its steps matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { ModelFile } from '../../../contract/assistant';
import { modelUpdate } from '../../platform/modelUpdate';
import type { InstalledModel } from '../../platform/ocrModel';
import { fakeServer } from '../../testServer';
import { startModelAutoDownload } from '../modelUpdates';
import { canUseIntent2B, installModel, personaModelState } from './languageModels';
import { kindOfFile, modelFileOf, pickOcrFile, withinRollout } from './manifest';

// Vitest hoists these mocks above the imports, so the modules under test already load with them.
vi.mock('../../platform/modelUpdate');
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const MANIFEST = 'GET /model/manifest';
/**
 * Hands back what it was given, so an outcome shows which release was applied.
 */
const apply = vi.fn(async ({ version, size }) => ({ version, size }));
/**
 * Bucket 30 lies within a rollout of 50 but outside one of 30 or 10.
 */
const phone = { wifi: true, bucket: 30, models: {} as Record<string, InstalledModel | null> };
/**
 * The default checksum has the 64 hex digits that a whole file needs; a test overrides single
 * fields to spoil it.
 */
const file = (path: string, more: Partial<ModelFile> = {}): ModelFile => ({
  path,
  url: `https://models/${path}`,
  sha256: 'a'.repeat(64),
  size: 7,
  ...more,
});
const release = {
  version: '2',
  files: [file('intent.gguf'), file('persona.gguf'), file('ocr.zip')],
};
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // Clearing forgets the calls but keeps what apply does.
  vi.clearAllMocks();
  Object.assign(phone, { wifi: true, models: {} });
  vi.mocked(modelUpdate).mockReturnValue({ status: async () => phone, apply });
  server = fakeServer({ [MANIFEST]: { data: release } });
});

test('a release reaches its share of the phones', () => {
  const isIn = (bucket: number, ...rollouts: unknown[]) =>
    rollouts.map((rollout) => withinRollout(bucket, rollout));
  // A share of 100 or more is accepted before the bucket is looked at, so even -1 passes. A
  // missing rollout and one that is no number both count as 100.
  expect(isIn(-1, 100, undefined, 150, 'all')).toEqual([true, true, true, true]);
  // Null and the empty string turn into the number 0, unlike undefined, and so reach nobody.
  expect(isIn(0, 0, null, '')).toEqual([false, false, false]);
  expect(isIn(29, 30, '30')).toEqual([true, true]);
  expect(isIn(30, 30, 50)).toEqual([false, true]);
});

test('only whole files of the right form count as models', () => {
  expect(kindOfFile({ path: 'a/Intent-2b.gguf' })).toBe('intent2b');
  expect(kindOfFile({ path: 'x.gguf', kind: ' persona ' })).toBe('persona');
  expect(kindOfFile({ path: 'x.gguf' })).toBeNull();
  const good = file('intent.gguf');
  const files = [file('intent.bin'), file('intent.gguf', { sha256: 'short' }), good];
  expect(modelFileOf({ version: '1', files }, 'intent')).toBe(good);
  // The first file fails on its size, the second on its extension.
  expect(pickOcrFile([file('ocr.zip', { size: 0 }), file('ocr.gguf')])).toBeNull();
  expect(pickOcrFile(release.files)?.path).toBe('ocr.zip');
});

test('a model is installed where it is wanted, possible and another than before', async () => {
  expect(await installModel('intent')).toEqual({ applied: true, version: '2', size: 7 });
  const reason = async (...args: Parameters<typeof installModel>) =>
    Object(await installModel(...args)).reason;
  expect(await reason('intent2b')).toBe('no-model-file');
  expect(await reason('intent', { ...release, rollout: 10 })).toBe('not-in-rollout');
  phone.models = { intent: { version: '2', size: 7 } };
  expect(await reason('intent')).toBe('up-to-date');
  // Any other version is applied, even an older one: 3 is installed and 2 is offered. A success
  // has no reason, hence undefined.
  phone.models = { intent: { version: '3', size: 7 } };
  expect(await reason('intent')).toBeUndefined();
  apply.mockRejectedValueOnce(new Error('另一个正在下载'));
  expect(await reason('intent')).toBe('busy');
  // Wi-Fi stays off from here on, so the later calls need forceCellular to get as far as the
  // manifest. A missing native module is noticed before Wi-Fi is checked.
  phone.wifi = false;
  expect(await reason('intent')).toBe('not-wifi');
  expect(await reason('intent', null, { forceCellular: true })).toBeUndefined();
  server.answers[MANIFEST] = 'lost';
  expect(await reason('intent', null, { forceCellular: true })).toBe('no-manifest');
  vi.mocked(modelUpdate).mockReturnValue(null);
  expect(await reason('intent')).toBe('no-native');
  // The memory just meets its limit of 8192, while the storage is 1 MB short of 3072.
  expect(canUseIntent2B({ totalRamMb: 8192, freeStorageMb: 3071 })).toBe(false);
});

test('the model of the mascot is missing, stale or as it should be', async () => {
  const persona = (version: string) => ({ persona: { version, size: 7 } });
  const states = async (...all: [models: typeof phone.models, offer: unknown][]) => {
    const found: string[] = [];
    for (const [models, offer] of all) {
      phone.models = models;
      server.answers[MANIFEST] = offer === 'lost' ? offer : { data: offer };
      found.push(await personaModelState());
    }
    return found;
  };
  // Version 1 counts as ok when nothing newer is offered to this phone: a rollout of 10 leaves out
  // bucket 30, and a release without files has no persona model. Without a manifest the state
  // can't be told.
  expect(
    await states(
      [{}, release],
      [persona('1'), release],
      [persona('2'), release],
      [persona('1'), { ...release, rollout: 10 }],
      [persona('1'), { version: '2', files: [] }],
      [persona('1'), 'lost'],
    ),
  ).toEqual(['missing', 'stale', 'ok', 'ok', 'ok', 'unknown']);
  vi.mocked(modelUpdate).mockReturnValue(null);
  expect(await personaModelState()).toBe('unknown');
});

test('models are brought up to date at the start and then now and again, the small ones only', async () => {
  vi.useFakeTimers();
  const stop = startModelAutoDownload();
  const kinds = () => apply.mock.calls.map(([{ kind }]) => kind);
  await vi.waitFor(() => expect(kinds()).toEqual(['intent', 'persona']));
  // The last run began less than three minutes ago, so returning to the app starts no other.
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(kinds()).toHaveLength(2);
  // The phone still reports no models, so the next run tries intent again. Busy, matched in any
  // case, ends that run before persona: three calls, not four.
  apply.mockRejectedValueOnce(new Error('BUSY'));
  await vi.advanceTimersByTimeAsync(600_000);
  expect(kinds()).toEqual(['intent', 'persona', 'intent']);
  stop();
  // Time for two more runs, had the timer not been cleared.
  await vi.advanceTimersByTimeAsync(1_200_000);
  expect(kinds()).toHaveLength(3);
  vi.useRealTimers();
});
