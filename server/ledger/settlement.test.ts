/*
 * Plays through how members of a household get even: what the settlement says is owed, how a
 * sentence is read as a repayment, and what a stored one does to debts and accounts. Each test
 * starts a household of its own, and its steps build on each other, so the expected sums hold only
 * in this order. `ask` gives the body of the reply, or the bare status where a call is refused,
 * hence the comparisons with 400 and 409. Parsing a sentence merely proposes a repayment; what is
 * owed changes once an entry is posted to `/records`.
 */
import { expect, test } from 'vitest';
import { startHousehold } from './testHousehold.ts';

test('members who pay each other back owe as much less, whoever says it, and nothing is spent by it', async () => {
  const { anna, ben, stranger, entry, today } = await startHousehold();
  const transfers = async () =>
    (await anna.ask('GET', '/records/settlement')).transfers.map(
      ({ from, amount }: { from: string; amount: number }) => [from, amount],
    );
  const said = async (person: typeof anna, text: string) =>
    (await person.ask('POST', '/ai/parse-text', { text })).repayment;
  // Relies on the family listing Anna first and Ben second.
  const [{ nickname: annasName, user_id: annasId }, { nickname: bensName, user_id: bensId }] = (
    await anna.ask('GET', '/family/me')
  ).members;
  await anna.ask('POST', '/records', entry({ amount: 100 }));
  // Anna paid 100 for both, so Ben owes her his half.
  expect(await transfers()).toEqual([[bensName, 50]]);

  // The line of the settlement names no direction: who owes whom decides it.
  const line = (name: string) => `记一笔 还款 ${name} 50 元`;
  const gave = { name: annasName, with_user_id: annasId, amount: 50, direction: 'out' };
  expect(await said(ben, line(annasName))).toMatchObject(gave);
  expect(await said(anna, line(bensName))).toMatchObject({ direction: 'in' });
  // Money without a word for what it was settles with who owes some, and with nobody else.
  expect(await said(anna, `${bensName} paid me 30`)).toMatchObject({ direction: 'in', amount: 30 });
  // Anna owes Ben nothing at this point, so the same words that worked for Anna give no repayment
  // here.
  expect(await said(ben, `${annasName} paid me 30`)).toBeUndefined();
  expect(await said(anna, `还给${bensName}20块`)).toMatchObject({ direction: 'out', amount: 20 });
  // A word for paying back settles it even against the direction of the debt.
  expect(await said(ben, `${annasName}还了我20`)).toMatchObject({ direction: 'in', amount: 20 });
  expect(await said(ben, `给${annasName}买了花 50`)).toBeUndefined();
  expect(await said(stranger, line(annasName))).toBeUndefined();

  // The form is spread last, so a key given in it replaces the random one.
  const repay = (form: object) => ({
    record_date: today,
    client_key: crypto.randomUUID(),
    ...form,
  });
  const first = { type: 'debt_out', amount: 30, for_user_id: annasId, client_key: 'once' };
  // The second post carries the same key and gets the entry of the first, so 30 is taken off once:
  // 50 - 30 = 20. Counted twice, it would leave Anna owing 10.
  for (const _ of [1, 2]) await ben.ask('POST', '/records', repay(first));
  expect(await transfers()).toEqual([[bensName, 20]]);
  const { id } = await anna.ask(
    'POST',
    '/records',
    repay({ type: 'debt_in', amount: 20, for_user_id: bensId }),
  );
  expect(await transfers()).toEqual([]);
  // Nobody owes anything now, so the line has no debt from which to take its direction.
  expect(await said(anna, line(bensName))).toMatchObject({ direction: null });
  expect((await ben.ask('GET', '/summary/today')).month).toMatchObject({ expense: 100, income: 0 });

  // Ben may delete what Anna noted, as it is visible to the family. Her 20 no longer counts, his
  // 30 still does, so 20 is open again.
  await ben.ask('DELETE', `/records/${id}`);
  expect(await transfers()).toEqual([[bensName, 20]]);
  const alone = { type: 'debt_out', amount: 1 };
  // Both are refused for the same field: Ben names himself, and the stranger names somebody
  // outside their own family.
  expect(await ben.ask('POST', '/records', repay({ ...alone, for_user_id: bensId }))).toBe(400);
  expect(await stranger.ask('POST', '/records', repay({ ...alone, for_user_id: bensId }))).toBe(
    400,
  );
});

