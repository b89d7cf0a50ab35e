/*
 * Tests what is due on a credit card, by which day, and when a notice asks for it. A helper sets
 * up a household with one card on a faked date, and the tests then move that date across statement
 * and due days. The last two tests cover the migration for cards already in use and the first due
 * day of an installment plan.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';

afterEach(() => vi.useRealTimers());

const goTo = (day: string) => vi.setSystemTime(new Date(`${day}T10:00:00+08:00`));

/** A card whose statement comes on the 5th and is due on the 25th. */
async function start(form: object = {}) {
  // Fakes the date alone, so real timers go on running for the requests.
  vi.useFakeTimers({ toFake: ['Date'] });
  goTo('2026-02-08');
  const house = await startHousehold();
  const { anna } = house;
  await anna.ask('POST', '/cards', { name: '招行卡', bill_day: 5, repay_day: 25, ...form });
  const card = async () => (await anna.ask('GET', '/cards'))[0];
  const { id } = await card();
  let keys = 0;
  // Each use gets a key of its own; with a shared one, a second charge would pass for the first
  // sent again.
  const use = (how: 'consume' | 'repay') => (record_date: string, amount: number) =>
    anna.ask('POST', `/cards/${id}/${how}`, { record_date, amount, client_key: `use-${++keys}` });
  /** What is due on a day, by when, and what the notice says of it. */
  const dueOn = async (day: string) => {
    // The clock stays on this day for whatever the test does next.
    goTo(day);
    const { due_amount, due_day } = await card();
    const { items } = await anna.ask('GET', '/notices?limit=9');
    const notices = items.map(({ body }: { body: string }) => body);
    return [due_amount, due_day, ...notices];
  };
  return { ...house, id, card, charge: use('consume'), repay: use('repay'), dueOn };
}

const notice = (sum: string, day: string) => `还差 ¥${sum}，${day} 到期。`;

test('due is what stood on the last statement, less what was repaid and refunded of it since', async () => {
  const { anna, charge, repay, dueOn } = await start();
  await charge('2026-02-10', 1200);
  // The last statement, of 5 February, came before the purchase, so nothing is due yet.
  expect(await dueOn('2026-02-22')).toEqual([0, '2026-02-25']);
  await charge('2026-03-05', 300);
  await charge('2026-03-06', 80);
  // A purchase on the statement day is still on it: 1200 + 300. The 80 of the 6th wait for the
  // next one. Four days ahead there is no notice yet; three days ahead there is.
  expect(await dueOn('2026-03-21')).toEqual([1500, '2026-03-25']);
  // Latest first: the 80 of 6 March, then the 300 of 5 March.
  const [later, bought] = await anna.ask('GET', '/records');
  for (const { id: refund_of } of [later, bought]) {
    const refund = { type: 'refund', amount: 50, refund_of, record_date: '2026-03-21' };
    await anna.ask('POST', '/records', refund);
  }
  const left = notice('1,450.00', '03-25');
  // Only the refund of the 300 lowers this statement. The other 50 belong to the purchase that is
  // on none yet.
  expect(await dueOn('2026-03-22')).toEqual([1450, '2026-03-25', left]);
  await repay('2026-03-22', 450);
  expect(await dueOn('2026-03-25')).toEqual([1000, '2026-03-25', notice('1,000.00', '03-25')]);
  await repay('2026-03-25', 1000);
  await charge('2026-03-25', 10);
  expect(await dueOn('2026-03-25')).toEqual([0, '2026-03-25']);
  // The April statement holds the rest: 80 - 50 + 10.
  expect(await dueOn('2026-04-06')).toEqual([40, '2026-04-25']);
});

