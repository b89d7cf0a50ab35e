import type { Line } from '../line.ts';
import { classifier } from './classifier.ts';
import { piecesOf } from './outline.ts';

/** What a sentence wants, in the order of the weights. */
export const KINDS = [
  'spent',
  'earned',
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

/** The kinds that a sentence can be of, the likeliest first. */
export const kindsOf = (line: Line) => classify(piecesOf(line));

/** Whether money came in, in a sentence that tells of an entry; without clear signs it was spent. */
export function isEarned(line: Line, clearness = 1.6): boolean {
  const kinds = kindsOf(line);
  const likelihoodOf = (wanted: Kind) => kinds.find(({ is }) => is === wanted)?.likelihood ?? 0;
  return likelihoodOf('earned') > clearness * likelihoodOf('spent');
}

/** So likely are hardly any entries to be mere talk. */
const MAYBE_TALK = 0.03;

/** Whether a sentence that seems to tell of an entry may as well speak of the money of others, or of prices. */
export function mayBeTalk(line: Line): boolean {
  const likelihoodOf = (...wanted: Kind[]) =>
    kindsOf(line)
      .filter(({ is }) => wanted.includes(is))
      .reduce((sum, { likelihood }) => sum + likelihood, 0);
  return likelihoodOf('talk') > MAYBE_TALK * likelihoodOf('talk', 'spent', 'earned');
}
