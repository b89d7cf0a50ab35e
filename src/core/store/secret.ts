import { secureGet, secureSet } from '../../platform/secureStore';
import { keyValue } from './keyValue';

/** Forgets what lies in the open under the key of a secret. */
export const removePlainCopy = (key: string) => keyValue.removeItem(key).catch(() => {});

/**
 * The secret under a key, or null; never fails. One that lies in the open, because there was no secure
 * place for it, is moved there as soon as there is.
 */
export async function readSecret(key: string): Promise<string | null> {
  const secret = await secureGet(key);
  if (secret) {
    await removePlainCopy(key);
    return secret;
  }
  const plain = await keyValue.getItem(key).catch(() => null);
  if (plain && (await secureSet(key, plain))) await removePlainCopy(key);
  return plain;
}
