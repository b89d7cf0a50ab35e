import { beforeEach, expect, test, vi } from 'vitest';
import { secureGet, secureRemove, secureSet } from '../../platform/secureStore';
import { keyValue } from '../store/keyValue';
import { clearToken, dropToken, getToken, loadUid, setToken } from './session';

vi.mock('../../platform/secureStore');
vi.useFakeTimers({ toFake: ['Date'] });

let secret: string | null;
let refuses: boolean;

/** Until what was read before holds no longer. */
const wait = () => vi.advanceTimersByTime(5_000);

beforeEach(async () => {
  wait();
  secret = null;
  refuses = false;
  await keyValue.clear();
  vi.mocked(secureGet).mockImplementation(async () => secret);
  vi.mocked(secureSet).mockImplementation(async (_key, value) => {
    if (!refuses) secret = value;
    return !refuses;
  });
  vi.mocked(secureRemove).mockImplementation(async () => {
    secret = null;
  });
});

const plain = () => keyValue.getItem('tbk.token');

test('a token waits in the plain store only until the secure one takes it', async () => {
  secret = 'older';
  refuses = true;
  await setToken('a');
  expect([await getToken(), secret, await plain()]).toEqual(['a', null, 'a']);
  refuses = false;
  wait();
  expect([await getToken(), secret, await plain()]).toEqual(['a', 'a', null]);
  await keyValue.setItem('tbk.token', 'old');
  wait();
  expect([await getToken(), await plain()]).toEqual(['a', null]);
  await clearToken();
  expect([await getToken(), secret]).toEqual([null, null]);
});

test('a read under way does not bring back a token that a login replaces', async () => {
  await keyValue.setItem('tbk.token', 'old');
  const reading = getToken();
  await setToken('new');
  expect([await reading, await getToken()]).toEqual(['old', 'new']);
});

test('calls that come together share one reading, and what another tab did is soon known', async () => {
  secret = 'mine';
  vi.mocked(secureGet).mockClear();
  expect(await Promise.all([getToken(), getToken(), getToken()])).toEqual(['mine', 'mine', 'mine']);
  expect(secureGet).toHaveBeenCalledOnce();
  secret = 'another';
  expect(await dropToken('mine')).toBe(false);
  expect(await getToken()).toBe('another');
  secret = null;
  wait();
  expect(await getToken()).toBeNull();
});

test('only a positive number is a user id', async () => {
  const ids = { '42': 42, '0': null, '-3': null, abc: null, '': null, Infinity: null };
  for (const [stored, id] of Object.entries(ids)) {
    await keyValue.setItem('tbk.uid', stored);
    expect(await loadUid()).toBe(id);
  }
  await keyValue.clear();
  expect(await loadUid()).toBeNull();
});
