import { CATEGORY_ALIAS } from '../../../src/understand/categoryMatch.ts';
import { ACCOUNT_NAMES } from './accounts.ts';
import { type Found, without } from './found.ts';
import { wordFinder, wordsOf } from './vocabulary.ts';

export type EntryType = 'expense' | 'income';

export interface Topic extends Found {
  word: string;
  /** The name of the category that the word belongs to. */
  category: string;
  /** Whether it only tells the category where nothing clearer is said: 淘宝, 医院, 押金. */
  isVague: boolean;
}

/** The files that tell what money was spent on, and where it came from; later ones know better. */
export const FILES = {
  expense: ['food.txt', 'goods.txt', 'services.txt', 'english.txt', 'vague.txt'],
  income: ['income.txt'],
};

const EARNED_ALIASES = ['工资', '奖金', '理财收益', '退款'];

function meaningsFor(type: EntryType) {
  const everyday = [...CATEGORY_ALIAS].filter(
    ([, category]) => EARNED_ALIASES.includes(category) === (type === 'income'),
  );
  const clear = everyday.map(
    ([word, category]) => [word.toLowerCase(), { category, isVague: false }] as const,
  );
  const rest = FILES[type].flatMap((file) =>
    wordsOf(file).map(
      ([word, category]) => [word, { category, isVague: file === 'vague.txt' }] as const,
    ),
  );
  return new Map([...clear, ...rest]);
}

const MEANINGS = { expense: meaningsFor('expense'), income: meaningsFor('income') };
const FINDERS = { expense: wordFinder(MEANINGS.expense), income: wordFinder(MEANINGS.income) };

/** Things that others are counted in: 一碗拉面, 一锅汤. */
const COUNTED_IN = /(?:[一两几半大中小\d]\s*|[吃喝来点叫要整]了?)[碗锅床车票]$/;

/** No flower: 买菜花了35. */
const SPENT = /(?<![买卖送订插种养充冲])花(?=[了掉过费])/g;

/** The everyday words of a text that tell what money was spent on or where it came from, in order. */
export const topicsIn = (text: string, type: EntryType): Topic[] =>
  FINDERS[type](text.replace(SPENT, ' '))
    .filter(({ at, end }) => !COUNTED_IN.test(text.slice(Math.max(0, at - 3), end)))
    .map(({ word, at, end, meaning }) => ({ word, at, end, ...meaning }));

/** Whether a text begins with the name of something to buy; 碗 and 床 alone mostly count others. */
export function beginsWithTopic(text: string): boolean {
  const [first] = topicsIn(text, 'expense');
  return first?.at === 0 && first.end > 1 && !first.isVague;
}

const NUMERAL = /[\d一二两三四五六七八九十百千万]/;

/** 住两晚 and 一包烟 tell how many. */
const COUNT = /[一两][包瓶条箱桶晚]/;

/** Names with a number in them, which is no sum and no hour: 五角场, 502胶水, Golden 1. */
const NUMBERED = [
  ...wordsOf('names.txt').map(([name]) => name),
  ...[...MEANINGS.expense.keys(), ...MEANINGS.income.keys(), ...ACCOUNT_NAMES].filter(
    (name) => NUMERAL.test(name) && !COUNT.test(name),
  ),
];
const numberedNames = wordFinder(new Map(NUMBERED.map((name) => [name, true])));

/** The 百日 of 五百日元 is no name, and without another number 1688 is a sum. */
const isNameIn = (text: string, { at, end }: Found) =>
  !(NUMERAL.test(text.charAt(at)) && NUMERAL.test(text.charAt(at - 1))) &&
  (/\D/.test(text.slice(at, end)) ||
    (/\d/.test(text.slice(0, at) + text.slice(end)) && !/[块元.]/.test(text.charAt(end))));

/** A text with blanks for names that hold a number. */
export const withoutNumberedNames = (text: string) =>
  numberedNames(text)
    .filter((name) => isNameIn(text, name))
    .reduce(without, text)
    // 《流浪地球2》
    .replace(/《[^》]*》/g, (title) => title.replace(/\d/g, ' '));
