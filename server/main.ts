import path from 'node:path';
import { buildApp } from './app.ts';
import { claimFolder } from './dataFolder.ts';
import { openDatabase } from './db/database.ts';
import { doDueWork } from './dueWork.ts';
import { holdsNotes } from './reminders/notes.ts';
import { loadSecrets } from './secrets.ts';
import { readSettings } from './settings.ts';
import { startTrouble } from './startTrouble.ts';
import { getReady } from './understanding/sentences.ts';
import { buildWebApp } from './webApp.ts';

/** Calls under way are answered before the server stops; who is silent for longer is cut off. */
const LAST_CALLS_MS = 3000;

/** Whoever waited for the server to be back comes first; nobody says a sentence sooner. */
const READY_AFTER_MS = 2000;

/** Starts the server and gives its address, once the app is there: `--build` has it built. */
async function start(): Promise<string> {
  const settings = readSettings(process.env);
  claimFolder(settings.dataDir);
  const db = openDatabase(path.join(settings.dataDir, 'tallybrook.db'));
  const secrets = loadSecrets(settings.dataDir, holdsNotes(db));
  const services = { db, settings, secrets };
  const app = await buildApp(services, { log: true });

  const closing = new AbortController();
  const dueWork = doDueWork(services, closing.signal, (error) =>
    app.log.error({ err: error }, 'due work failed'),
  );
  app.addHook('onClose', async () => {
    closing.abort();
    await dueWork;
    db.close();
  });

  let stopping = false;
  const stop = () => {
    if (stopping) return;
    stopping = true;
    setTimeout(() => app.server.closeAllConnections(), LAST_CALLS_MS);
    app.close().then(() => process.exit(0));
  };
  // Under npm each comes twice: npm hands on what the server was told as well.
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);

  await app.listen({ port: settings.port, host: settings.host });
  setTimeout(getReady, READY_AFTER_MS);
  // Not before the port is ours: another server may still serve the app from here.
  if (process.argv.includes('--build')) await buildWebApp(settings.webDir);
  const address = app.server.address();
  const port = typeof address === 'object' && address ? address.port : settings.port;
  return `${settings.certificate ? 'https' : 'http'}://localhost:${port}`;
}

// All files that the server makes are for its own user alone.
process.umask(0o077);

try {
  console.log(`Tallybrook runs at ${await start()}`);
} catch (error) {
  console.error(`Tallybrook can't start. ${startTrouble(error)}`);
  process.exit(1);
}
