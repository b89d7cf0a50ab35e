/*
 * Moves people between families through the API and compares what each side sees afterwards:
 * entries, the month's spending and account balances. `startFamilies` supplies people who call in
 * their own name, so a difference between two of them shows what is private or out of reach. A
 * long move is done in portions, which one test drives by hand with `goOnMoving` while it checks
 * the figures in between. The last test reads the database schema instead and fails when a table
 * is not accounted for.
 */
import { Readable } from 'node:stream';
import { expect, test, vi } from 'vitest';
import { eraseFamilies } from '../account/erasing.ts';
import { goOnMoving } from '../family/moving.ts';
import { createRecord } from '../ledger/records.ts';
import { startTestApp } from '../testApp.ts';
import { wallDay } from '../values/clock.ts';
import { belongingsOf } from './belongings.ts';
import { OWNERS } from './moving.ts';

interface Category {
  id: number;
  type: string;
  name: string;
  parent_id: number | null;
}

/**
 * Starts an app and a maker of people. Without an invite code a person gets a family of their own,
 * with one they become a member of that family.
 */
async function startFamilies() {
  const { app, call, services, signUp } = await startTestApp();
  // Counted across all people, so that no two entries share a client key by accident; a repeated
  // key is taken for the same entry arriving again.
  let keys = 0;

  function person(inviteCode?: string) {
    const user = signUp({ inviteCode });
    // Throws on any refusal, so a failed preparation ends the test at once. The message starts
    // with the code, which is what expectations such as `toThrow('409')` match.
    const ask = async (method: string, url: string, body?: unknown) => {
      const reply = await call(method, url, body, user.token);
      if (reply.code !== 0) throw new Error(`${reply.code} ${reply.msg}`);
      return reply.data;
    };
    return {
      ...user,
      ask,
      code: async () => (await ask('GET', '/family/me')).inviteCode as string,
      // `more` is spread last and can replace any default, the client key included.
      spend: (amount: number, remark: string, more: object = {}) => {
        keys += 1;
        const entry = { type: 'expense', amount, remark, record_date: wallDay() };
        return ask('POST', '/records', { ...entry, client_key: `k${keys}`, ...more });
      },
      // Sorted, so that comparisons don't depend on the order in which the API lists entries.
      remarks: async () => {
        const records = await ask('GET', '/records');
        return records.map((record: { remark: string }) => record.remark).sort();
      },
      // `spend` dates its entries today, so they fall into this month's sum.
      spent: async () => (await ask('GET', '/summary/today')).month.expense,
      balances: async () => {
        const accounts = await ask('GET', '/accounts');
        return Object.fromEntries(
          accounts.map((account: { name: string; balance: number }) => [
            account.name,
            account.balance,
          ]),
        );
      },
    };
  }
  return { app, person, db: services.db };
}

