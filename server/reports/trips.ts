import type { Database } from '../db/database.ts';
import { figuresBy } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { daysBetween } from '../values/clock.ts';
import { daysOfMonth } from './statistics.ts';

/** Tags that stand for a time away: 大理之旅, 国庆旅行, rome trip. */
const TRIP = /(?:之旅|之行|旅行|旅游|自驾游|出差|trip|travel|vacation|holiday)$/i;

export const isTrip = (tag: string) => TRIP.test(tag);

/** What a trip is called without saying that it is one: 大理 of 大理之旅. */
export const placeOf = (trip: string) => trip.replace(TRIP, '').trim() || trip;

/** After more days without spending than these, what was paid before them was paid ahead. */
const LONGEST_PAUSE = 3;

/**
 * The trip of a month on which most was spent, beside the days at home; null without one. What was paid
 * ahead, such as a flight, counts in its sum and makes it no longer, and so does what came back of it.
 */
export function tripOf(db: Database, familyId: number, month: string) {
  const { start, end } = daysOfMonth(month);
  const tags = db.all<{ name: string; spent: number }>(
    `SELECT tag AS name, sum(spent) AS spent FROM tag_totals
      WHERE family_id = ? AND span = 'month' AND period = ? AND reader_id = 0 AND count > 0
      GROUP BY tag HAVING sum(spent) > 0 ORDER BY sum(spent) DESC`,
    familyId,
    month,
  );
  const trip = tags.find(({ name }) => isTrip(name));
  if (!trip) return null;
  const days = db.all<{ day: string; spent: number; has_paid: 0 | 1 }>(
    // More may have come back on a day than was paid on it.
    `SELECT period AS day, spent, spent > 0 OR EXISTS (
              SELECT 1 FROM records JOIN record_tags ON record_id = records.id AND tag = tag_totals.tag
               WHERE records.family_id = tag_totals.family_id AND book = 'home'
                 AND record_date = period AND type = 'expense' AND visibility = 'family'
                 AND voided_at IS NULL AND confirm_status = 'confirmed') AS has_paid
       FROM tag_totals
      WHERE family_id = :family_id AND tag = :name AND span = 'day' AND period BETWEEN :start AND :end
        AND reader_id = 0 AND count > 0 ORDER BY period`,
    { family_id: familyId, name: trip.name, start, end },
  );
  const ofTrip = new Map(days.map(({ day, spent }) => [day, spent]));
  const away = daysAway(days.filter(({ has_paid }) => has_paid).map(({ day }) => day));
  const [first = '', last = ''] = [away[0], away.at(-1)];
  const atHome = [...figuresBy(db, familyId, 'home', 'day', start, end, true)]
    .filter(([day]) => day < first || day > last)
    .map(([day, { expense }]) => ({ day, spent: expense - (ofTrip.get(day) ?? 0) }))
    // Booking a flight alone makes no day at home.
    .filter(({ day, spent }) => spent !== 0 || !ofTrip.has(day));
  const spentAtHome = atHome.reduce((sum, { spent }) => sum + spent, 0);
  return {
    on: true,
    name: trip.name,
    days: away.length,
    total: toYuan(trip.spent),
    perDay: toYuan(Math.round(trip.spent / away.length)),
    homeDays: atHome.length,
    homePerDay: atHome.length > 0 ? toYuan(Math.round(spentAtHome / atHome.length)) : null,
  };
}

/** Of the days on which something was spent for a trip those that follow the longest pause. */
function daysAway(days: string[]): string[] {
  const pauses = days.map((day, at) => daysBetween(days[at - 1] ?? day, day));
  const longest = Math.max(...pauses);
  if (longest <= LONGEST_PAUSE) return days;
  const begins = pauses.indexOf(longest);
  const [before, after] = [days.slice(0, begins), days.slice(begins)];
  // A last bill that comes when everybody is home again is no trip.
  return after.length === 1 && before.length > 1 ? daysAway(before) : after;
}
