import type { Line } from '../line.ts';
import { classifier, type Likely } from './classifier.ts';
import { piecesOf } from './outline.ts';

/** What a sentence wants, in the order of the weights. */
export const KINDS = [
  'spent',
  'earned',
  'moved',
  'remind',
  'done',
  'callOff',
  'move',
  'sum',
  'list',
  'plans',
  'things',
  'correct',
  'own',
  'passOn',
  'save',
  'help',
  'news',
  'quote',
  'balance',
  'budget',
  'talk',
] as const;
export type Kind = (typeof KINDS)[number];

const classify = classifier('kinds', KINDS);

const known = new WeakMap<Line, Likely<Kind>[]>();

/** The kinds that a sentence can be of, the likeliest first. */
export function kindsOf(line: Line): Likely<Kind>[] {
  const kinds = known.get(line) ?? classify(piecesOf(line));
  known.set(line, kinds);
  return kinds;
}

/** How likely a sentence is of one of some kinds. */
const likelihoodOf = (line: Line, ...wanted: Kind[]) =>
  kindsOf(line)
    .filter(({ is }) => wanted.includes(is))
    .reduce((sum, { likelihood }) => sum + likelihood, 0);

/** Whether money came in, in a sentence that tells of an entry; without clear signs it was spent. */
export const isEarned = (line: Line, clearness = 1.6): boolean =>
  likelihoodOf(line, 'earned') > clearness * likelihoodOf(line, 'spent');

/** Between these it is open whether money was paid or came in. */
const [MAYBE_EARNED, SURELY_EARNED] = [0.2, 0.85];

/** Whether an entry tells too little of who paid whom. */
export function mayBeEither(line: Line): boolean {
  const share = likelihoodOf(line, 'earned') / likelihoodOf(line, 'spent', 'earned');
  return share > MAYBE_EARNED && share < SURELY_EARNED;
}

/** So likely are hardly any entries to be mere talk, or money that only changed its place. */
const MAYBE_TALK = 0.03;
const MAYBE_MOVED = 0.05;
const SURELY_MOVED = 0.8;

/** Whether a sentence that seems to tell of an entry may as well speak of the money of others, or of prices. */
export const mayBeTalk = (line: Line): boolean =>
  likelihoodOf(line, 'talk') > MAYBE_TALK * likelihoodOf(line, 'talk', 'spent', 'earned');

/** What costs money on the way from one place to another. */
const FEE = /手续费|服务费|利息|\b(?:fees?|charges?|charged|interest|commission)\b/i;

/**
 * Whether the sum that a text tells of only went from one place of one's own to another: "yes" when hardly
 * anything else can be meant, "maybe" when it can.
 */
export function isMoved(line: Line): 'yes' | 'maybe' | 'no' {
  const likelihood = line.sums.length === 1 ? likelihoodOf(line, 'moved') : 0;
  if (likelihood < MAYBE_MOVED) return 'no';
  return likelihood < SURELY_MOVED || FEE.test(line.text) ? 'maybe' : 'yes';
}
