import { daysInMonth, fmtDate } from '../../../src/core/dates.ts';
import { nextDay } from '../../../src/core/recurrence.ts';
import type { Database } from '../../db/database.ts';
import { cardDays, owedOnCard } from '../../ledger/obligations.ts';
import { addDays, addMonths, wallDay } from '../../values/clock.ts';
import type { StoredCard } from './cards.ts';

/** What is to be paid back on a card now, in cents. */
export interface Bill {
  amount: number;
  /** With what is on no statement yet. */
  owed: number;
  /** By when; of statements that weren't paid the first one's day. Null: the card has no due day. */
  day: string | null;
  /** Whether it asks for money still: a statement is settled once its minimum is paid. */
  isOpen: boolean;
}

/** So many statements are looked at: what wasn't paid for so long has been due since the first of them. */
const STATEMENTS = 12;

type Days = Pick<StoredCard, 'bill_day' | 'repay_day'>;

/** The last day up to another that is that day of its month, or the end of a short one. */
export function lastOn(dayOfMonth: number, until: string): string {
  const inMonth = (month: string) => {
    const [year, number] = month.split('-').map(Number) as [number, number];
    return fmtDate(year, number, Math.min(dayOfMonth, daysInMonth(year, number)));
  };
  const month = until.slice(0, 7);
  return inMonth(month) <= until ? inMonth(month) : inMonth(addMonths(month, -1));
}

/** When something bought on a day is to be paid back: on the due day that follows the next statement. */
export function dueAfter({ bill_day, repay_day }: Days, day: string): string | null {
  if (repay_day === null) return null;
  const statement = bill_day === null ? day : nextDay(`monthly:${bill_day}`, day);
  return nextDay(`monthly:${repay_day}`, statement);
}

/**
 * What stood on the last statement of a card, less what was paid back since and what came back of its
 * purchases. Without a statement day it is all that is owed.
 */
export function billOf(db: Database, card: StoredCard): Bill {
  const today = wallDay();
  if (card.bill_day === null) {
    const owed = owedOnCard(db, card.id);
    return { amount: Math.max(owed, 0), owed, day: dueAfter(card, today), isOpen: owed > 0 };
  }
  const last = lastOn(card.bill_day, today);
  const days = [{ day: owedSince(card), charged: card.owed, repaid: 0 }, ...cardDays(db, card.id)];
  const sum = (of: 'charged' | 'repaid', from: string, to: string) =>
    days.reduce((total, each) => total + (each.day > from && each.day <= to ? each[of] : 0), 0);
  const repaid = sum('repaid', '', '9');
  /** What is left of a statement: whatever is paid back goes to the oldest purchases. */
  const leftOf = (statement: string) => Math.max(sum('charged', '', statement) - repaid, 0);

  const unpaid: string[] = [];
  let day = last;
  while (unpaid.length < STATEMENTS && leftOf(day) > 0) {
    unpaid.unshift(day);
    day = lastOn(card.bill_day, addDays(day, -1));
  }
  /** Of the minimums of earlier statements, what is still to be paid when the next one comes. */
  let missed = 0;
  const open = unpaid.find((statement, index) => {
    const since = sum('repaid', statement, '9');
    const stood = leftOf(statement) + since;
    const least = Math.min(card.min_payment || Number.POSITIVE_INFINITY, stood) + missed;
    missed = Math.max(least - sum('repaid', statement, unpaid[index + 1] ?? '9'), 0);
    return since < least;
  });
  const due = dueAfter(card, open ?? last);
  return {
    amount: leftOf(last),
    owed: sum('charged', '', '9') - repaid,
    day: open || due === null || due >= today ? due : dueAfter(card, today),
    isOpen: open !== undefined,
  };
}

/** What has been bought with a card since its last statement, and when the next one will be due. */
export function nextBillOf(card: StoredCard, { owed, amount }: Bill): Pick<Bill, 'amount' | 'day'> {
  if (card.bill_day === null) return { amount: 0, day: null };
  const since = addDays(lastOn(card.bill_day, wallDay()), 1);
  return {
    amount: owed - amount,
    day: dueAfter(card, since),
  };
}

/**
 * The day from which on statements hold what was owed before the app knew the card. While the last
 * statement then was still to be paid, it was on that one.
 */
function owedSince(card: StoredCard): string {
  const { bill_day, owed_on } = card;
  if (bill_day === null || !owed_on) return owed_on || '0';
  const last = lastOn(bill_day, owed_on);
  const due = dueAfter(card, last);
  return due === null || due >= owed_on ? last : owed_on;
}
