import { NativeModules } from 'react-native';

/** The system's time dialog; it gives null when it is cancelled. */
interface TimeDialog {
  pick: (initial: string) => Promise<string | null>;
}

function dialog(): TimeDialog | undefined {
  const module = NativeModules.TimePicker;
  return typeof module?.pick === 'function' ? module : undefined;
}

/** Whether there is a dialog; a control that opens it shows only then. */
export const canPickTime = () => dialog() !== undefined;

/** Lets the user pick a time such as "09:30"; null means that none was picked, for whatever reason. */
export async function pickTime(initial: string): Promise<string | null> {
  try {
    return (await dialog()?.pick(initial)) ?? null;
  } catch {
    return null;
  }
}
