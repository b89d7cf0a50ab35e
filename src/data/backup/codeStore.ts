import { loadUid } from '../../core/net/session';
import { createKept, parseMap } from '../../core/store/kept';
import { readSecret, removePlainCopy } from '../../core/store/secret';
import { secureSet } from '../../platform/secureStore';
import { sha256Hex } from './codec';

/** One code for the phone, whoever is signed in. */
const CODE = 'tbk.backup.recovery';

/** By the ids of users, a mark of the code that each has written down last. */
const written = createKept('tbk.backup.written', parseMap<string>);

/** Tells codes apart and says nothing of them. */
const markOf = async (code: string) => (await sha256Hex(code)).slice(0, 16);

/** The recovery code that this phone keeps, or null; never fails. */
export const getRecoveryCode = async () => (await readSecret(CODE))?.trim() || null;

/**
 * Keeps a code in the place of the one before. False when this phone has no safe place for it: then it
 * isn't kept at all.
 */
export async function setRecoveryCode(code: string): Promise<boolean> {
  if (!(await secureSet(CODE, code))) return false;
  await removePlainCopy(CODE);
  return true;
}

/** Notes that the user has written a code down. */
export async function noteWritten(code: string): Promise<void> {
  const [uid, mark] = [await loadUid(), await markOf(code)];
  await written.change((marks) => ({ ...marks, [String(uid)]: mark })).catch(() => {});
}

/** Whether the user has written this very code down. */
export async function isWritten(code: string): Promise<boolean> {
  const marks = await written.read().catch((): Record<string, string> => ({}));
  return marks[String(await loadUid())] === (await markOf(code));
}
