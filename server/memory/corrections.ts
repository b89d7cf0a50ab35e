import type { Database } from '../db/database.ts';
import { wallDay } from '../values/clock.ts';

/** Notes that a user told the assistant better, for her monthly report on herself. */
export function countCorrection(db: Database, userId: number) {
  db.run(
    `INSERT INTO corrections (user_id, month, count) VALUES (?, ?, 1)
     ON CONFLICT DO UPDATE SET count = count + 1`,
    userId,
    wallDay().slice(0, 7),
  );
}

/** How often that was in a month. */
export const correctionsIn = (db: Database, userId: number, month: string): number =>
  db.get<{ count: number }>(
    'SELECT count FROM corrections WHERE user_id = ? AND month = ?',
    userId,
    month,
  )?.count ?? 0;
