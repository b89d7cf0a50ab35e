import { toBase64 } from '../../core/base64';
import { ApiError } from '../../core/net/apiError';
import { download, request } from '../../core/net/client';
import { within } from '../../core/net/http';
import { getInstallId } from '../../core/telemetry/records';
import { t, textOf } from '../../i18n/i18n';
import { newKey, newRecoveryCode, sealPayload, sha256Hex } from './codec';
import { ITERATIONS } from './recoveryCode';
import { deleteBackup, fetchConfig } from './service';

interface BackupPayload {
  family: object;
  dataset: Record<string, unknown>;
  photos?: { id: number; bytes?: number }[] | null;
}

export interface BackupProgress {
  stage: 'payload' | 'photos' | 'seal' | 'upload';
  done: number;
  total: number;
}

const MIB = 1024 * 1024;
const LARGEST_PHOTO = 6 * MIB;
const ALL_PHOTOS = 60 * MIB;
/** For what grows with the ledger and for single files. */
const LONG_MS = 5 * 60_000;
const FILE_MS = 60_000;
const PART_MS = 2 * 60_000;

/** All that the user may see. It goes unsealed inside HTTPS, as files do: sealing it whole takes long. */
const fetchPayload = () =>
  download(
    '/backup/payload',
    async (response): Promise<BackupPayload> => (await response.json()).data,
    LONG_MS,
  );

/** The photos of a ledger, as many as a backup has room for. */
async function takePhotos(
  listed: readonly { id: number; bytes?: number }[],
  onPhoto: (done: number) => void,
) {
  const photos: { id: number; b64: string }[] = [];
  let taken = 0;
  for (const [index, { id, bytes = 0 }] of listed.entries()) {
    onPhoto(index);
    if (bytes > LARGEST_PHOTO || taken + bytes > ALL_PHOTOS) continue;
    const photo = await fetchPhoto(id);
    if (!photo) continue;
    taken += photo.length;
    photos.push({ id, b64: toBase64(photo) });
  }
  onPhoto(listed.length);
  return photos;
}

/** Null for one that doesn't come: the others are worth a backup. */
async function fetchPhoto(id: number): Promise<Uint8Array | null> {
  try {
    const read = async (response: Response) => new Uint8Array(await response.arrayBuffer());
    return await download(`/backup/photo/${id}`, read, FILE_MS);
  } catch {
    return null;
  }
}

async function upload(url: string | undefined, part: Uint8Array<ArrayBuffer>, number: number) {
  if (!url) {
    throw new Error(
      textOf([`第 ${number} 块没有上传地址`, `There is no address to upload part ${number} to`]),
    );
  }
  const headers = { 'Content-Type': 'application/octet-stream' };
  const { ok, status } = await within(PART_MS, (signal) =>
    fetch(url, { method: 'PUT', headers, body: part, signal }).catch(() => {
      throw new ApiError(-1, t('net.noReply'));
    }),
  );
  if (ok) return;
  throw new Error(
    textOf([`第 ${number} 块上传失败（${status}）`, `Part ${number} wasn't uploaded (${status})`]),
  );
}

interface BackupWish {
  /** The recovery code; null makes a new one. */
  code: string | null;
  /** Keeps a new code, before there is a backup that nothing else opens. */
  keepCode: (code: string, backupId: number) => Promise<unknown>;
  onProgress: (progress: BackupProgress) => void;
  /** True once the user has gone: the rest would go to somebody else. */
  isOver: () => boolean;
}

export interface BackupResult {
  code: string;
  /** Photos that were too large, too many, or didn't come. */
  photosSkipped: number;
}

/**
 * Makes one backup: gathers all that the user may see, seals it on this device and uploads the pieces.
 * Rejects with an error fit to be shown, and leaves nothing on the server then as far as that answers.
 */
export async function runBackup(wish: BackupWish): Promise<BackupResult> {
  const { onProgress, isOver } = wish;
  const step = (stage: BackupProgress['stage'], done: number, total: number) => {
    if (isOver()) throw new Error('The user has gone');
    onProgress({ stage, done, total });
  };

  const { enabled } = await fetchConfig();
  if (!enabled) throw new Error(textOf(['备份还没开放', "Backups aren't open yet"]));
  step('payload', 0, 1);
  const payload = await fetchPayload();
  const listed = payload.photos ?? [];
  const photos = await takePhotos(listed, (done) => step('photos', done, listed.length));
  const { family, dataset } = payload;
  const countOf = (list: unknown) => (Array.isArray(list) ? list.length : 0);
  const manifest = {
    records: countOf(dataset.records),
    accounts: countOf(dataset.accounts),
    photos: photos.length,
    photosSkipped: listed.length - photos.length,
  };
  const content = new TextEncoder().encode(
    JSON.stringify({
      v: 1,
      at: new Date().toISOString(),
      app: 'tallybrook',
      shape: 'backup-v1',
      family,
      dataset,
      photos,
      manifest,
    }),
  );

  step('seal', 0, 1);
  const code = wish.code ?? (await newRecoveryCode());
  const { key, salt, kdf, wrapped } = await newKey(code);
  const { parts, sha256 } = await sealPayload(key, content);
  step('seal', 1, 1);
  const backup = await request('POST /backup/begin', {
    body: {
      mode: 'e2e',
      chunks: parts.length,
      bytes: content.length,
      sha256,
      installHash: (await sha256Hex(await getInstallId())).slice(0, 32),
      dekWrap: toBase64(wrapped),
      wrapMeta: { kdf, salt: toBase64(salt), iter: ITERATIONS },
      manifest,
    },
  });
  try {
    for (const [seq, part] of parts.entries()) {
      step('upload', seq, parts.length);
      await upload(backup.parts?.find((slot) => slot.seq === seq)?.url, part, seq + 1);
    }
    step('upload', parts.length, parts.length);
    if (!wish.code) await wish.keepCode(code, backup.id);
    const chunks = parts.length;
    await request('POST /backup/:id/finish', { params: { id: backup.id }, body: { chunks } });
  } catch (error) {
    await deleteBackup(backup.id).catch(() => {});
    throw error;
  }
  return { code, photosSkipped: manifest.photosSkipped };
}
