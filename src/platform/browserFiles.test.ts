/*
 * Checks the fallback for browsers that fire neither change nor cancel: a pointerdown on the
 * window settles the choice and removes the input.
 */
import { expect, test } from 'vitest';
import { chooseFiles } from './browserFiles';

test('who taps the page after the chooser closed without a word has chosen nothing', async () => {
  const files = chooseFiles({ accept: 'image/*' });
  expect(document.querySelector('input')).not.toBeNull();
  window.dispatchEvent(new Event('pointerdown'));
  expect(await files).toEqual([]);
  expect(document.querySelector('input')).toBeNull();
});
