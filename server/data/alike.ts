import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { bookOf } from '../ledger/seeds.ts';
import { toCents, toYuan } from '../values/cents.ts';

interface BillRow {
  date: string;
  type: 'expense' | 'income';
  amount: number;
}

/** An entry that may be what a row of a bill tells of. */
interface AlikeEntry extends BillRow {
  id: number;
  remark: string;
  category_id: number | null;
  /** The other member who recorded it; null for the user. */
  who: string | null;
  /** That of its row, when it comes from a bill. */
  key: string | null;
  /** It tells of money that went between the user and somebody else. */
  moved: boolean;
}

/**
 * Whether money went out or came in for the user (?1), who may be the other one of a repayment. Bills are read
 * without what only changed its account.
 */
const WAY = `
  CASE WHEN entry.type IN ('expense', 'income') THEN entry.type
       WHEN entry.type IN ('transfer', 'refund') THEN NULL
       WHEN user_id <> ?1 AND for_user_id IS NOT ?1 THEN NULL
       ELSE iif((entry.type = 'debt_out') = (user_id = ?1), 'expense', 'income') END`;

/** What was paid in a group is noted under its name alone. */
const MOVED = `entry.type NOT IN ('expense', 'income')
  OR user_id = ?1 AND EXISTS (SELECT 1 FROM group_bookings WHERE record_id = entry.id)`;

/** The entries that a user sees and that have the day, the direction and the sum of some rows. */
export function alikeEntries(
  db: Database,
  user: User,
  rows: readonly BillRow[],
  scope?: string,
): AlikeEntry[] {
  const wanted = rows.map((row) => ({ ...row, amount: toCents(row.amount) }));
  return db
    .all<Omit<AlikeEntry, 'moved'> & { moved: 0 | 1 }>(
      // Each entry of these days is looked at once, however many rows the day has.
      `WITH line AS MATERIALIZED (
         SELECT value ->> 'date' AS date, value ->> 'type' AS type, value ->> 'amount' AS amount
           FROM json_each(?4))
       SELECT entry.id, record_date AS date, ${WAY} AS type, entry.value AS amount, remark,
              category_id, iif(user_id = ?1, NULL, coalesce(nickname, '已注销')) AS who,
              iif(client_key GLOB 'imp*', client_key, NULL) AS key, ${MOVED} AS moved
         FROM (SELECT DISTINCT date FROM line) AS day
              CROSS JOIN records entry ON record_date = day.date
         LEFT JOIN users ON users.id = user_id
        WHERE entry.family_id = ?2 AND book = ?3 AND (visibility = 'family' OR user_id = ?1)
          AND (record_date, ${WAY}, entry.value) IN (SELECT date, type, amount FROM line)
          AND voided_at IS NULL AND confirm_status IS NOT 'rejected'
        ORDER BY entry.id`,
      user.id,
      user.familyId,
      bookOf(scope),
      JSON.stringify(wanted),
    )
    .map((entry) => ({ ...entry, amount: toYuan(entry.amount), moved: entry.moved === 1 }));
}
