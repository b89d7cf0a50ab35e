import { without } from '../words/found.ts';
import { type Figure, figuresIn, maybeCount } from './englishFigures.ts';
import { countFor, isForOne, partLeft, partsOf, sharersIn } from './englishPrices.ts';
import { isNamedBehind, relationOf, type Sentence } from './englishRelations.ts';
import { isPercent } from './englishRoles.ts';
import { cents } from './numbers.ts';
import type { Sum } from './sums.ts';

interface Price extends Figure {
  amount: number;
  /** What a coupon takes off and a tip adds, unless it is said what was paid in the end. */
  off: number;
  isTotal: boolean;
  /** Whether nothing is named that it was paid for but what the sum before it was. */
  isMore: boolean;
}

/** The sums of money of an English sentence that were paid or came in. */
export function englishSumsIn(text: string, sentence: string): Sum[] {
  const figures = figuresIn(text, sentence);
  const prices = pricesAmong(figures, text);
  const paid = prices.filter(({ role }) => role !== 'aside');
  const known = paid.length > 0 ? paid : prices.slice(-1);
  const isWorkedOut = known.some(({ role }) => role === 'settled' || role === 'each');
  const sharers = isWorkedOut ? 1 : sharersIn(text, figures, known);
  const sums = known.map((price) => {
    const full = price.amount * countFor(text, price, figures) - price.off;
    const whole = cents(paid.length > 0 ? full : full * partLeft(text));
    const parts = partsOf(text, price);
    const shares = parts > 1 ? parts : sharers;
    return {
      at: price.signAt,
      end: price.end,
      amount: cents(whole / shares),
      currency: price.currency,
      isTotal: price.isTotal,
      ...(shares > 1 && { whole }),
    };
  });
  return sums.filter(({ amount }) => amount > 0);
}

/** The sums that a sentence tells of; other numbers change what they come to. */
function pricesAmong(figures: readonly Figure[], text: string): Price[] {
  const said = { text, words: figures.reduce(without, text) };
  const prices: Price[] = [];
  let off = 0;
  for (const [i, figure] of figures.entries()) {
    const { role, value } = figure;
    const last = prices.findLast((price) => price.role !== 'aside');
    if ((last && changes(last, figure, said)) || role === 'name' || role === 'count') continue;
    if (role === 'off' && i < figures.length - 1) {
      if (!isPercent(text, figure)) off = value;
      continue;
    }
    const relation =
      last && role !== 'aside'
        ? relationOf(said, last, figure, toldOf(prices, figures.slice(0, i)))
        : 'other';
    const addsUp = relation !== 'other' && isSumOf(value, prices);
    if (last && relation === 'anew' && !addsUp) {
      // He said 90, then 110, in the end it was 134.
      const first = prices.findLastIndex((price) => price.at <= last.at && !price.isMore);
      prices.splice(first, prices.indexOf(last) - first + 1);
      // 3 cappuccino, 1.40 each · dinner for 4, 120
      const count = figures.find(({ at }) => at === last.at);
      if (count && (isForOne(text, figure) || maybeCount(text, last))) count.role = 'count';
    }
    if (relation !== 'part') {
      const isTotal = addsUp || (role === 'total' && prices.length > 0);
      const isMore = relation === 'more';
      const currency = figure.currency ?? (relation === 'anew' ? (last?.currency ?? null) : null);
      prices.push({
        ...figure,
        currency,
        amount: value,
        off: role === 'settled' || role === 'total' ? 0 : off,
        isTotal,
        isMore,
      });
    } else if (last) {
      last.currency ??= figure.currency;
      // 89.50 each and I bought 2
      if (last.role === 'each' && last.value !== value) figure.role = 'count';
    }
  }
  return prices.some(({ isTotal }) => isTotal)
    ? prices
    : /\bboth\b/i.test(text)
      ? prices
      : joined(prices, text);
}

const LIST = /\b(?:and|plus)\b|[&+]/i;
const JOINED = /^,? ?(?:(?:and|then|plus|[&+]) )?\D?$/i;

/** Sums for one kind of thing are one: two records, 24 and 31. */
function joined(prices: readonly Price[], text: string): Price[] {
  const all: Price[] = [];
  for (const price of prices) {
    const last = all.at(-1);
    const isOneKind =
      last && (last.amount === price.amount || !LIST.test(text.slice(all.at(-2)?.end, last.at)));
    if (isOneKind && price.isMore && JOINED.test(text.slice(last.end, price.at))) {
      last.amount = cents(last.amount + price.amount);
      last.end = price.end;
    } else all.push(price);
  }
  return all;
}

const TIMES = /^ ?(?:[x×*]|times) ?$/i;

/** The meal was 92, Priya covered 40, I paid the rest. */
const REST = /\b(?:rest|left)办完了\W*$/;
/** Before what came back, but of nothing that was paid: bus 20 there, 25 back. */
const APART = /\bwon\b|^ ?(?:there|going|go)\b/i;

/** Whether a number only changes what the sum before it comes to. */
function changes(last: Price, figure: Figure, said: Sentence): boolean {
  const { role, at, signAt } = figure;
  const value = isPercent(said.text, figure) ? (last.amount * figure.value) / 100 : figure.value;
  if (TIMES.test(said.text.slice(last.end, signAt))) {
    last.amount = cents(last.amount * value);
    last.currency ??= figure.currency;
    last.end = figure.end;
  } else if (role === 'off') last.off = value;
  else if (REST.test(said.text) && value < last.amount) last.amount = cents(last.amount - value);
  else if (role === 'back' && value < last.amount && !APART.test(said.text.slice(last.end, at)))
    last.amount = cents(last.amount - value);
  else if (role === 'extra' && !isNamedBehind(said, figure)) last.off -= value;
  else return false;
  return true;
}

/** The numbers that were told of the thing that was named last. */
function toldOf(prices: readonly Price[], figures: readonly Figure[]): number[] {
  const things = prices.filter(({ role, isMore }) => role !== 'aside' && !isMore);
  const from = things.at(-2)?.end ?? 0;
  return figures.filter(({ at, role }) => at >= from && role !== 'name').map(({ value }) => value);
}

const isSumOf = (amount: number, prices: readonly Price[]) =>
  prices.length > 1 && cents(prices.reduce((all, price) => all + price.amount, 0)) === amount;
