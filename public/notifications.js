// Shows the notifications of the page, since browsers on phones take them from a worker only, and
// brings the page to the front when one is tapped.

async function openApp(notification) {
  const [page] = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (!page) return self.clients.openWindow(`/?notification=${notification}`);
  page.postMessage({ notification });
  return page.focus();
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(openApp(event.notification.tag));
});
