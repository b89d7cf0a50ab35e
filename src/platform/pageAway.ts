/**
 * Browsers stop a page that the user leaves and keep it for the way back. In Safari one that was just
 * writing keeps the store shut for ever, also for the next page of the app. So a page that is put away
 * does nothing more, and one that comes back begins anew, with its lock.
 */
export function watchPageAway(): void {
  window.addEventListener('pagehide', ({ persisted }) => {
    if (!persisted) return;
    const beSilent = (event: Event) => event.stopImmediatePropagation();
    document.addEventListener('visibilitychange', beSilent, { capture: true, once: true });
  });
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted) location.reload();
  });
}
