import type { Book } from '../../../contract/ledger';
import { dayStr, daysInMonth, fmtDate, shortDay, todayParts } from '../../core/dates';
import { monthText } from '../../i18n/days';
import { textOf } from '../../i18n/i18n';
import type { RecordQuery } from '../records';

/** A trip, a tag or a group whose entries are listed by themselves. */
export interface TopicRef {
  kind: 'trip' | 'tag' | 'group';
  key: string;
  label: string;
}

/** Days, both included. */
interface DayRange {
  start: string;
  end: string;
}

/** Everything that decides which entries are listed, and in which order. */
export interface Filters {
  /** A part of the remark. */
  remark: string;
  oldestFirst: boolean;
  member: 'all' | 'me' | 'ta';
  visibility: 'all' | 'family' | 'private';
  type: 'all' | 'expense' | 'income';
  range: 'all' | 'today' | 'week' | 'month' | 'lastMonth' | 'custom';
  /** Stays when another range is chosen, as the place where picking dates begins. */
  customRange: DayRange | null;
  /** Of a top-level category. */
  categoryId: number | null;
  topic: TopicRef | null;
  book: Book;
}

/** What "clear the filters" puts back: neither topic nor order nor book. */
export const NOTHING_FILTERED = {
  remark: '',
  member: 'all',
  visibility: 'all',
  type: 'all',
  range: 'all',
  customRange: null,
  categoryId: null,
} as const satisfies Partial<Filters>;

export const startFilters = (book: Book): Filters => ({
  ...NOTHING_FILTERED,
  oldestFirst: false,
  topic: null,
  book,
});

/** Whether the list is narrowed by anything but a search, a topic and the book. */
export const isNarrowed = ({ member, visibility, type, range, categoryId }: Filters) =>
  member !== 'all' ||
  visibility !== 'all' ||
  type !== 'all' ||
  range !== 'all' ||
  categoryId !== null;

export function rangeOf(range: Filters['range'], customRange: DayRange | null): DayRange | null {
  const today = dayStr(0);
  const { year, month } = todayParts();
  switch (range) {
    case 'today':
      return { start: today, end: today };
    case 'week':
      return { start: dayStr(6), end: today };
    case 'month':
      return { start: fmtDate(year, month, 1), end: today };
    case 'lastMonth': {
      const [y, m] = month === 1 ? [year - 1, 12] : [year, month - 1];
      return { start: fmtDate(y, m, 1), end: fmtDate(y, m, daysInMonth(y, m)) };
    }
    case 'custom':
      return customRange;
    case 'all':
      return null;
  }
}

/** The month that the listed days lie in, or the days where they lie in several; this month for all. */
export function daysListed({ range, customRange }: Filters): string {
  const { start, end } = rangeOf(range, customRange) ?? { start: dayStr(0), end: dayStr(0) };
  if (start.slice(0, 7) !== end.slice(0, 7)) return `${shortDay(start)} ~ ${shortDay(end)}`;
  const [year, name] = [end.slice(0, 4), monthText(Number(end.slice(5, 7)))];
  return year === dayStr(0).slice(0, 4) ? name : textOf([`${year} 年 ${name}`, `${name} ${year}`]);
}

const unlessAll = <T extends string>(value: T) =>
  value === 'all' ? undefined : (value as Exclude<T, 'all'>);

export function queryFor(filters: Filters): RecordQuery {
  const { topic, book } = filters;
  return {
    remark: filters.remark,
    sort: filters.oldestFirst ? 'date_asc' : 'date_desc',
    member: unlessAll(filters.member),
    visibility: unlessAll(filters.visibility),
    type: unlessAll(filters.type),
    ...rangeOf(filters.range, filters.customRange),
    categoryId: filters.categoryId,
    trip: topic?.kind === 'trip' ? topic.key : undefined,
    tag: topic?.kind === 'tag' ? topic.key : undefined,
    groupId: topic?.kind === 'group' ? Number(topic.key) : undefined,
    includeVoided: true,
    scope: book === 'shop' ? book : undefined,
  };
}
