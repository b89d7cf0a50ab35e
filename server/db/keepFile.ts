import { mkdir, statfs, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { Refusal } from '../http/refusal.ts';

/** What files leave free on the disk, so that entries can go on being stored. */
const RESERVED_BYTES = 100 * 1024 * 1024;

/** Writes a file that somebody uploaded, in a folder beside the database; it is on the disk then. */
export async function keepFile(file: string, content: Buffer) {
  const folder = path.dirname(file);
  await mkdir(folder, { recursive: true });
  const { bavail, bsize } = await statfs(folder);
  if (bavail * bsize < RESERVED_BYTES + content.length) {
    throw new Refusal(507, '服务器上放不下更多文件了，请告诉管服务器的人');
  }
  await writeFile(file, content, { flush: true });
}
