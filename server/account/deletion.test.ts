import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, test } from 'vitest';
import { hashPassword } from '../auth/passwords.ts';
import { dropFiles } from '../db/dropFiles.ts';
import { gramsOf } from '../db/grams.ts';
import { insertRow } from '../db/rows.ts';
import { belongingsOf } from '../family/belongings.ts';
import { goOnMoving } from '../family/moving.ts';
import { eraseGroups, forgetNames } from '../groups/leaving.ts';
import { startHousehold } from '../ledger/testHousehold.ts';
import { wallDay, wallTime } from '../values/clock.ts';
import { eraseAccounts } from './erasing.ts';

const CONFIRMED = { confirm_text: 'DELETE' };
/** Stands in everything that is the user's alone. */
const SECRET = '橘猫';
const PNG = Buffer.from(`\x89PNG\r\n\x1a\n${'secret picture'}`, 'latin1');

type Household = Awaited<ReturnType<typeof startHousehold>>;
type Person = Household['anna'];

async function start() {
  const household = await startHousehold({ onDisk: true });
  const { app, services } = household;
  const { db, settings } = services;

  async function upload(person: Person, url: string) {
    const payload = new FormData();
    payload.append('file', new Blob([PNG]), 'a.png');
    const headers = { authorization: `Bearer ${person.token}` };
    const reply = await app.inject({ method: 'POST', url: `/api${url}`, headers, payload });
    expect(reply.json()).toMatchObject({ code: 0 });
  }

  /** Does what the server does by itself until nothing is left to do. */
  async function finish() {
    while (
      goOnMoving(services) ||
      eraseAccounts(services) ||
      eraseGroups(services) ||
      forgetNames(services)
    );
    await db.settled();
    while (dropFiles(services)) await db.settled();
    db.run('DELETE FROM replies');
    await db.settled();
    db.emptyLog();
  }

  /** Everything that lies in the folder of the server. */
  const files = () =>
    readdirSync(settings.dataDir, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => readFileSync(path.join(entry.parentPath, entry.name), 'latin1'))
      .join();
  const holds = (text: string) => files().includes(Buffer.from(text).toString('latin1'));
  const remembers = (familyId: number, word: string) =>
    holds(word) || files().includes(gramsOf(familyId, word).slice(-4));
  return { ...household, db, upload, finish, holds, remembers };
}

