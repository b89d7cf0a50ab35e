/*
 * Lives through 2026 day by day and compares what the household is told with a calendar written by
 * hand. A day first makes its purchases, then lets the rules and due notices run, collects the
 * pushes, and at last settles what the notices ask for. This order matters: what is paid or saved
 * today decides what is told on later days. The end checks the collected pushes and what the two
 * cards still owe.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addDays } from '../values/clock.ts';
import { tellDues } from './due.ts';
import { runRules } from './recurring/recurring.ts';

afterEach(() => vi.useRealTimers());

/** What a person with a paper calendar would write on the days of the year, and pay on them. */
const CALENDAR: Record<string, string[]> = {
  '01': ['01 旅行', '15 房租', '31 旅行'],
  '02': ['12 花呗', '15 房租', '22 招行卡', '22 冰箱'],
  '03': ['02 旅行', '12 花呗', '12 手机', '15 房租', '22 招行卡', '22 冰箱'],
  '04': ['01 旅行', '12 花呗', '12 手机', '15 房租', '22 招行卡', '22 冰箱'],
  '05': ['01 旅行', '12 花呗', '12 手机', '15 房租', '22 招行卡', '31 旅行'],
  // The bill of June is paid in August; the plan for the sofa begins on a statement day.
  '06': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '22 沙发', '30 旅行'],
  '07': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '22 沙发', '30 旅行'],
  '08': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '29 旅行'],
  '09': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '28 旅行'],
  '10': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '28 旅行'],
  '11': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '27 旅行'],
  '12': ['12 花呗', '12 手机', '15 房租', '22 招行卡', '27 旅行'],
};

test('a year of cards, plans, a jar and a rent gives the notices of a calendar, and owes what is owed', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-01T09:30:00+08:00') });
  const { anna, services } = await startHousehold();
  const { db } = services;
  // Dues of cards are told three days ahead, hence 22 in the calendar for repay day 25, and 12 for
  // 15. A purchase on the 10th has missed the bill of the 5th: that of 10 January is billed on 5
  // February and told on the 22nd.
  await anna.ask('POST', '/cards', { name: '招行卡', bill_day: 5, repay_day: 25 });
  await anna.ask('POST', '/cards', { name: '花呗', bill_day: 28, repay_day: 15 });
  const [bank, huabei] = (await anna.ask('GET', '/cards')).map(({ id }: { id: number }) => id);
  // Thirty days aren't a month, so the day drifts: 1 and 31 January, 2 March, 1 April. A jar is
  // told on the due day itself.
  const jar = { title: '旅行', engine: 'A', periodDays: 30, totalPeriods: null, amount: 100 };
  await anna.ask('POST', '/savings', jar);
  const rent = { type: 'expense', amount: 3000, freq: 'monthly', day_of_month: 15, remark: '房租' };
  await anna.ask('POST', '/recurring', rent);

  let today = '2026-01-01';
  let keys = 0;
  // `today` is read when a payment is made, so the record date follows the loop below.
  const pay = (path: string, amount?: number) =>
    anna.ask('POST', path, { amount, record_date: today, client_key: `pay-${++keys}` });
  const split = (card_id: number, title: string, months: number) => {
    const plan = { method: 'avg_capital', card_id, title, total_amount: 600, months, rate: 0 };
    return anna.ask('POST', '/installments', plan);
  };
  /** The things that a push and the notices of this moment speak of. */
  const named = (titles: { title: string; content?: string }[]) =>
    titles.map(({ title, content }) => /「(.+)」/.exec(title)?.[1] ?? content?.split(' ')[0]);
  const notices = async () => named((await anna.ask('GET', '/notices?limit=20')).items);

  const told: string[] = [];
  const billOf = async (id: number) =>
    (await anna.ask('GET', '/cards')).find((card: { id: number }) => card.id === id);

  // Dates written as YYYY-MM-DD sort as text in the order of time, so plain comparisons are enough
  // here and below.
  for (; today <= '2026-12-31'; today = addDays(today, 1)) {
    vi.setSystemTime(new Date(`${today}T09:30:00+08:00`));
    const [, month = '', day] = today.split('-');
    if (today === '2026-01-10') await split(bank, '冰箱', 3);
    if (today === '2026-02-01') await split(huabei, '手机', 12);
    if (today === '2026-06-05') await split(bank, '沙发', 2);
    if (day === '10') await pay(`/cards/${bank}/consume`, 1200);
    if (day === '20') await pay(`/cards/${huabei}/consume`, 80);

    // Each is called again until it returns something falsy, so that the whole day's work is done
    // before the pushes are read.
    while (runRules(services));
    while (await tellDues(services));
    const pushes = db.all<{ title: string; content: string }>(
      'SELECT title, content FROM pushes WHERE user_id = ? ORDER BY id',
      anna.id,
    );
    // Emptied each day, so a push is counted only on the day on which it was made.
    db.run('DELETE FROM pushes');
    for (const thing of named(pushes)) told.push(`${month} ${day} ${thing}`);

    // Whatever is told is seen to at once, but for the bill of June and July.
    for (const thing of await notices()) {
      // Cards are found by name; what is neither a card nor the jar is taken for the title of an
      // installment plan.
      const cardId = { 招行卡: bank, 花呗: huabei }[thing ?? ''];
      if (thing === '招行卡' && today >= '2026-06-22' && today < '2026-08-02') {
        // Although the bill of 5 July comes on top, the due day stays that of the oldest unpaid
        // bill.
        expect((await billOf(bank)).due_day, today).toBe('2026-06-25');
      } else if (cardId) {
        await pay(`/cards/${cardId}/repay`, (await billOf(cardId)).due_amount);
      } else if (thing === '旅行') {
        const { items } = await anna.ask('GET', '/savings');
        await anna.ask('POST', `/savings/${items[0].id}/checkin`);
      } else {
        const plans: { id: number; title: string }[] = await anna.ask('GET', '/installments');
        await pay(`/installments/${plans.find(({ title }) => title === thing)?.id}/pay`);
      }
    }
    // Once all is settled no notice may be left, except for the card that is left unpaid on
    // purpose.
    const late = today >= '2026-06-22' && today < '2026-08-02' ? ['招行卡'] : [];
    expect(await notices(), today).toEqual(late);
  }

  const calendar = Object.entries(CALENDAR).flatMap(([month, days]) =>
    days.map((day) => `${month} ${day}`),
  );
  // Both sides are sorted, since the order of the pushes within a day doesn't matter.
  expect(told.toSorted()).toEqual(calendar.toSorted());
  // The last purchases wait for the statements of January.
  const owed = (await anna.ask('GET', '/cards')).map(
    (card: { current_balance: number; due_amount: number }) => [
      card.current_balance,
      card.due_amount,
    ],
  );
  // The 1200 of 10 December came after the bill of the 5th, so none of it is due. The 80 of 20
  // December is on the bill of the 28th, to be repaid by 15 January and not told before the 12th.
  expect(owed).toEqual([
    [1200, 0],
    [80, 80],
  ]);
}, 60_000);
