import { keyValue } from '../core/store/keyValue';
import {
  cancelNotifications,
  onNotificationTapped,
  scheduleNotification,
  takeLaunchNotification,
} from '../platform/localNotify';

function reminderId(value: unknown): number | null {
  const id = Number(value);
  return Number.isInteger(id) && id > 0 ? id : null;
}

/** The reminder whose notification opened the app, once; null when it was opened otherwise. */
export const takeLaunchReminder = async () => reminderId(await takeLaunchNotification());

/** Calls back for each notification of a reminder tapped while the app runs; gives the function that ends that. */
export const onReminderTapped = (callback: (id: number) => void) =>
  onNotificationTapped((value) => {
    const id = reminderId(value);
    if (id !== null) callback(id);
  });

/** Takes every notification of the app off the phone; never fails. */
export async function clearReminderNotifications(): Promise<void> {
  await cancelNotifications();
  await keyValue.removeItem('tbk.notify.scheduled').catch(() => {});
}

/** Shows a notification at once; false where the phone can't. */
export const notifyNow = (id: number, title: string, body: string) =>
  // A time that has passed means now.
  scheduleNotification(id, title, body, Date.now() - 1_000);
