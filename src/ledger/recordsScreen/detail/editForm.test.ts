/*
 * Checks what `changesIn` sends for an edited entry: when the currency is named, when the category
 * is left out, and how the remark follows the sum.
 */
import { expect, test } from 'vitest';
import type { LedgerRecord } from '../../../../contract/ledger';
import { changesIn, type EditForm, formOf } from './editForm';

/**
 * A yuan expense without remark, account or card; `changes` overrides single fields.
 */
const record = (changes: object = {}) =>
  ({
    type: 'expense',
    amount: '12.50',
    record_date: '2026-03-05',
    category_id: 3,
    ...changes,
  }) as LedgerRecord;
const inDollars = { currency: 'USD', fx_rate: 7.1 };

test.each<[string, object, Partial<EditForm>, object]>([
  ['yuan stay unnamed', {}, {}, {}],
  ['dollars are named with their rate', inDollars, {}, inDollars],
  [
    'yuan are named when they were dollars',
    inDollars,
    { currency: 'CNY' },
    { currency: 'CNY', fx_rate: 1 },
  ],
])('%s', (_, stored, changes, named) => {
  const entry = record(stored);
  // `toEqual` fails on a surplus field, so the first case also proves that plain yuan send neither
  // `currency` nor `fx_rate`.
  expect(changesIn({ ...formOf(entry), ...changes }, entry)).toEqual({
    amount: 12.5,
    remark: '',
    record_date: '2026-03-05',
    category_id: 3,
    account_id: null,
    card_id: null,
    ...named,
  });
});

test('an entry without a category is stored without one', () => {
  const entry = record({ category_id: null });
  expect(changesIn(formOf(entry), entry)).not.toHaveProperty('category_id');
});

test('a remark names the new sum, unless the user wrote another', () => {
  const entry = record({ amount: '899.00', remark: '羽绒服899' });
  // The remark is still the stored one here, which is what lets it follow the sum from 899 to 889.
  const form = { ...formOf(entry), amount: '889' };
  expect(changesIn(form, entry).remark).toBe('羽绒服889');
  expect(changesIn({ ...form, remark: '外套899' }, entry).remark).toBe('外套899');
});
