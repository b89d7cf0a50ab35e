import { createSecretKey, type KeyObject, randomBytes } from 'node:crypto';
import { accessSync, constants, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const KEY_BYTES = 32;

/** Keys that the database alone must not reveal. */
export interface Secrets {
  /** Session tokens are stored only as their keyed hash under this. */
  tokenKey: KeyObject;
  /** Seals people's notes. */
  noteKey: KeyObject;
}

/**
 * Reads the server's secrets, made at its first start and readable by its own user alone. Throws when
 * nothing can be stored in the folder.
 */
export function loadSecrets(dataDir: string): Secrets {
  mkdirSync(dataDir, { recursive: true, mode: 0o700 });
  accessSync(dataDir, constants.W_OK);
  return {
    tokenKey: loadKey(path.join(dataDir, 'token.key'), 'everybody has to sign in again'),
    noteKey: loadKey(path.join(dataDir, 'notes.key'), 'all notes are lost'),
  };
}

/** `loss` says what it means to go on without the key. */
function loadKey(file: string, loss: string): KeyObject {
  if (!existsSync(file)) {
    writeFileSync(file, randomBytes(KEY_BYTES), { mode: 0o600, flag: 'wx', flush: true });
  }
  const key = readFileSync(file);
  if (key.length !== KEY_BYTES) {
    throw new Error(
      `${file} is damaged. Put it back from your backup, or delete it: then ${loss}.`,
    );
  }
  return createSecretKey(key);
}
