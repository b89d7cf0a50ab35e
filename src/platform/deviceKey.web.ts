import { toBase64 } from '../core/base64';
import { browserKey } from './browserKeys';
import type { DeviceKey } from './deviceKey';

/** The key pair of this browser, made the first time; null on pages that may not use cryptography. */
export async function deviceKey(): Promise<DeviceKey | null> {
  if (!globalThis.crypto?.subtle) return null;
  const { publicKey } = await browserKey('device', () =>
    crypto.subtle.generateKey({ name: 'ECDSA', namedCurve: 'P-256' }, false, ['sign', 'verify']),
  );
  const bytes = new Uint8Array(await crypto.subtle.exportKey('spki', publicKey));
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return {
    publicKey: toBase64(bytes),
    deviceId: [...digest].map((byte) => byte.toString(16).padStart(2, '0')).join(''),
    tier: 'software',
  };
}
