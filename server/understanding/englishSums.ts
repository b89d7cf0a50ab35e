import { namesSeveral, namesThing, type Role, roleOf } from './englishRoles.ts';
import { without } from './found.ts';
import { numbersIn, type SpokenNumber } from './numbers.ts';
import { MOST, MOST_NUMBERS, type Sum } from './sums.ts';
import { topicsIn, withoutNumberedNames } from './words.ts';

interface Figure extends SpokenNumber {
  role: Role;
  /** What it came to, as far as it is a sum. */
  amount: number;
  /** What a coupon takes off, unless it is said what was paid in the end. */
  off: number;
}

const cents = (amount: number) => Math.round(amount * 100) / 100;
const TIMES = /^ ?(?:[x×*]|times) ?$/i;

/** The sums of money of an English sentence that were paid or came in. */
export function englishSumsIn(text: string): Sum[] {
  const figures: Figure[] = numbersIn(withoutNumberedNames(text))
    // The readers' own wording has numerals in it, and phone numbers are no sums.
    .filter(({ isSpoken, value }) => !isSpoken && value <= MOST)
    .slice(0, MOST_NUMBERS)
    .map((number) => ({ ...number, role: roleOf(text, number), amount: number.value, off: 0 }));
  /** Without any numbers, so that what is left between two of them tells what is new. */
  const words = figures.reduce(without, text);
  const sums: Figure[] = [];
  let off = 0;
  for (const [i, figure] of figures.entries()) {
    const { role, value, at } = figure;
    const last = sums.findLast((sum) => sum.role !== 'aside');
    if (last && last === figures[i - 1] && TIMES.test(text.slice(last.end, at))) {
      last.amount = cents(last.amount * value);
    } else if (role === 'off' && (last || i < figures.length - 1)) {
      if (last) last.off = value;
      else off = value;
    } else if (last && role === 'back' && value < last.amount) {
      last.amount = cents(last.amount - value);
    } else if (last && role === 'extra' && !isNamedBehind(words, figure)) {
      last.amount = cents(last.amount + value);
    } else if (role !== 'name' && role !== 'count') {
      const relation = last && role !== 'aside' ? relationOf(text, words, last, figure) : 'new';
      if (relation === 'part') {
        // 89.50 each and I bought 2
        if (last?.role === 'each') figure.role = 'count';
        continue;
      }
      if (last && relation === 'anew' && !isSumOf(value, sums)) {
        // 3 cappuccino, 1.40 each
        if (isForOne(text, figure)) last.role = 'count';
        sums.splice(sums.indexOf(last), 1);
      }
      if (role !== 'settled') figure.off = off;
      sums.push(figure);
    }
  }
  for (const sum of sums) sum.amount = cents(sum.amount * countFor(text, sum, figures) - sum.off);
  const paid = sums.filter(({ role }) => role !== 'aside');
  const known = paid.length > 0 ? paid : sums.slice(-1);
  const shares = known.some(({ role }) => role === 'settled' || role === 'each')
    ? 1
    : sharersIn(text, figures);
  return known.map(({ at, end, amount, currency, role }, i) => ({
    at,
    end,
    amount: cents(amount / shares),
    currency,
    isTotal: i > 0 && (role === 'total' || isSumOf(amount, known.slice(0, i))),
    ...(shares > 1 && { whole: amount }),
  }));
}

const isSumOf = (amount: number, sums: readonly Figure[]) =>
  sums.length > 1 && cents(sums.reduce((all, sum) => all + sum.amount, 0)) === amount;

const BREAK = /[,;:!?/+&\n]|不是|\.(?!\d)|\b(?:and|then|plus|but)\b/i;
/** Before a sum that says anew what the thing before it cost. */
const ANEW =
  /\b(?:but|paid|put|left|gave(?: him| her| them)?|got it|got them|was|were|is|for|at|now|became)\s*\W?\s*$|花了\s*$/i;

/** Whether it is said behind a sum what it was paid for. */
function isNamedBehind(words: string, { end }: Figure): boolean {
  const [tail = ''] = words.slice(end).split(BREAK);
  return /^\s*(?:for|on|at|in|to|from) /.test(tail) && namesThing(tail);
}

/** Behind what cost something: 12 for lunch. */
const COMPLEMENT = /^\s*(?:for|on|at|in|to|from)\s/;
/** Behind about how much it was: thirty-odd, well 33.40. */
const ROUGH = /^[\s-]*(?:and )?(?:something|odd|ish|change)\b/;
/** Before what was surely a sum. */
const PRICED = /(?:\b(?:for|paid|spent|cost|was)|花了)\W*$/i;
/** A number below it may tell how many. */
const FEW = 20;

