/*
 * Finds the two stretches of time that a question holds against each other and gives each a key
 * and a label. A period right behind a word such as "than" is looked for first; otherwise a
 * comparing word must be in the text before any two periods count. Where only the "than" side is
 * named, the span around today becomes the other side. The result has two spans or is empty.
 */
import type { RangeCandidate } from '../../../contract/intent.ts';
import { isChinese } from '../../../src/understand/traditional.ts';
import { findPeriod } from '../days/periods.ts';
import { months, monthsOfYear, type Span, singleDay, week } from '../days/spans.ts';
import type { Line } from '../line.ts';
import { without } from '../words/found.ts';

const AGAINST =
  /还是|对比|相比|比较|[跟和与].*(?:哪|各|分别|比|差|谁)|\b(?:vs\.?|versus|against|or|compare[ds]?)\b/i;
/** 比上个月多吗, less than in November */
const THAN =
  /(?:比|\b(?:than|compared (?:to|with))(?: (?:in|on|during|we did(?: in)?|this time))?)\s*/gi;

/** The week, month, year or day of today, as the other span is one. */
function spanNow({ from, to }: Span, today: string): Span {
  const year = Number(today.slice(0, 4));
  if (from === to) return singleDay(today);
  if (to === week(from).to) return week(today);
  // A start on January 1 of another year is answered with the whole of this year. January of this
  // year falls through, so in June it is held against June.
  return from.slice(0, 4) !== String(year) && from.endsWith('-01-01')
    ? monthsOfYear(year)
    : months(today.slice(0, 7));
}

/** Both spans of a question that holds one against the other: groceries in October vs November. */
export function comparedSpans(said: string, { text, today }: Line): RangeCandidate[] {
  const than = [...said.matchAll(THAN)]
    .map(({ 0: words, index }) => {
      const at = index + words.length;
      const span = findPeriod(said.slice(at), today, 'past');
      // Only a period right behind the comparing word counts; its end is moved from the slice back
      // to a position in said.
      return span?.at === 0 ? { ...span, at, end: at + span.end } : null;
    })
    .find((span) => span !== null);
  if (!than && !AGAINST.test(text)) return [];
  const one = than ?? findPeriod(said, today, 'past');
  const other = one && findPeriod(without(said, one), today, 'past');
  const spans = [one, other].filter((span) => !!span).toSorted((a, b) => a.at - b.at);
  // Labels are cut from said, though the second span was found after the first was taken out, so
  // this relies on without keeping positions.
  const named = spans.map(({ from, to, at, end }) => ({
    from,
    to,
    label: isChinese(text) ? said.slice(at, end) : inEnglish({ from, to }),
  }));
  if (than && !other) {
    const now = spanNow(than, today);
    named.unshift({ ...now, label: isChinese(text) ? '现在' : inEnglish(now) });
  }
  const [first, second] = named;
  if (!first || !second || (first.from === second.from && first.to === second.to)) return [];
  // this winter and last winter
  const areAlike = first.label === second.label;
  if (areAlike) for (const span of named) span.label = inEnglish(span, true);
  return named.map((span) => ({ key: `${span.from} ${span.to}`, ...span }));
}

/** October, 2025, Jun – Aug, Dec 14 – 20 */
function inEnglish({ from, to }: Span, withYear = false): string {
  // 2025-06-01 to 2025-08-31 is whole and gives Jun – Aug; Dec 14 to 20 isn't, so days are shown.
  const isWhole = from.endsWith('-01') && to === months(to.slice(0, 7)).to;
  const isYear = isWhole && from.slice(5, 7) === '01' && to.slice(5, 7) === '12';
  const isMonth = isWhole && from.slice(0, 7) === to.slice(0, 7);
  // Bare dates are parsed as midnight UTC; formatted in a zone west of it, October would begin in
  // September.
  return new Intl.DateTimeFormat('en-US', {
    timeZone: 'UTC',
    ...(withYear && { year: 'numeric' }),
    ...(isYear
      ? { year: 'numeric' }
      : isMonth
        ? { month: 'long' }
        : { month: 'short', ...(!isWhole && { day: 'numeric' }) }),
  }).formatRange(new Date(from), new Date(to));
}
