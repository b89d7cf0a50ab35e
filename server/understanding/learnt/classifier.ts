import { readFileSync } from 'node:fs';
import path from 'node:path';
import { gunzipSync } from 'node:zlib';

/** Pieces share their weights with others that fall into the same slot, which does little harm. */
export const SLOTS = 2 ** 18;
/** A weight of 1 is kept as this many steps. */
export const STEPS = 2;

const fileOf = (name: string) => path.join(import.meta.dirname, name);
export const weightsFile = (name: string) => fileOf(`${name}.gz`);
/** Stands beside weights: a mark of the examples that they were learnt from, then their classes, a line each. */
export const noteFile = (name: string) => fileOf(`${name}.txt`);

export function noteOf(name: string) {
  const [examples = '', ...classes] = readFileSync(noteFile(name), 'utf8').trim().split('\n');
  return { examples, classes };
}

/** The weights of a classifier, which say nothing sensible of other classes than their own. */
function weightsOf(name: string, classes: readonly string[]): Int8Array {
  const weights = new Int8Array(gunzipSync(readFileSync(weightsFile(name))));
  const isOwn = noteOf(name).classes.join() === classes.join();
  if (!isOwn || weights.length !== SLOTS * classes.length) {
    throw new Error(`The ${name} in the code are others than those learnt: run "npm run learn"`);
  }
  return weights;
}

/** Where the weights of a text's pieces lie. */
export function slotsOf(pieces: Iterable<string>): number[] {
  const slots = new Set<number>();
  for (const piece of pieces) {
    let hash = 0x811c9dc5;
    for (let i = 0; i < piece.length; i++) hash = Math.imul(hash ^ piece.charCodeAt(i), 0x01000193);
    slots.add(((hash ^ (hash >>> 15)) >>> 0) % SLOTS);
  }
  return [...slots];
}

/** How likely each class is, from the sums of the weights of a text's pieces. */
export function likelihoods(sums: readonly number[]): number[] {
  const most = Math.max(...sums);
  const powers = sums.map((sum) => Math.exp(sum - most));
  const all = powers.reduce((sum, power) => sum + power, 0);
  return powers.map((power) => power / all);
}

export interface Likely<Class> {
  is: Class;
  likelihood: number;
}

/** Tells which of some classes a text is of, the likeliest first, by weights that were learnt from examples. */
export function classifier<Class extends string>(name: string, classes: readonly Class[]) {
  let weights: Int8Array | undefined;
  return (pieces: Iterable<string>): Likely<Class>[] => {
    weights ??= weightsOf(name, classes);
    const slots = slotsOf(pieces);
    const scale = STEPS * Math.sqrt(slots.length);
    const sums = classes.map((_, k) => {
      let sum = 0;
      for (const slot of slots) sum += weights?.[slot * classes.length + k] ?? 0;
      return sum / scale;
    });
    const likely = likelihoods(sums);
    return classes
      .map((is, k) => ({ is, likelihood: likely[k] ?? 0 }))
      .sort((a, b) => b.likelihood - a.likelihood);
  };
}
