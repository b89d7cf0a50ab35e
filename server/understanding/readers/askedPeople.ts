import { isChinese } from '../../../src/understand/traditional.ts';
import type { Line } from '../line.ts';
import { anyOf, FAMILY, PARTNER } from '../words/people.ts';

/** Somebody who is called by a name that the family may not know: what did Tom spend. */
const BY_NAME =
  /\b[Dd]id (?!Santa\b)(?<did>[A-Z][a-z]+) (?:spend|buy|blow|earn|splash|fork)\b|\b[Hh]a[sd] (?<has>[A-Z][a-z]+) (?:spent|bought|blown|earned|got through)\b|(?:^|\b(?:show|see|is|was|are|were|on|of) )(?<whose>[A-Z][a-z]+)(?:'s|’s) (?:spending|expenses|income|earnings|purchases|share|total)\b/;
export const nameIn = (text: string) => {
  const { did, has, whose } = BY_NAME.exec(text)?.groups ?? {};
  return did ?? has ?? whose ?? null;
};

/** Who asks for the answer, not about whose money: 帮我查一下, 我想知道. */
export const ASKS_FOR = '给向往对跟和帮替让陪为诉';
/** 婆婆都买了啥, but not 奶奶看病花了多少 */
const RELATIVE = new RegExp(
  `(?:^|[\\s，,]|(?<![${ASKS_FOR}])(?:我们?家?|咱们?家?))(?<who>${FAMILY})(?=(?:\\s|[都总又光还]|[一总]共|在[^花买]{1,5})*(?:[花用买付刷挣赚]|给家))|\\b(?:did|ha[sd]) (?:(?:my|our) )?(?<did>${FAMILY}) (?:spen[dt]|buy|bought|blow|earn(?:ed)?|ma[kd]e|pa(?:y|id))\\b`,
  'i',
);
/** One of the family who spends or earns, not for whom that is done. */
export function relativeIn({ timeless, text }: Pick<Line, 'text' | 'timeless'>): string | null {
  const { who, did } = RELATIVE.exec(isChinese(text) ? timeless : text)?.groups ?? {};
  return who ?? did ?? null;
}

/** Who is named and has no money in this ledger, so that only remarks can speak of them. */
export function strangerIn(line: Line): string | null {
  const { text, people } = line;
  const name = relativeIn(line) ?? nameIn(text);
  const isKnown = people.some((one) => one.toLowerCase() === name?.toLowerCase());
  return people.length > 0 && !isKnown ? name : null;
}

/** Not the 我 of 我姐. */
const MYSELF = '我(?!们|家|[爸妈哥姐弟妹爷奶老媳爱对])';
const MOST_OF_ALL =
  /谁[^，,。]{0,6}最|(?:俩(?!月)|两个?人|两口子)[^，,。]{0,8}谁[^，,。]{0,4}[多少]|\bwho\b.* (?:the )?(?:most|least)\b/i;

const SPENDS = '(?:spen[dt]|buy|bought|blow|earn(?:ed)?|ma[kd]e|pa(?:y|id))';

/** Those whose money is compared: 我和老婆谁花得多, who spent more, me or Ciara, did Dad spend more than Mum. */
export function comparedPeople({ text, people }: Line): string[] {
  if (people.length > 1 && MOST_OF_ALL.test(text)) return [...people];
  const names = anyOf(people, PARTNER, FAMILY);
  const compared = isChinese(text)
    ? new RegExp(
        `(?<one>${MYSELF}|${names})(?:[和跟与同、]|还是)(?:我们?家?)?(?<other>${names}|${MYSELF})(?=.*(?:谁|各|分别))|谁.*?(?<first>${MYSELF}|${names})(?:还是|[和跟与、])(?:我们?家?)?(?<second>${names}|${MYSELF})|(?:^|[\\s，,])(?:我们?家?)?(?<doer>${names}|${MYSELF})[^，,]{0,6}比(?:我们?家?(?=[^花]))?(?<than>${names}|${MYSELF})(?=[^，,]*(?:[花用挣赚]))`,
        'i',
      )
    : new RegExp(
        `\\bwho(?:'s|\\b).*?\\b(?<one>me|i|${names}|(?-i:[A-Z][a-z]+))(?:,? or | vs\\.? | versus )(?:my )?(?<other>me|i|${names}|(?-i:[A-Z][a-z]+))\\b|\\b(?:did|do|does|ha[sv]e?) (?:my )?(?<doer>i|${names}|(?-i:[A-Z][a-z]+)) ${SPENDS} .*\\b(?:than|as) (?:my )?(?<than>me|i|${names}|(?-i:[A-Z][a-z]+))\\b`,
        'i',
      );
  const { one, other, first, second, doer, than } = compared.exec(text)?.groups ?? {};
  return [one ?? first ?? doer, other ?? second ?? than]
    .filter((name) => name !== undefined)
    .map((name) => (/^i$/i.test(name) ? 'me' : name));
}
