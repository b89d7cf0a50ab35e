/*
 * The waiting lists of sentences and photos run here against the key-value store, while the media
 * module is mocked so that discarded copies can be read from its calls. Before each test the clock
 * is set, the store emptied and user 12 signed in, and new entries take their time and owner from
 * this. The tests then change the user, move the clock or let the store reject, and compare what
 * the lists still give.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { saveUid } from '../core/net/session';
import { keyValue } from '../core/store/keyValue';
import { discardShotCopy } from '../platform/media';
import type { RecognizeResult } from './intent';
import {
  addPendingSay,
  addPendingShot,
  clearPendingShots,
  listPendingSays,
  listPendingShots,
  markPendingSayFailed,
  markPendingSayReady,
  pendingSayCount,
  pendingShotCount,
  removePendingSay,
  removePendingShot,
} from './pending';

vi.mock('../platform/media');

const answer: RecognizeResult = { result: { text: '', intent: 'record' }, layer: 'cloud', ms: 1 };
const discarded = () => vi.mocked(discardShotCopy).mock.calls.map(([path]) => path);

beforeEach(async () => {
  // Only Date is replaced, so real timers still run while the store is awaited.
  vi.useFakeTimers({ now: 1_000_000, toFake: ['Date'] });
  vi.mocked(discardShotCopy).mockClear();
  await keyValue.clear();
  await saveUid(12);
});

afterEach(() => vi.restoreAllMocks());

test('every sentence of a long day is kept, also when they come at the same moment', async () => {
  const said = Array.from({ length: 30 }, (_, number) => `午饭 ${number}`);
  await Promise.all(said.map(addPendingSay));
  // All thirty have the same created_at, so the order rests on reversing the stored list before
  // the stable sort.
  expect((await listPendingSays()).map(({ text }) => text)).toEqual(said.toReversed());
});

test('a sentence goes from recognising through a failure to its answer', async () => {
  const id = String(await addPendingSay('午饭 30'));
  expect(await listPendingSays()).toMatchObject([{ id, stage: 'recognizing', owner: 12 }]);
  await markPendingSayFailed(id, '网络不太好');
  expect(await listPendingSays()).toMatchObject([{ stage: 'failed', error: '网络不太好' }]);
  await markPendingSayReady(id, answer);
  const [say] = await listPendingSays();
  expect(say).toMatchObject({ stage: 'ready', answer });
  // The other fields are carried over when the answer comes, so the error of the earlier failure
  // has to be taken out expressly.
  expect(say).not.toHaveProperty('error');
  await removePendingSay(id);
  expect(await pendingSayCount()).toBe(0);
});

test('what waits belongs to its user, and stays however long that takes', async () => {
  await addPendingSay('12');
  await addPendingShot('/1');
  await saveUid(34);
  expect([await listPendingSays(), await listPendingShots()]).toEqual([[], []]);
  await saveUid(12);
  vi.setSystemTime(1_000_000 + 100 * 86_400_000);
  expect([await pendingSayCount(), await pendingShotCount()]).toEqual([1, 1]);
});

test('what the store did not take is not said to be kept', async () => {
  vi.spyOn(keyValue, 'setItem').mockRejectedValue(new Error('full'));
  expect(await addPendingSay('午饭 30')).toBeNull();
  expect(await addPendingShot('/copy.jpg')).toBeNull();
  // No entry is left that could lead to the copy later, so it goes at once.
  expect(discarded()).toEqual(['/copy.jpg']);
});

test('a failed read does not cost the sentences that wait', async () => {
  await addPendingSay('午饭 30');
  vi.spyOn(keyValue, 'getItem').mockRejectedValue(new Error('disk'));
  // A failed read must not pass for an empty list, or this sentence would be written over the one
  // that waits.
  expect(await addPendingSay('晚饭 40')).toBeNull();
  expect(await listPendingSays()).toEqual([]);
  vi.restoreAllMocks();
  expect(await pendingSayCount()).toBe(1);
});

test('an unreadable list is set aside', async () => {
  await keyValue.setItem('tbk.pending.say', '{"a":1}');
  await addPendingSay('午饭 30');
  expect(await pendingSayCount()).toBe(1);
  // The old text is kept under a key of its own, and the list starts anew with one sentence.
  expect(await keyValue.getItem('tbk.pending.say.unreadable')).toBe('{"a":1}');
});

test('the twenty-first photo is not taken, and none that waits goes for it', async () => {
  const paths = Array.from({ length: 20 }, (_, number) => `/${number}`);
  for (const path of paths) await addPendingShot(path, '没'.repeat(200));
  expect(await addPendingShot('/20')).toBeNull();
  expect(discarded()).toEqual(['/20']);
  const shots = await listPendingShots();
  // The clock stands still, so equal times leave the photos in the order they were added.
  expect(shots.map(({ path }) => path)).toEqual(paths);
  expect(shots[0]?.error).toHaveLength(120);

  await removePendingShot(String(shots[0]?.id));
  expect(discarded()).toEqual(['/20', '/0']);
  await saveUid(34);
  // Room is counted for each owner: user 12 still has 19 photos, but user 34 has none.
  expect(await addPendingShot('/21')).not.toBeNull();
  await clearPendingShots();
  // Clearing as user 34 discards /21 alone; the copies of user 12 stay.
  expect(discarded()).toEqual(['/20', '/0', '/21']);
});
