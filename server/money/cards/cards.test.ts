/*
 * Tests credit cards through the requests of household members: what a card owes, who may use it,
 * how entries move between a card and an account, and how installment plans are split and paid. A
 * helper creates Anna's card and gives each test functions to read and use it. Many checks rest on
 * balances that build up over the earlier steps of a test, so the order of its requests matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';

beforeEach(() => {
  // The 31st, like the due day of the test card, so that the due dates of a plan meet shorter
  // months.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-31T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

async function start(form: object = {}) {
  const house = await startHousehold();
  const { anna, today: record_date } = house;
  await anna.ask('POST', '/cards', {
    name: ' 招行卡 ',
    credit_limit: 10_000,
    repay_day: 31,
    ...form,
  });
  const card = async () => (await anna.ask('GET', '/cards'))[0];
  const { id } = await card();
  let keys = 0;
  // The form is spread last, so a test can replace the fresh key with one it sends twice. Without
  // a `person` it is Anna, the owner, who asks.
  const use = (how: 'consume' | 'repay', form: object, person = anna) =>
    person.ask('POST', `/cards/${id}/${how}`, {
      record_date,
      client_key: `use-${++keys}`,
      ...form,
    });
  return { ...house, id, card, use, path: `/cards/${id}` };
}

test('a card owes what was charged, less what came back and what was repaid from an account', async () => {
  const { anna, ben, card, use, path, categoryOf } = await start();
  const food = await categoryOf('餐饮');
  const { id: account_id } = await anna.ask('POST', '/accounts', { name: '工资卡', balance: 1000 });
  await use('consume', { amount: 300, category_id: food });
  // The same key twice stands for a request sent again after its answer was lost. The balance
  // below holds only if it is charged once.
  await use('consume', { amount: 300, client_key: 'lost' });
  await use('consume', { amount: 300, client_key: 'lost' });
  // Latest first, so the second entry is the charge with the category.
  const [, dinner] = await anna.ask('GET', '/records');
  await anna.ask('POST', '/records', {
    type: 'refund',
    amount: 100,
    refund_of: dinner.id,
    record_date: '2026-01-31',
  });
  await use('repay', { amount: 200, account_id });
  // 300 + 300 - 100 refunded - 200 repaid. The name has lost the blanks it was sent with.
  expect(await card()).toMatchObject({ name: '招行卡', bank: '', current_balance: 300 });
  expect(
    (await anna.ask('GET', '/accounts')).find((each: { id: number }) => each.id === account_id),
  ).toMatchObject({ balance: 800 });
  // Repaying is no spending, or the 200 would count a second time: 600 - 100 = 500.
  expect((await anna.ask('GET', '/summary/today')).today.expense).toBe(500);

  expect(await use('consume', { amount: 1, category_id: 999_999 })).toBe(400);
  expect(await use('repay', { amount: 1, account_id: 999_999 })).toBe(404);
  // Ben is of the same family, yet the card answers him as if it weren't there.
  expect(await use('repay', { amount: 1 }, ben)).toBe(404);
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 1000 });
  // Over the threshold a charge waits to be confirmed and isn't owed yet, while a repayment of the
  // same size counts at once: 300 - 1500 = -1200.
  expect(await use('consume', { amount: 1500 })).toEqual({ confirm_status: 'pending' });
  expect(await use('repay', { amount: 1500 })).toEqual({ confirm_status: 'confirmed' });
  expect(await card()).toMatchObject({ current_balance: -1200 });
  await anna.ask('DELETE', path);
  expect(await anna.ask('GET', '/cards')).toEqual([]);
  expect(await use('consume', { amount: 1 })).toBe(404);
});

test('a card keeps what a change leaves out, and gives up what is cleared', async () => {
  const { anna, card, path } = await start({ bill_day: 5, min_payment: 100 });
  await anna.ask('PUT', path, {
    bank: '招商银行',
    bill_day: null,
    repay_day: 20,
    min_payment: null,
  });
  // Name and limit were left out and stay as they were; the statement day and the minimum were
  // sent as null and are cleared.
  expect(await card()).toMatchObject({
    name: '招行卡',
    bank: '招商银行',
    credit_limit: 10_000,
    bill_day: null,
    repay_day: 20,
    min_payment: null,
  });
  for (const form of [{ repay_day: 32 }, { bill_day: 1.5 }, { credit_limit: -1 }, { name: ' ' }]) {
    expect(await anna.ask('PUT', path, form)).toBe(400);
  }
});

test('an entry is paid with an account or with a card of one’s own, never with both', async () => {
  const { anna, ben, card, id, entry } = await start();
  const { id: account_id } = await anna.ask('POST', '/accounts', { name: '现金', balance: 100 });
  const balance = async () => (await anna.ask('GET', '/accounts'))[0].balance;
  // Sent with both, the entry keeps the card and drops the account, so its 30 are owed and the
  // account isn't touched.
  const shoes = await anna.ask('POST', '/records', entry({ card_id: id, account_id }));
  expect(shoes).toMatchObject({ card_id: id, card_name: '招行卡', account_id: null });
  const path = `/records/${shoes.id}`;
  expect(await card()).toMatchObject({ current_balance: 30 });
  // Choosing one way of paying gives up the other, and the amount moves with it: the account falls
  // to 70 and the card owes 0. The next change turns this round.
  expect(await anna.ask('PUT', path, { account_id })).toMatchObject({ card_id: null, account_id });
  expect([await balance(), (await card()).current_balance]).toEqual([70, 0]);
  expect(await anna.ask('PUT', path, { card_id: id })).toMatchObject({ account_id: null });
  expect([await balance(), (await card()).current_balance]).toEqual([100, 30]);

  // Others see the entry, not what the card is called, and can't pay with it.
  const [seen] = await ben.ask('GET', `/records?card_id=${id}`);
  expect(seen).toMatchObject({ id: shoes.id, card_name: null });
  // A new entry with somebody else's card is accepted without it, whereas changing an entry to
  // such a card is refused.
  const lunch = await ben.ask('POST', '/records', entry({ card_id: id }));
  expect(lunch).toMatchObject({ card_id: null });
  expect(await ben.ask('PUT', `/records/${lunch.id}`, { card_id: id })).toBe(404);
  // Still Anna's entry alone, so Ben's lunch has left no trace on her card.
  expect(await anna.ask('GET', `/records?card_id=${id}`)).toHaveLength(1);
  const wages = await anna.ask('POST', '/records', entry({ type: 'income', card_id: id }));
  expect(wages).toMatchObject({ card_id: null });
  // Income can't be on a card, so an entry that becomes income loses the one it had.
  expect(await anna.ask('PUT', path, { type: 'income' })).toMatchObject({ card_id: null });
});

test('an installment plan adds up to the cent, falls due by the card’s day and is paid in order', async () => {
  const { anna, ben, id, card, path } = await start();
  const split = (form: object) =>
    anna.ask('POST', '/installments', {
      method: 'avg_capital',
      card_id: id,
      title: '',
      total_amount: 1000,
      months: 36,
      rate: 0,
      ...form,
    });
  await split({});
  const plan = async () => (await anna.ask('GET', '/installments'))[0];
  const { id: planId, schedules, ...rest } = await plan();
  // 1000 / 36 is 27.777…, rounded down to the cent for each period. The 28 cents this leaves over
  // go into the last one.
  expect(rest).toMatchObject({
    card_name: '招行卡',
    months: 36,
    per_amount: 27.77,
    remaining: 1000,
  });
  // The first one is the next due day after today.
  expect(schedules.slice(0, 3).map(({ due_date }: { due_date: string }) => due_date)).toEqual([
    '2026-02-28',
    '2026-03-31',
    '2026-04-30',
  ]);
  const pay = (client_key: string, person = anna, period_no?: number) =>
    person.ask('POST', `/installments/${planId}/pay`, {
      record_date: '2026-02-01',
      client_key,
      period_no,
    });
  await pay('lost');
  await pay('lost');
  // The repeated key has paid one period, not two: 1000 - 27.77.
  expect(await plan()).toMatchObject({ paid_months: 1, remaining: 972.23 });
  expect(await pay('a', ben)).toBe(404);
  // The key of a lost answer may come with the next period, which is another payment.
  await pay('lost', anna, 2);
  // Once more with the same key and the same period, which changes nothing: two periods are paid,
  // not three.
  await pay('lost', anna, 2);
  expect(await plan()).toMatchObject({ paid_months: 2 });
  // Voids the latest payment, that of period 2; period 1 is still paid.
  await anna.ask('DELETE', `/records/${(await anna.ask('GET', '/records'))[0].id}`);
  // Another phone still shows the first one as open.
  expect(await pay('b', anna, 1)).toBe(400);
  const [{ id: first }] = await anna.ask('GET', '/records');
  await anna.ask('DELETE', `/records/${first}`);
  await pay('c', anna, 1);
  // Period 1 has been paid anew in the meantime, so bringing back its voided payment would pay it
  // twice.
  expect(await anna.ask('POST', `/records/${first}/restore`)).toBe(400);
  const [{ id: again }] = await anna.ask('GET', '/records');
  // Taken off its card it still went to the bank, whoever it was for.
  await anna.ask('PUT', `/records/${again}`, { card_id: null, for_user_id: ben.id });
  expect(await anna.ask('GET', '/records/settlement')).toMatchObject({ transfers: [] });
  // Pays the other 35 periods, without naming them, each under a new key.
  for (let n = 2; n <= 36; n += 1) await pay(`n${n}`);
  expect(await plan()).toMatchObject({ paid_months: 36, remaining: 0 });
  expect(await pay('more')).toBe(400);
  const items = await anna.ask('GET', '/records?pageSize=50');
  // Whole cents add up exactly, which fractions of a yuan may not do.
  const cents = items.map(({ amount }: { amount: number }) => Math.round(amount * 100));
  expect(cents.reduce((sum: number, each: number) => sum + each)).toBe(100_000);
  // The last period carries the rest: 27.77 + 0.28.
  expect(items[0]).toMatchObject({ type: 'debt_out', amount: 28.05, remark: '招行卡 第 36/36 期' });
  expect(await card()).toMatchObject({ current_balance: 0 });

  // A voided payment is the next one to be paid; the plan outlives its card.
  await anna.ask('DELETE', `/records/${again}`);
  await anna.ask('DELETE', path);
  // The voided payment opens its 27.77 again. The plan still shows the name of the deleted card,
  // but a new plan can't be made on it.
  expect(await plan()).toMatchObject({ paid_months: 35, remaining: 27.77, card_name: '招行卡' });
  expect(await split({})).toBe(404);
});

test('the bank’s fee comes on top, and what can’t be split is refused', async () => {
  // Without a due day the periods of a plan have no dates either.
  const { anna, id } = await start({ repay_day: null });
  const split = (form: object) =>
    anna.ask('POST', '/installments', {
      method: 'avg_capital',
      card_id: id,
      title: '冰箱',
      total_amount: 3600,
      months: 12,
      rate: 0.6,
      ...form,
    });
  await split({});
  // The rate is a percentage of the whole sum for each month: 3600 / 12 + 0.6% of 3600 = 300 +
  // 21.6, and twelve times that is 3859.2.
  expect((await anna.ask('GET', '/installments'))[0]).toMatchObject({
    title: '冰箱',
    per_amount: 321.6,
    remaining: 3859.2,
    schedules: expect.arrayContaining([{ status: 'open', due_date: null }]),
  });
  for (const form of [{ months: 0 }, { months: 1.5 }, { months: 999 }, { rate: -1 }]) {
    expect(await split(form)).toBe(400);
  }
  // Five cents over twelve months is less than a cent for each.
  expect(await split({ total_amount: 0.05 })).toBe(400);
  // Who splits each purchase has room for years, and a hundred plans for all of a life are enough.
  for (let n = 0; n < 120; n += 1) await split({ months: 3 });
  expect(await anna.ask('GET', '/installments')).toHaveLength(121);
  let plans = 0;
  // Runs until a plan is refused. 12 + 120 × 3 = 372 periods exist before it; 98 plans of 360
  // bring them to 35,652, and one more would pass 36,000, which is a hundred such plans.
  while ((await split({ months: 360 })) !== 400) plans += 1;
  expect(plans).toBe(98);
});

test('a card is found as its user spells it', async () => {
  const { anna } = await start({ name: 'HSBC Visa' });
  const text = 'pay off the visa card, 100';
  // "visa" in small letters is enough to find the card, and the hint gives its name as it was
  // entered.
  expect(await anna.ask('POST', '/ai/parse-text', { text })).toMatchObject({
    help: { go: 'cards', told: { amount: 100, hint: 'HSBC Visa' } },
  });
});
