/*
 * Pins down how a category is picked for an entry and offered for choice: the precedence of the
 * clues, when a taught phrase counts, the short list of chips and the search. Lists are compared
 * as joined names, so their order counts too.
 */
import { expect, test } from 'vitest';
import type { Category } from '../../../contract/ledger';
import { likelyCategory, quickCategories, searchCategories, taughtMeaning } from './categoryChoice';

/**
 * Ids follow the position: expenses count from 1 and incomes from 101, so 3 is 交通 and 103 is 工资.
 */
function list(type: Category['type'], names: string): Category[] {
  return names.split(' ').map((name, index) => ({
    id: index + (type === 'income' ? 101 : 1),
    name,
    type,
    parent_id: null,
    is_system: true,
  }));
}

const expenses = list('expense', '宠物 餐饮 交通 购物 居住 医疗 教育 娱乐 人情 其他支出');
const incomes = list('income', '红包 退款 工资 奖金 理财收益 其他收入');
const all = [...expenses, ...incomes];
const names = (categories: readonly Category[]) => categories.map(({ name }) => name).join(' ');

// A taught id of the other type is passed over: 103 is an income, so the expense falls through to
// the named 奶茶. A blank name without a guess gives null, not the catch-all.
test.each([
  ['what was taught', { taughtId: 3, named: '奶茶', sentence: '看病' }, '交通'],
  ['nothing taught for the other type', { taughtId: 103, named: '奶茶', sentence: '' }, '餐饮'],
  ['what was named', { taughtId: null, named: '奶茶', sentence: '看病' }, '餐饮'],
  ['what the sentence says', { taughtId: null, named: '火星', sentence: '带猫看病' }, '医疗'],
  ['the catch-all', { taughtId: null, named: '火星', sentence: '嗯' }, '其他支出'],
  ['nothing', { taughtId: null, named: ' ', sentence: '嗯' }, undefined],
])('the likely category is %s', (_, clues, name) => {
  expect(likelyCategory(all, 'expense', clues)?.name).toBe(name);
});

test('a taught phrase counts only while it is active', () => {
  const mapping = { category_id: 3 };
  expect(taughtMeaning({ exists: true, status: 'active', mapping })).toEqual(mapping);
  expect(taughtMeaning({ exists: true, status: 'declined', mapping })).toBeNull();
  expect(taughtMeaning({ exists: false, status: 'active', mapping })).toBeNull();
});

test('the usual categories are at hand, filled up with others', () => {
  const { quick, more } = quickCategories(expenses, 'expense');
  // All nine preferred names are present, and the cap of six cuts them; 宠物 leads the list but
  // isn't preferred.
  expect(names(quick)).toBe('餐饮 交通 购物 居住 医疗 教育');
  expect(names(more)).toBe('宠物 娱乐 人情 其他支出');
  // Four preferred incomes are filled up to five with 红包, the first of the rest.
  expect(names(quickCategories(incomes, 'income').quick)).toBe('工资 奖金 理财收益 其他收入 红包');
  const own = list('expense', 'a b c d e f g');
  expect(names(quickCategories(own, 'expense').quick)).toBe('a b c d e');
});

test('a search finds a category by its own name and by those below it', () => {
  // Its parent 2 is 餐饮, which lacks 菜 itself, so the hit must come through the child.
  const child: Category = { id: 50, name: '买菜', type: 'expense', parent_id: 2, is_system: true };
  const withChild = [...expenses, child];
  expect(names(searchCategories(expenses, withChild, ' 菜 '))).toBe('餐饮');
  expect(searchCategories(expenses, withChild, '')).toHaveLength(expenses.length);
  expect(searchCategories(expenses, withChild, '火星')).toEqual([]);
});
