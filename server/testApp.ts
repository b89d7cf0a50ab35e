import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { buildApp } from './app.ts';
import { createAccount, type NewAccount } from './auth/accounts.ts';
import { openDatabase } from './db/database.ts';
import type { Area } from './http/routes.ts';
import { loadSecrets } from './secrets.ts';
import type { Services } from './services.ts';
import { readSettings } from './settings.ts';

let phones = 13_800_000_000;

export interface TestOptions {
  areas?: Area[];
  env?: NodeJS.ProcessEnv;
  /** Keeps the database in its file. */
  onDisk?: boolean;
}

/** A whole server on a fleeting database, for tests. */
export async function startTestApp(options: TestOptions = {}) {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
  const settings = readSettings({ ...options.env, TALLYBROOK_DATA: dataDir });
  const services: Services = {
    db: openDatabase(options.onDisk ? path.join(dataDir, 'tallybrook.db') : ':memory:'),
    settings,
    secrets: loadSecrets(dataDir),
  };
  const app = await buildApp(services, options.areas ? { areas: options.areas } : {});

  /** Makes one call and gives its status and reply object. */
  async function call(method: string, url: string, body?: unknown, token?: string) {
    const reply = await app.inject({
      method: method as 'GET',
      url: `/api${url}`,
      headers: token ? { authorization: `Bearer ${token}` } : {},
      ...(body === undefined ? {} : { payload: body as object }),
    });
    return { status: reply.statusCode, ...reply.json() };
  }

  /** Makes a user and gives their id, family and token; without a password, since hashing is slow. */
  function signUp(account: Partial<NewAccount> = {}) {
    phones += 1;
    return createAccount(services, { phone: `${phones}`, passwordHash: null, ...account });
  }

  return { app, services, call, signUp };
}
