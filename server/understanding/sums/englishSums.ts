import { judge } from '../learnt/paid.ts';
import { without } from '../words/found.ts';
import { type Figure, figuresIn, maybeCount, startsThing } from './englishFigures.ts';
import { countFor, isForOne, partLeft, partsOf, sharersIn } from './englishPrices.ts';
import { isNamedBehind, relationOf, type Sentence } from './englishRelations.ts';
import { isPercent } from './englishRoles.ts';
import { isPriceList } from './listed.ts';
import { cents } from './numbers.ts';
import { plainSum, type Sum } from './sums.ts';

interface Price extends Figure {
  /** What it comes to, or what one does where it is the price of one. */
  amount: number;
  /** What a tip adds, or a coupon takes off. */
  more: number;
  /** What is left of it after a discount of so many percent. */
  part: number;
  isTotal: boolean;
  /** Whether nothing is named that it was paid for but what the sum before it was. */
  isMore: boolean;
}

/**
 * The sums of money of an English sentence that were paid or came in. The currency that is named once
 * holds for all: coffee $5, bagel 3.
 */
export function englishSumsIn(text: string): Sum[] {
  const sums = sumsPaid(text);
  const [currency, another] = new Set(sums.flatMap((sum) => sum.currency ?? []));
  const isOne = currency && !another && !/[¥￥元]|\b(?:yuan|rmb|cny|kuai)\b/i.test(text);
  return isOne ? sums.map((sum) => ({ ...sum, currency })) : sums;
}

