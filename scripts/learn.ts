/** Learns from examples what sentences want, which of their numbers were paid and of which category entries are: run it when examples or pieces change. */
import { writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { CATEGORIES, piecesOfEntry } from '../server/understanding/learnt/categories.ts';
import {
  likelihoods,
  noteFile,
  SLOTS,
  STEPS,
  slotsOf,
  weightsFile,
} from '../server/understanding/learnt/classifier.ts';
import { KINDS } from '../server/understanding/learnt/kinds.ts';
import { piecesOf } from '../server/understanding/learnt/outline.ts';
import { NUMBERS, piecesOfNumber } from '../server/understanding/learnt/paid.ts';
import { lineOf, numbersOf, timelessOf } from '../server/understanding/line.ts';
import { isSum } from '../server/understanding/sums/numbers.ts';
import { inOneWording } from '../server/understanding/wording/wording.ts';
import { without } from '../server/understanding/words/found.ts';
import { wordsOf } from '../server/understanding/words/vocabulary.ts';
import { type EntryType, FILES } from '../server/understanding/words/words.ts';
import {
  entriesWithSums,
  examplesMark,
  examplesWithSums,
  type Learnt,
  labelledExamples,
} from './examples.ts';

const ROUNDS = 20;
const RATE = 0.3;
/** Keeps weights small that few examples speak for. */
const DECAY = 1e-4;
/** As sure as a lesson makes: who strives for more learns single examples by heart. */
const SURE = 0.9;
/** What was learnt to be that sure is so in nearly all cases. */
const SHARPNESS = 2;

/** The day on which all examples were said. */
const TODAY = '2026-12-17';

interface Lesson {
  /** The place of the right class among all. */
  right: number;
  slots: number[];
}

/** What only one example holds tells nothing of others. */
const FEWEST = 3;

function withoutRare(lessons: Lesson[]): Lesson[] {
  const counts = new Uint32Array(SLOTS);
  for (const slot of lessons.flatMap(({ slots }) => slots)) counts[slot] = (counts[slot] ?? 0) + 1;
  return lessons.map(({ right, slots }) => ({
    right,
    slots: slots.filter((slot) => (counts[slot] ?? 0) >= FEWEST),
  }));
}

/** The mean of the weights after each round of lessons. */
function learn(lessons: Lesson[], classes: number): Float64Array {
  const weights = new Float64Array(SLOTS * classes);
  const steepness = new Float64Array(SLOTS * classes).fill(1e-8);
  const summed = new Float64Array(SLOTS * classes);
  // No chance: the same examples give the same weights.
  let seed = 1;
  const next = () => {
    seed = (seed * 48271) % 2147483647;
    return seed;
  };
  for (let round = 0; round < ROUNDS; round++) {
    const shuffled = lessons.map((lesson) => ({ lesson, at: next() }));
    for (const { lesson } of shuffled.sort((a, b) => a.at - b.at)) {
      learnFrom(lesson, classes, weights, steepness);
    }
    for (let i = 0; i < summed.length; i++)
      summed[i] = (summed[i] ?? 0) + (weights[i] ?? 0) / ROUNDS;
  }
  return summed;
}

/** Below it a lesson has nothing more to teach. */
const LEAST_ERROR = 1e-5;

/** The weights of a slot lie side by side, so they are gone through slot by slot. */
function learnFrom(
  { right, slots }: Lesson,
  classes: number,
  weights: Float64Array,
  steepness: Float64Array,
) {
  const scale = Math.sqrt(slots.length);
  const sums = sumsOf(slots, weights, classes).map((sum) => sum / scale);
  const errors = likelihoods(sums).map((likelihood, k) => {
    const wanted = k === right ? SURE : (1 - SURE) / (classes - 1);
    const error = (likelihood - wanted) / scale;
    return Math.abs(error) < LEAST_ERROR ? 0 : error;
  });
  for (const slot of slots) {
    for (let k = 0, i = slot * classes; k < classes; k++, i++) {
      const error = errors[k];
      if (!error) continue;
      const weight = weights[i] ?? 0;
      const slope = error + DECAY * weight;
      const steeper = (steepness[i] ?? 0) + slope * slope;
      steepness[i] = steeper;
      weights[i] = weight - (RATE * slope) / Math.sqrt(steeper);
    }
  }
}

/** For each class, the sum of the weights of some slots. */
function sumsOf(slots: readonly number[], weights: Float64Array, classes: number): number[] {
  const sums = new Array<number>(classes).fill(0);
  for (const slot of slots) {
    for (let k = 0, i = slot * classes; k < classes; k++, i++) {
      sums[k] = (sums[k] ?? 0) + (weights[i] ?? 0);
    }
  }
  return sums;
}

/** One in so many examples is held out at first, to see how well it is read by what the others teach. */
const HELD_OUT = 10;

/** How many lessons some weights get right. */
function rightly(lessons: readonly Lesson[], weights: Float64Array, classes: number): number {
  return lessons.filter(({ right, slots }) => {
    const sums = sumsOf(slots, weights, classes);
    return sums.indexOf(Math.max(...sums)) === right;
  }).length;
}

/** Learns from examples, each with its lessons, and from what else is known. */
function write(
  name: Learnt,
  classes: readonly string[],
  examples: readonly Lesson[][],
  known: readonly Lesson[] = [],
) {
  const lessons = [...examples.flat(), ...known];
  const unknown = lessons.filter(({ right }) => right < 0).length;
  if (unknown > 0) throw new Error(`${unknown} examples of no known class`);

  const isHeldOut = (_: unknown, i: number) => i % HELD_OUT === 0;
  const heldOut = examples.filter(isHeldOut).flat();
  const others = examples.filter((_, i) => !isHeldOut(_, i)).flat();
  const tried = learn(withoutRare([...others, ...known]), classes.length);
  const share = (100 * rightly(heldOut, tried, classes.length)) / heldOut.length;
  console.log(`${name}: ${share.toFixed(1)} % of ${heldOut.length} held-out examples read rightly`);

  const weights = learn(withoutRare(lessons), classes.length);
  const steps = Int8Array.from(weights, (weight) =>
    Math.max(-127, Math.min(127, Math.round(weight * SHARPNESS * STEPS))),
  );
  writeFileSync(weightsFile(name), gzipSync(steps, { level: 9 }));
  writeFileSync(noteFile(name), `${[examplesMark(name), ...classes].join('\n')}\n`);
  console.log(`${name}: learnt ${classes.length} classes from ${lessons.length} examples`);
}

const read = (said: string) => lineOf(said, { now: `${TODAY} 10:00:00`, people: [] });

type ExampleWithSums = ReturnType<typeof examplesWithSums>[number];

function numberLessons({ said, sums }: ExampleWithSums): Lesson[] {
  const text = timelessOf(inOneWording(said), TODAY);
  const numbers = numbersOf(text, said).filter(isSum);
  const isPaid = (amount: number) => sums.some((sum) => Math.abs(sum) === amount);
  const areAllSaid = sums.every((sum) => numbers.some(({ value }) => value === Math.abs(sum)));
  const rest = areAllSaid ? 'other' : 'reckoned';
  return numbers.map((number) => ({
    right: NUMBERS.indexOf(isPaid(number.value) ? 'paid' : rest),
    slots: slotsOf(piecesOfNumber(text, numbers, number)),
  }));
}

// All others are learnt on what the readers make of sums.
write('numbers', NUMBERS, examplesWithSums().map(numberLessons));

const examples = [...labelledExamples(), ...entriesWithSums()].map((example) => ({
  ...example,
  line: read(example.said),
}));

write(
  'kinds',
  KINDS,
  examples.map(({ kind, line }) => [
    {
      right: (KINDS as readonly string[]).indexOf(kind),
      slots: slotsOf(piecesOf(line)),
    },
  ]),
);

const categoryLesson = (words: string, type: EntryType, category: string): Lesson => ({
  right: (CATEGORIES as readonly string[]).indexOf(category),
  slots: slotsOf(piecesOfEntry(words, type)),
});
const TYPES = ['expense', 'income'] as const;
write(
  'categories',
  CATEGORIES,
  examples.map(({ kind, category, line }) => {
    const type = kind === 'earned' ? 'income' : 'expense';
    const words = line.sums.reduce(without, line.timeless);
    return category ? [categoryLesson(words, type, category)] : [];
  }),
  // What a word means teaches something of others that it is a part of.
  TYPES.flatMap((type) =>
    FILES[type].flatMap((file) =>
      wordsOf(file).map(([word, category]) => categoryLesson(word, type, category)),
    ),
  ),
);
