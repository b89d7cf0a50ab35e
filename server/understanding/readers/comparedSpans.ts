import type { RangeCandidate } from '../../../src/understand/intent.ts';
import { findPeriod } from '../days/periods.ts';
import { months, monthsOfYear, type Span } from '../days/spans.ts';
import type { Line } from '../line.ts';
import { isChinese } from '../wording/traditional.ts';
import { without } from '../words/found.ts';

const AGAINST =
  /还是|对比|相比|比较|[和跟与].*(?:哪|各|分别|比)|\b(?:vs\.?|versus|compared (?:to|with)|against|or)\b/i;

/** Both spans of a question that holds one against the other: groceries in October vs November. */
export function comparedSpans({ text, today }: Line, said: string): RangeCandidate[] {
  if (!AGAINST.test(text)) return [];
  const one = findPeriod(said, today, 'past');
  const other = one && findPeriod(without(said, one), today, 'past');
  if (!other || (one.from === other.from && one.to === other.to)) return [];
  return [one, other]
    .toSorted((a, b) => a.at - b.at)
    .map(({ from, to, at, end }) => ({
      key: from,
      label: isChinese(text) ? said.slice(at, end) : inEnglish({ from, to }),
      from,
      to,
    }));
}

/** October, 2025, Jun to Aug, or the first of some other days: Dec 14. */
function inEnglish({ from, to }: Span): string {
  const name = (day: string, parts: Intl.DateTimeFormatOptions) =>
    new Date(day).toLocaleDateString('en-US', { ...parts, timeZone: 'UTC' });
  const [first, last] = [from.slice(0, 7), to.slice(0, 7)];
  if (to === monthsOfYear(Number(from.slice(0, 4))).to && from.endsWith('-01-01')) {
    return from.slice(0, 4);
  }
  if (!from.endsWith('-01') || to !== months(last).to) {
    return name(from, { month: 'short', day: 'numeric' });
  }
  return first === last
    ? name(from, { month: 'long' })
    : `${name(from, { month: 'short' })} to ${name(to, { month: 'short' })}`;
}
