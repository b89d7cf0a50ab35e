/*
 * Gathers what the home page shows into one object, from the ledger's totals, the family's row and
 * its members. The day is read once and handed to both helpers, so that month, trend and day
 * counts agree around midnight. Sums stay in cents while they are worked out and become yuan in
 * the result.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { preferencesOf } from '../family/users.ts';
import { monthBudget } from '../money/budget/budget.ts';
import { countWaiting } from '../reminders/waiting.ts';
import { toYuan } from '../values/cents.ts';
import { addDays, addMonths, daysBetween, wallDay } from '../values/clock.ts';
import { countSeen, figuresBy, spentAndEarned, totalsBetween } from './totals.ts';

/** So many entries make a family fully familiar to the assistant, and so many days a user close. */
const FAMILIAR_ENTRIES = 200;
const CLOSE_DAYS = 100;

/** The figures and settings that the home page shows a user. */
export function summaryFor(db: Database, user: User) {
  const today = wallDay();
  return {
    ...monthAndWeek(db, user, today),
    pending: countWaiting(db, user),
    ...familyAndDays(db, user, today),
    budget: monthBudget(db, user.familyId),
    me: preferencesOf(db, user.id),
  };
}

function monthAndWeek(db: Database, user: User, today: string) {
  const month = today.slice(0, 7);
  const [first, last] = [`${month}-01`, addDays(`${addMonths(month, 1)}-01`, -1)];
  const { familyId } = user;
  // No reader is named, so private entries count in these sums; the number of entries below leaves
  // out what others keep private.
  const { expense, income } = spentAndEarned(totalsBetween(db, familyId, 'home', first, last));
  const days = Array.from({ length: 7 }, (_, at) => addDays(today, at - 6));
  const spent = figuresBy(db, familyId, 'home', 'day', addDays(today, -6), today);
  // Days without entries are missing from the map, so the list of days sets the order and fills in
  // 0; its last item is today.
  const trend7 = days.map((date) => ({ date, expense: toYuan(spent.get(date)?.expense ?? 0) }));
  return {
    month: {
      expense: toYuan(expense),
      income: toYuan(income),
      balance: toYuan(income - expense),
      count: countSeen(db, user, first, last),
    },
    today: { expense: trend7.at(-1)?.expense ?? 0 },
    trend7,
  };
}

function familyAndDays(db: Database, user: User, today: string) {
  // The LIMIT stops the count at 200, so familiarity never passes 1: 50 entries give 0.25. Its
  // placeholder comes first in the text and is bound first.
  const family = db.get<{
    name: string | null;
    threshold: number | null;
    quiet_start: string | null;
    quiet_end: string | null;
    entries: number;
  }>(
    `SELECT name, large_amount_threshold AS threshold, quiet_start, quiet_end,
            (SELECT count(*) FROM (SELECT 1 FROM records WHERE family_id = families.id LIMIT ?))
              AS entries
       FROM families WHERE id = ?`,
    FAMILIAR_ENTRIES,
    user.familyId,
  );
  const members = db.all<{ id: number; joined: string; created: string }>(
    `SELECT id, date(joined_family_at) AS joined, date(created_at) AS created
       FROM users WHERE family_id = ? ORDER BY joined_family_at, id`,
    user.familyId,
  );
  // Counts from when the account was made, not from joining the family: 25 days give 0.25.
  const knownSince = members.find(({ id }) => id === user.id)?.created ?? today;
  // Together since the second of those who live here now came.
  const together = members[1]?.joined;
  // The day the second member joined is day 1, so after joining on the 1st, the 3rd is day 3.
  return {
    family: {
      id: user.familyId,
      name: family?.name ?? null,
      familiarity: (family?.entries ?? 0) / FAMILIAR_ENTRIES,
      intimacy_score: Math.min(1, daysBetween(knownSince, today) / CLOSE_DAYS),
      member_count: members.length,
      large_amount_threshold: family?.threshold == null ? null : toYuan(family.threshold),
      quiet_start: family?.quiet_start ?? null,
      quiet_end: family?.quiet_end ?? null,
    },
    daysTogether: {
      on: together !== undefined,
      days: together === undefined ? 0 : daysBetween(together, today) + 1,
    },
  };
}
