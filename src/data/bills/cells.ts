import { fmtDate, parseDate } from '../../core/dates';
import { roundCents } from '../../core/money';

type Cell = string | null | undefined;

/** How a file writes days with the year at their end. */
type DayOrder = 'dayFirst' | 'monthFirst';

const DAY_MS = 86_400_000;
/** Spreadsheets count days from here. */
const SERIAL_START = Date.UTC(1899, 11, 30);

const YEAR_FIRST = /(\d{4})\s*[-/年.]\s*(\d{1,2})\s*[-/月.]\s*(\d{1,2})/;
const YEAR_LAST = /(?<!\d)(\d{1,2})[-/.](\d{1,2})[-/.](\d{4})(?!\d)/;
const DIGITS_ONLY = /^(\d{4})(\d{2})(\d{2})(?:\d{6})?(?!\d)/;
const MONTHS = 'janfebmaraprmayjunjulaugsepoctnovdec';
const DAY_MONTH_NAME = /(?<!\d)(\d{1,2})[-\s/]([a-z]{3})[a-z]*[-,\s/]+(\d{4})/i;
const MONTH_NAME_DAY = /([a-z]{3})[a-z]*\s+(\d{1,2}),?\s+(\d{4})/i;

/** The day that a cell names, "2026-03-05"; "" when it names none that exists. */
export function normBillDate(cell?: Cell, order: DayOrder = 'dayFirst'): string {
  const text = (cell ?? '').trim();
  const serial = /^\d{5}(\.\d+)?$/.test(text) ? Number(text) : 0;
  if (serial >= 20_000 && serial <= 80_000) {
    const moment = new Date(SERIAL_START + Math.round(serial * DAY_MS));
    return moment.toISOString().slice(0, 10);
  }
  const [year, month, day] = partsOf(text, order);
  const found = fmtDate(Number(year), Number(month), Number(day));
  return parseDate(found) ? found : '';
}

type Parts = [year?: string, month?: string | number, day?: string];

function partsOf(text: string, order: DayOrder): Parts {
  const [, ...yearFirst] = YEAR_FIRST.exec(text) ?? DIGITS_ONLY.exec(text) ?? [];
  if (yearFirst.length > 0) return yearFirst as Parts;
  const [, one, two, year] = YEAR_LAST.exec(text) ?? [];
  if (year) return order === 'dayFirst' ? [year, two, one] : [year, one, two];
  const [, day, name, its] = DAY_MONTH_NAME.exec(text) ?? [];
  if (name) return [its, monthOf(name), day];
  const [, month = '', of, when] = MONTH_NAME_DAY.exec(text) ?? [];
  return [when, monthOf(month), of];
}

const monthOf = (name: string) => MONTHS.indexOf(name.toLowerCase()) / 3 + 1;

/**
 * Whether days such as 03/04/2026 begin with the day or the month. Where no number above 12 tells, a
 * bill spans few months and many days.
 */
function dayOrderOf(text: string): DayOrder {
  const days = [...text.matchAll(new RegExp(YEAR_LAST, 'g'))];
  const first = days.map(([, one]) => Number(one));
  const second = days.map(([, , two]) => Number(two));
  if (first.some((number) => number > 12)) return 'dayFirst';
  if (second.some((number) => number > 12)) return 'monthFirst';
  return new Set(first).size < new Set(second).size ? 'monthFirst' : 'dayFirst';
}

const NO_YEAR = /^(\d{1,2})\s*[-/月.]\s*(\d{1,2})日?$|^(\d{2})(\d{2})$/;
/** The period of a bill stands near its beginning. */
const HEAD_LENGTH = 4000;

/**
 * What reads the days in the cells of one bill. Where they have no year, it is the last one that fits the
 * period named above them.
 */
export function dayReader(text: string): (cell: string) => string {
  const order = dayOrderOf(text);
  const named = text.slice(0, HEAD_LENGTH).matchAll(new RegExp(YEAR_FIRST, 'g'));
  const [end = ''] = [...named]
    .map(([day]) => normBillDate(day))
    .sort()
    .reverse();
  return (cell) => {
    const day = normBillDate(cell, order);
    const [month, date] = NO_YEAR.exec(cell.trim())?.slice(1).filter(Boolean) ?? [];
    if (day || !end || !month || !date) return day;
    const year = Number(end.slice(0, 4));
    const inYear = (of: number) => normBillDate(`${of}-${month}-${date}`);
    return inYear(year) <= end ? inYear(year) : inYear(year - 1);
  };
}

/** The time of day that a cell holds, "09:07", or "". */
export function timeOf(cell: string): string {
  const [, hours = '', minutes = ''] = /(\d{1,2}):(\d{2})/.exec(cell) ?? [];
  const exists = hours !== '' && Number(hours) <= 23 && Number(minutes) <= 59;
  return exists ? `${hours.padStart(2, '0')}:${minutes}` : '';
}

/** A sum of yuan with its sign, or NaN: other currencies are none. */
export function signedAmount(cell?: Cell): number {
  const text = (cell ?? '')
    .normalize('NFKC')
    .replace(/[¥,\s]|CNY|RMB|人民币/gi, '')
    .replace(/元$/, '')
    .replace(/[−–—]/g, '-')
    .replace(/^\((.+)\)$|^([^-]+)-$/, '-$1$2');
  return /^[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?$/i.test(text) ? finite(Number(text)) : Number.NaN;
}

const finite = (value: number) => (Number.isFinite(value) ? value : Number.NaN);

/** The sum of yuan in a cell, without its sign and to the cent; NaN when there is none. */
export const normBillAmount = (cell?: Cell) => roundCents(Math.abs(signedAmount(cell)) * 100) / 100;

/**
 * What a cell says, without the sign that keeps a spreadsheet from rounding it; a lone "/" or "--" says
 * nothing.
 */
export const wordsOf = (cell?: Cell) => {
  const text = (cell ?? '').trim().replace(/^[=`']/, '');
  return /^[-/\\—.*]+$/.test(text) ? '' : text;
};