function sumsPaid(text: string): Sum[] {
  const all = figuresIn(text);
  const { paid: clear, numbers: figures } = judge(text, all);
  // Of dinner 120 three ways the 120 is clear, and one's own part still to be worked out.
  const isClear = clear && sharersIn(text, all, clear) === 1;
  const plain = isPriceList(text, all) ? all : isClear && clear;
  if (plain) return plain.map((figure) => plainSum({ ...figure, at: figure.signAt }));
  const prices = pricesAmong(figures, text);
  const paid = prices.filter(({ role }) => role !== 'aside');
  // Groceries 80 but 15 of that was for my sister
  const wholes = prices.filter(({ end }) => !IS_PART.test(text.slice(end)));
  const known = paid.length > 0 ? paid : (wholes.length > 0 ? wholes : prices).slice(-1);
  const isWorkedOut = known.some(
    ({ role, end }) => /settled|own|each/.test(role) && !WITH_TIP.test(text.slice(end)),
  );
  const sharers = isWorkedOut ? 1 : sharersIn(text, figures, known);
  const sums = known.map((price) => {
    const full = (price.amount * countFor(text, price, figures) + price.more) * price.part;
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

/** What it came to may still be shared: 210 with tip, my brother paid half. */
const WITH_TIP = /^ with (?:the )?(?:tip|tax|vat|gst|service)\b/i;
const IS_PART = /^ of (?:it|which|that|them|those)\b/i;

/** The sums that a sentence tells of; other numbers change what they come to. */
function pricesAmong(figures: readonly Figure[], text: string): Price[] {
  const said = { text, words: figures.reduce(without, text) };
  const prices: Price[] = [];
  for (const [i, figure] of figures.entries()) {
    const { role, value } = figure;
    const paid = prices.findLast((price) => price.role !== 'aside');
    // A voucher is taken off a price, whatever that seems to be.
    const last = paid ?? (role === 'off' ? prices.at(-1) : undefined);
    const told = toldOf(prices, figures.slice(0, i));
    if ((last && changes(last, figure, said, told)) || role === 'name' || role === 'count')
      continue;
    // Had 5 off, so the pizza was 17
    if (isPercent(text, figure) || (role === 'off' && i < figures.length - 1)) continue;
    const relation = last && role !== 'aside' ? relationOf(said, last, figure, told) : 'other';
    if (last && relation === 'part') {
      last.currency ??= figure.currency;
      continue;
    }
    const addsUp = relation !== 'other' && isTotalOf(figure, prices);
    const price = {
      ...figure,
      amount: value,
      more: 0,
      part: 1,
      isTotal: addsUp || (role === 'total' && prices.length > 0),
      isMore: relation === 'more',
    };
    if (last && relation === 'anew' && !addsUp) takePlace(price, last, prices, figures, text);
    prices.push(price);
  }
  const areApart = prices.some(({ isTotal }) => isTotal) || /\bboth\b/i.test(text);
  return areApart ? prices : joined(prices, text);
}

/** Puts a price into the place of the one before it for the same thing. */
function takePlace(
  price: Price,
  last: Price,
  prices: Price[],
  figures: readonly Figure[],
  text: string,
) {
  // He said 90, then 110, in the end it was 134.
  const first = prices.findLastIndex(({ at, isMore }) => at <= last.at && !isMore);
  prices.splice(first, prices.indexOf(last) - first + 1);
  // Sold it for 300, they kept 30, so 270
  const before = prices.at(-1);
  if (before && cents(before.amount - last.amount) === price.amount) prices.pop();
  price.currency ??= last.currency;
  // 3 cappuccino, 1.40 each · dinner for 4, 120
  const count = figures.find(({ at }) => at === last.at);
  if (count && (isForOne(text, price) || maybeCount(text, last))) count.role = 'count';
  // Dinner with three friends 68, 17 each
  if (price.role === 'each' && price.value < last.value) price.role = 'own';
  // He wanted five hundred, I got it for four.
  if (price.value < 10 && last.value >= 100 && last.value % 100 === 0) price.amount *= 100;
}

const JOINED = /^,? ?(?:(?:and|then|plus|[&+]) )?\D?$/i;

/** Sums for one kind of thing are one: two records, 24 and 31. */
function joined(prices: readonly Price[], text: string): Price[] {
  const all: Price[] = [];
  for (const price of prices) {
    const last = all.at(-1);
    if (last && price.isMore && JOINED.test(text.slice(last.end, price.at))) {
      last.amount = cents(last.amount + price.amount);
      last.end = price.end;
    } else all.push(price);
  }
  return all;
}

/** 4 x 12 · 12 a day x 4 */
const TIMES = /^(?: (?:an?|per|each|pp)(?: [a-z]+)?)? ?(?:[x×*]|times) ?$/i;

/** Before what came back, of which nothing was spent. */
const DEPOSIT = /\bdeposit\b.*\bgot\b/i;

/** Whether a number only changes what the sum before it comes to. */
function changes(last: Price, figure: Figure, said: Sentence, told: readonly Figure[]): boolean {
  const { role, value, at, signAt } = figure;
  if (TIMES.test(said.text.slice(last.end, signAt))) {
    last.amount = cents(last.amount * value);
    last.value = last.amount;
    last.role = 'paid';
    last.currency ??= figure.currency;
    last.end = figure.end;
  } else if (isPercent(said.text, figure) && /off|extra/.test(role)) {
    last.part = 1 + (role === 'off' ? -value : value) / 100;
  } else if (role === 'off') {
    last.more = -value;
    if (last.role === 'aside') last.role = 'paid';
  } else if (role === 'back' && value < last.amount && !DEPOSIT.test(said.text.slice(0, at)))
    last.amount = priceFor(value, told) ?? cents(last.amount - value);
  else if (role === 'extra' && !isNamedBehind(said, figure) && !startsThing(said.text, figure))
    last.more += value;
  else return false;
  return true;
}

/** The price that left some change, where both it and what was handed over were told: lunch 36, paid with 50, 14 change. */
const priceFor = (change: number, told: readonly Figure[]) =>
  told.find((price) => told.some(({ value }) => value === cents(price.value + change)))?.value;

/** The numbers that were told of the thing that was named last. */
function toldOf(prices: readonly Price[], figures: readonly Figure[]): Figure[] {
  const things = prices.filter(({ role, isMore }) => role !== 'aside' && !isMore);
  const from = things.at(-2)?.end ?? 0;
  return figures.filter(({ at, role }) => at >= from && role !== 'name');
}

/** Whether a sum is what all the things before it cost together: bread 3, milk 2, so 5. */
function isTotalOf({ role, value }: Figure, prices: readonly Price[]): boolean {
  const paid = prices.filter((price) => price.role !== 'aside');
  const all = cents(paid.reduce((sum, { amount, more }) => sum + amount + more, 0));
  return paid.length > 1 && (value === all || (role === 'settled' && value > all));
}
