/*
 * Plays imports through the API as the members of a household and a stranger to it. An import is
 * opened with POST /imports, its rows then go to POST /records with the batch and their line
 * number, and the batch is read back or closed. The client_key is what makes a row known again,
 * within a batch, in a later one or in the bill of another member. Each test starts a household of
 * its own. A refused request answers with its bare status, so a number such as 404 stands where a
 * body would be.
 */
import { expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

type Row = { client_key: string } & Record<string, unknown>;

test('an import holds what it made, and can be undone and made again', async () => {
  const { anna, ben, entry } = await startHousehold();
  // Announces three rows, though no batch here gets that many recorded. The counts of failed rows
  // further down come from this total.
  const begin = async () =>
    (await anna.ask('POST', '/imports', { row_total: 3, file_name: '../三月.csv' })).batch_id;
  const send = (row: Row, batch: number, line: number, person = anna) =>
    person.ask('POST', '/records', { ...row, import_batch_id: batch, import_line_no: line });
  const first = entry({ client_key: 'imp1' });
  const second = entry({ client_key: 'imp2' });
  const batch = await begin();

  const { id } = await send(first, batch, 1);
  // The same row on the same line, as after a lost answer: it counts neither as a second entry nor
  // as a duplicate, so row_ok ends at 2 and row_dup at 0.
  await send(first, batch, 1);
  // A refused row leaves its line free: sent again with a proper category, it counts as ok and not
  // as failed.
  expect(await send({ ...second, category_id: 999_999 }, batch, 2)).toBe(400);
  await send(second, batch, 2);
  expect(await send(second, batch, 3, ben)).toBe(404);
  const other = await begin();
  // A key that is known from an earlier batch makes no new entry, so this batch notes a duplicate
  // without a record_id.
  await send(first, other, 1);
  const known = { keys: ['imp1', 'imp2', 'imp3'] };
  expect(await anna.ask('POST', '/imports/known', known)).toEqual({ known: ['imp1', 'imp2'] });
  expect(await ben.ask('POST', '/imports/known', known)).toEqual({ known: [] });

  // The newest batch comes first. Only two of the three announced rows have arrived in the older
  // one, yet none counts as failed while the batch is young and open.
  expect(await anna.ask('GET', '/imports/recent')).toMatchObject([
    { id: other, row_ok: 0, row_dup: 1, status: 'open', source: 'app', can_revoke: true },
    { id: batch, row_total: 3, row_ok: 2, row_dup: 0, row_fail: 0 },
  ]);
  expect(await anna.ask('GET', `/imports/${other}`)).toEqual({
    items: [{ result: 'dup', record_id: null }],
  });
  const { items } = await anna.ask('GET', `/imports/${batch}`);
  expect(items[0]).toEqual({ result: 'ok', record_id: id });
  expect(await ben.ask('GET', `/imports/${batch}`)).toBe(404);

  // Undoing takes two steps: the entries are deleted one by one, and only then is the batch closed
  // as revoked.
  for (const { record_id } of items) await anna.ask('DELETE', `/records/${record_id}`);
  await anna.ask('POST', `/imports/${batch}/close`, { status: 'revoked' });
  expect((await anna.ask('GET', '/imports/recent?limit=2'))[1]).toMatchObject({
    status: 'revoked',
    can_revoke: false,
  });
  expect(await send(first, batch, 3)).toBe(400);
  // The key of a deleted entry is free again: the row becomes a live entry in a new batch, not a
  // duplicate.
  expect(await send(first, await begin(), 1)).toMatchObject({ voided_at: null });

  // Only Date is faked, since requests need the real timers to go on. After 25 hours the batch
  // can't be undone any more, and the rows that never came count as failed: 3 announced less 1
  // recorded makes 2.
  vi.useFakeTimers({ now: Date.now() + 25 * 60 * 60 * 1000, toFake: ['Date'] });
  expect((await anna.ask('GET', '/imports/recent'))[0]).toMatchObject({
    can_revoke: false,
    row_ok: 1,
    row_fail: 2,
  });
  vi.useRealTimers();
});

test('what another member has rejected is no payment any more, but stays a known row of a bill', async () => {
  const { anna, ben, entry } = await startHousehold();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const keys = ['payment', 'imp1'];
  const ids = [];
  // 600 is above the threshold of 500, so the entries wait for Ben, who can then reject them. They
  // differ in nothing but their keys.
  for (const client_key of keys) {
    ids.push((await anna.ask('POST', '/records', entry({ amount: 600, client_key }))).id);
  }
  const known = async () => (await anna.ask('POST', '/imports/known', { keys })).known.sort();
  expect(await known()).toEqual(['imp1', 'payment']);
  for (const id of ids) await ben.ask('POST', `/records/${id}/reject`);
  // Both were rejected alike. The one with the key of an import stays known, so that reading the
  // bill again does not bring it back.
  expect(await known()).toEqual(['imp1']);
});

test('what the bills of two members tell of one payment is recorded once', async () => {
  const { anna, ben, stranger, entry } = await startHousehold();
  const row = (client_key: string, changes = {}) =>
    entry({ client_key, numbered: true, ...changes });
  const first = await anna.ask('POST', '/records', row('imp1'));
  await anna.ask('POST', '/records', row('imp2')); // what anna gave to ben
  await anna.ask('POST', '/records', row('imp3', { visibility: 'private' }));
  await anna.ask('POST', '/records', row('imp4'));

  const keys = ['imp1', 'imp2', 'imp3', 'imp4'];
  // Belongs to the keys by position: what the asking member's own bill says of each row.
  const types = ['expense', 'income', 'expense', null];
  const knownTo = async (person: typeof anna) =>
    (await person.ask('POST', '/imports/known', { keys, types })).known;
  // Ben is told of imp1 alone: imp2 runs the other way in his bill, imp3 is private to Anna, and
  // imp4 comes without a type. The stranger learns of none.
  expect([await knownTo(ben), await knownTo(stranger)]).toEqual([['imp1'], []]);

  // Ben gets Anna's entry back instead of a second one for the same payment.
  expect(await ben.ask('POST', '/records', row('imp1'))).toMatchObject({ id: first.id });
  const own = await Promise.all([
    ben.ask('POST', '/records', row('imp2', { type: 'income' })),
    ben.ask('POST', '/records', row('imp3')),
    ben.ask('POST', '/records', row('imp4', { numbered: false })),
    stranger.ask('POST', '/records', row('imp1')),
  ]);
  // Each of these became an entry of its sender: another direction, a private entry, a row that
  // isn't numbered or another family keeps them apart.
  expect(own.map(({ user_id }) => user_id)).toEqual([ben.id, ben.id, ben.id, stranger.id]);
});

test('entries that may be what a bill tells of are those of its days and sums that the user sees', async () => {
  const { anna, ben, stranger, entry, today } = await startHousehold();
  await anna.ask('POST', '/records', entry({ remark: '面馆' }));
  await anna.ask('POST', '/records', entry({ remark: '礼物', visibility: 'private' }));
  await anna.ask('POST', '/records', entry({ amount: 31 }));
  const gone = await ben.ask('POST', '/records', entry());
  await ben.ask('DELETE', `/records/${gone.id}`);
  await ben.ask('POST', '/records', entry({ remark: '粉', client_key: 'imp7' }));
  const line = { date: today, type: 'expense', amount: 30 };
  const alike = async (person: typeof anna) =>
    (await person.ask('POST', '/imports/alike', { rows: [line, line] })).items;
  // The line was asked about twice, yet each entry comes once. Missing are the private one, the
  // one over 31 and the deleted one. For Ben's own entry who is null, while Anna's carries her
  // name.
  expect(await alike(ben)).toMatchObject([
    { ...line, remark: '面馆', who: '安娜', key: null },
    { remark: '粉', who: null, key: 'imp7' },
  ]);
  expect(await alike(stranger)).toEqual([]);

  // What Anna gave Ben came in for him, and in neither bill it is spending or income.
  const gave = { type: 'debt_out', for_user_id: ben.id, amount: 50, record_date: today };
  await anna.ask('POST', '/records', { ...gave, client_key: 'gave' });
  // Both directions are asked about, so that the answer shows which of them the entry matches for
  // each person.
  const rows = ['expense', 'income'].map((type) => ({ date: today, type, amount: 50 }));
  for (const [person, type] of [
    [anna, 'expense'],
    [ben, 'income'],
  ] as const) {
    const { items } = await person.ask('POST', '/imports/alike', { rows });
    expect(items).toMatchObject([{ type, remark: '还款', moved: true }]);
  }
});

test('a bill teaches the family no phrases', async () => {
  const { anna, entry, categoryOf } = await startHousehold();
  const category_id = await categoryOf('交通');
  // The same remark and category four times over, so that a habit would be there to learn if
  // imports counted.
  for (let n = 0; n < 4; n += 1) {
    const row = { client_key: `imp${n}`, remark: '青石地铁 · 乘车费', category_id };
    await anna.ask('POST', '/records', entry(row));
  }
  expect((await anna.ask('GET', '/memories')).items).toEqual([]);
});

test('the large amounts of an import are one piece of news, asked about one after the other', async () => {
  const { anna, ben, entry, services } = await startHousehold();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const { batch_id } = await anna.ask('POST', '/imports', { row_total: 4, file_name: 'a.csv' });
  const ids: number[] = [];
  // Three of the four amounts lie above 500. The index starts at 0 and the lines of an import at
  // 1.
  for (const [line, amount] of [600, 20, 700, 800].entries()) {
    const row = { client_key: `imp${line}`, import_batch_id: batch_id, import_line_no: line + 1 };
    ids.push((await anna.ask('POST', '/records', entry({ ...row, amount }))).id);
  }
  const asked = async () => (await ben.ask('GET', '/reminders')).map(({ title }: Row) => title);
  const waiting = async () => (await ben.ask('GET', '/summary/today')).pending.confirms;
  // Three large amounts, but a single push. The reminder gives their number instead of naming
  // each.
  expect(services.db.all('SELECT id FROM pushes')).toHaveLength(1);
  expect(await asked()).toEqual(['安娜导入了 3 笔大额，等你确认']);
  expect(await waiting()).toBe(3);

  await ben.ask('POST', `/records/${ids[0]}/confirm`);
  expect(await asked()).toEqual(['安娜导入了 2 笔大额，等你确认']);
  // Of 600, 700 and 800 the first is confirmed and the last now deleted. With 700 left alone, the
  // title changes to that of a single entry.
  await anna.ask('DELETE', `/records/${ids[3]}`);
  expect(await asked()).toEqual(['安娜记了一笔 ¥700.00，等你确认']);
  await ben.ask('POST', `/records/${ids[2]}/reject`);
  expect([await asked(), await waiting()]).toEqual([[], 0]);
  // Confirming, deleting and rejecting changed the reminder but sent no further push.
  expect(services.db.all('SELECT id FROM pushes')).toHaveLength(1);
});
