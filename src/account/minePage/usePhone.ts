import { useLiveRefresh } from '../../core/net/useLiveRefresh';
import { useRead } from '../../core/net/useRead';
import { useWrites } from '../../core/net/useWrites';
import { canFullScreenCall } from '../../platform/incomingCall';
import { canExactAlarm } from '../../platform/localNotify';
import { callOptIn, setCallOptIn, syncIncomingCalls } from '../../reminders/callAlarms';
import { notifyPermission, requestNotify } from '../../reminders/notifications';
import { fetchCallPlan, fetchReminders } from '../../reminders/service';

async function readPhone() {
  const [notify, exact, fullScreen, calls] = await Promise.all([
    notifyPermission(),
    canExactAlarm(),
    canFullScreenCall(),
    callOptIn(),
  ]);
  return { notify, exact, fullScreen, calls };
}

const UNREAD: Awaited<ReturnType<typeof readPhone>> = {
  notify: 'undetermined',
  exact: true,
  fullScreen: true,
  calls: true,
};

/** What this phone lets reminders do, and whether they ring like calls. */
export function usePhone() {
  const phone = useRead(readPhone);
  const plan = useRead(fetchCallPlan);
  const { busy, write } = useWrites();
  // The user comes back from the system's settings.
  useLiveRefresh(() => Promise.all([phone.refresh(), plan.refresh()]), { visible: true });
  const state = phone.data ?? UNREAD;

  async function askToNotify() {
    const notify = await requestNotify();
    phone.change((now) => ({ ...now, notify }));
  }

  // The switch holds, whatever becomes of the calls: the home plans them again when it is next opened.
  const toggleCalls = () =>
    write(async () => {
      const calls = !state.calls;
      await setCallOptIn(calls);
      phone.change((now) => ({ ...now, calls }));
      if (!calls) return;
      const [latestPlan, reminders] = await Promise.all([
        fetchCallPlan(),
        fetchReminders({ mine: true }),
      ]);
      await syncIncomingCalls(reminders, latestPlan);
    }, '');

  return { ...state, callable: plan.data?.enabled === true, busy, askToNotify, toggleCalls };
}

export type Phone = ReturnType<typeof usePhone>;
