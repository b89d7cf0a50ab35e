import { readFileSync } from 'node:fs';
import path from 'node:path';
import type { Line } from '../line.ts';
import { outlineOf, piecesOf } from './outline.ts';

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

/** Pieces share their weights with others that fall into the same slot, which does little harm. */
export const SLOTS = 2 ** 15;
/** A weight of 1 is kept as this many steps. */
export const STEPS = 16;
export const WEIGHTS_FILE = path.join(import.meta.dirname, 'weights.bin');

export function slotsOf(line: Line): number[] {
  const slots = new Set<number>();
  for (const piece of piecesOf(outlineOf(line), line.said)) {
    let hash = 0x811c9dc5;
    for (let i = 0; i < piece.length; i++) hash = Math.imul(hash ^ piece.charCodeAt(i), 0x01000193);
    slots.add(((hash ^ (hash >>> 15)) >>> 0) % SLOTS);
  }
  return [...slots];
}

/** How likely each kind is, from the sums of the weights of a sentence's pieces. */
export function likelihoods(sums: readonly number[]): number[] {
  const most = Math.max(...sums);
  const powers = sums.map((sum) => Math.exp(sum - most));
  const all = powers.reduce((sum, power) => sum + power, 0);
  return powers.map((power) => power / all);
}

const weights = new Int8Array(readFileSync(WEIGHTS_FILE));

export interface LikelyKind {
  kind: Kind;
  likelihood: number;
}

/** The kinds that a sentence can be of, the likeliest first. */
export function kindsOf(line: Line): LikelyKind[] {
  const slots = slotsOf(line);
  const scale = STEPS * Math.sqrt(slots.length);
  const sums = KINDS.map((_, k) => {
    let sum = 0;
    for (const slot of slots) sum += weights[slot * KINDS.length + k] ?? 0;
    return sum / scale;
  });
  return likelihoods(sums)
    .map((likelihood, k) => ({ kind: KINDS[k] ?? 'talk', likelihood }))
    .sort((a, b) => b.likelihood - a.likelihood);
}

/** What is clear without any weighing: 给人装空调挣了380, and 六十卖给我了. */
const EARNED =
  /[挣赚]了?(?:[他她它]|人家)?\s*\d|奖了?我|退回来了|\b(?:returned|refunded|reimbursed) (?:me|us|my|our)\b|\b(?:in|into|hit) my account\b/i;
const SPENT = /卖给我|小费给了/;
const PAID =
  /^(?!.*(?:[退赔报]|还我|转我|[转还付]?(?:给|了)我|to me|refund|\bback\b)).*(?:花了|交了|买了|付了)/i;

/** Whether money came in, in a sentence that tells of an entry; without clear signs it was spent. */
export function isEarned(line: Line, clearness = 1.5): boolean {
  if (SPENT.test(line.said)) return false;
  if (EARNED.test(line.said)) return true;
  const kinds = kindsOf(line);
  const likelihoodOf = (wanted: Kind) => kinds.find(({ kind }) => kind === wanted)?.likelihood ?? 0;
  // 已经花了240 needs more to be an income.
  const needed = PAID.test(line.said) ? 10 : clearness;
  return likelihoodOf('earned') > needed * likelihoodOf('spent');
}
