import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const derive = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);

/** About a tenth of a second and 16 MB for each try, off the main thread. Kept hashes rest on it. */
const COST: ScryptOptions = { N: 2 ** 14, r: 8, p: 5 };
const HASH_BYTES = 32;

/** The salted hash under which a password is kept. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  const hash = await derive(password, salt, HASH_BYTES, COST);
  return `${salt.toString('hex')}:${hash.toString('hex')}`;
}

/** Whether a password fits its kept hash. Takes as long when there is none, and says no. */
export async function passwordFits(password: string, kept: string | null | undefined) {
  const [salt = '', hash = ''] = (kept ?? '').split(':');
  const expected = Buffer.from(hash, 'hex');
  const actual = await derive(password, Buffer.from(salt, 'hex'), HASH_BYTES, COST);
  return expected.length === actual.length && timingSafeEqual(expected, actual);
}
