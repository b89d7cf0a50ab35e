/*
 * Checks how stored counts choose the next line, and that unusable ones are passed over.
 */
import { expect, test } from 'vitest';
import { keyValue } from '../../core/store/keyValue';
import { CARD_IP, hydrateCardIp, nextCardIp } from './cardIp';

test('cards of a kind say their lines in turn, over restarts too', async () => {
  await keyValue.setItem('tbk.cardip.month', '7');
  await keyValue.setItem('tbk.cardip.info', 'x');
  await keyValue.setItem('tbk.cardip.quote', '-3');
  // The counts must be stored before this call, as they are read only once in a run.
  await hydrateCardIp();
  // The stored 7 becomes 8, and 8 % 4 is 0.
  expect(nextCardIp('month')).toBe(CARD_IP.month[0]);
  expect([1, 2, 3, 4].map(() => nextCardIp('info'))).toEqual([
    CARD_IP.info[1],
    CARD_IP.info[2],
    CARD_IP.info[0],
    CARD_IP.info[1],
  ]);
  // -3 is a whole number but below zero, so it is dropped and counting starts at 1.
  expect(nextCardIp('quote')).toBe(CARD_IP.quote[1]);
  expect(await keyValue.getItem('tbk.cardip.month')).toBe('8');
});
