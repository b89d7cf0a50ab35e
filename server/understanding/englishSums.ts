import { countFor, type Figure, isForOne, partsOf, sharersIn } from './englishPrices.ts';
import { namesSeveral, namesThing, roleOf } from './englishRoles.ts';
import { without } from './found.ts';
import { numbersIn } from './numbers.ts';
import { MOST, MOST_NUMBERS, type Sum } from './sums.ts';
import { topicsIn, withoutNumberedNames } from './words.ts';

interface Price extends Figure {
  amount: number;
  /** What a coupon takes off, unless it is said what was paid in the end. */
  off: number;
  isTotal: boolean;
}

const cents = (amount: number) => Math.round(amount * 100) / 100;

/** The sums of money of an English sentence that were paid or came in. */
export function englishSumsIn(text: string): Sum[] {
  const figures: Figure[] = numbersIn(withoutNumberedNames(text))
    // The readers' own wording has numerals in it, and phone numbers are no sums.
    .filter(({ isSpoken, value }) => !isSpoken && value <= MOST)
    .slice(0, MOST_NUMBERS)
    .map((number) => ({ ...number, role: roleOf(text, number) }));
  const prices = pricesAmong(figures, text);
  const paid = prices.filter(({ role }) => role !== 'aside');
  const known = paid.length > 0 ? paid : prices.slice(-1);
  const isWorkedOut = known.some(({ role }) => role === 'settled' || role === 'each');
  const sharers = isWorkedOut ? 1 : sharersIn(text, figures);
  return known.map((price) => {
    const whole = cents(price.amount * countFor(text, price, figures) - price.off);
    const parts = partsOf(text, price);
    const shares = parts > 1 ? parts : sharers;
    return {
      at: price.at,
      end: price.end,
      amount: cents(whole / shares),
      currency: price.currency,
      isTotal: price.isTotal,
      ...(shares > 1 && { whole }),
    };
  });
}

const TIMES = /^ ?(?:[x×*]|times) ?$/i;

/** The sums that a sentence tells of; other numbers change what they come to. */
function pricesAmong(figures: readonly Figure[], text: string): Price[] {
  /** Without any numbers, so that what is left between two of them tells what is new. */
  const words = figures.reduce(without, text);
  const prices: Price[] = [];
  let off = 0;
  for (const [i, figure] of figures.entries()) {
    const { role, value, at } = figure;
    const last = prices.findLast((price) => price.role !== 'aside');
    const isLast = i === figures.length - 1;
    if (last?.at === figures[i - 1]?.at && TIMES.test(text.slice(last?.end, at))) {
      if (last) last.amount = cents(last.amount * value);
    } else if (role === 'off' && (last || !isLast)) {
      if (last) last.off = value;
      else off = value;
    } else if (last && role === 'back' && value < last.amount) {
      last.amount = cents(last.amount - value);
    } else if (last && role === 'extra' && !isNamedBehind(words, figure)) {
      last.amount = cents(last.amount + value);
    } else if (role !== 'name' && role !== 'count') {
      const relation = last && role !== 'aside' ? relationOf(text, words, last, figure) : 'other';
      const addsUp = relation !== 'other' && isSumOf(value, prices);
      // 89.50 each and I bought 2 · 3 cappuccino, 1.40 each
      if (relation === 'part' && last?.role === 'each') figure.role = 'count';
      if (relation === 'anew' && last && isForOne(text, figure)) {
        const count = figures.find((each) => each.at === last.at);
        if (count) count.role = 'count';
      }
      if (relation === 'anew' && last && !addsUp) prices.splice(prices.indexOf(last), 1);
      if (relation !== 'part') {
        const isTotal = addsUp || (role === 'total' && prices.length > 0);
        prices.push({ ...figure, amount: value, off: role === 'settled' ? 0 : off, isTotal });
      }
    }
  }
  return prices;
}

const isSumOf = (amount: number, prices: readonly Price[]) =>
  prices.length > 1 && cents(prices.reduce((all, price) => all + price.amount, 0)) === amount;

const BREAK = /[,;:!?/+&\n]|不是|\.(?!\d)|\b(?:and|then|plus|but)\b/i;

/** Whether it is said behind a sum what it was paid for. */
function isNamedBehind(words: string, { end }: Figure): boolean {
  const [tail = ''] = words.slice(end).split(BREAK);
  return /^\s*(?:for|on|at|in|to|from) /.test(tail) && namesThing(tail);
}

/** Before a sum that says anew what the thing before it cost. */
const ANEW =
  /\b(?:but|paid|pays?|put|left|gave(?: him| her| them)?|got it|got them|was|were|is|for|at|now|became)\s*\W?\s*$|花了\s*$/i;
/** Behind about how much it was: thirty-odd, well 33.40. */
const ROUGH = /^[\s-]*(?:and )?(?:something|odd|ish|change)\b/;
/** Behind what cost something: 12 for lunch. */
const COMPLEMENT = /^\s*(?:for|on|at|in|to|from)\s/;
/** Before what was surely a sum. */
const PRICED = /(?:\b(?:for|paid|spent|cost|was)|花了)\W*$/i;
/** A number below it may tell how many. */
const FEW = 20;

/** What a sum is beside the one before it. */
type Relation =
  /** For something that wasn't named before. */
  | 'other'
  /** For nothing that is named: 12, 9 and 15. */
  | 'more'
  /** For the same, which it tells anew: those jeans were 80 but I got them for 55. */
  | 'anew'
  /** No sum but a part of what was said: 900 for a Vespa 125. */
  | 'part';

function relationOf(text: string, words: string, last: Figure, sum: Figure): Relation {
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
  if (namesThing(lead) && !isUnknown) return 'other';
  const thing = /^ [a-z]+/i.exec(words.slice(sum.end))?.[0] ?? '';
  if (sum.role !== 'settled' && (isNamed || (!isNamedFirst && namesThing(thing)))) return 'other';

  const isFew = sum.value <= FEW && weight(text, sum) === 1 && !/\banother\s*$/.test(between);
  // 89.50 each and I bought 2 · 7 pounds for 4
  if (isFew && last.role === 'each' && sum.role === 'paid') return 'part';
  if (isFew && heavier < 0 && /^\s*for\s*$/.test(between)) return 'part';
  if (sum.role === 'settled' || sum.role === 'total') return 'anew';
  if (isForOne(text, sum) || ANEW.test(between)) return 'anew';
  if (heavier > 0) {
    const isMore = PRICED.test(text.slice(0, last.at)) && /\b(?:and|then)\b/.test(between);
    return isMore ? 'more' : 'anew';
  }
  if (heavier < 0 && isFew) return 'part';
  // 3 phone bill 22 · dinner for 4, 120
  const isCount = weight(text, last) === 1 && last.value <= FEW;
  const isForSeveral = isCount && / for $/.test(text.slice(0, last.at));
  const isDirect = !isNamedFirst && namesThing(own) && !COMPLEMENT.test(own);
  return rest.length === 0 || isForSeveral || (isCount && isDirect) ? 'anew' : 'more';
}

const weight = (text: string, { isMoney, at, end }: Figure) =>
  isMoney || /\.\d\d/.test(text.slice(at, end)) ? 2 : 1;
