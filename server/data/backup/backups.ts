/*
 * Takes in the sealed backups that phones send, as rows in the database and files in the data
 * folder. beginBackup registers a backup with one token per piece, keepPart writes a piece to disk
 * and then notes its size, and finishBackup closes the backup once every piece has a size. Until
 * then backupsOf does not list it, and it takes pieces for one hour. The space that a user takes
 * up is counted along the way: keepPart adds to it and dropBackup takes it off again, so a backup
 * has to be removed through dropBackup.
 */
import { randomBytes } from 'node:crypto';
import { rm } from 'node:fs/promises';
import path from 'node:path';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { keepFile } from '../../db/keepFile.ts';
import { insertRow } from '../../db/rows.ts';
import { isFeatureOpen } from '../../family/features.ts';
import { Refusal } from '../../http/refusal.ts';
import { countStored } from '../../http/space.ts';
import type { Services } from '../../services.ts';
import { addDays, wallTime } from '../../values/clock.ts';

const MOST_KEPT = 3;
const KEPT_DAYS = 30;
/**
 * Both sides of one limit use this: keepPart takes pieces of backups younger than an hour, and
 * dropOldBackups may remove unfinished ones from that same moment on.
 */
const HOUR_MS = 60 * 60 * 1000;

export const backupConfig = (db: Database, user: User) => ({
  enabled: isFeatureOpen(db, user.familyId, 'backup'),
  maxLive: MOST_KEPT,
  keepDays: KEPT_DAYS,
});

/** What a phone says of a backup that it has sealed. */
export interface NewBackup {
  chunks: number;
  bytes: number;
  /**
   * Covers the plain content, not the sealed pieces: openBackup compares it with the hash of the
   * unsealed pieces joined in order.
   */
  sha256: string;
  installHash: string;
  /**
   * The key of the pieces, itself sealed with a key that openBackup derives from the recovery
   * code, the salt and the iterations in wrapMeta.
   */
  dekWrap: string;
  wrapMeta: { kdf: string; salt: string; iter: number };
  manifest: { records: number; accounts: number; photos: number; photosSkipped: number };
}

/** The finished backups of a user, newest first. */
export function backupsOf(db: Database, user: User) {
  return db
    .all<{ id: number; created_at: string; bytes: number; manifest: string }>(
      `SELECT id, created_at, bytes, manifest FROM backups
        WHERE user_id = ? AND finished_at IS NOT NULL ORDER BY id DESC`,
      user.id,
    )
    .map(({ manifest, ...backup }) => {
      const { records, photos }: NewBackup['manifest'] = JSON.parse(manifest);
      // Counted from the day alone: a backup made at 2026-12-01 10:00:00 expires on 2026-12-31.
      const expires_at = addDays(backup.created_at.slice(0, 10), KEPT_DAYS);
      return { ...backup, mode: 'e2e', expires_at, manifest: { records, photos } };
    });
}

/** Registers a backup and gives the address for each of its pieces, under that of the API. */
export function beginBackup(services: Services, user: User, backup: NewBackup, api: string) {
  const { db } = services;
  return db.transaction(() => {
    if (!backupConfig(db, user).enabled) throw new Refusal(400, '备份还没开放');
    // Only finished backups count here. The refusal comes before the loop below, so whoever has
    // three of them keeps an unfinished one too.
    if (backupsOf(db, user).length >= MOST_KEPT) {
      throw new Refusal(400, `最多留 ${MOST_KEPT} 份备份，先删一份旧的`);
    }
    // Whoever begins anew has given up what never came to an end.
    for (const { id } of unfinishedOf(db, user)) dropBackup(db, id);
    const id = insertRow(db, 'backups', {
      user_id: user.id,
      created_at: wallTime(),
      bytes: backup.bytes,
      sha256: backup.sha256,
      install_hash: backup.installHash,
      dek_wrap: backup.dekWrap,
      wrap_meta: JSON.stringify(backup.wrapMeta),
      manifest: JSON.stringify(backup.manifest),
    });
    const parts = Array.from({ length: backup.chunks }, (_, seq) => {
      // keepPart is given no user, so this token alone decides who may write a piece. 24 random
      // bytes make 32 characters that fit into a URL as they are.
      const token = randomBytes(24).toString('base64url');
      insertRow(db, 'backup_parts', { backup_id: id, seq, token });
      return { seq, url: `${api}/backup/part/${token}` };
    });
    return { id, parts };
  });
}

const unfinishedOf = (db: Database, user: User) =>
  db.all<{ id: number }>(
    'SELECT id FROM backups WHERE user_id = ? AND finished_at IS NULL',
    user.id,
  );

