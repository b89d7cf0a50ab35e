import { NativeModules } from 'react-native';
import { keyValue } from '../core/store/keyValue';

/** Disarms every reminder that would ring like a phone call; never fails. */
export async function clearIncomingCalls(): Promise<void> {
  try {
    await NativeModules.IncomingCall?.disarmAll?.();
  } catch {
    // The rest has to be forgotten all the same.
  }
  await keyValue.removeItem('tbk.call.armed').catch(() => {});
}

/**
 * Rings for a reminder at once and tells whether it did: not where the phone can't, nor when the user
 * has switched the calls off. `dueAt` is in ms, 0 when it isn't known.
 */
export async function showIncomingCall(
  id: number,
  title: string,
  body: string,
  dueAt: number,
): Promise<boolean> {
  try {
    if ((await keyValue.getItem('tbk.call.optin')) === '0') return false;
    return (await NativeModules.IncomingCall?.showNow?.(id, title, body, dueAt)) === true;
  } catch {
    return false;
  }
}
