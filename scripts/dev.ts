/** The server, restarted at each change, beside the app with instant reload. */
import { type ChildProcess, spawn } from 'node:child_process';

let app: ChildProcess | undefined;
const server = spawn('node', ['--watch', 'server/main.ts'], {
  stdio: ['inherit', 'pipe', 'inherit'],
});
server.stdout.pipe(process.stdout);
// Not before its own server runs: on the port may be the one that holds the household's real ledger.
server.stdout.on('data', (said) => {
  if (!app && String(said).includes('runs at')) {
    app = spawn('vite', [], { stdio: 'inherit' });
    app.once('exit', stop);
  }
});

function stop() {
  server.kill('SIGTERM');
  app?.kill('SIGTERM');
}
process.once('SIGINT', stop);
process.once('SIGTERM', stop);
server.once('exit', stop);
