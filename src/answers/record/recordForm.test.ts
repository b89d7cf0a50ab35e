/*
 * Covers the form of an entry from its opening to the draft that is sent: what still blocks it and
 * in which order that is reported, which day it keeps, and which optional fields its draft
 * carries.
 */
import { expect, test, vi } from 'vitest';
import type { Category } from '../../../contract/ledger';
import { dayStr } from '../../core/dates';
import { draftOf, missingKey, nextForm, type RecordForm, startForm } from './recordForm';

const form = startForm({ type: null, amount: 30, categoryName: '', date: null });
const food = { id: 1, name: '餐饮', type: 'expense' } as Category;

// The first row lacks the amount, the rate and the category at once, which shows that the amount
// is reported first; the rate comes before the category. In the fifth, 210 is what 30 dollars make
// at a rate of 7, typed where the rate belongs.
test.each<[string, Partial<RecordForm>, Category | null, string | null]>([
  ['an empty amount', { amount: '', currency: 'USD' }, null, 'needAmount'],
  ['an amount of 0', { amount: '0' }, food, 'needAmount'],
  ['no number', { amount: '1.2.3' }, food, 'needAmount'],
  ['foreign money without a rate', { currency: 'USD' }, null, 'needFx'],
  ['a total in place of the rate', { currency: 'USD', rate: '210' }, food, 'needFx'],
  ['no category', { currency: 'USD', rate: '7' }, null, 'needCat'],
  ['nothing', {}, food, null],
])('%s is missing', (_, changes, category, key) => {
  expect(missingKey({ ...form, ...changes }, category, [food])).toBe(key && `cf.record.${key}`);
});

test('an entry keeps the day on which its card was opened', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-31T23:59+08:00') });
  const said = { type: null, amount: 12, categoryName: '', date: null };
  const forms = [startForm(said), startForm({ ...said, date: 'someday' }), nextForm(form)];
  // Two minutes later it is another year, so a draft that read the clock itself would say
  // 2027-01-01.
  vi.setSystemTime(new Date('2027-01-01T00:01+08:00'));
  const days = forms.map((each) => draftOf(each, null, { clientKey: 'k', remark: '' }).record_date);
  expect(days).toEqual(['2026-12-31', '2026-12-31', '2026-12-31']);
  vi.useRealTimers();
});

test('a draft names only what was chosen', () => {
  // The leading space shows that trimming comes before the cut to 200: the other way round, 199
  // characters would be left.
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