test('who lived alone brings the whole ledger into the family they join', async () => {
  const { person } = await startFamilies();
  const anna = person();
  const ben = person();
  // Read before Ben moves, because afterwards he would be given the code of Anna's family.
  const oldCode = await ben.code();
  await anna.ask('POST', '/accounts', { name: '现金', balance: 100 });
  // Has the same name as Anna's shared account, so the two must become one.
  const cash = await ben.ask('POST', '/accounts', { name: '现金', balance: 50 });
  await ben.ask('POST', '/accounts', { name: '私房钱', visibility: 'private', balance: 7 });
  await ben.ask('POST', '/categories', { name: '养猫', type: 'expense' });
  const categoriesOf = (one: typeof anna): Promise<Category[]> =>
    one.ask('GET', '/categories?children=1');
  const categories = await categoriesOf(ben);
  const idOf = (name: string) => categories.find((category) => category.name === name)?.id;
  const under = { type: 'expense', parent_id: idOf('餐饮') };
  // Sits under a category that both families have, each with its own id. After the move it must
  // hang under Anna's.
  await ben.ask('POST', '/categories', { ...under, name: '宵夜摊' });
  const lunch = await ben.spend(30, '午饭', { category_id: idOf('餐饮'), account_id: cash.id });
  await ben.spend(20, '猫粮', { category_id: idOf('养猫') });
  await ben.spend(5, '礼物', { visibility: 'private' });
  await anna.spend(1, '糖');

  const mapping = { intent: 'record', type: 'expense', category_id: idOf('养猫') };
  await ben.ask('POST', '/memories', { phrase: '铲屎', kind: 'phrase_map', mapping });

  // The code is typed in lower case with a space after its fourth character, and must be
  // understood all the same.
  await ben.ask('POST', '/family/join', {
    invite_code: (await anna.code()).toLowerCase().replace(/^.{4}/, '$& '),
  });

  expect(await anna.remarks()).toEqual(['午饭', '猫粮', '糖'].sort());
  expect(await ben.remarks()).toEqual(['午饭', '猫粮', '礼物', '糖'].sort());
  // 30 + 20 + 5 + 1: the private gift counts in the family's sum although Anna doesn't see the
  // entry.
  expect(await anna.spent()).toBe(56);
  // 100 + 50 - 30 for lunch; the cat food named no account. Two accounts left side by side could
  // not show 120.
  expect(await anna.balances()).toEqual({ 现金: 120 });
  expect(await ben.balances()).toEqual({ 现金: 120, 私房钱: 7 });
  const [found] = await anna.ask('GET', `/records?remark=${encodeURIComponent('猫')}`);
  expect(found).toMatchObject({ category_name: '养猫' });
  const known = await anna.ask('GET', `/memories/lookup?phrase=${encodeURIComponent('铲屎')}`);
  // The memory keeps a category id inside its mapping, and that has to be changed to the id that
  // the moved entries now use.
  expect(known.mapping.category_id).toBe(found.category_id);
  const all = await categoriesOf(anna);
  const places = new Set(all.map(({ type, name, parent_id }) => `${type} ${name} ${parent_id}`));
  // `categories` was read before the stall was added, hence the one more. As many distinct places
  // as rows means that no category came in twice.
  expect([all.length, places.size]).toEqual([categories.length + 1, categories.length + 1]);
  const stall = all.find(({ name }) => name === '宵夜摊');
  expect(all.find(({ id }) => id === stall?.parent_id)).toMatchObject({ name: '餐饮' });
  expect(await anna.ask('GET', '/records/integrity')).toMatchObject({ ok: true });
  // The moved entry still knows its account, now the merged one, so deleting it gives back 30.
  await anna.ask('DELETE', `/records/${lunch.id}`);
  expect(await anna.balances()).toEqual({ 现金: 150 });
  await expect(person().ask('POST', '/family/join', { invite_code: oldCode })).rejects.toThrow();
});

test('who leaves takes what was private, and neither side reaches the other any more', async () => {
  const { person } = await startFamilies();
  const anna = person();
  const ben = person(await anna.code());
  const cash = await anna.ask('POST', '/accounts', { name: '现金', balance: 100 });
  const own = { name: '私房钱', visibility: 'private', balance: 50 };
  const purse = await anna.ask('POST', '/accounts', own);
  // The two entries cross over: a private one paid from the shared account, and a shared one paid
  // from the private account. Leaving separates each from its account.
  const gift = await anna.spend(10, '礼物', { visibility: 'private', account_id: cash.id });
  const rice = await anna.spend(20, '米', { account_id: purse.id });
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  await ben.spend(800, '冰箱', { account_id: cash.id });
  // 100 - 10: the fridge is above the threshold of 500 and waits for confirmation, so it isn't
  // deducted yet.
  expect(await ben.balances()).toEqual({ 现金: 90 });

  expect((await anna.ask('POST', '/family/leave')).scope_text).toBeTruthy();

  expect(await anna.remarks()).toEqual(['礼物']);
  expect(await ben.remarks()).toEqual(['冰箱', '米'].sort());
  expect(await ben.ask('GET', '/family/me')).toMatchObject({ role: 'owner', memberCount: 1 });
  // Nobody is left to confirm the fridge.
  expect(await ben.balances()).toEqual({ 现金: -710 });
  // Ben keeps 800 + 20, and Anna takes her 10 along.
  expect([await ben.spent(), await anna.spent()]).toEqual([820, 10]);
  await anna.ask('DELETE', `/records/${gift.id}`);
  await ben.ask('DELETE', `/records/${rice.id}`);
  // Deleting an entry no longer reaches an account on the other side. The cash stays at 100 - 10 -
  // 800 and the purse at 50 - 20.
  expect([await ben.balances(), await anna.balances()]).toEqual([{ 现金: -710 }, { 私房钱: 30 }]);
  await expect(anna.ask('DELETE', `/records/${rice.id}`)).rejects.toThrow('404');
  // Anna lives alone by now, and there is nobody to leave.
  await expect(anna.ask('POST', '/family/leave')).rejects.toThrow('400');
});

