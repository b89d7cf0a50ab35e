import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { toYuan } from '../values/cents.ts';
import { remarkQuery } from './search.ts';

/** What the same words cost at other times, in yuan. */
export function priceHistory(db: Database, user: User, text: string, excludedId?: number) {
  const remark = text.trim();
  const booked = remark
    ? db.all<{ value: number; record_date: string }>(
        `SELECT value, record_date
           FROM record_search
                CROSS JOIN records entry ON entry.id = record_search.rowid & 2147483647
          WHERE record_search MATCH ? AND remark = ? AND family_id = ? AND type = 'expense'
            AND (visibility = 'family' OR user_id = ?)
            AND voided_at IS NULL AND confirm_status = 'confirmed' AND entry.id IS NOT ?
          ORDER BY record_search.rowid DESC`,
        remarkQuery(user.familyId, remark),
        remark,
        user.familyId,
        user.id,
        excludedId ?? null,
      )
    : [];
  const [last] = booked;
  const sum = booked.reduce((total, { value }) => total + value, 0);
  return {
    remark,
    count: booked.length,
    avg: last ? toYuan(Math.round(sum / booked.length)) : null,
    last: last ? { amount: toYuan(last.value), record_date: last.record_date } : null,
    hits: [],
  };
}
