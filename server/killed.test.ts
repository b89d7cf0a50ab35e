/*
 * Runs the real server as a child process on a data folder of its own, stops it with a signal at
 * an awkward moment and looks at what the database holds. Each test prepares the folder through
 * the server's own modules, then starts the server on it. Some keep their connection open to watch
 * the server's progress from outside and to choose the moment of the kill; others close it first.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test, vi } from 'vitest';
import { createAccount } from './auth/accounts.ts';
import { type Database, openDatabase } from './db/database.ts';
import { insertRow } from './db/rows.ts';
import { leaveFamily } from './family/moving.ts';
import { createRecord } from './ledger/records.ts';
import { openReminders } from './reminders/list.ts';
import { loadSecrets } from './secrets.ts';
import { readSettings } from './settings.ts';
import { wallDay } from './values/clock.ts';

/** The data folder of a server, with one user who is signed in. */
function prepare() {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
  const open = () => openDatabase(path.join(dataDir, 'tallybrook.db'));
  const db = open();
  const services = { db, settings: readSettings({}), secrets: loadSecrets(dataDir) };
  const user = createAccount(services, { phone: '13800000000', passwordHash: null });
  return { dataDir, db, open, user };
}

/** One that rings as soon as the server runs. */
const addReminder = (
  db: Database,
  { id, familyId }: { id: number; familyId: number },
  title: string,
) =>
  insertRow(db, 'reminders', {
    family_id: familyId,
    user_id: id,
    type: 'custom',
    title,
    remind_at: '2026-03-01 08:00:00',
    wakes_at: '2026-03-01 08:00:00',
    created_at: '',
  });

/**
 * Port 0 leaves the choice of a free port to the system, so the address has to be read from what
 * the server prints. Resolves only once that has appeared, which means that calls can be made.
 */
