import {
  guessCategory,
  type MatchableCategory,
  matchCategory,
} from '../../understand/categoryMatch';
import type { BillRow } from '../bills/parseBill';

/** The category of a payment: as the bill names it, or else by who was paid and what for. */
export function rowCategory<C extends MatchableCategory>(
  { type, categoryRaw, merchant, remark }: BillRow,
  categories: readonly C[],
): C | null {
  const named = (words: string) => matchCategory(words, categories, type);
  return (
    named(categoryRaw) ??
    named(merchant) ??
    // Most bills only say 商户消费 of everything. The remark has 酒店, which is no 酒.
    named(remark) ??
    guessCategory(remark, categories, type)
  );
}