test('who joins or leaves again after a lost answer hears what the first one said', async () => {
  const { app, person } = await startFamilies();
  const anna = person();
  const ben = person();
  const twice = async (url: string, payload: object) => {
    // Both sends carry the same request id, `join` or `eave`, and this marks the second as a
    // repetition of the first.
    const headers = { authorization: `Bearer ${ben.token}`, 'x-request-id': url.slice(-4) };
    const send = () => app.inject({ method: 'POST', url: `/api${url}`, headers, payload });
    const [first, second] = [await send(), await send()];
    expect(first.json().code).toBe(0);
    // Run anew, the second leave would be refused because Ben is alone by then. The same body
    // shows that the first answer was given again.
    expect(second.body).toBe(first.body);
  };
  await twice('/family/join', { invite_code: await anna.code() });
  await twice('/family/leave', {});
  expect(await ben.ask('GET', '/family/me')).toMatchObject({ memberCount: 1 });
});

test('coming from a family of several, only what was private comes along', async () => {
  const { person } = await startFamilies();
  const anna = person();
  const ben = person(await anna.code());
  const carl = person();
  await ben.spend(1, '米');
  await ben.spend(2, '礼物', { visibility: 'private' });

  await ben.ask('POST', '/family/join', { invite_code: await carl.code() });

  expect(await anna.remarks()).toEqual(['米']);
  expect(await ben.remarks()).toEqual(['礼物']);
  // Ben's private 2 moves from the sum of one family to that of the other, so neither total counts
  // it twice.
  expect([await anna.spent(), await carl.spent()]).toEqual([1, 2]);
});

test('who has left is a stranger: old codes, keys and uploads on their way do nothing there', async () => {
  const { app, person } = await startFamilies();
  const anna = person();
  const code = await anna.code();
  const ben = person(code);
  const rice = await ben.spend(20, '米', { client_key: 'same' });
  // A body that ends only when the test says so. The upload stays open while Ben leaves.
  const photo = new Readable({ read() {} });
  photo.push(
    '--x\r\nContent-Disposition: form-data; name="file"; filename="a"\r\n\r\n\x89PNG\r\n\x1a\n',
    'latin1',
  );
  const uploading = app.inject({
    method: 'POST',
    url: `/api/records/${rice.id}/photos`,
    payload: photo,
    headers: {
      authorization: `Bearer ${ben.token}`,
      'content-type': 'multipart/form-data; boundary=x',
    },
  });
  // Gives the upload time to get under way while Ben still belongs to the family.
  await new Promise((resolve) => setTimeout(resolve, 20));

  await ben.ask('POST', '/family/leave');

  photo.push('0000\r\n--x--\r\n');
  photo.push(null);
  // Ben could reach the entry when the upload began, but what counts is whether he still can when
  // the picture is complete.
  expect((await uploading).statusCode).toBe(404);
  // The code that Ben once joined with has stopped working now that he has left.
  await expect(ben.ask('POST', '/family/join', { invite_code: code })).rejects.toThrow('400');
  // The key was used in the old family. Here it must make a new entry and not bring back the rice.
  const bread = await ben.spend(5, '面包', { client_key: 'same' });
  expect(bread).toMatchObject({ remark: '面包', amount: 5 });
  expect([await anna.remarks(), await ben.remarks()]).toEqual([['米'], ['面包']]);
});

