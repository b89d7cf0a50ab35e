import { FEW } from './englishCounts.ts';
import { BREAK, type Figure, isPlain, maybeCount } from './englishFigures.ts';
import { AT, FOR_SPAN, isForOne } from './englishPrices.ts';
import { THERE } from './englishRoles.ts';
import { namesThing } from './englishThings.ts';
import { cents } from './numbers.ts';

/** An English sentence as it is, and without its numbers: what is left between two tells what is new. */
export interface Sentence {
  text: string;
  words: string;
}

/** A figure with what it comes to: 280 for 4 x 70. */
type Worked = Figure & { amount: number };

/** What a sum is beside the one before it. */
type Relation =
  /** For something that wasn't named before. */
  | 'other'
  /** For nothing that is named: 12, 9 and 15. */
  | 'more'
  /** For the same, which it tells anew: those jeans were 80 but I got them for 55. */
  | 'anew'
  /** No sum but a part of what was said: 900 for a Vespa 125. */
  | 'part';

/** Behind a sum, before what it was paid for. */
const COMPLEMENT = /^\s*(?:went )?(?:for|on|at|in|to|from)\s/;

/** Whether it is said behind a sum what it was paid for. */
export function isNamedBehind({ words }: Sentence, { end }: Figure): boolean {
  const [tail = ''] = words.slice(end).split(BREAK);
  return COMPLEMENT.test(tail) && namesThing(tail);
}

const ONLY_FOR = /^\s*(?:for|on)\s*[^\w\s]?$/;

/** What a sum is beside the one before it, of which some numbers were told. */
export function relationOf(
  said: Sentence,
  last: Worked,
  sum: Figure,
  told: readonly Figure[],
): Relation {
  const between = said.words.slice(last.end, sum.at);
  // 2 for 10 on wine · stamps 10 for 8.50
  const isPrice =
    ONLY_FOR.test(between) &&
    maybeCount(said.text, last) &&
    (last.value < sum.value || isHeavier(said.text, sum, last));
  const isWayBack = THERE.test(said.text.slice(0, sum.at));
  if (!isPrice && !isWayBack && isRemark(said, last, sum, between)) return 'part';
  if (isPrice || leadsBack(said, last, sum, between, told)) return 'anew';
  return isWayBack || namesOther(said, last, sum, between)
    ? 'other'
    : ofTheSame(said, last, sum, between, told);
}

/** Between what was said at first and what it was in the end. */
const CORRECTED =
  /\.\. ?\D?$|\bno,? \D?$|\b(?:no,? (?:sorry|wait|make)|(?:hang|hold) on|i mean|scratch that|let me (?:look|check|see)|in the end|to be exact|ended up|rounded?|became|but with)\b/i;
