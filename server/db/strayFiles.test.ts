/*
 * Runs the search for stray files over a real folder holding five files and looks at what is left.
 * A file goes only when it is older than thirty days and no row names it, so each one that stays
 * fails just one of the two conditions.
 */
import { mkdirSync, readdirSync, utimesSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { createStrayFiles } from './strayFiles.ts';

test('files that no row names go once they are old, and no others', async () => {
  const { anna, entry, services } = await startHousehold();
  const { db, settings } = services;
  // The time of change is set by hand, since the search reckons the age from it.
  const put = (file: string, days: number) => {
    const where = path.join(settings.dataDir, file);
    mkdirSync(path.dirname(where), { recursive: true });
    writeFileSync(where, 'x');
    const at = new Date(Date.now() - days * 24 * 60 * 60 * 1000);
    utimesSync(where, at, at);
  };
  const { id } = await anna.ask('POST', '/records', entry());
  db.run("INSERT INTO record_photos (record_id, type, file) VALUES (?, 'image/png', 'kept')", id);
  db.run(
    `INSERT INTO backups (id, user_id, created_at, bytes, sha256, install_hash, dek_wrap, wrap_meta, manifest)
     VALUES (12, ?, '', 1, '', '', '', '', '')`,
    anna.id,
  );
  // The search splits `12-3` into backup and part: this row keeps that file, while `12-4` finds
  // none.
  db.run('INSERT INTO backup_parts (backup_id, seq) VALUES (12, 3)');
  put('photos/kept', 400);
  put('photos/interrupted', 31);
  put('photos/restored', 29);
  put('backups/12-3', 31);
  put('backups/12-4', 31);

  const dropStrayFiles = createStrayFiles();
  while (dropStrayFiles(services));
  const left = ['photos', 'backups'].map((name) =>
    readdirSync(path.join(settings.dataDir, name)).sort(),
  );
  expect(left).toEqual([['kept', 'restored'], ['12-3']]);
});
