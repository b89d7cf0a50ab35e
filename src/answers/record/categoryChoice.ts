import type { Category, EntryType, MemoryLookup } from '../../../contract/ledger';
import { isFoundBy } from '../../ledger/categoryText';
import { catchAllCategory, guessCategory, matchCategory } from '../../understand/categoryMatch';

/** Longer sentences are neither looked up nor learned. */
export const LONGEST_PHRASE = 24;

/** How a phrase was taught to be recorded, null when nothing applies. */
export const taughtMeaning = ({ exists, status, mapping }: MemoryLookup) =>
  exists && status === 'active' ? (mapping ?? null) : null;

/** What a sentence tells of its category. */
export interface Clues {
  /** The category that the family taught for the sentence. */
  taughtId: number | null;
  /** The one that the parser named. */
  named: string;
  sentence: string;
}

/** The category that an entry most likely has: taught, named, guessed or, when one was named in vain, the catch-all. */
export function likelyCategory(
  categories: readonly Category[],
  type: EntryType,
  { taughtId, named, sentence }: Clues,
): Category | null {
  return (
    categories.find((category) => category.id === taughtId && category.type === type) ??
    matchCategory(named, categories, type) ??
    guessCategory(sentence, categories, type) ??
    (named.trim() ? catchAllCategory(categories, type) : null)
  );
}

const FIRST = {
  expense: ['餐饮', '交通', '购物', '居住', '医疗', '教育', '娱乐', '人情', '其他支出'],
  income: ['工资', '奖金', '理财收益', '其他收入'],
};
const FEWEST_CHIPS = 5;
const MOST_CHIPS = 6;

export const childrenOf = (categories: readonly Category[], { id }: Category) =>
  categories.filter(({ parent_id }) => parent_id === id);

/** Those at the top that are offered at once, and the rest. */
export function quickCategories(top: readonly Category[], type: EntryType) {
  const first = FIRST[type].flatMap((name) => top.find((category) => category.name === name) ?? []);
  const others = top.filter((category) => !first.includes(category));
  const filling = others.slice(0, Math.max(FEWEST_CHIPS - first.length, 0));
  const quick = [...first, ...filling].slice(0, MOST_CHIPS);
  return { quick, more: top.filter((category) => !quick.includes(category)) };
}

/** Those at the top whose own name, or a child's, contains the text. */
export function searchCategories(
  top: readonly Category[],
  categories: readonly Category[],
  text: string,
): Category[] {
  return top.filter((category) =>
    [category, ...childrenOf(categories, category)].some((each) => isFoundBy(text, each)),
  );
}
