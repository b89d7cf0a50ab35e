import { NativeModules } from 'react-native';

/** Whether this phone can keep screenshots off a window. */
export const canSecure = () => Boolean(NativeModules.SecureScreen);

/** Keeps screenshots, recordings and the preview of recent apps off the window, where the phone can. */
export function setSecure(secure: boolean) {
  try {
    NativeModules.SecureScreen?.setSecure(secure);
  } catch {
    // The screen works all the same.
  }
}
