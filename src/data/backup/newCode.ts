import { ApiError } from '../../core/net/apiError';
import { loadUid } from '../../core/net/session';
import { createKept, parseMap } from '../../core/store/kept';
import { secureGet, secureRemove, secureSet } from '../../platform/secureStore';
import { getRecoveryCode, setRecoveryCode } from './codeStore';
import { deleteBackup } from './service';

/** By users, the backup that only their new code opens, until it is known what became of it. */
const unsettled = createKept('tbk.backup.unsettled', parseMap<number>);
const codeOf = (uid: number | null) => `tbk.backup.newCode.${uid}`;

/** The backup is being finished, so nobody has to ask what became of it. */
let isFinishing = false;

/**
 * Keeps a new code beside the one before, which the backups that are there still need. Rejects when the
 * phone can't note the backup.
 */
export async function keepNewCode(code: string, backupId: number): Promise<void> {
  const uid = await loadUid();
  isFinishing = true;
  await unsettled.change((all) => ({ ...all, [String(uid)]: backupId }));
  // Where this phone has no safe place for it, the backup goes without it.
  await secureSet(codeOf(uid), code);
}

async function forget(uid: number | null) {
  await unsettled.change(({ [String(uid)]: _settled, ...others }) => others);
  await secureRemove(codeOf(uid));
}

/** Puts a new code in the place of the one before: its backup counts. False when the phone can't keep it. */
export async function takeNewCode(code: string): Promise<boolean> {
  const isKept = await setRecoveryCode(code);
  await forget(await loadUid()).catch(() => {});
  isFinishing = false;
  return isKept;
}

/** The backup failed, or nobody knows: see `settleNewCode`. */
export async function giveUpNewCode(): Promise<void> {
  isFinishing = false;
  await settleNewCode().catch(() => {});
}

/**
 * Deletes a backup that was given up though the server may have it, and only then the code that opens it.
 * Rejects while the server doesn't confirm that.
 */
export async function settleNewCode(): Promise<void> {
  const uid = await loadUid();
  const backupId = (await unsettled.read().catch(() => ({}) as Record<string, number>))[
    String(uid)
  ];
  if (backupId === undefined || isFinishing) return;
  const code = await secureGet(codeOf(uid));
  // The app was closed just after the code had taken its place.
  const isTaken = code !== null && code === (await getRecoveryCode());
  if (!isTaken) await ensureDeleted(backupId);
  await forget(uid);
}

async function ensureDeleted(backupId: number) {
  try {
    await deleteBackup(backupId);
  } catch (error) {
    if (!(error instanceof ApiError && error.code === 404)) throw error;
  }
}
