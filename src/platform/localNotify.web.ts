import { appWorker } from './appWorker.web';
import { takeFromAddress } from './pageAddress';

interface Planned {
  title: string;
  body: string;
  at: number;
}

/** The clock of a machine that slept, and of a page left alone, has to be looked at now and then. */
const LOOK_MS = 15_000;

const planned = new Map<number, Planned>();
let looking: ReturnType<typeof setTimeout> | undefined;

/** A browser shows nothing for a page that is closed, and forgets with it what was planned. */
export const keepsNotifications = false;

export async function mayNotify(): Promise<boolean | undefined> {
  if (!('Notification' in globalThis && 'serviceWorker' in navigator)) return undefined;
  return Notification.permission === 'granted';
}

/** Only Safari on iPhones and iPads tells it, and only from there it lets a page notify. */
export const missesHomeScreen = () =>
  'standalone' in navigator && !navigator.standalone && !('Notification' in globalThis);

export async function scheduleNotification(
  id: number,
  title: string,
  body: string,
  at: number,
): Promise<boolean> {
  if (!(await mayNotify())) return false;
  try {
    const ready = await appWorker();
    // One that takes the place of an earlier one is heard too.
    const options = { body, tag: String(id), renotify: true };
    if (at <= Date.now()) await ready.showNotification(title, options);
    else planned.set(id, { title, body, at });
  } catch {
    return false;
  }
  look();
  return true;
}

/** Shows what is due and waits for what comes next. */
function look() {
  clearTimeout(looking);
  const now = Date.now();
  for (const [id, { title, body, at }] of planned) {
    if (at > now) continue;
    planned.delete(id);
    void scheduleNotification(id, title, body, at);
  }
  if (planned.size === 0) return;
  const next = Math.min(...[...planned.values()].map(({ at }) => at));
  looking = setTimeout(look, Math.min(next - now, LOOK_MS));
}

async function hide(tag?: string) {
  const shower = await navigator.serviceWorker?.getRegistration();
  for (const shown of (await shower?.getNotifications({ tag })) ?? []) shown.close();
}

export async function cancelNotification(id: number): Promise<boolean> {
  planned.delete(id);
  return hide(String(id)).then(
    () => true,
    () => false,
  );
}

export async function cancelNotifications(): Promise<void> {
  planned.clear();
  await hide().catch(() => {});
}

export const canExactAlarm = async () => true;
export const openExactAlarmSettings = async () => false;

export const takeLaunchNotification = async (): Promise<unknown> => takeFromAddress('notification');

export function onNotificationTapped(callback: (id: unknown) => void): () => void {
  const hear = ({ data }: MessageEvent) => {
    if (data?.notification) callback(data.notification);
  };
  navigator.serviceWorker?.addEventListener('message', hear);
  return () => navigator.serviceWorker?.removeEventListener('message', hear);
}
