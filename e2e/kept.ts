import type { Page } from '@playwright/test';

/** How many versions of the app the browser keeps whole. */
export const keptVersions = (page: Page) =>
  page.evaluate(async () => {
    const names = await caches.keys();
    const pages = names.map((cacheName) => caches.match('/', { cacheName }));
    return (await Promise.all(pages)).filter(Boolean).length;
  });
