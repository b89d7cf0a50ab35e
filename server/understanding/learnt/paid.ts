import { isSum, type SpokenNumber } from '../sums/numbers.ts';
import { topicsIn } from '../words/words.ts';
import { classifier } from './classifier.ts';

/** What a number is to what was paid or came in: that sum itself, a part of its reckoning, or neither. */
export const NUMBERS = ['paid', 'reckoned', 'other'] as const;

/** A number, with what the words right beside it say that it stands for. */
interface Told extends SpokenNumber {
  role: string;
}

const WORD = /[a-z']+|[一-龥]|[^\w\s一-龥]|\d[\d.,]*/gi;
const wordsOf = (text: string) =>
  (text.toLowerCase().match(WORD) ?? []).map((word) => (/^\d/.test(word) ? '0' : word));
const isBreak = (word: string) => /^[^\w一-龥]$/.test(word);

const pairs = (words: readonly string[], side: string) =>
  words.flatMap((word, i) => [`${side}${word}`, `${side}${words[i - 1] ?? '^'} ${word}`]);
const runs = (words: readonly string[], side: string) =>
  words.map((_, i) => `${side}${words.slice(0, i + 1).join(' ')}`);

/** How much another number is than one, roughly. */
function sizeBeside(value: number, other: number | undefined): string {
  if (other === undefined) return 'none';
  if (other === value) return 'same';
  const isFar = Math.max(other, value) > 5 * Math.min(other, value);
  return `${isFar ? 'much ' : ''}${other > value ? 'more' : 'less'}`;
}

/** As far as each word beside a number counts by its place. */
const NEAR = 4;

/**
 * The pieces by which numbers that were paid are told from others: the words around each, what lies
 * between it and its neighbours, which of them is larger, and what the words beside it say.
 * `things` are the topics of the text.
 */
export function piecesOfNumber(
  text: string,
  numbers: readonly Told[],
  number: Told,
  things = topicsIn(text, 'expense'),
): string[] {
  const { at, end, value, role, isMoney } = number;
  const i = numbers.indexOf(number);
  const [last, next] = [numbers[i - 1], numbers[i + 1]];
  const [before, behind] = [wordsOf(text.slice(0, at)), wordsOf(text.slice(end))];
  const [left, right] = [before.slice(-NEAR).toReversed(), behind.slice(0, NEAR)];
  const clauseBefore = before.slice(before.findLastIndex(isBreak) + 1);
  const clauseEnd = behind.findIndex(isBreak);
  const clauseBehind = clauseEnd < 0 ? behind : behind.slice(0, clauseEnd);

  const from = last?.end ?? 0;
  const to = next?.at ?? text.length;
  const toLast = last ? wordsOf(text.slice(from, at)) : [];
  const toNext = next ? wordsOf(text.slice(end, to)) : [];
  const thingsBefore = Math.min(2, things.filter((it) => it.at >= from && it.end <= at).length);
  const thingsBehind = Math.min(2, things.filter((it) => it.at >= end && it.end <= to).length);
  const [thanLast, thanNext] = [sizeBeside(value, last?.value), sizeBeside(value, next?.value)];
  const digits = Math.min(6, Math.floor(Math.log10(value + 1)));
  const shape = `${digits}${Number.isInteger(value) ? '' : '.'}${isMoney ? '$' : ''}`;
  return [
    `role ${role}`,
    `role ${role} ${shape}`,
    `role ${role} ${thanLast} ${thanNext}`,
    `role ${role} of ${Math.min(numbers.length, 4)}`,
    `roles ${last?.role} ${role} ${next?.role}`,
    `roles ${last?.role} ${role} ${next?.role} ${thingsBefore} ${thingsBehind}`,
    `shape ${shape}`,
    `size ${thanLast} ${thanNext}`,
    `size ${thanLast}, things ${thingsBefore}`,
    `size, things ${thingsBehind}, ${thanNext}`,
    `things ${thingsBefore} ${thingsBehind}`,
    `<${left[0]} ${role}`,
    `>${right[0]} ${role}`,
    `<${left[0]}>${right[0]}`,
    `<${left[1]} ${left[0]}>${right[0]}`,
    `<${left[0]}>${right[0]} ${right[1]}`,
    ...runs(left, '<'),
    ...runs(right, '>'),
    ...left.map((word, place) => `<${place} ${word}`),
    ...right.map((word, place) => `>${place} ${word}`),
    ...pairs(clauseBefore, '['),
    ...pairs(clauseBehind, ']'),
    ...pairs(before, '{'),
    ...pairs(behind, '}'),
    ...pairs(toLast, '('),
    ...pairs(toNext, ')'),
    ...toLast.map((word) => `${thanLast}(${word}`),
    ...toNext.map((word) => `${thanNext})${word}`),
  ];
}

const classify = classifier('numbers', NUMBERS);

/** What a number of a text can be, the likeliest first. */
export const likelyPaid = (...asked: Parameters<typeof piecesOfNumber>) =>
  classify(piecesOfNumber(...asked));

/** From here on all numbers of a sentence are taken for what they seem, and rules have no say. */
const SURE = 0.8;
/** The same for those that seem to change others, which rules read well. */
const SURER = 0.95;
/** From here on a number that looks like a sum to the rules is none. */
const LIKELY = 0.5;
/** Roles that rules give to whatever has no clear sign of another. */
const UNSURE = ['paid', 'later', 'settled', 'rough'];

/** Behind wages, before what was kept of them: both count, as 工资6800，扣了社保500 names no sum that was left. */
const KEPT_OF =
  /^(?:块钱?|元)?[，,\s]*[^\d，,\s]{0,3}扣[了掉][^\d，,]*\d[\d.]*(?:块钱?|元)?[。.!！]*$/;

/** Roles of numbers from which mostly another is worked out: plus 3 tip, minus a voucher of 5, 两杯各12. */
const CHANGING = ['extra', 'off', 'each', 'total'];

/**
 * The numbers of a text, where those that were hardly paid stand aside; and the paid ones alone, if
 * that is clear of each number.
 */
export function judge<Number extends Told>(text: string, told: readonly Number[]) {
  const sums = told.filter(isSum);
  // A single one is the sum, whatever it looks like.
  const things = sums.length < 2 ? [] : topicsIn(text, 'expense');
  const judged = sums.length < 2 ? [] : sums.map((sum) => likelyPaid(text, sums, sum, things));
  const is = (i: number, wanted: (typeof NUMBERS)[number], likelihood: number) =>
    judged[i]?.some((it) => it.is === wanted && it.likelihood >= likelihood) ?? false;
  const least = ({ role }: Told) => (CHANGING.includes(role) ? SURER : SURE);
  const paid = sums.filter((sum, i) => is(i, 'paid', least(sum)));
  const others = sums.filter((sum, i) => is(i, 'other', least(sum)));
  const isClear = paid.length + others.length === sums.length;
  const tellsWhatWasKept = sums.some(({ end }) => KEPT_OF.test(text.slice(end)));
  return {
    paid: paid.length > 0 && isClear ? paid : null,
    numbers: told.map((number) =>
      UNSURE.includes(number.role) && is(sums.indexOf(number), 'other', LIKELY) && !tellsWhatWasKept
        ? { ...number, role: 'aside' as const }
        : number,
    ),
  };
}
