/*
 * Drives the ledger through its request interface and checks that whatever is derived from entries
 * keeps in step with them: the account balance, spending and income, the budget, debts between
 * members and requests to confirm. Each test starts a household of its own with Anna and Ben, and
 * who asks matters, since some changes are refused to one of them. Within a test the steps build
 * on what the earlier ones left, so reordering them changes the expected figures. A refused
 * request yields its status code as a number in place of a body.
 */
import { expect, test } from 'vitest';
import { startHousehold } from './testHousehold.ts';

/** What rests on booked entries, seen by both members and checked against the entries themselves. */
async function figuresOf({ anna, ben }: Awaited<ReturnType<typeof startHousehold>>) {
  const [account] = await anna.ask('GET', '/accounts');
  const { month, today, budget } = await ben.ask('GET', '/summary/today');
  const { transfers } = await ben.ask('GET', '/records/settlement');
  const { ok, count } = await ben.ask('GET', '/records/integrity');
  // Comparing the counts catches an entry that is missing from the totals, or in them twice, even
  // where the amounts agree.
  expect({ ok, count }).toEqual({ ok: true, count: month.count });
  expect(today.expense).toBe(month.expense);
  expect(budget.spent).toBe(month.expense);
  // Who receives is left out: between two members it can only be the other one.
  const owed = transfers.map((transfer: { from: string; amount: number }) => [
    transfer.from,
    transfer.amount,
  ]);
  return [account.balance, month.expense, month.income, owed];
}

test('balance, totals and what members owe follow every kind of change', async () => {
  const home = await startHousehold();
  const { anna, ben, entry } = home;
  await anna.ask('PATCH', '/family/budget', { month_budget: 1000 });
  const account_id = (await anna.ask('POST', '/accounts', { name: '现金', balance: 1000 })).id;
  const add = async (person: typeof anna, form: object) =>
    (await person.ask('POST', '/records', entry({ account_id, ...form }))).id;

  const lunch = await add(anna, { amount: 100.01 });
  // Filled in as the steps run. Later steps read an id only when they are called, so the zeros
  // never reach a request.
  const ids = { lunch, wages: 0, gift: 0, book: 0, refund: 0 };
  const refund = (amount: number) => ({
    type: 'refund',
    amount,
    refund_of: lunch,
    record_date: home.today,
    remark: '退款',
  });

  // The figures stand in the order that figuresOf returns them: balance, spending, income, debts.
  // The first step does nothing and shows the state after lunch: 1000 - 100.01 = 899.99, and Ben
  // owes 50, because half of 10001 cents is cut to 5000 and the payer bears the odd cent.
  const steps: [string, () => Promise<unknown>, unknown[]][] = [
    ['spent', async () => {}, [899.99, 100.01, 0, [['小本', 50]]]],
    [
      'earned',
      async () => {
        // The id is stored and not returned, as the loop below takes a number for a refusal.
        ids.wages = await add(ben, { type: 'income', amount: 500 });
      },
      [1399.99, 100.01, 500, [['小本', 50]]],
    ],
    [
      'spent in dollars by one for the other',
      async () => {
        // 10 dollars at 7.105 are 71.05 in yuan, all for Anna to bear. Set against the 50 that Ben
        // owes her, she is left owing 21.05.
        ids.gift = await add(ben, {
          amount: 10,
          currency: 'USD',
          fx_rate: 7.105,
          for_user_id: anna.id,
        });
      },
      [1328.94, 171.06, 500, [['安娜', 21.05]]],
    ],
    [
      'spent in secret: counts, but is nobody’s to share',
      async () => {
        ids.book = await add(anna, { amount: 40, visibility: 'private' });
      },
      [1288.94, 211.06, 500, [['安娜', 21.05]]],
    ],
    [
      'given another rate',
      () => ben.ask('PUT', `/records/${ids.gift}`, { currency: 'CNY', fx_rate: 1 }),
      [1349.99, 150.01, 500, [['小本', 40]]],
    ],
    [
      'refunded in part',
      async () => {
        // Ben notes the refund, but Anna paid for lunch, so it lowers her spending, and Ben's half
        // drops by 10, from 40 to 30.
        ids.refund = (await ben.ask('POST', '/records', refund(20))).id;
      },
      [1369.99, 130.01, 500, [['小本', 30]]],
    ],
    [
      'voided along with its refund',
      () => ben.ask('DELETE', `/records/${lunch}`),
      [1450, 50, 500, [['安娜', 10]]],
    ],
    [
      'restored along with its refund',
      () => ben.ask('POST', `/records/${lunch}/restore`),
      [1369.99, 130.01, 500, [['小本', 30]]],
    ],
    [
      'restored without the refund that was voided by itself, within the same second',
      async () => {
        // Voided by a request of its own, the refund has to stay out when lunch comes back:
        // 1369.99 - 20 = 1349.99.
        await ben.ask('DELETE', `/records/${ids.refund}`);
        await ben.ask('DELETE', `/records/${lunch}`);
        return ben.ask('POST', `/records/${lunch}/restore`);
      },
      [1349.99, 150.01, 500, [['小本', 40]]],
    ],
    [
      'given back its refund',
      () => ben.ask('POST', `/records/${ids.refund}/restore`),
      [1369.99, 130.01, 500, [['小本', 30]]],
    ],
    [
      'turned from income into spending, without an account',
      () => ben.ask('PUT', `/records/${ids.wages}`, { type: 'expense', account_id: null }),
      [869.99, 630.01, 0, [['安娜', 220]]],
    ],
  ];
  for (const [what, act, figures] of steps) {
    // A refused step fails here under its own name, before any figures are compared.
    expect(typeof (await act()), what).not.toBe('number');
    expect(await figuresOf(home), what).toEqual(figures);
  }
});

