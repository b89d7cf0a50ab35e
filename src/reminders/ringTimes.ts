import type { Reminder } from '../../contract/reminders';
import { dayStr } from '../core/dates';
import { timesWithin } from '../core/recurrence';
import { serverTimeMs } from './serverTime';

type Times = Pick<Reminder, 'status' | 'remind_at' | 'next_at' | 'recur_rule'>;

/** No rule pauses for longer. */
const LONGEST_PAUSE = 31;

/** The times after its own at which a reminder rings; beyond the first only what lies around now. */
function repeatsOf({ next_at, recur_rule }: Times, now: number): number[] {
  const next = serverTimeMs(next_at);
  if (!next_at || !recur_rule || next > now) return [next];
  // The server hasn't moved it on, or can't be reached.
  const today = new Date(now);
  const [from, to] = [dayStr(LONGEST_PAUSE, today), dayStr(-LONGEST_PAUSE, today)];
  return timesWithin(recur_rule, next_at, from, to).map(serverTimeMs);
}

/** When an open reminder rings next, in ms: what repeats does so whether it was done or not. */
export function ringsNext(reminder: Times, now = Date.now()): number | null {
  const own = reminder.status === 'pending' ? serverTimeMs(reminder.remind_at) : Number.NaN;
  return [own, ...repeatsOf(reminder, now)].find((time) => time > now) ?? null;
}

/** When it rang last, in ms. */
export const rangLast = (reminder: Times, now = Date.now()): number | null =>
  [serverTimeMs(reminder.remind_at), ...repeatsOf(reminder, now)].findLast((time) => time <= now) ??
  null;

/** When a reminder first rings within some days; null when it doesn't. */
export function firstWithin(reminder: Times, from: string, to = from): string | null {
  const { remind_at, recur_rule: rule, next_at: next } = reminder;
  const day = (remind_at ?? '').slice(0, 10);
  if (from <= day && day <= to) return remind_at;
  return (rule && next && timesWithin(rule, next, from, to)[0]) || null;
}
