/*
 * Tests savings plans through the API, with two members of a family and a stranger. The date
 * stands still at 10:00 on 2 March 2026, UTC+8, until `today` moves it, because due days follow
 * from the wall day. `start` makes a plan as one member and reads it as the other, so the tests
 * also depend on plans being shared in the family. A refused call comes back from `ask` as its
 * bare status.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';

beforeEach(() => {
  // Only Date is faked: real timers go on, so whatever waits for one while a request is handled
  // isn't stuck.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-02T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

const today = (day: string) => vi.setSystemTime(new Date(`${day}T10:00:00+08:00`));

/**
 * The id comes from the list and not from the reply, so a refused form doesn't throw here: `plan`
 * then gives undefined.
 */
async function start(form: object) {
  const house = await startHousehold();
  const { anna, ben } = house;
  const reply = await anna.ask('POST', '/savings', { title: '买相机', periodDays: 7, ...form });
  const plan = async () => (await ben.ask('GET', '/savings')).items[0];
  const path = `/savings/${(await plan())?.id}`;
  const save = (person = anna) => person.ask('POST', `${path}/checkin`);
  return { ...house, reply, plan, path, save };
}

test('each period is saved once, whoever of the family does it', async () => {
  const { anna, ben, stranger, plan, path, save } = await start({
    engine: 'A',
    totalPeriods: 3,
    amount: 20,
  });
  expect(await plan()).toMatchObject({ percent: 0, dueNow: true, daysUntilDue: 0, amount: 20 });
  expect(await stranger.ask('POST', `${path}/checkin`)).toBe(404);
  await save();
  expect(await save(ben)).toBe(400);
  // 20 of 60 is 33.3 percent, rounded down.
  expect(await plan()).toMatchObject({
    savedAmount: 20,
    savedPeriods: 1,
    percent: 33,
    dueNow: false,
    daysUntilDue: 7,
    nextDueAt: '2026-03-09',
    remainAmount: 40,
    remainPeriods: 2,
  });

  // Periods 2 and 3 began on 9 and 16 March, so both can be saved on the 17th, at the new amount:
  // 20 + 30 + 30 = 80.
  today('2026-03-17');
  expect(await plan()).toMatchObject({ dueNow: true, daysUntilDue: -8 });
  await anna.ask('PATCH', path, { title: '买好相机', amount: 30 });
  await save(ben);
  await save(ben);
  expect(await plan()).toMatchObject({
    title: '买好相机',
    savedAmount: 80,
    percent: 100,
    done: true,
    dueNow: false,
  });
  expect(await save()).toBe(400);
  const { items, hasMore } = await anna.ask('GET', `${path}/records`);
  // Period 2 is saved after period 3 has begun, which makes it late, and only late amounts of
  // engine A count as current. Period 3 is saved within its own week.
  expect(items).toMatchObject([
    { periodNo: 3, dueDate: '2026-03-16', mine: false, byName: '小本', amountIsCurrent: false },
    { periodNo: 2, dueDate: '2026-03-09', amount: 30, amountIsCurrent: true },
    { periodNo: 1, mine: true, amount: 20 },
  ]);
  expect(hasMore).toBe(false);
  expect(await anna.ask('DELETE', path)).toBe(400);
});

test('of several periods that are due, one that is saved again counts once', async () => {
  const { anna, ben, plan, path } = await start({ engine: 'A', totalPeriods: 9, amount: 20 });
  // By now the periods of 2, 9 and 16 March are due. After two of them are saved, the third still
  // is.
  today('2026-03-20');
  await anna.ask('POST', `${path}/checkin?period=1`);
  expect(await ben.ask('POST', `${path}/checkin?period=1`)).toBe(400);
  await ben.ask('POST', `${path}/checkin?period=2`);
  expect(await plan()).toMatchObject({ savedPeriods: 2, dueNow: true });
});

test('towards a target the last period takes what is left; each step can take more', async () => {
  // A target is split in cents and rounded up: 10000 / 3 gives 3334, twice, and leaves 3332. For 5
  // cents in 4 periods each takes 2, so the third takes the last cent and the plan is done one
  // period early. Engine C adds 2 to each step: 1, 3, 5.
  for (const [form, amounts] of [
    [{ engine: 'B', totalPeriods: 3, targetAmount: 100 }, [33.34, 33.34, 33.32]],
    [{ engine: 'B', totalPeriods: 4, targetAmount: 0.05 }, [0.02, 0.02, 0.01]],
    [{ engine: 'C', totalPeriods: 3, amount: 1, incrementAmount: 2 }, [1, 3, 5]],
  ] as const) {
    const { anna, plan, path, save } = await start({ ...form, periodDays: 1 });
    const { amount, remainAmount } = await plan();
    // Engines B and C refuse another amount, but the same amount sent along with a new title
    // passes.
    expect(await anna.ask('PATCH', path, { title: '相机', amount: amount + 1 })).toBe(400);
    await anna.ask('PATCH', path, { title: '相机', amount });
    today('2026-03-12');
    for (const _ of amounts) await save();
    const { items } = await anna.ask('GET', `${path}/records`);
    expect(items.map((item: { amount: number }) => item.amount).reverse()).toEqual(amounts);
    expect(await plan()).toMatchObject({
      savedAmount: remainAmount,
      remainAmount: 0,
      remainPeriods: 0,
      done: true,
    });
    expect(await save()).toBe(400);
    // The next plan must begin on 2 March again. Begun on the 12th, it would have only one period
    // due, and the second save would fail.
    today('2026-03-02');
  }
});

test('a plan that rests asks for nothing, and not for what has passed when it goes on', async () => {
  const { anna, plan, path, save } = await start({ engine: 'A', totalPeriods: null, amount: 20 });
  await anna.ask('PATCH', path, { status: 'paused' });
  today('2026-03-25');
  expect(await plan()).toMatchObject({ status: 'paused', dueNow: false, percent: null });
  expect(await save()).toBe(400);
  await anna.ask('PATCH', path, { status: 'active' });
  // 23 days after 2 March hold three whole weeks, so the due day moves by 21 days to 23 March.
  // That period has begun, so one save passes and the next has to wait until the 30th.
  expect(await plan()).toMatchObject({ status: 'active', dueNow: true, nextDueAt: '2026-03-23' });
  await save();
  expect(await save()).toBe(400);
});

test('a plan that can not be is refused, and one without savings can go', async () => {
  // The fraction and the negative increment already break the schema of the route; the zero
  // amount, the target without an end and the blank title get as far as addSaving. In the fifth
  // form the last period alone would take 1 + 90,000,000 × 2999.
  for (const form of [
    { engine: 'A', totalPeriods: 3, amount: 0 },
    { engine: 'A', totalPeriods: 2.5, amount: 1 },
    { engine: 'B', totalPeriods: null, targetAmount: 100 },
    { engine: 'C', totalPeriods: 3, amount: 1, incrementAmount: -1 },
    { engine: 'C', totalPeriods: 3000, amount: 1, incrementAmount: 90_000_000 },
    { engine: 'A', totalPeriods: 3, amount: 1, title: ' ' },
  ]) {
    const { reply, plan } = await start(form);
    expect([reply, await plan()]).toEqual([400, undefined]);
  }
  // Nothing has been saved in this plan, which is what lets it be deleted.
  const { anna, plan, path } = await start({ engine: 'A', totalPeriods: 3, amount: 20 });
  await anna.ask('DELETE', path);
  expect(await plan()).toBeUndefined();
});
