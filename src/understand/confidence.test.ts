/*
 * Checks how token probabilities become one confidence and which values count as low, including
 * input that tells nothing.
 */
import { expect, test } from 'vitest';
import { confidenceFromProbs, isLowConfidence, needsLowConfidenceNote } from './confidence';

test('the confidence of an answer is the geometric mean of what its tokens tell', () => {
  // Only the first candidate of each token counts, and 0, 1.2 and null are dropped as no usable
  // probability. That leaves 0.9, 0.4 and 1, whose product 0.36 has the cube root 0.711.
  const tokens = [0.9, 0.4, 1, 0, 1.2, null].map((prob) => ({ probs: [{ prob }, { prob: 0.1 }] }));
  expect(confidenceFromProbs([...tokens, {}])).toBeCloseTo(0.711, 3);
  expect(confidenceFromProbs([{}, { probs: [] }])).toBeNull();
  expect(confidenceFromProbs(null)).toBeNull();
});

test('only a number below the limit is low, and only the phone is judged', () => {
  expect([0.59, 0.6, null, undefined, '0.3', Number.NaN].map(isLowConfidence)).toEqual([
    true,
    false,
    false,
    false,
    false,
    false,
  ]);
  expect(needsLowConfidenceNote('ondevice', 0.5)).toBe(true);
  expect(needsLowConfidenceNote('cloud', 0.2)).toBe(false);
});
