/*
 * Each sentence is normalised, tried against the local rules, and handed to plainEntry only when
 * those have no match. The record that comes out is squeezed into one string, so a table row can
 * state a whole expectation.
 */
import { expect, test } from 'vitest';
import { matchLocal } from './localRules';
import { normalizeWords } from './normalizeWords';
import { plainEntry } from './plainEntry';

/**
 * Reaches plainEntry alone and fixes its dates: 昨天 becomes 2026-12-16 and 前天 2026-12-15.
 */
const NOW = new Date('2026-12-17T12:00:00+08:00');

/**
 * Null also stands for a match without a record. A missing category still keeps its space, hence
 * the two blanks in "-300  2026-12-16"; a trailing "?" means that the record asks.
 */
function read(said: string) {
  const { text } = normalizeWords(said);
  const record = (matchLocal(text) ?? plainEntry(text, NOW))?.record;
  if (!record) return null;
  const { type, amount, category_candidates, record_date, asks } = record;
  const day = record_date ? ` ${record_date}` : '';
  return `${type === 'income' ? '+' : '-'}${amount} ${category_candidates[0]?.name ?? ''}${day}${asks ? ' ?' : ''}`;
}

test.each([
  // The card itself knows what Chinese words stand for.
  ['打车花了20块', '-20 '],
  ['看病花了三百五', '-350 '],
  ['买了两杯奶茶32', '-32 '],
  ['昨天加油300', '-300  2026-12-16'],
  ['前天吃火锅260', '-260 餐饮 2026-12-15'],
  ['工资到账8500', '+8500 工资'],
  ['卖旧手机800', '+800 其他收入'],
  ['外卖32.8', '-32.8 '],
  ['spent 45 on groceries', '-45 买菜'],
  ['last night pizza 85', '-85 餐饮 2026-12-16'],
  ['bought 2 books 1,075', '-1075 书籍'],
  ['refund 59 from the shop', '+59 退款 ?'],
  ['妈妈转我500', '-500  ?'],
  // More than one sum, and what is no entry of these days
  ['午饭30晚饭50', null],
  ['买菜二十三打车十五', null],
  ['苹果一斤5块，买了3斤', null],
  ['这个月打车花了300吗', null],
  ['明天交电费200', null],
  ['打车那笔应该是42', null],
  ['借给小王500', null],
  ['上周三看牙420', null],
  ['今天走了12000步', null],
  ['dinner was $40', null],
  ['remind me to pay 300 for gas', null],
])('with nobody else to ask, "%s" is %s', (said, entry) => {
  expect(read(said)).toBe(entry);
});
