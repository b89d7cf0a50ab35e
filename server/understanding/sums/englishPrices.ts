import type { Figure } from './englishFigures.ts';
import { countNamed, countSharing } from './englishPeople.ts';

/** Whether a sum is the price of one: 1.75 each, 4 donuts at 1.75. */
export const isForOne = (text: string, { role, at }: Figure) =>
  role === 'each' || AT.test(text.slice(0, at));
export const AT =
  /(?:(?<!\b(?:came|comes|coming|worked|works)(?: in| out)?) at| by|@|\d [a-z]+ [x×])\W*$/i;

/** Of other things the measure of a price may go by another name: 18 per head, 3 people. */
export const FOR_SPAN =
  /^ ?(?:an?|per|the|every|one) (?:month|year|term|quarter|week|day|hour|night)/i;
const YEAR = /\b(?:whole|full|entire|for the|for a) year\b/i;
const FOR_TWO =
  /(?<![a-z])(?:both|twins|twice|each way|(?:for|花了) (?:(?:the|my) )?[a-z]+ and (?:(?:the|my) )?[a-z]*[^s\W]|one for me|for [a-z]+ (?:too|as well))\b/i;
const MOST_COUNTED = 100;

/** How many were bought at a price for one, 1 where nothing tells. */
export function countFor(text: string, price: Figure, figures: readonly Figure[]): number {
  if (price.count) return price.count;
  const counts = figures.filter(
    ({ role, value, end }) =>
      role === 'count' && value <= MOST_COUNTED && !/^ ?min(?:ute)?s?\b/i.test(text.slice(end)),
  );
  if (!isForOne(text, price)) return 1;
  if (/month/.test(text.slice(price.end)) && YEAR.test(text)) return 12;
  if (FOR_SPAN.test(text.slice(price.end))) return 1;
  const named = countNamed(text);
  if (named > 0) return named;
  const count = counts.findLast(({ at }) => at < price.at) ?? counts[0];
  return count?.value ?? (FOR_TWO.test(text) ? 2 : 1);
}

const SPLIT = /\b(?:split|shared?|sharing|divided?|between|aa|my (?:bit|part|share)$)\b/i;
const PEOPLE_BEFORE = /\b(?:split|shared|divided|we were)\D{0,16}$|\b(?:for|into|between|among) $/i;
const PEOPLE = /^ ?(?:ways|of us|people|ppl|friends|persons?)\b/i;
const HALVES = new RegExp(
  [
    '\\bhalf each|\\bme and [a-z]+ split|\\band (?:me|i) split|\\bin half\\b(?! term)|\\bhalves\\b|halved|\\b50[/-]50|half half|down the middle|split (?:it )?(?:evenly|equally)',
    '(?:^|(?<=\\d.*)\\b)split (?:it )?with (?!\\d)|(?<=\\d.*)\\bwe split(?: it)?\\W*$|\\bsplit (?:the |an? |our )?\\W?\\d+(?! ?(?:ways|people|of us))|^split (?:the |an? |our )?[a-z ]*?\\W?\\d[\\d.]* with (?!\\d|friends\\b)[a-z]+(?! and\\b)\\b',
  ].join('|'),
  'i',
);

/** Besides oneself. */
const WITH = /\bwith (?:my )?$/i;
const PARTS = ['half', 'third', 'quarter', 'fifth'];
const PART = `(${PARTS.join('|')})`;
/** I paid a third · roommate pays half · my half */
const PART_PAID = new RegExp(
  `(?:花了|\\b(?:pays?|gave (?:him|her|them)|owe|(?:put|chipped) in|my)|给了我) (?:an? )?${PART}\\b(?! (?:past|day|term|price|by|in|from|on|with)\\b)|\\b${PART}办完了`,
  'i',
);
/** 45 for my half */
const FOR_PART = /^ (?:for |is )?(?:my|our|his|her|their) /i;

/** Among how many a bill was split whose sums are known. */
export function sharersIn(
  text: string,
  figures: readonly Figure[],
  sums: readonly Figure[],
): number {
  const people = figures.findLast(
    ({ role, at, end }) =>
      role === 'count' && (PEOPLE.test(text.slice(end)) || PEOPLE_BEFORE.test(text.slice(0, at))),
  );
  if (people && SPLIT.test(text)) {
    return people.value + (WITH.test(text.slice(0, people.at)) ? 1 : 0);
  }
  const part = PART_PAID.exec(text);
  if (!part) return countSharing(text) || (HALVES.test(text) ? 2 : 1);
  // My half of the gas, 48, is no part of 48.
  const isPart = sums.every(
    ({ role, at, end }) => role === 'paid' && (at > part.index || FOR_PART.test(text.slice(end))),
  );
  return isPart ? 1 : PARTS.indexOf((part[1] ?? part[2] ?? '').toLowerCase()) + 2;
}

const PART_OF = new RegExp(
  `\\b(?:${PART}|1/([2-5]))(?: of(?: the| an?| that| our)?| the) ?\\W?$`,
  'i',
);

/** Of how many parts of a sum one was meant: 4 for a quarter of the 200. */
export function partsOf(text: string, { at }: Figure): number {
  const [, name, digit] = PART_OF.exec(text.slice(0, at)) ?? [];
  return name ? PARTS.indexOf(name.toLowerCase()) + 2 : Number(digit ?? 1);
}

const REDUCED = /\bhalf[ -](?:price|off)\b|\ba (third|quarter) off\b|(\d+) ?(?:%|per ?cent) off\b/i;

/** What part of an old price was left to pay: half price, normally 14. */
export function partLeft(text: string): number {
  const [said, part, percent] = REDUCED.exec(text) ?? [];
  if (percent) return 1 - Number(percent) / 100;
  return said ? 1 - 1 / (PARTS.indexOf(part?.toLowerCase() ?? 'half') + 2) : 1;
}
