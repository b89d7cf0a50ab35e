/*
 * Checks both halves of backups: the sealed pieces that a client uploads, and the payload the
 * server gives it to make them from. An upload goes through begin, a PUT for each piece and
 * finish; the tests follow it through refusals, limits and clearing away, and look at the files on
 * disk and at the user's `stored` sum as well as at the answers. The payload tests compare what
 * different people get, and the last one holds the tables of the database against `BACKED_UP`.
 */
import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { dropFiles } from '../../db/dropFiles.ts';
import { startHousehold } from '../../ledger/testHousehold.ts';
import { dropOldBackups } from './backups.ts';
import { BACKED_UP } from './payload.ts';

// Runs after a failed test too, so a clock that was set ahead doesn't reach the next one.
afterEach(() => vi.useRealTimers());

/**
 * What begin is told of a backup. The number of chunks decides how many upload addresses come back
 * in `parts`.
 */
const sealed = (chunks: number) => ({
  mode: 'e2e',
  chunks,
  bytes: 5,
  sha256: 'a'.repeat(64),
  installHash: 'b'.repeat(32),
  dekWrap: 'wrap',
  wrapMeta: { kdf: 'k', salt: 's', iter: 120_000 },
  manifest: { records: 3, accounts: 1, photos: 2, photosSkipped: 0 },
});

async function start() {
  const { anna, ben, app, services, ...household } = await startHousehold();
  const folder = path.join(services.settings.dataDir, 'backups');
  // The server is called without a network, so the path of the address it gave is enough.
  const put = async (url: string, content: string | Buffer = 'piece') => {
    const reply = await app.inject({
      method: 'PUT',
      url: new URL(url).pathname,
      headers: { 'content-type': 'application/octet-stream' },
      payload: Buffer.from(content),
    });
    return reply.statusCode;
  };
  const backUp = async () => {
    const { id, parts } = await anna.ask('POST', '/backup/begin', sealed(1));
    await put(parts[0].url);
    await anna.ask('POST', `/backup/${id}/finish`, { chunks: 1 });
    return id as number;
  };
  // Files are cleared by `dropFiles` before the folder is read, so the listing shows what is left
  // after removals. A folder that doesn't exist yet counts as empty.
  const files = () => {
    dropFiles(services);
    return existsSync(folder) ? readdirSync(folder) : [];
  };
  const stored = () => services.db.get('SELECT stored FROM users WHERE id = ?', anna.id)?.stored;
  return { ...household, anna, ben, app, services, put, backUp, files, stored };
}

test('a backup counts once all its pieces are there, and goes with them', async () => {
  const { anna, ben, put, backUp, files, stored } = await start();
  // Differs from a valid form in `iter` alone, which is far above the 120,000 used elsewhere.
  const unopenable = { ...sealed(2), wrapMeta: { kdf: 'k', salt: 's', iter: 1_000_000_000 } };
  expect(await anna.ask('POST', '/backup/begin', unopenable)).toBe(400);
  const { id, parts } = await anna.ask('POST', '/backup/begin', sealed(2));
  const [first, second] = parts.map(({ url }: { url: string }) => url);
  // A piece may be a little larger than 1 MiB, while one of 2 MiB is refused below with 413.
  expect(await put(first, Buffer.alloc(1024 * 1024 + 28))).toBe(200);
  // Sending a piece again is allowed before finish and doesn't add a file: two are counted at the
  // end.
  expect(await put(first, 'piece')).toBe(200);
  expect(await put(`${first}x`)).toBe(404);
  expect(await put(second, Buffer.alloc(2 * 1024 * 1024))).toBe(413);
  const finish = { chunks: 2 };
  // The second piece was refused for its size and so is still missing. Until finish succeeds, the
  // backup isn't listed either.
  expect(await anna.ask('POST', `/backup/${id}/finish`, finish)).toBe(400);
  expect(await anna.ask('GET', '/backup/mine')).toEqual([]);
  await put(second);
  expect(await ben.ask('POST', `/backup/${id}/finish`, finish)).toBe(404);
  await anna.ask('POST', `/backup/${id}/finish`, finish);
  // A repeated finish must not do harm: the backup is still listed once. Its upload addresses no
  // longer work from then on.
  await anna.ask('POST', `/backup/${id}/finish`, finish);
  expect(await put(first)).toBe(404);
  expect(await anna.ask('GET', '/backup/mine')).toMatchObject([
    { id, bytes: 5, mode: 'e2e', manifest: { records: 3, photos: 2 } },
  ]);
  expect(await ben.ask('GET', '/backup/mine')).toEqual([]);
  expect(files()).toHaveLength(2);

  await backUp();
  const last = await backUp();
  // Three finished backups are there by now, and a fourth can't be begun.
  expect(await anna.ask('POST', '/backup/begin', sealed(1))).toBe(400);
  expect(await ben.ask('DELETE', `/backup/${last}`)).toBe(404);
  const full = Number(stored());
  await anna.ask('DELETE', `/backup/${last}`);
  // The four files were two of the first backup and one of each later one. Deleting the last takes
  // away one file and the five bytes of 'piece' from the sum.
  expect([files().length, Number(stored())]).toEqual([3, full - 'piece'.length]);
});

