import { headOver } from './cells.ts';
import { withoutDays } from './writtenDays.ts';

/** A figure of a bill with what is said about it. */
export interface Figure {
  value: number;
  /** The words before it, in small letters and without blanks, which are read where there are none and the other way round. */
  label: string;
  /** The words above it, where its row has none before it. */
  heading: string;
  /** Written as money: with a currency or with cents. */
  isMoney: boolean;
  /** With a plus or a minus before it. */
  isSigned: boolean;
  /** Nothing else stands in its row. */
  isAlone: boolean;
  /** It stands under a heading over what came together in a whole year. */
  isOfYear: boolean;
}

const MOST = 10_000_000;

/** Times, spans, shares, long numbers and those of cards and tills, which are no money. */
const NO_MONEY = [
  /\d{1,2}:\d{1,2}(?::\d{1,2})?|\d{1,2}[时点](?:\d{1,2}分)?/g,
  /\d+\s*[-~至]\s*\d+(?=\s*(?:个|天|日|小时|days))/g,
  /(?:\d{4}[-\s]){2,}\d{2,}|\d{3,4}-\d{3,4}-\d{4}|1\d\d\s\d{4}\s\d{4}/g,
  /(?:\d+\s?)?[*•·]{2,}\s*\d*|\(\d+\)|(?:尾号为?|ending(?:\s*in)?)\s*\d+/gi,
  /[\d,.]+\/(?=[\d,.]+元)|\d+(?:\.\d+)?\s*(?:%|折)|(?<![\d.,])0\d+(?![\d.,])/g,
];
/** What is counted or measured. */
const MEASURE =
  /^\s?(?:个(?!人)|[件份只瓶袋盒包杯升度分位人晚天桌号次笔张盘条斤克公小米寸]|千克|毫升|吨|kg|km|ml|[cm]?m(?![a-z])|kwh|g\b|l\b|gal|pcs|items?\b|days?\b|pts)/i;
/** Headings over the sums of a whole year, and those that lead back to what is paid now. */
const YEAR =
  /^(?:20\d\d年)?(?:year\s?to\s?date|ytd|(?:本年度?|年度|全年)(?:累计|合计)?|累计)\s?(?:\(.*\))?$/i;
const NOW = /^(?:this|current|本[月期次]|当[月期])[^\d,.]*$/i;

const FIGURE =
  /([¥$€£]\s*)?(?<![\d.,])(\d{1,3}(?:,\d{3})+|\d+)((?:\s?[.,]\s?\d{1,2})?)(?![\d]|[.,]\d)(\s*元)?/g;

/** As bills in Hong Kong, Taiwan and Japan write the words for sums. */
const ELSEWHERE: Record<string, string> = Object.fromEntries(
  [...'計计總总額额應应實实費费餘余優优單单現现'].flatMap((sign, i, all) =>
    i % 2 === 0 ? [[sign, all[i + 1] ?? sign]] : [],
  ),
);

const lettersOf = (text: string) =>
  text
    .replace(/[^\p{L}]/gu, '')
    .replace(/\p{Script=Han}/gu, (sign) => ELSEWHERE[sign] ?? sign)
    .toLowerCase();

/** The figures of a bill in their order that can be money. */
export function figuresOn(rows: readonly string[]): Figure[] {
  const plain = rows.map((row) =>
    NO_MONEY.reduce(
      (text, no) => text.replace(no, (found) => '#'.repeat(found.length)),
      withoutDays(row),
    ),
  );
  let isOfYear = false;
  return plain.flatMap((row, i) => {
    isOfYear = YEAR.test(row) || (isOfYear && !NOW.test(row));
    return figuresOf(row, plain[i - 1] ?? '', isOfYear);
  });
}

function figuresOf(row: string, above: string, isOfYear: boolean): Figure[] {
  const figures: Figure[] = [];
  let from = 0;
  let label = '';
  for (const { 0: text, 1: sign, 2: whole = '', 3: cents = '', 4: unit, index } of row.matchAll(
    FIGURE,
  )) {
    const behind = row.slice(index + text.length);
    if (MEASURE.test(behind) || /(?<![a-z])[x×]\s*$/i.test(row.slice(0, index))) continue;
    const before = figures.at(-1);
    // 合计 3 38.50: both belong to the word, but a second sum has another meaning.
    label =
      lettersOf(row.slice(from, index)) ||
      lettersOf(headOver(row, above, index)) ||
      (before?.isMoney ? '' : label);
    from = index + text.length;
    const value = Number(whole.replaceAll(',', '') + cents.replace(/\s/g, '').replace(',', '.'));
    if (value <= 0 || value >= MOST) continue;
    figures.push({
      value,
      label,
      heading: before || label ? '' : lettersOf(above.split(/\d/).at(-1) ?? ''),
      isMoney: Boolean(sign || unit || cents),
      isSigned: /[-+]\s*$/.test(row.slice(0, index)),
      isAlone: !before && !label && !lettersOf(behind),
      isOfYear,
    });
  }
  return figures;
}
