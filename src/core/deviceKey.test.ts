/*
 * Checks when the phone's key is sent to the server and when the stored note of an earlier success
 * makes that needless. The key and the network are mocked, while the note goes through the
 * key-value store, emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { deviceKey } from '../platform/deviceKey';
import { ensureDeviceKey } from './deviceKey';
import { request } from './net/client';
import { keyValue } from './store/keyValue';

vi.mock('./net/client', () => ({ request: vi.fn(async () => null) }));
vi.mock('../platform/deviceKey', () => ({ deviceKey: vi.fn() }));

const ID = 'AB'.repeat(32);
const has = (deviceId: string, tier = 'tee') =>
  vi.mocked(deviceKey).mockResolvedValue({ publicKey: 'key', deviceId, tier });

beforeEach(async () => {
  await keyValue.clear();
  vi.mocked(request).mockClear();
});

test('a key is sent once, and again only under another tier', async () => {
  has(ID, ' tee ');
  // The failed request leaves no note, so the second call sends again; the third finds the note,
  // which makes two requests in all.
  vi.mocked(request).mockRejectedValueOnce(new Error('offline'));
  expect(await ensureDeviceKey()).toBe(false);
  expect(await ensureDeviceKey()).toBe(true);
  expect(await ensureDeviceKey()).toBe(true);
  expect(request).toHaveBeenCalledTimes(2);
  expect(request).toHaveBeenLastCalledWith('POST /device/keys', {
    body: { device_id: ID.toLowerCase(), pub: 'key', tier: 'tee' },
  });
  // Tiers are compared with their case, so "TEE" counts as "software" and the changed note forces
  // a new registration.
  has(ID, 'TEE');
  await ensureDeviceKey();
  expect(await keyValue.getItem('tbk.deviceKey.sent')).toBe(`${ID.toLowerCase()}:software`);
});

test('a phone without a sound key registers nothing', async () => {
  vi.mocked(deviceKey).mockResolvedValue(null);
  expect(await ensureDeviceKey()).toBe(false);
  // One digit short of the 64 that an id must have.
  has(ID.slice(1));
  expect(await ensureDeviceKey()).toBe(false);
  expect(request).not.toHaveBeenCalled();
});
