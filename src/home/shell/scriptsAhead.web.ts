import { keepApp } from '../../platform/ota';
import { PAGES } from '../pages/registry';
import { SHEETS } from '../sheets/registry';
import type { Shell } from './shell';

/** Leaves the browser to the user between two scripts. */
const PAUSE_MS = 500;

/**
 * As soon as the home shows its figures, the browser begins to keep the whole app, so that it also
 * starts without a connection; many visits are short. Then the scripts of all pages and sheets are
 * fetched, so that each opens without one in this visit, too. One that doesn't come is fetched again
 * when it is opened.
 */
export function fetchScriptsAhead({ lifetime, store }: Shell): void {
  const stopWaiting = store.subscribe(({ online, summary }) => {
    if (!online || !summary) return;
    stopWaiting();
    void fetchOneByOne(lifetime);
  });
}

async function fetchOneByOne(lifetime: AbortSignal) {
  await keepApp().catch(() => {});
  for (const part of [...Object.values(PAGES), ...Object.values(SHEETS)]) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    if (lifetime.aborted) return;
    await part().catch(() => {});
  }
}
