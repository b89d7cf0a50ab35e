export function restart(): boolean {
  location.reload();
  return true;
}

export async function restartIfOutdated(): Promise<void> {
  const script = document.querySelector('script[type=module][src]')?.getAttribute('src');
  if (!script) return;
  const page = await fetch('/', { cache: 'no-store' }).catch(() => null);
  if (page?.ok && !(await page.text()).includes(script)) restart();
}
