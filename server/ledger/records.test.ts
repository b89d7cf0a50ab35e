/*
 * Tests the entries of the ledger over HTTP, each on a household of its own with Anna and Ben in
 * one family and a stranger in another. They cover sending twice, importing again, partial and
 * competing changes, refused input, and what stays hidden from others. The helper ask gives the
 * data of an answer, or the bare code when the call is refused, which is why some results are
 * compared with 404. Where a header, the message or the idempotent mark matters, the tests call
 * app.inject themselves and read the whole reply.
 */
import { expect, test } from 'vitest';
import { startHousehold } from './testHousehold.ts';

test('the same key makes one entry for each user, whatever comes with it', async () => {
  const { anna, ben, app, entry } = await startHousehold();
  const form = entry();
  const send = async (token: string, amount: number) => {
    const reply = await app.inject({
      method: 'POST',
      url: '/api/records',
      headers: { authorization: `Bearer ${token}` },
      payload: { ...form, amount },
    });
    return reply.json();
  };
  const first = await send(anna.token, 30);
  expect(first.idempotent).toBeUndefined();
  // The second amount of 45 is not taken over: the answer is the first one again, still with 30,
  // and only the mark is added.
  expect(await send(anna.token, 45)).toEqual({ ...first, idempotent: true });
  expect((await send(ben.token, 30)).idempotent).toBeUndefined();
  // Anna's 30 and Ben's 30 make 60. Had the repeated key made another entry, the sum would be 105;
  // had it overwritten the first, 75.
  expect((await ben.ask('GET', '/summary/today')).month.expense).toBe(60);
});

test('a bill row can be imported again after it was undone', async () => {
  const { anna, entry } = await startHousehold();
  const row = entry({ client_key: 'imp1a2b', via: 'manual' });
  const first = await anna.ask('POST', '/records', row);
  await anna.ask('DELETE', `/records/${first.id}`);
  const second = await anna.ask('POST', '/records', row);
  expect(second).toMatchObject({ voided_at: null, record_time: null });
  // The key now belongs to the new entry: a third sending finds that one, not the voided first and
  // not a third.
  expect((await anna.ask('POST', '/records', row)).id).toBe(second.id);
  // No import batch was made in this household, so a row that names batch 1 is refused.
  const ofNone = entry({ client_key: 'imp2', import_batch_id: 1, import_line_no: 1 });
  expect(await anna.ask('POST', '/records', ofNone)).toBe(404);
});

test('a change of some fields leaves the others, above all what is private', async () => {
  const { anna, ben, entry, categoryOf } = await startHousehold();
  const trip = entry({
    amount: 12.5,
    visibility: 'private',
    for_user_id: ben.id,
    currency: 'EUR',
    fx_rate: 7.8,
    remark: '礼物 #惊喜',
  });
  const { id } = await anna.ask('POST', '/records', trip);
  const account = await anna.ask('POST', '/accounts', { name: '私房钱', visibility: 'private' });
  const category_id = await categoryOf('送礼');
  const taste = { shop_name: '花店', taste_rating: 5 };
  await anna.ask('PATCH', `/records/${id}/taste`, taste);
  // Only two fields are sent. What is expected below also holds the currency, the rate, the
  // visibility and the taste rating, so a write that filled absent fields with defaults would fail
  // here.
  await anna.ask('PUT', `/records/${id}`, { account_id: account.id, category_id });
  expect(await anna.ask('GET', '/records')).toMatchObject([
    {
      ...taste,
      category_id,
      category_name: '送礼',
      account_name: '私房钱',
      amount: 12.5,
      visibility: 'private',
      for_user_id: ben.id,
      currency: 'EUR',
      fx_rate: 7.8,
      remark: '礼物 #惊喜',
      tags: ['惊喜'],
    },
  ]);
  // Ben sees nothing although the entry is meant for him: for_user_id does not open a private
  // entry.
  expect(await ben.ask('GET', '/records')).toEqual([]);
  // A field sent as null is cleared, unlike one that is left out. The tags follow the remark, so
  // emptying it takes the tag away as well.
  await anna.ask('PUT', `/records/${id}`, { category_id: null, remark: '' });
  expect((await anna.ask('GET', '/records'))[0]).toMatchObject({ category_id: null, tags: [] });
});

test('of a row that is sent whole only what its user changed counts', async () => {
  const { anna, ben, app, entry, categoryOf } = await startHousehold();
  const row = entry({ amount: 30, remark: '午饭', category_id: await categoryOf('餐饮') });
  const { id } = await anna.ask('POST', '/records', row);
  await ben.ask('PUT', `/records/${id}`, { amount: 35, remark: '晚饭' });
  // The payload is the row as Anna first knew it, with 30 and the old remark, which Ben has
  // changed since. The header alone decides which of it counts.
  const send = (changed: string, changes: object) =>
    app.inject({
      method: 'PUT',
      url: `/api/records/${id}`,
      headers: { authorization: `Bearer ${anna.token}`, 'x-changed': changed },
      payload: { type: row.type, amount: row.amount, remark: row.remark, ...changes },
    });
  const category_id = await categoryOf('购物');
  await send('category_id', { category_id });
  // An empty header names no field, so the stale 30 must not return, and the 35 expected below is
  // still Ben's.
  await send('', {});
  expect((await anna.ask('GET', '/records'))[0]).toMatchObject({
    amount: 35,
    remark: '晚饭',
    category_id,
  });
});