/** Before one more sum: so another 60. */
const NEXT = /\banother \W?$/i;
/** Before what was worked out. */
const RESULT =
  /\b(?:so|makes?|that's|total|altogether|leaves|left|paid|pay|gave|handed|kept)\b|花了|=/i;

/** Whether it is said that a sum is what the one before it came to, whatever is named between them. */
function leadsBack(
  said: Sentence,
  last: Worked,
  sum: Figure,
  between: string,
  told: readonly Figure[],
): boolean {
  if (CORRECTED.test(between)) return true;
  if (sum.role === 'settled' && !NEXT.test(between) && !isNamedBehind(said, sum)) return true;
  // rent's 1200, my third is 400
  if (sum.role === 'own' && isMultiple(last.value, sum.value)) return true;
  return RESULT.test(between) && isWorkedOut(sum.value, told);
}

/** Whether a sum is what two numbers before it come to: 95, the insurance covers 60, so 35. */
const isWorkedOut = (sum: number, told: readonly Figure[]) =>
  told.some((one, i) =>
    told
      .slice(i + 1)
      .some((other) => resultsOf(one, other).some((result) => cents(result) === sum)),
  );

function resultsOf(one: Figure, other: Figure): number[] {
  const [a, b] = [one.value, other.value];
  const isCounted = one.role === 'count' || other.role === 'count';
  const results = isCounted ? [a * b, a / b, b / a] : [a * b, a + b, Math.abs(a - b)];
  return results.filter((result) => result !== a && result !== b);
}

/** Whether one of two sums is worked out of the other: 240 between the four of us, so 60 for me. */
const isMultiple = (one: number, other: number) => {
  const times = Math.max(one, other) / Math.min(one, other);
  return times > 1 && times <= FEW && Math.abs(times - Math.round(times)) < 1e-9;
};

const isHeavier = (text: string, one: Figure, other: Figure) =>
  isPlain(text, other) && !isPlain(text, one);

/** Before a number that belongs to the name of a thing. */
const IN_NAME = /(?:\b(?:an?|my|the) \W?|[A-Z][a-z]+ )$/;

/** Whether a number only tells more of what the last sum was paid for. */
function isRemark(said: Sentence, last: Figure, sum: Figure, between: string): boolean {
  const { text } = said;
  const tail = text.slice(sum.end);
  // 90 (new 150)
  if (/\([^)]*$/.test(between) && !/\($/.test(text.slice(0, last.signAt))) return true;
  // 65, 20 of it for wine
  if (/^ of (?:it|them)\b/.test(tail) && /(?:^|[,;(]|but|and) ?\W?$/.test(between)) return true;
  // it was 33, yeah 33 for lunch
  if (sum.value === last.value && !AGAIN.test(between) && !namesThing(between)) return true;
  // 7 pounds for 4 · 20 on 20 cigarettes
  if (ONLY_FOR.test(between)) return true;
  // 300 for two nights, so 150 a night
  const isPart = sum.value < last.value && isMultiple(last.value, sum.value);
  if (isPart && FOR_SPAN.test(tail)) return true;
  // 35 for a 28 curry · 900 for a Vespa 125, but bus 851 to the market 1.80
  const isInName = COMPLEMENT.test(between) && !BREAK.test(between) && IN_NAME.test(between);
  return isInName && !isNamedBehind(said, sum) && !isHeavier(text, sum, last);
}

/** Whether something new is named before a sum or behind it. */
function namesOther(said: Sentence, last: Figure, sum: Figure, between: string): boolean {
  const [own = '', ...rest] = between.split(BREAK);
  const isNamedFirst = namesThing(said.words.slice(0, last.at).split(':').at(-1) ?? '');
  const lead = rest.length > 0 ? rest.join(' ') : isNamedFirst && !COMPLEMENT.test(own) ? own : '';
  // 35 groceries 20 taxi
  const next = isNamedFirst ? '' : (/^ [a-z]+/i.exec(said.words.slice(sum.end))?.[0] ?? '');
  return namesThing(lead) || isNamedBehind(said, sum) || namesThing(next);
}

/** Before a sum that says anew what the thing before it cost. */
const ANEW =
  /\b(?:but|paid|pays?|put(?: in)?|left|gave(?: him| her| them)?|got it|got them|was|were|is|for|at|now|became)\s*(?:\W|rm|rs?)?\s*$|花了(?: him| her| them)?\s*$/i;
/** Before an old price. */
const WAS = /^\W*(?:now\W+)?(?:it )?(?:was|before)\W*$/i;
/** one for 30 and one for 40 */
const ONE_MORE = /\b(?:one|other) (?:(?:for|was|is|at) )?\W?$/i;
/** Before a second sum that is as high as the first. */
const AGAIN = /\b(?:and|plus|then|also|again|another|back)\b|[&+/]/i;
/** Several paid for it. */
const TOGETHER =
  /\b(?:we|us|split|shared?|between|among|chipped|with|everyone|everybody|head|person)\b/i;
const GAINED = /\b(?:won|sold|earned)\b/i;
const SPENT = /花了|\b(?:cost|spent)\b/i;

/** What a sum is where nothing new is named. */
function ofTheSame(
  { text }: Sentence,
  last: Worked,
  sum: Figure,
  between: string,
  told: readonly Figure[],
): Relation {
  const isAgain = AGAIN.test(between);
  if (!isAgain && isWorkedOut(sum.value, told)) return 'anew';
  const isCount = maybeCount(text, sum) && !NEXT.test(between);
  const head = text.slice(0, last.at);
  // dinner for 4 was 120
  if (/ for $/.test(head) && maybeCount(text, last) && sum.value > last.value) return 'anew';
  // 89.50 each and I bought 2 · 11 a ticket, 33
  if (last.role === 'each' && sum.role === 'paid') return isCount ? 'part' : 'anew';
  // found a fiver in my coat, 5
  if (!isAgain && sum.value === last.value) return 'part';
  // my share was 85, it was 680 in all
  if (last.role === 'own' && sum.role === 'total' && sum.value > last.value) return 'part';
  if (/settled|own|total|back/.test(sum.role)) return 'anew';
  // four tickets 48, 12 each
  if (sum.role === 'each' && !AT.test(between) && isMultiple(last.value, sum.value)) {
    return TOGETHER.test(text) ? 'anew' : 'part';
  }
  const isSpent = GAINED.test(head) && SPENT.test(between);
  if (isSpent || (SPENT.test(head) && GAINED.test(between))) return 'other';
  // sofa 300, was 500
  if (WAS.test(between) && sum.value > last.value) return 'part';
  if (ONE_MORE.test(between)) return 'more';
  if (
    (isForOne(text, sum) && maybeCount(text, last)) ||
    ANEW.test(between) ||
    isHeavier(text, sum, last)
  )
    return 'anew';
  if (isCount && isHeavier(text, last, sum)) return 'part';
  // fuel 30, 35
  if (!BREAK.test(between)) return 'anew';
  // Dune 2, 24
  const isInName = /(?:\b[A-Z][a-z]+|[a-z]s) $/.test(head) && sum.value > 2 * last.value;
  return maybeCount(text, last) && isInName ? 'anew' : 'more';
}
