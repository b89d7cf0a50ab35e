import { asWritten, isChinese } from '../../../src/understand/traditional.ts';

/** Words of a sentence without what the readers' wording put into it, where the sentence is English. */
export function inItsLanguage(words: string, sentence: string): string {
  if (isChinese(sentence)) return asWritten(words, sentence);
  return words
    .replace(/[一-龥]+/g, ' ')
    .replace(
      /^(?:[\s.:+]|(?:on|for|and|at|an?|the|then|plus)\b)+|(?:\s|\b(?:on|for|and|at|with|by|of|to|the|an?|is|was|were|each|so|plus|then))+$/gi,
      '',
    )
    .replace(/\s+/g, ' ');
}

const WEEKDAYS = 'Monday Tuesday Wednesday Thursday Friday Saturday Sunday'.split(' ');
const MONTHS =
  'January February March April May June July August September October November December'.split(
    ' ',
  );
const SPANS = new Map([
  ['下周', "next week's"],
  ['这周', "this week's"],
  ['下个月', "next month's"],
  ['这个月', "this month's"],
]);
/** An English text with its own words for days that belong to a thing: pay January rent. */
const withDaysOfThings = (rest: string) =>
  rest
    .replace(
      /(\d+)月(?= (?!to\b)[a-z])/g,
      (month, number: string) => MONTHS[Number(number) - 1] ?? month,
    )
    .replace(
      /周([一二三四五六日])(?= (?!to\b)[a-z])/g,
      (_, day: string) => WEEKDAYS['一二三四五六日'.indexOf(day)] ?? '',
    )
    .replace(/[下这]个?[周月](?= (?!to\b)[a-z])/g, (span) => SPANS.get(span) ?? span);

/** What is left of an English plan without the readers' words for its times; others are their own. */
export const inOwnWords = (rest: string, sentence: string) =>
  isChinese(sentence) ? rest : withDaysOfThings(rest).replace(/\d*[一-龥][一-龥\d，]*|，/g, '  ');
