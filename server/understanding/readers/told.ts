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

/** What a sentence tells the sheet in which it is to be kept, by the guide that leads there. */
export const toldTo = (id: string, line: Line): ToldMoney | undefined =>
  id === 'budget' ? toldOfBudget(line) : undefined;
