/*
 * Finds which month's report a line asks for and gives it as YYYY-MM, or null. The line is tried
 * on one Chinese pattern, then on two English ones. What they capture is either counted back from
 * the current month or read as a month number with a year, and both ways end in monthOf.
 */
import { dayStr } from '../core/dates.ts';
import { parseCnInteger } from './chineseNumbers.ts';

const LETTER = '(?:家庭)?(?:月报|财报|月度报告)';
const IN_CHINESE = new RegExp(
  '^(?:请|帮我|给我|我[想要]|打开|[查看翻]一?[下看]?)*(?:(?<year>20\\d\\d|[去前今])年的?)?' +
    `(?:(?<before>上+|[这本])个?月|(?<month>1[0-2]|0?[1-9]|十[一二]?|[一二三四五六七八九])月份?)的?${LETTER}[吧呢看。]*$`,
);
const MONTHS = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');
const NAMED = `(?<name>${MONTHS.join('|')})[a-z]*(?: (?<year>20\\d\\d|last year))?|(?<before>last) month`;
const IN_ENGLISH = [
  `(?:${NAMED})(?:['’]s)? (?:monthly )?(?:letter|report)`,
  `(?:monthly )?(?:letter|report) (?:for|of|from) (?:${NAMED})`,
].map(
  (form) => new RegExp(`^(?:(?:please|open|show me|see|view|read|the|my|our) )*${form}[.!]*$`, 'i'),
);

const YEARS_AGO = new Map([
  ['今', 0],
  ['去', 1],
  ['last year', 1],
  ['前', 2],
]);

const monthNumber = (name = '') => 1 + MONTHS.indexOf(name.slice(0, 3).toLowerCase());

/** "YYYY-MM" of the month whose letter a line asks for: 看2021年5月的月报, last month's report. */
export function letterMonthIn(line: string, today = dayStr(0)): string | null {
  // Spaces are dropped for the Chinese pattern only, since the English ones match on them.
  const found =
    IN_CHINESE.exec(line.replace(/\s/g, '')) ??
    IN_ENGLISH.map((form) => form.exec(line.trim())).find(Boolean);
  if (!found?.groups) return null;
  const { year = '', before, month, name } = found.groups;
  const [thisYear = 0, thisMonth = 0] = today.split('-').map(Number);
  if (before) {
    // Each 上 is one month back: 上上个月 splits into three parts and gives 2, while 本月 gives 0.
    const ago = /last/i.test(before) ? 1 : before.split('上').length - 1;
    return monthOf(thisYear, thisMonth - ago);
  }
  const number = month ? (parseCnInteger(month) ?? Number(month)) : monthNumber(name);
  if (year)
    return monthOf(
      thisYear - (YEARS_AGO.get(year.toLowerCase()) ?? thisYear - Number(year)),
      number,
    );
  // Without a year, a month still to come belongs to last year: in March 2026, 11 gives 2025-11
  // and 3 gives 2026-03.
  return monthOf(number > thisMonth ? thisYear - 1 : thisYear, number);
}

/** A month of a year; 0 and less are those of the year before. */
const monthOf = (year: number, month: number) =>
  new Date(Date.UTC(year, month - 1)).toISOString().slice(0, 7);
