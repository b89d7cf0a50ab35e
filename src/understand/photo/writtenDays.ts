/** A day as it stands in a row of a bill. */
export interface WrittenDay {
  start: number;
  end: number;
  /** What it can mean: 03/12/26 is a day in March, December or of 2003. */
  readings: Reading[];
}

interface Reading {
  /** Missing where only a month and a day are written. */
  year?: number;
  month: number;
  day: number;
}

/** Gaps are often lost in reading, as before the time in 2026-12-1110:26, or behind a number in No.2210 15/12/2026. */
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
  String.raw`${NUMBERED}\s*[-/]?\s*${NAME}[-/.]?\s*[,.]?\s*${YEAR}`,
  String.raw`(?<one>(?<![\d.,])\d{1,2}|(?<=\d)\d\d(?=\/\d\d\/20))\s*(?<sign>[-/.])\s*(?<two>\d{1,2})\s*\k<sign>\s*(?<three>20\d\d|\d\d(?=\d{1,2}:\d\d|\D|$))`,
  String.raw`(?<![\d.])(?<month>\d{1,2})\s*月\s*(?<day>\d{1,2})(?![\d.])日?`,
  String.raw`(?<![\d.,])${NUMBERED}\s*${NAME}`,
  String.raw`(?<![a-z])${NAME}\.?\s*${NUMBERED}(?![\d.,]*\d)`,
  String.raw`(?<![-\d.,/])(?<month>\d{1,2})\s*[-/]\s*(?<day>\d{1,2})(?=\d{1,2}:\d\d|(?![-\d.,/]*\d|\s*[个件份人期张]))`,
].map((form) => new RegExp(form, 'gi'));

/** The days in a row from left to right, also those that don't exist. */
export function writtenDays(row: string): WrittenDay[] {
  const days: WrittenDay[] = [];
  let rest = row;
  for (const form of FORMS) {
    for (const { 0: text, index, groups = {} } of rest.matchAll(form)) {
      days.push({ start: index, end: index + text.length, readings: readingsOf(groups) });
    }
    rest = rest.replace(form, (found) => '#'.repeat(found.length));
  }
  return days.sort((a, b) => a.start - b.start);
}

function readingsOf(groups: Partial<Record<string, string>>): Reading[] {
  const { year, month, name = '', day, one = '', two = '', three = '' } = groups;
  if (day) {
    const numbered = month ? Number(month) : NAMES.indexOf(name.slice(0, 3).toLowerCase()) + 1;
    return [{ ...(year && { year: Number(year) }), month: numbered, day: Number(day) }];
  }
  const [first, second, third] = [Number(one), Number(two), Number(three)];
  const last = { year: 2000 + (third % 2000) };
  return [
    { ...last, month: first, day: second },
    { ...last, month: second, day: first },
    ...(three.length === 2 ? [{ year: 2000 + first, month: second, day: third }] : []),
  ];
}

/** The row with a "#" in place of every character of its days. */
export const withoutDays = (row: string) =>
  writtenDays(row).reduce(
    (text, { start, end }) => text.slice(0, start) + '#'.repeat(end - start) + text.slice(end),
    row,
  );
