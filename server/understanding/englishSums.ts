import { countFor, type Figure, isForOne, partsOf, sharersIn } from './englishPrices.ts';
import { isNamedBehind, maybeCount, relationOf, type Sentence } from './englishRelations.ts';
import { roleOf } from './englishRoles.ts';
import { without } from './found.ts';
import { numbersIn } from './numbers.ts';
import { MOST, MOST_NUMBERS, type Sum } from './sums.ts';
import { withoutNumberedNames } from './words.ts';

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
  const sums = known.map((price) => {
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
      off = value;
      continue;
    }
    const relation = last && role !== 'aside' ? relationOf(said, last, figure) : 'other';
    const addsUp = relation !== 'other' && isSumOf(value, prices);
    if (last && relation === 'anew' && !addsUp) {
      prices.splice(prices.indexOf(last), 1);
      // 3 cappuccino, 1.40 each · dinner for 4, 120
      const count = figures.find(({ at }) => at === last.at);
      if (count && (isForOne(text, figure) || maybeCount(text, last))) count.role = 'count';
    }
    if (relation !== 'part') {
      const isTotal = addsUp || (role === 'total' && prices.length > 0);
      prices.push({ ...figure, amount: value, off: role === 'settled' ? 0 : off, isTotal });
    } else if (last?.role === 'each') {
      // 89.50 each and I bought 2
      figure.role = 'count';
    }
  }
  return prices;
}

const TIMES = /^ ?(?:[x×*]|times) ?$/i;

/** Whether a number only changes what the sum before it comes to. */
function changes(last: Price, figure: Figure, said: Sentence): boolean {
  const { role, value, at } = figure;
  if (TIMES.test(said.text.slice(last.end, at))) last.amount = cents(last.amount * value);
  else if (role === 'off') last.off = value;
  else if (role === 'back' && value < last.amount) last.amount = cents(last.amount - value);
  else if (role === 'extra' && !isNamedBehind(said, figure)) {
    last.amount = cents(last.amount + value);
  } else return false;
  return true;
}

const isSumOf = (amount: number, prices: readonly Price[]) =>
  prices.length > 1 && cents(prices.reduce((all, price) => all + price.amount, 0)) === amount;
