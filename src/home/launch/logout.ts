import { endSession } from '../../auth/service';
import { resetEnvelopeSession } from '../../core/net/envelope';
import { clearToken, clearUid } from '../../core/net/session';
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
    title: '要退出登录吗？',
    message: '退出后要重新登录才能记账；这台手机上的到点提醒和桌面小组件也会一起清掉。',
    cancel: '先不退',
    confirm: '退出',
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
  endSession,
  resetEnvelopeSession,
  clearToken,
  clearUid,
  // What was under way may have filled them again until here.
  clearWidget,
  clearReminderNotifications,
  clearIncomingCalls,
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
