import type { Reminder } from '../../contract/reminders';
import type { IncomingCall } from '../platform/callValues';
import { serverTimeMs } from './serverTime';

/** A call that is to come. */
export interface IncomingCallAlarm extends IncomingCall {
  /** When it rings, in ms. */
  at: number;
}

/** When the call of each reminder rings, by its id. */
export type ArmedCalls = Readonly<Record<string, number>>;

interface IncomingCallPlan {
  /** In the order of the reminders. */
  want: IncomingCallAlarm[];
  toCancel: number[];
  toArm: IncomingCallAlarm[];
}

const MOST = 12;

/**
 * Which of the open reminders ring like a phone call, and what that changes in what is armed: those that
 * nobody has opened yet, so many minutes before they are due or, without such a time, after their own.
 */
export function planIncomingCalls(
  reminders: readonly Reminder[],
  now: number,
  leadMin: number,
  armed: ArmedCalls,
): IncomingCallPlan {
  const want = reminders
    .filter(({ status, read_at }) => (status === 'pending' || status === 'sent') && !read_at)
    .map((reminder) => alarmFor(reminder, leadMin * 60_000))
    .filter(({ at }) => at > now)
    .slice(0, MOST);
  const wanted = new Set(want.map(({ id }) => id));
  return {
    want,
    toCancel: Object.keys(armed)
      .map(Number)
      .filter((id) => !wanted.has(id)),
    toArm: want.filter(({ id, at }) => armed[id] !== at),
  };
}

/** Its time is NaN when the reminder has none. */
function alarmFor(
  { id, title, remark, remind_at, due_at }: Reminder,
  lead: number,
): IncomingCallAlarm {
  const remindAt = serverTimeMs(remind_at);
  const dueAt = serverTimeMs(due_at);
  return {
    id,
    title,
    body: remark?.trim() ?? '',
    at: dueAt > remindAt ? dueAt - lead : remindAt + lead,
    dueAt: dueAt || remindAt,
  };
}
