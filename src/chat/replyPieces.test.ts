/*
 * Checks how a reply is cut into bubbles and how long the pause after each one is.
 */
import { expect, test } from 'vitest';
import { segmentGap, splitReply } from './replyPieces';

const sentence = (length: number) => `${'字'.repeat(length - 1)}。`;

test.each([
  [
    [40, 30, 30, 30],
    [40, 60, 30],
  ],
  [
    [50, 50, 50, 50],
    [50, 50, 100],
  ],
  [[200], [200]],
])('sentences of %j are said in bubbles of %j', (sentences, bubbles) => {
  // With 40, 30, 30, 30 the second would make 70, over the limit of 60, so it starts a bubble; the
  // third fills that to exactly 60; the fourth starts another. Four of 50 stop at three bubbles,
  // and the last takes the rest.
  const pieces = splitReply(sentences.map(sentence).join(''));
  expect(pieces.map(({ length }) => length)).toEqual(bubbles);
});

test('a reply keeps the blanks and lines within a bubble', () => {
  expect(splitReply(' ')).toEqual([]);
  expect(splitReply('Really! Tell me more; I have time.')).toEqual([
    'Really! Tell me more; I have time.',
  ]);
  expect(splitReply('第一行\n第二行\n')).toEqual(['第一行\n第二行']);
});

test('the longer a bubble, the longer the pause after it, up to a limit', () => {
  // 800 ms plus 10 for each character, counting at most 40: 800 + 100 = 900, and 400 characters
  // still give 1200.
  expect(['', '字'.repeat(10), '字'.repeat(400)].map(segmentGap)).toEqual([800, 900, 1200]);
});
