/*
 * Pins down which palette a wish leads to and how long a wish may be. The table mixes names,
 * refusals and moods, so it guards the order of the palettes as well as the handling of negations.
 */
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';
import { styleFor } from './style.ts';

// undefined means that nothing fits, for which the default palette with fallback set is expected.
test.each([
  ['安静一点，像旧账本', 'apricot'],
  ['quieter, like an old ledger', 'apricot'],
  ['天蓝色', 'clear_blue'],
  ['特别安静', 'bamboo_moon'],
  ['不要粉色，清新一点', 'forest_mint'],
  ['not too bright, a rainy day', 'mist_blue'],
  ['太冷了', 'apricot'],
  ['太粉了', undefined],
  ['我不想要蓝色的', 'apricot'],
  ['I am tired', undefined],
  ['随便', undefined],
])('%s looks like %s', (line, paletteKey) => {
  expect(styleFor(line)).toMatchObject(
    paletteKey ? { paletteKey, fallback: false } : { paletteKey: 'mist_blue', fallback: true },
  );
});

test('a wish for a look has 2 to 60 characters', async () => {
  const { call, signUp } = await startTestApp();
  const { token } = signUp();
  expect(await call('POST', '/style/direct', { text: '海边' }, token)).toMatchObject({
    code: 0,
    data: { paletteKey: 'clear_blue' },
  });
  // One character too few, and one too many.
  for (const text of ['海', '海'.repeat(61)]) {
    expect((await call('POST', '/style/direct', { text }, token)).status).toBe(400);
  }
});
