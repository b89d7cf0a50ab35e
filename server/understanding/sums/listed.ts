import type { Found } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';

/** A number, with what the words beside it say that it stands for. */
interface Told extends Found {
  role: string;
  value: number;
}

/** Between one thing and the next, or behind the last. */
const APART = /^(?:[\s，,、；;。.！!/+]|和|还有|然后|and )+/i;
/** Before the name of a thing, and between it and its price. */
const [DONE, LEAD] = [/^[买点吃喝打坐交充加]了?/, /(?:花了|用了|付了|大概|\s|[£€$])+$/];
/** More than so many are seldom counted: coffee 5 jeans 40, but pizza 2 beers 20. */
const FEW = 3;

/** Whether a number is the price of the thing that is named right before it, and of nothing more. */
function isPriceOf(words: string, { role, value }: Told): boolean {
  const thing = words.replace(APART, '').replace(LEAD, '');
  const things = topicsIn(thing, 'expense');
  const [first, last] = [things[0], things.at(-1)];
  // 拉面18 加蛋3
  const isAdded = thing.startsWith('加') && first?.at !== 0;
  const isWhole = first && first.at <= (DONE.exec(thing)?.[0].length ?? 0);
  const isPaid =
    /paid|rough/.test(role) || (role === 'count' && !(value <= FEW && Number.isInteger(value)));
  return !isAdded && isPaid && !!isWhole && last?.end === thing.length && !last.isVague;
}

/** Whether a text names nothing but things, each with its price behind it: 奶茶12 点心8. */
export const isPriceList = (text: string, numbers: readonly Told[]): boolean =>
  numbers.length > 1 &&
  text.slice(numbers.at(-1)?.end).replace(APART, '') === '' &&
  numbers.every((number, i) => isPriceOf(text.slice(numbers[i - 1]?.end ?? 0, number.at), number));
