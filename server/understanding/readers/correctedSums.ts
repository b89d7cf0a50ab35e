import { amountsIn, type Sum } from '../sums/sums.ts';

const SIGN = '\\s*(?:[¥￥$€£₹]|\\br)?\\s*$';

/** Stands before what an entry has wrongly, a sum or a day: 不是38, 写成昨天. */
export const WRONG = new RegExp(
  `(?:${[
    // 不是 · 别写 · 记成了 · 从 · 原来是
    '[不毋][是止]|别[^，,。\\d]{0,4}|怎么[^，,。\\d]{0,4}|[^改换变调正转]成了?|[记写打输填录算][为到]了?',
    '从|原价?|(?:原[来先本]|之前)[^，,。\\d改应]{0,6}|账上还?是',
    "\\bnot?(?: on| be)?|n't|instead of|rather than|(?<!\\bbe |应该是 )\\bfrom|replace(?: the)?|used to (?:say|be)",
    '\\b(?:entered|logged|recorded|down|written) as|(?:logged|entered|recorded|put) (?:it )?(?:for|on)|(?<!(?:be|是) )dated|heard|under|showing',
  ].join('|')})${SIGN}`,
  'i',
);
/** The same where nothing tells it more clearly: 记了38, I typed 38. */
const SAID = new RegExp(
  `(?:${[
    '(?:[记写说打输填录]的?|刚才?)(?:是|了|成)?(?:一[张个份笔])?|[,.] (?:it )?was',
    '\\band (?:put|typed|wrote|entered|logged)',
    "\\b(?<!(?:can|could|would) )(?:i|you|we|it)(?:'d|'ve| have| had| was| got| went)?(?: \\w+)? (?:put|typed?|said|say|told|wrote|written|entered|logged|recorded|keyed|rounded|have|got|noted|down|in)\\b[^,.;\\d]*",
  ].join('|')})${SIGN}`,
  'i',
);
/** Behind a sum that only tells which entry is meant: 把169那笔改了, the 150 I noted, 300 should be 30. */
const MEANT =
  /^(?:的?[那这][笔条个单]|的?[改换变→]|的(?=[^，,。]*[改是])|是我[记写打输]|\s*->| (?:i|we|you)(?:'ve| had)? \w+\b(?! (?:it |as |at )*\d)|[^,.;\d]*\b(?:to|should|needs?)\b[^,.;\d]*\d)/i;
/** Before the sum that an entry should have, whatever is said behind it: it is 35, I typed it wrong. */
const RIGHT = /(?:\b(?:is|was|to|be)|改成|应该是)\s*[¥￥$€£₹]?$/i;

/** Before a sum by which an entry is out: 少记了5块. */
const OUT_BY =
  /(?:[多少][记写算打输说报]?了?个?|退了?我?|[减扣]掉|\b(?:(?:off|over|short) by|knock|add))\s*$/i;
/** Behind the price of one, where what all of them cost follows. */
const OF_ONE = /^ (?:each|apiece|per\b|an? (?:head|night|ticket|person)\b)/i;

/** How many times the wrong sum is the right one where only that was said: 记成了80，多打个零. */
const TENFOLD: readonly (readonly [RegExp, number])[] = [
  [/多[^，,。]{0,3}[零0]|extra zero|zero too many|(?:drop|lose) (?:a|the) zero/i, 0.1],
  [/[少漏][^，,。]{0,3}[零0]|(?:forgot|missed|missing) an? zero/i, 10],
];

/** 15欧元 is another sum than 15元. */
const isSame = (one: Sum, other: Sum) =>
  one.amount === other.amount && one.currency === other.currency;

/** The sum that an entry has wrongly, the one that it should have, and whether only the difference was said. */
export function correctedSums(text: string) {
  const all = amountsIn(text).filter(({ amount }) => amount > 0);
  const isDifference = ({ at }: { at: number }) => OUT_BY.test(text.slice(0, at));
  const sums = all.filter(
    (sum, i) =>
      !isDifference(sum) &&
      !(all[i + 1] && OF_ONE.test(text.slice(sum.end))) &&
      !all.slice(i + 1).some((later) => isSame(later, sum)),
  );
  const zeros = TENFOLD.find(([words]) => words.test(text))?.[1];
  const behind = (words: RegExp) => sums.find(({ at }) => words.test(text.slice(0, at)));
  const old =
    behind(WRONG) ??
    sums.find(({ at, end }) => MEANT.test(text.slice(end)) && !RIGHT.test(text.slice(0, at))) ??
    (sums.length > 1 || zeros ? behind(SAID) : undefined) ??
    (sums.length > 1 ? sums[0] : undefined);
  const right = sums.findLast((sum) => !old || !isSame(sum, old));
  return {
    old,
    right: old && !right && zeros ? { ...old, amount: old.amount * zeros } : right,
    isOnlyOut: sums.length === 0 && all.some(isDifference),
  };
}
