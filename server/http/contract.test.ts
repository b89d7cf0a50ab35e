/*
 * Asks the running app for every method and path that the contract's files list, and collects
 * those it doesn't know.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';

test('each line of the contract names a call that there is, else it would check nothing', async () => {
  const { call } = await startTestApp();
  const folder = path.join(import.meta.dirname, '../../contract');
  const lines = readdirSync(folder).flatMap((file) => [
    ...readFileSync(path.join(folder, file), 'utf8').matchAll(/^ {2}'([A-Z]+) (\S+)':/gm),
  ]);
  expect(lines).not.toEqual([]);
  const unknown: string[] = [];
  for (const [, method = '', url = ''] of lines) {
    // A path like `/goals/:id` is asked as `/goals/1`. Other refusals are fine, as they show that
    // the route exists.
    const { msg } = await call(method, url.replace(/:\w+/g, '1'));
    if (['没有这个地址', '这个请求的方式不对'].includes(msg)) unknown.push(`${method} ${url}`);
  }
  expect(unknown).toEqual([]);
});
