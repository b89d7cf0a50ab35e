import { endSession } from '../../auth/service';
import { forgetReads } from '../../core/net/cachedRead';
import { resetEnvelopeSession } from '../../core/net/envelope';
import { clearToken, clearUid, loadUid } from '../../core/net/session';
import { fill, t } from '../../i18n/i18n';
import { isOwnDevice } from '../../platform/ownDevice';
import { unbindPushAlias } from '../../platform/push';
import { clearWidget } from '../../platform/widget';
import { clearIncomingCalls } from '../../reminders/callAlarms';
import { clearReminderNotifications } from '../../reminders/notifications';
import { ask } from '../../ui/kit/Dialog';
import { clearPendingShots, pendingShotCount } from '../../understand/pending';
import { forgetLastBalance } from '../celebration/lastBalance';
import type { Shell } from '../shell/shell';

/** Asks whether to log out and does so when the answer is yes. */
export async function askLogout(shell: Shell): Promise<void> {
  const shots = await pendingShotCount();
  const leaves = await ask({
    title: t('home.frame.logout'),
    message:
      t('home.frame.logoutSub') +
      (shots > 0 ? fill(t('home.frame.logoutShots'), { n: shots }) : ''),
    cancel: t('home.frame.logoutNo'),
    confirm: t('home.frame.logoutYes'),
    danger: true,
  });
  if (leaves) await logout(shell);
}

/** What the phone forgets with the login of a user, one after another. */
const STEPS: readonly ((uid: number | null) => unknown)[] = [
  clearReminderNotifications,
  clearIncomingCalls,
  unbindPushAlias,
  clearWidget,
  clearPendingShots,
  endSession,
  resetEnvelopeSession,
  clearToken,
  clearUid,
  // What was under way may have filled them again until here.
  clearWidget,
  clearReminderNotifications,
  clearIncomingCalls,
  // Entries and sentences that wait to be sent stay, for when the user comes back.
  (uid) => isOwnDevice || forgetReads(uid).then(forgetLastBalance),
];

/** Takes this phone's traces of the user away and ends the login, whatever fails on the way. */
export async function logout(shell: Shell): Promise<void> {
  const uid = await loadUid();
  for (const step of STEPS) {
    try {
      await step(uid);
    } catch {
      // The steps that follow, the token's above all, matter more than this one.
    }
  }
  shell.onUnauthorized();
}
