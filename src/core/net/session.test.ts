import { beforeEach, expect, test, vi } from 'vitest';
import { secureGet, secureRemove, secureSet } from '../../platform/secureStore';
import { keyValue } from '../store/keyValue';
import { clearToken, getToken, loadUid, setToken } from './session';

vi.mock('../../platform/secureStore');

let secret: string | null;
let refuses: boolean;

beforeEach(async () => {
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
  expect([await getToken(), secret, await plain()]).toEqual(['a', 'a', null]);
  await keyValue.setItem('tbk.token', 'old');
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

test('only a positive number is a user id', async () => {
  const ids = { '42': 42, '0': null, '-3': null, abc: null, '': null, Infinity: null };
  for (const [stored, id] of Object.entries(ids)) {
    await keyValue.setItem('tbk.uid', stored);
    expect(await loadUid()).toBe(id);
  }
  await keyValue.clear();
  expect(await loadUid()).toBeNull();
});
