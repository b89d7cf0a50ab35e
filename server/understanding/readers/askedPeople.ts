import type { Line } from '../line.ts';
import { isChinese } from '../wording/traditional.ts';
import { anyOf, PARTNER } from './people.ts';

/** Somebody who is called by a name that the family may not know: what did Tom spend. */
const BY_NAME =
  /\b[Dd]id (?!Santa\b)(?<did>[A-Z][a-z]+) (?:spend|buy|blow|earn|splash|fork)\b|\b[Hh]a[sd] (?<has>[A-Z][a-z]+) (?:spent|bought|blown|earned|got through)\b|(?:^|\b(?:show|see|is|was|are|were|on|of) )(?<whose>[A-Z][a-z]+)(?:'s|’s) (?:spending|expenses|income|earnings|purchases|share|total)\b/;
export const nameIn = (text: string) => {
  const { did, has, whose } = BY_NAME.exec(text)?.groups ?? {};
  return did ?? has ?? whose ?? null;
};

/** Who is named and has no money in this ledger, so that only remarks can speak of them. */
export function strangerIn({ text, people }: Line): string | null {
  const name = nameIn(text);
  const isKnown = people.some((one) => one.toLowerCase() === name?.toLowerCase());
  return people.length > 0 && !isKnown ? name : null;
}

/** Not the 我 of 我姐. */
const MYSELF = '我(?!们|家|[爸妈哥姐弟妹爷奶老媳爱对])';
const MOST_OF_ALL = /谁[^，,。]{0,6}最|\bwho\b.* (?:the )?(?:most|least)\b/i;

/** Those whose money is compared: 我和老婆谁花得多, who spent more, me or Ciara. */
export function comparedPeople({ text, people }: Line): string[] {
  if (people.length > 1 && MOST_OF_ALL.test(text)) return [...people];
  const names = anyOf(people, PARTNER);
  const compared = isChinese(text)
    ? new RegExp(
        `(?<one>${MYSELF}|${names})(?:[和跟与同、]|还是)(?:我们?家?)?(?<other>${names}|${MYSELF})(?=.*(?:谁|各|分别))|谁.*?(?<first>${MYSELF}|${names})(?:还是|[和跟与、])(?:我们?家?)?(?<second>${names}|${MYSELF})`,
        'i',
      )
    : new RegExp(
        `\\bwho(?:'s|\\b).*?\\b(?<one>me|i|${names}|(?-i:[A-Z][a-z]+))(?:,? or | vs\\.? | versus )(?:my )?(?<other>me|i|${names}|(?-i:[A-Z][a-z]+))\\b`,
        'i',
      );
  const { one, other, first, second } = compared.exec(text)?.groups ?? {};
  return [one ?? first, other ?? second]
    .filter((name) => name !== undefined)
    .map((name) => (/^i$/i.test(name) ? 'me' : name));
}
