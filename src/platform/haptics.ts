import { NativeModules } from 'react-native';

export type HapticKind = 'tap' | 'select' | 'success' | 'warn' | 'error';

/** The system's names of the effects. */
const EFFECTS: Record<HapticKind, string> = {
  tap: 'keyboardTap',
  select: 'contextClick',
  success: 'clockTick',
  warn: 'impactMedium',
  error: 'impactHeavy',
};

/** Plays a short effect on the skin; silent where the phone or its owner's settings have none. */
export function haptic(kind: HapticKind = 'tap') {
  try {
    NativeModules.Haptics?.trigger(EFFECTS[kind], {
      enableVibrateFallback: true,
      ignoreAndroidSystemSettings: false,
    });
  } catch {
    // A missing effect is no reason to disturb what the user is doing.
  }
}
