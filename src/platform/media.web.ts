import { textOf } from '../i18n/i18n';
import { chooseFiles } from './browserFiles';
import type { PickedImage, PickOptions } from './media';
import { MOST_IMAGES, withinPickLimit } from './pickLimit';

/** Enough to read the small print of a receipt, and small enough to lie in the key-value store. */
const KEPT_SIDE = 2000;

/** The picture as a JPEG in a data address, upright, its longer side at most `maxSide` pixels. */
async function asJpeg(picture: Blob, maxSide: number): Promise<string> {
  const bitmap = await createImageBitmap(picture);
  const scale = Math.min(1, maxSide / Math.max(bitmap.width, bitmap.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(bitmap.width * scale);
  canvas.height = Math.round(bitmap.height * scale);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser draws no pictures');
  // A JPEG has no see-through parts; unpainted they would turn black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  bitmap.close();
  return canvas.toDataURL('image/jpeg', 0.88);
}

/** A chosen file under an address that images, uploads and `fetch` take like any other. */
async function pickedImage(file: File, maxSide: number | undefined): Promise<PickedImage> {
  if (!maxSide) {
    const path = URL.createObjectURL(file);
    return { path, uri: path, name: file.name, type: file.type };
  }
  try {
    const path = await asJpeg(file, maxSide);
    return { path, uri: path, name: 'photo.jpg', type: 'image/jpeg' };
  } catch {
    throw new Error(textOf(['取图失败', "The picture didn't come through"]));
  }
}

/** Lets the user take or choose one picture; null when they cancel, an error fit to be shown else. */
export async function pickImage(
  source: 'camera' | 'gallery',
  { maxSide }: PickOptions = {},
): Promise<PickedImage | null> {
  const [file] = await chooseFiles({ accept: 'image/*', camera: source === 'camera' });
  return file ? pickedImage(file, maxSide) : null;
}

/** Lets the user choose up to eight pictures; none when they cancel, an error fit to be shown else. */
export async function pickImages({
  maxSide,
  limit = MOST_IMAGES,
}: PickOptions & { limit?: number } = {}): Promise<PickedImage[]> {
  const files = await chooseFiles({ accept: 'image/*', multiple: true });
  const taken = files.slice(0, withinPickLimit(limit));
  return Promise.all(taken.map((file) => pickedImage(file, maxSide)));
}

/** A page can't look into the album, so the user points at the screenshots; null on failure. */
export async function listRecentShots(
  count = 1,
  { maxSide }: PickOptions = {},
): Promise<PickedImage[] | null> {
  try {
    return await pickImages({ maxSide, limit: count });
  } catch {
    return null;
  }
}

/** The screenshot that the user points at; null when they close the chooser. */
export const pickRecentShot = () => pickImage('gallery');

/**
 * Gives an address that still holds the picture after the page was closed; null on failure. The
 * address is the copy, so nothing is left behind where it is thrown away.
 */
export async function keepShotCopy(path: string): Promise<string | null> {
  try {
    return await asJpeg(await (await fetch(path)).blob(), KEPT_SIDE);
  } catch {
    return null;
  }
}

/** Nothing to delete: see `keepShotCopy`. */
export async function discardShotCopy(_path: string): Promise<void> {}