test('settling up moves the accounts of both in opposite directions, beginning with the usual ones', async () => {
  const { anna, ben, entry, today } = await startHousehold();
  const accountOf = async (person: typeof anna, name: string, visibility = 'family') =>
    (await person.ask('POST', '/accounts', { name, balance: 1000, visibility })).id;
  const [annas, bens] = [await accountOf(anna, '微信'), await accountOf(ben, '招行')];
  // Private to Ben, so Anna's list of balances further down holds two numbers, not three.
  const secret = await accountOf(ben, '私房钱', 'private');
  const dinner = entry({ amount: 100, account_id: annas });
  const { id: refund_of } = await anna.ask('POST', '/records', dinner);
  // Whoever notes a refund needn't have paid from its account.
  for (const _ of [1, 2]) {
    // Refunds carry no key here, so the two posts book two refunds, 20 in all. They go back to
    // Anna's account, which the dinner was paid from, though Ben enters them.
    const refund = { type: 'refund', refund_of, amount: 10, record_date: today };
    await ben.ask('POST', '/records', refund);
  }
  await ben.ask('POST', '/records', entry({ amount: 20, account_id: bens }));
  await ben.ask(
    'POST',
    '/records',
    entry({ amount: 1, account_id: secret, visibility: 'private' }),
  );
  const { repayment } = await anna.ask('POST', '/ai/parse-text', { text: '小本还了我40' });
  // Ben's latest spending came from his private account, yet Anna is offered the one that she can
  // see.
  expect(repayment).toMatchObject({
    account_id: annas,
    people: [{ user_id: ben.id, account_id: bens }],
  });

  const balances = async () =>
    (await anna.ask('GET', '/accounts')).map(({ balance }: { balance: number }) => balance);
  const form = { record_date: today, amount: 40, client_key: 'even' };
  const got = { ...form, type: 'debt_in', for_user_id: ben.id };
  const { id } = await anna.ask('POST', '/records', {
    ...got,
    account_id: annas,
    to_account_id: bens,
  });
  // Before this, Anna's account stood at 1000 - 100 + 20 = 920 and Ben's at 1000 - 20 = 980. The
  // 40 moves from his to hers.
  expect(await balances()).toEqual([960, 940]);
  await ben.ask('PUT', `/records/${id}`, { amount: 30 });
  // The change to 30 replaces the 40 instead of adding to it: 920 + 30 and 980 - 30.
  expect(await balances()).toEqual([950, 950]);
  await anna.ask('DELETE', `/records/${id}`);
  expect(await balances()).toEqual([920, 980]);
  // Now the giver notes it, so `account_id` is Ben's and `to_account_id` Anna's; the money still
  // flows the same way as before.
  const gave = { ...form, client_key: 'gave', type: 'debt_out', for_user_id: anna.id };
  const paid = await ben.ask('POST', '/records', {
    ...gave,
    account_id: bens,
    to_account_id: annas,
  });
  expect(await balances()).toEqual([960, 940]);
  // A refund copies both accounts of the repayment, so 10 leaves Anna's account and returns to
  // Ben's.
  const back = { type: 'refund', refund_of: paid.id, amount: 10, record_date: today };
  await ben.ask('POST', '/records', back);
  expect(await balances()).toEqual([950, 950]);
});