/**
 * What a sum is beside the one before it: for something new, for the same anew (those jeans were 80
 * but I got them for 55), or only a part of what was said (900 for a Vespa 125).
 */
function relationOf(
  text: string,
  words: string,
  last: Figure,
  sum: Figure,
): 'new' | 'anew' | 'part' {
  const between = words.slice(last.end, sum.at);
  if (ROUGH.test(between) && sum.value >= last.value && sum.value < 1.5 * last.value) return 'anew';
  const [own = '', ...rest] = between.split(BREAK);
  const heavier = weight(text, sum) - weight(text, last);
  const isOwn = rest.length === 0 && COMPLEMENT.test(own) && heavier <= 0;
  const isNamed = isNamedBehind(words, sum);
  // 900 for a Vespa 125 · 20 on 20 cigarettes
  if (isOwn && !isNamed && (namesThing(own) || namesSeveral(text.slice(sum.end)))) return 'part';

  const isNamedFirst = namesThing(words.slice(0, last.at));
  const lead = rest.length > 0 ? rest.join(' ') : isNamedFirst && !COMPLEMENT.test(own) ? own : '';
  const isUnknown = rest.length === 0 && heavier > 0 && topicsIn(lead, 'expense').length === 0;
  if (namesThing(lead) && !isUnknown) return 'new';
  const thing = /^ [a-z]+/i.exec(words.slice(sum.end))?.[0] ?? '';
  if (sum.role !== 'settled' && (isNamed || (!isNamedFirst && namesThing(thing)))) return 'new';

  const isFew = sum.value <= FEW && weight(text, sum) === 1 && !/\banother\s*$/.test(between);
  // 89.50 each and I bought 2 · 7 pounds for 4
  if (
    isFew &&
    ((last.role === 'each' && sum.role === 'paid') || (heavier < 0 && /^\s*for\s*$/.test(between)))
  )
    return 'part';
  if (sum.role === 'settled' || sum.role === 'total') return 'anew';
  if (isForOne(text, sum) || ANEW.test(between)) return 'anew';
  if (heavier > 0)
    return PRICED.test(text.slice(0, last.at)) && /\b(?:and|then)\b/.test(between) ? 'new' : 'anew';
  if (heavier < 0 && isFew) return 'part';
  // 3 phone bill 22 · dinner for 4, 120
  const isCount = weight(text, last) === 1 && last.value <= FEW;
  const isDirect = namesThing(own) && !COMPLEMENT.test(own);
  const isForSeveral = isCount && / for $/.test(text.slice(0, last.at));
  return rest.length === 0 || isForSeveral || (isCount && !isNamedFirst && isDirect)
    ? 'anew'
    : 'new';
}

const weight = (text: string, { isMoney, at, end }: Figure) =>
  isMoney || /\.\d\d/.test(text.slice(at, end)) ? 2 : 1;

const isForOne = (text: string, { role, at }: Figure) =>
  role === 'each' || / at\W*$/.test(text.slice(0, at));

/** How many were bought at a price for one: 4 donuts at $1.75. */
function countFor(text: string, sum: Figure, figures: readonly Figure[]): number {
  const counts = figures.filter(({ role, value }) => role === 'count' && value <= 100);
  if (!isForOne(text, sum)) return 1;
  if (sum.role !== 'each' && !counts.some(({ at }) => at < sum.at)) return 1;
  const measure = /^ ?(?:an?|per|the|every|one) ([a-z]+)/i.exec(text.slice(sum.end))?.[1];
  const same = counts.find(({ end }) => measure && text.slice(end).trimStart().startsWith(measure));
  if (measure && /^(?:month|year|week|day|hour|night)/.test(measure)) return same?.value ?? 1;
  const count = same ?? counts.findLast(({ at }) => at < sum.at) ?? counts[0];
  return count?.value ?? (/\b(?:both|twice|each way)\b/i.test(text) ? 2 : 1);
}

const SPLIT = /\b(?:split|shared?|sharing|divided?|between)\b/i;
const HALVES =
  /\bhalf each|in half|halves|halved|\b50[/-]50|down the middle|split (?:it )?(?:evenly|equally)|(?:花了|pays?|gave (?:him|her|them)|owe|put in|给了我) half|half办完了|my half of|\d[^,;]* split (?:it )?with (?!\d)/i;

/** Among how many the bill was split. */
function sharersIn(text: string, figures: readonly Figure[]): number {
  const people = figures.find(
    ({ role, at, end }) =>
      role === 'count' &&
      (/^ ?(?:ways|of us|people|persons?)\b/.test(text.slice(end)) ||
        /\b(?:split|we were)\D{0,8}$/.test(text.slice(0, at))),
  );
  if (people && SPLIT.test(text)) return people.value;
  return HALVES.test(text) ? 2 : 1;
}
