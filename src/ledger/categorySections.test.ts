/*
 * Checks how categories are grouped into sections for a type, and how a search replaces the groups
 * by a single section.
 */
import { expect, test } from 'vitest';
import { buildSections } from './categorySections';

/**
 * The parents come in each form: null, missing, text, and 9, which isn't in the list.
 */
const categories = [
  { id: 1, name: '餐饮', type: 'expense', parent_id: null },
  { id: 2, name: '工资', type: 'income' },
  { id: 3, name: '午餐', type: 'expense', parent_id: '1' },
  { id: 4, name: '交通', type: 'expense' },
  { id: 5, name: '外卖餐', type: 'expense', parent_id: 9 },
];

/**
 * Reduces each section to its title, the id of its head and the ids of its items.
 */
function outline(type?: string, query?: string) {
  return buildSections(categories, type, query).map(({ title, self, items }) => [
    title,
    self?.id ?? null,
    items.map(({ id }) => id),
  ]);
}

// 5 heads no section and lies in none, as its parent is absent. A query of spaces counts as no
// search.
test('each top-level category heads its children, whose parent may be written as text', () => {
  const grouped = [
    ['餐饮', 1, [3]],
    ['交通', 4, []],
  ];
  expect(outline('expense')).toEqual(grouped);
  expect(outline('expense', '  ')).toEqual(grouped);
  expect(outline()).toHaveLength(3);
});

// The search does find 5, because it looks at names and not at parents.
test('a search gives one section of all matches, or nothing', () => {
  expect(outline('expense', ' 餐 ')).toEqual([['', null, [1, 3, 5]]]);
  expect(outline('income', '餐')).toEqual([]);
});
