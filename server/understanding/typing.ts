import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import { addToRow } from '../db/rows.ts';
import { wallDay } from '../values/clock.ts';

/** No pause counts for longer. */
export const MOST_MS = 3_600_000;

/** Whether the app may notice how a user types. */
export const typingStateOf = (db: Database, userId: number) =>
  db.get<{ typing_sense: 0 | 1 }>('SELECT typing_sense FROM users WHERE id = ?', userId) ?? {
    typing_sense: 0,
  };

export function letSenseTyping(db: Database, userId: number, on: 0 | 1) {
  db.run('UPDATE users SET typing_sense = ? WHERE id = ?', on, userId);
  return typingStateOf(db, userId);
}

/** Counts what happened while a user typed, if they allow it: how often and how long, as they were promised. */
export function countTyping(
  db: Database,
  userId: number,
  events: { source: string; kind: string; duration_ms: number }[],
) {
  if (!typingStateOf(db, userId).typing_sense) return;
  db.transaction(() => {
    for (const { source, kind, duration_ms } of events) {
      addToRow(
        db,
        'typing_counts',
        { user_id: userId, day: wallDay(), source, kind },
        { count: 1, ms: duration_ms },
      );
    }
    keepLatest(db, 'typing_counts', userId);
  });
}
