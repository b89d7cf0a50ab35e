/*
 * Tells whether the browser keeps a whole copy of the app other than the running one, restarts
 * into it, and has the service worker fetch and keep new ones.
 */
import { appWorker, COPY, keptCopies, ownScript } from './appWorker.web';
import { keepModelEngine } from './ocrModel.web';
import { restart } from './restart.web';

export async function pendingOtaVersion(): Promise<string | null> {
  // The first copy that has its page decides; failing to list them counts as having none.
  for (const name of await keptCopies().catch(() => [])) {
    const page = await caches.match('/', { cacheName: name, ignoreVary: true });
    // One without its page isn't whole yet.
    if (page) return (await page.text()).includes(ownScript()) ? null : name.slice(COPY.length);
  }
  return null;
}

export const applyOtaNow = async () => (await pendingOtaVersion()) !== null && restart();

export async function keepApp(): Promise<void> {
  if (!('serviceWorker' in navigator)) return;
  const worker = await appWorker();
  await worker.update();
  // The newest worker comes first, which is why `update` is awaited before.
  (worker.installing ?? worker.waiting ?? worker.active)?.postMessage('keep');
  await keepModelEngine();
}
