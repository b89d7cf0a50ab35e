/*
 * Expects the named book and the rest of the line without the words that named it, in Chinese and
 * English.
 */
import { expect, test } from 'vitest';
import { bookNamed } from './bookNamed';

test.each([
  ['记到店铺账：维修 80', 'shop', '维修 80'],
  ['把维修80记到店铺账里', 'shop', '维修80'],
  ['胶带12，算店里的', 'shop', '胶带12'],
  ['记到家庭账：买菜 40', 'home', '买菜 40'],
  ['put it in the shop book: repairs 80', 'shop', 'repairs 80'],
  ['Shop’s book: sold a bouquet for 180', 'shop', 'sold a bouquet for 180'],
  ['household book: milk 12', 'home', 'milk 12'],
])('%s names a book', (text, book, rest) => {
  expect(bookNamed(text)).toEqual({ book, rest });
});

// Mentioning a shop, a home or a family book isn't enough to name one.
test.each(['店里的账单80', '查一下我家账户', '放到家里的冰箱2000', 'bought a family book 12'])(
  '%s names none',
  (text) => expect(bookNamed(text)).toBeNull(),
);
