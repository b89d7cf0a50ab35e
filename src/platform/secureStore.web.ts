import { fromBase64, toBase64 } from '../core/base64';
import { keyValue } from '../core/store/keyValue';
import { browserKey } from './browserKeys';

const NONCE_BYTES = 12;

/** The secrets lie in the key-value store under a key that no script can read out. */
const place = (key: string) => `${key}.sealed`;

let sealingKey: Promise<CryptoKey> | undefined;

async function getSealingKey(): Promise<CryptoKey> {
  sealingKey ??= browserKey('secrets', () =>
    crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']),
  );
  try {
    return await sealingKey;
  } catch (error) {
    sealingKey = undefined;
    throw error;
  }
}

/** The stored secret; null when there is none, it can't be read or the page may not use cryptography. */
export async function secureGet(key: string): Promise<string | null> {
  try {
    const stored = await keyValue.getItem(place(key));
    if (stored === null) return null;
    const bytes = fromBase64(stored);
    const opened = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: bytes.subarray(0, NONCE_BYTES) },
      await getSealingKey(),
      bytes.subarray(NONCE_BYTES),
    );
    return new TextDecoder().decode(opened);
  } catch {
    return null;
  }
}

/** Keeps a secret; false when the page may not use cryptography or nothing can be kept. */
export async function secureSet(key: string, value: string): Promise<boolean> {
  try {
    const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
    const sealed = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await getSealingKey(),
      new TextEncoder().encode(value),
    );
    await keyValue.setItem(place(key), toBase64(iv) + toBase64(new Uint8Array(sealed)));
    return true;
  } catch {
    return false;
  }
}

export async function secureRemove(key: string): Promise<void> {
  await keyValue.removeItem(place(key)).catch(() => {});
}