test('what the other one has noted already is told before it counts twice', async () => {
  const { anna, ben, today } = await startHousehold();
  const form = { record_date: today, amount: 40 };
  // A `known_id` of null asks for the check against the other's entries; leaving the field out
  // would skip it.
  const gave = { ...form, type: 'debt_out', for_user_id: anna.id, known_id: null };
  const got = { ...form, type: 'debt_in', for_user_id: ben.id };
  const first = await ben.ask('POST', '/records', { ...gave, client_key: 'gave' });
  // Both tries use one key. The refusal comes before anything is stored, so the key is still free
  // for the second.
  const again = (known: object) =>
    anna.ask('POST', '/records', { ...got, ...known, client_key: 'got' });
  const owed = async () => (await anna.ask('GET', '/records/settlement')).transfers[0].amount;
  expect(await again({ known_id: null })).toBe(409);
  expect(await owed()).toBe(40);
  // Told of it, Anna means another payment.
  expect(await again({ known_id: first.id })).toMatchObject({ type: 'debt_in' });
  // Nothing was owed at first, so each payment by Ben puts Anna in his debt: 40 + 40.
  expect(await owed()).toBe(80);
  // Another sum is another payment, and the same one of one's own isn't asked about.
  for (const client_key of ['more', 'evenMore']) {
    await ben.ask('POST', '/records', { ...gave, amount: 30, client_key });
  }
  // Anna has noted no 30, and Ben's own first 30 isn't compared with his second, so both count: 80
  // + 30 + 30.
  expect(await owed()).toBe(140);
});

test('a loan between members is owed at home, and paid back there by whoever says so', async () => {
  const { anna, ben, today } = await startHousehold();
  const said = async (person: typeof anna, text: string) =>
    (await person.ask('POST', '/ai/parse-text', { text })).repayment;
  // Stores a sentence as a client would: it parses the text, then posts what came back. The text
  // must yield a repayment, or taking its parts fails.
  const store = async (person: typeof anna, text: string) => {
    const { amount, direction, with_user_id, is_loan } = await said(person, text);
    const type = direction === 'in' ? 'debt_in' : 'debt_out';
    const form = { type, amount, for_user_id: with_user_id, record_date: today };
    const client_key = crypto.randomUUID();
    return person.ask('POST', '/records', { ...form, client_key, ...(is_loan && { is_loan }) });
  };
  const owed = async () => (await ben.ask('GET', '/records/settlement')).transfers;
  expect(await said(anna, '借给小本100，下个月还')).toMatchObject({
    direction: 'out',
    is_loan: true,
  });
  expect(await store(anna, '借给小本100')).toMatchObject({ remark: '借款' });
  expect(await owed()).toMatchObject([{ fromId: ben.id, toId: anna.id, amount: 100 }]);
  expect(await store(ben, '还给安娜60')).toMatchObject({ remark: '还款' });
  await store(anna, '小本还了我40');
  // The loan of 100 is gone after 60 noted by Ben and 40 noted by Anna.
  expect(await owed()).toEqual([]);
  await store(ben, '跟安娜借了30');
  // Borrowing is money that came in for Ben, so he is the one who owes.
  expect(await owed()).toMatchObject([{ fromId: ben.id, amount: 30 }]);

  // A debt that was noted as one is paid back there, and what is only said to be owed moves nothing.
  const debt = { direction: 'in', debtor: '小本', total_amount: 70, remark: '' };
  await anna.ask('POST', '/debts', debt);
  for (const text of ['小本还了我70', '小本欠我50', '借给小王100']) {
    expect(await said(anna, text), text).toBeUndefined();
  }
  // This sum isn't the 70 of the noted debt, so it is read as a repayment between the two members.
  expect(await said(anna, '小本还了我80')).toMatchObject({ amount: 80, direction: 'in' });
});

test('of two members with one name the one is meant with whom that sum is open', async () => {
  const { anna, join, entry } = await startHousehold();
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const twins = [1, 2].map(() => join({ nickname: '小雨', inviteCode }));
  const meant = async (text: string) =>
    (await anna.ask('POST', '/ai/parse-text', { text })).repayment;
  for (const [at, twin] of twins.entries()) {
    // Each twin pays for Anna alone, so she owes the first 50 and the second 100.
    await twin.ask('POST', '/records', entry({ amount: 50 * (at + 1), for_user_id: anna.id }));
  }
  expect(await meant('记一笔 还款 小雨 100 元')).toMatchObject({
    with_user_id: twins[1]?.id,
    direction: 'out',
  });
  expect(await meant('还给小雨50')).toMatchObject({ with_user_id: twins[0]?.id });
  // Here the sum can't decide: neither twin owes Anna anything, and she owes nobody 70. So no one
  // is chosen, and both are offered.
  for (const text of ['小雨还了我50', '还给小雨70']) {
    const { with_user_id, people } = await meant(text);
    expect([with_user_id, people.length], text).toEqual([null, 2]);
  }
});
