/*
 * Counts a user's open reminders in one query, sorted by kind, and adds the cases handed over to
 * them. A reminder falls to its assignee or, without one, to whoever made it.
 */
import type { User } from '../auth/sessions.ts';
import { countHandedOver } from '../cases/cases.ts';
import type { Database } from '../db/database.ts';

/** What waits for a user, each thing counted once: own reminders, entries to confirm, others' tasks. */
export function countWaiting(db: Database, user: User) {
  // One confirm request may stand for several entries: one with 3 entries adds 3, one with null
  // adds 1.
  const waiting = db.get<{ reminders: number; confirms: number; assigned_to_me: number }>(
    `SELECT count(*) FILTER (WHERE type = 'custom' AND user_id = :user_id) AS reminders,
            coalesce(sum(coalesce(entries, 1)) FILTER (WHERE notify_type = 'confirm_request'), 0)
              AS confirms,
            count(*) FILTER (WHERE type = 'custom' AND user_id <> :user_id) AS assigned_to_me
       FROM reminders
      WHERE family_id = :family_id AND status IN ('pending', 'sent')
        AND coalesce(assignee_user_id, user_id) = :user_id`,
    { user_id: user.id, family_id: user.familyId },
  );
  const { reminders = 0, confirms = 0, assigned_to_me = 0 } = waiting ?? {};
  // Already part of assigned_to_me: 2 tasks and 1 case give 3 there and 1 here.
  const cases = countHandedOver(db, user);
  return { reminders, confirms, assigned_to_me: assigned_to_me + cases, cases };
}
