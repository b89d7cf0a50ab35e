/*
 * Checks the order of work and the limit on waiting pieces with one place to run.
 */
import { expect, test } from 'vitest';
import { createTurns } from './turns.ts';

test('who has much to do keeps others waiting for one piece only, and has to stop somewhere', async () => {
  const inTurn = createTurns(1, 8);
  const done: string[] = [];
  const piece = (userId: number, name: string) =>
    inTurn(userId, async () => {
      await new Promise(setImmediate);
      done.push(name);
      if (name === 'a2') throw new Error('broken');
    });
  const many = Array.from({ length: 12 }, (_, n) => piece(1, `a${n}`));
  const outcomes = Promise.allSettled([...many, piece(2, 'b0'), piece(2, 'b1')]);
  const refused = (await outcomes).filter(({ status }) => status === 'rejected');
  expect(done.slice(0, 6)).toEqual(['a0', 'a1', 'b0', 'a2', 'b1', 'a3']);
  // a0 starts at once, a1 to a8 fill the 8 waiting places and a9 to a11 are refused; with the
  // broken a2 that makes 4 rejections. Nine pieces of a and two of b get done.
  expect([done.length, refused.length]).toEqual([11, 4]);
});
