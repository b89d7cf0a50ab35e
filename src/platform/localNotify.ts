import { DeviceEventEmitter, NativeModules } from 'react-native';

/** What is planned outlasts the app; the phone shows it by itself. */
export const keepsNotifications = true;

/**
 * Whether the app may show notifications now; undefined where there are none, and when that can't be
 * told.
 */
export async function mayNotify(): Promise<boolean | undefined> {
  try {
    return await NativeModules.LocalNotify?.canPost?.();
  } catch {
    return undefined;
  }
}

/** Whether notifications would come if the app lay on the home screen. */
export const missesHomeScreen = () => false;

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

/** Takes a notification off the phone, shown or still to come; false when that failed. */
export async function cancelNotification(id: number): Promise<boolean> {
  try {
    await NativeModules.LocalNotify?.cancel?.(id);
    return true;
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

/** Whether notifications come at their very minute; true where the phone doesn't say. */
export async function canExactAlarm(): Promise<boolean> {
  try {
    return (await NativeModules.LocalNotify?.canExact?.()) ?? true;
  } catch {
    return true;
  }
}

/** Opens the system's settings for that; false when there are none. */
export async function openExactAlarmSettings(): Promise<boolean> {
  try {
    return (await NativeModules.LocalNotify?.openExactSettings?.()) === true;
  } catch {
    return false;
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
