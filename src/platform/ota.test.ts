/*
 * Checks when a kept copy of the app counts as a waiting version, using a faked `caches` and a
 * script tag in the head that stands for the running page.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { pendingOtaVersion } from './ota.web';

afterEach(() => vi.unstubAllGlobals());

/** The copies that the browser keeps, the oldest first, each with its page once it is whole. */
function keep(copies: Record<string, string | undefined>) {
  vi.stubGlobal('caches', {
    keys: async () => Object.keys(copies),
    match: async (_: string, { cacheName }: { cacheName: string }) =>
      copies[cacheName] && new Response(copies[cacheName]),
  });
}

const pageWith = (script: string) => `<script type="module" src="/assets/${script}"></script>`;

test('a newer version waits once the browser has all of it', async () => {
  document.head.innerHTML = pageWith('index-1.js');
  expect(await pendingOtaVersion()).toBeNull();
  // Copy 2 has no page yet and `models` is no copy of the app, so the running version 1 is the
  // newest whole one and nothing waits.
  keep({ 'app 1': pageWith('index-1.js'), 'app 2': undefined, models: pageWith('index-3.js') });
  expect(await pendingOtaVersion()).toBeNull();
  keep({ 'app 1': pageWith('index-1.js'), 'app 2': pageWith('index-2.js') });
  expect(await pendingOtaVersion()).toBe('2');
});
