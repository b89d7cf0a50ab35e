import { keyValue } from '../core/store/keyValue';
import { browserKey } from './browserKeys';
import { seal, unseal } from './browserSeal';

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
    return new TextDecoder().decode(await unseal(await getSealingKey(), stored));
  } catch {
    return null;
  }
}

/** Keeps a secret; false when the page may not use cryptography or nothing can be kept. */
export async function secureSet(key: string, value: string): Promise<boolean> {
  try {
    const sealed = await seal(await getSealingKey(), new TextEncoder().encode(value));
    await keyValue.setItem(place(key), sealed);
    return true;
  } catch {
    return false;
  }
}

export async function secureRemove(key: string): Promise<void> {
  await keyValue.removeItem(place(key)).catch(() => {});
}