/** Takes a piece of a backup at the address made for it, which holds until the backup is finished. */
export async function keepPart(services: Services, token: string, content: Buffer) {
  const { db } = services;
  // The times are compared as text, which works because wallTime puts the larger units first.
  const part = db.get<{ backup_id: number; seq: number }>(
    `SELECT backup_id, seq FROM backup_parts JOIN backups ON backups.id = backup_id
      WHERE token = ? AND finished_at IS NULL AND created_at > ?`,
    token,
    wallTime(new Date(Date.now() - HOUR_MS)),
  );
  if (!part) throw new Refusal(404, '这份备份已经不收了');
  const file = partFile(services, part.backup_id, part.seq);
  await keepFile(file, content);
  // The backup may have been dropped while the file was being written, so it is looked up again,
  // in one transaction with the count. The hour is not checked a second time: a piece that came in
  // time may take longer.
  const isKept = await db.whenFree(() =>
    db.transaction(() => {
      const before = db.get<{ user_id: number; size: number | null }>(
        `SELECT user_id, size FROM backup_parts JOIN backups ON backups.id = backup_id
          WHERE token = ? AND finished_at IS NULL`,
        token,
      );
      if (!before) return false;
      db.run('UPDATE backup_parts SET size = ? WHERE token = ?', content.length, token);
      // A piece may be sent again and then replaces the one before, so only the difference counts:
      // 500 bytes followed by 700 add 500 and then 200.
      countStored(db, before.user_id, content.length - (before.size ?? 0));
      return true;
    }),
  );
  if (isKept) return;
  await rm(file, { force: true });
  throw new Refusal(404, '这份备份已经不收了');
}

export function finishBackup(db: Database, user: User, id: number, chunks: number) {
  db.transaction(() => {
    const { finished_at } = requireBackup(db, user, id);
    // Finishing twice is no error and leaves the first time as it was.
    if (finished_at) return;
    // count(size) passes over NULL, the size of a piece that has not arrived. With 3 pieces of
    // which 2 are here, the counts are 3 and 2, no row comes back and the backup stays open.
    const here = db.get(
      `SELECT count(*) FROM backup_parts
        WHERE backup_id = :id HAVING count(*) = :chunks AND count(size) = :chunks`,
      { id, chunks },
    );
    if (!here) throw new Refusal(400, '备份没有传完整，请再备份一次');
    db.run('UPDATE backups SET finished_at = ? WHERE id = ?', wallTime(), id);
    db.run('UPDATE backup_parts SET token = NULL WHERE backup_id = ?', id);
  });
}

function requireBackup(db: Database, user: User, id: number) {
  const backup = db.get<{ finished_at: string | null }>(
    'SELECT finished_at FROM backups WHERE id = ? AND user_id = ?',
    id,
    user.id,
  );
  if (!backup) throw new Refusal(404, '这份备份已经不在了');
  return backup;
}

export function deleteBackup(db: Database, user: User, id: number) {
  // dropBackup asks for no owner, so this has to come first. Another user's backup gets the same
  // 404 as one that does not exist.
  requireBackup(db, user, id);
  dropBackup(db, id);
}

/** Its pieces follow by themselves. */
function dropBackup(db: Database, id: number) {
  db.transaction(() => {
    // Read before the row is deleted, while the sizes can still be summed up. The left join and
    // coalesce give 0 for a backup of which nothing has arrived.
    const stored = db.get<{ user_id: number; size: number }>(
      `SELECT user_id, coalesce(sum(size), 0) AS size FROM backups
         LEFT JOIN backup_parts ON backup_id = backups.id WHERE backups.id = ?`,
      id,
    );
    if (stored) countStored(db, stored.user_id, -stored.size);
    db.run('DELETE FROM backups WHERE id = ?', id);
  });
}

/** Where a piece of a backup lies. */
const partFile = ({ settings }: Pick<Services, 'settings'>, backupId: number, seq: number) =>
  path.join(settings.dataDir, 'backups', `${backupId}-${seq}`);

/** Deletes a backup whose time is over and tells whether there may be others. */
export function dropOldBackups({ db }: Pick<Services, 'db'>): boolean {
  // The first limit is the day 30 days ago with the present time of day: at 2026-12-31 10:00:00 it
  // is 2026-12-01 10:00:00. At most one backup goes per call, so a caller repeats it until it
  // returns false.
  const old = db.get<{ id: number }>(
    `SELECT id FROM backups WHERE created_at <= ?
         OR (finished_at IS NULL AND created_at <= ?) LIMIT 1`,
    `${addDays(wallTime().slice(0, 10), -KEPT_DAYS)}${wallTime().slice(10)}`,
    wallTime(new Date(Date.now() - HOUR_MS)),
  );
  if (old) dropBackup(db, old.id);
  return old !== undefined;
}
