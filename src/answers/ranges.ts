import {
  type DateParts,
  dayStr,
  daysInMonth,
  fmtDate,
  parseDate,
  sinceMonday,
  todayParts,
} from '../core/dates';
import { MONTHS } from '../i18n/days';
import { textOf } from '../i18n/i18n';
import { EVER } from '../understand/intent';

const monthName = (month: number) => textOf([`${month}月`, MONTHS[month - 1] ?? '']);
const shortDay = ({ month, day }: DateParts) => monthName(month) + textOf([`${day}日`, ` ${day}`]);
const longDay = (parts: DateParts) =>
  textOf([`${parts.year}年${shortDay(parts)}`, `${shortDay(parts)}, ${parts.year}`]);

/** The month some months before that of a day, with its first and last day. */
function monthBefore({ year, month }: DateParts, months: number) {
  const first = new Date(Date.UTC(year, month - 1 - months));
  const [y, m] = [first.getUTCFullYear(), first.getUTCMonth() + 1];
  const lastDay = daysInMonth(y, m);
  return { year: y, month: m, lastDay, from: fmtDate(y, m, 1), to: fmtDate(y, m, lastDay) };
}

/**
 * What a range of days is called on a card: "本月", "3月" or "3月1日 ~ 3月30日", "This month" or "Mar".
 * Other years than this one are named.
 */
export function rangeLabel(from: string, to: string, now = new Date()): string {
  const [first, last] = [parseDate(from), parseDate(to)];
  if (!first || !last) return from;
  if (from === EVER) return textOf(['从开始记账到现在', 'Since the first entry']);
  const today = todayParts(now);
  const isThisYear = first.year === today.year && last.year === today.year;
  const month = monthBefore(first, 0);
  if (from !== month.from || to !== month.to) {
    if (!isThisYear) return rangeSpanLabel(from, to);
    return from === to ? shortDay(first) : `${shortDay(first)} ~ ${shortDay(last)}`;
  }
  if (from === monthBefore(today, 0).from) return textOf(['本月', 'This month']);
  if (from === monthBefore(today, 1).from) return textOf(['上月', 'Last month']);
  const name = monthName(first.month);
  return isThisYear ? name : textOf([`${first.year}年${name}`, `${name} ${first.year}`]);
}

/** A range of days with its years. */
export function rangeSpanLabel(from: string, to: string): string {
  const [first, last] = [parseDate(from), parseDate(to)];
  if (!first || !last) return `${from} ~ ${to}`;
  if (from === to) return longDay(first);
  const end = first.year === last.year ? shortDay(last) : longDay(last);
  return `${longDay(first)} ~ ${end}`;
}

/** The Monday to Sunday so many weeks after this one. */
export function weekRange(offset: number, now = new Date()): { from: string; to: string } {
  const monday = sinceMonday(now) - 7 * offset;
  return { from: dayStr(monday, now), to: dayStr(monday - 6, now) };
}

export interface QuickRange {
  key: string;
  label: string;
  from: string;
  to: string;
}

/** The ranges that are offered in place of the one on a card. */
export function quickRanges(now = new Date()): QuickRange[] {
  const today = todayParts(now);
  const day = dayStr(0, now);
  const { from, to } = monthBefore(today, 0);
  const third = monthBefore(today, 3);
  const recent = fmtDate(third.year, third.month, Math.min(today.day, third.lastDay));
  const yearOf = (year: number) => ({ from: fmtDate(year, 1, 1), to: fmtDate(year, 12, 31) });
  return [
    { key: 'today', label: textOf(['今天', 'Today']), from: day, to: day },
    { key: 'week', label: textOf(['本周', 'This week']), ...weekRange(0, now) },
    { key: 'month', label: textOf(['本月', 'This month']), from, to },
    { key: 'recent3', label: textOf(['近 3 个月', 'Last 3 months']), from: recent, to: day },
    { key: 'year', label: textOf(['今年', 'This year']), ...yearOf(today.year) },
    { key: 'last_year', label: textOf(['去年', 'Last year']), ...yearOf(today.year - 1) },
  ];
}
