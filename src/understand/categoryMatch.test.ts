/*
 * Pins down how a word or a sentence leads to one category of a given type. Single words go
 * through aliases, exact names and then overlapping names; sentences go through everyday words and
 * then category names. The tables build small ledgers from space-separated names and expect
 * undefined where the functions return null.
 */
import { expect, test } from 'vitest';
import {
  canonicalCategoryName,
  catchAllCategory,
  guessCategory,
  type MatchableCategory,
  matchCategory,
} from './categoryMatch';

const expenses = (names: string): MatchableCategory[] =>
  names.split(' ').map((name) => ({ name, type: 'expense' }));

// 交通费 is no alias, so overlap decides: it contains 交通 but not 交通罚款, which leaves one candidate. 交通
// lies in both 交通出行 and 交通罚款, and two overlaps give no match.
test.each([
  ['午饭', '餐饮 交通', '餐饮'],
  [' 餐 饮 ', '餐饮', '餐饮'],
  ['交通费', '交通 交通罚款', '交通'],
  ['交通', '交通出行 交通罚款', undefined],
  ['交通', '交通出行 交通', '交通'],
  ['外卖小哥', '餐饮', undefined],
  ['', '餐饮', undefined],
])('the word %j among %s', (word, names, match) => {
  expect(matchCategory(word, expenses(names), 'expense')?.name).toBe(match);
});

// 打车 and 超市 are equally long, so the order of the word table decides, and 日用百货 stands before 交通
// there. Without 日用百货 in the ledger the search goes on to 打车.
test.each([
  ['打车去超市', '交通 日用百货', '日用百货'],
  ['打车去超市', '交通', '交通'],
  ['买 了 三本 书', '书籍', '书籍'],
  ['交了物业管理费', '物 物业', '物业'],
  ['房租3500', '其他支出 居住', '居住'],
  ['随便花花', '餐饮', undefined],
])('the sentence %s among %s', (sentence, names, guess) => {
  expect(guessCategory(sentence, expenses(names), 'expense')?.name).toBe(guess);
});

test('a sentence finds a category below another only by an everyday word', () => {
  const below: MatchableCategory[] = [{ name: '物业', type: 'expense', parent_id: 4 }];
  expect(guessCategory('交了物业管理费', below, 'expense')).toBeNull();
  expect(guessCategory('交了物业费', below, 'expense')).toBe(below[0]);
});

test('a category of the other type is never given', () => {
  const both: MatchableCategory[] = [
    { name: '工资', type: 'income' },
    { name: '其他支出', type: 'expense' },
    { name: '其他收入', type: 'income' },
  ];
  expect(matchCategory('工资', both, 'expense')).toBeNull();
  expect(catchAllCategory(both, 'income')?.name).toBe('其他收入');
  expect(catchAllCategory(both, 'expense')?.name).toBe('其他支出');
  expect(catchAllCategory(both, null)).toBeNull();
  expect(catchAllCategory(null, 'expense')).toBeNull();
});

test('only a whole word has another name', () => {
  expect(canonicalCategoryName(' 外卖 ')).toBe('餐饮');
  expect(canonicalCategoryName('外卖小哥')).toBe('外卖小哥');
  expect(canonicalCategoryName(null)).toBe('');
});
