import { createSecretKey, type KeyObject, randomBytes } from 'node:crypto';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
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
 * one is damaged, or when there are notes and the key that they were sealed with is missing.
 */
export function loadSecrets(dataDir: string, hasNotes = false): Secrets {
  const noteFile = path.join(dataDir, 'notes.key');
  if (hasNotes && !existsSync(noteFile)) {
    throw new Error(
      `${noteFile} is missing, and without it nobody can read their notes. Put it back from your backup, or delete the notes from the database.`,
    );
  }
  return {
    tokenKey: loadKey(path.join(dataDir, 'token.key'), ' Or delete it: everybody signs in again.'),
    noteKey: loadKey(noteFile),
  };
}

/** `otherwise` says how to go on without the key. */
function loadKey(file: string, otherwise = ''): KeyObject {
  if (!existsSync(file)) {
    try {
      writeFileSync(file, randomBytes(KEY_BYTES), { mode: 0o600, flag: 'wx', flush: true });
    } catch (error) {
      // On a full disk the file is there and empty; the next start shall make it anew.
      rmSync(file, { force: true });
      throw error;
    }
  }
  const key = readFileSync(file);
  if (key.length !== KEY_BYTES) {
    throw new Error(`${file} is damaged. Put it back from your backup.${otherwise}`);
  }
  return createSecretKey(key);
}
