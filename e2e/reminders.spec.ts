/*
 * Checks in a real browser that reminders ring when due, even though the page was reloaded after
 * they were made. Both tests install a controllable clock, reload, wait for the home and a few
 * seconds more, and then skip time forward. The first test looks for a system notification, the
 * second for a call dialog inside the page.
 */
import type { Page } from '@playwright/test';
import { signIn } from './api.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

/**
 * Without a service worker registration the list is empty, as it is when nothing has been shown.
 * Titles are picked out because evaluate hands back serialised data, not live Notification
 * objects.
 */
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

  // Installed before the reload, so that the timers the reloaded app sets run on this clock and
  // can be skipped.
  await page.clock.install();
  await page.reload();
  await expect(page.getByRole('button', { name: '和糯糯说一句' })).toBeVisible();
  // The app reads its reminders as soon as the home is there.
  await page.waitForTimeout(3_000);
  // At 20 of the 30 minutes nothing may have rung; the next 11 make 31 and pass the mark. The
  // second check polls because a notification may take a moment to appear.
  await page.clock.fastForward('20:00');
  expect(await notifications(page)).toEqual([]);
  await page.clock.fastForward('11:00');
  await expect.poll(() => notifications(page)).toEqual(['到点了：关火']);
});

test('a reminder that nobody has opened rings like a call, also after a reload', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await expect(page.getByRole('button', { name: '和糯糯说一句' })).toBeVisible();
  const ask = await signIn(server.url, '13900001111');
  // toISOString writes UTC, so adding 7.5 hours gives the wall clock of half an hour ago in a zone
  // eight hours ahead: at 04:00 UTC it reads 11:30. The request keeps 16 characters, which cuts
  // off the seconds.
  const halfAnHourAgo = new Date(Date.now() + 7.5 * 3_600_000).toISOString();
  await ask('POST /reminders', {
    title: '交房租',
    remark: '',
    client_key: 'rent',
    remind_at: halfAnHourAgo.slice(0, 16).replace('T', ' '),
  });
  await page.clock.install();
  await page.reload();
  await expect(page.getByRole('button', { name: '和糯糯说一句' })).toBeVisible();
  await page.waitForTimeout(3_000);
  await page.clock.fastForward('30:30');
  const call = page.getByRole('dialog', { name: '糯糯来电' });
  await expect(call.getByText('交房租')).toBeVisible();
  await page.clock.runFor(2_000);
  await tap(call.getByRole('button', { name: '去处理' }));
  await page.clock.runFor(1_000);
  await expect(page.getByRole('button', { name: '交房租', exact: true })).toBeVisible();
});
