import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addMonths } from '../values/clock.ts';

test('all totals of the home book agree, private entries of both members included', async () => {
  const { anna, ben, stranger, entry, categoryOf, today } = await startHousehold();
  const record = (changes: object, person = anna) => person.ask('POST', '/records', entry(changes));
  const [food, groceries, clothes] = [
    await categoryOf('餐饮'),
    await categoryOf('买菜'),
    await categoryOf('服装鞋帽'),
  ];
  const month = today.slice(0, 7);
  const [before, year] = [addMonths(month, -1), today.slice(0, 4)];
  await record({ amount: 30.5, category_id: food });
  await record({ amount: 20, category_id: groceries, visibility: 'private' }, ben);
  const { id: refund_of } = await record({ amount: 200, category_id: clothes });
  await record({ type: 'refund', amount: 250, refund_of });
  await record({ type: 'refund', amount: 150, refund_of });
  await record({ amount: 7 });
  await record({ type: 'income', amount: 1000 });
  await record({ amount: 5, record_date: `${before}-15` });
  await record({ amount: 9999, scope: 'shop' });
  const { id: voided } = await record({ amount: 12, record_date: '2020-02-29' });
  await ben.ask('DELETE', `/records/${voided}`);

  const sums = { expense: 107.5, income: 1000 };
  expect(await ben.ask('GET', '/stats/overview')).toEqual({ ...sums, balance: 892.5 });
  expect((await anna.ask('GET', '/summary/today')).month).toMatchObject({ expense: 107.5 });
  expect(await anna.ask('GET', `/stats/overview?end=${before}-15`)).toMatchObject({ expense: 5 });
  expect(await anna.ask('GET', `/stats/by-type?type=expense&start=${month}-01`)).toEqual([
    { name: '餐饮', amount: 50.5, count: 2 },
    { name: '购物', amount: 50, count: 2, refund: 150 },
    { name: null, amount: 7, count: 1 },
  ]);
  expect(await anna.ask('GET', '/stats/by-type?type=income')).toEqual([
    { name: null, amount: 1000, count: 1 },
  ]);
  const trend = await anna.ask('GET', '/stats/monthly-trend');
  expect(trend).toHaveLength(12);
  expect(trend.slice(-2)).toEqual([
    { month: before, expense: 5, income: 0, net: -5 },
    { month, ...sums, net: 892.5 },
  ]);
  const months = await anna.ask('GET', `/stats/monthly-trend?year=${year}`);
  expect(months.map((row: { month: string }) => row.month.slice(5)).join()).toBe(
    '01,02,03,04,05,06,07,08,09,10,11,12',
  );
  const years = await anna.ask('GET', '/stats/yearly');
  expect(years[0]).toMatchObject({ year: Number(year), income: 1000 });
  expect(years.map((row: { year: number }) => row.year)).not.toContain(2020);
  expect(await anna.ask('GET', '/stats/shop-month')).toEqual({
    expense: 9999,
    income: 0,
    net: -9999,
  });
  expect(await stranger.ask('GET', '/stats/overview')).toMatchObject({ expense: 0 });
  expect(await stranger.ask('GET', '/stats/yearly')).toEqual([]);
  expect(await anna.ask('GET', '/stats/overview?start=2026-02-30')).toBe(400);
});
