import { rmSync } from 'node:fs';
import path from 'node:path';
import type { Services } from '../services.ts';
import { doPortion } from './portion.ts';

/** As many as are looked up at once. */
const AT_ONCE = 100;

/**
 * Deletes some of the files whose rows have gone and tells whether there may be more. Triggers name them
 * in `dropped_files`.
 */
export function dropFiles({ db, settings }: Pick<Services, 'db' | 'settings'>): boolean {
  // What was deleted in this turn may come back yet, and has to find its file.
  if (db.isWriting()) return false;
  const files = db.all<{ file: string }>('SELECT file FROM dropped_files LIMIT ?', AT_ONCE);
  doPortion(files, ({ file }) => {
    rmSync(path.join(settings.dataDir, file), { force: true });
    db.run('DELETE FROM dropped_files WHERE file = ?', file);
  });
  return files.length > 0;
}
