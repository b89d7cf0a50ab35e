import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Draws what a square frame shows of the picture in it into a JPEG of that side, and gives its address. */
export async function squarePicture(frame: RefObject<View | null>, side: number): Promise<string> {
  const element = frame.current as unknown as HTMLElement | null;
  const picture = element?.querySelector('img');
  const canvas = document.createElement('canvas');
  canvas.width = side;
  canvas.height = side;
  const context = canvas.getContext('2d');
  if (!element || !picture?.naturalWidth || !context) throw new Error('There is nothing to draw');
  context.imageSmoothingQuality = 'high';
  // The picture fills its own square, wherever that was moved to; what stands out there is cut off.
  const { naturalWidth: width, naturalHeight: height } = picture;
  const part = Math.min(width, height);
  const window = element.getBoundingClientRect();
  const square = picture.getBoundingClientRect();
  const scale = side / window.width;
  context.drawImage(
    picture,
    (width - part) / 2,
    (height - part) / 2,
    part,
    part,
    (square.left - window.left) * scale,
    (square.top - window.top) * scale,
    square.width * scale,
    square.height * scale,
  );
  return canvas.toDataURL('image/jpeg', 0.92);
}
