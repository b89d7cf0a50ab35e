import { NativeModules } from 'react-native';

/** Puts a text on the clipboard; false when this phone doesn't let us. */
export async function copyText(text: string): Promise<boolean> {
  if (!NativeModules.Clipboard?.setString) return false;
  NativeModules.Clipboard.setString(text);
  return true;
}
