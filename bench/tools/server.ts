import { fork } from 'node:child_process';
import path from 'node:path';

interface Ports {
  /** Of the whole server. */
  app: number;
  /** Of routes that do nothing but the database's part: GET /page and POST /insert. */
  bare: number;
}

/** Runs the server on a data folder in a process of its own, with bare routes beside it. */
export async function startServer(dataDir: string): Promise<{ ports: Ports; stop: () => void }> {
  const child = fork(path.join(import.meta.dirname, 'serve.ts'), [dataDir], {
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  const ports = await new Promise<Ports>((resolve, reject) => {
    child.once('message', (message) => resolve(message as Ports));
    child.once('exit', () => reject(new Error('the server did not start')));
  });
  return { ports, stop: () => child.kill() };
}
