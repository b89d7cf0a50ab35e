import { DeviceEventEmitter, NativeModules } from 'react-native';

/** A notification that the user opened; `extras` says what the server wants done. */
export interface PushOpened {
  title: string;
  content: string;
  extras: Record<string, unknown>;
}

/** The bridge to the push service, which knows its application key from the Android build. */
interface Push {
  init: (options: { channel: string; production: boolean }) => void;
  setAlias: (options: { alias: string; sequence: number }) => void;
  deleteAlias: (options: { sequence: number }) => void;
}

let initialised = false;

/** Runs one step with the push service; without it, or when it fails, the app goes on unpushed. */
function withPush(step: (push: Push) => void) {
  try {
    if (NativeModules.Push) step(NativeModules.Push);
  } catch {
    // Pushes are a convenience; the app finds out by itself what they would have told.
  }
}

/** Connects to the push service, once; a try that failed is repeated by the next call. */
export function initPush() {
  if (initialised) return;
  withPush((push) => {
    push.init({ channel: 'developer-default', production: true });
    initialised = true;
  });
}

/** Lets the server address this phone as the user's; ignores what is no user id. */
export function bindPushAlias(uid: number) {
  if (!Number.isInteger(uid) || uid <= 0) return;
  initPush();
  withPush((push) => push.setAlias({ alias: `u${uid}`, sequence: Date.now() }));
}

/** Ends what `bindPushAlias` began. */
export function unbindPushAlias() {
  withPush((push) => push.deleteAlias({ sequence: Date.now() }));
}

/** Calls back for each notification that the user opens; gives the function that ends that. */
export function onPushOpened(callback: (opened: PushOpened) => void): () => void {
  const listening = DeviceEventEmitter.addListener(
    'tbkPushOpened',
    ({ title, content, extras }: Partial<PushOpened>) =>
      callback({ title: title ?? '', content: content ?? '', extras: extras ?? {} }),
  );
  return () => listening.remove();
}
