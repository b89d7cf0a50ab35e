/*
 * Tells what a user has paid for the thing that a remark names. The remark is cut down to that
 * thing, the search index finds expenses containing its words, and a stricter comparison keeps
 * those that name exactly the same thing. Only confirmed entries that are not voided and that the
 * user may see take part.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { subjectOf } from '../understanding/readers/subject.ts';
import { toYuan } from '../values/cents.ts';
import { remarkQuery } from './search.ts';

/** Of things bought this often, the latest tell enough; remarks beyond the length are stories. */
const MOST_COMPARED = 500;
const LONGEST_COMPARED = 100;

/** What a remark names as bought: 牛奶 of 昨天买牛奶12. */
const thingIn = (remark: string) => subjectOf(remark).words.replace(/^(?:买了?|bought )/i, '');

/** What the same thing cost at other times, in yuan. */
export function priceHistory(db: Database, user: User, text: string, excludedId?: number) {
  const remark = text.trim();
  const thing = thingIn(remark);
  const query = thing.split(' ').map((word) => remarkQuery(user.familyId, word));
  const bought =
    thing && thing.length <= LONGEST_COMPARED
      ? db.all<{ value: number; record_date: string; remark: string }>(
          `SELECT value, record_date, remark
           FROM record_search
                CROSS JOIN records entry ON entry.id = record_search.rowid & 2147483647
          WHERE record_search MATCH :query AND family_id = :family_id AND type = 'expense'
            AND length(remark) <= ${LONGEST_COMPARED}
            AND (visibility = 'family' OR user_id = :user_id)
            AND voided_at IS NULL AND confirm_status = 'confirmed' AND entry.id IS NOT :id
          ORDER BY record_search.rowid DESC LIMIT ${MOST_COMPARED}`,
          {
            query: query.join(' AND '),
            family_id: user.familyId,
            user_id: user.id,
            id: excludedId ?? null,
          },
        )
      : [];
  // The index also finds remarks that merely contain the words, such as 牛奶和面包 for 牛奶. Only an
  // equal thing counts, whatever its case.
  const same = bought.filter(
    (entry) => thingIn(entry.remark).toLowerCase() === thing.toLowerCase(),
  );
  // Rows come by falling rowid, so the first is the latest. It is undefined when nothing matches,
  // which keeps the average below from dividing by zero.
  const [last] = same;
  // Adds cents: 1000 and 1300 make 2300, and the average of 1150 is told as 11.5 yuan.
  const sum = same.reduce((total, { value }) => total + value, 0);
  return {
    remark,
    count: same.length,
    avg: last ? toYuan(Math.round(sum / same.length)) : null,
    last: last ? { amount: toYuan(last.value), record_date: last.record_date } : null,
    hits: [],
  };
}
