/*
 * Runs a small bill through the real parser and checks which category each payment gets, from
 * merchant, remark or the bill's own wording.
 */
import { expect, test } from 'vitest';
import { parseBillText } from '../bills/parseBill';
import { rowCategory } from './rowCategory';

const categories = ['餐饮', '买菜', '交通', '烟酒', '酒店', '日用百货'].map((name) => ({
  name,
  type: 'expense' as const,
}));

test('payments find their category by what the bill says of them', () => {
  const bill = parseBillText(
    [
      '交易时间,交易类型,交易对方,商品,收/支,金额(元)',
      '2026-03-05,餐饮美食,松果生鲜,水果拼单,支出,1',
      '2026-03-05,商户消费,青石地铁,乘车费,支出,2',
      '2026-03-05,商户消费,柳巷3号摊,蔬菜,支出,3',
      '2026-03-05,商户消费,云游网,湖畔酒店一晚,支出,4',
      '2026-03-05,商户消费,阿榆,一件,支出,5',
    ].join('\n'),
  );
  // For the last row rowCategory gives null, which the optional chaining turns into undefined.
  expect(bill.rows.map((row) => rowCategory(row, categories)?.name)).toEqual([
    '餐饮',
    '交通',
    '买菜',
    '酒店',
    undefined,
  ]);
});
