import type { PushOpened } from './push';

// Browsers get no pushes: the app in an open page reads the same news from the server itself.

export function initPush() {}

export function bindPushAlias(_uid: number) {}

export function unbindPushAlias() {}

export function onPushOpened(_callback: (opened: PushOpened) => void): () => void {
  return () => {};
}
