/*
 * Runs matchLocal over sentences of its four shapes: a corrected amount, an item for the home, a
 * message to pass on and a short record. The tables read just their own part of the result, so an
 * expected undefined means that this part is absent, not that matchLocal gave null.
 */
import { expect, test } from 'vitest';
import { matchLocal } from './localRules';

// 30.555 fails at every length the pattern tries: 30.55 and 30.5 are followed by a digit, and 30
// by a point with a digit.
test.each([
  ['这笔改成35', 35],
  ['应该是 35.5 元', 35.5],
  ['实际是35不是30', 35],
  ['改成0', undefined],
  ['改成8点', undefined],
  ['改成12月5号', undefined],
  ['改成3万', undefined],
  ['改成1,200', undefined],
  ['改成30.555', undefined],
  ['改成100美元', undefined],
])('%s corrects an amount to %s', (text, amount) => {
  expect(matchLocal(text)?.correct?.amount).toBe(amount);
});

test.each([
  ['家里新买了一台冰箱', '冰箱'],
  ['家里买了PS5', 'PS5'],
  ['家里买了冰箱呀！', undefined],
  ['家里买了水果50', undefined],
  ['家里买了冰箱花了800', undefined],
])('%s adds the item %s', (text, name) => {
  expect(matchLocal(text)?.asset?.name).toBe(name);
});

// Words after 说 need at least two characters, so 跟老婆说好 is no message, while a request like
// 帮我给孩子带个话 may leave them empty.
test.each([
  ['跟老婆说晚上不回来吃饭', { to_hint: '老婆', text: '晚上不回来吃饭' }],
  ['跟老婆说一声，晚点回来', { to_hint: '老婆', text: '晚点回来' }],
  ['跟老婆说下雨了', { to_hint: '老婆', text: '下雨了' }],
  ['跟爸爸说：到了', { to_hint: '爸爸', text: '到了' }],
  ['跟老婆说好', undefined],
  ['跟老婆说：好', undefined],
  ['帮我给孩子带个话', { to_hint: '孩子', text: '' }],
  ['给她留句话：牛奶在冰箱', { to_hint: '她', text: '牛奶在冰箱' }],
  ['给她留句话，牛奶在冰箱', { to_hint: '她', text: '牛奶在冰箱' }],
])('%s passes on %j', (text, relay) => {
  expect(matchLocal(text)?.relay).toEqual(relay);
});

test.each([
  ['午饭 30', 'expense', 30],
  ['打车25.5元', 'expense', 25.5],
  ['工资 8000', 'income', 8000],
  ['报销 120块钱', 'income', 120],
  ['还款 500', undefined, undefined],
  ['信用卡 3000', undefined, undefined],
  ['收红包 50', undefined, undefined],
  ['冰淇淋 12', undefined, undefined],
  ['午饭 30.555', undefined, undefined],
  ['午饭 0', undefined, undefined],
  ['今天午饭 30', undefined, undefined],
])('%s records %s %s', (text, type, amount) => {
  const record = matchLocal(text)?.record;
  expect([record?.type, record?.amount]).toEqual([type, amount]);
});

test('a short record names the category of its word', () => {
  // The full-width space in front goes too, because trim removes Unicode white space. Fields not
  // listed here stay unchecked.
  expect(matchLocal('　午饭 30 ')).toMatchObject({
    text: '午饭 30',
    intent: 'record',
    confidence: 0.9,
    record: { category_candidates: [{ id: null, name: '餐饮' }] },
  });
});
