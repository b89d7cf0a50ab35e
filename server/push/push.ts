import type { PushPrefs } from '../../contract/people.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { wallDay, wallTime } from '../values/clock.ts';

export const PUSH_PREFS: (keyof PushPrefs)[] = ['repay', 'assign', 'report', 'partner'];

export interface Push {
  title: string;
  content: string;
  /** `type` says what a tap opens in the app; without one it opens as usual. */
  extras?: { type?: string; [field: string]: unknown };
  /** The switch that can keep this push from a user. */
  pref?: keyof PushPrefs;
  /** For reminders that the user set: quiet hours don't hold them back. */
  onTime?: boolean;
}

const KEPT_MS = 7 * 24 * 60 * 60 * 1000;

/**
 * Sends a notification to the phones of one user, unless the user switched its kind off; during
 * the family's quiet hours it is due when they end. Phones listen under the alias "u<user id>".
 * No push service is attached: what would be sent is kept for a week in the table `pushes`, and
 * the app shows the same things when it is opened.
 */
export function sendPush(db: Database, userId: number, push: Push) {
  const user = db.get<{ prefs: string; start: string | null; end: string | null }>(
    `SELECT push_prefs AS prefs, quiet_start AS start, quiet_end AS end
       FROM users JOIN families ON families.id = family_id
      WHERE users.id = ?`,
    userId,
  );
  if (!user) return;
  if (push.pref && !(JSON.parse(user.prefs) as PushPrefs)[push.pref]) return;
  const now = new Date();
  const id = insertRow(db, 'pushes', {
    user_id: userId,
    title: push.title,
    content: push.content,
    extras: JSON.stringify(push.extras ?? {}),
    send_at:
      push.onTime || !user.start || !user.end
        ? wallTime(now)
        : afterQuiet(user.start, user.end, now),
  });
  // Now and then is enough.
  if (id % 100 === 0) {
    db.run(
      'DELETE FROM pushes WHERE id < (SELECT id FROM pushes WHERE send_at >= ? ORDER BY id LIMIT 1)',
      wallTime(new Date(now.getTime() - KEPT_MS)),
    );
  }
}

/** Takes back what tells a family by name of somebody who has left it. */
export function forgetPushesAbout(db: Database, userId: number, familyId: number) {
  db.run(
    `DELETE FROM pushes
      WHERE user_id IN (SELECT id FROM users WHERE family_id = ?)
        AND instr(title || content || extras, (SELECT nickname FROM users WHERE id = ?))`,
    familyId,
    userId,
  );
}

/** The moment itself, or the end of the quiet hours ("HH:MM" each, also across midnight) it lies in. */
function afterQuiet(start: string, end: string, now: Date): string {
  const clock = wallTime(now).slice(11, 16);
  const acrossMidnight = start > end;
  const quiet = acrossMidnight ? clock >= start || clock < end : clock >= start && clock < end;
  if (!quiet) return wallTime(now);
  const endsTomorrow = clock >= end;
  const day = endsTomorrow ? new Date(now.getTime() + 24 * 60 * 60 * 1000) : now;
  return `${wallDay(day)} ${end}:00`;
}
