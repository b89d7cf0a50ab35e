import { expect, test } from 'vitest';
import { dayStr } from '../../core/dates';
import type { Category } from '../../ledger/categories';
import { draftOf, missingKey, type RecordForm, startForm } from './recordForm';

const form = startForm({ type: null, amount: 30, categoryName: '', date: null });
const food = { id: 1, name: '餐饮', type: 'expense' } as Category;

test.each<[string, Partial<RecordForm>, Category | null, string | null]>([
  ['an empty amount', { amount: '', currency: 'USD' }, null, 'needAmount'],
  ['an amount of 0', { amount: '0' }, food, 'needAmount'],
  ['no number', { amount: '1.2.3' }, food, 'needAmount'],
  ['foreign money without a rate', { currency: 'USD' }, null, 'needFx'],
  ['a rate above 1000', { currency: 'USD', rate: '1000.5' }, food, 'needFx'],
  ['no category', { currency: 'USD', rate: '1000' }, null, 'needCat'],
  ['nothing', {}, food, null],
])('%s is missing', (_, changes, category, key) => {
  expect(missingKey({ ...form, ...changes }, category, [food])).toBe(key && `cf.record.${key}`);
});

test('near days are quick choices, others keep their date', () => {
  const said = { type: null, amount: null, categoryName: '' };
  const days = [0, 2, 3, -1].map((back) => startForm({ ...said, date: dayStr(back) }).day);
  expect(days).toEqual([0, 2, dayStr(3), dayStr(-1)]);
  expect(startForm({ ...said, date: 'someday' }).day).toBe(0);
});

test('a draft names only what was chosen', () => {
  const remark = ` ${'长'.repeat(250)}`;
  expect(
    draftOf({ ...form, isPrivate: true, forUserId: 4 }, null, { clientKey: 'k', remark }),
  ).toEqual({
    type: 'expense',
    amount: 30,
    record_date: dayStr(0),
    category_id: null,
    for_user_id: 4,
    visibility: 'private',
    remark: '长'.repeat(200),
    client_key: 'k',
  });
});
