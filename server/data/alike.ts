import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { findInPortions } from '../db/portion.ts';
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
 * Whether money went out or came in for the user, who may be the other one of a repayment. Bills are read
 * without what only changed its account.
 */
const WAY = `
  CASE WHEN entry.type IN ('expense', 'income') THEN entry.type
       WHEN entry.type IN ('transfer', 'refund') THEN NULL
       WHEN user_id <> :user_id AND for_user_id IS NOT :user_id THEN NULL
       ELSE iif((entry.type = 'debt_out') = (user_id = :user_id), 'expense', 'income') END`;

/** What was paid in a group is noted under its name alone. */
const MOVED = `entry.type NOT IN ('expense', 'income')
  OR user_id = :user_id AND EXISTS (SELECT 1 FROM group_bookings WHERE record_id = entry.id)`;

/** So many days are looked through before others get their turn. */
const DAYS_AT_ONCE = 100;
/** No rows are like nearly as many entries. */
const MOST_ALIKE = 20_000;

/** The entries that a user sees and that have the day, the direction and the sum of some rows. */
export async function alikeEntries(
  db: Database,
  user: User,
  rows: readonly BillRow[],
  scope?: string,
): Promise<AlikeEntry[]> {
  const days = Map.groupBy(rows, ({ date }) => date);
  const found = await findInPortions([...days.values()], DAYS_AT_ONCE, (some) =>
    entriesLike(db, user, some.flat(), scope),
  );
  return found.sort((one, other) => one.id - other.id);
}

function entriesLike(db: Database, user: User, rows: readonly BillRow[], scope?: string) {
  const wanted = rows.map((row) => ({ ...row, amount: toCents(row.amount) }));
  return db
    .all<Omit<AlikeEntry, 'moved'> & { moved: 0 | 1 }>(
      // Each entry of these days is looked at once, however many rows the day has.
      `WITH line AS MATERIALIZED (
         SELECT value ->> 'date' AS date, value ->> 'type' AS type, value ->> 'amount' AS amount
           FROM json_each(:wanted))
       SELECT entry.id, record_date AS date, ${WAY} AS type, entry.value AS amount, remark,
              category_id, iif(user_id = :user_id, NULL, coalesce(nickname, '已注销')) AS who,
              iif(client_key GLOB 'imp*', client_key, NULL) AS key, ${MOVED} AS moved
         FROM (SELECT DISTINCT date FROM line) AS day
              CROSS JOIN records entry ON record_date = day.date
         LEFT JOIN users ON users.id = user_id
        WHERE entry.family_id = :family_id AND book = :book
          AND (visibility = 'family' OR user_id = :user_id)
          AND entry.value IN (SELECT amount FROM line)
          AND (record_date, ${WAY}, entry.value) IN (SELECT date, type, amount FROM line)
          AND voided_at IS NULL AND confirm_status IS NOT 'rejected' LIMIT :most`,
      {
        user_id: user.id,
        family_id: user.familyId,
        book: bookOf(scope),
        wanted: JSON.stringify(wanted),
        most: MOST_ALIKE,
      },
    )
    .map((entry) => ({ ...entry, amount: toYuan(entry.amount), moved: entry.moved === 1 }));
}
