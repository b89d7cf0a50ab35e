import { syncReminderNotifications } from '../../reminders/notifications';
import { fetchReminders } from '../../reminders/service';
import type { Shell } from '../shell/shell';

let newest = 0;

/** Has the phone ring for the reminders that are to come. */
export async function syncReminders({ lifetime }: Shell): Promise<void> {
  newest += 1;
  const turn = newest;
  const reminders = await fetchReminders();
  // A slow answer knows nothing of the latest change.
  if (turn === newest && !lifetime.aborted) await syncReminderNotifications(reminders);
}
