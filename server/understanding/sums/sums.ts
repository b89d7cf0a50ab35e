import { judge } from '../learnt/paid.ts';
import type { Found } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';
import { isPriceList } from './listed.ts';
import { cents, isAmount, isSum, numbersIn, type SpokenNumber } from './numbers.ts';
import { countFor, isOfEach, measureOf, packsFor, shareLeft, type ToldNumber } from './prices.ts';
import { isMore, lastClause, namesThing, type Told, tellsAnew } from './retold.ts';
import { roleOf } from './roles.ts';
import { SHARED, sharersOf } from './shares.ts';
import { namesOtherPart, withoutSteps } from './steps.ts';

/** A sum of money that a text speaks of. */
export interface Sum extends Found {
  amount: number;
  /** The currency that was named; null for yuan. */
  currency: string | null;
  /** Whether it is what several things cost together. */
  isTotal: boolean;
  /** The whole bill, when the amount is one's own share of it. */
  whole?: number;
}

/** Beyond it a number is one of a phone or an order. */
export const MOST = 99_999_999.99;

/** Each is weighed against the others, so a text of nothing but numbers would take long. */
export const MOST_NUMBERS = 40;

export const plainSum = ({ at, end, value, currency }: SpokenNumber): Sum => ({
  at,
  end,
  amount: value,
  currency,
  isTotal: false,
});

/** The numbers of a text, with what the words beside them say that they stand for. */
export const toldIn = (text: string): ToldNumber[] =>
  numbersIn(text)
    .slice(0, MOST_NUMBERS)
    .map((number) => ({ ...number, role: roleOf(text, number) }));

export const amountsIn = (text: string): Sum[] => toldIn(text).filter(isAmount).map(plainSum);

/** The sums of money that were paid or came in. Numbers in any other role are left out. */
export function sumsIn(text: string): Sum[] {
  const all = toldIn(text);
  // The 三 of 三明治 is none.
  const known = all.filter(isSum);
  if (isPriceList(text, known) || namesOtherPart(text, known)) return known.map(plainSum);
  const { paid: clear, numbers: told } = judge(text, all);
  if (clear?.every(({ value }) => value <= MOST)) return clear.map(plainSum);
  const numbers = withoutSteps(told, text);
  const sums: Told[] = [];
  for (const number of numbers) take(number, sums, numbers, text);
  const real = sums.filter(({ amount }) => amount >= 0.01 && amount <= MOST);
  const paid = real.filter(({ role }) => role !== 'aside');
  // 医保报了1200 tells of nothing else, and 原价400打八折 of 320.
  const isMine = paid.some(({ role }) => role === 'own');
  // Of 看病花了500，医保报了300 the 500 was paid at least.
  const likely = real.filter(({ at }) => all.find((number) => number.at === at)?.role !== 'aside');
  const meant = (paid.length > 0 ? paid : (likely.length > 0 ? likely : real).slice(-1))
    .filter(({ isTotal }) => !(isMine && isTotal))
    .map((sum) => reduced(sum, text));
  if (isNumbered(text, meant)) meant.shift();
  const isWorkedOut = meant.some(({ role, isRevised }) => role === 'own' || isRevised);
  const sharers = isWorkedOut ? 1 : sharersOf(text, numbers);
  return meant.map((sum) => ({
    at: sum.at,
    end: sum.end,
    amount: cents(sum.amount / sharers),
    currency: sum.currency,
    isTotal: isWhole(sum, meant, text),
    ...(sharers > 1 && { whole: sum.amount }),
  }));
}

/** Adds a number to the sums before it, or lets it change what they come to. */
function take(number: ToldNumber, sums: Told[], numbers: readonly ToldNumber[], text: string) {
  const { at, end, value, role } = number;
  const last = sums.findLast((sum) => sum.role !== 'aside');
  const between = text.slice(last?.end ?? 0, at);
  // 给了100找回65 is a spending of 35.
  if (role === 'change' && last) {
    last.amount = cents(last.amount - value);
  }
  if (last && TIMES.test(between)) {
    last.amount = cents(last.amount * value);
    last.end = end;
    return;
  }
  const full = sums.at(-1);
  // 押金退了1800，扣了200
  const isKept =
    /扣[了掉]?[^，,\s\d]{0,4}$/.test(between) && /[卖退]/.test(text.slice(0, last?.at));
  if (full && (role === 'off' || isKept)) {
    const isOfOther = !isKept && topicsIn(text.slice(full.end, at), 'expense').length > 0;
    // 付了18，有5块的券 tells what was paid already.
    const isPaid = /付了?$/.test(text.slice(0, full.at));
    if (full.amount > value && !isOfOther && !isPaid) full.amount = cents(full.amount - value);
    return;
  }
  if (!isSum(number) || ['change', 'off', 'count', 'name'].includes(role)) return;

  const sum = told(number, last, numbers, text);
  // 一杯13一杯16
  const isSameKind =
    sum.measure && sum.measure.name === last?.measure?.name && !namesThing(between);
  if (last && (isSameKind || isMore(text, last, number))) {
    last.amount = cents((isSameKind ? (last.price ?? 0) : last.amount) + value);
    last.price = last.amount;
    last.end = end;
    return;
  }
  if (last && tellsAnew(last, sum, text)) {
    sum.isRevised = true;
    sums.splice(sums.indexOf(last), 1);
  }
  sums.push(sum);
}

