import { isChinese } from '../../../src/understand/traditional.ts';
import type { Line } from '../line.ts';
import { anyOf, PARTNER } from '../words/people.ts';
import { topicsIn } from '../words/words.ts';
import { ASKS_FOR, comparedPeople, nameIn, relativeIn, strangerIn } from './askedPeople.ts';

const ME = new RegExp(
  `(?<![${ASKS_FOR}])我(?!俩(?!月)|[们家国爸妈哥姐弟妹爷奶老媳爱对]|想[知看问查]|[要来]?[问看查]|[和跟与])`,
);
const I = /(?<!\b(?:can|could|may|should|shall) )\bi\b(?! (?:want|need|wonder|would|just))/i;

/** What is my biggest expense, but not what my dog costs. */
const MINE =
  /\bmy (?:(?:own|total|overall|biggest|largest|monthly) )*(?:spend(?:ing)?|expenses?|income|earnings|purchases?|outgoings)\b/i;

/** Whose money a question is about: that of who asks, of the partner or of a member; null for that of all. */
export function whoseMoney(line: Line): string | null {
  const { text, people } = line;
  if (comparedPeople(line).length > 0 || strangerIn(line)) return null;
  const names = anyOf(people, PARTNER);
  if (isChinese(text)) {
    const other = new RegExp(
      `(?<![${ASKS_FOR}])(?:我们?家?)?(?<who>${names})(?![的子儿说]|[和跟与]我)`,
      'i',
    );
    const who = other.exec(text)?.groups?.who ?? relativeIn(line);
    return who ?? (ME.test(text) ? '我' : null);
  }
  const other = new RegExp(
    `(?<!\\b(?:for|to|on|with|from|by|at|give|gave|given|tell|and) (?:my |our |the )?)\\b(?<who>${names})\\b(?!'| and i\\b)`,
    'i',
  );
  const who = other.exec(text)?.groups?.who ?? relativeIn(line) ?? nameIn(text);
  const isMine = MINE.test(text) || I.test(text);
  return who ?? (isMine && !/\b(?:we|our|and i)\b/i.test(text) ? 'me' : null);
}

/** A question without the words for whose money it is about, also where that is 我和老公. */
export function withoutWho(line: Line): string {
  const who = whoseMoney(line);
  const names = anyOf(line.people, PARTNER);
  const both = `我[和跟与](?:${names})|(?:${names})[和跟与]我|(?:my )?(?:${names}) and i\\b`;
  const words = [...comparedPeople(line), strangerIn(line)].reduce<string>(
    (rest, name) => (name ? rest.replace(name, ' ') : rest),
    line.timeless,
  );
  return words.replace(
    new RegExp(`${both}${who ? `|(?<![a-z])(?:my |our )?${who}(?![a-z])` : ''}`, 'i'),
    ' ',
  );
}

const CAME_IN =
  /收入|进账|进项|入账|到账|[挣赚]|收[了到]|进了(?![货口]|多少货)|收.{0,2}多少|卖[了得].*多少|发[了]?多少(?:工资|奖金)|给(?:了|过)?(?:我们?|咱们?|家里).*多少|\b(?:income(?! tax)|earn(?:ed|ings)?|revenue|takings|c[ao]me in|coming in|c[ao]me (?:back )?from|pulled in|fetch(?:ed)?|g[ia]ven? us|(?:i|we|he|she|they|wife|husband|partner|mum|dad) (?:ever |already )?g[eo]t(?:ting)? paid|g[eo]t (?:back )?(?:for|from)|br(?:ing|ought) in|got paid|pa(?:id|ys?) (?:me|us)|received|sell|sold|sales|tips|pension|dividends?)\b|how much .*\bma[kd]e\b/i;
const WENT_OUT =
  /支|花|付|开销|用[掉了]|\b(?:spen[dt]|spending|expenses?|cost|(?:went|go(?:es)?|going) out|outgoings|paid for|got through|blew|burn(?:t|ed|ing)?)\b/i;

/** Whether what came in is held against what was spent: 进账和开销各多少, did we earn more than we spent. */
export const asksForBoth = ({ text }: Pick<Line, 'text'>) =>
  (CAME_IN.test(text) && WENT_OUT.test(text)) ||
  /收支|结余|盈余|入不敷出|赚.{0,4}亏|[入进]账.*出账|\bmoney in\b.*\bout\b|\bup or down\b|工资.*剩|\b(?:salary|wages?|pay)\b.*\bleft\b|\bin the (?:black|red)\b|\bbr(?:ea|o)k(?:en)? even\b/i.test(
    text,
  );

/** Whether a question is about what came in, and not about both; 工资 says so by itself. */
export function asksForIncome({ text, said, timeless }: Line): boolean {
  const isOnlyEarned =
    topicsIn(timeless, 'income').length > 0 && topicsIn(timeless, 'expense').length === 0;
  // is rent more than half of what I earn
  if (
    /占.*(?:收入|工资)|\b(?:half|third|quarter|per ?cent(?:age)?|share|%) of (?:(?:what|my|our|the|all|i|we) )+(?:earn|make|income|salary|wages?|pay)\b/i.test(
      text,
    )
  ) {
    return false;
  }
  const isAsked = CAME_IN.test(text) || said.includes('收入多少') || isOnlyEarned;
  return isAsked && !WENT_OUT.test(text);
}
