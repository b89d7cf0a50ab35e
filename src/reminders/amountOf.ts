import type { Reminder } from '../../contract/reminders';

/** What a reminder is expected to cost; null when nothing is known of that. */
export function amountOf({ amount }: Pick<Reminder, 'amount'>): number | null {
  const value = Number(amount);
  return Number.isFinite(value) && value > 0 ? value : null;
}
