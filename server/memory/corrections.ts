import type { Database } from '../db/database.ts';
import { addToRow } from '../db/rows.ts';
import { wallDay } from '../values/clock.ts';

/** Notes that a user told the assistant better, for her monthly report on herself. */
export function countCorrection(db: Database, userId: number) {
  addToRow(db, 'corrections', { user_id: userId, month: wallDay().slice(0, 7) }, { count: 1 });
}

/** How often that was in a month. */
export const correctionsIn = (db: Database, userId: number, month: string): number =>
  db.get<{ count: number }>(
    'SELECT count FROM corrections WHERE user_id = ? AND month = ?',
    userId,
    month,
  )?.count ?? 0;
