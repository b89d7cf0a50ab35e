import { opendirSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import type { Services } from '../services.ts';
import type { Database } from './database.ts';
import { startPortion } from './portion.ts';

const DAY_MS = 24 * 60 * 60 * 1000;
/** The host may have put back an older database, and may yet put back the right one. */
const KEPT_MS = 30 * DAY_MS;

/** What tells, for each folder beside the database, whether a row names a file in it. */
const FOLDERS: Record<string, (db: Database, name: string) => boolean> = {
  photos: (db, name) => db.get('SELECT 1 FROM record_photos WHERE file = ?', name) !== undefined,
  backups(db, name) {
    const [id = '', seq = ''] = name.split('-');
    return (
      db.get('SELECT 1 FROM backup_parts WHERE backup_id = ? AND seq = ?', id, seq) !== undefined
    );
  },
};

/**
 * Makes what looks each day for files that no row names, as a crash during an upload leaves them, and
 * deletes the old ones. Each call does some of it and tells whether there is more.
 */
export function createStrayFiles() {
  let search: Iterator<void> | undefined;
  let nextAt = 0;
  return function dropStrayFiles(services: Pick<Services, 'db' | 'settings'>): boolean {
    if (!search && performance.now() < nextAt) return false;
    search ??= dropEach(services);
    const isOver = startPortion();
    while (!isOver()) {
      if (!search.next().done) continue;
      search = undefined;
      nextAt = performance.now() + DAY_MS;
      return false;
    }
    return true;
  };
}

/** With a pause after each file. */
function* dropEach({ db, settings }: Pick<Services, 'db' | 'settings'>) {
  for (const [name, isNamed] of Object.entries(FOLDERS)) {
    const folder = path.join(settings.dataDir, name);
    if (!statSync(folder, { throwIfNoEntry: false })) continue;
    const files = opendirSync(folder);
    try {
      for (let file = files.readSync(); file; file = files.readSync()) {
        const where = path.join(folder, file.name);
        const { mtimeMs = Date.now() } = statSync(where, { throwIfNoEntry: false }) ?? {};
        if (Date.now() - mtimeMs > KEPT_MS && !isNamed(db, file.name)) {
          rmSync(where, { force: true, recursive: true });
        }
        yield;
      }
    } finally {
      files.closeSync();
    }
  }
}
