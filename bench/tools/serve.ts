/*
 * Opens the data folder named in its argument, serves the app on one free port and the bare routes
 * on another, then tells the parent process both numbers. The app's database is wrapped to
 * remember its latest query for records, which the bare page route runs on a connection of its
 * own; the bare insert writes to a separate database.
 */
import type { AddressInfo, Server } from 'node:net';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import fastify from 'fastify';
import { buildApp } from '../../server/app.ts';
import { type Database, openDatabase } from '../../server/db/database.ts';
import type { Values } from '../../server/db/statement.ts';
import { loadSecrets } from '../../server/secrets.ts';
import { readSettings } from '../../server/settings.ts';

const [, , dataDir = ''] = process.argv;
const settings = readSettings({ TALLYBROOK_DATA: dataDir, TALLYBROOK_PORT: '0' });
const file = path.join(dataDir, 'tallybrook.db');
const database = openDatabase(file);

const reader = openDatabase(file);
/** The query that listed records last, which the bare route repeats. */
let page = { sql: 'SELECT 1', values: [] as Values };
const db: Database = {
  ...database,
  // Text and values are replaced together, and only when the text changes: the same query with
  // other values leaves the first ones in place.
  all: (sql, ...values) => {
    if (sql.includes('FROM records entry') && sql !== page.sql) {
      page = { sql, values };
    }
    return database.all(sql, ...values);
  },
};

const app = await buildApp({ db, settings, secrets: loadSecrets(dataDir) }, { log: true });
await app.listen({ port: 0, host: '127.0.0.1' });

const bare = fastify();
bare.get('/page', () => ({ data: reader.all(page.sql, ...page.values) }));
const writer = new DatabaseSync(path.join(dataDir, 'bare.db'));
// The table must not exist yet, so a folder can be served only once. Each insert is a commit of
// its own and waits for the disk.
writer.exec(`
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = FULL;
  CREATE TABLE entries (id INTEGER PRIMARY KEY, body TEXT) STRICT;
`);
const insert = writer.prepare('INSERT INTO entries (body) VALUES (?)');
bare.post('/insert', ({ body }) => insert.run(JSON.stringify(body)));
await bare.listen({ port: 0, host: '127.0.0.1' });

const portOf = ({ server }: { server: Server }) => (server.address() as AddressInfo).port;
// Sent only when both listen, as the parent takes the first message for the sign to begin.
process.send?.({ app: portOf(app), bare: portOf(bare) });
