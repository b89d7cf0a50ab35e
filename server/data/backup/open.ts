import { createDecipheriv, createHash, pbkdf2Sync } from 'node:crypto';
import {
  BACKUP_LABEL,
  codeToPassword,
  ITERATIONS,
  parseCode,
  WRAP_LABEL,
} from '../../../src/data/backup/recoveryCode.ts';

const NONCE_BYTES = 12;
const TAG_BYTES = 16;

/** A backup as the server keeps it, with its pieces in their order. */
export interface SealedBackup {
  /** In Base64, like the salt. */
  dekWrap: string;
  wrapMeta: { salt: string; iter: number };
  sha256: string;
  parts: readonly Uint8Array[];
}

/** What a phone had put into a backup. */
export interface BackupPackage {
  v: number;
  at: string;
  family: Record<string, unknown>;
  dataset: Record<string, Record<string, unknown>[]>;
  photos: { id: number; b64: string }[];
  manifest: Record<string, number>;
}

/** Throws when the key or the label is another one, or a byte was changed. */
function unseal(key: Uint8Array, sealed: Uint8Array, label: string): Buffer {
  const decipher = createDecipheriv('aes-256-gcm', key, sealed.subarray(0, NONCE_BYTES));
  decipher.setAAD(Buffer.from(label));
  decipher.setAuthTag(sealed.subarray(-TAG_BYTES));
  const hidden = sealed.subarray(NONCE_BYTES, -TAG_BYTES);
  return Buffer.concat([decipher.update(hidden), decipher.final()]);
}

/** What a recovery code becomes; throws when it can't be one. */
export function passwordOf(code: string): string {
  const parsed = parseCode(code);
  if ('wrong' in parsed) {
    throw new Error(
      parsed.wrong === 'length'
        ? `A recovery code has 20 characters after TBK, this one has ${parsed.found}.`
        : 'One character of the recovery code is wrong. Compare it group by group.',
    );
  }
  return codeToPassword(parsed.body);
}

/**
 * Opens a backup with the password of a recovery code; null when it has another one. Throws when the
 * backup is damaged.
 */
export function openBackup(backup: SealedBackup, password: string): BackupPackage | null {
  const { salt, iter } = backup.wrapMeta;
  if (iter !== ITERATIONS) throw new Error('It was not made by the app.');
  const own = pbkdf2Sync(password, Buffer.from(salt, 'base64'), iter, 32, 'sha256');
  let key: Buffer;
  try {
    key = unseal(own, Buffer.from(backup.dekWrap, 'base64'), WRAP_LABEL);
  } catch {
    return null;
  }
  const content = Buffer.concat(
    backup.parts.map((part, seq) => unseal(key, part, `${BACKUP_LABEL}${seq}`)),
  );
  if (createHash('sha256').update(content).digest('hex') !== backup.sha256) {
    throw new Error('The backup is not whole.');
  }
  return JSON.parse(content.toString());
}
