import { feedback } from '../../core/feedback';
import { fill, t } from '../../i18n/i18n';
import { syncIncomingCalls } from '../../reminders/callAlarms';
import { markDueShown, shouldShowDue } from '../../reminders/dueLines';
import { syncReminderNotifications } from '../../reminders/notifications';
import { fetchCallPlan, fetchReminders, type Reminder } from '../../reminders/service';
import type { Shell } from '../shell/shell';

let newest = 0;

/** Has the phone ring for the reminders that are to come; gives the open ones. */
export async function syncReminders({ lifetime }: Shell): Promise<readonly Reminder[]> {
  newest += 1;
  const turn = newest;
  // A slow answer knows nothing of the latest change.
  const counts = () => turn === newest && !lifetime.aborted;
  const reminders = await fetchReminders();
  if (!counts()) return [];
  void syncReminderNotifications(reminders);
  void syncCalls(reminders, counts);
  return reminders;
}

async function syncCalls(reminders: readonly Reminder[], counts: () => boolean) {
  const plan = await fetchCallPlan().catch(() => null);
  if (counts()) await syncIncomingCalls(reminders, plan);
}

/** Does that and tells the user of one reminder whose time has come. */
export async function syncAndTellDue(shell: Shell): Promise<void> {
  for (const { id, title, status } of await syncReminders(shell)) {
    if (status !== 'sent' || !(await shouldShowDue(id))) continue;
    await markDueShown(id);
    feedback('tap');
    return shell.layers.showHomeToast(fill(t('home.frame.due'), { title }), () => {
      shell.store.setState({ homeToast: null });
      shell.navigation.showReminders();
    });
  }
}
