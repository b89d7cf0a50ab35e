import { dayStr } from '../../core/dates';
import { getBook } from '../../ledger/book';
import { fetchRecords, type LedgerRecord } from '../../ledger/records';
import { coreOf } from '../../understand/coreOf';
import type { ParsedCorrection } from '../../understand/intent';

const DAYS_BACK = 31;
const PAGE_SIZE = 100;

type Hints = Pick<ParsedCorrection, 'scope' | 'target_hint' | 'target_date' | 'old_amount'>;

/** Whether a word names an entry: 停车费 that of 停车, 地铁票 that of 地铁, and 封箱胶带 that of 买胶带. */
function names(word: string, { remark, category_name }: LedgerRecord): boolean {
  const [said, noted] = [coreOf(word).toLowerCase(), (remark ?? '').toLowerCase()];
  const thing = coreOf(noted);
  return `${noted} ${category_name ?? ''}`.includes(said) || (thing !== '' && said.includes(thing));
}

const fits =
  ({ target_hint, old_amount }: Hints) =>
  (entry: LedgerRecord) =>
    (old_amount === null || Number(entry.amount) === old_amount) &&
    (!target_hint || names(target_hint, entry));

/**
 * The newest entry of its book that all fits that was said of it: of the day that was named,
 * else of the last month, because people are often a day out. Where nothing was said of it, 刚才那笔, it
 * is what the user has recorded last. Null when there is none.
 */
export async function findEntry(hints: Hints): Promise<LedgerRecord | null> {
  const { target_date: day, target_hint, old_amount } = hints;
  if (!day && !target_hint && old_amount === null) return lastRecorded(hints);
  const onDay = day ? await findBetween(day, day, hints) : null;
  if (onDay || (day && !target_hint && old_amount === null)) return onDay;
  return findBetween(dayStr(DAYS_BACK), dayStr(0), hints);
}

/** Of the user's own entries, whatever their days. */
async function lastRecorded({ scope = getBook() }: Hints): Promise<LedgerRecord | null> {
  const { list } = await fetchRecords({
    start: dayStr(DAYS_BACK),
    end: dayStr(0),
    author: 'me',
    pageSize: PAGE_SIZE,
    scope,
  });
  return [...list].sort((one, other) => other.id - one.id)[0] ?? null;
}

async function findBetween(start: string, end: string, hints: Hints) {
  for (let page = 1; ; page += 1) {
    const { list, hasMore } = await fetchRecords({
      start,
      end,
      page,
      pageSize: PAGE_SIZE,
      scope: hints.scope ?? getBook(),
    });
    const found = list.find(fits(hints));
    if (found || !hasMore) return found ?? null;
  }
}
