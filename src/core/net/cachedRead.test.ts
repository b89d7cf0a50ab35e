import { beforeEach, expect, test } from 'vitest';
import { keyValue } from '../store/keyValue';
import { ApiError } from './apiError';
import { cachedRead, subscribeOffline } from './cachedRead';
import { saveUid } from './session';

const offline = () => Promise.reject(new ApiError(-1, 'offline'));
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

  const refused = () => Promise.reject(new ApiError(500, 'broken'));
  await expect(cachedRead('list', refused)).rejects.toThrow('broken');
  await saveUid(2);
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
});

test('a read that ends under another user is kept for neither', async () => {
  await saveUid(1);
  await cachedRead('list', async () => {
    await saveUid(2);
    return ['of the first'];
  });
  await settled();
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
  await saveUid(1);
  await expect(cachedRead('list', offline)).rejects.toThrow('offline');
});
