import { expect, test } from 'vitest';
import { parseCnInteger } from './chineseNumbers';
import { normalizeWords } from './normalizeWords';

test.each([
  ['二五', 5],
  ['十', 10],
  ['十五', 15],
  ['三百五', 350],
  ['一百零五', 105],
  ['三千〇五', 3005],
  ['一千二', 1200],
  ['两万三千五', 23_500],
  ['十万五', 105_000],
  ['一亿五千万', 150_000_000],
  ['万', 0],
  ['', null],
  ['三十块', null],
])('the number %s', (text, value) => {
  expect(parseCnInteger(text)).toBe(value);
});

test.each([
  // With a unit of money.
  ['午饭三十五块钱', '午饭35'],
  ['早饭三块五午饭二十块', '早饭3.5午饭20'],
  ['一百块五毛', '100.5'],
  ['三块五毛六分', '3.56'],
  ['三块零五', '3.05'],
  ['三块五分', '3.05'],
  ['三点五块', '3.5'],
  ['停车三块5', '停车3.5'],
  ['一百块零五毛', '100.5'],
  // The digit behind it begins the next word.
  ['两块钱一个', '2一个'],
  ['三十块一共', '30一共'],
  ['苹果三块五一斤', '苹果3.5一斤'],
  ['九块九包邮', '9.9包邮'],
  ['十块二十个', '10二十个'],
  ['十五块三明治', '15三明治'],
  // Numerals that belong to the digits before them.
  ['工资2万元', '工资2万元'],
  ['红包3百五十块', '红包3百五十块'],
  ['花了好几百块', '花了好几百块'],
  // Two numbers stay two.
  ['五块八块都行', '5 8都行'],
  ['G102三十块2个人', 'G102 30 2个人'],
  ['停车十块五分钟', '停车10五分钟'],
  ['周三三十块', '周三30'],
  // Together, not money.
  ['一块儿去', '一块儿去'],
  ['周六一块去爬山', '周六一块去爬山'],
  // Pieces, as a price follows.
  ['豆腐两块六块钱', '豆腐两块 6'],
  ['买两块香皂十五', '买两块香皂15'],
  // Behind a word of money.
  ['工资八千', '工资8000'],
  ['还了两千', '还了2000'],
  ['花了三百五十个', '花了三百五十个'],
  // At the end of a short line.
  ['打车二十。', '打车20。'],
  ['星期二十', '星期二十'],
  ['三十五', '三十五'],
  ['午饭十', '午饭十'],
  ['买菜三十五，', '买菜三十五，'],
  ['买2个瓜三十五', '买2个瓜三十五'],
])('%s', (said, text) => {
  expect(normalizeWords(said).text).toBe(text);
});

test('misheard words are mended before the money is read, and each change is told', () => {
  expect(normalizeWords('信用咔环款三十五块钱五')).toEqual({
    text: '信用卡还款35.5',
    fixes: ['信用咔→信用卡', '环款→还款', '三十五块五→35.5'],
  });
  expect(normalizeWords(null)).toEqual({ text: '', fixes: [] });
});
