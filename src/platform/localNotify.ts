import { DeviceEventEmitter, NativeModules } from 'react-native';

/** Has a notification show at a moment in ms, or at once when it has passed; false where the phone can't. */
export async function scheduleNotification(
  id: number,
  title: string,
  body: string,
  at: number,
): Promise<boolean> {
  try {
    return (await NativeModules.LocalNotify?.schedule?.(id, title, body, at)) === true;
  } catch {
    return false;
  }
}

/** Takes every notification of the app off the phone, also those to come; never fails. */
export async function cancelNotifications(): Promise<void> {
  try {
    await NativeModules.LocalNotify?.cancelAll?.();
  } catch {
    // Whatever else has to be forgotten must not wait for it.
  }
}

/** The id of the notification that opened the app, once. */
export async function takeLaunchNotification(): Promise<unknown> {
  try {
    return await NativeModules.LocalNotify?.takeLaunchReminder?.();
  } catch {
    return undefined;
  }
}

/** Calls back with the id of each notification tapped while the app runs; gives the function that ends that. */
export function onNotificationTapped(callback: (id: unknown) => void): () => void {
  const listening = DeviceEventEmitter.addListener('tbkReminderTapped', callback);
  return () => listening.remove();
}
