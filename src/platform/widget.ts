import { NativeModules } from 'react-native';

/** Whether this build has a widget for the home screen of the phone. */
export const hasWidgetBridge = () => Boolean(NativeModules.WidgetBridge?.write);

/** Hands the widget what it shows; false when it didn't take it. */
export async function writeWidgetSummary(summary: object): Promise<boolean> {
  if (!hasWidgetBridge()) return false;
  try {
    return (await NativeModules.WidgetBridge.write(JSON.stringify(summary))) === true;
  } catch {
    return false;
  }
}

/** Empties the widget; false when that failed or there is none. */
export async function clearWidget(): Promise<boolean> {
  try {
    return (await NativeModules.WidgetBridge?.clear()) === true;
  } catch {
    return false;
  }
}
