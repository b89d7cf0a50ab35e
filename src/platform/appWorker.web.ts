/** The page's one worker: it shows notifications and keeps the app. Fails where browsers have none. */
export async function appWorker(): Promise<ServiceWorkerRegistration> {
  await navigator.serviceWorker.register('/worker.js');
  return navigator.serviceWorker.ready;
}

/** The script by which the page that runs is known from those of other versions. */
export const ownScript = () =>
  document.querySelector('script[type=module][src]')?.getAttribute('src') ?? '';

/** Before the version in the name of each copy. */
export const COPY = 'app ';

/** The copies of the app that the worker keeps, the newest first; nowhere but on safe addresses. */
export const keptCopies = async (): Promise<string[]> =>
  'caches' in globalThis
    ? (await caches.keys()).filter((name) => name.startsWith(COPY)).reverse()
    : [];
