import { CN_DIGITS } from '../../src/understand/chineseNumbers.ts';
import type { Found } from './found.ts';
import { isSum, numberOf, numbersIn } from './numbers.ts';
import { countFor, countPeople, type Measure, measureOf, type ToldNumber } from './prices.ts';
import { COUNT_ALONE, type Role, roleOf } from './roles.ts';
import { HALVES, SHARED, sharersOf } from './shares.ts';
import { beginsWithTopic, type Topic, topicsIn, withoutNumberedNames } from './words.ts';

/** A sum of money that a text speaks of. */
export interface Sum extends Found {
  amount: number;
  /** The currency that was named; null for yuan, and empty for one that the ledger doesn't know. */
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

const cents = (amount: number) => Math.round(amount * 100) / 100;

/** Every number of a text that can be a sum of money, paid or not. */
export const amountsIn = (text: string): Sum[] =>
  numbersIn(withoutNumberedNames(text))
    .filter((number) => isSum(number) && !['count', 'name'].includes(roleOf(text, number)))
    .map(({ at, end, value, currency }) => ({ at, end, amount: value, currency, isTotal: false }));

/** What the fold over the numbers of a text knows of a sum. */
interface Told extends Sum {
  role: Role;
  /** What one costs, when the sum is for some of a kind, and what they are counted in. */
  price: number | null;
  measure: Measure | null;
  /** Whether it took the place of another sum. */
  isRevised: boolean;
}

/** The sums of money that were paid or came in. Numbers in any other role are left out. */
export function sumsIn(text: string): Sum[] {
  const numbers = numbersIn(withoutNumberedNames(text))
    .slice(0, MOST_NUMBERS)
    .map((number) => ({ ...number, role: roleOf(text, number) }));
  const sums: Told[] = [];
  for (const number of numbers) take(number, sums, numbers, text);
  const known = sums.filter(({ amount }) => amount >= 0.01 && amount <= MOST);
  const paid = known.filter(({ role }) => role !== 'aside');
  // 医保报了1200 tells of nothing else, and 原价400打八折 of 320.
  const isMine = paid.some(({ role }) => role === 'own');
  const meant = (paid.length > 0 ? paid : known.slice(-1))
    .filter(({ isTotal }) => !(isMine && isTotal))
    .map((sum) => reduced(sum, text));
  if (isNumbered(text, meant)) meant.shift();
  // 1200付了一半，600 has worked it out already.
  const [whole, half] = meant;
  const isHalved = meant.length === 2 && whole?.amount === 2 * (half?.amount ?? 0);
  if (isHalved && HALVES.test(text)) meant.shift();
  const isWorkedOut = isHalved || meant.some(({ role, isRevised }) => role === 'own' || isRevised);
  const sharers = isWorkedOut ? 1 : sharersOf(text, numbers);
  return meant.map(({ at, end, amount, currency, isTotal }) => ({
    at,
    end,
    amount: cents(amount / sharers),
    currency,
    isTotal,
    ...(sharers > 1 && { whole: amount }),
  }));
}

/** Adds a number to the sums before it, or lets it change what they come to. */
function take(number: ToldNumber, sums: Told[], numbers: readonly ToldNumber[], text: string) {
  const { at, end, value, currency, role } = number;
  const last = sums.findLast((sum) => sum.role !== 'aside');
  const between = text.slice(last?.end ?? 0, at);
  // 给了100找回65 is a spending of 35.
  if (role === 'change' && last) {
    last.amount = cents(last.amount - value);
    // 早点9块，给了20找了11 tells the same twice.
    if (sums.some((sum) => sum !== last && sum.amount === last.amount)) sums.pop();
  }
  if (last && TIMES.test(between)) {
    last.amount = cents(last.amount * value);
    last.end = end;
    return;
  }
  const full = sums.at(-1);
  if (role === 'off' && full && full.amount > value && !namesThing(text.slice(full.end, at))) {
    full.amount = cents(full.amount - value);
  }
  if (!isSum(number) || ['change', 'off', 'count', 'name'].includes(role)) return;

  const said = measureOf(text, number);
  // The 一斤 of 18一斤 5块4 belongs to the 18.
  const measure = said?.at === last?.measure?.at ? null : said;
  // 一杯13一杯16
  const isSameKind = measure && measure.name === last?.measure?.name && !namesThing(between);
  if (last && (isSameKind || isMore(text, last, at))) {
    last.amount = cents((isSameKind ? (last.price ?? 0) : last.amount) + value);
    last.price = last.amount;
    last.end = end;
    return;
  }
  // KTV198 六个人每人33
  const isPart = last && Math.round(last.amount / value) === countPeople(text, numbers);
  const isShare = measure?.name === '人' && (isPart || SHARED.test(text));
  const isForOne =
    !isShare &&
    (measure ? ['each', 'paid', 'later', 'aside'].includes(role) : role === 'each' && !said);
  const count = isForOne ? countFor(number, measure?.name ?? '', numbers, text) : 1;
  const sum: Told = {
    at,
    end,
    amount: cents(value * count),
    currency,
    isTotal: role === 'total',
    role,
    price: isForOne ? value : null,
    measure,
    isRevised: false,
  };
  if (last && (isShare || tellsAnew(last, sum, numbers, text))) {
    sum.isRevised = true;
    sums.splice(sums.indexOf(last), 1);
    // 卖了350，平台抽17.5，到手332.5
    const before = sums.at(-1);
    if (before && cents(before.amount - last.amount) === value) sums.pop();
  }
  sums.push(sum);
}

const namesThing = (text: string) => topicsIn(text, 'expense').length > 0;

const TIMES = /^\s*(?:[*×]|x|乘以?)\s*$/i;

const FOOD = /餐饮|买菜|零食饮品/;

/** Whether a sum is paid on top of the one before it: 煎饼8加肠2, 去25回来25, 工时费另收60. */
function isMore(text: string, last: Told, at: number): boolean {
  const between = text.slice(last.end, at);
  if (/(?:多给|[另加][收付摊])了?$/.test(between)) return true;
  const named = topicsIn(between, 'expense');
  if (/^\s*\+\s*$|回来?[也又还]?是?$/.test(between)) return named.length === 0;
  const isFood = ({ category }: Topic) => FOOD.test(category);
  return (
    EXTRA.test(between) &&
    named.every(isFood) &&
    topicsIn(text.slice(0, last.at), 'expense').every(isFood)
  );
}
const EXTRA = /加(?![油班氟工])了?[^，,\s]{0,5}$/;

const FILLERS = /^(?:[\s，,。花付交结给收扣了共的是我就对嗯啊记按来着吧]|each|so)*$/;
const HALF = /半[斤个只条碗份]/;

/** Whether a sum says anew what the thing before it cost: 打车预估35 结果41, 奶茶18两杯36. */
function tellsAnew(
  last: Told,
  { at, end, role, amount, price }: Told,
  numbers: readonly ToldNumber[],
  text: string,
): boolean {
  const between = text.slice(last.end, at);
  if (COUNT_ALONE.test(between)) return true;
  // 旧的卖了900 新的花了4299, 早上花了20 晚上花了30
  const isOther =
    /[卖退赚]了?$/.test(text.slice(0, last.at)) || (last.price === null && /\s{2}/.test(between));
  if (role === 'later' && (isOther || beginsWithTopic(text.slice(end)))) return false;
  // 早饭8 打车最后30 are two things, 充100话费 实付98 is one.
  if (['settled', 'own', 'later'].includes(role)) {
    const clause = between.split(/[\s，,。、；;]/).at(-1) ?? '';
    return !namesThing(clause) || /[扣抵减报]|[定订]金/.test(clause);
  }
  if (namesThing(between)) return false;
  // 九块 九块钱, 两只一只30 一共60
  const isWorkedOut = last.price !== null || price !== null;
  if (amount === last.amount)
    return (isWorkedOut && !between.includes('又')) || FILLERS.test(between);
  if (last.role === 'rough') return amount >= 0.8 * last.amount && amount < 2 * last.amount;
  // 5块一斤 三斤15, but not 面一碗18 饼子2.
  if (last.price === null) return false;
  const isCounted = numbers.some(
    (count) => count.role === 'count' && count.at >= last.end && count.at < at,
  );
  return HALF.test(between) || (amount >= last.price && (isCounted || FILLERS.test(between)));
}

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

const REDUCED = new RegExp(`打(?:了)?([\\d.]+|[${CN_DIGITS}]{1,2})折`);

/** What is left of an old price: 320 of 原价400打八折. */
function reduced(sum: Told, text: string): Told {
  const tenths = (sum.role === 'aside' && REDUCED.exec(text)?.[1]) || '10';
  const share = [...tenths.replace('.', '')].reduce((all, digit) => all * 10 + numberOf(digit), 0);
  return tenths === '10'
    ? sum
    : { ...sum, amount: cents(sum.amount * (share < 10 ? share / 10 : share / 100)) };
}
