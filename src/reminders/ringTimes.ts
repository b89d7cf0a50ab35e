import { timesWithin } from '../core/recurrence';
import { serverTimeMs } from './serverTime';
import type { Reminder } from './service';

type Times = Pick<Reminder, 'status' | 'remind_at' | 'next_at'>;

/** When an open reminder rings next, in ms: what repeats does so whether it was done or not. */
export function ringsNext({ status, remind_at, next_at }: Times, now = Date.now()): number | null {
  const times = [status === 'pending' ? remind_at : null, next_at].map(serverTimeMs);
  return times.find((time) => time > now) ?? null;
}

/** When it rang last, in ms. */
export const rangLast = ({ remind_at, next_at }: Times, now = Date.now()) =>
  [remind_at, next_at].map(serverTimeMs).findLast((time) => time <= now) ?? null;

/** When a reminder first rings within some days; null when it doesn't. */
export function firstWithin(reminder: Reminder, from: string, to = from): string | null {
  const { remind_at, recur_rule: rule, next_at: next } = reminder;
  const day = (remind_at ?? '').slice(0, 10);
  if (from <= day && day <= to) return remind_at;
  return (rule && next && timesWithin(rule, next, from, to)[0]) || null;
}
