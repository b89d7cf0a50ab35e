import { accountIn } from '../words/accounts.ts';
import { type Found, without } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';

/** What leads from one entry to the next. */
export const LEAD =
  /^(?:[\s，,。；;、/+]|然后|还有|另外|其中|里(?:[头面]有?|有)|and\b|of (?:it|which|that|them)\b(?: (?:was|is|were|on|for))*)+/;
/** Before a sum, these tell nothing of what was paid for: 打车花了38. A flower was bought: 买花38. */
export const PAYING =
  /(?:一共|总共)?(?:(?:花费?|付|用|交)了|(?<!^|[买卖送订鲜插养束朵支盆兰菜棉瑰合桂菊]|爆米)花)(?=\s|$)|^花(?=\s+\S)/g;

/** Words from which the sum was taken out, without what only led to it. */
export const tellingWords = (words: string) =>
  words
    .replace(LEAD, '')
    .replace(/^(?:刚刚|刚才)/, '')
    // 上个月的水费, November's bill
    .replace(/^(?:的(?!士)|'s\b)/, '')
    .replace(PAYING, '')
    .replace(/(?:[原标吊定]牌?价|[一总]共|大概|大约|差不多)(?=\s|$)/g, '')
    .replace(/[\s，,。；;、¥￥$€£]+/g, ' ')
    .replace(/[(（]\s*[)）]/g, '')
    .replace(/[\s:：—–.@(（-]+$/, '')
    .trim();

const isNamed = (words: string) =>
  topicsIn(words, 'expense').length > 0 || topicsIn(words, 'income').length > 0;

/** Words without an account that may be mistaken for what was paid for, as in taxi 20, Visa; 饭卡12 has only that. */
export function withoutName(words: string, account: string | null): string {
  const rest = account ? words.replace(account, ' ') : words;
  return isNamed(rest) ? rest : words;
}

const CLAUSE = /[^，,。；;\s]+(?:\s[^，,。；;\s]+)*/g;

/** Words with blanks for some of their clauses, unless nothing else is left. */
function withoutClauses(
  words: string,
  isIdle: (clause: string, isFirst: boolean) => boolean,
): string {
  const start = words.search(/[^，,。；;\s]/);
  const rest = words.replace(CLAUSE, (clause, at: number) =>
    isIdle(clause, at === start) ? ' '.repeat(clause.length) : clause,
  );
  return /[a-z一-龥]/i.test(rest) ? rest : words;
}

/**
 * Words without what only tells how their sum came about: 烧烤 of 烧烤326，我自己就出了108. It is known by the
 * other amounts that they speak of.
 */
export const withoutReckoning = (words: string, others: readonly Found[]): string =>
  others.length > 0
    ? withoutClauses(others.reduce(without, words), (clause) => !isNamed(clause))
    : words;

/** More of them tell something beside the account, such as who was paid. */
const MOST_WORDS = 7;
const MOST_WORDS_FIRST = 2;

/** Whether a clause only names the account: 刷的招行卡. */
function isOfAccount(clause: string, account: string, most = MOST_WORDS): boolean {
  const rest = clause.replace(account, ' ');
  const count = rest.match(/[a-z']+|[一-龥]/gi)?.length ?? 0;
  return rest !== clause && count <= most && !isNamed(rest);
}

/** Words without a clause that only names the account: 吃饭 of 吃饭56，刷的招行卡. */
export const withoutAccount = (words: string, account: string | null): string =>
  account
    ? withoutClauses(words, (clause, isFirst) =>
        // 外婆微信转了一千 begins with who gave it.
        isOfAccount(clause, account, isFirst ? MOST_WORDS_FIRST : MOST_WORDS),
      )
    : words;

/** Whether a clause behind a sum tells no more than when and from where it was paid; days are blanks. */
export function tellsNothingNew(clause: string): boolean {
  if (!/[a-z一-龥]/i.test(clause)) return true;
  const account = accountIn(`  ${clause.trim()}`, 'income');
  return account !== null && isOfAccount(clause, account);
}
