import type { Reminder } from '../../contract/reminders';
import { dateTimeMs } from '../core/dates';
import { feedback } from '../core/feedback';
import { t } from '../i18n/i18n';
import { confirmRecord, rejectRecord } from '../ledger/records';
import { writesCalendarQuietly } from '../platform/calendar';
import {
  addToCalendar,
  calendarMapSnapshot,
  forgetEvent,
  rememberEvent,
  removeFromCalendar,
} from './calendarCopies';
import { cancelReminderNotification } from './notifications';
import { deleteReminder, doneReminder } from './service';

/** Marks a reminder as done and takes what announces it off the phone. */
export async function finishReminder(reminder: Reminder): Promise<void> {
  const { id } = reminder;
  await doneReminder(reminder);
  void cancelReminderNotification(id);
  await dropCopy(id);
  feedback('successEvent');
}

/** Cancels a reminder and takes its copy out of the phone's calendar. */
export async function cancelReminder({ id }: Reminder): Promise<void> {
  await deleteReminder(id);
  await dropCopy(id);
}

/** What is over is over, whatever becomes of its copy. */
async function dropCopy(id: number) {
  const eventId = (await calendarMapSnapshot())[id];
  if (!eventId) return;
  try {
    await removeFromCalendar(eventId);
    await forgetEvent(id);
  } catch {
    // It stays in the calendar, where the user can remove it.
  }
}

/** Copies a reminder into the phone's calendar or takes the copy out again; gives what the user reads of that. */
export async function toggleCalendarCopy({
  id,
  title,
  remark,
  remind_at,
}: Reminder): Promise<string> {
  const copy = (await calendarMapSnapshot())[id];
  if (copy) {
    await removeFromCalendar(copy);
    await forgetEvent(id);
    return t(writesCalendarQuietly ? 'ms.rem.calRemoved' : 'ms.rem.calCancelFile');
  }
  const startMs = dateTimeMs(remind_at);
  if (startMs === null) return t('ms.rem.calBadTime');
  const { eventId, calendarName } = await addToCalendar({ title, notes: remark, startMs });
  await rememberEvent(id, eventId);
  if (!writesCalendarQuietly) return t('ms.rem.calFile');
  return t('ms.rem.calAddedPrefix') + calendarName + t('ms.rem.calAddedSuffix');
}

/** The entry that waits for the user's word, for a reminder that asks for one; null for all others. */
export function askedEntry({ notify_type, ref_record_id }: Reminder): number | null {
  return notify_type === 'confirm_request' ? Number(ref_record_id) || null : null;
}

/** Gives the user's word on an entry that waits for it. */
export async function decideEntry(id: number, agreed: boolean): Promise<void> {
  await (agreed ? confirmRecord(id) : rejectRecord(id));
  feedback('successEvent');
}
