/*
 * Walks through the app's frame: drawers, tabs, settings, the way back, and how pages load when
 * the connection or the server fails. Most tests reach their page through the drawer of all
 * features and then step back or reload, to see what lasts. For the failures, routes stop or
 * replace single answers by the name of the file asked for. Such a route or wait has to be in
 * place before the tap that sets off the request.
 */
import type { Page } from '@playwright/test';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const orb = (page: Page) => page.getByRole('button', { name: '和糯糯说一句' });
/**
 * Whether the tab is selected is part of the search, so finding it visible also proves its state.
 */
const tab = (page: Page, name: string, selected: boolean) =>
  page.getByRole('tab', { name, selected });

async function openSettings(page: Page) {
  await fromDrawer(page, '更多');
  await tap(page.getByRole('button', { name: '设置', exact: true }));
}

test('pages and panels are left by the browser’s back step, in either mode', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await tap(page.getByRole('button', { name: /^全部功能/ }));
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();

  await fromDrawer(page, '流水');
  await expect(orb(page)).toBeHidden();
  await fromDrawer(page, /传统模式/);
  await expect(tab(page, '流水', true)).toBeVisible();
  await tap(tab(page, '更多', false));
  // The browser's back step leaves out pages that nobody touched.
  await expect(tab(page, '更多', true)).toBeVisible();
  await tap(tab(page, '提醒', false));
  await expect(tab(page, '提醒', true)).toBeVisible();
  // The tabs were opened in the order 流水, 更多, 提醒, so the steps back lead to 更多, then 流水, and at
  // last to 今天.
  await page.goBack();
  await expect(tab(page, '更多', true)).toBeVisible();
  await page.goBack();
  await expect(tab(page, '流水', true)).toBeVisible();
  await page.goBack();
  await expect(tab(page, '今天', true)).toBeVisible();
});

test('an invite link opens the family once, and logging out ends the session', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await expect(orb(page)).toBeVisible();
  await page.goto(`${server.url}/?invite=HOME42`);
  await expect(page.getByRole('dialog', { name: '家庭设置' })).toBeVisible();
  // The step back closes the sheet but stays in the app, and the invite must be gone from the
  // address, or the reload below would open the sheet again.
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(page.url()).not.toContain('invite');
  await page.reload();
  await expect(orb(page)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  await openSettings(page);
  await tap(page.getByRole('button', { name: '语言' }));
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
  // Switches back, as the names searched for from here on are Chinese.
  await tap(page.getByRole('button', { name: 'Language' }));
  await tap(page.getByRole('button', { name: '退出登录' }));
  await tap(page.getByRole('button', { name: '先不退' }));
  await tap(page.getByRole('button', { name: '退出登录' }));
  // Without exact, this would also match the button 退出登录.
  await tap(page.getByRole('button', { name: '退出', exact: true }));
  await expect(page.getByRole('button', { name: '账号密码登录' })).toBeVisible();
  // The reload shows that the session has ended for good and not just in the page's memory.
  await page.reload();
  await expect(page.getByRole('button', { name: '账号密码登录' })).toBeVisible();
});

test('a page opens for the first time although the connection is gone', async ({
  page,
  context,
  server,
}) => {
  // Nobody has opened that page yet, so its script must be fetched ahead of need. The wait starts
  // before signUp because the script may arrive during it.
  const script = page.waitForResponse(/MinePage/);
  await signUp(page, server.url);
  // A response counts as received before its body is complete; going offline earlier could cut the
  // script off.
  await (await script).finished();
  await context.setOffline(true);
  await fromDrawer(page, '更多');
  await expect(page.getByRole('button', { name: '搜索功能' })).toBeVisible();
});

