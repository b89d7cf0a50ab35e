// biome-ignore lint/correctness/useReactNativePlatformComponents: only Android runs this file
import { NativeModules, PermissionsAndroid } from 'react-native';
import { duringErrand } from '../core/errand';

export interface CalendarEvent {
  title: string;
  notes: string | null;
  /** Both in ms. */
  startMs: number;
  endMs: number | null;
}

/** The calendar is written without the user's help. */
export const writesCalendarQuietly = true;

const PERMISSIONS = [
  'android.permission.READ_CALENDAR',
  'android.permission.WRITE_CALENDAR',
] as const;

/** Asks the user for the calendar unless it is open to the app; false also when asking fails. */
export async function askForCalendar(): Promise<boolean> {
  try {
    const answers = await duringErrand(() => PermissionsAndroid.requestMultiple([...PERMISSIONS]));
    return PERMISSIONS.every((permission) => answers[permission] === 'granted');
  } catch {
    return false;
  }
}

/** Whether this version of the app can write into the calendar at all. */
export const canWriteCalendar = () => typeof NativeModules.CalendarSync?.addEvent === 'function';

/** Gives the id of the new event and the name of the calendar that took it. */
export const addEvent = ({
  title,
  notes,
  startMs,
  endMs,
}: CalendarEvent): Promise<{ eventId: unknown; calendarName?: string | null }> =>
  NativeModules.CalendarSync.addEvent(title, notes, startMs, endMs);

export const removeEvent = (eventId: string): Promise<unknown> =>
  NativeModules.CalendarSync.removeEvent(eventId);
