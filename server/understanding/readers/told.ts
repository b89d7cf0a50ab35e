import type { ToldMoney } from '../../../src/understand/intent.ts';
import type { Line } from '../line.ts';

/** All that a sentence about a budget says beside what it is for and how much. */
const AROUND_BUDGET =
  /预算|这个?月|本月|下个?月|每个?月|一个月|帮我|给我|设置?|定(?:成|为|到)?|[改调提降砍](?:成|到|为|高|低)?|[把给为是的到成用花总了吧\s]|\b(?:set|make|change|raise|lower|cut|a|an|the|my|our|this|next|month(?:'s)?|monthly|budget|to|of|for|at|is|total|it|please|per|yuan)\b/gi;

/** Which part of the budget is meant, and how much it is to hold; without a name it is the whole. */
function toldOfBudget({ said, sums }: Line): ToldMoney {
  const amount = sums.at(-1)?.amount ?? null;
  const name = said
    .replace(/[¥￥$]?\d[\d,.]*\s*(?:块钱?|元|[kw千万])?/gi, ' ')
    .replace(AROUND_BUDGET, ' ')
    .replace(/[，。,.!！：:]/g, ' ')
    .trim();
  return { amount, name: name && name.length <= 12 ? name : null };
}

/** Money for a goal that is there: 给旅行目标存500, put 500 into the Japan goal. */
const FOR_GOAL =
  /(?:给|往|向|为)(?:我们?的?|咱们?的?)?([^，,。]{1,12}?)的?(?:目标|基金|小金库)里?(?:再|又)?[存放加攒添投]|[存放加攒添投](?:了|入|进|到|给)*[^，,。]*?(?:到|进|给)(?:我们?的?|咱们?的?)?([^，,。\d]{1,12}?)的?(?:目标|基金|小金库)|\b(?:in|into|to|toward|towards)\s+(?:the|my|our)?\s*([a-z][a-z ]{0,20}?)\s+(?:goal|fund|pot)\b/i;

/** Which goal money is put aside for, and how much; null for a sentence that sets a new one. */
export function toldOfGoal({ said, sums }: Line): ToldMoney | null {
  const hint = FOR_GOAL.exec(said)?.slice(1).find(Boolean)?.trim();
  const amount = sums.at(-1)?.amount;
  return hint && amount && !/每[天日周月年]|\b(?:a|per|each|every) (?:week|month|day)/i.test(said)
    ? { hint, amount }
    : null;
}

/** What a sentence tells the sheet in which it is to be kept, by the guide that leads there. */
export const toldTo = (id: string, line: Line): ToldMoney | undefined =>
  id === 'budget' ? toldOfBudget(line) : undefined;
