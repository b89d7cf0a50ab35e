/*
 * Checks rules of the household's ledger, mostly through its API and with more than one person
 * asking, since many of the rules concern who sees or changes what. Each test starts a household
 * of its own, so none depends on what another has stored. Where a request is refused, `ask` gives
 * the status as a number, which is why some results are compared with 400, 404 or 409.
 */
import { expect, test } from 'vitest';
import { startHousehold } from './testHousehold.ts';
import { spentAndEarned, totalsBetween } from './totals.ts';

test('sums over any days agree with the entries, however they cut the months', async () => {
  const { anna, services, entry } = await startHousehold();
  // First and last days of months, around a new year and a short February, where a sum put
  // together from months and single days could count one twice or miss it.
  const days = ['2025-12-31', '2026-01-01', '2026-01-31', '2026-02-01', '2026-02-28', '2026-03-01'];
  for (const [at, record_date] of days.entries()) {
    // Each day has its own power of ten in cents, so a wrong sum shows which day is missing or
    // doubled. From 2026-01-01 to 2026-01-31 it is 10 + 100 = 110.
    await anna.ask('POST', '/records', entry({ record_date, amount: 10 ** at / 100 }));
  }
  for (const start of days) {
    for (const end of days) {
      // A start after the end fits no day, so the expected sum is 0 there.
      const expected = days.reduce(
        (sum, day, at) => (day >= start && day <= end ? sum + 10 ** at : sum),
        0,
      );
      const totals = totalsBetween(services.db, anna.familyId, 'home', start, end);
      expect(spentAndEarned(totals).expense, `${start} to ${end}`).toBe(expected);
    }
  }
});

test('the check names entries whose account is gone, and notices sums that drifted', async () => {
  const { anna, services, entry } = await startHousehold();
  await anna.ask('POST', '/records', entry());
  expect(await anna.ask('GET', '/records/integrity')).toMatchObject({ ok: true, count: 1 });
  const { id: account_id } = await anna.ask('POST', '/accounts', { name: '旧卡', type: 'card' });
  const { id } = await anna.ask('POST', '/records', entry({ account_id }));
  // The entry keeps pointing at the account. Its amount still counts, so all three comparisons
  // hold and the suspect alone makes `ok` false.
  await anna.ask('DELETE', `/accounts/${account_id}`);
  expect(await anna.ask('GET', '/records/integrity')).toMatchObject({
    ok: false,
    count: 2,
    checks: { rows: true, count: true, sum: true },
    suspects: [{ id, remark: '午饭', reason: 'account' }],
  });
  // The phone sends the whole row back, with the account that is gone.
  await anna.ask('PUT', `/records/${id}`, { account_id, remark: '午饭和茶' });
  // The change goes through although the account is gone, and the list still shows the account's
  // old name.
  expect((await anna.ask('GET', '/records'))[0]).toMatchObject({
    remark: '午饭和茶',
    account_name: '旧卡',
  });
  // Written straight to the table, past the code that keeps the totals. The recount of the two
  // entries is now 2 cents higher, while their number still agrees.
  services.db.run('UPDATE records SET value = value + 1');
  const { ok, checks } = await anna.ask('GET', '/records/integrity');
  expect({ ok, ...checks }).toEqual({ ok: false, rows: true, count: true, sum: false });
});

test('a balance is only set by somebody who has seen what others made of it', async () => {
  const { anna, ben, entry } = await startHousehold();
  const { id } = await anna.ask('POST', '/accounts', { name: '现金', balance: 280 });
  await ben.ask('POST', '/records', entry({ account_id: id, amount: 50 }));
  const set = (balance_before: number) =>
    anna.ask('PATCH', `/accounts/${id}/balance`, { balance: 1280, balance_before });
  // Ben's 50 has brought 280 down to 230, so a change based on 280 is refused and leaves the
  // balance alone. Naming 230 lets it through.
  expect(await set(280)).toBe(409);
  expect((await anna.ask('GET', '/accounts'))[0].balance).toBe(230);
  expect(await set(230)).toMatchObject({ balance: 1280 });
});

