/*
 * Checks that the vocabulary files of one entry type agree on each word's category, and that
 * sample texts give the expected words in order, as the vocabulary spells them.
 */
import { expect, test } from 'vitest';
import { wordsOf } from './vocabulary.ts';
import { FILES, topicsIn } from './words.ts';

test.each(Object.entries(FILES))('no word of the %s vocabulary means two things', (_, files) => {
  const meanings = new Map<string, string>();
  // A pair stays only when its word already stands under another category; `set` returns the map,
  // which is truthy, so its negation drops the pair.
  const contradictions = files
    .flatMap((file) => wordsOf(file))
    .filter(
      ([word, category]) =>
        (meanings.get(word) ?? category) !== category || !meanings.set(word, category),
    );
  expect(contradictions).toEqual([]);
});

test.each([
  ['水果店买车厘子', '水果店 车厘子'],
  ['Two lattes and sandwiches', 'latte sandwich'],
  ['two buses, pies and a car for my career', 'bus pie car'],
  ['买了个U盘和T恤', 'u盘 t恤'],
])('%s speaks of %s', (text, expected) => {
  expect(topicsIn(text, 'expense').map(({ word }) => word)).toEqual(expected.split(' '));
});
