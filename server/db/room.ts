import { Refusal } from '../http/refusal.ts';
import type { Database } from './database.ts';

/** As many as are read in a moment. */
export const MOST_LISTED = 5000;
/** As many as are also reckoned with in a moment; no household has a tenth of them. */
export const MOST_KEPT = 1000;

/** What is always read as a whole, with what says whose it is. */
const OWNER = {
  accounts: 'family_id',
  assets: 'family_id',
  cards: 'user_id',
  // What is closed stays for good and takes no room from what is to be done.
  cases: 'closed_at IS NULL AND family_id',
  categories: 'family_id',
  debts: 'user_id',
  goals: 'family_id',
  installments: 'user_id',
  // Those that the family hasn't taught are learned beyond that.
  phrases: "status = 'active' AND family_id",
  recurring_rules: 'family_id',
  reminders: "status IN ('pending', 'sent') AND family_id",
  saving_plans: 'family_id',
};

/** Refuses another row to who has so many that others would wait while they are read. */
export function requireRoom(
  db: Database,
  table: keyof typeof OWNER,
  ownerId: number,
  most = MOST_KEPT,
) {
  const isFull = db.get(
    `SELECT 1 FROM ${table} WHERE ${OWNER[table]} = ? LIMIT 1 OFFSET ?`,
    ownerId,
    most - 1,
  );
  if (isFull) throw new Refusal(400, '这里放不下更多了');
}
