import { Refusal } from '../http/refusal.ts';
import type { Database } from './database.ts';

/** As many as are read in a moment; no household has a tenth of them. */
export const MOST_LISTED = 5000;

/** What a family always reads as a whole. */
type Listed = 'accounts' | 'assets' | 'categories' | 'goals' | 'recurring_rules' | 'saving_plans';

/** Refuses another row to a family that has so many that others would wait while they are read. */
export function requireRoom(db: Database, table: Listed, familyId: number) {
  const isFull = db.get(
    `SELECT 1 FROM ${table} WHERE family_id = ? LIMIT 1 OFFSET ?`,
    familyId,
    MOST_LISTED - 1,
  );
  if (isFull) throw new Refusal(400, '这里放不下更多了');
}
