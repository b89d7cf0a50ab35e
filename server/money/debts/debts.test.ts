/*
 * Tests debts through the HTTP interface of a test household, so that routes, ledger entries and
 * their confirmation are tried together. Each test calls `start`, which notes one debt for anna
 * and returns helpers bound to it; ben is of her family, `stranger` is not. What a test expects of
 * a debt follows from the entries booked on it, so voiding, confirming or refunding an entry must
 * show in the next read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { insertRow } from '../../db/rows.ts';
import { startHousehold } from '../../ledger/testHousehold.ts';

beforeEach(() => {
  // Only Date is faked: timers go on running, so the awaited requests can still finish. The fixed
  // day decides which due dates below lie ahead.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-02T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

/**
 * `form` overrides fields of the first debt, by default 500 that 小王 owes anna.
 */
async function start(form: object = {}) {
  const house = await startHousehold();
  const { anna, today } = house;
  const lend = (more: object = {}) =>
    anna.ask('POST', '/debts', {
      direction: 'in',
      debtor: '小王',
      total_amount: 500,
      remark: '',
      ...more,
    });
  await lend(form);
  // Reads the first of the list, so it means this debt only while no other sorts before it.
  const debt = async () => (await anna.ask('GET', '/debts'))[0];
  const { id } = await debt();
  let keys = 0;
  // A new key for each call makes each repayment one of its own; a test passes a key itself to
  // send the same one again.
  const repay = (amount: number, client_key = `pay-${++keys}`, record_date = today) =>
    anna.ask('POST', `/debts/${id}/repay`, { amount, record_date, client_key });
  return { ...house, lend, debt, repay, path: `/debts/${id}` };
}

test('a debt follows its repayments: a large one waits, the last one settles it, a voided one opens it', async () => {
  const { anna, ben, stranger, debt, repay, path } = await start();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 300 });
  expect(await repay(100)).toEqual({ confirm_status: 'confirmed' });
  expect(await repay(400)).toEqual({ confirm_status: 'pending' });
  expect(await debt()).toMatchObject({
    repaid_amount: 100,
    pending_repay_count: 1,
    pending_repay_amount: 400,
    status: 'open',
  });
  // The 100 confirmed and the 400 still waiting make up the 500 already, so not even a cent more
  // is taken.
  expect(await repay(0.01)).toBe(400);

  const [large, first] = await anna.ask('GET', `${path}/repay-records`);
  expect(large).toMatchObject({ amount: 400, confirm_status: 'pending', account_name: null });
  await ben.ask('POST', `/records/${large.id}/confirm`);
  expect(await debt()).toMatchObject({ repaid_amount: 500, status: 'done' });
  expect((await anna.ask('GET', '/records'))[0]).toMatchObject({
    type: 'debt_in',
    remark: '小王还款',
  });
  // Without the first 100 only 400 of 500 is repaid, which opens the settled debt again.
  await anna.ask('DELETE', `/records/${first.id}`);
  expect(await debt()).toMatchObject({ repaid_amount: 400, status: 'open' });

  expect(await ben.ask('GET', '/debts')).toEqual([]);
  for (const person of [ben, stranger]) {
    expect(await person.ask('GET', `${path}/repay-records`)).toBe(404);
    expect(await person.ask('DELETE', path)).toBe(404);
  }
  await anna.ask('DELETE', path);
  expect(await anna.ask('GET', '/debts')).toEqual([]);
  // The 400 outlives the debt it was paid on; the voided 100 is not listed.
  expect(await anna.ask('GET', '/records')).toHaveLength(1);
});

test('a repayment sent again counts once; another sum, or one whose entry was voided, is a new one', async () => {
  const { anna, debt, repay, path } = await start();
  await repay(100, 'lost');
  // The answer was lost, and by the next try it is another day.
  await repay(100, 'lost', '2026-03-01');
  expect(await debt()).toMatchObject({ repaid_amount: 100 });
  // Under the same key, 50 in place of 100 is another payment, so 150 is repaid.
  await repay(50, 'lost');
  expect(await debt()).toMatchObject({ repaid_amount: 150 });
  // The newest comes first, so this voids the 50 and leaves 100. Sending 50 under the old key then
  // has to book it anew instead of answering with the voided entry.
  const [{ id }] = await anna.ask('GET', `${path}/repay-records`);
  await anna.ask('DELETE', `/records/${id}`);
  await repay(50, 'lost');
  expect(await debt()).toMatchObject({ repaid_amount: 150 });
});

