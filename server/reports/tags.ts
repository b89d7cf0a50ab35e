/*
 * Sums what a user has spent by tag and by group, for reports. Figures by tag come from the ready
 * sums in `tag_totals`, where rows under reader 0 or the user's own id count; groups are summed
 * from the entries themselves. `topicsFor` merges both kinds into one list by their latest day.
 * Amounts stay in cents through the SQL and become yuan last.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { SPENT } from '../ledger/list.ts';
import { spansBetween } from '../ledger/totals.ts';
import { toYuan } from '../values/cents.ts';
import type { Range } from './statistics.ts';
import { isTrip } from './trips.ts';

/** As many are listed; a household has some dozens. */
const MOST_LISTED = 500;

/** What was spent under each tag that the user sees, in the home book, the largest first. */
export function spentByTag(db: Database, user: User, { start, end }: Range) {
  // `spans` is SQL that defines the table of that name in the query below, and `values` holds its
  // parameters, so the two must be passed on together.
  const { spans, values } = spansBetween(start, end);
  // A tag stays as long as it has entries, even if refunds bring its sum to zero.
  return db
    .all<{ tag: string; count: number; spent: number }>(
      `WITH ${spans}
       SELECT tag, sum(count) AS count, sum(spent) AS spent
         FROM spans CROSS JOIN tag_totals
        WHERE family_id = :family_id AND tag_totals.span = spans.span
          AND period BETWEEN first AND last AND reader_id IN (0, :user_id)
        GROUP BY tag HAVING sum(count) > 0
        ORDER BY sum(spent) DESC, tag LIMIT :most`,
      { ...values, family_id: user.familyId, user_id: user.id, most: MOST_LISTED },
    )
    .map(({ tag, count, spent }) => ({ tag, count, amount: toYuan(spent) }));
}

/** What the user's entries are marked with, the latest first; each with the entries listed under it. */
export function topicsFor(db: Database, user: User, limit: number) {
  // Runs once per tag inside the query below, so it needs that query's alias `topic` and its
  // `:user_id`.
  const dayOf = (direction: 'ASC' | 'DESC') =>
    `(SELECT period FROM tag_totals
       WHERE family_id = topic.family_id AND tag = topic.tag AND span = 'day'
         AND reader_id IN (0, :user_id) AND listed > 0
       ORDER BY period ${direction} LIMIT 1)`;
  // Sums use the month rows alone; adding the day rows would count the same entries twice.
  const tags = db
    .all<{ tag: string; first_day: string; last_day: string; n: number; spent: number }>(
      `SELECT tag, ${dayOf('ASC')} AS first_day, ${dayOf('DESC')} AS last_day,
              sum(listed) AS n, sum(spent) AS spent
         FROM tag_totals AS topic
        WHERE family_id = :family_id AND span = 'month' AND reader_id IN (0, :user_id)
        GROUP BY tag HAVING sum(listed) > 0
        ORDER BY last_day DESC, tag LIMIT :limit`,
      { family_id: user.familyId, user_id: user.id, limit },
    )
    .map(({ tag, spent, ...topic }) => ({
      kind: isTrip(tag) ? ('trip' as const) : ('tag' as const),
      key: tag,
      name: tag,
      ...topic,
      expense: toYuan(spent),
    }));
  // Cutting comes after merging: with a limit of 3, three tags and two groups are sorted together
  // and the two oldest dropped. On equal days tags stay ahead of groups, as the sort is stable.
  return [...tags, ...groupTopics(db, user)]
    .sort((a, b) => b.last_day.localeCompare(a.last_day))
    .slice(0, limit);
}

/** The groups for which the user's family has paid, as lists of entries name them. */
function groupTopics(db: Database, user: User) {
  // Inner joins leave out a group without entries that the user may see. Private entries count
  // only if they are the user's own.
  return db
    .all<{
      id: number;
      name: string;
      first_day: string;
      last_day: string;
      n: number;
      spent: number;
    }>(
      `SELECT groups.id, groups.name, min(record_date) AS first_day, max(record_date) AS last_day,
              count(*) AS n, sum(${SPENT}) AS spent
         -- In this order it costs nothing that the family has many other entries.
         FROM group_people me CROSS JOIN groups ON groups.id = me.group_id
              CROSS JOIN records entry ON entry.group_id = groups.id
        WHERE me.user_id = :user_id AND family_id = :family_id AND voided_at IS NULL
          AND (entry.visibility = 'family' OR entry.user_id = :user_id)
        GROUP BY groups.id`,
      { user_id: user.id, family_id: user.familyId },
    )
    .map(({ id, spent, ...topic }) => ({
      kind: 'group' as const,
      key: String(id),
      ...topic,
      expense: toYuan(spent),
    }));
}
