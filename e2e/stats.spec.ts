/*
 * Follows a month's spending from the statistics to the report, the list of entries and the chart,
 * and then saves a receipt as a picture. The entries are made through the API, and their sums are
 * what the later checks rely on: two meals make ¥60 of ¥90, which is 66.7%, or 67% in the chart's
 * name.
 */
import { readFile } from 'node:fs/promises';
import { signIn, spend } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const phone = '13900001111';

test('a month leads to its entries and its letter, and an entry becomes a picture', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, phone);
  await expect(page.getByRole('button', { name: /^全部功能/ })).toBeVisible();
  await spend(await signIn(server.url, phone), [
    ['餐饮', '午饭'],
    ['餐饮', '晚饭'],
    ['交通', '地铁'],
  ]);
  await fromDrawer(page, '统计');
  await expect(page.getByText('¥90.00').first()).toBeVisible();
  await tap(page.getByRole('button', { name: /^月报/ }));
  await expect(page.getByText('花得最多：餐饮 ¥60.00（占 66.7%）')).toBeVisible();
  await page.keyboard.press('Escape');

  // A locator is looked up anew at each use, so the same one serves after the way back and shows
  // that the scroll position was kept.
  const foot = page.getByText(/^想知道什么，问一句就变/);
  await foot.scrollIntoViewIfNeeded();
  await fromDrawer(page, '流水');
  await expect(page.getByText('共 3 笔 · 对得上')).toBeVisible();
  await page.goBack();
  await expect(foot).toBeInViewport();

  // The largest part of the dish lies to the right of its middle.
  await tap(page.getByRole('tab', { name: '分类', exact: true }));
  const dish = page.getByRole('img', { name: '餐饮 67%, 交通 33%' });
  const { width = 0, height = 0 } = (await dish.boundingBox()) ?? {};
  // The tap lands at 70% of the width and half the height, inside the meals' part. Two entries of
  // ¥30 must then be listed, without the one for transport.
  await dish.tap({ position: { x: width * 0.7, y: height * 0.5 } });
  await expect(page.getByRole('button', { name: /支出¥30.00/ })).toHaveCount(2);

  await fromDrawer(page, '今天');
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('打小票');
  await page.keyboard.press('Enter');
  // Waits from before the tap, so that a quick download is not missed.
  const download = page.waitForEvent('download');
  await tap(page.getByRole('button', { name: '保存图片' }));
  // A PNG file holds its width as a big-endian number at byte 16. A screen 412 wide would call for
  // 3 × (412 − 32) = 1140.
  const picture = await readFile(await (await download).path());
  // Three times as sharp as the paper, which is narrower than the screen.
  expect(picture.readUInt32BE(16)).toBe(3 * ((page.viewportSize()?.width ?? 0) - 32));
});