test('what two members change at once is refused to the slower one, who then may insist', async () => {
  const { anna, ben, app, entry } = await startHousehold();
  const { id } = await anna.ask('POST', '/records', entry({ amount: 30, remark: '午饭' }));
  await ben.ask('PUT', `/records/${id}`, { amount: 35 });
  async function send(changes: object, seen: object) {
    const reply = await app.inject({
      method: 'PUT',
      url: `/api/records/${id}`,
      headers: { authorization: `Bearer ${anna.token}` },
      payload: { ...changes, seen },
    });
    return reply.json();
  }
  // Ben changed only the amount, and the remark is still what Anna saw, so changes to different
  // fields do not clash.
  expect(await send({ remark: '面' }, { remark: '午饭' })).toMatchObject({ code: 0 });
  // Anna saw 30, but 35 is stored and she wants 32, so she is refused. The answer carries the
  // entry as it stands, with her remark from the call before, so the page can show the new state.
  expect(await send({ amount: 32 }, { amount: 30 })).toMatchObject({
    code: 409,
    msg: '这笔账刚被改过，现在是 ¥35.00。再存一次就按你的来',
    data: { id, amount: 35, remark: '面' },
  });
  // Both corrected it alike, or its own first try got through.
  expect(await send({ amount: 35 }, { amount: 30 })).toMatchObject({ code: 0 });
  // Insisting means sending the same 32 with 35 as what was seen: that matches the stored amount,
  // and the change goes through.
  expect(await send({ amount: 32 }, { amount: 35 })).toMatchObject({ data: { amount: 32 } });
});

test('an entry that cannot be right is refused, one whose account is gone is not', async () => {
  const { anna, stranger, entry, categoryOf } = await startHousehold();
  const foreign = await stranger.ask('POST', '/accounts', { name: '现金' });
  // Each case changes an otherwise valid entry just so far that one rule is broken. 2026-02-30 has
  // the form of a date but is no day, and 1000.1 lies just beyond the highest rate allowed.
  const refused = {
    'no amount': { amount: 0.001 },
    'no such day': { record_date: '2026-02-30' },
    'unknown type': { type: 'gift' },
    'unknown currency': { currency: 'GBP', fx_rate: 9 },
    'currency without rate': { currency: 'USD' },
    'rate out of bounds': { currency: 'USD', fx_rate: 1000.1 },
    'category of the other type': { category_id: await categoryOf('工资') },
    'category of the other book': { category_id: await categoryOf('进货', anna, 'shop') },
    'category of another family': { category_id: await categoryOf('餐饮', stranger) },
  };
  for (const [what, changes] of Object.entries(refused)) {
    // The name of the case is given as the message, so a failure in the loop tells which one was
    // accepted.
    expect(await anna.ask('POST', '/records', entry(changes)), what).toBe(400);
  }
  // An account and a member of another family are dropped to null while the entry itself is kept,
  // unlike a category of another family, which is refused above.
  const lost = { account_id: foreign.id, for_user_id: stranger.id };
  expect(await anna.ask('POST', '/records', entry(lost))).toMatchObject({
    account_id: null,
    for_user_id: null,
  });
});

test('nobody reaches what is private to another member or belongs to another family', async () => {
  const { anna, ben, stranger, entry } = await startHousehold();
  const shared = await anna.ask('POST', '/records', entry());
  const secret = await anna.ask('POST', '/records', entry({ visibility: 'private' }));
  const purse = await anna.ask('POST', '/accounts', { name: '私房钱', visibility: 'private' });
  const cash = await anna.ask('POST', '/accounts', { name: '现金' });
  const item = await anna.ask('POST', '/assets', { name: '电饭煲', kind: 'asset' });
  // The bodies are valid, so that a refusal comes from the access check and not from the shape of
  // the input.
  const calls = [
    ['PUT', '', {}],
    ['DELETE', ''],
    ['POST', '/restore'],
    ['POST', '/confirm'],
    ['PATCH', '/taste', { shop_name: '花店', taste_rating: 5 }],
    ['GET', '/photos'],
  ] as const;
  for (const [method, path, body] of calls) {
    // Ben is in the family but the entry is private; the stranger is outside it though the entry
    // is shared. Both get 404, which doesn't tell them that the entry exists.
    expect(await ben.ask(method, `/records/${secret.id}${path}`, body)).toBe(404);
    expect(await stranger.ask(method, `/records/${shared.id}${path}`, body)).toBe(404);
  }
  const refund = { type: 'refund', amount: 1, record_date: shared.record_date };
  expect(await ben.ask('POST', '/records', { ...refund, refund_of: secret.id })).toBe(404);
  expect(await ben.ask('PATCH', `/accounts/${purse.id}/balance`, { balance: 1 })).toBe(404);
  expect(await stranger.ask('PATCH', `/accounts/${cash.id}/balance`, { balance: 1 })).toBe(404);
  // Here Ben gets 403 and not 404: the account is not private to Anna, yet he may not delete it.
  expect(await ben.ask('DELETE', `/accounts/${cash.id}`)).toBe(403);
  expect(await stranger.ask('DELETE', `/assets/${item.id}`)).toBe(404);

  // An entry that both see names an account that only one of them knows.
  await anna.ask('PUT', `/records/${shared.id}`, { account_id: purse.id });
  // Ben still sees the shared entry, but the name of Anna's private account must not reach him
  // through it.
  expect((await ben.ask('GET', '/records'))[0]).toMatchObject({ account_name: null });
});
