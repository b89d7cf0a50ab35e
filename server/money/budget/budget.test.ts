/*
 * Tests the month's budget through HTTP requests of a test household: how spending runs through
 * its named parts, and what may still be spent today. The second test fixes the date, since its
 * sums depend on the days left in the month, today included.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';
import { wallDay } from '../../values/clock.ts';

afterEach(() => vi.useRealTimers());

test('spending empties the parts of the budget one after the other, for every member', async () => {
  const { anna, ben, stranger } = await startHousehold();
  const pools = () => ben.ask('GET', '/family/budget-pools');
  const set = (month_budget: number | null) =>
    anna.ask('PATCH', '/family/budget', { month_budget });
  const split = (...parts: [string, number][]) =>
    ben.ask('PUT', '/family/budget-pools', {
      pools: parts.map(([name, amount]) => ({ name, amount })),
    });
  // Without a budget the total counts as 0, so even 1 yuan is too much.
  expect(await split(['餐饮', 1])).toBe(400);
  await set(100);
  // 60.1 + 39.91 is 100.01, one cent over the total.
  expect(await split(['餐饮', 60.1], ['日用', 39.91])).toBe(400);
  // Names are compared after trimming, so these two are the same.
  expect(await split(['餐饮', 60], [' 餐饮 ', 10])).toBe(400);
  expect(await split(['餐饮', 60.1], ['日用', 39.9])).toBeNull();
  await anna.ask('POST', '/records', {
    type: 'expense',
    amount: 70,
    record_date: wallDay(),
    remark: '买菜',
    client_key: 'k1',
  });
  // The 70 fills the first part with 60.1, and the other 9.9 go to the second. Ben set the parts
  // and Anna spent; both share them.
  expect(await pools()).toEqual({
    pools: [
      { name: '餐饮', amount: 60.1, spent: 60.1, remain: 0, used: true },
      { name: '日用', amount: 39.9, spent: 9.9, remain: 30, used: false },
    ],
    current: '日用',
    allocated: 100,
    unallocated: 0,
    limits: { maxPools: 6 },
  });

  // A smaller total comes before the smaller parts, and a cancelled one leaves them for the next.
  await set(50);
  expect(await pools()).toMatchObject({ allocated: 100, unallocated: -50 });
  await set(null);
  expect(await pools()).toMatchObject({ allocated: 100, unallocated: null });
  expect(await split()).toBeNull();
  expect((await stranger.ask('GET', '/family/budget-pools')).pools).toEqual([]);
});

test('what may still be spent today is what was left this morning by the days, less what is spent', async () => {
  // From the 22nd to the 30th of April there are nine days left.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-04-22T10:00:00+08:00') });
  const { anna, stranger, entry } = await startHousehold();
  await anna.ask('PATCH', '/family/budget', { month_budget: 1000 });
  const spend = async (amount: number, record_date: string) =>
    (await anna.ask('POST', '/records', entry({ amount, record_date }))).id;
  const refund = (refund_of: number, amount: number) =>
    anna.ask('POST', '/records', {
      type: 'refund',
      refund_of,
      amount,
      record_date: '2026-04-22',
      remark: '退款',
    });
  const left = async () => {
    const { daily, perDay } = (await anna.ask('GET', '/summary/today')).budget;
    return [daily, perDay];
  };
  const old = await spend(100, '2026-04-03');
  // 1000 - 100 leaves 900, which is 100 for each of nine days.
  expect(await left()).toEqual([100, 100]);
  const lunch = await spend(100, '2026-04-22');
  // This morning's 100 is used up. The 800 that remain make 88.888… a day, rounded down to the
  // cent.
  expect(await left()).toEqual([0, 88.88]);
  await refund(lunch, 10);
  // A refund of today's purchase lowers what today has spent: 100 - 90 = 10, and 810 / 9 = 90.
  expect(await left()).toEqual([10, 90]);
  // Nine days share what comes back of something older.
  await refund(old, 90);
  // The 90 are added back to find this morning's 990, so today's share is 110, less the 90 spent
  // on lunch. They don't count as 90 more for today alone.
  expect(await left()).toEqual([20, 100]);
  await spend(60, '2026-04-22');
  // Today's 150 exceed its 110, and the result stops at 0 rather than going below; 840 / 9 gives
  // 93.33.
  expect(await left()).toEqual([0, 93.33]);

  // So do seven with what comes back of a share in a group.
  const { id, invite_code: code } = await stranger.ask('POST', '/groups', { name: '海边' });
  await anna.ask('POST', '/groups/join', { code });
  await stranger.ask('POST', `/groups/${id}/open`);
  vi.setSystemTime(new Date('2026-04-23T10:00:00+08:00'));
  const trip = { amount: 320, remark: '船', record_date: '2026-04-23', client_key: 'trip' };
  await stranger.ask('POST', `/groups/${id}/records`, trip);
  await stranger.ask('POST', `/groups/${id}/dues/${anna.id}/confirm`);
  vi.setSystemTime(new Date('2026-04-24T10:00:00+08:00'));
  // Anna's half of the 320 leaves 840 - 160 = 680 for seven days.
  expect(await left()).toEqual([97.14, 97.14]);
  const [{ id: refund_of }] = await stranger.ask('GET', '/records?type=expense');
  const back = { type: 'refund', refund_of, amount: 140, record_date: '2026-04-24' };
  await stranger.ask('POST', '/records', back);
  await anna.ask('POST', `/groups/${id}/dues/${stranger.id}/confirm`);
  // Half of the 140 comes back to her: 750 / 7 = 107.14. As the purchase was yesterday's, the 70
  // are spread over the days.
  expect(await left()).toEqual([107.14, 107.14]);
});
