import { DeviceEventEmitter, NativeModules } from 'react-native';
import { type LaunchShortcut, normalizeInviteCode, normalizeShortcut } from './launchValues';

// The phone keeps what the app was opened with until it is taken, and hands it out once.

/** The invite code of the link that opened the app, or an empty text; never fails. */
export async function takeLaunchInvite(): Promise<string> {
  try {
    return normalizeInviteCode(await NativeModules.Invite?.takeLaunchCode?.());
  } catch {
    return '';
  }
}

/** What the shortcut that opened the app asks for, or an empty text; never fails. */
export async function takeLaunchShortcut(): Promise<LaunchShortcut | ''> {
  try {
    return normalizeShortcut(await NativeModules.Shortcut?.takeLaunchAction?.());
  } catch {
    return '';
  }
}

/** Calls back for each invite link that is opened while the app runs; gives the function that ends that. */
export function onInviteLink(callback: (code: string) => void): () => void {
  const listening = DeviceEventEmitter.addListener('tbkInviteCode', (event) => {
    const code = normalizeInviteCode(event?.code);
    if (code) callback(code);
  });
  return () => listening.remove();
}

/** Calls back for each shortcut that is used while the app runs; gives the function that ends that. */
export function onShortcut(callback: (action: LaunchShortcut) => void): () => void {
  const listening = DeviceEventEmitter.addListener('tbkShortcut', (event) => {
    const action = normalizeShortcut(event?.action);
    if (action) callback(action);
  });
  return () => listening.remove();
}
