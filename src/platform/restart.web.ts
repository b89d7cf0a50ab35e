import { keptCopies, ownScript } from './appWorker.web';

export function restart(): boolean {
  location.reload();
  return true;
}

export async function restartIfOutdated(): Promise<void> {
  const script = ownScript();
  if (!script) return;
  const page = await fetch('/', { cache: 'no-store' }).catch(() => null);
  if (!page?.ok || (await page.text()).includes(script)) return;
  // The copy that would open next may be the one that lacks a script.
  for (const name of await keptCopies()) await caches.delete(name);
  restart();
}
