// biome-ignore lint/correctness/useReactNativePlatformComponents: only Android runs this file
import { Linking, type Permission, PermissionsAndroid } from 'react-native';
import { duringErrand } from '../core/errand';

/** "blocked": the user chose never to be asked again. */
export type PermissionResult = 'granted' | 'denied' | 'blocked';

/** Whether a permission is held, without asking the user; "denied" also when that can't be told. */
export async function checkPermission(permission: Permission): Promise<'granted' | 'denied'> {
  try {
    return (await PermissionsAndroid.check(permission)) ? 'granted' : 'denied';
  } catch {
    return 'denied';
  }
}

/** Asks the user for a permission unless it is held; "denied" also when asking fails. */
export async function ensurePermission(permission: Permission): Promise<PermissionResult> {
  try {
    const answer = await duringErrand(() => PermissionsAndroid.request(permission));
    return answer === 'never_ask_again' ? 'blocked' : answer;
  } catch {
    return 'denied';
  }
}

/** Opens this app's page in the system settings; false when there is no such page. */
export async function openAppSettings(): Promise<boolean> {
  try {
    await Linking.openSettings();
    return true;
  } catch {
    return false;
  }
}
