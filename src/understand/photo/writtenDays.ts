/** A day as it stands in a row of a bill. */
export interface WrittenDay {
  start: number;
  end: number;
  /** Missing where only a month and a day are written; two figures stand for this century. */
  year?: number;
  month: number;
  day: number;
  /** 03/12 is the third of December or the twelfth of March. */
  isUnsure: boolean;
}

/** Behind the day often stands the time, without a gap once it was read: 2026-12-1110:26. */
const DAY = String.raw`(?<day>\d{1,2})(?=\d{1,2}:\d\d|[^\d:]|$)`;
const YEAR = String.raw`(?<year>20\d\d)`;
const NAMES = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
/** Whole words only: a Decaf 3.40 is no day. */
const NAME =
  '(?<name>jan(?:uary)?|feb(?:ruary)?|mar(?:ch)?|apr(?:il)?|may|june?|july?|aug(?:ust)?|sept?(?:ember)?|oct(?:ober)?|nov(?:ember)?|dec(?:ember)?)(?![a-z])';
const NUMBERED = String.raw`(?<day>\d{1,2})(?:st|nd|rd|th)?`;

const FORMS = [
  String.raw`${YEAR}\s*[-/年.]\s*(?<month>\d{1,2})\s*[-/月.:]\s*${DAY}日?`,
  String.raw`(?<!\d)${YEAR}(?<month>\d\d)(?<day>\d\d)(?!\d)`,
  String.raw`(?<![a-z])${NAME}\.?\s*${NUMBERED}\s*[,.]?\s*${YEAR}`,
  String.raw`(?<!\d)${NUMBERED}\s*[-/]?\s*${NAME}[-/.]?\s*[,.]?\s*${YEAR}`,
  String.raw`(?<![\d.,])(?<month>\d{1,2})\s*(?<sign>[-/.])\s*(?<day>\d{1,2})\s*\k<sign>\s*(?<year>20\d\d|\d\d(?=\d{1,2}:\d\d|\D|$))`,
  String.raw`(?<![\d.])(?<month>\d{1,2})\s*月\s*(?<day>\d{1,2})(?![\d.])日?`,
  String.raw`(?<![a-z])${NAME}\.?\s*${NUMBERED}(?![\d.,]*\d)`,
  String.raw`(?<![\d.,])${NUMBERED}\s*${NAME}`,
  String.raw`(?<![-\d.,/])(?<month>\d{1,2})\s*[-/]\s*(?<day>\d{1,2})(?=\d{1,2}:\d\d|(?![-\d.,/]*\d|\s*[个件份人期张]))`,
].map((form) => new RegExp(form, 'gi'));

/** The days in a row from left to right, also those that don't exist. */
export function writtenDays(row: string): WrittenDay[] {
  const days: WrittenDay[] = [];
  let rest = row;
  for (const form of FORMS) {
    for (const { 0: text, index, groups = {} } of rest.matchAll(form)) {
      const { year, month, name = '', day, sign } = groups;
      days.push({
        start: index,
        end: index + text.length,
        ...(year && { year: year.length === 2 ? 2000 + Number(year) : Number(year) }),
        month: month ? Number(month) : NAMES.indexOf(name.slice(0, 3).toLowerCase()) + 1,
        day: Number(day),
        isUnsure: sign !== undefined,
      });
    }
    rest = rest.replace(form, (found) => '#'.repeat(found.length));
  }
  return days.sort((a, b) => a.start - b.start);
}

/** The row with a "#" in place of every character of its days. */
export const withoutDays = (row: string) =>
  writtenDays(row).reduce(
    (text, { start, end }) => text.slice(0, start) + '#'.repeat(end - start) + text.slice(end),
    row,
  );
