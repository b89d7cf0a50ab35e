import type { DeviceKey } from '../../contract/people';
import { deviceKey } from '../platform/deviceKey';
import { request } from './net/client';
import { keyValue } from './store/keyValue';

/** Device id and tier of the last registration that succeeded. */
const SENT = 'tbk.deviceKey.sent';

export function registerDeviceKey(body: DeviceKey): Promise<unknown> {
  return request('POST /device/keys', { body });
}

/** Makes sure that the server knows this phone's key; false when it can't be told now. */
export async function ensureDeviceKey(): Promise<boolean> {
  try {
    const key = await deviceKey();
    const deviceId = key?.deviceId.toLowerCase() ?? '';
    if (!key?.publicKey || !/^[0-9a-f]{64}$/.test(deviceId)) return false;
    const protection = key.tier.trim();
    const tier = protection === 'strongbox' || protection === 'tee' ? protection : 'software';
    const sent = `${deviceId}:${tier}`;
    if ((await keyValue.getItem(SENT)) === sent) return true;
    await registerDeviceKey({ device_id: deviceId, pub: key.publicKey, tier });
    await keyValue.setItem(SENT, sent);
    return true;
  } catch {
    return false;
  }
}