test('what is too old or was never finished goes by itself', async () => {
  const { anna, put, backUp, files, services } = await start();
  const clean = async () => {
    // One call may leave something to do and says so by what it returns, so it is repeated until
    // nothing is left.
    while (dropOldBackups(services));
    await services.db.settled();
  };
  // Only the date is faked; real timers go on, so that requests and the database can still finish.
  vi.useFakeTimers({ toFake: ['Date'] });
  await backUp();
  const { parts } = await anna.ask('POST', '/backup/begin', sealed(2));
  await put(parts[0].url);
  // A little over an hour after begin, the addresses of an unfinished backup are no longer valid.
  vi.setSystemTime(Date.now() + 61 * 60_000);
  expect(await put(parts[1].url)).toBe(404);
  await clean();
  // The file left belongs to the finished backup; the single piece of the other one has gone.
  expect(files()).toHaveLength(1);
  // Counted from the time already set ahead, so the finished backup is now 30 days and 61 minutes
  // old.
  vi.setSystemTime(Date.now() + 30 * 24 * 60 * 60_000);
  await clean();
  expect([files(), await anna.ask('GET', '/backup/mine')]).toEqual([[], []]);
});

test('a backup holds what its maker may see', async () => {
  const { anna, ben, app, entry } = await start();
  await anna.ask('POST', '/records', entry({ amount: 12.5, remark: '午饭' }));
  await anna.ask('POST', '/records', entry({ remark: '惊喜', visibility: 'private' }));
  await anna.ask('POST', '/notes', { title: '密', body: '语' });
  await anna.ask('POST', '/relay', { text: '还没想好要不要说' });
  const payload = async (person: typeof anna) => {
    // The payload is fetched with the person's own token, since what it holds depends on who asks.
    const headers = { authorization: `Bearer ${person.token}` };
    return (await app.inject({ url: '/api/backup/payload', headers })).json().data;
  };
  const { family, dataset, photos } = await payload(anna);
  expect(family.members).toHaveLength(2);
  expect(photos).toEqual([]);
  expect(dataset.records).toMatchObject([{ amount: 12.5, remark: '午饭' }, { remark: '惊喜' }]);
  expect(dataset.notes).toMatchObject([{ title: '密', body: '语' }]);
  // Ben gets the lunch that the family may see, but not Anna's private record, her note or what
  // she wrote for the relay.
  const other = (await payload(ben)).dataset;
  expect([other.records.length, other.notes, other.relay_notes]).toEqual([1, [], []]);
});

test('what is long comes whole, and one backup of a user at a time', async () => {
  const { anna, app, services, entry } = await start();
  // Fifty notes of 20,000 characters, each three bytes in UTF-8, make about 3 MB, too much to be
  // sent in one small piece. The numbered titles show later that none is missing or out of order.
  for (let n = 0; n < 50; n += 1) {
    await anna.ask('POST', '/notes', { title: `${n}`, body: '长'.repeat(20_000) });
  }
  const { id } = await anna.ask('POST', '/records', entry({ remark: '#旅行' }));
  // Written straight to the table, as the payload needs just the row and no real picture.
  services.db.run(
    "INSERT INTO record_photos (record_id, type, file) VALUES (?, 'image/png', 'x')",
    id,
  );
  const jar = { title: '罐子', engine: 'A', periodDays: 1, totalPeriods: null, amount: 1 };
  for (let n = 0; n < 3; n += 1) await anna.ask('POST', '/savings', jar);
  // Numbers from 1 to 1500, crossed with the three jars, give 4500 rows.
  services.db.run(
    `WITH RECURSIVE periods (no) AS (SELECT 1 UNION ALL SELECT no + 1 FROM periods WHERE no < 1500)
     INSERT INTO saved_periods (plan_id, period_no, due_date, user_id, amount, late)
     SELECT id, no, '', 1, 1, 0 FROM saving_plans, periods`,
  );
  // A real port is needed here, because the test has to hold one answer half read while it asks
  // for another.
  const url = `${await app.listen({ port: 0 })}/api/backup/payload`;
  const ask = () => fetch(url, { headers: { authorization: `Bearer ${anna.token}` } });
  // The answer has begun but its body isn't read yet. The second request then takes its place, so
  // reading the first one fails instead of giving a shortened backup that looks whole.
  const first = await ask();
  const { data } = await (await ask()).json();
  await expect(first.text()).rejects.toThrow();
  expect(data.dataset.notes.map(({ title }: { title: string }) => Number(title))).toEqual(
    Array.from({ length: 50 }, (_, n) => n),
  );
  expect(data.dataset).toMatchObject({
    record_tags: [{ record_id: id }],
    record_photos: [{ record_id: id }],
  });
  expect(data.photos).toHaveLength(1);
  // A period number is unique within its jar only, so both go into the key. The length shows that
  // no row is missing, the set that none came twice.
  const saved = data.dataset.saved_periods.map(
    (each: { plan_id: number; period_no: number }) => `${each.plan_id} ${each.period_no}`,
  );
  expect([saved.length, new Set(saved).size]).toEqual([4500, 4500]);
});

