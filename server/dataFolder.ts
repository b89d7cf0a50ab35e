import { accessSync, constants, mkdirSync } from 'node:fs';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';

const SQLITE_BUSY = 5;

/** Held until the process ends, however it does. */
let lock: DatabaseSync | undefined;

/**
 * Makes the folder that holds everything, and keeps other servers away from it: two would ring and
 * book twice. Throws when there is one already, or nothing can be stored in the folder.
 */
export function claimFolder(dataDir: string) {
  mkdirSync(dataDir, { recursive: true, mode: 0o700 });
  accessSync(dataDir, constants.W_OK);
  lock = new DatabaseSync(path.join(dataDir, 'server.lock'));
  try {
    lock.exec('BEGIN EXCLUSIVE');
  } catch (error) {
    if ((error as { errcode?: number }).errcode !== SQLITE_BUSY) throw error;
    throw new Error(`Another server is running on ${dataDir}. Stop it first.`);
  }
}
