/*
 * Checks how a start fails: in a sentence on stderr, with exit code 1. failToStart runs main.ts as
 * a process of its own, because a failed start ends its process and a claimed folder has to be
 * tried from outside. Most damage to the database and the keys is provoked by direct calls within
 * the test.
 */
import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import {
  chmodSync,
  mkdtempSync,
  readdirSync,
  rmSync,
  statSync,
  truncateSync,
  writeFileSync,
} from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { claimFolder } from './dataFolder.ts';
import { openDatabase } from './db/database.ts';
import { loadSecrets } from './secrets.ts';

const makeFolder = () => mkdtempSync(path.join(tmpdir(), 'tallybrook-'));

/** Starts a server that can't and gives its last words. */
function failToStart(dataDir: string, port: number) {
  const { status, stderr } = spawnSync(process.execPath, [`${import.meta.dirname}/main.ts`], {
    env: { ...process.env, TALLYBROOK_DATA: dataDir, TALLYBROOK_PORT: `${port}` },
  });
  expect(status).toBe(1);
  return `${stderr}`;
}

test('a server that can’t start says why in a sentence, and its files are its own', async () => {
  const dataDir = makeFolder();
  chmodSync(dataDir, 0o755);
  const taken = createServer().listen(0, '127.0.0.1');
  await once(taken, 'listening');
  const { port } = taken.address() as AddressInfo;
  const words = failToStart(dataDir, port);
  taken.close();
  expect(words).toMatch(/^Tallybrook can't start\. Port \d+ is taken: .*TALLYBROOK_PORT.*\n$/);
  // The port is tried last, so the folder already holds what the earlier steps of the start made.
  // The mask drops the file type, and the set must be exactly 0600: an empty folder would fail
  // too.
  const modes = readdirSync(dataDir).map((name) => statSync(path.join(dataDir, name)).mode);
  expect(new Set(modes.map((mode) => mode & 0o777))).toEqual(new Set([0o600]));
});

test('a folder has one server at a time', () => {
  const dataDir = makeFolder();
  claimFolder(dataDir);
  // Port 0 lets the system choose a free one, so a taken port can't be the cause.
  expect(failToStart(dataDir, 0)).toContain('Another server is running');
});

test('damaged files and those of a newer server are told, not worked with', () => {
  const dataDir = makeFolder();
  const file = path.join(dataDir, 'tallybrook.db');
  const db = openDatabase(file);
  db.run("INSERT INTO migrations (name) VALUES ('9999-tomorrow.sql')");
  db.close();
  expect(() => openDatabase(file)).toThrow('newer version');
  truncateSync(file);
  expect(() => openDatabase(file)).toThrow('tallybrook.db is empty');
  writeFileSync(file, 'no database '.repeat(1000));
  expect(failToStart(dataDir, 0)).toContain('put the whole folder TALLYBROOK_DATA back');

  loadSecrets(dataDir);
  truncateSync(path.join(dataDir, 'token.key'));
  expect(() => loadSecrets(dataDir)).toThrow('token.key is damaged');
  rmSync(path.join(dataDir, 'notes.key'));
  // In main.ts this argument tells whether the database holds notes. token.key is still damaged
  // here, so the missing key is told first.
  expect(() => loadSecrets(dataDir, true)).toThrow('notes.key is missing');
});
