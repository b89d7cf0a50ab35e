import type { Database } from './database.ts';

const MOST = 2000;

/** Tables that grow with every call of a user, or of a stranger. */
type Growing =
  | 'daily_reports'
  | 'device_keys'
  | 'event_reports'
  | 'local_answers'
  | 'memory_cards'
  | 'path_counts'
  | 'presence_days'
  | 'profile_words'
  | 'replies'
  | 'sessions'
  | 'typing_counts';

/** Leaves the latest rows of a user in a table; strangers (null) share theirs. */
export function keepLatest(db: Database, table: Growing, userId: number | null) {
  db.run(
    `DELETE FROM ${table}
      WHERE user_id IS :user_id AND rowid <= (
        SELECT rowid FROM ${table} WHERE user_id IS :user_id ORDER BY rowid DESC LIMIT 1 OFFSET :most)`,
    { user_id: userId, most: MOST },
  );
}
