import type { Reader } from '../line.ts';
import { numbersIn, type SpokenNumber } from '../sums/numbers.ts';
import { amountsIn } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/english.ts';
import { without } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';
import { MEASURES, thingAtHome } from './thingAtHome.ts';

/** What is said around the thing to save for. */
const AROUND_GOAL = new RegExp(
  [
    '^.*?\\b(?:for|towards?|to buy)\\b(?= +\\S)|\\b(?:by|that|which|and i)\\b.*$',
    "\\b(?:i|we|you|our|me|us|it)(?:'(?:m|s|re|d|ve|ll))?\\b|\\b(?:new(?= (?:goal|target|savings?|pot)\\b)|add|create|start|set(?: up)?|let's|gotta|wanna|savings?|save[ds]?|up|(?:my |our )?(?:goals?|targets?)|pot|should|reach|aim|around|about|(?:want|need|like|trying|plan|is)(?: on| to)?)\\b",
    '帮我|给(?:我|自己)|我们?|咱[们家]?|每个?[天周月年]|想要?|要(?=[攒存储\\s]|$)|打算|准备|计划|开始|慢慢|新?[立定设建开增]定?一?[个下]?(?=.*(?:目标|计划|金|flag))|新的(?=.*目标)',
    'flag|小?目标(?:是|金额)?|小金库|名字就?叫|[攒存储凑省](?:点?钱|[够下出到款蓄点])?(?:一?[笔个])?|之?前(?=[我想攒存\\s])|(?:用来?|[来去])(?=买|旅|学|换)|为了?|左右|就(?=去)|先(?!生)|[得从约](?=\\s|$)|大概|大约|的(?=$|\\s)|离(?=.*[差缺])|还?[差缺](?=\\s|$)|[\\d一两三四五六七八九十]+年内',
    '£|\\s+',
  ].join('|'),
  'gi',
);

/** A sum that is put aside again and again is not the goal. */
const EACH = {
  before: /每个?[天周月年][^，,。]{0,6}$/,
  behind: /^ (?:a|per|each|every) (?:day|week|month|year)\b/i,
};
/** Every penny counts: 900 for a canoe; 有点压岁钱，想攒个平板 */
const FOR_IT = /\b(?:for|towards?|to buy) +\S|[攒凑存]/i;

/** Something to save money for: 想攒两万去旅游. */
export const saveUp: Reader = ({ text, timeless }) => {
  const sums = amountsIn(timeless);
  // 每月存1000，攒到12000
  const [sum] = sums
    .filter(
      ({ at, end }) =>
        !EACH.before.test(timeless.slice(0, at)) && !EACH.behind.test(timeless.slice(end)),
    )
    .toSorted((a, b) => b.amount - a.amount);
  const titleIn = (words: string) => {
    const title = words.replace(AROUND_GOAL, ' ').replace(/(?<=[一-龥]) +(?=[一-龥])/g, '');
    return inItsLanguage(title, text)
      .trim()
      .replace(/^[的个]/, '');
  };
  const clauses = sums.reduce(without, timeless).split(/[，,。：:；;！!？?]/);
  const title = [...clauses.filter((clause) => FOR_IT.test(clause)), ...clauses]
    .map(titleIn)
    .find((words) => words.length > 1);
  return {
    intent: 'goal',
    goal: {
      title: title ?? '存钱',
      target_amount: sum?.amount ?? null,
    },
  };
};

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

/** A thing that is at home, with how many there are and what they cost as far as it is said. */
export const own: Reader = ({ said, timeless }) => {
  const name = thingAtHome(timeless);
  if (!name) return null;

  const [before, behind] = [
    ({ at }: SpokenNumber) => timeless.slice(0, at),
    ({ end }: SpokenNumber) => timeless.slice(end),
  ];
  const nameAt = timeless.indexOf(name);
  const numbers = numbersIn(timeless).filter(
    (number) =>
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
  const category = topicsIn(name, 'expense').at(-1)?.category;
  const amount = numbers.find(isPrice)?.value ?? null;
  const isUsedUp = (category && USED_UP.has(category)) || (!amount && IS_USED_UP.test(said));
  return {
    intent: 'asset',
    asset: {
      name,
      kind: isUsedUp ? 'consumable' : 'asset',
      qty: count?.value ?? (ONE.test(said) ? 1 : null),
      amount,
      note: null,
    },
  };
};
