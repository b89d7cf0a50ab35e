/*
 * Runs `cachedRead` against the key-value store with loaders that succeed, lose the connection or
 * are refused. Each test signs a user in with `saveUid`, lets a read leave its copy, then reads
 * the same key offline to learn whether that copy is there.
 */
import { beforeEach, expect, test } from 'vitest';
import { keyValue } from '../store/keyValue';
import { ApiError } from './apiError';
import { cachedRead, subscribeOffline } from './cachedRead';
import { saveUid } from './session';

/**
 * Code -1 is the one failure for which `cachedRead` looks for a copy.
 */
const offline = () => Promise.reject(new ApiError(-1, 'offline'));
/**
 * The copy is written without being awaited, so a timer's turn has to pass before a test looks for
 * it.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => keyValue.clear());

test('without a connection a user gets what they read last, and hears since when', async () => {
  const heard: number[] = [];
  const stop = subscribeOffline((staleSince) => heard.push(staleSince));
  await saveUid(1);
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
  expect(heard).toEqual([]);

  await cachedRead('list', async () => ['a']);
  await settled();
  expect(await cachedRead('list', offline)).toEqual(['a']);
  expect(heard).toEqual([0, expect.any(Number)]);
  expect(heard[1]).toBeGreaterThan(Date.now() - 5000);
  stop();

  // A copy exists by now, yet a 500 is passed on.
  const refused = () => Promise.reject(new ApiError(500, 'broken'));
  await expect(cachedRead('list', refused)).rejects.toThrow('broken');
  await saveUid(2);
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
});

test('a read that ends under another user is kept for neither', async () => {
  await saveUid(1);
  // The reader is noted before the loader runs, so user 1 no longer matches user 2 when the copy
  // would be written.
  await cachedRead('list', async () => {
    await saveUid(2);
    return ['of the first'];
  });
  await settled();
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
  await saveUid(1);
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
});

test('copies of searches and of days gone by are dropped, the oldest first; the others stay', async () => {
  await saveUid(1);
  const read = async (key: string, lastDay?: string) => {
    await cachedRead(key, async () => key, lastDay);
    await settled();
  };
  // From before copies were counted.
  await keyValue.setItem('tbk.cache.v1.1:old search', '{"at":1,"data":1}');
  await read('this month', '9999-12-31');
  await read('home');
  await read('last month', '2020-01-31');
  await read('first search', '');
  // With "old search", "last month" and "first search" these make 101 passing copies, so the
  // oldest goes.
  for (let search = 0; search < 98; search += 1) await read(`search ${search}`, '');
  // Reading it again moves it behind the searches, which leaves "first search" as the next to go.
  await read('last month', '2020-01-31');
  await read('newest search', '');

  const isKept = (key: string) =>
    cachedRead(key, offline).then(
      () => true,
      () => false,
    );
  expect(await Promise.all(['home', 'this month', 'last month'].map(isKept))).toEqual([
    true,
    true,
    true,
  ]);
  expect(
    await Promise.all(['old search', 'first search', 'search 0', 'newest search'].map(isKept)),
  ).toEqual([false, false, true, true]);
});
