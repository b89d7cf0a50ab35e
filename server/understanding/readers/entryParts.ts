import type { Line } from '../line.ts';
import type { Sum } from '../sums/sums.ts';
import type { Found } from '../words/found.ts';
import { PAYING, tellsNothingNew } from './entryWords.ts';

/** Between one entry and the next; a blank or a 和 parts them where nothing clearer does. */
const WEAK_SEPARATOR = /[\s和跟再]+/g;
const SEPARATOR =
  /(?:[，,。；;、/+]|\.(?=\s)|然后|还有|另外|\b(?:and|then|plus)\b)[\s，,。；;、]*/g;

/** 都是昨天的, 我都用微信付的, both went out of Barclays */
const OF_ALL =
  /^[\s，,。；;]*(?:[我们今昨天儿\s]{0,4}(?:都|全(?=[部是都交付买])|一起)|(?:both|all)\b).*$/i;

/** A sum, and where the words lie that tell of it. */
export interface Part extends Found {
  sum: Sum;
}

/** The parts of a sentence that tell of an entry each, and what is said behind them of all. */
export function partsOf({ said, timeless, sums }: Line): { parts: Part[]; ofAll: string } {
  const own = sums.filter(({ isTotal }) => !isTotal);
  const last = own.length > 1 ? (own.at(-1)?.end ?? 0) : said.length;
  const behind = said.slice(last);
  const ofAll = OF_ALL.exec(behind)?.[0] ?? '';
  const parts = cutBetween(timeless.slice(0, said.length - ofAll.length), own);
  // zoo 54 and lunch 38 yesterday
  const isDay = !/[^\s，,。的()（）]/.test(timeless.slice(last));
  // cake 268, Lego 150, ICBC, on Saturday
  const isOfAll =
    own.length > 1 &&
    OWN_CLAUSES.test(behind) &&
    clausesOf(timeless.slice(last)).every(tellsNothingNew);
  return { parts, ofAll: isDay || isOfAll ? `  ${behind}` : ofAll };
}

const CLAUSE_END = /[，,。；;]/;
const OWN_CLAUSES = /^[块元钱\s]*[，,；;]/;
const clausesOf = (text: string) => text.split(CLAUSE_END);

function cutBetween(text: string, sums: Sum[]): Part[] {
  const isNamedFirst = /[一-龥a-z]/i.test(text.slice(0, sums[0]?.at).replace(PAYING, ''));
  const cuts = sums.slice(1).map((sum, i) => {
    const before = sums[i]?.end ?? 0;
    const gap = text.slice(before, sum.at);
    // 外卖24 昨天的，买菜41: a comma parts more than a blank.
    const clear = [...gap.matchAll(SEPARATOR)];
    const separators = clear.length > 0 ? clear : [...gap.matchAll(WEAK_SEPARATOR)];
    // 早饭8 午饭25 names the thing first; 50的肉和30的菜 and 35买菜20打车 name the price first.
    if (isNamedFirst && !/^(?:的| (?:for|on) )/.test(gap)) {
      // 美术班1280，支付宝付的，棉鞋89: the account belongs to what it follows.
      const next = clear.find((separator, k) => {
        const clause = gap.slice(separator.index + separator[0].length, clear[k + 1]?.index);
        return !clear[k + 1] || !tellsNothingNew(clause);
      });
      return before + ((next ?? separators[0])?.index ?? 0);
    }
    const last = separators.at(-1);
    return before + (last ? last.index + last[0].length : gap.length);
  });
  return sums.map((sum, i) => {
    const at = cuts[i - 1] ?? 0;
    // 水费61和电费188, but not 午饭30，和小明看电影40
    const isJoined = i > 0 && text[at] === '和';
    return { sum, at: isJoined ? at + 1 : at, end: cuts[i] ?? text.length };
  });
}
