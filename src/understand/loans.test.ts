/*
 * Checks what readLoan makes of one line: which way the money went, and whether the person comes
 * back as name, for a new debt, or as hint, for money paid back. Lines about a mortgage, a credit
 * card or a debt without a person have to give null.
 */
import { expect, test } from 'vitest';
import { readLoan } from './loans';

test.each([
  ['借给小王500', 'out', { name: '小王' }],
  ['昨天借给了小王500块', 'out', { name: '小王' }],
  ['小王向我借了500', 'out', { name: '小王' }],
  ['老李欠我300', 'out', { name: '老李' }],
  ['我欠老张2000块', 'in', { name: '老张' }],
  ['借了老王2w', 'in', { name: '老王' }],
  ['跟我妈借了两万', 'in', { name: '我妈' }],
  ['找小李借了800块', 'in', { name: '小李' }],
  ['小王借给我500', 'in', { name: '小王' }],
  ['小王还了我500', 'in', { hint: '小王' }],
  ['今天小王把钱还给我了，500', 'in', { hint: '小王' }],
  ['小李把200还我了', 'in', { hint: '小李' }],
  ['小王还款200', 'in', { hint: '小王' }],
  ['还了500给老张', 'out', { hint: '老张' }],
  ['还小王钱 200', 'out', { hint: '小王' }],
  ['借给弟弟的2000他还了500', 'in', { hint: '弟弟' }],
  ['老王还了500', 'in', { hint: '老王' }],
  ['还了老张500', 'out', { hint: '老张' }],
  ['还给老张500块钱', 'out', { hint: '老张' }],
  ['lent Tom 50', 'out', { name: 'Tom' }],
  ['I lent 50 to Tom', 'out', { name: 'Tom' }],
  ['Tom owes me 50', 'out', { name: 'Tom' }],
  ['borrowed 200 from my brother', 'in', { name: 'my brother' }],
  ['I owe Anna 30', 'in', { name: 'Anna' }],
  ['Tom paid me back 50', 'in', { hint: 'Tom' }],
  ['paid Anna back 30', 'out', { hint: 'Anna' }],
  ['repaid Anna 30', 'out', { hint: 'Anna' }],
  ['欠我哥的两千今天还了', 'out', { hint: '我哥' }],
  ['还了房贷3000', null, null],
  ['信用卡还款2000', null, null],
  ['欠款500', null, null],
  ['午饭30', null, null],
])('%s', (line, direction, who) => {
  // A null who makes the whole expected value null. Otherwise its single key is merged with the
  // direction, so the test also fails when a repayment comes back under name instead of hint.
  expect(readLoan(line)).toEqual(who && { direction, ...who });
});
