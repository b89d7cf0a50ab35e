/**
 * Builds the app and clicks through its main roads in a real browser; further arguments go to the
 * test runner.
 */
import { spawnSync } from 'node:child_process';
import { findBrowser } from './browser.ts';

const build = spawnSync('vite', ['build', '--logLevel', 'warn'], { stdio: 'inherit' });
if (build.status !== 0) process.exit(1);
const { status } = spawnSync('playwright', ['test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM: findBrowser() },
});
process.exit(status ?? 1);
