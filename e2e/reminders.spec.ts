import type { Page } from '@playwright/test';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const notifications = (page: Page) =>
  page.evaluate(async () => {
    const worker = await navigator.serviceWorker.getRegistration();
    return ((await worker?.getNotifications()) ?? []).map(({ title }) => title);
  });

test('a reminder that was set by a sentence rings at its time, also after a reload', async ({
  page,
  context,
  server,
}) => {
  await context.grantPermissions(['notifications'], { origin: server.url });
  await signUp(page, server.url);
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox').fill('半小时后提醒我关火');
  await page.keyboard.press('Enter');
  await tap(page.getByRole('button', { name: '记下' }));
  await expect(page.getByText('记下了 · 点这里撤销')).toBeVisible();

  await page.clock.install();
  await page.reload();
  await expect(page.getByRole('button', { name: '和糯糯说一句' })).toBeVisible();
  // The app reads its reminders as soon as the home is there.
  await page.waitForTimeout(3_000);
  await page.clock.fastForward('20:00');
  expect(await notifications(page)).toEqual([]);
  await page.clock.fastForward('11:00');
  await expect.poll(() => notifications(page)).toEqual(['到点了：关火']);
});
