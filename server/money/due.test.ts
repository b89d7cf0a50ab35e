/*
 * Follows the reminders of one household over two days: debts, a card, an installment plan and
 * savings. It compares the notices, worked out anew at each request, with the pushes that tellDues
 * writes, which come once for each due.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { tellDues } from './due.ts';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-02-25T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

test('what falls due within three days is noticed and pushed once, until it is paid', async () => {
  const { anna, ben, services } = await startHousehold();
  const debt = { direction: 'in', debtor: '小王', total_amount: 500, remark: '' };
  // Three days ahead, so just within reach; the next one, on March 1, is a day too far until
  // tomorrow.
  await anna.ask('POST', '/debts', { ...debt, due_date: '2026-02-28' });
  await anna.ask('POST', '/debts', { ...debt, debtor: '小李', due_date: '2026-03-01' });
  // February has no 31st, yet the card must count as due by its end. Nothing is owed on it so far,
  // so it stays out of the first notices.
  await anna.ask('POST', '/cards', { name: '招行卡', repay_day: 31 });
  const [{ id: card_id }] = await anna.ask('GET', '/cards');
  const paid = { amount: 300, record_date: '2026-02-25' };
  const plan = { method: 'avg_capital', card_id, title: '冰箱', total_amount: 1200, rate: 0 };
  await anna.ask('POST', '/installments', { ...plan, months: 12 });
  const daily = { title: '旅行', engine: 'A', periodDays: 1, totalPeriods: null, amount: 5 };
  await ben.ask('POST', '/savings', daily);
  // The next period of this one begins in four days: nothing can be saved before.
  await ben.ask('POST', '/savings', { ...daily, title: '单车', periodDays: 4 });
  await ben.ask('POST', '/savings/2/checkin');

  const notices = async (who = anna) =>
    (await who.ask('GET', '/notices?limit=9')).items.map(({ title }: { title: string }) => title);
  const pushes = async () => {
    await tellDues(services);
    const sent = services.db.all<{ title: string }>(
      'SELECT title FROM pushes WHERE user_id = ? ORDER BY id',
      anna.id,
    );
    // Emptying the table leaves just the new pushes for the next call. What was told already is
    // still remembered, as the empty second round shows.
    services.db.run('DELETE FROM pushes');
    return sent.map(({ title }) => title);
  };
  const first = ['小王该还你钱了', '「冰箱」该还一期了', '「旅行」该存一期了'];
  expect(await notices()).toEqual(first);
  expect(await notices(ben)).toEqual(['「旅行」该存一期了']);
  expect(await pushes()).toEqual(first);
  expect(await pushes()).toEqual([]);

  // Now 300 is owed on the card, which brings up its notice at once but no push on the same day.
  await anna.ask('POST', `/cards/${card_id}/consume`, { ...paid, client_key: 'a' });
  const [{ id }] = await anna.ask('GET', '/savings').then(({ items }) => items);
  await anna.ask('POST', `/savings/${id}/checkin`);
  expect(await notices()).toEqual(['小王该还你钱了', '「招行卡」该还款了', '「冰箱」该还一期了']);
  expect(await pushes()).toEqual([]);
  // The next morning tells only what is new.
  vi.setSystemTime(new Date('2026-02-26T09:00:00+08:00'));
  // 小李 is now three days off and 旅行 has a new daily period; 小王 and 冰箱 were told yesterday.
  expect(await pushes()).toEqual(['小李该还你钱了', '「招行卡」该还款了', '「旅行」该存一期了']);

  await anna.ask('POST', `/cards/${card_id}/repay`, { ...paid, client_key: 'b' });
  const [{ id: planId }] = await anna.ask('GET', '/installments');
  await anna.ask('POST', `/installments/${planId}/pay`, { ...paid, client_key: 'c' });
  expect(await notices()).toEqual(['小王该还你钱了', '小李该还你钱了', '「旅行」该存一期了']);

  const { repay } = await anna.ask('GET', '/reports/monthly?month=2026-02');
  // The period is 1200 / 12 = 100 at no interest, whatever the 300 in the shared form; the 300
  // repaid on the card is counted apart.
  expect(repay).toEqual({
    plan_total: 1,
    plan_done: 1,
    completion_rate: 100,
    plan_amount_due: 100,
    plan_amount_paid: 100,
    card_repay_amount: 300,
  });
  expect(await ben.ask('GET', '/reports/monthly?month=2026-02')).toMatchObject({ repay: null });
});
