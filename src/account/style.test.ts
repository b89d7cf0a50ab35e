/*
 * Checks that one unknown value rejects the whole answer, while a bad note is merely replaced by
 * the default.
 */
import { expect, test } from 'vitest';
import { validateStyleSpec } from './style';

/**
 * The radius is a string on purpose: it's compared as a number and comes back as 18.
 */
const SPEC = {
  paletteKey: 'lavender',
  cardRadius: '18',
  density: 'cozy',
  motion: 'calm',
  illustration: 'flat',
};

test('a look counts only when each of its values is known', () => {
  // The string 'true' isn't the boolean, so fallback ends up false.
  expect(validateStyleSpec({ ...SPEC, fallback: 'true' })).toEqual({
    ...SPEC,
    cardRadius: 18,
    note: '默认就好',
    fallback: false,
  });
  for (const wrong of [
    { paletteKey: 'Lavender' },
    { cardRadius: 16 },
    { density: 'Cozy' },
    { motion: undefined },
    { illustration: 'oil' },
  ]) {
    expect(validateStyleSpec({ ...SPEC, ...wrong })).toBeNull();
  }
  for (const answer of [null, 3, 'lavender']) expect(validateStyleSpec(answer)).toBeNull();
});

// Digits of either width, line breaks, blank text and 17 characters, one over the limit, all lead
// to the default.
test.each([
  [' 安静的一天 ', '安静的一天'],
  ['三月的风', '三月的风'],
  ['3月', '默认就好'],
  ['３月', '默认就好'],
  ['一'.repeat(17), '默认就好'],
  ['一\n二', '默认就好'],
  ['  ', '默认就好'],
])('the note %j reads %j', (note, shown) => {
  expect(validateStyleSpec({ ...SPEC, note })?.note).toBe(shown);
});