/** Leaves something of a person in every corner that only they get to see. */
async function liveHere({ app, entry, upload }: Awaited<ReturnType<typeof start>>, person: Person) {
  const send = async (method: string, url: string, body: object) => {
    const data = await person.ask(method, url, body);
    expect(data, `${method} ${url}`).not.toBeTypeOf('number');
    return data;
  };
  const mine = { name: SECRET, title: SECRET, remark: SECRET, note: SECRET, text: SECRET };
  const today = wallDay();
  const key = { client_key: 'k' };
  const account = await send('POST', '/accounts', { ...mine, visibility: 'private', balance: 5 });
  const { batch_id } = await send('POST', '/imports', { row_total: 1, file_name: SECRET });
  const secret = await send(
    'POST',
    '/records',
    entry({
      ...mine,
      remark: `${SECRET} #${SECRET}`,
      visibility: 'private',
      account_id: account.id,
      import_batch_id: batch_id,
      import_line_no: 1,
    }),
  );
  await upload(person, `/records/${secret.id}/photos`);
  await upload(person, '/users/me/avatar');
  const { id: feedback } = await send('POST', '/feedback', { content: SECRET });
  await upload(person, `/feedback/${feedback}/images`);
  await send('PATCH', `/records/${secret.id}/taste`, {
    shop_name: SECRET,
    taste_rating: 5,
    quote: SECRET,
  });
  await send('POST', '/memory/place', { shop_name: SECRET, quote: SECRET });
  await send('POST', '/reminders', { ...mine, ...key, remind_at: `${today} 08:00:00` });
  await send('POST', '/notes', { title: SECRET, body: SECRET });
  await send('POST', '/relay', { ...mine, ...key });
  await send('POST', '/ai/report-local', { ...mine, ...key, layer: 'rules', result: {} });
  await send('POST', '/ai/chat', { ...mine, ...key, history: [], lang: 'zh' });
  await send('PUT', '/relation/profile', {
    self_call: SECRET,
    partner_call: SECRET,
    bottoms: [SECRET],
    taboos: [],
    style: { len: '', catchphrase: SECRET },
  });
  const { parts } = await send('POST', '/backup/begin', {
    mode: 'e2e',
    chunks: 1,
    bytes: 5,
    sha256: 'a'.repeat(64),
    installHash: 'b'.repeat(32),
    dekWrap: SECRET,
    wrapMeta: { kdf: 'k', salt: 's', iter: 120_000 },
    manifest: { records: 1, accounts: 1, photos: 1, photosSkipped: 0 },
  });
  await app.inject({
    method: 'PUT',
    url: new URL(parts[0].url).pathname,
    headers: { 'content-type': 'application/octet-stream' },
    payload: PNG,
  });
  const debt = { direction: 'out', debtor: SECRET, total_amount: 50, remark: SECRET };
  await send('POST', '/debts', { ...debt, due_date: today });
  const bank = { name: SECRET, bank: SECRET, credit_limit: 1000, bill_day: 1, repay_day: 2 };
  await send('POST', '/cards', bank);
  const [card] = await person.ask('GET', '/cards');
  const plan = { method: 'avg_capital', total_amount: 60, months: 6, rate: 0, title: SECRET };
  await send('POST', '/installments', { ...plan, card_id: card.id });
  await send('POST', '/telemetry/settings', { seen: SECRET });
  await send('POST', '/telemetry/path', { day: today, items: [{ kind: 'tap', k: SECRET, n: 1 }] });
}

test('who leaves a family takes everything private out of every file, and their name', async () => {
  const household = await start();
  const { anna, ben, stranger, db, call, entry, finish, holds, remembers } = household;
  await liveHere(household, ben);
  await ben.ask('POST', '/records', entry({ remark: '米饭' }));
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const carl = household.join({ inviteCode: (await anna.ask('GET', '/family/me')).inviteCode });
  await ben.ask('POST', '/records', entry({ remark: '冰箱', amount: 800 }));
  const group = await stranger.ask('POST', '/groups', { name: '露营' });
  await stranger.ask('POST', `/groups/${group.id}/open`);
  await ben.ask('POST', '/groups/join', { code: group.invite_code });
  const tent = entry({ amount: 100, remark: '帐篷' });
  await stranger.ask('POST', `/groups/${group.id}/records`, tent);
  await stranger.ask('POST', `/groups/${group.id}/dues/${ben.id}/confirm`);
  await stranger.ask('POST', `/groups/${group.id}/records`, entry({ amount: 40, remark: '炭' }));
  await finish();
  expect([SECRET, '小本', 'secret picture'].map(holds)).toEqual([true, true, true]);
  expect(await anna.ask('GET', '/summary/today')).toMatchObject({ month: { expense: 110 } });

  const receipt = await ben.ask('POST', '/account/delete', CONFIRMED);

  expect(receipt).toMatchObject({ deleted: { records: 1, notes: 1, attachments: 1 } });
  expect(await ben.ask('GET', '/family/me')).toBe(401);
  const names = async () =>
    (await anna.ask('GET', '/records')).map((record: { user_name: string }) => record.user_name);
  expect(await names()).toEqual(['已注销', '已注销', '已注销']);
  await finish();
  expect([SECRET, '小本', 'secret picture'].filter(holds)).toEqual([]);
  expect(remembers(ben.familyId, SECRET)).toBe(false);
  expect(db.get('SELECT 1 FROM users WHERE id = ?', ben.id)).toBeUndefined();
  expect(await names()).toEqual(['已注销', '已注销', '已注销']);
  expect(await anna.ask('GET', '/summary/today')).toMatchObject({ month: { expense: 80 } });
  expect(await anna.ask('GET', '/records/integrity')).toMatchObject({ ok: true });
  const asked = await carl.ask('GET', '/reminders');
  expect(JSON.stringify(asked)).toContain('已注销记了一笔 ¥800');
  const { dues } = await stranger.ask('GET', `/groups/${group.id}/settlement`);
  expect(dues).toMatchObject([
    { name: '已注销', amount: 20, received: false },
    { name: '已注销', amount: 50, received: true },
  ]);
  expect(await stranger.ask('GET', '/records')).toMatchObject([
    {},
    { remark: '收回垫款 · 已注销' },
    {},
  ]);
  expect((await call('GET', `/receipts/${receipt.receipt_id}`)).data).toMatchObject({
    deleted: { records: 1 },
    deleted_at: receipt.deleted_at,
  });
});