/** What a number comes to: the price of one times how many there are, or one's own part of a bill. */
function told(
  number: ToldNumber,
  last: Told | undefined,
  numbers: readonly ToldNumber[],
  text: string,
): Told {
  const { at, end, value, currency, role } = number;
  const said = measureOf(text, number);
  // The 一斤 of 18一斤 5块4 belongs to the 18.
  const measure = said?.at === last?.measure?.at ? null : said;
  const isRough = number.isRough || role === 'rough';
  const sum = { at, end, currency, isTotal: role === 'total', measure, isRough, isRevised: false };
  const isShare =
    SHARED.test(text) && (measure?.name === '人' || /我[只转交给]?了?$/.test(text.slice(0, at)));
  if (isShare || role === 'own') return { ...sum, amount: value, role: 'own', price: null };

  const isForOne = measure
    ? ['each', 'paid', 'later', 'aside'].includes(role)
    : (role === 'each' && !said) || isOfEach(text, number, numbers);
  const count = isForOne
    ? countFor(number, measure?.name ?? '', numbers, text)
    : packsFor(number, numbers, text);
  return { ...sum, amount: cents(value * count), role, price: isForOne ? value : null };
}

const sumOf = (sums: readonly Told[]) => cents(sums.reduce((all, { amount }) => all + amount, 0));

/** Whether a sum is what the others come to: 今天花了130，吃饭80，打车50. */
function isWhole(sum: Told, sums: readonly Told[], text: string): boolean {
  const at = sums.indexOf(sum);
  const [before, behind] = [sums.slice(0, at), sums.slice(at + 1)];
  const lead = text.slice(before.at(-1)?.end ?? 0, sum.at);
  const isNamed = namesThing(lastClause(lead));
  const isMadeUp = [before, behind].some((parts) => sumOf(parts) === sum.amount);
  // 买菜20 打车一共35, 葱三把一共9块 香菜两块: it is for one of them alone.
  if (sum.isTotal) return isMadeUp || (behind.length === 0 && (before.length === 0 || !isNamed));
  const isAtEnd = before.length === 0 || behind.length === 0;
  // 上午80，下午120，晚上200
  const isOfOtherTime = before.length > 0 && /\s{2}/.test(lead);
  const [rest = ''] = text.slice(sum.end).split(/[\s，,。、；;]/);
  return isMadeUp && isAtEnd && sums.length > 2 && !isOfOtherTime && !isNamed && !namesThing(rest);
}

const TIMES = /^\s*(?:[*×]|x|乘以?)\s*$/i;

/** Whether the first of two numbers belongs to what follows it: 302热水器坏了，修了260. */
function isNumbered(text: string, [first, last, more]: readonly Sum[]): boolean {
  if (!first || !last || more || first.at > 0 || !/^\d+$/.test(text.slice(0, first.end)))
    return false;
  const between = text.slice(first.end, last.at);
  const lastPart = between.split(/[\s，,、；;和]/).at(-1) ?? '';
  return (
    text.trimEnd().length === last.end &&
    topicsIn(lastPart, 'expense').every(({ isVague }) => isVague)
  );
}

/** 200的油卡打九五折 */
const REDUCED_BEHIND = /^(?:的[^\d，,。\s]+)?打[^\s，]{1,4}折/;

/** What is left of an old price: 320 of 原价400打八折. */
function reduced(sum: Told, text: string): Told {
  const isOld = sum.role === 'aside' || REDUCED_BEHIND.test(text.slice(sum.end));
  return isOld ? { ...sum, amount: cents(sum.amount * shareLeft(text)) } : sum;
}
