import { NativeModules, Platform } from 'react-native';
import { duringErrand } from '../core/errand';
import { textOf } from '../i18n/i18n';
import { ensurePermission } from './permissions';
import { MOST_IMAGES, withinPickLimit } from './pickLimit';

/** A picture handed over by the phone, ready to be shown (`uri`), read or uploaded (`path`). */
export interface PickedImage {
  path: string;
  uri: string;
  name: string;
  type: string;
}

export interface PickOptions {
  /** The longer side of the picture is brought down to this many pixels. */
  maxSide?: number | undefined;
}

type NativeImage = Omit<PickedImage, 'uri'> & { uri?: string };

interface MediaPicker {
  pickImage: (source: string) => Promise<NativeImage>;
  pickImageSized: (source: string, options: PickOptions) => Promise<NativeImage>;
  pickImages: (options: PickOptions & { limit: number }) => Promise<NativeImage[] | null>;
  recentShots: (options: PickOptions & { limit: number }) => Promise<NativeImage[] | null>;
  keepCopy: (path: string) => Promise<string>;
  discardCopy: (path: string) => Promise<void>;
}

/** The native module with the operations that this build has. */
const picker = (): Partial<MediaPicker> => NativeModules.MediaPicker ?? {};

function withUri(image: NativeImage): PickedImage {
  const { path, uri } = image;
  const isUri = /^[a-z][a-z0-9+.-]*:\/\//i.test(path);
  return { ...image, uri: uri || (isUri ? path : `file://${path}`) };
}

/** Gives what was picked or, when the user cancels, `cancelled`; throws an error fit to be shown. */
async function picked<T>(pick: () => Promise<T>, cancelled: T): Promise<T> {
  try {
    return await duringErrand(pick);
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string };
    if (code === 'E_PICKER_CANCELED') return cancelled;
    throw new Error(message || textOf(['取图失败', "The picture didn't come through"]));
  }
}

/** Lets the user take or choose one picture; null when they cancel, an error fit to be shown else. */
export async function pickImage(
  source: 'camera' | 'gallery',
  { maxSide }: PickOptions = {},
): Promise<PickedImage | null> {
  const { pickImage: plain, pickImageSized: sized } = picker();
  const pick =
    sized && (maxSide || !plain)
      ? () => sized(source, { maxSide })
      : plain && (() => plain(source));
  if (!pick) {
    throw new Error(
      textOf([
        '这个版本还没有"拍照/选图"能力，请升级到最新版',
        "This version can't take or pick pictures yet. Please update the app",
      ]),
    );
  }
  return picked(async () => withUri(await pick()), null);
}

/** Lets the user choose up to eight pictures; none when they cancel, an error fit to be shown else. */
export async function pickImages({
  maxSide,
  limit = MOST_IMAGES,
}: PickOptions & { limit?: number } = {}): Promise<PickedImage[]> {
  const { pickImages: pick } = picker();
  if (!pick) {
    const image = await pickImage('gallery', { maxSide });
    return image ? [image] : [];
  }
  return picked(async () => {
    const images = await pick({ maxSide, limit: withinPickLimit(limit) });
    return (images ?? []).map(withUri);
  }, []);
}

/** The newest screenshots, newest first; null when they can't be read or the user doesn't allow it. */
export async function listRecentShots(
  count = 1,
  { maxSide }: PickOptions = {},
): Promise<PickedImage[] | null> {
  const { recentShots } = picker();
  if (!recentShots) return null;
  const permission =
    Number(Platform.Version) >= 33
      ? 'android.permission.READ_MEDIA_IMAGES'
      : 'android.permission.READ_EXTERNAL_STORAGE';
  if ((await ensurePermission(permission)) !== 'granted') return null;
  try {
    const shots = await recentShots({ maxSide, limit: withinPickLimit(count) });
    return (shots ?? []).map(withUri);
  } catch {
    return null;
  }
}

/** The newest screenshot; throws an error fit to be shown when there is none to be had. */
export async function pickRecentShot(): Promise<PickedImage | null> {
  const shots = await listRecentShots();
  if (!shots) {
    throw new Error(
      textOf(['要允许读取相册，才能看最近截图', 'Allow album access to see recent screenshots']),
    );
  }
  const [newest] = shots;
  if (!newest) {
    throw new Error(textOf(['相册里没找到最近的截图', 'No recent screenshots found in the album']));
  }
  return newest;
}

/** Copies a picture to where only this app reaches it and gives the copy's path; null on failure. */
export async function keepShotCopy(path: string): Promise<string | null> {
  try {
    return (await picker().keepCopy?.(path)) || null;
  } catch {
    return null;
  }
}

/** Deletes a copy made by `keepShotCopy`. */
export async function discardShotCopy(path: string): Promise<void> {
  try {
    await picker().discardCopy?.(path);
  } catch {
    // The copy is of no use to anyone any more; the system clears it with the app.
  }
}
