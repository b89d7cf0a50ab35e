/*
 * Checks the names of categories in both languages, and the search in them.
 */
import { afterEach, expect, test } from 'vitest';
import { setLocale } from '../i18n/i18n';
import { categoryText, isFoundBy } from './categoryText';

// The locale outlives a test, so it's set back.
afterEach(() => setLocale('zh'));

// 'constructor' is also an inherited property of plain objects, which a lookup by name could find
// by mistake.
test('categories that every family has are named and found in English, others as they are', () => {
  const names = ['餐饮', '遛狗', 'constructor', null];
  expect(names.map(categoryText)).toEqual(['餐饮', '遛狗', 'constructor', '']);
  setLocale('en');
  expect(names.map(categoryText)).toEqual(['Food', '遛狗', 'constructor', '']);
  expect(['grocer', '菜', 'dog'].map((words) => isFoundBy(words, { name: '买菜' }))).toEqual([
    true,
    true,
    false,
  ]);
});
