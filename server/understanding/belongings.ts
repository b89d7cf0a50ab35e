import { CN_DIGITS, MEASURE_WORDS } from '../../src/understand/chineseNumbers.ts';
import { without } from './found.ts';
import type { Reader } from './line.ts';
import { numbersIn, type SpokenNumber } from './numbers.ts';
import { subjectBetween } from './subjectPiece.ts';
import { amountsIn } from './sums.ts';
import { topicsIn, withoutNumberedNames } from './words.ts';

/** What is said around the thing to save for. */
const AROUND_GOAL = new RegExp(
  '帮我|给我|我们?|咱们?|每个?[天周月年]|想要?|要(?=[攒存])|打算|准备|计划|[立定设]一?个|flag|小?目标(?:是|[:：])?|' +
    '[攒存][够下钱]?|之?前(?=[攒存\\s])|[用来去](?=买|旅|学|换)|\\b(?:saving(?: up)?|save(?: up)?|for|(?:(?:i|we) )?(?:want|need)(?: to)?|by)\\b|[，,。\\s]+',
  'g',
);

/** Something to save money for: 想攒两万去旅游. */
export const saveUp: Reader = ({ timeless }) => {
  // 每月存1000，攒到12000: the goal is the larger one.
  const [sum] = amountsIn(timeless).sort((a, b) => b.amount - a.amount);
  const title = amountsIn(timeless).reduce(without, timeless).replace(AROUND_GOAL, ' ').trim();
  return { intent: 'goal', goal: { title: title || '存钱', target_amount: sum?.amount ?? null } };
};

const MEASURES = `${MEASURE_WORDS}把卷提架罐板节床抽`;
/** Words around a thing that say where it is, that it is there, or that it is to be noted. */
const AROUND_THING = new RegExp(
  [
    '[，,。；;:：]+|(?<=[一-龥])\\s+|\\s+(?=[一-龥])',
    '(?<=[买有添换了])(?:[个辆张件部]|台(?![灯历布])|把(?!手))(?=[一-龥])',
    '(?:帮我|给我)?(?:登记|记录?|加|入库|放|添加?|存)(?:一?下|到|进|在)?|(?:到|进|在)(?=家)',
    '(?:我们?|咱们?)?家(?:里头?|中)?的?|物品(?:清单|里头?|库)?|东西里面?|清单|里[头面]|(?:冰箱|柜子|厨房|阳台|储物间)里?(?=[还有剩囤])',
    '还?(?:有|剩下?|囤)了?|只|现在|新?(?:买|添|换|多)(?:的时候|了|的)?|(?<=^|\\s)新|价?值|花了?|快?没了?|[的了]$|一个$',
    `(?:\\d+|[${CN_DIGITS}十半]+)\\s*[${MEASURES}]|[\\d.]+[元块]?`,
    "\\b(?:no|need|add|put|note|stock|store[d]?|to|on|in|the|our|my|a|an|home|house(?:hold)?|things|list|inventory|we(?:'ve)?|i(?:'ve)?|have|has|got|left|there(?:'s)?|is|are|new|it|cost|for|only|some|of|that|own|bottles?|tins?|packs?|boxes|rolls? of|bags?|cupboard|pantry|at|down|last|bought)\\b",
  ].join('|'),
  'i',
);
const USED_UP = new RegExp(
  `还[有剩]|剩|囤|入库|快没|[\\d${CN_DIGITS}]\\s*[包袋瓶盒卷罐提桶支抽斤]|left|stock|pantry|bottles?|tins?|rolls?`,
  'i',
);
/** What lasts, as opposed to what is used up. */
const LASTING = new Set('购物 服装鞋帽 书籍 交通 娱乐'.split(' '));
const HOW_MANY = new RegExp(`^\\s*[${MEASURES}]`);
const PRICE_BEFORE = /(?:值|花了?|价格?|时候|[，,\s]|cost|worth|for)\s*[¥￥$€£]?$/i;

/** A thing that is at home, with how many there are and what they cost as far as it is said. */
export const own: Reader = ({ said, timeless }) => {
  const name = subjectBetween(timeless, AROUND_THING);
  if (!name) return null;

  const numbers = numbersIn(withoutNumberedNames(timeless));
  const isPrice = ({ at, isMoney, value }: SpokenNumber) =>
    isMoney || value >= 100 || (value > 20 && PRICE_BEFORE.test(timeless.slice(0, at)));
  const isCounted = ({ end, isSpoken }: SpokenNumber) =>
    !isSpoken || HOW_MANY.test(timeless.slice(end, end + 3));
  const category = topicsIn(name, 'expense').at(-1)?.category;
  const lasts = category ? LASTING.has(category) : !USED_UP.test(said);
  return {
    intent: 'asset',
    asset: {
      name,
      kind: lasts ? 'asset' : 'consumable',
      qty: numbers.findLast((number) => !isPrice(number) && isCounted(number))?.value ?? null,
      amount: numbers.find(isPrice)?.value ?? null,
      note: null,
    },
  };
};
