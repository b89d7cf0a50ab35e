import { CN_NUMERALS } from '../../../src/understand/chineseNumbers.ts';

const SUM = `[¥￥$€£]?(?:\\d+(?:\\.\\d+)?|[${CN_NUMERALS}]+)`;

/** Somebody takes back what was said in the same breath, and names what it was about: 不对，买菜是53, no, taxi was 28. */
const SLIP = new RegExp(
  '[，,.。;；—\\s-](?:[哦啊噢呃哎，,]*(?:不对|不是(?=[，,\\s])|错了|[说讲搞弄]错了|等等|等一下)|\\b(?:no|sorry|oops|wait|actually|scratch that|correction|i mean|hang on)\\b)' +
    '(?:[，,.!。\\s—-]|应该|\\b(?:no|sorry|wait|actually|i mean)\\b)*' +
    `(?:the |my )?(?!${SUM})(?<name>[一-龥]{1,8}?|[a-z][a-z' ]*?)(?:应?该?是|改成|花了|\\s+(?:was|were|is|cost|should be|should have been))?\\s*(?<sum>${SUM})(?:块钱?|元)?[。.!！]*$`,
  'i',
);
/** Between a thing and what it cost. */
const PAID = '(?:费用?|[花用付交]了|钱|是|\\s|[:：-]|\\b(?:was|were|is|for|cost|at)\\b){0,4}';
/** Speaks of what is recorded already. */
const OF_ENTRY =
  /[记写输录填]|刚才|[那上]一?[笔条]|\b(?:logged|entered|recorded|typed|put|last)\b/i;

/**
 * A sentence with the sum that it puts right itself, in the place of that of the same name: 买菜53，本子12 for
 * 买菜35，本子12，不对，买菜是53. Null for all others.
 */
export function putRight(text: string): string | null {
  const slip = SLIP.exec(text);
  const { name = '', sum = '' } = slip?.groups ?? {};
  const before = text.slice(0, slip?.index);
  if (!name || OF_ENTRY.test(before)) return null;
  const wrong =
    new RegExp(`(?<=${name}${PAID})${SUM}`, 'i').exec(before) ??
    new RegExp(
      `${SUM}(?=(?:块钱?|元)?(?:[的买]| (?:for|on|in))? ?(?:(?:the|an?|my) )?${name})`,
      'i',
    ).exec(before);
  return wrong && before.slice(0, wrong.index) + sum + before.slice(wrong.index + wrong[0].length);
}
