import { NativeModules } from 'react-native';

/** The system's date dialog; it gives null when it is cancelled. */
interface DateDialog {
  pick: (initial: string, latest: string | null) => Promise<string | null>;
}

function dialog(): DateDialog | undefined {
  const module = NativeModules.DatePicker;
  return typeof module?.pick === 'function' ? module : undefined;
}

/** Whether there is a dialog; a control that opens it shows only then. */
export const canPickDate = () => dialog() !== undefined;

/**
 * Lets the user pick a day, none after `latest` or before `earliest` when they are given; days are texts
 * such as "2026-03-05". Null means that none was picked, for whatever reason. Only the browser's picker
 * has room for a title.
 */
export async function pickDate(
  initial: string,
  latest: string | null = null,
  _title?: string,
  earliest = '',
): Promise<string | null> {
  try {
    const picked = await dialog()?.pick(initial, latest);
    // The dialog of the phone knows no earliest day.
    return picked && picked < earliest ? earliest : (picked ?? null);
  } catch {
    return null;
  }
}
