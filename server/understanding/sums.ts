import { CN_DIGITS } from '../../src/understand/chineseNumbers.ts';
import type { Found } from './found.ts';
import { numberOf, numbersIn, type SpokenNumber } from './numbers.ts';
import { COUNT_ALONE, measureOf, type Role, roleOf } from './roles.ts';
import { topicsIn, withoutNumberedNames } from './words.ts';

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
const MOST = 99_999_999.99;

/** Each is weighed against the others, so a text of nothing but numbers would take long. */
const MOST_NUMBERS = 40;

const cents = (amount: number) => Math.round(amount * 100) / 100;

/** Every number of a text that can be a sum of money, paid or not. */
export const amountsIn = (text: string): Sum[] =>
  numbersIn(withoutNumberedNames(text))
    .filter((number) => isSum(number) && !['count', 'name'].includes(roleOf(text, number)))
    .map(({ at, end, value, currency }) => ({ at, end, amount: value, currency, isTotal: false }));

/** The sums of money that were paid or came in. Numbers in any other role are left out. */
export function sumsIn(text: string): Sum[] {
  const numbers = numbersIn(withoutNumberedNames(text))
    .slice(0, MOST_NUMBERS)
    .map((number) => ({ ...number, role: roleOf(text, number) }));
  const sums: (Sum & { role: Role })[] = [];
  for (const number of numbers) {
    const { at, end, value, currency, role } = number;
    const last = sums.findLast((sum) => sum.role !== 'aside');
    // 给了100找回65 is a spending of 35.
    if (role === 'change' && last) {
      last.amount = cents(last.amount - value);
      // 早点9块，给了20找了11 tells the same twice.
      if (sums.some((sum) => sum !== last && sum.amount === last.amount)) sums.pop();
    }
    if (last && TIMES.test(text.slice(last.end, at))) {
      last.amount = cents(last.amount * value);
      last.end = end;
      continue;
    }
    if (!isSum(number) || ['change', 'count', 'name'].includes(role)) continue;
    if (last && tellsAnew(last.role, role, text.slice(last.end, at))) {
      sums.splice(sums.indexOf(last), 1);
    }
    const isForOne = ['each', 'paid', 'later'].includes(role) && measureOf(text, number) !== null;
    const amount = cents(
      isForOne || role === 'each' ? value * countFor(number, numbers, text) : value,
    );
    sums.push({ at, end, amount, currency, isTotal: role === 'total', role });
  }
  const known = sums.filter(({ amount }) => amount >= 0.01 && amount <= MOST);
  const paid = known.filter(({ role }) => role !== 'aside');
  // 医保报了1200 tells of nothing else, and 原价400打八折 of 320.
  const meant = paid.length > 0 ? paid : known.slice(-1).map((sum) => reduced(sum, text));
  if (isNumbered(text, meant)) meant.shift();
  // 1200付了一半，600 has worked it out already.
  const [whole, half] = meant;
  if (HALVES.test(text) && meant.length === 2 && whole?.amount === 2 * (half?.amount ?? 0)) {
    meant.shift();
  } else if (isForTwo(text, numbers)) {
    return meant.map(ownHalf).map(({ role, ...sum }) => sum);
  }
  return meant.map(({ role, ...sum }) => sum);
}

const namesThing = (text: string) => topicsIn(text, 'expense').some(({ isVague }) => !isVague);

/** A measure with which a clause ends. */
const ENDS = /^\s*.{1,2}(?:[\s，,。]|$)/;
const TIMES = /^\s*(?:[*×]|x|乘以?)\s*$/i;

/** Whether the first of two numbers belongs to what follows it: 302热水器坏了，修了260. */
function isNumbered(text: string, [first, last, more]: readonly Sum[]): boolean {
  if (!first || !last || more || first.at > 0 || !/^\d+$/.test(text.slice(0, first.end)))
    return false;
  const between = text.slice(first.end, last.at);
  const lastPart = between.split(/[\s，,、；;和]/).at(-1) ?? '';
  return text.trimEnd().length === last.end && !namesThing(lastPart);
}

const HALVES =
  /一人一半|一家一半|各[付出]?一半|对半|平分|付了?一半|half each|in half|50[/-]50|went halves|split (?:it )?(?:evenly|equally)/i;

/** Whether two share the bill, and nobody has worked out yet what that makes for one. */
const isForTwo = (text: string, numbers: readonly (SpokenNumber & { role: Role })[]) =>
  HALVES.test(text) && !numbers.some((number) => number.role === 'settled' && isSum(number));

const REDUCED = new RegExp(`打(?:了)?([\\d.]+|[${CN_DIGITS}]{1,2})折`);
function reduced<S extends Sum>(sum: S, text: string): S {
  const tenths = REDUCED.exec(text)?.[1] ?? '10';
  const share = [...tenths.replace('.', '')].reduce((all, digit) => all * 10 + numberOf(digit), 0);
  return tenths === '10'
    ? sum
    : { ...sum, amount: cents(sum.amount * (share < 10 ? share / 10 : share / 100)) };
}

const ownHalf = <S extends Sum>(sum: S): S => ({
  ...sum,
  amount: cents(sum.amount / 2),
  whole: sum.amount,
});

/** Single numerals such as 三 only count money with a unit beside them. */
const isSum = ({ isMoney, isSpoken, at, end }: SpokenNumber) =>
  isMoney || !isSpoken || end - at > 1;

/** Whether a sum says anew what the thing before it cost: 打车预估35 结果41, 奶茶18两杯36. */
function tellsAnew(before: Role, role: Role, between: string): boolean {
  if (role === 'settled' || COUNT_ALONE.test(between)) return true;
  // 早饭8 打车最后30 are two things.
  return !namesThing(between) && (role === 'later' || (before === 'each' && role === 'paid'));
}

/** How many were bought at a price for one: 3 for 5块一斤买了3斤, 1 where nothing tells. */
function countFor(
  price: SpokenNumber,
  numbers: readonly (SpokenNumber & { role: Role })[],
  text: string,
): number {
  const measure = measureOf(text, price) ?? '';
  // Of 西红柿两斤8块 排骨一斤42 the 两斤 belongs to the other price, of 一根2块 两根 豆浆3块 to this one.
  const isOther = ({ role, at }: { role: Role; at: number }) => role !== 'count' && at !== price.at;
  const isNear = (count: SpokenNumber) =>
    count.at < price.at
      ? !numbers.some((each) => isOther(each) && each.at > count.at && each.at < price.at)
      : ENDS.test(text.slice(count.end, count.end + 4)) ||
        !numbers.some((each) => isOther(each) && each.at > count.at);
  const isSame = ({ end }: SpokenNumber) => {
    const behind = text.slice(end, end + 10).trimStart();
    return (
      !/^(?:ways|people)/.test(behind) &&
      [behind, behind.replace(/^个/, '')].some((words) => words.startsWith(measure))
    );
  };
  const counts = numbers.filter((each) => each.role === 'count' && isNear(each) && isSame(each));
  const half = ({ end }: SpokenNumber) =>
    text.startsWith(`${measure}半`, end) && text[end + 2] !== '价' ? 0.5 : 0;
  return Math.max(1, ...counts.map((count) => count.value + half(count)));
}
