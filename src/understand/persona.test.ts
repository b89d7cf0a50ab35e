/*
 * The phone's model is mocked to write a given text or to fail, and the tests check which reply
 * comes back, what the prompt contains and when the model is not asked at all.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setLocale } from '../i18n/i18n';
import { writeAsPemmo } from './onDeviceModel';
import { respond } from './persona';
import { reportLocalUsage } from './service';

vi.mock('./onDeviceModel', () => ({ writeAsPemmo: vi.fn() }));
vi.mock('./service', () => ({ reportLocalUsage: vi.fn() }));
vi.mock('../core/telemetry/counting', () => ({ noteModelInfer: vi.fn() }));
const written = vi.mocked(writeAsPemmo);

beforeEach(() => {
  vi.clearAllMocks();
  setLocale('zh');
});

// Only what follows the last closing think mark is said. 你应该 brings the fixed sentence instead,
// and 嗯……好。 has just two signs without its punctuation, fewer than the four needed.
test.each([
  ['想了想</think> 账在，我也在。', '账在，我也在。'],
  ['你应该早点睡。', '我不评这个。账在。'],
  ['<think>想一想', null],
  ['嗯……好。', null],
  [null, null],
])('of %j she says %j', async (text, reply) => {
  written.mockResolvedValue(text);
  expect(await respond('随便说说', 0.5)).toBe(reply);
  // The score is written with two decimals, and 0.5 selects the middle of the three stages.
  expect(written.mock.calls[0]?.[0]).toContain('当前了解度：0.50。你已经开始了解这个家');
});

test('a model that fails has nothing to say, and is reported', async () => {
  vi.spyOn(console, 'warn').mockReturnValueOnce();
  written.mockRejectedValue(new Error('out of memory'));
  expect(await respond('随便说说')).toBeNull();
  expect(reportLocalUsage).toHaveBeenCalledWith('persona', false, expect.any(Number));
});

test('nothing is asked for the time or in English', async () => {
  expect(await respond('现在几点了')).toBeNull();
  setLocale('en');
  expect(await respond('随便说说')).toBeNull();
  // Both refusals come before the prompt is built.
  expect(written).not.toHaveBeenCalled();
});
