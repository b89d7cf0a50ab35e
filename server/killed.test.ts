import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { createAccount } from './auth/accounts.ts';
import { openDatabase } from './db/database.ts';
import { loadSecrets } from './secrets.ts';
import { readSettings } from './settings.ts';
import { wallDay } from './values/clock.ts';

test('what the server has answered for is there after it was killed', async () => {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
  const open = () => openDatabase(path.join(dataDir, 'tallybrook.db'));
  const db = open();
  const services = { db, settings: readSettings({}), secrets: loadSecrets(dataDir) };
  const { token } = createAccount(services, { phone: '13800000000', passwordHash: null });
  db.close();

  const server = spawn(process.execPath, [path.join(import.meta.dirname, 'main.ts')], {
    env: { ...process.env, TALLYBROOK_DATA: dataDir, TALLYBROOK_PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let said = '';
  let address: string | undefined;
  while (!address) {
    const [chunk] = await once(server.stdout, 'data');
    said += chunk;
    address = /runs at (http:\S+)/.exec(said)?.[1];
  }
  const replies = await Promise.all(
    ['a', 'b', 'c'].map((client_key) =>
      fetch(`${address}/api/records`, {
        method: 'POST',
        headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
        body: JSON.stringify({ type: 'expense', amount: 1, record_date: wallDay(), client_key }),
      }),
    ),
  );
  server.kill('SIGKILL');
  expect(replies.map(({ status }) => status)).toEqual([200, 200, 200]);
  await once(server, 'exit');
  expect(open().all('SELECT client_key FROM records')).toHaveLength(3);
});
