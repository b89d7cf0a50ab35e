import type { RefObject } from 'react';
import { NativeModules, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { textOf } from '../i18n/i18n';

/** Whether saved pictures land in an album; otherwise among the downloads. */
export const hasAlbum: boolean = true;

/** Draws what a view shows into a PNG and gives its address. */
export const pictureOf = (view: RefObject<View | null>): Promise<string> =>
  captureRef(view, { format: 'png', quality: 1 });

/** Puts a picture into the phone's album; throws an error fit to be shown. */
export async function saveImageToAlbum(uri: string): Promise<void> {
  if (!NativeModules.SaveImage?.saveImage) {
    throw new Error(
      textOf([
        '这个版本还没有"存相册"能力，请升级到最新版',
        "This version can't save to the album yet. Please update the app",
      ]),
    );
  }
  try {
    await NativeModules.SaveImage.saveImage(uri);
  } catch (error) {
    const { message } = error as { message?: string };
    throw new Error(message || textOf(['存相册失败', "It couldn't be saved to the album"]));
  }
}
