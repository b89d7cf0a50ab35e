import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { isMember } from '../family/families.ts';
import { sendPush } from '../push/push.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';
import type { Reminder } from './reminders.ts';

/** Whom a reminder is for: who was given it, else who made it. */
export const OWNER = 'coalesce(assignee_user_id, reminders.user_id)';

/**
 * Those of somebody who is just moving out go along, or back into the hands of who made them, in a moment:
 * until then nobody sees them and they don't ring.
 */
export const MOVING_OUT = `EXISTS (
  SELECT 1 FROM moves WHERE from_id = reminders.family_id AND moves.user_id = ${OWNER})`;

const moved = (who: string) => `${who}改了你的提醒时间`;

/** What the owner of a reminder reads of another member who has changed it, by its state since then. */
const SAID: Record<Reminder['status'], (who: string) => string> = {
  pending: moved,
  sent: moved,
  done: (who) => `${who}替你办好了一件事`,
  cancelled: (who) => `${who}取消了你的提醒`,
};

/** Notes who has just changed a reminder; when it is another member's, that one hears of it. */
export function tellOwner(
  db: Database,
  user: User,
  { id, title, user_id, assignee_user_id }: Reminder,
  status: Reminder['status'],
) {
  const owner = assignee_user_id ?? user_id;
  const isOthers = owner !== user.id;
  updateRow(db, 'reminders', id, {
    changed_by: isOthers ? user.id : null,
    changed_at: isOthers ? wallTime() : null,
  });
  if (!isOthers || !isMember(db, user.familyId, owner)) return;
  const me = db.get<{ name: string }>('SELECT nickname AS name FROM users WHERE id = ?', user.id);
  sendPush(db, owner, { title: SAID[status](me?.name ?? ''), content: title, pref: 'assign' });
}

/** What others have changed of a user's reminders since yesterday, the latest first. */
export function changedByOthers(db: Database, user: User, limit: number) {
  return db
    .all<Pick<Reminder, 'id' | 'title' | 'status'> & { changed_at: string; who: string }>(
      `SELECT reminders.id, title, status, changed_at, nickname AS who
         FROM reminders JOIN users ON users.id = changed_by
        WHERE reminders.family_id = :family_id AND changed_by IS NOT NULL AND changed_at >= :since
          AND ${OWNER} = :user_id
        ORDER BY changed_at DESC LIMIT :limit`,
      { family_id: user.familyId, since: addDays(wallDay(), -1), user_id: user.id, limit },
    )
    .map(({ who, ...reminder }) => ({ ...reminder, said: SAID[reminder.status](who) }));
}
