/*
 * Checks the list of payments that is put together from cards, installments, recurring rules,
 * debts and reminders. The clock stands still on 2026-03-10, because bills, due days and what
 * counts as overdue all depend on today. The first test mixes the sources and narrows the
 * question; the second tries the limits on long spans.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';

beforeEach(() => {
  // Only Date is faked, so real timers still run while requests are awaited.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-10T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

test('what is to be paid is known from all that tells of it', async () => {
  const { anna, ben } = await startHousehold();
  const today = '2026-03-10';
  const card = { name: '招行信用卡', bill_day: 5, repay_day: 25, owed: 640 };
  await anna.ask('POST', '/cards', card);
  const [{ id: card_id }] = await anna.ask('GET', '/cards');
  // Bought after the bill day, the 5th, so it is due on 25 April and not with the 640 in March.
  await anna.ask('POST', `/cards/${card_id}/consume`, {
    amount: 100,
    record_date: today,
    client_key: 'a',
  });
  const plan = { method: 'avg_capital', card_id, title: '冰箱', total_amount: 600, rate: 0 };
  await anna.ask('POST', '/installments', { ...plan, months: 2 });
  const rent = { type: 'expense', amount: 3000, freq: 'monthly', day_of_month: 15, remark: '房租' };
  await anna.ask('POST', '/recurring', rent);
  const debt = { direction: 'out', debtor: '小王', total_amount: 500, remark: '' };
  await anna.ask('POST', '/debts', { ...debt, due_date: '2026-03-08' });
  const remind = (title: string, remind_at: string, amount: number | null) =>
    anna.ask('POST', '/reminders', { title, remind_at, amount, client_key: `r${title.length}` });
  await remind('交物业费', '2026-03-20 09:00', null);
  // Without an amount a reminder counts only if its title speaks of paying, which this one
  // doesn't.
  await remind('买花', '2026-03-20 09:00', null);
  // The rent is to be paid once, whoever is reminded of it.
  await remind('交房租', '2026-03-14 09:00', 3000);

  // Gives "title MM-DD amount"; a missing amount leaves the trailing space.
  const asked = async (query: string, person = anna) =>
    (await person.ask('GET', `/payables?${query}`)).map(
      (each: { title: string; day: string; amount: number }) =>
        [each.title, each.day?.slice(5), each.amount].join(' '),
    );
  expect(await asked('from=2026-03-10&to=2026-04-30')).toEqual([
    '小王 03-08 500',
    '房租 03-15 3000',
    '交物业费 03-20 ',
    '招行信用卡 03-25 640',
    '房租 04-15 3000',
    '招行信用卡 04-25 100',
    '冰箱 04-25 300',
  ]);
  // The span begins after today, so the overdue debt of 03-08 stays out.
  expect(await asked('from=2026-03-16&to=2026-03-22')).toEqual(['交物业费 03-20 ']);
  const next = 'from=2026-03-10&to=2027-03-10&next=1';
  // No title contains "rent"; it is found through the category that both words share.
  expect(await asked(`${next}&about=rent`)).toEqual(['房租 03-15 3000']);
  expect(await asked(`${next}&of=installment`)).toEqual(['冰箱 04-25 300']);
  expect(await asked(`${next}&of=card&about=招行`)).toEqual(['招行信用卡 03-25 640']);
  expect(await asked(`${next}&about=保险`)).toEqual([]);
  // Cards, plans and debts are each member's own.
  expect(await asked('from=2026-03-10&to=2026-03-31', ben)).toEqual([
    '房租 03-15 3000',
    '交物业费 03-20 ',
  ]);
});

test('a year is told in full, and a question may reach for centuries ahead', async () => {
  const { anna } = await startHousehold();
  const rent = { type: 'expense', amount: 900, freq: 'weekly', day_of_week: 1, remark: '房租' };
  for (let n = 0; n < 50; n += 1) await anna.ask('POST', '/recurring', rent);
  const year = await anna.ask('GET', '/payables?from=2026-03-10&to=2027-03-09');
  // These 365 days begin and end on a Tuesday, so every other weekday comes 52 times.
  expect(year).toHaveLength(50 * 52);
  const all = await anna.ask('GET', '/payables?from=2026-03-10&to=2999-12-31');
  // The limit is shared out among the rules: 100 days for each of the 50.
  expect(all).toHaveLength(5000);
  // Sorted by day, the first 50 entries are one from each rule.
  expect(await anna.ask('GET', '/payables?from=2026-03-10&to=2999-12-31&next=1')).toEqual(
    all.slice(0, 50),
  );
});
