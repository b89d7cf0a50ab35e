import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { addDays, addMonths, wallDay, wallTime } from '../values/clock.ts';
import { OVERDUE, readReminders, VISIBLE } from './reminders.ts';

/** All that a day holds, by time; also what was done or cancelled. */
export function scheduleOfDay(db: Database, user: User, day: string) {
  const items = readReminders(
    db,
    user,
    'remind_at >= ? AND remind_at < ? ORDER BY remind_at, reminders.id',
    day,
    addDays(day, 1),
  ).map(({ id, title, remark, status, amount, remind_at }) => ({
    id,
    hhmm: remind_at?.slice(11, 16) ?? '',
    title,
    remark,
    status,
    cancelled: status === 'cancelled',
    done: status === 'done',
    amount,
  }));
  return { items };
}

/** How much each day of a month holds. */
export function scheduleOfMonth(db: Database, user: User, month: string) {
  const first = `${month}-01`;
  const nextFirst = `${addMonths(month, 1)}-01`;
  const days = db.all<{ date: string; count: number; overdue: number }>(
    `SELECT substr(remind_at, 1, 10) AS date, count(*) AS count, sum(${OVERDUE}) AS overdue
       FROM reminders
      WHERE ${VISIBLE} AND remind_at >= ? AND remind_at < ?
      GROUP BY date ORDER BY date`,
    wallTime(),
    user.familyId,
    user.id,
    first,
    nextFirst,
  );
  const [year, number] = month.split('-').map(Number);
  return {
    ym: month,
    today: wallDay(),
    last: addDays(nextFirst, -1),
    label: `${year} 年 ${number} 月`,
    days,
    summary: { daysWithItems: days.length },
  };
}