test('jars, envelopes, groups with their shares and rated shops are in a backup', async () => {
  const { anna, ben, stranger, app, entry } = await start();
  const plan = { title: '旅行', engine: 'A', periodDays: 30, totalPeriods: null, amount: 200 };
  await anna.ask('POST', '/savings', plan);
  const [{ id: jar }] = (await anna.ask('GET', '/savings')).items;
  // Ben pays into the jar that Anna made, so the saved period in her backup must carry his id.
  await ben.ask('POST', `/savings/${jar}/checkin`);
  await anna.ask('PATCH', '/family/budget', { month_budget: 100 });
  await anna.ask('PUT', '/family/budget-pools', { pools: [{ name: '餐饮', amount: 60.5 }] });
  await anna.ask('POST', '/memory/place', { shop_name: '老王面馆', rating: 5 });
  const { id: group, invite_code: code } = await anna.ask('POST', '/groups', { name: '海边' });
  // The stranger belongs to the group but not to the family, and still appears among its people
  // with a name.
  await stranger.ask('POST', '/groups/join', { code });
  await anna.ask('POST', `/groups/${group}/open`);
  // The entry of 30 is split between the two people of the group, which gives the shares of 15
  // each below.
  await anna.ask('POST', `/groups/${group}/records`, { ...entry(), visibility: 'family' });
  const payload = async ({ token }: typeof anna) => {
    const headers = { authorization: `Bearer ${token}` };
    return (await app.inject({ url: '/api/backup/payload', headers })).json().data;
  };
  const { family, dataset } = await payload(anna);
  expect(family.budget_pools).toEqual([{ name: '餐饮', amount: 60.5 }]);
  expect(dataset).toMatchObject({
    saved_periods: [{ plan_id: jar, user_id: ben.id, amount: 200 }],
    places: [{ shop_name: '老王面馆' }],
    groups: [{ name: '海边' }],
    group_people: [{ user_id: anna.id }, { user_id: stranger.id, name: expect.any(String) }],
    group_entries: [{ value: 30, net: 30 }],
    group_shares: [{ amount: 15 }, { amount: 15 }],
  });
  // Being in the same family isn't enough: Ben didn't join the group, and the shop was rated by
  // Anna.
  const others = (await payload(ben)).dataset;
  expect([others.groups, others.group_shares, others.places]).toEqual([[], [], []]);
});

test('no table is forgotten in backups', async () => {
  const { services } = await start();
  // Tables that are left out on purpose, grouped by the reason. A new table belongs either here or
  // in `BACKED_UP`.
  const leftOut = [
    ['families', 'users', 'record_photos', 'notes'], // are in it in another way
    ['totals', 'tag_totals', 'owed', 'group_sums', 'monthly_reports', 'record_search'], // worked out from the rest
    ['memory_cards', 'profile_words', 'banned_words', 'corrections'], // only say what else there is
    ['imports', 'import_rows', 'moves', 'replies', 'receipts', 'reminder_reads', 'relay_reads'], // how it came there
    ['sessions', 'wechat_tickets', 'device_keys', 'legal_consents', 'closed_features'], // the login
    ['backups', 'backup_parts', 'avatars', 'feedback_images', 'dropped_files'], // are files
    [
      'names_to_forget',
      'pushes',
      'first_words',
      'chat_votes',
      'local_answers',
      'model_use',
      'typing_counts',
    ], // passing
    ['event_reports', 'path_counts', 'daily_reports', 'presence_days', 'migrations'], // the server's own
  ].flat();
  // Asks the database itself for its tables, so a newly added one is noticed without being named
  // here. Those starting with sqlite_ or record_search_ are skipped.
  const tables = services.db
    .all<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table'")
    .map(({ name }) => name)
    .filter((name) => !/^sqlite_|^record_search_/.test(name));
  // Comparing with an empty list makes a failure show the names of the forgotten tables.
  expect(
    tables.filter((name) => !(name in BACKED_UP) && !leftOut.includes(name)),
    'BACKED_UP must say which of their rows a user may see, or this test why they are left out',
  ).toEqual([]);
});
