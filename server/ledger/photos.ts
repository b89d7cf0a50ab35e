/*
 * Keeps the pictures of ledger entries: the bytes lie in files under the data directory, while
 * rows of record_photos hold type, file name and content hash. Whatever is asked for a user goes
 * through requireRecord first, so a photo is reached only through an entry that this check lets
 * pass. An upload writes its file before its row, so that no row names a file whose write failed.
 * Adding and deleting also move the user's count of stored bytes, in the same callback as the row.
 */
import { createHash, randomUUID } from 'node:crypto';
import { readFile, rm, stat } from 'node:fs/promises';
import path from 'node:path';
import type { User } from '../auth/sessions.ts';
import { keepFile } from '../db/keepFile.ts';
import { insertRow } from '../db/rows.ts';
import type { Image } from '../http/images.ts';
import { Refusal } from '../http/refusal.ts';
import { countStored } from '../http/space.ts';
import type { Services } from '../services.ts';
import { requireRecord } from './records.ts';

const MAX_PHOTOS = 8;

interface Photo {
  id: number;
  type: string;
  file: string;
}

function pathOf({ settings }: Services, file: string) {
  return path.join(settings.dataDir, 'photos', file);
}

export function photosOf({ db }: Services, user: User, recordId: number): { id: number }[] {
  requireRecord(db, user, recordId);
  return db.all('SELECT id FROM record_photos WHERE record_id = ? ORDER BY id', recordId);
}

/**
 * Both ids must match: a photo that hangs on another entry gives the same 404 as one that is gone.
 */
function requirePhoto({ db }: Services, user: User, recordId: number, photoId: number): Photo {
  requireRecord(db, user, recordId);
  const photo = db.get<Photo>(
    'SELECT id, type, file FROM record_photos WHERE id = ? AND record_id = ?',
    photoId,
    recordId,
  );
  if (!photo) throw new Refusal(404, '这张照片不在了');
  return photo;
}

/**
 * Puts a photo to an entry, in a file under a name of its own. The same picture is there once, though it
 * was sent again after a lost answer.
 */
export async function addPhoto(services: Services, user: User, recordId: number, image: Image) {
  requireRecord(services.db, user, recordId);
  const file = randomUUID();
  const hash = createHash('sha256').update(image.content).digest('hex');
  try {
    await keepFile(pathOf(services, file), image.content);
    const isNew = await services.db.whenFree(() => {
      const isThere = services.db.get(
        'SELECT 1 FROM record_photos WHERE record_id = ? AND content_hash = ?',
        recordId,
        hash,
      );
      // Looked for before the limit, so sending one of 8 photos again is no refusal. Nothing is
      // awaited between this check and the insert, so two uploads at once cannot both find the
      // hash missing.
      if (isThere) return false;
      if (photosOf(services, user, recordId).length >= MAX_PHOTOS) {
        throw new Refusal(400, `一笔账最多放 ${MAX_PHOTOS} 张照片`);
      }
      insertRow(services.db, 'record_photos', {
        record_id: recordId,
        type: image.type,
        file,
        content_hash: hash,
      });
      countStored(services.db, user.id, image.content.length);
      return true;
    });
    if (!isNew) await rm(pathOf(services, file), { force: true });
  } catch (error) {
    // Reached by a failed write and by the refusal at the limit alike. Without force, a file that
    // was never made would put its own error in place of the real one.
    await rm(pathOf(services, file), { force: true });
    throw error;
  }
}

/** In bytes; 0 when it is gone. */
export async function photoSize(services: Services, photoId: number): Promise<number> {
  const photo = services.db.get<Photo>('SELECT file FROM record_photos WHERE id = ?', photoId);
  try {
    return photo ? (await stat(pathOf(services, photo.file))).size : 0;
  } catch {
    return 0;
  }
}

export async function readPhoto(
  services: Services,
  user: User,
  recordId: number,
  photoId: number,
): Promise<Image> {
  const { type, file } = requirePhoto(services, user, recordId, photoId);
  return { type, content: await readFile(pathOf(services, file)) };
}

export async function deletePhoto(
  services: Services,
  user: User,
  recordId: number,
  photoId: number,
) {
  const { db } = services;
  requirePhoto(services, user, recordId, photoId);
  // Measured while the row still stands, since the file name is read from it; afterwards the size
  // would be 0.
  const size = await photoSize(services, photoId);
  await db.whenFree(() => {
    const { changes } = db.run('DELETE FROM record_photos WHERE id = ?', photoId);
    // Of two deletions at once only the one that removed the row gives the bytes back.
    if (changes > 0) countStored(db, user.id, -size);
  });
}
