import { fork } from 'node:child_process';
import { once } from 'node:events';
import { rm } from 'node:fs/promises';
import path from 'node:path';

interface Ports {
  /** Of the whole server. */
  app: number;
  /** Of routes that do nothing but the database's part: GET /page and POST /insert. */
  bare: number;
}

/** Runs the server on a data folder in a process of its own. Stopping it throws the folder away. */
export async function startServer(dataDir: string) {
  const child = fork(path.join(import.meta.dirname, 'serve.ts'), [dataDir], {
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  const ports = await new Promise<Ports>((resolve, reject) => {
    child.once('message', (message) => resolve(message as Ports));
    child.once('exit', () => reject(new Error('the server did not start')));
  });
  const stop = async () => {
    child.kill();
    await once(child, 'exit');
    await rm(dataDir, { recursive: true });
  };
  return { ports, stop };
}
