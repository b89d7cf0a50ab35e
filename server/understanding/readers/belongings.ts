import { lineOf, numbersOf, type Reader } from '../line.ts';
import { numbersIn, type SpokenNumber } from '../sums/numbers.ts';
import { ANYBODY } from '../words/people.ts';
import { topicsIn } from '../words/words.ts';
import { MEASURES, thingAtHome } from './thingAtHome.ts';

/** What is used up, as opposed to what lasts. */
const USED_UP = new Set('餐饮 买菜 零食饮品 烟酒 美妆个护 药品 宠物'.split(' '));
const IS_USED_UP = new RegExp(
  `还有|剩|囤|存|快没|[包袋瓶盒卷罐提桶支节斤]|left|stock|${MEASURES.english} of`,
  'i',
);

/** Numbers that neither count the thing nor tell its price: 第二个抽屉, 保修三年, 7kg. */
const ASIDE = {
  before: /(?:第|保修|\b(?:till|until|warranty))\s*$/i,
  behind: /^(?:-|\s*(?:年|个?月|天|寸|升|层|号|kg|litre\b|inch|years?|months?))/i,
};
const HOW_MANY = new RegExp(`^\\s*[大小]?${MEASURES.chinese}|^ [a-z]`, 'i');
const PRICE = /(?:值|花了?|价格?|时候|cost|worth|for|paid|was)\s*[¥￥$€£]?$/i;
const ONE = new RegExp(`\\b(?:one|last|(?<!half )an?) ${MEASURES.english}\\b`, 'i');

/** Where a thing is kept: 放在鞋柜第二层, in the loft behind the suitcases. */
const KEPT_AT =
  /(?:寄?[放搁收藏塞摆挂锁存夹压](?:[在到进]了?|(?=[客卧厨书阳]))|(?<!一[台个把张件条只瓶盒包袋]|[还现存])在)(?<place>(?!家$|哪|吗)[^，,。；;！!？?]{2,20}?)了?$|\b(?<inside>at (?:(?:my|our|the) )?[a-z]+'s(?=$|[.!])|(?<=\b(?:is|are) )with (?!(?:an?|no|me|it|us)\b)[^,.;!?]+|(?:in|on|under|behind|inside|by|round|beside|above|below|next to|on top of) (?:the|my|our|a|an|[a-z]+'s) (?!house\b|warranty|guarantee|sale)[^,.;!?]+)[.!]*$/i;

/** A thing that is at home, with how many there are and what they cost as far as it is said. */
export const own: Reader = (line) => {
  const { text, said, timeless } = line;
  const kept = KEPT_AT.exec(text.trim());
  const opening = kept ? lineOf(text.trim().slice(0, kept.index), line).timeless : '';
  const name = (opening.length > 1 && thingAtHome(opening)) || thingAtHome(timeless);
  if (!name) return null;

  const [before, behind] = [
    ({ at }: SpokenNumber) => timeless.slice(0, at),
    ({ end }: SpokenNumber) => timeless.slice(end),
  ];
  const nameAt = timeless.indexOf(name);
  const readOff = numbersOf(timeless, text).filter(({ role }) => role === 'name');
  const numbers = numbersIn(timeless).filter(
    (number) =>
      !readOff.some(({ at }) => at === number.at) &&
      (number.end <= nameAt || number.at >= nameAt + name.length) &&
      !ASIDE.before.test(before(number)) &&
      !ASIDE.behind.test(behind(number)),
  );
  const isPrice = (number: SpokenNumber) =>
    number.isMoney ||
    (number.value > 20 && PRICE.test(before(number))) ||
    (number.value > 20 && !HOW_MANY.test(behind(number)));
  const isCount = (number: SpokenNumber) =>
    !isPrice(number) && (!number.isSpoken || HOW_MANY.test(behind(number)));
  // 两台电视，一台在卧室, but 50抽的纸巾10包
  const count =
    numbers.findLast(
      (number) => number.end <= nameAt && isCount(number) && !/^.的/.test(behind(number)),
    ) ?? numbers.findLast(isCount);
  // my husband left me a note
  if (PERSON.test(name)) return null;
  const category = topicsIn(name, 'expense').at(-1)?.category;
  const { place, inside } = kept?.groups ?? {};
  const amount = numbers.find(isPrice)?.value ?? null;
  // 医保卡 is no medicine.
  const isPaper = /[卡证照]$|\bcard$/i.test(name);
  const isUsedUp =
    (category && USED_UP.has(category) && !isPaper) || (!amount && IS_USED_UP.test(said));
  return {
    intent: 'asset',
    asset: {
      name,
      kind: isUsedUp ? 'consumable' : 'asset',
      qty: count?.value ?? (ONE.test(said) ? 1 : null),
      amount,
      note: place ?? inside ?? null,
    },
  };
};

const PERSON = new RegExp(`^(?:${ANYBODY})$`, 'i');

const NOTED =
  /^(?:帮我)?记(?:一?[个件下])?(?:家里的)?(?:东西|物[件品]|物(?=[\s，,：:])|进?家当)[\s，,：:]*(?=\S)|^登记(?:一?[下个台件])?[\s，,：:]+(?=\S)|^(?:log|note(?: down)?|record|add) (?:an? |one |the )?(?=.*\bworth [¥￥$£€]?\d)|^(?:note|record|add|log) (?:an? )?(?:thing|item|belonging)[:,]? /i;

/** A thing that is told as one, though it has a price like an entry: 记个物 冰箱 3000. */
export const noteThing: Reader = (line) => {
  const thing = line.text.replace(NOTED, '');
  return thing === line.text ? null : own(lineOf(thing, line));
};

const PARKED =
  /^(?:记[住着下]?[，,\s]*)?(?:我们?|咱们?|把|的)*车子?停(?:在|到)了?(?<place>(?!.*[哪吗?？])[^，,。]*(?:[层楼区]|\d号|[Bb负]\d|地库|车库)[^，,。]*?)了?$|^(?:(?:remember|note)[:,]? )?(?:(?:i|we)(?:'ve|'m)? |(?:the |my )?car(?:'s| is) )?parked (?:the car |my car |it )?(?<spot>(?:on|in|at) (?:level|floor|row|bay|zone|space|deck|basement)\b.*)$/i;

/** Where the car was left, whose numbers are no price: 车停在B2 G区, parked on level 3. */
export const noteParking: Reader = ({ text }) => {
  const { place, spot } = PARKED.exec(text.trim())?.groups ?? {};
  const note = place ?? spot;
  return note
    ? { intent: 'asset', asset: { name: place ? '车' : 'car', kind: 'asset', note } }
    : null;
};