test('who leaves the family first and deletes their account then has no name there either', async () => {
  const household = await start();
  const { anna, ben, db, entry, finish, holds } = household;
  const carl = household.join({ inviteCode: (await anna.ask('GET', '/family/me')).inviteCode });
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  await anna.ask('POST', '/records', entry());
  await anna.ask('POST', '/records', entry({ remark: '冰箱', amount: 800 }));
  await anna.ask('POST', '/records', entry({ visibility: 'private' }));
  expect(await anna.ask('POST', '/account/delete', CONFIRMED)).toBe(400);
  await anna.ask('POST', '/family/leave');
  // As if there were so many private entries that some are still on their way.
  const id = insertRow(db, 'moves', {
    user_id: anna.id,
    from_id: anna.familyId,
    to_id: anna.familyId,
    takes_all: 0,
  });
  expect(await anna.ask('POST', '/account/delete', CONFIRMED)).toBe(409);
  db.run('DELETE FROM moves WHERE id = ?', id);
  expect(await anna.ask('POST', '/account/delete', CONFIRMED)).toMatchObject({
    deleted: { records: 1 },
  });
  await finish();
  expect(holds('安娜')).toBe(false);
  expect(JSON.stringify(await carl.ask('GET', '/reminders'))).toContain('已注销记了一笔 ¥800');
  expect(await ben.ask('GET', '/records')).toHaveLength(2);
});

test('with the last of a family all of it goes, and the tables are as empty as at first', async () => {
  const household = await start();
  const { anna, ben, stranger, db, entry, finish, holds } = household;
  const counts = () =>
    Object.fromEntries(
      db
        .all<{ name: string }>(
          `SELECT name FROM sqlite_schema
            WHERE type = 'table' AND name NOT LIKE 'record_search%' AND name <> 'sqlite_sequence'`,
        )
        .map(({ name }) => [name, db.get<{ n: number }>(`SELECT count(*) AS n FROM ${name}`)?.n]),
    );
  await ben.ask('POST', '/account/delete', CONFIRMED);
  await stranger.ask('POST', '/account/delete', CONFIRMED);
  await finish();
  await liveHere(household, anna);
  const shared = { title: SECRET, name: SECRET, remark: SECRET, note: SECRET, client_key: 'k' };
  const mapping = { type: 'expense', category_id: await household.categoryOf('餐饮') };
  const things = [
    ['/records', entry(shared)],
    ['/goals', { ...shared, targetAmount: 5 }],
    ['/assets', { ...shared, kind: 'asset' }],
    ['/memories', { phrase: SECRET, kind: 'phrase_map', mapping }],
    ['/cases', shared],
    ['/inbox', { text: SECRET }],
  ] as const;
  for (const [path, body] of things) {
    expect(await anna.ask('POST', path, body), path).not.toBeTypeOf('number');
  }
  const group = await anna.ask('POST', '/groups', { name: SECRET });
  await anna.ask('POST', `/groups/${group.id}/open`);

  await anna.ask('POST', '/account/delete', CONFIRMED);
  await finish();

  expect(['安娜', SECRET, 'secret picture'].filter(holds)).toEqual([]);
  const left = Object.entries(counts()).filter(([, count]) => count);
  expect(left.map(([name]) => name)).toEqual(['migrations', 'receipts']);
});

