/*
 * Runs the real server as a child process on a temporary data folder. The port begins as 0, which
 * asks the system for a free one; the number found in the server's output then replaces it, so a
 * later start comes back under the same url.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

/** A server of one test's own: a fresh data folder, its own port, and the power to die and come back. */
export interface TestServer {
  url: string;
  dataDir: string;
  stop: (signal?: NodeJS.Signals) => Promise<void>;
  /** Starts again on the same port and data. */
  start: () => Promise<void>;
}

export async function startServer(env: NodeJS.ProcessEnv = {}): Promise<TestServer> {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-e2e-'));
  let port = '0';
  let running: ChildProcess | undefined;

  async function start() {
    const child = spawn('node', ['server/main.ts'], {
      env: { ...process.env, ...env, TALLYBROOK_DATA: dataDir, TALLYBROOK_PORT: port },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    running = child;
    // Settles on whichever comes first, the output naming the port or an exit. A later exit
    // changes nothing, since a settled promise ignores reject.
    port = await new Promise<string>((resolve, reject) => {
      child.once('exit', (code) => reject(new Error(`The server ended with ${code}`)));
      child.stdout.on('data', (chunk: Buffer) => {
        const found = String(chunk).match(/runs at \S+:(\d+)/)?.[1];
        if (found) resolve(found);
      });
    });
  }

  await start();
  return {
    url: `http://localhost:${port}`,
    dataDir,
    start,
    async stop(signal = 'SIGTERM') {
      const child = running;
      // Cleared before the wait, so a second stop returns at once.
      running = undefined;
      if (!child || child.exitCode !== null) return;
      // Listens before the signal is sent, so the exit cannot be missed.
      const ended = new Promise((resolve) => child.once('exit', resolve));
      child.kill(signal);
      await ended;
    },
  };
}
