/*
 * Checks when a sentence is handed on to a model and when the model's answer becomes an entry.
 * Both tests share one app and one model service, whose answers come from `reply`, so the calls of
 * `reply` count how often a model was asked.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { startStandIn } from '../model/standIn.ts';
import { startTestApp } from '../testApp.ts';

const reply = vi.fn();
const { env, stop } = await startStandIn(reply);
afterAll(stop);
const { call, signUp } = await startTestApp({ env });
const { token } = signUp();

const parse = async (text: string) => (await call('POST', '/ai/parse-text', { text }, token)).data;

/** Nothing that the rules could make sense of. */
const ODD = 'the thing with the 77';

test('a model reads what the rules leave open, and nothing else', async () => {
  reply.mockReturnValue('Sure! {"kind": "expense", "amount": 77, "category": "娱乐"}');
  expect(await parse(ODD)).toMatchObject({
    intent: 'record',
    record: { type: 'expense', amount: 77, category_candidates: [{ name: '娱乐' }] },
  });
  // The count stays at one below: the rules read the two sums themselves, and laughter is left to
  // talk.
  expect(reply).toHaveBeenCalledTimes(1);
  await parse('午饭 30 块，打车 20');
  await parse('哈哈哈哈');
  expect(reply).toHaveBeenCalledTimes(1);
});

// 770 is refused because only 77 stands in the sentence, and "77" because an amount has to be a
// number.
test.each([
  ['a sum that nobody said', '{"kind": "expense", "amount": 770, "category": "娱乐"}'],
  ['another form', '{"kind": "expense", "amount": "77"}'],
  ['only words', 'I am not sure.'],
  ['a failure', 500],
])('%s is no answer', async (_, answer) => {
  reply.mockReturnValue(answer);
  expect((await parse(ODD)).intent).toBe('unknown');
});