test.describe('in a browser that keeps nothing of the app', () => {
  // A service worker could answer from its cache, and requests that it makes itself would pass by
  // the routes set on the page.
  test.use({ serviceWorkers: 'block' });

  test('what didn’t open for want of a connection opens once it is back', async ({
    page,
    server,
  }) => {
    await page.route(/FeedbackSheet/, (route) => route.abort('internetdisconnected'));
    await signUp(page, server.url);
    await openSettings(page);
    await tap(page.getByRole('button', { name: /^意见反馈/ }));
    await expect(page.getByText('没打开，看看网络再试一次').last()).toBeVisible();
    await page.unroute(/FeedbackSheet/);
    // The second tap has to fetch the file again instead of keeping to the first failure.
    await tap(page.getByRole('button', { name: /^意见反馈/ }));
    await expect(page.getByRole('dialog', { name: '意见反馈' })).toBeVisible();
  });

  test('a page that is older than its server starts anew', async ({ page, server }) => {
    // A server that has moved on no longer has the files of the older page, which the 404 plays
    // here.
    await page.route(/FeedbackSheet/, (route) => route.fulfill({ status: 404 }));
    await signUp(page, server.url);
    await openSettings(page);
    const newer = { contentType: 'text/html', body: '<script src="/assets/newer.js"></script>' };
    // Only one request for the start page gets this answer, which names another script and so
    // tells the page that it is outdated. The load that follows gets the real start page again.
    await page.route(`${server.url}/`, (route) => route.fulfill(newer), { times: 1 });
    // Set up before the tap, so that the new start can't slip by.
    const started = page.waitForEvent('load');
    await tap(page.getByRole('button', { name: /^意见反馈/ }));
    await started;
    await page.unroute(/FeedbackSheet/);
    await openSettings(page);
    await tap(page.getByRole('button', { name: /^意见反馈/ }));
    await expect(page.getByRole('dialog', { name: '意见反馈' })).toBeVisible();
  });
});

test('a closing drawer can’t be tapped any more', async ({ page, server }) => {
  await signUp(page, server.url);
  await tap(page.getByRole('button', { name: /^全部功能/ }));
  const cell = page.getByRole('dialog').getByRole('button', { name: '流水', exact: true });
  // Waits until the drawer stands still.
  await cell.click({ trial: true });
  // All of it runs inside the page, since a round trip to the test between click and check could
  // outlast the closing.
  const reached = await cell.evaluate(async (element: HTMLElement) => {
    const isHit = () => {
      const { x, y } = element.getBoundingClientRect();
      return element.contains(document.elementFromPoint(x + 10, y + 10));
    };
    const open = isHit();
    // This click goes straight to the element; what lies at that point is asked separately, by
    // isHit.
    element.click();
    await new Promise(requestAnimationFrame);
    // One frame after the click the cell may be gone or still there, but a tap at its place must
    // no longer reach it.
    return { open, closing: element.isConnected && isHit() };
  });
  expect(reached).toEqual({ open: true, closing: false });
});

test('what the drawers hold opens and leads back, and the page starts in the chosen look', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await openSettings(page);
  await tap(page.getByRole('button', { name: '深色' }));
  await page.goBack();
  await tap(page.getByRole('button', { name: '搜索功能' }));
  await page.getByRole('textbox', { name: '搜索功能' }).fill('隐私');
  await tap(page.getByRole('button', { name: '数据与信任' }));
  await tap(page.getByRole('switch', { name: '云端识别' }));
  await page.goBack();
  // The search has to be as it was left, with its word still in the field.
  await expect(page.getByRole('textbox', { name: '搜索功能' })).toHaveValue('隐私');

  await page.route(/assets/, (route) => route.abort());
  // Without its assets the page can't start, so the dark background has to come with the document
  // itself. The reload waits only until that document begins to arrive.
  await page.reload({ waitUntil: 'commit' });
  await expect(page.locator('body')).toHaveCSS('background-color', 'rgb(18, 19, 23)');
  await page.unroute(/assets/);
  await page.reload();
  await fromDrawer(page, '更多');
  // Another way to the same page; the switch turned off before the reload must still be off.
  await tap(page.getByRole('button', { name: '数据', exact: true }));
  await tap(page.getByRole('button', { name: '数据与信任' }));
  await expect(page.getByRole('switch', { name: '云端识别', checked: false })).toBeVisible();
});
