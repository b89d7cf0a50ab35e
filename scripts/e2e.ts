/** Clicks through the main roads in a real browser; further arguments go to the test runner. */
import { spawnSync } from 'node:child_process';
import { findBrowser } from './browser.ts';

const { status } = spawnSync('playwright', ['test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM: findBrowser() },
});
process.exit(status ?? 1);
