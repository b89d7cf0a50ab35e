import { resetEnvelopeSession } from '../../core/net/envelope';
import { clearToken, clearUid } from '../../core/net/session';
import { t } from '../../i18n/i18n';
import { unbindPushAlias } from '../../platform/push';
import { clearWidget } from '../../platform/widget';
import { clearIncomingCalls } from '../../reminders/callAlarms';
import { clearReminderNotifications } from '../../reminders/notifications';
import { ask } from '../../ui/kit/Dialog';
import { clearPendingShots } from '../../understand/pending';
import type { Shell } from '../shell/shell';

/** Asks whether to log out and does so when the answer is yes. */
export async function askLogout(shell: Shell): Promise<void> {
  const leaves = await ask({
    title: t('home.frame.logout.title'),
    message: t('home.frame.logout.message'),
    cancel: t('home.frame.logout.stay'),
    confirm: t('home.frame.logout.leave'),
    danger: true,
  });
  if (leaves) await logout(shell);
}

/** What the phone forgets with the login, one after another. */
const STEPS: readonly (() => unknown)[] = [
  clearReminderNotifications,
  clearIncomingCalls,
  unbindPushAlias,
  clearWidget,
  clearPendingShots,
  resetEnvelopeSession,
  clearToken,
  clearUid,
];

/** Takes this phone's traces of the user away and ends the login, whatever fails on the way. */
export async function logout(shell: Shell): Promise<void> {
  for (const step of STEPS) {
    try {
      await step();
    } catch {
      // The steps that follow, the token's above all, matter more than this one.
    }
  }
  shell.onUnauthorized();
}
