import { topicsIn } from '../words/words.ts';
import type { ToldNumber } from './prices.ts';

/** Between one thing and the next, or behind the last. */
const APART = /^(?:[\s，,、；;。.！!/+]|和|还有|然后)+/;
/** Between a thing and its price. */
const LEAD = /(?:花了|用了|付了|大概|\s)+$/;

/** Whether a number is the price of the thing that is named right before it, and of nothing more. */
function isPriceOf(words: string, { role }: ToldNumber): boolean {
  const thing = words.replace(APART, '').replace(LEAD, '');
  const last = topicsIn(thing, 'expense').at(-1);
  // 拉面18 加蛋3
  if (thing.startsWith('加')) return false;
  return /paid|rough/.test(role) && last?.end === thing.length && !last.isVague;
}

/** Whether a text names nothing but things, each with its price behind it: 奶茶12 点心8. */
export const isPriceList = (text: string, numbers: readonly ToldNumber[]): boolean =>
  numbers.length > 1 &&
  text.slice(numbers.at(-1)?.end).replace(APART, '') === '' &&
  numbers.every((number, i) => isPriceOf(text.slice(numbers[i - 1]?.end ?? 0, number.at), number));
