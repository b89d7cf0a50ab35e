import type { Database } from '../db/database.ts';
import { wallTime } from '../values/clock.ts';
import { Refusal } from './refusal.ts';

/** In bytes; a household that photographs every slip comes nowhere near. */
const FIRST = 2 * 2 ** 30;
const EACH_DAY = FIRST / 60;

/** Refuses to store more for a user who has used up what an account may, which grows with its age. */
export function requireSpace(db: Database, userId: number) {
  const isFull = db.get(
    `SELECT 1 FROM users
      WHERE id = :user_id AND stored > :first
        AND stored > :first + :each_day * max(0, julianday(:now) - julianday(created_at))`,
    { user_id: userId, first: FIRST, each_day: EACH_DAY, now: wallTime() },
  );
  if (isFull) throw new Refusal(413, '你的空间用满了，先删掉一些照片再来');
}

/** Counts what a user has stored; below 0 what was deleted. */
export function countStored(db: Database, userId: number, bytes: number) {
  db.run('UPDATE users SET stored = max(0, stored + ?) WHERE id = ?', bytes, userId);
}
