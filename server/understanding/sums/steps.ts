import { topicsIn } from '../words/words.ts';
import { cents, isAmount, type SpokenNumber } from './numbers.ts';
import { measureOf, SPANS, shareLeft, type ToldNumber } from './prices.ts';
import { lastClause, namesThing } from './retold.ts';
import { isShareOf } from './shares.ts';

/** Between a sum and what is left of it: 平台抽17.5, 医保报了86, 扣手续费24.6. */
const TAKEN_OFF = /[扣抽减抵报折省免退找贴补除税净剩落]|刨去|优惠|便宜|手续费|成本|到手|实[收得际]/;

const ROUND_TRIP = /来回|往返/;

/** How many there are of what has a price: 3 for 三斤, 6 for 半年. */
const countsIn = (numbers: readonly ToldNumber[], text: string) =>
  [
    ...numbers.filter(({ role }) => role === 'count').map(({ value }) => value),
    ...SPANS.filter(([, span]) => new RegExp(span).test(text)).map(([, , count]) => count),
    ROUND_TRIP.test(text) ? 2 : 1,
  ].filter((count) => count > 1);

/** Behind it a bill is told in parts: 超市花了168，其中猫粮48. */
const IN_PARTS = /其中|里[头面]有|包括/;

/** Whether two sums are a whole and a part of it that belongs elsewhere: 超市花了100，其中酒30. */
export function namesOtherPart(text: string, [whole, part, more]: readonly SpokenNumber[]) {
  if (!whole || !part || more || part.value >= whole.value) return false;
  const from = text.search(IN_PARTS);
  if (from < whole.end || from > part.at) return false;
  const [ofWhole, ofPart] = [text.slice(0, from), text.slice(from)].map((words) =>
    topicsIn(words, 'expense').map(({ category }) => category),
  );
  if (!ofWhole?.length || !ofPart?.length) return false;
  // Interest and fees belong to what they are paid for.
  return !ofPart.some((category) => category === '其他支出' || ofWhole.includes(category));
}

/**
 * The same numbers, where those from which another one was worked out, or that explain it, are no
 * sums of their own: 卖了350，平台抽17.5，到手332.5 · 停车一个月300，半年1800 · 5张票300，每张60
 */
export function withoutSteps(numbers: readonly ToldNumber[], text: string): ToldNumber[] {
  const counts = countsIn(numbers, text);
  const isTimes = (one: ToldNumber, all: ToldNumber) =>
    counts.some((count) => cents(one.value * count) === all.value);
  const left = shareLeft(text);

  /** The numbers that lead to a sum or explain it, of itself and the two before it. */
  function stepsAt(sum: ToldNumber, last: ToldNumber, first?: ToldNumber): ToldNumber[] {
    const between = text.slice(last.end, sum.at);
    const clause = lastClause(between);
    // 做头发380，会员打八折304
    const isLeft = left < 1 && cents(last.value * left) === sum.value;
    if (isLeft && (/折|半价/.test(between) || !namesThing(between))) return [last];
    if (topicsIn(clause, 'expense').length > 0) return [];
    if (isShareOf(last, sum, numbers, text)) {
      sum.role = 'own';
      return [last];
    }
    if (measureOf(text, sum) && isTimes(sum, last)) return [sum];
    if (isTimes(last, sum) && !namesThing(clause)) return [last];
    // 早点9块，给了20找了11
    if (sum.role === 'change' && first?.value === cents(last.value - sum.value)) return [last, sum];
    // 带了500，买药180，还剩320 tells what was left, 挣了500，油钱80，剩420 what was earned.
    const isRest = first && sum.value === cents(first.value - last.value) && first.role !== 'aside';
    const isTaken = last.role === 'aside' || TAKEN_OFF.test(text.slice(first?.end, sum.at));
    return isRest && isTaken ? [first, last] : [];
  }

  const told = numbers.map((number) => ({ ...number }));
  const amounts = told.filter(isAmount);
  const setAside = (steps: readonly ToldNumber[]) => {
    for (const step of steps) step.role = 'aside';
  };
  const parts = text.search(IN_PARTS);
  if (amounts.some(({ at }) => at < parts)) setAside(amounts.filter(({ at }) => at > parts));
  for (const [i, sum] of amounts.entries()) {
    const [last, first] = amounts.slice(0, i).toReversed();
    if (last) setAside(stepsAt(sum, last, first));
  }
  return told;
}
