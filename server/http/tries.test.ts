/*
 * Runs the limiter alone, with attempts that succeed or fail at will. Each test makes its own,
 * because the counts live in the closure of createTries.
 */
import { expect, test } from 'vitest';
import { Refusal } from './refusal.ts';
import { createTries } from './tries.ts';

const right = async () => 'in';
const wrong = async () => {
  throw new Refusal(400, '不对');
};

test('wrong guesses at others and many right passwords at once keep nobody out', async () => {
  const tryFor = createTries();
  const guesses = Array.from({ length: 200 }, (_, i) => tryFor(`other ${i}`, 'office', wrong));
  await Promise.allSettled(guesses);
  const colleagues = Array.from({ length: 90 }, (_, i) =>
    tryFor(`colleague ${i}`, 'office', right),
  );
  const phones = Array.from({ length: 90 }, () => tryFor('anna', 'office', right));
  expect(new Set(await Promise.all([...colleagues, ...phones]))).toEqual(new Set(['in']));
});

test('an account is closed to an address that guesses at it, and open to all others', async () => {
  const tryFor = createTries();
  // All twelve are handed over at once but run one after another. The first ten fail with 400 and
  // bring the count to 10, so the last two meet 429 without being attempted.
  const guesses = Array.from({ length: 12 }, () => tryFor('anna', 'office', wrong));
  const outcomes = (await Promise.allSettled(guesses)).map(
    (outcome) => outcome.status === 'rejected' && outcome.reason.status,
  );
  expect(outcomes).toEqual([...Array(10).fill(400), 429, 429]);
  await expect(tryFor('anna', 'office', right)).rejects.toThrow(Refusal);
  expect(await tryFor('anna', 'home', right)).toBe('in');
});

test('trouble of the server is no wrong guess', async () => {
  // With a limit of 1 a single counted failure would close the account, so the second call shows
  // that a plain Error isn't counted.
  const tryFor = createTries(1);
  const broken = async () => {
    throw new Error('disk full');
  };
  await expect(tryFor('anna', 'home', broken)).rejects.toThrow('disk full');
  expect(await tryFor('anna', 'home', right)).toBe('in');
});
