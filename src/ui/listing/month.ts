import { dayStr, daysInMonth, fmtDate } from '../../core/dates';

/** "YYYY-MM" of today. */
export const thisMonth = () => dayStr(0).slice(0, 7);

/** The first and the last day of a month, "YYYY-MM". */
export function daysOf(ym: string) {
  const [year = 0, month = 0] = ym.split('-').map(Number);
  return { start: `${ym}-01`, end: fmtDate(year, month, daysInMonth(year, month)) };
}

/** The month so many months after another; both are "YYYY-MM". */
export function monthAfter(ym: string, months: number): string {
  const [year = 0, month = 0] = ym.split('-').map(Number);
  const first = new Date(Date.UTC(year, month - 1 + months));
  return fmtDate(first.getUTCFullYear(), first.getUTCMonth() + 1, 1).slice(0, 7);
}

/** 0 = Sunday. */
export const weekdayOf = (day: string) => new Date(day).getUTCDay();

/** The days of a month; null stands for each weekday from Monday on that lies before the first. */
export function cellsOf(ym: string): (string | null)[] {
  const before = (weekdayOf(`${ym}-01`) + 6) % 7;
  const [year = 0, month = 0] = ym.split('-').map(Number);
  const days = daysInMonth(year, month);
  return [
    ...Array<null>(before).fill(null),
    ...Array.from({ length: days }, (_, index) => `${ym}-${String(index + 1).padStart(2, '0')}`),
  ];
}
