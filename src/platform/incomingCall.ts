import { NativeModules } from 'react-native';

/** Rings like a phone call and tells whether it did; `dueAt` is in ms, 0 when it isn't known. */
export async function ring(
  id: number,
  title: string,
  body: string,
  dueAt: number,
): Promise<boolean> {
  try {
    return (await NativeModules.IncomingCall?.showNow?.(id, title, body, dueAt)) === true;
  } catch {
    return false;
  }
}

/** Takes back every call that is to come; never fails. */
export async function disarmCalls(): Promise<void> {
  try {
    await NativeModules.IncomingCall?.disarmAll?.();
  } catch {
    // Whatever else has to be forgotten must not wait for it.
  }
}
