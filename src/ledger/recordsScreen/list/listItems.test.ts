/*
 * Checks how listItems cuts a list of entries into heads and rows, and how single entries are put
 * into words for the eye and for a screen reader. The entries come from one small builder, and the
 * expected texts are written out in Chinese.
 */
import { expect, test } from 'vitest';
import type { LedgerRecord } from '../../../../contract/ledger';
import { normalizeTags, shopLineOf } from '../recordFacts';
import { menuLabel, rowLabel, rowSubline, rowTitle } from '../rowTexts';
import { dayTitle, listItems } from './listItems';

let lastId = 0;
/**
 * The changes are spread last, so they win over the plain values and over the id. The cast lets a
 * test pass values outside the type, such as the type "barter".
 */
function entry(changes: object = {}): LedgerRecord {
  lastId += 1;
  const plain = { type: 'expense', amount: '10.5', record_date: '2026-03-05', user_name: '' };
  return { id: lastId, ...plain, ...changes } as LedgerRecord;
}

test('neighbours of one day share a head, which says what they add to the spending', () => {
  const records = [
    entry({ spent: 10.1 }),
    entry({ amount: 12.5, currency: 'USD', fx_rate: 7.2, spent: 90.2 }),
    entry({ amount: 1000, confirm_status: 'pending', spent: 0 }),
    entry({ type: 'refund', spent: -5 }),
    entry({ record_date: '2026-03-04', voided_at: 'x', spent: 0 }),
    entry({ type: 'debt_out', spent: 0 }),
    entry({ type: 'income', spent: 0 }),
  ];
  // The first day adds up to 10.1 + 90.2 + 0 - 5 = 95.3. Its second head repeats 95.3, because
  // sums are made per date over the whole list and not per run.
  const items = listItems(records, false);
  const heads = items.flatMap((item) => (item.kind === 'day' ? [[item.date, item.spend]] : []));
  expect(heads).toEqual([
    ['2026-03-05', 95.3],
    ['2026-03-04', 0],
    ['2026-03-05', 95.3],
  ]);
  // The next page may hold more of the last day.
  expect(listItems(records, true)[0]).toMatchObject({ spend: null });
  // A bracket marks where a card begins or ends: "[4]" is alone on its day, so it is both first
  // and last. The index runs on across heads.
  const edges = items.flatMap((item) =>
    item.kind === 'record' ? [`${item.first ? '[' : ''}${item.index}${item.last ? ']' : ''}`] : [],
  );
  expect(edges).toEqual(['[0', '1', '2', '3]', '[4]', '[5', '6]']);
});

test.each([
  ['2026-03-05', '03-05 周四'],
  ['2021-05-04', '2021-05-04 周二'],
  ['2026-13-05', '2026-13-05'],
  ['', ''],
])('the head of the day "%s" reads "%s"', (date, title) => {
  expect(dayTitle(date)).toBe(title);
});

// An empty category falls back to the name of the type, a transfer ignores its category, and an
// unknown type is shown raw.
test.each([
  [{ category_name: '餐饮' }, '餐饮'],
  [{ category_name: '' }, '支出'],
  [{ type: 'transfer', category_name: '餐饮' }, '转账'],
  [{ type: 'barter' }, 'barter'],
])('an entry of %o is titled %s', (changes, title) => {
  expect(rowTitle(entry(changes))).toBe(title);
});

test('an entry is spoken with what it is, costs and waits for', () => {
  expect(rowLabel(entry())).toBe('支出，支出¥10.50');
  // The amount of 10.5 at a rate of 2 gives the ¥21.00.
  const abroad = { type: 'refund', currency: 'USD', fx_rate: 2, remark: '书', user_name: '安娜' };
  expect(rowLabel(entry({ ...abroad, confirm_status: 'pending' }))).toBe(
    '退款，书 · 安娜，收入$10.50 USD，约¥21.00，待确认',
  );
});

test('a refund and the menu of a row say which entry they belong to', () => {
  const refund = entry({ type: 'refund', remark: '退款', category_name: '餐饮', amount: 30 });
  expect(rowSubline(refund)).toBe('餐饮');
  const known = { ...refund, refunded_remark: '午饭' };
  expect(menuLabel(known)).toBe('更多，退款，午饭，+30.00');
});

// A rating of 4 gives four stars and 2.5 gives none. Tags count only as a JSON list, from which
// blanks and numbers are dropped.
test('shops and tags are read as they come', () => {
  const shop = { shop_name: ' 阿兰面馆 ', shop_city: '杭州', taste_rating: 4 };
  expect(rowSubline(entry({ ...shop, remark: '午饭' }))).toBe('杭州 阿兰面馆 ★★★★ · 午饭');
  expect(shopLineOf(entry({ ...shop, shop_city: null, taste_rating: 2.5 }))).toBe('阿兰面馆');
  expect(['["a","",1]', ['b', ''], 'a, b', '"a"', null].map(normalizeTags)).toEqual([
    ['a'],
    ['b'],
    [],
    [],
    [],
  ]);
});
