/*
 * Checks how names and spoken sentences lead to a brand, an account or a type. Near misses stand
 * beside the hits, so a looser or stricter match shows up.
 */
import { expect, test } from 'vitest';
import {
  accountNameMatches,
  accountTypeOf,
  brandKeyOf,
  brandNameInText,
  pickAccountByHint,
} from './brands';

// 信用 is found as a part of 信用卡, while 卡 alone is shorter than the two characters that brandOf asks
// for.
test.each([
  ['花贝', 'huabei'],
  ['信用', 'creditcard'],
  ['京东白条账户', 'baitiao'],
  [' 公交卡 ', 'buscard'],
  ['卡', ''],
  ['自定义', ''],
  ['工资', ''],
])('%s names the brand %s', (text, key) => {
  expect(brandKeyOf(text)).toBe(key);
});

test.each([
  ['刚才用余额宝付的', '余额宝'],
  ['花被付的', '花呗'],
  ['用花呗还信用卡', ''],
  ['信用', ''],
])('%s mentions %s', (text, name) => {
  expect(brandNameInText(text)).toBe(name);
});

// 工资卡 and 工资账户 share the core 工资; the core 家 has one character and is too short to count.
test.each([
  ['工资卡', '工资账户', true],
  ['招行储蓄卡', '招行', true],
  ['招行储蓄卡', '招行信用卡', true],
  ['建行卡', '工行卡', false],
  ['家卡', '家账户', false],
  ['', '工资', false],
  ['工资', ' ', false],
])('the account %s fits %s: %s', (name, hint, fits) => {
  expect(accountNameMatches(name, hint)).toBe(fits);
});

test('the account of that very name is taken, or else the first that fits', () => {
  // 工资卡 also fits the earlier 工资账户, but the exact name wins.
  const accounts = [{ name: null }, { name: '工资账户' }, { name: '工资卡' }];
  expect(pickAccountByHint(accounts, '工资')).toBe(accounts[1]);
  expect(pickAccountByHint(accounts, '工资卡')).toBe(accounts[2]);
  expect(pickAccountByHint(accounts, '')).toBeNull();
});

test.each([
  ['现金', 'cash'],
  ['Petty cash', 'cash'],
  ['工商银行', 'card'],
  ['ICBC', 'card'],
  ['Debit card', 'card'],
  ['花呗', 'card'],
  ['微信', 'other'],
  ['Alipay', 'other'],
])('an account called %s is of the type %s', (name, type) => {
  expect(accountTypeOf(name)).toBe(type);
});
