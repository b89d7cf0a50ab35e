/*
 * Runs the web app's routes in memory against a temporary folder, first without a build and then
 * through three builds that replace one another. Each round writes a build beside the served
 * folder and swaps it in while the same server keeps running.
 */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import fastify from 'fastify';
import { expect, test } from 'vitest';
import { replaceWebApp, serveWebApp } from './webApp.ts';

const webDir = path.join(mkdtempSync(path.join(tmpdir(), 'tallybrook-')), 'web');

/** A build whose page names one script of its own and one that never changes. */
function build(dir: string, name: string) {
  // Needed in each round, since the swap before renamed the whole "-new" folder away.
  mkdirSync(path.join(dir, 'assets'), { recursive: true });
  writeFileSync(path.join(dir, 'index.html'), `page ${name}`);
  writeFileSync(path.join(dir, 'assets', `${name}.js`), `script ${name}`);
  writeFileSync(path.join(dir, 'assets', 'same.js'), 'same');
}

test('a page that is open while the app is built anew still gets its scripts', async () => {
  const app = fastify();
  await serveWebApp(app, webDir);
  const get = async (url: string) => (await app.inject(url)).body;
  expect((await app.inject('/')).statusCode).toBe(503);
  expect(await get('/')).toContain('Getting ready');

  for (const name of ['first', 'second', 'third']) {
    build(`${webDir}-new`, name);
    replaceWebApp(webDir, `${webDir}-new`);
    expect(await get('/')).toBe(`page ${name}`);
    expect(await get('/any/page')).toBe(`page ${name}`);
    expect(await get(`/assets/${name}.js`)).toBe(`script ${name}`);
  }
  // The second swap copied this script to the earlier folder, and the third kept it there because
  // the copy is only moments old.
  expect(await get('/assets/first.js')).toBe('script first');
  expect(await get('/assets/same.js')).toBe('same');
  for (const url of ['/assets/gone.js', '/api/nowhere']) {
    expect((await app.inject(url)).statusCode, url).toBe(404);
  }
});
