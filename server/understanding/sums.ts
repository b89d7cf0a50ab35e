import type { Found } from './found.ts';
import { numbersIn, type SpokenNumber } from './numbers.ts';
import { COUNT_ALONE, type Role, roleOf } from './roles.ts';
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

const cents = (amount: number) => Math.round(amount * 100) / 100;

/** The sums of money that were paid or came in. Numbers in any other role are left out. */
export function sumsIn(text: string): Sum[] {
  const numbers = numbersIn(withoutNumberedNames(text)).map((number) => ({
    ...number,
    role: roleOf(text, number),
  }));
  const counts = numbers.filter(({ role }) => role === 'count');
  const sums: Sum[] = [];
  for (const number of numbers) {
    const { at, end, value, currency, role } = number;
    const last = sums.at(-1);
    // 给了100找回65 is a spending of 35.
    if (role === 'change' && last) last.amount = cents(last.amount - value);
    if (!isSum(number) || ['change', 'aside', 'count', 'name'].includes(role)) continue;
    if (last && isSameThing(text.slice(last.end, at), role)) sums.pop();
    const amount = cents(role === 'each' ? value * countFor(number, counts, text) : value);
    sums.push({ at, end, amount, currency, isTotal: role === 'total' });
  }
  const paid = sums.filter(({ amount }) => amount >= 0.01 && amount <= MOST);
  return isForTwo(text, numbers) ? paid.map(ownHalf) : paid;
}

const HALVES =
  /一人一半|一家一半|各[付出]?一半|对半|平分|half each|in half|50[/-]50|went halves|split (?:it )?(?:evenly|equally)/i;

/** Whether two share the bill, and nobody has worked out yet what that makes for one. */
const isForTwo = (text: string, numbers: readonly (SpokenNumber & { role: Role })[]) =>
  HALVES.test(text) && !numbers.some((number) => number.role === 'settled' && isSum(number));

const ownHalf = (sum: Sum): Sum => ({ ...sum, amount: cents(sum.amount / 2), whole: sum.amount });

/** Single numerals such as 三 only count money with a unit beside them. */
const isSum = ({ isMoney, isSpoken, at, end }: SpokenNumber) =>
  isMoney || !isSpoken || end - at > 1;

/** Whether a later sum tells anew what a thing cost: 打车预估35 结果41, 奶茶18两杯36. */
function isSameThing(between: string, role: Role): boolean {
  if (role !== 'settled') return COUNT_ALONE.test(between);
  // 早饭8 打车最后30 are two things.
  return !topicsIn(between, 'expense').some(({ isVague }) => !isVague);
}

/** How many were bought at a price for one: 3 for 5块一斤买了3斤, 1 where nothing tells. */
function countFor({ at, end }: Found, counts: readonly SpokenNumber[], text: string): number {
  const [, measure = text.slice(0, at).trimEnd().slice(-1)] =
    /^\s*[一每/](.)/.exec(text.slice(end, end + 4)) ?? [];
  const same = counts.filter((count) => text.startsWith(measure, count.end));
  return Math.max(
    1,
    ...same.map((count) => count.value + (text.startsWith('半', count.end + 1) ? 0.5 : 0)),
  );
}
