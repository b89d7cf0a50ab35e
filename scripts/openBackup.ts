// Opens the newest backup that a recovery code fits, from the server's data folder, into a new folder:
// ledger.json with all that it holds, and its photos.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { openBackup, passwordOf } from '../server/data/backup/open.ts';
import { readSettings } from '../server/settings.ts';

/**
 * The columns used here of a row in backups; the cast below checks none of them at run time.
 */
interface Row {
  id: number;
  created_at: string;
  sha256: string;
  dek_wrap: string;
  wrap_meta: string;
}

/**
 * What isn't listed here is written with the ending "bin".
 */
const EXTENSIONS: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
};

/**
 * Tries the backups from newest to oldest and returns the first that opens. One that the code
 * doesn't fit is passed over silently, a damaged one is reported, and in both cases the next older
 * one gets its turn. Throws when none is left.
 */
function findBackup(dataDir: string, code: string) {
  const password = passwordOf(code);
  // Read-only, so the ledger can't be changed from here, and a wrong data folder fails instead of
  // getting a new, empty database.
  const db = new DatabaseSync(path.join(dataDir, 'tallybrook.db'), { readOnly: true });
  const backups = db
    .prepare('SELECT * FROM backups WHERE finished_at IS NOT NULL ORDER BY id DESC')
    .all() as unknown as Row[];
  for (const { id, created_at, sha256, dek_wrap, wrap_meta } of backups) {
    try {
      // The parts are read in the order of their seq, each from its own file: part 2 of backup 7
      // is backups/7-2.
      const seqs = db
        .prepare('SELECT seq FROM backup_parts WHERE backup_id = ? ORDER BY seq')
        .all(id)
        .map(({ seq }) => seq);
      const opened = openBackup(
        {
          dekWrap: dek_wrap,
          wrapMeta: JSON.parse(wrap_meta),
          sha256,
          parts: seqs.map((seq) => readFileSync(path.join(dataDir, 'backups', `${id}-${seq}`))),
        },
        password,
      );
      if (opened) return { created_at, ...opened };
    } catch (error) {
      // A part that can't be read or a wrap_meta that isn't JSON ends up here, too.
      console.error(`Backup ${id} of ${created_at} is damaged: ${(error as Error).message}`);
    }
  }
  throw new Error('This recovery code opens none of the backups here.');
}

// What was sealed is for nobody else's eyes.
process.umask(0o077);

try {
  const [code, folder] = process.argv.slice(2);
  if (!code || !folder) throw new Error('Usage: npm run open-backup -- RECOVERY-CODE NEW-FOLDER');
  const {
    created_at,
    photos: held,
    ...ledger
  } = findBackup(readSettings(process.env).dataDir, code);
  // Their numbers name files here, and whoever made the backup chose them.
  const photos = held.filter(({ id }) => Number.isSafeInteger(id));
  // Fails if the folder exists, so nothing in it is overwritten. It comes after the search, so a
  // wrong code leaves no empty folder behind.
  mkdirSync(folder);
  writeFileSync(path.join(folder, 'ledger.json'), JSON.stringify(ledger, null, 2));
  for (const { id, b64 } of photos) {
    // The type stands in the ledger, not beside the picture; a photo without a row there is still
    // written, as "bin".
    const type = ledger.dataset.record_photos?.find((photo) => photo.id === id)?.type;
    const file = `photo-${id}.${EXTENSIONS[String(type)] ?? 'bin'}`;
    writeFileSync(path.join(folder, file), Buffer.from(b64, 'base64'));
  }
  const entries = ledger.dataset.records?.length ?? 0;
  console.log(
    `The backup of ${created_at} is in ${folder}: ${entries} entries, ${photos.length} photos.`,
  );
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