async function startServer(dataDir: string) {
  const server = spawn(process.execPath, [path.join(import.meta.dirname, 'main.ts')], {
    env: { ...process.env, TALLYBROOK_DATA: dataDir, TALLYBROOK_PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let said = '';
  let address: string | undefined;
  while (!address) {
    const [chunk] = await once(server.stdout, 'data');
    // A chunk may end in the middle of the line, so the search goes over all that has come so far.
    said += chunk;
    address = /runs at (http:\S+)/.exec(said)?.[1];
  }
  const kill = async () => {
    // SIGKILL can't be caught, so none of the server's code for stopping gets to run. Waiting for
    // the exit makes sure that nothing is written any more when a test goes on to count.
    server.kill('SIGKILL');
    await once(server, 'exit');
  };
  return { address, kill, server };
}

test('what the server has answered for is there after it was killed', async () => {
  const { dataDir, db, open, user } = prepare();
  db.close();
  const { address, kill } = await startServer(dataDir);
  const replies = await Promise.all(
    ['a', 'b', 'c'].map((client_key) =>
      fetch(`${address}/api/records`, {
        method: 'POST',
        headers: { authorization: `Bearer ${user.token}`, 'content-type': 'application/json' },
        body: JSON.stringify({ type: 'expense', amount: 1, record_date: wallDay(), client_key }),
      }),
    ),
  );
  await kill();
  expect(replies.map(({ status }) => status)).toEqual([200, 200, 200]);
  expect(open().all('SELECT client_key FROM records')).toHaveLength(3);
});

test('a call under way is answered though the server is told to stop, twice as under npm', async () => {
  const { dataDir, db, user } = prepare();
  db.close();
  const { address, server } = await startServer(dataDir);
  const call = request(`${address}/api/records`, {
    method: 'POST',
    headers: {
      authorization: `Bearer ${user.token}`,
      'content-type': 'application/json',
      expect: '100-continue',
    },
  });
  // Sends the headers without the body. The answer 100 shows that the server has taken up the
  // call, which then stays open until the body follows below.
  call.flushHeaders();
  await once(call, 'continue');
  server.kill('SIGTERM');
  const isClosed = () =>
    fetch(address).then(
      () => false,
      () => true,
    );
  // A refused connection is the sign that the first signal has taken effect; only then does the
  // second one come in the middle of stopping.
  await vi.waitUntil(isClosed, 3000);
  server.kill('SIGTERM');
  const entry = { type: 'expense', amount: 1, record_date: wallDay(), client_key: 'a' };
  call.end(JSON.stringify(entry));
  // Both are listened for from the start, since the exit may follow the response closely and would
  // be missed by a listener added later.
  const [[reply], [status]] = await Promise.all([once(call, 'response'), once(server, 'exit')]);
  expect(reply.statusCode).toBe(200);
  expect(status).toBe(0);
});

test('a server killed while reminders ring leaves none out and rings none twice', async () => {
  const { dataDir, db, user } = prepare();
  for (let n = 0; n < 5000; n += 1) {
    addReminder(db, user, `${n}`);
  }
  await db.settled();
  const count = (sql: string) => db.get<{ n: number }>(sql)?.n ?? 0;
  const rung = () => count('SELECT count(*) AS n FROM pushes');

  const first = await startServer(dataDir);
  // A count of 0 keeps the wait going. Looking every millisecond lets the kill fall while most of
  // the 5000 are still to ring.
  await vi.waitUntil(rung, { interval: 1 });
  await first.kill();
  // Equal numbers after the kill mean that a reminder is marked as sent together with its push:
  // neither exists without the other.
  expect(count("SELECT count(*) AS n FROM reminders WHERE status = 'sent'")).toBe(rung());
  const second = await startServer(dataDir);
  await vi.waitUntil(() => rung() >= 5000, 10_000);
  await second.kill();
  // The titles are all different, so a reminder that rang twice would make the rows outnumber the
  // distinct contents.
  expect(count('SELECT count(DISTINCT content) AS n FROM pushes')).toBe(rung());
});

test('who moves out while the server is killed loses nothing, and the others see nothing of it', async () => {
  const { dataDir, db, user } = prepare();
  const services = { db, settings: readSettings({}), secrets: loadSecrets(dataDir) };
  const { code } = db.get<{ code: string }>('SELECT invite_code AS code FROM families') ?? {};
  // The invite code puts the second user into the first one's family, which is the only one so
  // far.
  const account = { phone: '13800000001', passwordHash: null, inviteCode: code };
  const mover = { ...createAccount(services, account), sessionId: 1 };
  for (let n = 0; n < 5000; n += 1) {
    addReminder(db, mover, `${n}`);
    insertRow(db, 'relay_notes', {
      family_id: mover.familyId,
      from_user_id: mover.id,
      text: `${n}`,
      status: 'pending',
      created_at: '',
    });
  }
  const entry = { type: 'expense', amount: 1, record_date: wallDay(), remark: '' } as const;
  for (const client_key of ['a', 'b', 'c']) {
    createRecord(db, mover, { ...entry, visibility: 'private', client_key });
  }
  leaveFamily(db, mover);
  await db.settled();
  const count = (sql: string) => db.get<{ n: number }>(`SELECT count(*) AS n FROM ${sql}`)?.n ?? 0;
  const tables = ['reminders', 'relay_notes', 'records'];
  // Counts the rows that still carry the old family's id; it falls as the move goes on and reaches
  // 0 at its end.
  const left = () =>
    tables.reduce((sum, table) => sum + count(`${table} WHERE family_id = ${user.familyId}`), 0);
  const before = left();
  // Checked before any server runs: the one who stays sees none of the mover's reminders, even
  // where rows still wait to be moved.
  expect(openReminders(db, { ...user, sessionId: 1 }, {})).toEqual([]);

  const first = await startServer(dataDir);
  await vi.waitUntil(() => left() < before, { interval: 1 });
  await first.kill();
  // The row in moves outlives the kill, and from it the second server knows that there is
  // something left to finish.
  expect(count('moves')).toBe(1);
  const second = await startServer(dataDir);
  await vi.waitUntil(() => count('moves') === 0 && count('pushes') >= 5000, 20_000);
  await second.kill();

  expect(left()).toBe(0);
  // These counts span all families, so together with the 0 above they show that every row arrived
  // and none was doubled.
  expect(tables.map(count)).toEqual([5000, 5000, 3]);
  expect(count(`(SELECT DISTINCT content FROM pushes WHERE user_id = ${mover.id})`)).toBe(5000);
  expect(count('pushes')).toBe(5000);
});

test('a write that comes again after a restart gets its first reply and is not done twice', async () => {
  const { dataDir, db, open, user } = prepare();
  const entry = { type: 'expense', amount: 1, record_date: wallDay(), remark: '' } as const;
  const { id } = createRecord(db, { ...user, sessionId: 1 }, { ...entry, client_key: 'a' });
  db.close();
  // Starts a server for each call, so the second call meets a process that remembers nothing of
  // the first. Only the same x-request-id ties the two together, as the refund has no client_key.
  const refund = async () => {
    const { address, kill } = await startServer(dataDir);
    const reply = await fetch(`${address}/api/records`, {
      method: 'POST',
      headers: {
        authorization: `Bearer ${user.token}`,
        'content-type': 'application/json',
        'x-request-id': 'one tap',
      },
      body: JSON.stringify({ ...entry, type: 'refund', amount: 0.3, refund_of: id }),
    });
    const answer = await reply.json();
    await kill();
    return answer;
  };
  const first = await refund();
  expect(first).toMatchObject({ code: 0 });
  // Two refunds of 0.3 would fit into the 1 that was paid, so the amount alone would not stop a
  // second one. The equal reply and the single row show that the first result was given again.
  expect(await refund()).toEqual(first);
  expect(open().all('SELECT id FROM records WHERE refund_of = ?', id)).toHaveLength(1);
});
