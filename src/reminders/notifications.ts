import { DeviceEventEmitter, NativeModules } from 'react-native';
import { keyValue } from '../core/store/keyValue';

function reminderId(value: unknown): number | null {
  const id = Number(value);
  return Number.isInteger(id) && id > 0 ? id : null;
}

/** The reminder whose notification opened the app, once; null when it was opened otherwise. */
export async function takeLaunchReminder(): Promise<number | null> {
  try {
    return reminderId(await NativeModules.LocalNotify?.takeLaunchReminder?.());
  } catch {
    return null;
  }
}

/** Calls back for each notification of a reminder tapped while the app runs; gives the function that ends that. */
export function onReminderTapped(callback: (id: number) => void): () => void {
  const listening = DeviceEventEmitter.addListener('tbkReminderTapped', (value: unknown) => {
    const id = reminderId(value);
    if (id !== null) callback(id);
  });
  return () => listening.remove();
}

/** Takes every notification of the app off the phone; never fails. */
export async function clearReminderNotifications(): Promise<void> {
  try {
    await NativeModules.LocalNotify?.cancelAll?.();
  } catch {
    // The rest has to be forgotten all the same.
  }
  await keyValue.removeItem('tbk.notify.scheduled').catch(() => {});
}

/** Shows a notification at once; false where the phone can't. */
export async function notifyNow(id: number, title: string, body: string): Promise<boolean> {
  try {
    // A time that has passed means now.
    return (
      (await NativeModules.LocalNotify?.schedule?.(id, title, body, Date.now() - 1_000)) === true
    );
  } catch {
    return false;
  }
}
