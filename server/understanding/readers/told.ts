import type { ToldMoney } from '../../../contract/intent.ts';
import { readLoan } from '../../../src/understand/loans.ts';
import { isChinese } from '../../../src/understand/traditional.ts';
import { amountsOf, type Line } from '../line.ts';
import { without } from '../words/found.ts';
import { namesIn } from './namedThings.ts';

/** All that a sentence about a budget says beside what it is for and how much. */
const AROUND_BUDGET =
  /(?<=\s)(?:份|'s\b)|预算里?面?|最多|不超过?|不[要能]超过?|(?:控制|限[制死]?)[在到]?|[加提涨]到|[只不]?[许准得]|额度|上限|封顶|那[块部]分?|往[上下]|咱家|以内|封顶|[设定]上|加(?=\s|$)|这个?月|本月|下个?月|每个?月|一个月|帮我|给我|设置?个?|定(?:成|为|到)?个?|[改调提降砍](?:成|到|为|高|低)?|花(?!钱)|[把给为是的到成用总了吧\s]|\b(?:set|make|raise|bump|bring|put|hold|give|let's|ceiling|tops|not a penny more|allowance|weeks?|whole|next|up|down|change|raise|lower|cut|a|an|the|my|our|this|next|month(?:'s)?|monthly|budget|to|of|for|at|is|total|it|please|per|yuan|cap|limit|max(?:imum)?|keep|stay|stick|under|below|within|no more than|at most|spend(?:ing)?|each|every|on|i|we|want|live|only|all|in)\b/gi;

/** The known things that stand together in some words: 奶粉尿布. */
function thingsNamed(words: string): string | undefined {
  const [first, ...others] = namesIn(words, 'expense').filter(
    ({ at, isVague }) => !isVague && words[at] !== '给',
  );
  const end = others.reduce((to, { at, end }) => (at - to < 2 ? end : to), first?.end ?? 0);
  return first && words.slice(first.at, end);
}

/** Which part of the budget is meant, and how much it is to hold; without a name it is the whole. */
function toldOfBudget({ text, said, timeless, sums }: Line): ToldMoney {
  // 往上提五百 tells by how much and not up to what, and 60 a week is no sum for a month.
  const isOther =
    /每[周天顿次]|一[周天年]|季度|今年|学期|\b(?:a|per|each|every|this|the) (?:week|day|year|quarter|term)\b|往[上下]|[加提涨砍减]了?(?=\d)|\b(?:by|another|extra|more) \d/i.test(
      said,
    );
  const amount = isOther ? null : (sums.at(-1)?.amount ?? null);
  const words = [...sums, ...amountsOf(timeless, text)].reduce(without, timeless);
  const name = words
    .replace(/[¥￥$£€]|\d[\d,.]*/g, ' ')
    .replace(AROUND_BUDGET, ' ')
    .replace(/[，。,.!！：:]/g, ' ')
    .replace(/(?<=[一-龥]) +(?=[一-龥])/g, '')
    .replace(/ +/g, ' ')
    .trim();
  const isWordy = /[别只给就想压算不那留]|自己/.test(name);
  const told = (isWordy && thingsNamed(words)) || name;
  return {
    amount,
    name: told && told.length <= 12 && !/^[请要起好就从得都]$/.test(told) ? told : null,
  };
}

/** Money for a goal that is there: 给旅行目标存500, put 500 into the Japan goal. */
const FOR_GOAL =
  /(?:给|往|向|为)(?:我们?的?|咱们?的?)?([^，,。]{1,12}?)的?(?:目标|基金|小金库)里?(?:再|又)?[存放加攒添投]|[存放加攒添投](?:了|入|进|到|给)*[^，,。]*?(?:到|进|给)(?:我们?的?|咱们?的?)?([^，,。\d]{1,12}?)的?(?:目标|基金|小金库)|\b(?:in|into|to|toward|towards)\s+(?:(?:the|my|our)\s+)?([^\d\s,.][^\d,.]{0,20}?)\s+(?:goal|fund|pot)\b/i;

/** Which goal money is put aside for, and how much; null for a sentence that sets a new one. */
export function toldOfGoal({ said, sums }: Line): ToldMoney | null {
  const hint = FOR_GOAL.exec(said)?.slice(1).find(Boolean)?.trim();
  const amount = sums.at(-1)?.amount;
  return hint && amount && !/每[天日周月年]|\b(?:a|per|each|every) (?:week|month|day)/i.test(said)
    ? { hint, amount }
    : null;
}

/** Who owes or paid back how much. */
function toldOfDebt({ text, timeless, sums }: Line): ToldMoney {
  const amount = sums.at(-1)?.amount ?? null;
  return { amount, ...readLoan(isChinese(text) ? timeless : text) };
}

/** All that a sentence about a loan says beside who and how much. */
const AROUND_LOAN =
  /[借还欠赊给向跟找问从把我他她了着钱账块元的那这里儿\s\d¥￥$，,。.!！]|款|今天|昨天|前天|刚才?|上次|之前|[一总]共|\b(?:lent|loaned|borrow(?:ed)?|owes?|lend|repaid|repay|paid|back|me|i|from|to|just|still|yuan|bucks|today|yesterday)\b/gi;

const OWED = /[欠赊]|\bowes?\b/i;
const SETTLED = /[给还付收结]|到账|\b(?:paid|back|gave|got|settled)\b/i;

/**
 * Whether a sentence tells of a loan and of nothing else. 小周把上次的饭钱还我了 may be about what was
 * never lent, and so may 朋友还钱200.
 */
export function isLoanAlone({ text, said, sums }: Line): boolean {
  const words = isChinese(text) ? said : text;
  const { name, hint } = readLoan(words) ?? {};
  const who = name ?? hint;
  if (!who || sums.length !== 1 || /还钱|把|记一笔|提醒|remind/i.test(text)) return false;
  // What is only owed may say for what: 小王欠我500块饭钱.
  const isOpen = name && OWED.test(words) && !SETTLED.test(words);
  return isOpen || words.replace(who, ' ').replace(AROUND_LOAN, '') === '';
}

/** What a credit card is called beside it: 昨天还了招行信用卡3000, 花呗还款300. */
const CARD =
  /([^\s\d，,。还了的给交付缴结清]{2,8}?)的?(?:信用)?卡|(花呗|白条|借呗)|\b(visa|amex|mastercard)\b|\b(?!the\b|my\b|credit\b)([a-z]{2,12}) (?:credit )?card\b/i;

/** Which card is repaid, and how much. */
function toldOfCard({ timeless, sums }: Line): ToldMoney {
  const hint = CARD.exec(timeless)?.slice(1).find(Boolean) ?? null;
  return { amount: sums.at(-1)?.amount ?? null, hint: hint === '信用' ? null : hint };
}

const TOLD: Partial<Record<string, (line: Line) => ToldMoney>> = {
  budget: toldOfBudget,
  debts: toldOfDebt,
  cards: toldOfCard,
};

/** What a sentence tells the sheet in which it is to be kept, by the guide that leads there. */
export const toldTo = (id: string, line: Line): ToldMoney | undefined => TOLD[id]?.(line);
