import { FEW } from './englishCounts.ts';
import { type Role, roleOf } from './englishRoles.ts';
import { namesSeveral, namesThing } from './englishThings.ts';
import { numbersIn, type SpokenNumber } from './numbers.ts';
import { MOST, MOST_NUMBERS } from './sums.ts';

/** A number of an English sentence, with what it stands for. */
export interface Figure extends SpokenNumber {
  role: Role;
  /** How many were bought at this price, where the two are named alike: 25 sacks, 19 the sack. */
  count?: number;
}

/** The numbers of an English sentence that can have to do with money. */
export function figuresIn(text: string): Figure[] {
  const numbers = numbersIn(text)
    // The readers' own wording has numerals in it, and phone numbers are no sums.
    .filter(({ isSpoken, value }) => !isSpoken && value <= MOST)
    .slice(0, MOST_NUMBERS);
  const figures: Figure[] = numbers.map((number) => {
    // 2 pounds of beef, 14 · lost 5 pounds
    const isWeight =
      (numbers.length > 1 && WEIGHT.test(text.slice(number.at))) ||
      LOST.test(text.slice(0, number.end));
    const role = isWeight ? 'count' : roleOf(text, number);
    return { ...number, isMoney: number.isMoney && !isWeight, role };
  });
  for (const figure of figures) {
    const many = manyOf(text, figure, figures);
    if (many) [figure.role, figure.count, many.role] = ['each', many.value, 'count'];
  }
  for (const figure of figures) {
    if (isCountAhead(text, figure, figures)) figure.role = 'count';
  }
  return figures;
}

const LOST =
  /^(?:i |he |she |we )?(?:(?:'ve|have|has) )?(?:already )?(?:lost|gained|put on) [\d.]+ pounds?$/i;
const WEIGHT = /^[\d.]+ pounds? of (?!petrol|diesel|fuel|gas\b|credit|electric|it\b|that\b)/i;

/** Between one thing and the next. */
export const BREAK = /[,;:!?/+&\n]|不是|\.(?!\d)|\b(?:and|then|plus|but|also)\b/i;

export const isPlain = (text: string, { isMoney, at, end }: Figure) =>
  !isMoney && !/\.\d\d/.test(text.slice(at, end));
export const maybeCount = (text: string, figure: Figure) =>
  isPlain(text, figure) && figure.value <= FEW;

export const startsThing = (text: string, { end }: Figure) =>
  namesThing(/^ [a-z]+/i.exec(text.slice(end))?.[0] ?? '');

/** Before a sum that nothing is named for behind the last comma. */
const BARE = /[,;:=] \D{0,2}$/;

/** Whether a number counts things whose price follows: 3 chai and 2 vada, 60 · bread 3 and 2 milk 5. */
function isCountAhead(text: string, figure: Figure, figures: readonly Figure[]): boolean {
  const { role, value, at, end } = figure;
  if (!/paid|extra/.test(role) || !isPlain(text, figure) || !startsThing(text, figure))
    return false;
  const price = figures.find(
    (other) =>
      other.at > at && !startsThing(text, other) && !/^ (?:for|on) /.test(text.slice(other.end)),
  );
  // hay, 60 bales, 480
  if (price && namesSeveral(text.slice(end)) && BARE.test(text.slice(end, price.signAt)))
    return true;
  if (!price) return false;
  const last = figures.findLast((other) => other.at < at);
  const [own = ''] = text.slice(last?.end, at).split(BREAK).slice(-1);
  // 6 eggs 1.50 each
  if (price.role === 'each' && value <= MOST_COUNTED && !namesThing(own)) return true;
  if (value > FEW || price.value <= value) return false;
  return value === 1 || price.role === 'each' || (price.role === 'paid' && !namesThing(own));
}

const UNIT_BEHIND =
  /^ ?(?:an?|per|every|the|one|for (?:an?|one)|for(?= (?:kilo|kg|pound|hour|person))) ([a-z]+)/i;
const ALIKE = [
  /^h(?:ou)?rs?$/i,
  /^(?:kilo|kg)s?$/i,
  /^(?:pound|lb)s?$/i,
  /^(?:lit(?:er|re)s?|l)$/i,
];
const TAKEN = /\b(?:took|take|bought|buy|ate|need(?:ed)?|used) $/i;
const STAYED = /\b(?:had|have|stayed|got) $/i;
const MOST_COUNTED = 100;

/** Whether two words name things of one kind: sacks and sack, kg and kilo. */
const isAlike = (word: string, unit: string) =>
  [unit, `${unit}s`, `${unit}es`].includes(word) ||
  ALIKE.some((names) => names.test(word) && names.test(unit));

/** The number of the things that a sum is the price of one of: 25 sacks, 19 the sack. */
function manyOf(text: string, price: Figure, figures: readonly Figure[]): Figure | undefined {
  if (!/paid|each/.test(price.role)) return undefined;
  const unit = UNIT_BEHIND.exec(text.slice(price.end))?.[1];
  const others = figures.filter(({ value }) => value !== 1);
  const i = others.indexOf(price);
  // What comes next and has a price of its own is something else: 1 kilo of fish 9, 2 kilos of pork 14.
  const beside = [others[i - 1], i === others.length - 2 ? others[i + 1] : undefined];
  return beside.find((other) => {
    // Nobody pays 24 months of a contract at once.
    const most = unit?.startsWith('month') ? 11 : MOST_COUNTED;
    if (!other || other.value > most) return false;
    const [, behind = ''] = /^[\d.]+ ?([a-z]+)/i.exec(text.slice(other.at)) ?? [];
    if (unit && isAlike(behind, unit)) return true;
    const head = text.slice(other.at > price.at ? price.end : 0, other.at);
    const [, before = ''] = /(?<!\d |[a-z])([a-z]+),? $/i.exec(head.replace(UNIT_BEHIND, '')) ?? [];
    // A sandwich is 4.50, I took 2.
    const isTaken =
      other.at > price.at &&
      maybeCount(text, other) &&
      TAKEN.test(head) &&
      !/^ more/.test(text.slice(other.end));
    return isTaken || (!!unit && (STAYED.test(head) || isAlike(before, unit)));
  });
}
