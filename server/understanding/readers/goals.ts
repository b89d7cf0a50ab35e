/*
 * Turns a wish to save into a goal with a title and a target. saveUp takes the largest amount that
 * isn't put aside again and again, then blanks the amounts, cuts the rest into clauses and strips
 * the saving words from each until one leaves a title. It never answers null, so its caller
 * decides whether a line speaks of saving.
 */
import type { Reader } from '../line.ts';
import { amountsIn } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { without } from '../words/found.ts';
import { SMALL_WORDS } from './smallWords.ts';

/** What is said around the thing to save for. */
const AROUND_GOAL = new RegExp(
  [
    '^.*?\\b(?:for|towards?|to buy)\\b(?= +\\S)|\\b(?:by|that|which|and i|if|so|before|in case)\\b.*$',
    "\\b(?:new(?= (?:goal|target|savings?|pot)\\b)|add|create|start|set(?: up)?|let's|gotta|wanna|savings?|save[ds]?|up|(?:my |our )?(?:goals?|targets?)|pot|reach|aim|around|about|(?:want|need|like|trying|plan|is)(?: on| to)?)\\b",
    '帮我|给(?:我|自己)|我们?|咱[们家]?|每个?[天周月年]|想要?|要(?=[攒存储\\s]|$)|打算|准备|计划|开始|慢慢|新?[立定设建开增]定?一?[个下]?(?=.*(?:目标|计划|金|flag))|新的(?=.*目标)',
    'flag|小?目标(?:是|金额)?|小金库|名字就?叫|[攒存储凑省](?:点?钱|[够下出到款蓄点])?(?:一?[笔个])?|之?前(?=[我想攒存\\s])|(?:用来?|[来去])(?=买|旅|学|换)|为了?|左右|就(?=去)|先(?!生)|[得从约](?=\\s|$)|大概|大约|的(?=$|\\s)|离(?=.*[差缺])|还?[差缺](?=\\s|$)|[\\d一两三四五六七八九十]+年内',
    '£|\\s+',
  ].join('|'),
  'gi',
);

/**
 * The g flag lets one replace clear both ends; "our" goes only at the front.
 */
const EDGES = new RegExp(
  `^(?:\\s*\\b(?:${SMALL_WORDS}|our)\\b)+|(?:\\b(?:${SMALL_WORDS})\\b\\s*)+$`,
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
    // A match leaves a blank, so English words stay apart; the last replace closes blanks between
    // Chinese characters.
    const title = words
      .replace(AROUND_GOAL, ' ')
      .replace(EDGES, '')
      .replace(/(?<=[一-龥]) +(?=[一-龥])/g, '');
    // Trimmed first, or a blank would hide a leading 的 or 个 from ^.
    return inItsLanguage(title, text)
      .trim()
      .replace(/^[的个]/, '');
  };
  const clauses = sums.reduce(without, timeless).split(/[，,。：:；;！!？?]/);
  // Saving clauses go first: 有点压岁钱，想攒个平板 gives 平板, and a title of one character is passed over.
  const title = [...clauses.filter((clause) => FOR_IT.test(clause)), ...clauses]
    .map(titleIn)
    .find((words) => words.length > 1);
  // Without a sum the target is null.
  return {
    intent: 'goal',
    goal: {
      title: title ?? '存钱',
      target_amount: sum?.amount ?? null,
    },
  };
};
