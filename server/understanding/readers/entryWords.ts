import { type Found, without } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';

/** What leads from one entry to the next. */
export const LEAD = /^(?:[\s，,。；;、/+]|然后|还有|另外|and\b)+/;
/** Before a sum, these tell nothing of what was paid for: 打车花了38. A flower was bought: 买花38. */
export const PAYING =
  /(?:一共|总共)?(?:(?:花费?|付|用|交)了|(?<!^|[买卖送订鲜插养束朵支盆兰菜棉瑰合桂菊])花)(?=\s|$)|^花(?=\s+\S)/g;

/** Words from which the sum was taken out, without what only led to it. */
export const tellingWords = (words: string) =>
  words
    .replace(LEAD, '')
    // 上个月的水费, November's bill
    .replace(/^(?:的(?!士)|'s\b)/, '')
    .replace(PAYING, '')
    .replace(/(?:[原标吊定]牌?价|[一总]共)(?=\s|$)/g, '')
    .replace(/[\s，,。；;、¥￥$€£]+/g, ' ')
    .replace(/[(（]\s*[)）]/g, '')
    .replace(/[\s:：—–.@(（-]+$/, '')
    .trim();

const isNamed = (words: string) =>
  topicsIn(words, 'expense').length > 0 || topicsIn(words, 'income').length > 0;

/**
 * Words with blanks for what only tells how their sum came about: 烧烤 of 烧烤326，我自己就出了108. It is
 * known by the other amounts that it speaks of.
 */
export function withoutReckoning(words: string, others: readonly Found[]): string {
  if (others.length === 0) return words;
  const clauses = /[^，,。；;\s]+(?:\s[^，,。；;\s]+)*/g;
  const telling = others
    .reduce(without, words)
    .replace(clauses, (clause) => (isNamed(clause) ? clause : ' '.repeat(clause.length)));
  return isNamed(telling) ? telling : words;
}
