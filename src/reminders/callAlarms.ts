import type { CallPlan, Reminder } from '../../contract/reminders';
import { inTurn } from '../core/store/inTurn';
import { createKept, parseMap } from '../core/store/kept';
import { createSetting } from '../core/store/setting';
import { armCall, disarmCall, disarmCalls, ring } from '../platform/incomingCall';
import { type ArmedCalls, planIncomingCalls } from './callPlan';

const LEAD_MIN = 60;

/** Whether reminders may ring like phone calls here. */
const optIn = createSetting({
  key: 'tbk.call.optin',
  initial: true,
  parse: (stored) => stored !== '0',
  format: (on) => (on ? '1' : '0'),
  onReadFailure: true,
});

const armed = createKept<ArmedCalls>('tbk.call.armed', parseMap);

export const callOptIn = optIn.load;

/** Switches the calls on or off; never fails. Off, those to come are taken back at once. */
export async function setCallOptIn(on: boolean): Promise<void> {
  await optIn.set(on);
  if (!on) await clearIncomingCalls();
}

/**
 * Brings the calls to come in line with the open reminders; never fails. Without a plan, because it
 * couldn't be read, none is to come; one that rings already goes on.
 */
export async function syncIncomingCalls(
  reminders: readonly Reminder[],
  plan: CallPlan | null,
): Promise<void> {
  if ((plan && !plan.enabled) || !(await callOptIn())) return clearIncomingCalls();
  const ringing = plan ? reminders : [];
  await inTurn('calls', () => rearm(ringing, plan?.windowMin || LEAD_MIN)).catch(() => {});
}

/** Only what the phone has done counts, so that the next sync tries the rest again. */
async function rearm(reminders: readonly Reminder[], leadMin: number) {
  const next = { ...(await armed.read()) };
  const { toCancel, toArm } = planIncomingCalls(reminders, Date.now(), leadMin, next);
  for (const id of toCancel) {
    if (await disarmCall(id)) delete next[id];
  }
  for (const { at, ...call } of toArm) {
    if (await armCall(call, at)) next[call.id] = at;
  }
  await armed.change(() => next);
}

/** Takes back the call of one reminder; never fails. */
export async function disarmIncomingCall(reminderId: number): Promise<void> {
  await inTurn('calls', async () => {
    if (!(await disarmCall(reminderId))) return;
    await armed.change((calls) => {
      if (!(reminderId in calls)) return calls;
      const { [reminderId]: _gone, ...others } = calls;
      return others;
    });
  }).catch(() => {});
}

/** Takes back every call that is to come; never fails. */
export async function clearIncomingCalls(): Promise<void> {
  await inTurn('calls', async () => {
    if (await disarmCalls()) await armed.remove();
  }).catch(() => {});
}

/**
 * Rings for a reminder at once and tells whether it did: not where the phone can't, nor when the user
 * has switched the calls off. `dueAt` is in ms, 0 when it isn't known.
 */
export const showIncomingCall = async (id: number, title: string, body: string, dueAt: number) =>
  (await callOptIn()) && ring({ id, title, body, dueAt });
