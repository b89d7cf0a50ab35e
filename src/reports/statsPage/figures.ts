import type { Category, LedgerRecord } from '../../../contract/ledger';
import type { CollabFacts, TagStats, Topic, TypeShareRow } from '../../../contract/reports';
import { fill, t } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { fetchRecords, spentByDay } from '../../ledger/records';
import { daysOf } from '../../ui/listing/month';
import type { BarDatum } from '../charts/Bars';
import { fetchByTag, fetchByType, fetchCollabFacts, fetchOverview, fetchTopics } from '../service';

/** Of a month's entries so many are read for the days. */
export const MOST_RECORDS = 200;
/** The trips and tags of many years. */
const MOST_TOPICS = 500;
const NO_TAGS: TagStats = { rows: [], note: null };

/** All that the page tells of a month; it does without the last three. */
export async function readMonth(month: string) {
  const days = daysOf(month);
  const [totals, categories, recent, records, tags, facts, topics] = await Promise.all([
    fetchOverview(days),
    fetchByType({ ...days, type: 'expense' }),
    fetchRecords({ ...days, pageSize: 8 }),
    fetchRecords({ ...days, pageSize: MOST_RECORDS }),
    fetchByTag(days.start, days.end).catch(() => NO_TAGS),
    fetchCollabFacts().catch((): CollabFacts | null => null),
    fetchTopics(MOST_TOPICS).catch((): Topic[] => []),
  ]);
  return {
    totals,
    categories,
    recent: recent.list,
    records: records.list,
    tags,
    facts,
    topics,
  };
}

export type MonthFigures = Awaited<ReturnType<typeof readMonth>>;

/** What a category took. */
export interface CategorySpending {
  /** As the ledger has it; null for entries without one, and for several categories together. */
  category: string | null;
  /** As it is shown. */
  name: string;
  /** Below 0 when more came back than was spent. */
  amount: number;
  count: number;
}

/** The categories that took or gave back something, the largest first, and what they come to. */
export function spendingOf(rows: readonly TypeShareRow[]) {
  const categories: CategorySpending[] = rows
    .map(({ name, amount, count }) => ({
      category: name || null,
      name: categoryText(name) || t('pg.stats.uncategorized'),
      amount: Number(amount),
      count: Number(count),
    }))
    .filter(({ amount }) => amount !== 0)
    .sort((one, other) => other.amount - one.amount);
  const positive = categories.filter(({ amount }) => amount > 0);
  return {
    categories,
    positive,
    /** Of those above 0. */
    total: sumOf(positive.map(({ amount }) => amount)),
    refunded: sumOf(rows.map(({ refund = 0 }) => Math.max(0, Number(refund)))),
  };
}

export type Spending = ReturnType<typeof spendingOf>;

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Part of a whole in percent. */
export const shareOf = (amount: number, total: number) => (total > 0 ? (amount / total) * 100 : 0);

const MOST_SLICES = 5;

/** The dish of a month; when there are too many categories, the last slice stands for all the small ones. */
export function slicesOf({ positive, total }: Spending) {
  const rest = positive.slice(MOST_SLICES - 1);
  const slices =
    rest.length <= 1
      ? positive
      : [
          ...positive.slice(0, MOST_SLICES - 1),
          {
            category: null,
            name: fill(t('pg.stats.restCats'), { n: rest.length }),
            amount: sumOf(rest.map(({ amount }) => amount)),
          },
        ];
  return slices.map(({ category, name, amount }) => ({
    category,
    name,
    value: amount,
    share: shareOf(amount, total),
  }));
}

const MOST_DAYS = 14;

/** The newest come first, so the last day that was read may go on. */
const isCutOff = (records: readonly LedgerRecord[], day: string) =>
  records.length >= MOST_RECORDS && records.at(-1)?.record_date === day;

/** The last days on which something was spent, without one of which only a part was read. */
export const dailyBars = (records: readonly LedgerRecord[]): BarDatum[] =>
  [...spentByDay(records)]
    .filter(([day, spent]) => spent > 0 && !isCutOff(records, day))
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .slice(-MOST_DAYS)
    .map(([day, value]) => ({ key: day, label: day.slice(-2), value }));

/** The top-level spending category of each name; of a name that two of them have, none can be told. */
export function categoryIds(categories: readonly Category[]): Map<string, number | null> {
  const ids = new Map<string, number | null>();
  for (const { id, name, type, parent_id } of categories) {
    if (type === 'expense' && parent_id == null) ids.set(name, ids.has(name) ? null : id);
  }
  return ids;
}
