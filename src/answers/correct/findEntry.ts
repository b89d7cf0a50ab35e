import type { ParsedCorrection } from '../../../contract/intent';
import type { Book, LedgerRecord } from '../../../contract/ledger';
import { dayStr } from '../../core/dates';
import { getBook } from '../../ledger/book';
import { fetchRecords } from '../../ledger/records';
import { coreOf } from '../../understand/coreOf';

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
 * The newest entry that all fits that was said of it: of the day that was named, else of the last month,
 * because people are often a day out. Where nothing was said of it, 刚才那笔, it is what the user has
 * recorded last. One of the open book goes first, unless another is named. Null when there is none.
 */
export async function findEntry(
  hints: Hints,
  types?: readonly Type[],
): Promise<LedgerRecord | null> {
  const { target_date: day, target_hint, old_amount, scope } = hints;
  const open = getBook();
  const books: Book[] = scope ? [scope] : [open, open === 'home' ? 'shop' : 'home'];
  const isMeant = (entry: LedgerRecord) =>
    fits(hints)(entry) && (!types || types.includes(entry.type));
  if (!day && !target_hint && old_amount === null) return lastRecorded(books, isMeant);
  for (const book of books) {
    const onDay = day ? await findBetween(day, day, book, isMeant) : null;
    const isOfDayAlone = day && !target_hint && old_amount === null;
    const found =
      onDay ??
      (isOfDayAlone ? null : await findBetween(dayStr(DAYS_BACK), dayStr(0), book, isMeant));
    if (found) return found;
  }
  return null;
}

/** What finds an entry again, and none that was recorded since. */
export const hintsTo = ({ remark, record_date, amount }: LedgerRecord): Omit<Hints, 'scope'> => ({
  target_hint: remark || null,
  target_date: record_date,
  old_amount: Number(amount),
});

type Type = LedgerRecord['type'];
type IsMeant = (entry: LedgerRecord) => boolean;

/** Of the user's own entries, whatever their days. */
async function lastRecorded(books: readonly Book[], isMeant: IsMeant) {
  const lists = await Promise.all(
    books.map((scope) =>
      fetchRecords({
        start: dayStr(DAYS_BACK),
        end: dayStr(0),
        author: 'me',
        pageSize: PAGE_SIZE,
        scope,
      }),
    ),
  );
  const entries = lists.flatMap(({ list }) => list).filter(isMeant);
  return entries.sort((one, other) => other.id - one.id)[0] ?? null;
}

async function findBetween(start: string, end: string, scope: Book, isMeant: IsMeant) {
  for (let page = 1; ; page += 1) {
    const { list, hasMore } = await fetchRecords({ start, end, page, pageSize: PAGE_SIZE, scope });
    const found = list.find(isMeant);
    if (found || !hasMore) return found ?? null;
  }
}
