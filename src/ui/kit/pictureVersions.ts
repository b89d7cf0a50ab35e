import { useSyncExternalStore } from 'react';

const versions = new Map<string, string>();
const showing = new Set<() => void>();

function subscribe(tell: () => void) {
  showing.add(tell);
  return () => {
    showing.delete(tell);
  };
}

/** Another picture stands at this address from now on: images that show it load it again. */
export function renewPicture(url: string): void {
  versions.set(url, `${url}?v=${Date.now()}`);
  for (const tell of showing) tell();
}

/** The address to load, which changes with the picture that stands there. */
export function usePictureVersion(url: string): string {
  return useSyncExternalStore(subscribe, () => versions.get(url) ?? url);
}