test('a large amount counts only once another member has agreed', async () => {
  const home = await startHousehold();
  const { anna, ben, entry } = home;
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const waiting = async () => (await ben.ask('GET', '/summary/today')).pending.confirms;
  const spent = async () => (await ben.ask('GET', '/summary/today')).month.expense;
  const add = async (changes: object) => anna.ask('POST', '/records', entry(changes));

  // The threshold itself doesn't wait yet, only what lies above it.
  expect((await add({ amount: 500 })).confirm_status).toBe('confirmed');
  expect((await add({ amount: 600, visibility: 'private' })).confirm_status).toBe('confirmed');
  // 100 is below the threshold, but what counts is the value in yuan: 100 * 7 = 700.
  const sofa = await add({ amount: 100, currency: 'USD', fx_rate: 7 });
  expect(sofa.confirm_status).toBe('pending');
  // 500 + 600: Ben's totals include Anna's private entry, while the sofa is left out until he
  // agrees.
  expect([await waiting(), await spent()]).toEqual([1, 1100]);

  const decide = (person: typeof anna, answer: string) =>
    person.ask('POST', `/records/${sofa.id}/${answer}`);
  expect(await decide(anna, 'confirm')).toBe(403);
  // Editing the remark doesn't settle the request. Voiding takes it away, so that Ben's answer is
  // refused, and restoring brings it back.
  await anna.ask('PUT', `/records/${sofa.id}`, { remark: '沙发' });
  await anna.ask('DELETE', `/records/${sofa.id}`);
  expect([await waiting(), await decide(ben, 'confirm')]).toEqual([0, 400]);
  await anna.ask('POST', `/records/${sofa.id}/restore`);
  expect([await waiting(), await spent()]).toEqual([1, 1100]);
  await decide(ben, 'confirm');
  expect([await waiting(), await spent()]).toEqual([0, 1800]);
  expect(await decide(ben, 'reject')).toBe(400);

  const trip = await add({ amount: 9000 });
  await ben.ask('POST', `/records/${trip.id}/reject`);
  expect([await waiting(), await spent()]).toEqual([0, 1800]);
  // Only the trip was rejected, so this also relies on the list putting it first.
  expect((await anna.ask('GET', '/records'))[0].confirm_status).toBe('rejected');
});

test('an edit beyond what was agreed to waits again, and what nobody else sees does not', async () => {
  const { anna, ben, entry } = await startHousehold();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const { id } = await anna.ask('POST', '/records', entry({ amount: 1 }));
  // One entry passes through all the steps; the figures are its status, the number of waiting
  // requests and the month's spending. While it waits, spending is 0, as the whole entry leaves
  // the totals and not just the increase. After Ben agreed to 40,000, an amount of 30,000 stays
  // confirmed though it is far above the threshold, but 30,000 dollars at 7 make 210,000 and wait.
  const steps: [object, 'edited' | 'confirmed by Ben', unknown[]][] = [
    [{ amount: 500 }, 'edited', ['confirmed', 0, 500]],
    [{ amount: 50_000 }, 'edited', ['pending', 1, 0]],
    [{ amount: 40_000 }, 'edited', ['pending', 1, 0]],
    [{}, 'confirmed by Ben', ['confirmed', 0, 40_000]],
    [{ amount: 30_000, remark: '车' }, 'edited', ['confirmed', 0, 30_000]],
    [{ currency: 'USD', fx_rate: 7 }, 'edited', ['pending', 1, 0]],
    [{ visibility: 'private' }, 'edited', ['confirmed', 0, 210_000]],
    [{ visibility: 'family' }, 'edited', ['pending', 1, 0]],
  ];
  for (const [changes, how, figures] of steps) {
    await (how === 'edited'
      ? anna.ask('PUT', `/records/${id}`, changes)
      : ben.ask('POST', `/records/${id}/confirm`));
    const { pending, month } = await ben.ask('GET', '/summary/today');
    const [{ confirm_status }] = await anna.ask('GET', '/records');
    expect([confirm_status, pending.confirms, month.expense], JSON.stringify(changes)).toEqual(
      figures,
    );
  }
  // Ben may agree to the entry, but who sees it is for its author to say.
  expect(await ben.ask('PUT', `/records/${id}`, { visibility: 'private' })).toBe(403);
});

test('refunds never give back more than was paid', async () => {
  const { anna, entry, today } = await startHousehold();
  const paid = await anna.ask('POST', '/records', entry({ amount: 50, remark: '书' }));
  const refund = (amount: number, refund_of = paid.id) =>
    anna.ask('POST', '/records', { type: 'refund', amount, refund_of, record_date: today });

  const first = await refund(30);
  expect(first.refunded_remark).toBe('书');
  // 30 + 20.01 would be one cent more than the 50 paid. Lowering the payment to 29 fails for the
  // same reason from the other side.
  expect(await refund(20.01)).toBe(400);
  expect(await anna.ask('PUT', `/records/${paid.id}`, { amount: 29 })).toBe(400);
  await anna.ask('DELETE', `/records/${first.id}`);
  // Voiding the first refund made room for all 50 again; restoring it now would bring the refunds
  // to 80.
  const second = await refund(50);
  expect(await anna.ask('POST', `/records/${first.id}/restore`)).toBe(400);
  expect(await refund(1, second.id)).toBe(400);
  const inDollars = { currency: 'USD', fx_rate: 7 };
  for (const changes of [{ amount: 50.01 }, inDollars]) {
    expect(await anna.ask('PUT', `/records/${second.id}`, changes)).toBe(400);
  }
  expect(await anna.ask('PUT', `/records/${paid.id}`, inDollars)).toBe(400);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(0);
});