test('a statement that was not paid stays with its day, until it or its minimum is', async () => {
  const { anna, card, charge, repay, dueOn } = await start({ min_payment: 100 });
  await charge('2026-02-10', 1200);
  const left = notice('1,200.00', '03-25');
  for (const day of ['2026-03-26', '2026-04-04', '2026-04-26', '2026-06-01']) {
    // Later statements contain the same 1200, but the day stays that of the first one unpaid.
    expect(await dueOn(day)).toEqual([1200, '2026-03-25', left]);
  }
  // One minimum doesn't make up for three months.
  await repay('2026-06-01', 100);
  // By June three statements are unpaid. The 100 settle the one of March, while April's asks for
  // its own minimum and the one missed before, 200 in all, so its day is next.
  expect(await dueOn('2026-06-01')).toEqual([1100, '2026-04-25', notice('1,100.00', '04-25')]);
  await repay('2026-06-02', 200);
  // Now 300 are repaid, the minimums of March, April and May. Nothing is open, so no notice comes,
  // and the day moves on to the one after the June statement.
  expect(await dueOn('2026-06-02')).toEqual([900, '2026-06-25']);
  // The June statement asks for a minimum of its own, and nothing was repaid after it.
  expect(await dueOn('2026-06-22')).toEqual([900, '2026-06-25', notice('900.00', '06-25')]);

  // Whoever never says what was repaid has one notice, not one for each month.
  await anna.ask('PUT', `/cards/${(await card()).id}`, { min_payment: null, bank: '' });
  // The three are the amount, the day and a single notice.
  expect(await dueOn('2029-01-23')).toHaveLength(3);
});

test('without a statement day all that is owed is due, without a due day nothing is dunned', async () => {
  const { anna, id, charge, dueOn } = await start({ bill_day: null });
  await charge('2026-02-08', 90);
  expect(await dueOn('2026-02-22')).toEqual([90, '2026-02-25', notice('90.00', '02-25')]);
  await anna.ask('PUT', `/cards/${id}`, { bill_day: 5, repay_day: null });
  // The 90 are still owed, but with no due day there is neither a date nor a notice.
  expect(await dueOn('2026-03-23')).toEqual([90, null]);
});

test('what a card owed before is no spending, and due with the statement that was open then', async () => {
  const { anna, card, repay, dueOn } = await start({ owed: 560 });
  expect((await anna.ask('GET', '/summary/today')).month).toMatchObject({ expense: 0, count: 0 });
  // The card was added on 8 February, before the 25th on which the statement of the 5th was due,
  // so the 560 count as part of that statement.
  expect(await dueOn('2026-02-22')).toEqual([560, '2026-02-25', notice('560.00', '02-25')]);
  await repay('2026-02-22', 560);
  expect(await card()).toMatchObject({ current_balance: 0, due_amount: 0 });

  goTo('2026-02-27');
  // Here the due day had passed two days before, so the 70 wait for the statement of 5 March.
  await anna.ask('POST', '/cards', { name: '浦发卡', bill_day: 5, repay_day: 25, owed: 70 });
  expect((await anna.ask('GET', '/cards'))[1]).toMatchObject({
    current_balance: 70,
    due_amount: 0,
  });
  expect(await anna.ask('POST', '/cards', { name: '卡', owed: -1 })).toBe(400);
});

test('cards in use before the app knew them owe what more was repaid than bought', async () => {
  const { anna, services, card, charge, repay } = await start();
  await repay('2026-02-08', 560);
  await charge('2026-02-09', 300);
  const [{ id: refund_of }] = await anna.ask('GET', '/records');
  const back = { type: 'refund', amount: 40, refund_of, record_date: '2026-02-09' };
  await anna.ask('POST', '/records', back);
  // 300 - 40 - 560: the app knows of the repayment but not of the debt it paid.
  expect(await card()).toMatchObject({ current_balance: -300 });
  const file = path.join(import.meta.dirname, '../../db/migrations/0034-owed-before.sql');
  // Splits in front of each UPDATE and takes the second piece, so what comes before the first
  // statement of that kind isn't run again.
  const [, update = ''] = readFileSync(file, 'utf8').split(/(?=UPDATE)/);
  services.db.run(update);
  // The balance rises by the 560 that were repaid before anything was bought: -300 + 560.
  expect(await card()).toMatchObject({ current_balance: 260 });
});

test('the first period of a plan falls due when a purchase of today does', async () => {
  const { anna, id } = await start();
  const form = { method: 'avg_capital', card_id: id, title: '', total_amount: 90, rate: 0 };
  for (const day of ['2026-03-05', '2026-03-10']) {
    goTo(day);
    await anna.ask('POST', '/installments', { ...form, months: 3 });
  }
  const plans: { schedules: { due_date: string }[] }[] = await anna.ask('GET', '/installments');
  const first = plans.map(({ schedules }) => schedules[0]?.due_date);
  // On the 5th the statement of that same day still takes the purchase; on the 10th it goes to the
  // one of 5 April, due on the 25th.
  expect(first).toEqual(['2026-03-25', '2026-04-25']);
});
