/*
 * Checks which field mistakeIn blames for typed money and what moneyOf makes of it for the server.
 */
import { expect, test } from 'vitest';
import { type MoneyForm, mistakeIn, moneyOf } from './moneyForm';

/**
 * Sound as it stands; each case below lays its changes over it, so a mistake comes from those
 * alone.
 */
const thirty: MoneyForm = { amount: '30', currency: 'CNY', rate: '' };

test.each<[Partial<MoneyForm>, string | null]>([
  [{ amount: ' 12 ' }, null],
  [{ amount: '' }, 'amount'],
  [{ amount: '0', currency: 'USD' }, 'amount'],
  [{ amount: '1.2.3' }, 'amount'],
  [{ amount: '1e999' }, 'amount'],
  [{ currency: 'USD', rate: '' }, 'rate'],
  [{ currency: 'USD', rate: '7.1' }, null],
  [{ currency: 'JPY', rate: '0.048' }, null],
  // The total, and the rate of a hundred.
  [{ currency: 'EUR', rate: '234' }, 'rate'],
  [{ currency: 'JPY', rate: '4.8' }, 'rate'],
])('%j: %s', (changes, mistake) => {
  expect(mistakeIn({ ...thirty, ...changes })).toBe(mistake);
});

// A rate left in the form after a change back to yuan must not be sent.
test('only foreign money is named', () => {
  expect(moneyOf({ ...thirty, rate: '7' })).toEqual({ amount: 30 });
  const inDollars = { currency: 'USD', fx_rate: 7 };
  expect(moneyOf({ amount: '30', currency: 'USD', rate: '7' })).toEqual({
    amount: 30,
    ...inDollars,
  });
});