test('a plan is paid period by period, each of them once', async () => {
  const { anna, services, debt, path } = await start({ direction: 'out', due_date: '2026-09-01' });
  // Cuts off "/debts/", seven characters, and leaves the id.
  const debt_id = Number(path.slice(7));
  // The periods are written straight to the table, in cents: two of 250 yuan make up the debt of
  // 500.
  const [first, second] = ['2026-03-05', '2026-04-05'].map((due_date) =>
    insertRow(services.db, 'debt_periods', { debt_id, due_date, amount: 25_000 }),
  );
  const settle = (period: number | undefined, client_key: string) =>
    anna.ask('POST', `${path}/plans/${period}/settle`, { record_date: '2026-03-02', client_key });
  expect(await debt()).toMatchObject({ repay_type: 'plan', next_plan_date: '2026-03-05' });
  await settle(first, 'a');
  // The same key again changes nothing, while key "b" for the paid period is a new payment and
  // refused. That key still serves for the second period further down.
  await settle(first, 'a');
  expect(await settle(first, 'b')).toBe(400);
  expect(await settle(99, 'b')).toBe(404);
  expect(await debt()).toMatchObject({ repaid_amount: 250, next_plan_date: '2026-04-05' });
  await settle(second, 'b');
  expect(await debt()).toMatchObject({ status: 'done', next_plan_date: null });
  expect(await anna.ask('GET', `${path}/plans`)).toMatchObject([
    { id: first, status: 'done', amount: 250 },
    { id: second, status: 'done' },
  ]);
});

test('what is open comes first, by its day', async () => {
  const { anna, lend, repay } = await start({ debtor: '还清' });
  // Repaid in full, this debt must come last although it was noted first.
  await repay(500);
  await lend({ debtor: '没日子' });
  await lend({ debtor: '晚', due_date: '2026-05-01' });
  // A day long past still sorts by its date, ahead of the later ones.
  await lend({ debtor: '早', due_date: '2025-05-01' });
  const debts: { debtor: string }[] = await anna.ask('GET', '/debts');
  expect(debts.map(({ debtor }) => debtor)).toEqual(['早', '晚', '没日子', '还清']);
  expect(await lend({ debtor: ' ' })).toBe(400);
  expect(await lend({ total_amount: 0 })).toBe(400);
});

test('money that comes back is a repayment to who has noted the debt, else an income', async () => {
  const { anna, ben } = await start();
  const hear = (person: typeof anna) =>
    person.ask('POST', '/ai/parse-text', { text: '小王把200还我了' });
  // Both say the same sentence, but only anna has noted a debt of 小王.
  expect(await hear(ben)).toMatchObject({ intent: 'record', record: { type: 'income' } });
  expect(await hear(anna)).toMatchObject({
    help: { go: 'debts', told: { amount: 200, hint: '小王', direction: 'in' } },
  });
});

test('no detour pays back more than was owed', async () => {
  const { anna, debt, repay, today } = await start({ direction: 'out', total_amount: 100 });
  const latest = async () => (await anna.ask('GET', '/records'))[0].id;
  await repay(100);
  const first = await latest();
  // Frees the 100 again, so that 60 can be repaid. Restoring this entry would then make 160 of
  // 100.
  await anna.ask('DELETE', `/records/${first}`);
  await repay(60);
  const second = await latest();
  expect(await anna.ask('POST', `/records/${first}/restore`)).toBe(400);
  expect(await anna.ask('PUT', `/records/${second}`, { amount: 101 })).toBe(400);
  expect(await anna.ask('PUT', `/records/${second}`, { amount: 100 })).toMatchObject({
    amount: 100,
  });
  // The refund takes the 100 back, so nothing counts as repaid and 30 fits in. Voiding the refund
  // now would make 130 and is refused until the 30 is voided.
  const back = { type: 'refund', refund_of: second, amount: 100, record_date: today };
  const { id: refund } = await anna.ask('POST', '/records', back);
  await repay(30);
  expect(await anna.ask('DELETE', `/records/${refund}`)).toBe(400);
  expect(await debt()).toMatchObject({ repaid_amount: 30 });
  await anna.ask('DELETE', `/records/${await latest()}`);
  await anna.ask('DELETE', `/records/${refund}`);
  expect(await debt()).toMatchObject({ repaid_amount: 100, status: 'done' });
});

test('a loan that nobody noted is noted with what was paid back on it, both or neither', async () => {
  const { anna, ben, lend, today } = await start();
  const repaid = { amount: 200, record_date: today, client_key: 'both' };
  const told = { debtor: '小李', total_amount: 300, repaid };
  // The second round repeats the key: it gets the same answer, and one debt with one repayment is
  // left.
  for (const _ of [1, 2]) expect(await lend(told)).toEqual({ confirm_status: 'confirmed' });
  // 301 is more than the 300 lent. The refusal must take the new debt with it, which the single 小李
  // below shows.
  expect(await lend({ ...told, repaid: { ...repaid, amount: 301, client_key: 'more' } })).toBe(400);
  const debts = await anna.ask('GET', '/debts');
  expect(debts.filter(({ debtor }: { debtor: string }) => debtor === '小李')).toMatchObject([
    { total_amount: 300, repaid_amount: 200, status: 'open' },
  ]);
  // Ben sees the entry in the family's records, though the debt itself stays anna's.
  expect(await ben.ask('GET', '/records')).toMatchObject([{ type: 'debt_in', amount: 200 }]);
});