test('a long ledger moves little by little, and every figure is right all the while', async () => {
  const { db, person } = await startFamilies();
  const anna = person();
  const ben = person();
  await anna.ask('POST', '/accounts', { name: '现金', balance: 100 });
  const cash = await ben.ask('POST', '/accounts', { name: '现金', balance: 500 });
  for (let n = 0; n < 60; n += 1) {
    // Every ninth entry is private, from 0 to 54: 7 of the 60, which leaves 53 shared.
    const visibility = n % 9 ? 'family' : 'private';
    const entry = { type: 'expense', amount: 1, record_date: wallDay(), remark: '糖' } as const;
    createRecord(
      db,
      { ...ben, sessionId: 0 },
      { ...entry, visibility, account_id: cash.id, client_key: `${n}` },
    );
  }
  const joining = { invite_code: await anna.code() };
  // No portion has time for more than it has to do.
  let now = 0;
  // Each look at the clock finds another second gone, so a portion's time is used up at once and
  // the move takes many portions. It must be in place before the join, which already does the
  // first of them.
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => {
    now += 1000;
    return now;
  });
  await ben.ask('POST', '/family/join', joining);
  // While a move is still going on, the next one is refused.
  await expect(ben.ask('POST', '/family/leave')).rejects.toThrow('409');
  // What arrives again while it is on its way is no second entry.
  await ben.spend(1, '糖', { client_key: '1' });
  // Holds after every portion: the balance is 100 + 500 - 60 from the start, however many entries
  // have arrived. Gives Anna's spending, which may lag behind.
  const check = async () => {
    expect(await anna.ask('GET', '/records/integrity')).toMatchObject({ ok: true });
    expect(await anna.balances()).toEqual({ 现金: 540 });
    return anna.spent();
  };
  const seen = [await check()];
  while (goOnMoving({ db })) seen.push(await check());
  expect(seen.length).toBeGreaterThan(2);
  // The spending may only grow on the way, from portion to portion, until all 60 have arrived.
  expect(seen).toEqual([...seen].sort((a, b) => a - b));
  expect(seen.at(-1)).toBe(60);
  // Erasing also goes in portions, until nothing is left to do. Ben's old family is then gone and
  // only Anna's remains.
  while (eraseFamilies({ db }));
  expect(db.all('SELECT id FROM families')).toHaveLength(1);

  // On the way back the balance must stay at 540: the 7 private entries go with Ben, but what they
  // took from the shared account stays taken.
  await ben.ask('POST', '/family/leave');
  while (goOnMoving({ db })) await check();
  expect([await anna.spent(), await ben.spent()]).toEqual([53, 7]);
  expect(await check()).toBe(53);
  clock.mockRestore();
});

test('no table of a family or a person is forgotten when somebody leaves, joins or is deleted', async () => {
  const { db } = await startFamilies();
  // `family` is 1 for a table that has a `family_id` column.
  const tables = db.all<{ name: string; family: 0 | 1 }>(
    `SELECT tables.name, max(columns.name = 'family_id') AS family
       FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
      WHERE tables.type = 'table' GROUP BY tables.name`,
  );

  const ledger = [
    'records',
    'record_tags',
    'accounts',
    'categories',
    'totals',
    'tag_totals',
    'owed',
  ];
  // These rows stay with the family when a person goes, so they need no owner in OWNERS.
  const stayingBehind = ['closed_features', 'monthly_reports', 'replies'];
  const moving = [...Object.keys(OWNERS), ...ledger, ...stayingBehind, 'users'];
  const leftOut = tables.filter(({ name, family }) => family && !moving.includes(name));
  expect(leftOut, 'OWNERS must say whose their rows are, or this test why not').toEqual([]);

  // Follows ON DELETE CASCADE from these two tables to whatever hangs on them, directly or through
  // other tables. A name that is already in the set isn't added again, so references in a circle
  // come to an end.
  const deleted = new Set(['families', 'users']);
  // A set also gives what is added while it is gone through.
  for (const table of deleted) {
    for (const { name } of belongingsOf(db, table)) deleted.add(name);
  }
  // The lists from here on are the exceptions that no cascade has to reach. A new table that is in
  // none of them and isn't reached fails the test.
  const ofNobody = ['chat_votes', 'migrations', 'model_use', 'receipts', 'sqlite_sequence'];
  const endingByThemselves = ['dropped_files', 'wechat_tickets'];
  // What people of several households owe one another outlives each of them.
  const ofGroups = [
    ...['groups', 'group_people', 'group_entries', 'group_shares', 'group_sums'],
    ...['group_payments', 'group_payment_parts', 'names_to_forget'],
  ];
  const known = [...deleted, ...ofNobody, ...endingByThemselves, ...ofGroups];
  const kept = tables.filter(
    // The search index follows the entries.
    ({ name }) => !known.includes(name) && !name.startsWith('record_search'),
  );
  expect(kept, 'their rows must refer to whose they are, ON DELETE CASCADE').toEqual([]);
});
