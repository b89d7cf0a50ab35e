import { AppState } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { feedback } from '../../core/feedback';
import { inTurn } from '../../core/store/inTurn';
import { fill, t } from '../../i18n/i18n';
import { showIncomingCall, syncIncomingCalls } from '../../reminders/callAlarms';
import { markDueShown, shouldShowDue } from '../../reminders/dueLines';
import { notifyPermission, syncReminderNotifications } from '../../reminders/notifications';
import { rangLast, ringsNext } from '../../reminders/ringTimes';
import { serverTimeMs } from '../../reminders/serverTime';
import { fetchCallPlan, fetchReminders } from '../../reminders/service';
import type { Shell } from '../shell/shell';

/** What changed elsewhere is known after so long. */
export const SYNC_EVERY_MS = 60_000;
/** What should have rung longer ago, while the app was asleep, is only told of. */
const LATE_MS = 600_000;

let newest = 0;
let ringing: ReturnType<typeof setTimeout> | undefined;

/** Has the phone ring for the user's reminders that are to come; gives the open ones. */
export async function syncReminders(shell: Shell): Promise<readonly Reminder[]> {
  newest += 1;
  const turn = newest;
  // A slow answer knows nothing of the latest change.
  const counts = () => turn === newest && !shell.lifetime.aborted;
  const reminders = await fetchReminders({ mine: true });
  if (!counts()) return [];
  void syncReminderNotifications(reminders);
  void syncCalls(reminders, counts);
  tellInTime(shell, reminders);
  return reminders;
}

async function syncCalls(reminders: readonly Reminder[], counts: () => boolean) {
  const plan = await fetchCallPlan().catch(() => null);
  if (counts()) await syncIncomingCalls(reminders, plan);
}

/** Waits for the next one that rings before the list is read again. */
function tellInTime(shell: Shell, reminders: readonly Reminder[]) {
  clearTimeout(ringing);
  const wait = Math.min(...reminders.map((each) => ringsNext(each) ?? Infinity)) - Date.now();
  if (wait > SYNC_EVERY_MS) return;
  ringing = setTimeout(() => {
    if (shell.lifetime.aborted) return;
    tellInTime(shell, reminders);
    void tellDue(shell, reminders);
  }, wait);
}

/** Does that and tells the user of one reminder whose time has come. */
export async function syncAndTellDue(shell: Shell): Promise<void> {
  await tellDue(shell, await syncReminders(shell));
}

/** One after the other, so that nothing rings twice. */
const tellDue = (shell: Shell, reminders: readonly Reminder[]) =>
  inTurn('due', () => tellFirstDue(shell, reminders));

async function tellFirstDue(shell: Shell, reminders: readonly Reminder[]) {
  for (const reminder of reminders) {
    const rangAt = rangLast(reminder);
    if (!rangAt || !(await shouldShowDue(reminder.id, rangAt))) continue;
    // A newcomer reads the guide; it comes later.
    if (shell.store.getState().welcoming) return;
    const rang = await ringHere(reminder, rangAt);
    // While nobody looks, a line would be in vain; the return to the app tells of it.
    if (!rang && AppState.currentState !== 'active') return;
    await markDueShown(reminder.id);
    if (rang) return;
    feedback('tap');
    return shell.layers.showHomeToast(fill(t('home.frame.due'), { title: reminder.title }), () => {
      shell.store.setState({ homeToast: null });
      shell.navigation.showReminders();
    });
  }
}

/** Without notifications the app itself has to ring; tells whether it did. */
async function ringHere(reminder: Reminder, rangAt: number) {
  const { id, title, remark, due_at } = reminder;
  if (Date.now() - rangAt > LATE_MS || (await notifyPermission()) === 'granted') return false;
  return showIncomingCall(id, title, remark?.trim() ?? '', serverTimeMs(due_at) || rangAt);
}