test('who has left keeps what they repaid there when the family is deleted', async () => {
  const { anna, ben, entry, finish } = await start();
  const today = wallDay();
  const debtForm = { direction: 'out', debtor: '老张', total_amount: 500, remark: '' };
  await anna.ask('POST', '/debts', debtForm);
  const cardForm = { name: '招行', bank: '', credit_limit: 1000, bill_day: 1, repay_day: 2 };
  await anna.ask('POST', '/cards', cardForm);
  const owed = async () => {
    const [debt] = await anna.ask('GET', '/debts');
    const [card] = await anna.ask('GET', '/cards');
    return [debt, card];
  };
  const [debt, card] = await owed();
  const paid = { amount: 200, record_date: today, client_key: 'p' };
  await anna.ask('POST', `/debts/${debt.id}/repay`, paid);
  await anna.ask('POST', `/cards/${card.id}/consume`, { ...paid, amount: 80, client_key: 'c' });
  await anna.ask('POST', '/records', entry());
  const before = await owed();
  expect(before).toMatchObject([{ repaid_amount: 200 }, { current_balance: 80 }]);

  await anna.ask('POST', '/family/leave');
  await finish();
  await ben.ask('POST', '/account/delete', CONFIRMED);
  await finish();

  expect(await owed()).toEqual(before);
  expect(
    (await anna.ask('GET', '/records')).map(({ amount }: { amount: number }) => amount),
  ).toEqual([80, 200]);
  expect(await anna.ask('GET', '/records/integrity')).toMatchObject({ ok: true });
});

test('an account goes only with its password, and never over the heads of the family', async () => {
  const { anna, ben, call, services } = await startHousehold();
  const { db } = services;
  db.run('UPDATE users SET password_hash = ?', await hashPassword('green tea'));
  const leave = (person: Person, body: object) => person.ask('POST', '/account/delete', body);
  const right = { ...CONFIRMED, password: 'green tea' };
  expect(await leave(ben, { password: 'green tea' })).toBe(400);
  expect(await leave(ben, CONFIRMED)).toBe(400);
  expect(await leave(ben, { ...right, password: 'black tea' })).toBe(400);
  expect(await leave(anna, right)).toBe(400);
  expect((await anna.ask('GET', '/family/me')).memberCount).toBe(2);

  db.run('UPDATE users SET stored = ? WHERE id = ?', 2 ** 40, ben.id);
  const [first, twin] = await Promise.all([leave(ben, right), leave(ben, right)]);
  expect(first.receipt_id).toBeTruthy();
  // The phone never heard the answer and asks again.
  expect([twin, await leave(ben, right)]).toEqual([first, first]);
  expect((await call('POST', '/account/delete', right)).status).toBe(401);
  expect(await ben.ask('GET', '/records')).toBe(401);
  expect((await anna.ask('GET', '/family/me')).memberCount).toBe(1);
  await leave(anna, right);
  expect(first.deleted_at <= wallTime()).toBe(true);
});

test('what hangs on a family or a user is found without a look at what others have', async () => {
  const { services } = await startHousehold();
  const { db } = services;
  const slow = ['families', 'users']
    .flatMap((owner) => [...belongingsOf(db, owner), ...belongingsOf(db, owner, 'SET NULL')])
    .filter(({ name, column }) =>
      db
        .all<{ detail: string }>(`EXPLAIN QUERY PLAN SELECT 1 FROM ${name} WHERE ${column} = 1`)
        .some(({ detail }) => detail.startsWith('SCAN')),
    );
  expect(slow, 'a table needs an index that begins with the column').toEqual([]);
});
