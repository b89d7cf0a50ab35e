/*
 * Checks what the browser keeps of the app: that it starts and takes an entry without a
 * connection, and that a newer kept version is shown at the next load. Both tests first wait until
 * one whole version is kept.
 */
import { signIn } from './api.ts';
import { keptVersions } from './kept.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

test('the app starts without a connection and takes entries', async ({ page, context, server }) => {
  await signUp(page, server.url);
  // Going offline any earlier could leave the reload with no page to show.
  await expect.poll(() => keptVersions(page), { timeout: 20_000 }).toBe(1);
  await context.setOffline(true);
  await page.reload();
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('午饭 30');
  await page.keyboard.press('Enter');
  await tap(page.getByRole('button', { name: '记这笔' }));
  await expect(page.getByText('先存在手机上')).toBeVisible();

  // Reloading while still offline drops whatever the page held in memory, so the entry that
  // reaches the server later must have been stored.
  await page.reload();
  await context.setOffline(false);
  const ask = await signIn(server.url, '13900001111');
  await expect.poll(() => ask('GET /records'), { timeout: 20_000 }).toMatchObject([{ amount: 30 }]);
});

test('a new version opens at the next start', async ({ page, server }) => {
  await signUp(page, server.url);
  await expect.poll(() => keptVersions(page), { timeout: 40_000 }).toBe(1);
  await page.evaluate(async () => {
    const newer = await caches.open('app newer');
    await newer.put('/', new Response('newer', { headers: { 'Content-Type': 'text/html' } }));
  });
  // The page that is already open must go on working and not switch under the user's hands.
  await expect(page.getByRole('button', { name: '和糯糯说一句' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('newer')).toBeVisible();
});
