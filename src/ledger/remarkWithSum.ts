import { readSum } from '../core/money';

/** A number that is no part of a day or a time. */
const NUMBER = /(?<![\d.:/-])\d+(?:,\d{3})*(?:\.\d+)?(?![\d:/-]|[年月日号点])/g;

/** A remark that names the sum of its entry names the new one; any other stays as it is. */
export function remarkWithSum(remark: string, before: number, after: number): string {
  const sums = [...remark.matchAll(NUMBER)].filter(([number]) => readSum(number) === before);
  const [sum, another] = sums;
  if (!sum || another || !(after > 0)) return remark;
  const written = Number.isInteger(after) ? after : after.toFixed(2);
  return remark.slice(0, sum.index) + written + remark.slice(sum.index + sum[0].length);
}

/**
 * An entry of 给两个孩子每人20, ¥40, where each is to get another sum; null where its remark doesn't tell how
 * many they are.
 */
export function withSumForEach(remark: string, total: number, each: number) {
  const before = [...remark.matchAll(NUMBER)]
    .map(([number]) => readSum(number))
    .find((sum) => total > sum && Number.isInteger(total / sum));
  return before
    ? { amount: (total / before) * each, remark: remarkWithSum(remark, before, each) }
    : null;
}
