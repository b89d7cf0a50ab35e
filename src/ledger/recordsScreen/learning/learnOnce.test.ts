/*
 * Checks which phrase a remark yields, how the question words it and which reason wins when
 * several speak against asking. The lookup of known phrases is mocked, so only the local rules and
 * the handling of its answers are tested.
 */
import { expect, test, vi } from 'vitest';
import type { LedgerRecord } from '../../../../contract/ledger';
import { lookupMemory } from '../../memories';
import { askLearnOnce, learnPhraseOf } from './learnOnce';

// Vitest lifts this above the imports, so learnOnce gets the mock too. By default no phrase is
// known, which lets a question through.
vi.mock('../../memories', () => ({ lookupMemory: vi.fn(async () => ({ exists: false })) }));

// Text of 2 to 12 characters without punctuation stays whole. Otherwise digits are dropped and the
// rest is tested again: the order number goes, but "#" or the point of 12.5 still rules the remark
// out.
test.each([
  ['肯德基', '肯德基'],
  [' 午饭30元 ', '午饭30元'],
  ['9/12 水费', '9/12 水费'],
  ['订单 20260305 牛奶', '订单 牛奶'],
  ['茶', null],
  ['滴滴，回家', null],
  ['打车 12.5', null],
  ['abcdefghijklm', null],
  ['订单#20260305 牛奶', null],
  [null, null],
])('of the remark %j the phrase %j can be learned', (remark, phrase) => {
  expect(learnPhraseOf(remark)).toBe(phrase);
});

const entry = (changes: object = {}) =>
  ({ type: 'expense', category_id: 1, remark: 'KFC 35', ...changes }) as LedgerRecord;

test('a question shows the phrase without its amount and keeps it whole', async () => {
  const ask = async (remark: string) => askLearnOnce([entry({ remark })], 2, '餐饮');
  expect(await ask('KFC 35')).toMatchObject({ question: { phrase: 'KFC 35', label: 'KFC' } });
  expect(await ask('水费 9/12')).toMatchObject({ question: { label: '水费 9/12' } });
  expect(await ask('7 11')).toMatchObject({ question: { label: '7 11' } });
});

test('the first reason to keep quiet decides', async () => {
  const known = { exists: true };
  vi.mocked(lookupMemory).mockRejectedValueOnce(new Error()).mockResolvedValueOnce(known);
  // Most entries carry a later reason as well, which proves the order of the checks. The awaits
  // run one after another, so the seventh call meets the rejected lookup and the eighth the known
  // phrase.
  const reasons = [
    await askLearnOnce([entry({ type: 'refund' }), entry()], 1, ''),
    await askLearnOnce([entry({ type: 'refund', visibility: 'private' })], 1, ''),
    await askLearnOnce([entry({ type: 'refund', remark: '' })], 1, ''),
    await askLearnOnce([entry({ remark: '' })], 1, ''),
    await askLearnOnce([entry({ remark: '' })], 2, ''),
    await askLearnOnce([entry()], 2, ''),
    await askLearnOnce([entry()], 2, '餐饮'),
    await askLearnOnce([entry()], 2, '餐饮'),
  ].map((result) => result.kind === 'skip' && result.reason);
  expect(reasons).toEqual(['multi', 'private', 'type', 'same', 'phrase', 'cat', 'error', 'known']);
});
