import { keyValue } from '../core/store/keyValue';

const PIN = 'tbk.applock';
const FINGERPRINT = 'tbk.applock.bio';

interface PinRecord {
  salt: string;
  hash: string;
}

/** The 32-bit FNV-1a hash: it keeps the digits out of sight, it is no protection of an account. */
function hashOf(salt: string, pin: string): string {
  let hash = 0x811c9dc5;
  const text = `${salt}:${pin}`;
  for (let i = 0; i < text.length; i++) {
    hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  }
  return (hash >>> 0).toString(16);
}

/** Whether the app is locked on this phone; rejects when the store can't be read. */
export async function hasPin(): Promise<boolean> {
  return Boolean(await keyValue.getItem(PIN));
}

/** Locks the app with four digits from now on; rejects when they could not be stored. */
export async function setPin(pin: string): Promise<void> {
  const salt = Math.random().toString(36).slice(2) + Date.now().toString(36);
  const record: PinRecord = { salt, hash: hashOf(salt, pin) };
  await keyValue.setItem(PIN, JSON.stringify(record));
}

/** Whether these digits open the app; a damaged record opens to none. Rejects when the store can't be read. */
export async function verifyPin(pin: string): Promise<boolean> {
  const stored = await keyValue.getItem(PIN);
  if (!stored) return true;
  try {
    const { salt, hash } = JSON.parse(stored) as Partial<PinRecord>;
    return typeof salt === 'string' && hash === hashOf(salt, pin);
  } catch {
    return false;
  }
}

/** Takes the lock off, the fingerprint with it; rejects when the store can't be written. */
export async function clearPin(): Promise<void> {
  await keyValue.removeItem(PIN);
  await keyValue.removeItem(FINGERPRINT);
}

export async function isBiometricEnabled(): Promise<boolean> {
  try {
    return (await keyValue.getItem(FINGERPRINT)) === '1';
  } catch {
    return false;
  }
}

export async function setBiometricEnabled(on: boolean): Promise<void> {
  try {
    if (on) await keyValue.setItem(FINGERPRINT, '1');
    else await keyValue.removeItem(FINGERPRINT);
  } catch {
    // The PIN always works, so nobody is locked out or in by this.
  }
}
