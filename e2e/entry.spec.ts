/*
 * Records entries by typing a line and tapping the card that comes of it, with and without a
 * server. The tests share three steps: say types the line, record confirms the card and closes its
 * receipt, and balance finds the month's balance by its amount. That balance is the proof at the
 * end, since a lost or doubled entry would change it.
 */
import type { Page } from '@playwright/test';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

async function say(page: Page, line: string) {
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill(line);
  await page.keyboard.press('Enter');
}

/** Records the entry of the card that shows and closes its receipt, which says `seal`. */
async function record(page: Page, amount: string, seal: string) {
  await expect(page.getByText(amount)).toBeVisible();
  await tap(page.getByRole('button', { name: '记这笔' }));
  await expect(page.getByText(seal)).toBeVisible();
  await tap(page.getByRole('button', { name: '知道了' }));
}

/**
 * The amount is part of the button's name, so waiting for this button to show is waiting for that
 * balance.
 */
const balance = (page: Page, amount: string) =>
  page.getByRole('button', { name: `本月结余 ${amount}，查看统计` });

test('what is typed is recorded with one tap, and nothing typed in haste is lost', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await say(page, '午饭 30');
  await record(page, '30.00', '记上了');
  await expect(balance(page, '-¥30.00')).toBeVisible();

  await say(page, '打车 20');
  // The second line is typed while the card for 20 still waits. The new card comes first, and the
  // older one is fetched back below; 30 + 15 + 20 make the 65.
  await say(page, '奶茶 15');
  await record(page, '15.00', '记上了');
  await tap(page.getByRole('button', { name: '有 1 件还没记上' }));
  await record(page, '20.00', '记上了');
  await expect(balance(page, '-¥65.00')).toBeVisible();
  await expect(page.getByRole('button', { name: '还没记上' })).toBeHidden();
});

test('in a low window the receipt opens at its top', async ({ page, server }) => {
  await page.setViewportSize({ width: 740, height: 360 });
  await signUp(page, server.url);
  await say(page, '午饭 30');
  await tap(page.getByRole('button', { name: '记这笔' }));
  // Being visible isn't enough here, as that also holds for what is scrolled out of sight.
  await expect(page.getByText('记上了')).toBeInViewport();
});

test('entries made without a server are stored once it is back, each a single time', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  // Waits until the page has its first figures before the server goes away.
  await expect(balance(page, '¥0.00')).toBeVisible();
  await server.stop();
  for (const [line, amount] of [
    ['午饭 30', '30.00'],
    ['打车 20', '20.00'],
    ['奶茶 15', '15.00'],
  ] as const) {
    await say(page, line);
    await record(page, amount, '先存在手机上');
  }
  await expect(page.getByText('还有 3 笔等联网补传')).toBeVisible();

  // The page itself comes from the server too, so only its answers stay away at first.
  await page.route('**/api/**', (route) => route.abort());
  await server.start();
  // The reload empties the page's memory, so the three entries must come from what the browser has
  // stored.
  await page.reload();
  await expect(page.getByText('还有 3 笔等联网补传')).toBeVisible();
  await page.unroute('**/api/**');
  // An entry sent twice would push the balance beyond 65. Sending may start only some time after
  // the connection is back, hence the longer wait.
  await expect(balance(page, '-¥65.00')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText('等联网补传')).toBeHidden();
});
