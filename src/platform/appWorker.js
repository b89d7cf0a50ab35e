// Keeps the app in the browser, so that it opens without a connection, and shows its notifications,
// which browsers on phones take from a worker only. The build writes VERSION and FILES in front.

/** An open page goes on with the scripts that it began with, also while a newer version is here. */
const MOST_COPIES = 3;
const COPY = `app ${VERSION}`;
/** One after the other, files from far away would take longer than most visits. */
const AT_ONCE = 4;

const copies = async () => (await caches.keys()).filter((name) => name.startsWith('app '));
const pageIn = (cacheName) => caches.match('/', { cacheName, ignoreVary: true });

/**
 * Fetches what is missing of this version, also what an earlier visit had no time for. The page comes
 * last: a copy that has it is whole.
 */
async function keepApp() {
  const known = await copies();
  const newest = known[known.length - 1];
  if (newest === COPY && (await pageIn(COPY))) return;
  // The newest copy opens, also when the server has gone back to an older version.
  if (newest !== COPY) await caches.delete(COPY);
  const copy = await caches.open(COPY);
  const files = FILES.values();
  const fetchInTurn = async () => {
    for (const file of files) {
      if (await copy.match(file, { ignoreVary: true })) continue;
      const reply = await fetch(file, { priority: 'low' });
      if (!reply.ok) throw new Error(`${file}: ${reply.status}`);
      await copy.put(file, reply);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, fetchInTurn));
  const page = await fetch('/', { cache: 'no-cache' });
  // The server may have got another version meanwhile.
  if (!page.ok || page.redirected || !(await page.clone().text()).includes(FILES[0])) return;
  await copy.put('/', page);
  const old = (await copies()).slice(0, -MOST_COPIES);
  await Promise.all(old.map((name) => caches.delete(name)));
}

/** From the newest copy that has it, or else from the server. */
async function answer(request, path) {
  for (const cacheName of (await copies()).reverse()) {
    const kept = await caches.match(path, { cacheName, ignoreVary: true });
    if (kept) return kept;
  }
  return fetch(request);
}

async function openApp(notification) {
  const [page] = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (!page) return self.clients.openWindow(`/?notification=${notification}`);
  page.postMessage({ notification });
  return page.focus();
}

self.addEventListener('install', () => self.skipWaiting());

// The page of a first visit was there before its worker.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

self.addEventListener('message', (event) => {
  if (event.data === 'keep') event.waitUntil(keepApp());
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== location.origin) return;
  // Every address but the server's own calls is a page of the app.
  if (request.mode === 'navigate') {
    if (!pathname.startsWith('/api/')) event.respondWith(answer(request, '/'));
  } else if (FILES.includes(pathname) || pathname.startsWith('/assets/')) {
    event.respondWith(answer(request, pathname));
  }
});

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(openApp(event.notification.tag));
});
