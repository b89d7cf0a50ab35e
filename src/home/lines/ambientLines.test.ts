/*
 * Pins the limits at which the home's examples, its night tint and its familiarity text change.
 */
import { expect, test } from 'vitest';
import { AMBIENT_BASE, ambientLines } from './ambientLines';
import { familiarityText } from './familiarityText';
import { skyOverlay } from './skyOverlay';

/**
 * Compares by identity, so it needs the Chinese locale and untouched entries passed on as they
 * are.
 */
const replaced = (facts: Parameters<typeof ambientLines>[0]) =>
  ambientLines(facts).flatMap((line, slot) => (line === AMBIENT_BASE[slot] ? [] : [slot]));

// 0.2 already leaves the beginner's example out, 0.6 already brings the other one, and no facts
// count as familiarity 0.
test.each([
  [{ pending: { confirms: 2, reminders: 0 }, familiarity: 0.7 }, [0, 2]],
  [{ pending: { reminders: 1 }, familiarity: 0.1 }, [1, 3]],
  [{ familiarity: 0.2 }, []],
  [{ familiarity: 0.6 }, [2]],
  [{}, [3]],
])('%j gives other examples in the slots %j', (facts, slots) => {
  expect(replaced(facts)).toEqual(slots);
});

test.each([
  [0, true],
  [4, true],
  [5, false],
  [18, false],
  [19, true],
])('at %i o’clock the tint is of the night: %s', (hour, night) => {
  expect(skyOverlay(hour).isNight).toBe(night);
});

test.each([
  [undefined, '刚认识'],
  [0, '刚认识'],
  [0.004, '越用越熟 0%'],
  [0.5, '越用越熟 50%'],
])('a familiarity of %s reads %s', (value, text) => {
  expect(familiarityText(value)).toBe(text);
});
