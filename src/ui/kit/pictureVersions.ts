import { useSyncExternalStore } from 'react';
import { createListeners } from '../../core/listeners';

const versions = new Map<string, string>();
const images = createListeners();

/** Another picture stands at this address from now on: images that show it load it again. */
export function renewPicture(url: string): void {
  versions.set(url, `${url}?v=${Date.now()}`);
  images.tell();
}

/** The address to load, which changes with the picture that stands there. */
export function usePictureVersion(url: string): string {
  return useSyncExternalStore(images.add, () => versions.get(url) ?? url);
}