test('a phrase applies once taught, or recorded the same way three times', async () => {
  const { anna, ben, entry, categoryOf } = await startHousehold();
  const [food, transport] = [await categoryOf('餐饮'), await categoryOf('交通')];
  // Ben looks up what Anna records and teaches, so what is learnt belongs to both of them.
  const lookUp = (phrase: string) =>
    ben.ask('GET', `/memories/lookup?phrase=${encodeURIComponent(phrase)}`);
  const record = (remark: string, category_id: number) =>
    anna.ask('POST', '/records', entry({ remark, category_id }));
  const teach = (phrase: string, more: object) =>
    anna.ask('POST', '/memories', { phrase, kind: 'phrase_map', ...more });

  await record('老地方 30', food);
  await record('老地方45', transport);
  await record('老地方 28', transport);
  // Transport has been chosen only twice so far, with food once before it. The next entry makes it
  // three, and the amount in the remark makes no difference.
  expect(await lookUp('老地方 12')).toMatchObject({ exists: false });
  await record('老地方 9.5', transport);
  expect(await lookUp('老地方 12')).toMatchObject({
    status: 'active',
    mapping: { category_id: transport },
  });

  const mapping = { intent: 'record', type: 'expense', category_id: food };
  // Teaching wins over what was learnt from the entries: the phrase led to transport and leads to
  // food from here on.
  await teach('老地方 30', { mapping });
  // The day and the amount are no part of what is remembered, which the list below shows as 打车去老地方
  // {N}. That is why the amount may stand elsewhere in the phrases looked up.
  await teach('昨天打车去老地方花了30', { mapping });
  for (const phrase of ['打车去老地方 12', '花了12打车去老地方', '打车去老地方花20块']) {
    expect(await lookUp(phrase)).toMatchObject({ status: 'active' });
  }
  await teach('小店', { declined: true });
  expect(await lookUp('小店')).toMatchObject({ exists: true, status: 'declined' });
  const { items } = await ben.ask('GET', '/memories');
  // An array has to match in length too, so this also shows that the declined 小店 is not listed.
  expect(items).toMatchObject([
    { phrase: '打车去老地方 {N}' },
    { phrase: '老地方 {N}', meaning: '支出 · 餐饮', evidenceCount: 4, mapping },
  ]);
  await ben.ask('DELETE', `/memories/${items[1].id}`);
  // A deleted phrase is still found, as retired, rather than becoming unknown again.
  expect((await lookUp('老地方 1')).status).toBe('retired');
});

test('the order of categories is the family’s, and names stand once at each place', async () => {
  const { anna, ben, stranger, categoryOf } = await startHousehold();
  const top = await anna.ask('GET', '/categories');
  // Numbers the categories from 0 in reverse, so that each changes its place unless it stands in
  // the very middle.
  const order = top.toReversed().map(({ id }: { id: number }, sort_order: number) => ({
    category_id: id,
    sort_order,
  }));
  // The stranger gets no error for ids of another family, but Ben's next request shows that
  // nothing has moved.
  expect(await stranger.ask('PUT', '/categories/order', order)).toBeNull();
  expect(await ben.ask('GET', '/categories')).toEqual(top);
  await anna.ask('PUT', '/categories/order', order);
  expect(await ben.ask('GET', '/categories')).toEqual(top.toReversed());

  const parent_id = await categoryOf('餐饮');
  const add = (form: object) => ben.ask('POST', '/categories', { type: 'expense', ...form });
  expect(await add({ name: '宵夜', parent_id })).toBeNull();
  // Spaces around a name do not make it a different one. The same name at the top level is another
  // place, so it is accepted next.
  expect(await add({ name: ' 宵夜 ', parent_id })).toBe(400);
  expect(await add({ name: '宵夜' })).toBeNull();
  expect(await add({ name: '茶', parent_id: await categoryOf('宵夜') })).toBe(404);
});

test('photos of an entry: pictures only, eight at most, for those who see the entry', async () => {
  const { anna, ben, stranger, app, entry } = await startHousehold();
  const { id } = await anna.ask('POST', '/records', entry());
  const picture = Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex');
  const upload = async (content: Buffer) => {
    const form = new FormData();
    // The refused content is sent under this name too, so the ending .png does not make a picture
    // of it.
    form.set('file', new Blob([content as BlobPart]), '../../x.png');
    // Encodes the form. The header names the boundary used in the body, so both must be taken from
    // this same object.
    const sent = new Response(form);
    const reply = await app.inject({
      method: 'POST',
      url: `/api/records/${id}/photos`,
      headers: {
        authorization: `Bearer ${anna.token}`,
        'content-type': sent.headers.get('content-type') ?? '',
      },
      payload: Buffer.from(await sent.arrayBuffer()),
    });
    return reply.statusCode;
  };
  expect(await upload(Buffer.from('<script>'))).toBe(400);
  // Nine at the same time, so the limit has to hold even when uploads overlap and not only when
  // they come one by one.
  const sent = await Promise.all(Array.from({ length: 9 }, () => upload(picture)));
  expect(sent.filter((status) => status === 200)).toHaveLength(8);

  const [photo] = await ben.ask('GET', `/records/${id}/photos`);
  const look = (token: string) =>
    app.inject({
      url: `/api/records/${id}/photos/${photo.id}`,
      headers: { authorization: `Bearer ${token}` },
    });
  const shown = await look(ben.token);
  expect(shown.rawPayload.equals(picture)).toBe(true);
  expect(shown.headers).toMatchObject({
    'content-type': 'image/png',
    'x-content-type-options': 'nosniff',
  });
  // The stranger gets the same answer as anybody gets once the photo is deleted. Ben, who did not
  // write the entry, may both see and delete it.
  expect((await look(stranger.token)).statusCode).toBe(404);
  await ben.ask('DELETE', `/records/${id}/photos/${photo.id}`);
  expect((await look(ben.token)).statusCode).toBe(404);
});
