import type { ParsedRecord } from '../../../contract/intent.ts';
import { likelyCategories } from '../learnt/categories.ts';
import type { Sum } from '../sums/sums.ts';
import { accountIn } from '../words/accounts.ts';
import { type EntryType, topicsIn } from '../words/words.ts';
import { tellingWords } from './entryWords.ts';

/** The entry that some words tell of, their sum taken out. */
export const entryOf = (
  words: string,
  sum: Sum | null,
  date: string | null,
  type: EntryType = 'expense',
): ParsedRecord => ({
  type,
  amount: sum?.amount ?? null,
  ...(sum?.currency && { currency: sum.currency }),
  ...(sum?.whole && { share_of: sum.whole }),
  category_candidates: categoriesOf(words, type),
  record_date: date,
  account_hint: accountIn(words, type),
  remark: tellingWords(words),
});

/** Below it a category is a guess, unless a word that the vocabulary knows speaks for it. */
const LEAST_SURE = 0.3;
const MOST_CATEGORIES = 3;

/** The categories that suit some words, best first. */
export function categoriesOf(words: string, type: EntryType): ParsedRecord['category_candidates'] {
  if (!/\p{L}/u.test(words)) return [];
  const topics = topicsIn(words, type);
  const clear = topics.filter(({ isVague }) => !isVague);
  const known = (clear.length > 0 ? clear : topics).map(({ category }) => category);
  const likely = likelyCategories(words, type);
  const names = [
    ...likely.filter(({ likelihood }) => likelihood >= LEAST_SURE),
    ...likely.filter(({ is }) => known.includes(is)),
  ].map(({ is }) => is);
  return [...new Set(names)].slice(0, MOST_CATEGORIES).map((name) => ({ id: null, name }));
}

/** Less likely categories may come from anything in the words, such as the name of a child. */
const SURE = 0.95;

/** Whether words tell by themselves what money was for, unlike those of 24 for Max and 31 for Ella. */
export function tellsCategory(words: string, type: EntryType): boolean {
  const [likeliest] = likelyCategories(words, type);
  const likelihood = likeliest?.likelihood ?? 0;
  // A vague word tells it where what was learnt agrees: gas.
  const agrees = (category: string) => category === likeliest?.is && likelihood > 0.5;
  return (
    likelihood >= SURE ||
    topicsIn(words, type).some(({ isVague, category }) => !isVague || agrees(category))
  );
}
