import { timesWithin } from '../../src/core/recurrence.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { addDays, addMonths, wallDay, wallTime } from '../values/clock.ts';
import { OPEN, OVERDUE, readReminders, VISIBLE } from './reminders.ts';

/** No day holds a tenth of so many, and no family has so many that repeat. */
const MOST = 1000;
/** Nor does any month hold a tenth of these. */
const MOST_IN_MONTH = 30_000;

/** What repeats, each time that it will ring once more within some days. */
function repeatsWithin(db: Database, user: User, from: string, to: string) {
  const repeating = readReminders(db, user, `${OPEN} AND recur_rule IS NOT NULL LIMIT :most`, {
    most: MOST,
  });
  return repeating.flatMap((reminder) => {
    const { recur_rule: rule, next_at: next } = reminder;
    const times = rule && next ? timesWithin(rule, next, from, to) : [];
    return times.map((at) => ({ ...reminder, remind_at: at, status: 'pending' as const }));
  });
}

/** All that a day holds, by time; also what was done or cancelled. */
export function scheduleOfDay(db: Database, user: User, day: string) {
  const own = readReminders(
    db,
    user,
    'remind_at >= :day AND remind_at < :next_day ORDER BY remind_at, reminders.id LIMIT :most',
    { day, next_day: addDays(day, 1), most: MOST },
  );
  const items = [...own, ...repeatsWithin(db, user, day, day)].map(
    ({ id, title, remark, status, amount, remind_at, whose }) => ({
      id,
      hhmm: remind_at?.slice(11, 16) ?? '',
      title,
      remark,
      status,
      cancelled: status === 'cancelled',
      done: status === 'done',
      amount,
      whose,
    }),
  );
  return { items: items.sort((a, b) => Number(a.hhmm > b.hhmm) - Number(a.hhmm < b.hhmm)) };
}

/** How much each day of a month holds. */
export function scheduleOfMonth(db: Database, user: User, month: string) {
  const first = `${month}-01`;
  const nextFirst = `${addMonths(month, 1)}-01`;
  const own = db.all<{ date: string; count: number; overdue: number }>(
    `SELECT substr(remind_at, 1, 10) AS date, count(*) AS count, sum(${OVERDUE}) AS overdue
       FROM (SELECT remind_at, due_at, status FROM reminders
              WHERE ${VISIBLE} AND remind_at >= :first AND remind_at < :next_first LIMIT :most)
      GROUP BY date ORDER BY date`,
    {
      family_id: user.familyId,
      user_id: user.id,
      now: wallTime(),
      first,
      next_first: nextFirst,
      most: MOST_IN_MONTH,
    },
  );
  const last = addDays(nextFirst, -1);
  const days = new Map(own.map((day) => [day.date, day]));
  for (const { remind_at } of repeatsWithin(db, user, first, last)) {
    const date = remind_at.slice(0, 10);
    const { count = 0, overdue = 0 } = days.get(date) ?? {};
    days.set(date, { date, count: count + 1, overdue });
  }
  const [year, number] = month.split('-').map(Number);
  return {
    ym: month,
    today: wallDay(),
    last,
    label: `${year} 年 ${number} 月`,
    days: [...days.values()].sort((a, b) => Number(a.date > b.date) - Number(a.date < b.date)),
    summary: { daysWithItems: days.size },
  };
}
