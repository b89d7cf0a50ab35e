/*
 * Checks that the debt on a card, the repayments of a debt and the paid periods of a plan follow
 * the entries through edits, voids, refunds, confirmations and rejections. Each test starts its
 * own household, books payments straight into the database with `pay`, changes them through
 * requests by its members, and reads the sums again. Amounts are in cents for `pay` and the sums,
 * but in yuan for requests.
 */
import { expect, test } from 'vitest';
import { addEntry } from './entries.ts';
import { owedOnCard, paidPeriods, repaidOnDebt } from './obligations.ts';
import { startHousehold } from './testHousehold.ts';

async function start() {
  const { anna, ben, services, today } = await startHousehold();
  const { db } = services;
  // Without `mayWait` an entry counts at once, even above the family's threshold; with it, a large
  // one stays pending.
  const pay = (entry: Partial<Parameters<typeof addEntry>[2]>, mayWait = false) =>
    addEntry(
      db,
      anna,
      { type: 'debt_out', amount: 10_000, record_date: today, remark: '', ...entry },
      mayWait,
    ).id;
  const refund = (id: number, amount: number) =>
    anna.ask('POST', '/records', { type: 'refund', amount, refund_of: id, record_date: today });
  return { anna, ben, db, pay, refund };
}

test('what is owed on a card follows its entries, whatever becomes of them', async () => {
  const { anna, ben, db, pay, refund } = await start();
  const owed = () => owedOnCard(db, 7);
  expect(owed()).toBe(0);
  const dinner = pay({ type: 'expense', card_id: 7 });
  pay({ type: 'expense', card_id: 8 });
  await refund(dinner, 30);
  const repayment = pay({ type: 'transfer', amount: 5000, card_id: 7 });
  // 10,000 - 3000 - 5000; the charge on card 8 stays out.
  expect(owed()).toBe(2000);
  await anna.ask('DELETE', `/records/${repayment}`);
  await anna.ask('PUT', `/records/${dinner}`, { amount: 120 });
  // With the repayment voided, 12,000 - 3000 is left.
  expect(owed()).toBe(9000);
  expect(await anna.ask('PUT', `/records/${dinner}`, { card_id: null })).toBe(400);

  // A payment of an installment plan names the card too, and so does its refund.
  const payment = pay({ card_id: 7, plan_id: 3, period_no: 1 });
  await refund(payment, 10);
  expect(owed()).toBe(9000);

  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 50 });
  const large = pay({ type: 'expense', card_id: 7 }, true);
  expect(owed()).toBe(9000);
  await ben.ask('POST', `/records/${large}/confirm`);
  expect(owed()).toBe(19_000);
  await anna.ask('DELETE', `/records/${dinner}`);
  // Voiding the dinner takes its refund along: were those 3000 still deducted, this would be 7000.
  expect(owed()).toBe(10_000);
});

test('what was paid back on a debt counts once it is agreed to', async () => {
  const { anna, ben, db, pay, refund } = await start();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 50 });
  const first = pay({ debt_id: 4 });
  await refund(first, 25);
  const [second, third] = [1, 2].map(() => pay({ debt_id: 4 }, true)) as [number, number];
  expect(repaidOnDebt(db, 4)).toEqual({ repaid: 7500, waiting: { amount: 20_000, count: 2 } });
  await ben.ask('POST', `/records/${second}/confirm`);
  await ben.ask('POST', `/records/${third}/reject`);
  // The confirmed 10,000 joins the 7500; the rejected payment counts in neither sum.
  expect(repaidOnDebt(db, 4)).toEqual({ repaid: 17_500, waiting: { amount: 0, count: 0 } });
});

test('a period is paid as long as its payment stands', async () => {
  const { anna, db, pay, refund } = await start();
  const [, second, third] = [1, 2, 3].map((period_no) => pay({ plan_id: 3, period_no }));
  // Shares the number 3 with the plan, so mixing up the two columns would show as a period 5
  // there.
  pay({ debt_id: 3, period_no: 5 });
  await anna.ask('DELETE', `/records/${second}`);
  await refund(third ?? 0, 40);
  expect([...paidPeriods(db, 'plan_id', 3)]).toEqual([
    [1, 10_000],
    [3, 6000],
  ]);
  // Together with the 40 before, this brings period 3 to 0, which opens it again.
  await refund(third ?? 0, 60);
  await anna.ask('POST', `/records/${second}/restore`);
  expect([...paidPeriods(db, 'plan_id', 3).keys()]).toEqual([1, 2]);
  expect([...paidPeriods(db, 'debt_id', 3).keys()]).toEqual([5]);
});

test('a period that was refunded and paid anew is not paid twice by changing the first payment', async () => {
  const { anna, db, pay, refund } = await start();
  const first = pay({ plan_id: 3, period_no: 1 });
  const { id } = await refund(first, 100);
  pay({ plan_id: 3, period_no: 1 });
  // The first payment nets 0 now. At 150 it would add 5000 to a period that the second one has
  // already paid.
  expect(await anna.ask('PUT', `/records/${first}`, { amount: 150 })).toBe(400);
  // Shrinking the refund would revive the first payment just the same, with 9000.
  expect(await anna.ask('PUT', `/records/${id}`, { amount: 10 })).toBe(400);
  // A new remark leaves the sums alone, so it passes.
  expect(await anna.ask('PUT', `/records/${first}`, { remark: '多付的' })).toMatchObject({
    id: first,
  });
  expect([...paidPeriods(db, 'plan_id', 3)]).toEqual([[1, 10_000]]);
});
