import { createSecretKey, type KeyObject, randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

/** Keys that the database alone must not reveal. */
export interface Secrets {
  /** Session tokens are stored only as their keyed hash under this. */
  tokenKey: KeyObject;
  /** Seals people's notes. */
  noteKey: KeyObject;
}

/** Reads the server's secrets, made at its first start and readable by its own user alone. */
export function loadSecrets(dataDir: string): Secrets {
  mkdirSync(dataDir, { recursive: true, mode: 0o700 });
  return {
    tokenKey: loadKey(path.join(dataDir, 'token.key')),
    noteKey: loadKey(path.join(dataDir, 'notes.key')),
  };
}

function loadKey(file: string): KeyObject {
  try {
    return createSecretKey(readFileSync(file));
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error;
    const key = randomBytes(32);
    writeFileSync(file, key, { mode: 0o600, flag: 'wx', flush: true });
    return createSecretKey(key);
  }
}
