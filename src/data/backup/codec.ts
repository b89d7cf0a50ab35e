/*
 * Makes recovery codes and encrypts backups through the platform's crypto module. Each backup has
 * a random key of its own, which is sealed in turn with a key derived from the recovery code.
 * `newKey` comes first, and the `key` it returns is what `sealPayload` takes.
 */
import { textOf } from '../../i18n/i18n';
import { type BackupCrypto, backupCrypto } from '../../platform/backupCrypto';
import {
  BACKUP_LABEL,
  buildCode,
  codeToPassword,
  ITERATIONS,
  parseCode,
  RANDOM_SIGNS,
  WRAP_LABEL,
} from './recoveryCode';

type Bytes = Uint8Array<ArrayBuffer>;

const CHUNK_BYTES = 1024 * 1024;
const KEY_BYTES = 32;
const SALT_BYTES = 16;

export const hasBackupCrypto = () => backupCrypto !== undefined;

function cipher(): BackupCrypto {
  if (backupCrypto) return backupCrypto;
  throw new Error(
    textOf([
      '这台设备的加密模块不可用（需要新版安装包）',
      "This device can't encrypt backups (a newer version is needed)",
    ]),
  );
}

/** A new recovery code, as it is shown. */
export async function newRecoveryCode(): Promise<string> {
  const random = await cipher().randomBytes(RANDOM_SIGNS);
  if (random.length < RANDOM_SIGNS) {
    throw new Error(
      textOf(['随机数长度不对，不能生成恢复码', "The recovery code couldn't be made"]),
    );
  }
  return buildCode(random);
}

/** A new key for one backup, sealed so that the recovery code opens it. */
export async function newKey(code: string) {
  const parsed = parseCode(code);
  if ('wrong' in parsed) {
    throw new Error(textOf(['恢复码格式不对', 'The recovery code is damaged']));
  }
  const { randomBytes, pbkdf2, seal } = cipher();
  const salt = await randomBytes(SALT_BYTES);
  const own = await pbkdf2(codeToPassword(parsed.body), salt, ITERATIONS);
  const key = await randomBytes(KEY_BYTES);
  // The salt goes along, since without it the code can't give the same wrapping key again.
  return { key, salt, kdf: own.kdf, wrapped: await seal(own.key, key, WRAP_LABEL) };
}

/** Seals a backup in pieces, each of which opens only in its own place. */
export async function sealPayload(key: Bytes, content: Bytes) {
  const parts: Bytes[] = [];
  // Runs at least once, so empty content still gives one piece. 2.5 MiB give three, labelled 0, 1
  // and 2; exactly 2 MiB give two, with no empty one after them.
  do {
    const start = parts.length * CHUNK_BYTES;
    const chunk = content.slice(start, start + CHUNK_BYTES);
    parts.push(await cipher().seal(key, chunk, BACKUP_LABEL + parts.length));
  } while (parts.length * CHUNK_BYTES < content.length);
  // Taken over the plain content, not over the sealed pieces.
  return { parts, sha256: await cipher().sha256(content) };
}

/**
 * Throws at once instead of rejecting when there is no crypto module.
 */
export const sha256Hex = (text: string) => cipher().sha256(new TextEncoder().encode(text));
