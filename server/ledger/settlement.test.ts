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
  const [{ nickname: annasName, user_id: annasId }, { nickname: bensName, user_id: bensId }] = (
    await anna.ask('GET', '/family/me')
  ).members;
  await anna.ask('POST', '/records', entry({ amount: 100 }));
  expect(await transfers()).toEqual([[bensName, 50]]);

  // The line of the settlement names no direction: who owes whom decides it.
  const line = (name: string) => `记一笔 还款 ${name} 50 元`;
  const gave = { name: annasName, with_user_id: annasId, amount: 50, direction: 'out' };
  expect(await said(ben, line(annasName))).toEqual(gave);
  expect(await said(anna, line(bensName))).toMatchObject({ direction: 'in' });
  expect(await said(anna, `还给${bensName}20块`)).toMatchObject({ direction: 'out', amount: 20 });
  expect(await said(ben, `${annasName}还了我20`)).toMatchObject({ direction: 'in', amount: 20 });
  expect(await said(ben, `给${annasName}买了花 50`)).toBeUndefined();
  expect(await said(stranger, line(annasName))).toBeUndefined();

  const repay = (form: object) => ({
    record_date: today,
    client_key: crypto.randomUUID(),
    ...form,
  });
  const first = { type: 'debt_out', amount: 30, for_user_id: annasId, client_key: 'once' };
  for (const _ of [1, 2]) await ben.ask('POST', '/records', repay(first));
  expect(await transfers()).toEqual([[bensName, 20]]);
  const { id } = await anna.ask(
    'POST',
    '/records',
    repay({ type: 'debt_in', amount: 20, for_user_id: bensId }),
  );
  expect(await transfers()).toEqual([]);
  expect(await said(anna, line(bensName))).toMatchObject({ direction: null });
  expect((await ben.ask('GET', '/summary/today')).month).toMatchObject({ expense: 100, income: 0 });

  await ben.ask('DELETE', `/records/${id}`);
  expect(await transfers()).toEqual([[bensName, 20]]);
  const alone = { type: 'debt_out', amount: 1 };
  expect(await ben.ask('POST', '/records', repay({ ...alone, for_user_id: bensId }))).toBe(400);
  expect(await stranger.ask('POST', '/records', repay({ ...alone, for_user_id: bensId }))).toBe(
    400,
  );
});
