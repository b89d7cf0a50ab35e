import { toBlob } from 'html-to-image';
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { handOver } from './browserFiles';

/** Enough to stay sharp when it is printed or looked at closely. */
const SHARPNESS = 3;

export const hasAlbum = false;

/** Draws what a view shows into a PNG and gives its address. */
export async function pictureOf(view: RefObject<View | null>): Promise<string> {
  const element = view.current as unknown as HTMLElement | null;
  const picture = element && (await toBlob(element, { pixelRatio: SHARPNESS }));
  if (!picture) throw new Error('The view could not be drawn');
  return URL.createObjectURL(picture);
}

/** A page can't reach the album, so the picture goes to the downloads. */
export async function saveImageToAlbum(uri: string): Promise<void> {
  handOver(await (await fetch(uri)).blob(), 'tallybrook.png');
}
