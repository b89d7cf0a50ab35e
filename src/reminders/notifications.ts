import type { Reminder } from '../../contract/reminders';
import { inTurn } from '../core/store/inTurn';
import { createKept, parseMap } from '../core/store/kept';
import { keyValue } from '../core/store/keyValue';
import { textOf } from '../i18n/i18n';
import {
  cancelNotification,
  cancelNotifications,
  keepsNotifications,
  mayNotify,
  onNotificationTapped,
  scheduleNotification,
  takeLaunchNotification,
} from '../platform/localNotify';
import { ensurePermission, openAppSettings, type PermissionResult } from '../platform/permissions';
import { ringsNext } from './ringTimes';

interface ReminderNotification {
  /** That of the reminder. */
  id: number;
  title: string;
  body: string;
  at: number;
}

/** When each planned notification shows, by the id of its reminder. */
type Planned = Readonly<Record<string, number>>;

const AHEAD_MS = 30 * 86_400_000;
const MOST = 20;
const ASKED = 'tbk.notify.asked';

const planned = createKept<Planned>('tbk.notify.scheduled', parseMap);

/** The notifications that the first reminders to ring get, in the order of the list. */
export function notificationsFor(
  reminders: readonly Reminder[],
  now = Date.now(),
): ReminderNotification[] {
  return reminders
    .filter(isOpen)
    .map((reminder) => {
      const { id, title, remark } = reminder;
      return {
        id,
        title: textOf([`到点了：${title}`, `It's time: ${title}`]),
        body: remark?.trim() || textOf(['点开看看，别让它过了', 'Take a look before it slips by']),
        at: ringsNext(reminder, now) ?? 0,
      };
    })
    .filter(({ at }) => at > now && at <= now + AHEAD_MS)
    .slice(0, MOST);
}

const isOpen = ({ status }: Reminder) => status === 'pending' || status === 'sent';

/** What the list held that was planned last; a permission that comes later still finds it. */
let latest: readonly Reminder[] = [];
let startsAfresh = !keepsNotifications;

/** Brings the notifications to come in line with the open reminders; never fails. */
export async function syncReminderNotifications(reminders: readonly Reminder[]): Promise<void> {
  latest = reminders;
  if (!(await mayNotify())) return;
  await inTurn('notifications', () => plan(reminders)).catch(() => {});
}

/** Only what the phone has taken counts as planned, so that the next sync tries the rest again. */
async function plan(reminders: readonly Reminder[]) {
  const wanted = notificationsFor(reminders);
  const next = { ...(startsAfresh ? {} : await planned.read()) };
  startsAfresh = false;
  for (const [id, at] of Object.entries(next)) {
    if (wanted.some((notification) => String(notification.id) === id)) continue;
    // What shows already goes on showing until it is done.
    const waits = reminders.some((each) => String(each.id) === id && isOpen(each));
    if (waits && at <= Date.now()) continue;
    if (await cancelNotification(Number(id))) delete next[id];
  }
  for (const { id, title, body, at } of wanted) {
    if (next[id] !== at && (await scheduleNotification(id, title, body, at))) next[id] = at;
  }
  await planned.change(() => next);
}

/** Whether notifications show; "undetermined" until the user has been asked, and where there are none. */
export async function notifyPermission(): Promise<PermissionResult | 'undetermined'> {
  try {
    const allowed = await mayNotify();
    if (allowed) return 'granted';
    const answer = allowed === undefined ? null : await keyValue.getItem(ASKED);
    if (!answer) return 'undetermined';
    return answer === 'blocked' ? 'blocked' : 'denied';
  } catch {
    return 'undetermined';
  }
}

/** Asks the user whether notifications may show. */
export async function requestNotify(): Promise<PermissionResult> {
  const answer = await ensurePermission('android.permission.POST_NOTIFICATIONS');
  await keyValue.setItem(ASKED, answer).catch(() => {});
  if (answer === 'granted') void syncReminderNotifications(latest);
  return answer;
}

const canBeAsked = async () =>
  (await mayNotify()) === false && (await notifyPermission()) === 'undetermined';

/** Whether no notification can show, since there are none here or the user has refused them. */
export const isWithoutNotifications = async () => !(await mayNotify()) && !(await canBeAsked());

/**
 * Asks for them when the first reminder needs it, and never again by itself; tells whether the user
 * has refused just now. Never fails.
 */
export const offerNotifications = async () =>
  (await canBeAsked()) && (await requestNotify()) !== 'granted';

export const openNotifySettings = openAppSettings;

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

/** Takes the notification of one reminder off the phone; never fails. */
export async function cancelReminderNotification(id: number): Promise<void> {
  await cancelNotification(id);
}

/** Takes every notification of the app off the phone; never fails. */
export async function clearReminderNotifications(): Promise<void> {
  latest = [];
  await inTurn('notifications', async () => {
    await cancelNotifications();
    await planned.remove();
  }).catch(() => {});
}

/** Shows a notification at once; false where the phone can't. */
export const notifyNow = (id: number, title: string, body: string) =>
  // A time that has passed means now.
  scheduleNotification(id, title, body, Date.now() - 1_000);
