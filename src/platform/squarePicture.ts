import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Draws what a square frame shows of the picture in it into a JPEG of that side, and gives its address. */
export const squarePicture = (frame: RefObject<View | null>, side: number): Promise<string> =>
  captureRef(frame, { format: 'jpg', quality: 0.92, width: side, height: side });
