import { topicsIn } from '../words/words.ts';
import { cents, isSum } from './numbers.ts';
import { measureOf, SPANS, shareLeft, type ToldNumber } from './prices.ts';
import { lastClause, namesThing } from './retold.ts';
import { countSharers } from './shares.ts';

/** Between a sum and what is left of it: 平台抽17.5, 医保报了86, 扣手续费24.6. */
const TAKEN_OFF = /[扣抽减抵报折省免退找贴补]|刨去|优惠|便宜|手续费|成本/;

const isAmount = (number: ToldNumber) =>
  isSum(number) && number.role !== 'count' && number.role !== 'name';

const ROUND_TRIP = /来回|往返/;

/** How many there are of what has a price: 3 for 三斤, 6 for 半年. */
const countsIn = (numbers: readonly ToldNumber[], text: string) =>
  [
    ...numbers.filter(({ role }) => role === 'count').map(({ value }) => value),
    ...SPANS.filter(([, span]) => new RegExp(span).test(text)).map(([, , count]) => count),
    ROUND_TRIP.test(text) ? 2 : 1,
  ].filter((count) => count > 1);

/**
 * The same numbers, where those from which another one was worked out, or that explain it, are no
 * sums of their own: 卖了350，平台抽17.5，到手332.5 · 停车一个月300，半年1800 · 5张票300，每张60
 */
export function withoutSteps(numbers: readonly ToldNumber[], text: string): ToldNumber[] {
  const counts = countsIn(numbers, text);
  const isTimes = (one: ToldNumber, all: ToldNumber) =>
    counts.some((count) => cents(one.value * count) === all.value);
  const sharers = countSharers(text, numbers);
  const left = shareLeft(text);

  const told = numbers.map((number) => ({ ...number }));
  const amounts = told.filter(isAmount);
  const setAside = (...steps: ToldNumber[]) => {
    for (const step of steps) step.role = 'aside';
  };
  // 超市花了168，其中猫粮48
  const parts = text.search(/其中|里[头面]有|包括/);
  if (amounts.some(({ at }) => at < parts)) setAside(...amounts.filter(({ at }) => at > parts));
  for (const [i, sum] of amounts.entries()) {
    const [last, first] = amounts.slice(0, i).toReversed();
    if (!last) continue;
    const between = text.slice(last.end, sum.at);
    // 做头发380，会员打八折304
    const isLeft = left < 1 && cents(last.value * left) === sum.value;
    if (isLeft && (/折|半价/.test(between) || !namesThing(between))) setAside(last);
    const clause = lastClause(between);
    if (topicsIn(clause, 'expense').length > 0) continue;
    const isChange = sum.role === 'change' && first?.value === cents(last.value - sum.value);
    const isRest = first && sum.value === cents(first.value - last.value);
    if (sharers > 1 && Math.abs(last.value / sharers - sum.value) < 1) {
      setAside(last);
      sum.role = 'own';
    } else if (measureOf(text, sum) && isTimes(sum, last)) setAside(sum);
    else if (isTimes(last, sum) && !namesThing(clause)) setAside(last);
    // 早点9块，给了20找了11
    else if (isChange) setAside(last, sum);
    else if (isRest && TAKEN_OFF.test(text.slice(first.end, sum.at))) setAside(first, last);
  }
  return told;
}
