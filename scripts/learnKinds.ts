/** Learns from examples how to tell kinds of sentences apart: run it when examples or outlines change. */
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import {
  KINDS,
  type Kind,
  likelihoods,
  SLOTS,
  STEPS,
  slotsOf,
  WEIGHTS_FILE,
} from '../server/understanding/kinds/kinds.ts';
import { lineOf } from '../server/understanding/line.ts';

const ROUNDS = 25;
const RATE = 0.3;
/** Keeps weights small that few examples speak for. */
const DECAY = 1e-5;

const examples = readFileSync(path.join(path.dirname(WEIGHTS_FILE), 'examples.txt'), 'utf8');
let kind = 0;
const lessons = examples.split('\n').flatMap((said) => {
  const heading = /^\[(.+)\]$/.exec(said)?.[1];
  if (heading) kind = KINDS.indexOf(heading as Kind);
  if (heading || !said) return [];
  return [{ kind, slots: slotsOf(lineOf(said, { now: '2026-12-17 10:00:00', people: [] })) }];
});

/** Lessons of a rare kind count for more, else all that is unclear would be taken for a spending. */
const counts = KINDS.map((_, kind) => lessons.filter((lesson) => lesson.kind === kind).length);
const worth = counts.map((count) => (Math.max(...counts) / count) ** 0.4);

/** The lessons in one order or another: each learns a little differently, and their mean errs least. */
const ORDERS = [1, 2, 3];

/** The mean of the weights after each round of lessons. */
function learn(order: number): Float64Array {
  const weights = new Float64Array(SLOTS * KINDS.length);
  const summed = new Float64Array(SLOTS * KINDS.length);
  const steepness = new Float64Array(SLOTS * KINDS.length).fill(1e-8);
  // No chance: the same examples give the same weights.
  let seed = order;
  const next = () => {
    seed = (seed * 48271) % 2147483647;
    return seed;
  };
  for (let round = 0; round < ROUNDS; round++) {
    const shuffled = lessons.map((lesson) => ({ ...lesson, at: next() }));
    for (const lesson of shuffled.sort((a, b) => a.at - b.at))
      learnFrom(lesson, weights, steepness);
    for (let i = 0; i < summed.length; i++)
      summed[i] = (summed[i] ?? 0) + (weights[i] ?? 0) / ROUNDS;
  }
  return summed;
}

function learnFrom(
  { kind, slots }: (typeof lessons)[number],
  weights: Float64Array,
  steepness: Float64Array,
) {
  const scale = Math.sqrt(slots.length);
  const sums = KINDS.map(
    (_, k) => slots.reduce((sum, slot) => sum + (weights[slot * KINDS.length + k] ?? 0), 0) / scale,
  );
  likelihoods(sums).forEach((likelihood, k) => {
    const error = ((worth[kind] ?? 1) * (likelihood - (k === kind ? 1 : 0))) / scale;
    for (const slot of slots) {
      const i = slot * KINDS.length + k;
      const slope = error + DECAY * (weights[i] ?? 0);
      steepness[i] = (steepness[i] ?? 0) + slope * slope;
      weights[i] = (weights[i] ?? 0) - (RATE * slope) / Math.sqrt(steepness[i] ?? 1);
    }
  });
}

const learnt = ORDERS.map(learn);
const steps = Int8Array.from({ length: SLOTS * KINDS.length }, (_, i) => {
  const mean = learnt.reduce((sum, weights) => sum + (weights[i] ?? 0), 0) / ORDERS.length;
  return Math.max(-127, Math.min(127, Math.round(mean * STEPS)));
});
writeFileSync(WEIGHTS_FILE, steps);
console.log(`Learnt ${KINDS.length} kinds from ${lessons.length} examples`);
