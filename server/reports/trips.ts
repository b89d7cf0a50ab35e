import type { Database } from '../db/database.ts';
import { figuresBy } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import { daysBetween } from '../values/clock.ts';

/** Tags that stand for a time away: 大理之旅, 国庆旅行, rome trip. */
const TRIP = /(?:之旅|之行|旅行|旅游|自驾游|出差|trip|travel|vacation|holiday)$/i;

export const isTrip = (tag: string) => TRIP.test(tag);

/** The trip of a month on which most was spent, beside the days at home; null without one. */
export function tripOf(db: Database, familyId: number, month: string) {
  const tags = db.all<{ name: string; first: string; last: string; spent: number }>(
    // A refund lowers the sum; the day on which it came makes the trip no longer.
    `SELECT tag AS name, min(iif(spent > 0, period, NULL)) AS first,
            max(iif(spent > 0, period, NULL)) AS last, sum(spent) AS spent
       FROM tag_totals
      WHERE family_id = ? AND span = 'day' AND period BETWEEN ? AND ? AND reader_id = 0
        AND count > 0
      GROUP BY tag HAVING sum(spent) > 0 ORDER BY sum(spent) DESC`,
    familyId,
    `${month}-01`,
    `${month}-31`,
  );
  const trip = tags.find(({ name }) => isTrip(name));
  if (!trip) return null;
  const days = daysBetween(trip.first, trip.last) + 1;
  const atHome = [
    ...figuresBy(db, familyId, 'home', 'day', `${month}-01`, `${month}-31`, true),
  ].filter(([day]) => day < trip.first || day > trip.last);
  // What came back of the trip later was not earned at home.
  const ofTrip = db.get<{ spent: number }>(
    `SELECT coalesce(sum(spent), 0) AS spent FROM tag_totals
      WHERE family_id = ? AND tag = ? AND span = 'day' AND reader_id = 0
        AND period BETWEEN ? AND ? AND NOT period BETWEEN ? AND ?`,
    familyId,
    trip.name,
    `${month}-01`,
    `${month}-31`,
    trip.first,
    trip.last,
  );
  const spentAtHome = atHome.reduce((sum, [, { expense }]) => sum + expense, -(ofTrip?.spent ?? 0));
  return {
    on: true,
    name: trip.name,
    days,
    total: toYuan(trip.spent),
    perDay: toYuan(Math.round(trip.spent / days)),
    homeDays: atHome.length,
    homePerDay: atHome.length > 0 ? toYuan(Math.round(spentAtHome / atHome.length)) : null,
  };
}
