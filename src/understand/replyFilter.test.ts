/*
 * A reply with figures from the ledger passes unchanged; otherwise sums replace it with CALM, and
 * a ledger word is cut out.
 */
import { expect, test } from 'vitest';
import { filterByContext } from './replyFilter';

const CALM = '嗯，这句我先不顺着说了。想聊点别的也行，我听着。';

// 预算 alone leaves nothing after the cut, so CALM stands in.
test.each([
  ['那就早点睡。', false, '那就早点睡。'],
  ['你上个月花了1,200元', false, CALM],
  ['这个月一共 ¥1,200.00。', false, CALM],
  ['这个月一共 ¥1,200.00。', true, '这个月一共 ¥1,200.00。'],
  ['我帮你记账', false, '我帮你'],
  ['预算', false, CALM],
  ['这个月还没定预算。', true, '这个月还没定预算。'],
])('of "%s" with figures of the ledger %s she says "%s"', (reply, facts, said) => {
  expect(filterByContext(reply, facts)).toBe(said);
});
