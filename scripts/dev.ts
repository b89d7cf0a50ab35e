/** The server, restarted at each change, beside the app with instant reload. */
import { spawn } from 'node:child_process';

const server = spawn('node', ['--watch', 'server/main.ts'], { stdio: 'inherit' });
const app = spawn('vite', [], { stdio: 'inherit' });

function stop() {
  server.kill('SIGTERM');
  app.kill('SIGTERM');
}
process.once('SIGINT', stop);
process.once('SIGTERM', stop);
server.once('exit', stop);
app.once('exit', stop);
