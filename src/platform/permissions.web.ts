import type { Permission } from 'react-native';
import type { PermissionResult } from './permissions';

interface Grant {
  state: () => Promise<PermissionState | NotificationPermission>;
  /** Shows the browser's question unless it is answered already; whether the page may go on. */
  ask: () => Promise<boolean>;
}

/** What a page can be granted; a browser knows nothing like the other permissions. */
const GRANTS: Partial<Record<Permission, Grant>> = {
  'android.permission.RECORD_AUDIO': {
    state: async () => (await navigator.permissions.query({ name: 'microphone' })).state,
    async ask() {
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      for (const track of stream.getTracks()) track.stop();
      return true;
    },
  },
  'android.permission.POST_NOTIFICATIONS': {
    state: async () => Notification.permission,
    ask: async () => (await Notification.requestPermission()) === 'granted',
  },
};

/** Whether a permission is held, without asking the user; "denied" also when that can't be told. */
export async function checkPermission(permission: Permission): Promise<'granted' | 'denied'> {
  const state = await GRANTS[permission]?.state().catch(() => 'denied');
  return state === 'granted' ? 'granted' : 'denied';
}

/** Asks the user for a permission unless it is held; "denied" also when asking fails. */
export async function ensurePermission(permission: Permission): Promise<PermissionResult> {
  const grant = GRANTS[permission];
  if (!grant) return 'denied';
  // The question stands in the page: who leaves it unanswered has left the app.
  if (await grant.ask().catch(() => false)) return 'granted';
  // A browser that was told no doesn't ask again; a question merely closed may come again.
  const state = await grant.state().catch(() => 'prompt');
  return state === 'denied' ? 'blocked' : 'denied';
}

/** Opens this app's page in the system settings; false when there is no such page, as here. */
export async function openAppSettings(): Promise<boolean> {
  return false;
}
