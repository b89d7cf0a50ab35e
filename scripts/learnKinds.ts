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

const weights = new Float64Array(SLOTS * KINDS.length);
/** The sum of the weights after each round: their mean errs less than the last ones do. */
const summed = new Float64Array(SLOTS * KINDS.length);
const steepness = new Float64Array(SLOTS * KINDS.length).fill(1e-8);
/** The same order in every run, so that the same examples give the same weights. */
let seed = 1;
const random = () => {
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
};

for (let round = 0; round < ROUNDS; round++) {
  let missed = 0;
  for (const lesson of lessons
    .map((each) => ({ ...each, at: random() }))
    .sort((a, b) => a.at - b.at)) {
    const scale = Math.sqrt(lesson.slots.length);
    const sums = KINDS.map(
      (_, k) =>
        lesson.slots.reduce((sum, slot) => sum + (weights[slot * KINDS.length + k] ?? 0), 0) /
        scale,
    );
    const guess = likelihoods(sums);
    if (Math.max(...guess) > (guess[lesson.kind] ?? 0)) missed += 1;
    guess.forEach((likelihood, k) => {
      const error =
        ((worth[lesson.kind] ?? 1) * (likelihood - (k === lesson.kind ? 1 : 0))) / scale;
      for (const slot of lesson.slots) {
        const i = slot * KINDS.length + k;
        const slope = error + DECAY * (weights[i] ?? 0);
        steepness[i] = (steepness[i] ?? 0) + slope * slope;
        weights[i] = (weights[i] ?? 0) - (RATE * slope) / Math.sqrt(steepness[i] ?? 1);
      }
    });
  }
  weights.forEach((weight, i) => {
    summed[i] = (summed[i] ?? 0) + weight;
  });
  console.log(`round ${round + 1}: ${missed} of ${lessons.length} missed`);
}

const steps = summed.map((sum) =>
  Math.max(-127, Math.min(127, Math.round((sum / ROUNDS) * STEPS))),
);
writeFileSync(WEIGHTS_FILE, Int8Array.from(steps));
