/*
 * Brings two accounts into one household and parts them again, each in a browser context of its
 * own. The pages do what is being tested, while the API signed in beside them prepares names and
 * entries and tells what each account can see. The entries are made before joining, so that the
 * shared one has to move into the household with its owner and the private one has to stay hidden.
 */
import type { Page } from '@playwright/test';
import { signIn, spend } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

async function openFamily(page: Page) {
  await fromDrawer(page, '我家');
}

test('two people share a ledger, and who leaves takes along what was private', async ({
  browser,
  page,
  server,
}) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await anna('PATCH /users/me', { nickname: '小满' });
  // A context of its own keeps this session apart from the first one, and tapping needs a context
  // with touch.
  const other = await (await browser.newContext({ hasTouch: true })).newPage();
  await signUp(other, server.url, '13900002222');
  const ben = await signIn(server.url, '13900002222');
  await ben('PATCH /users/me', { nickname: '阿山' });
  await spend(ben, [['餐饮', '面条']]);
  // One entry gives one id, so the default isn't used.
  const [gift = 0] = await spend(ben, [['餐饮', '礼物']]);
  await ben(`PUT /records/${gift}`, { visibility: 'private' });

  await openFamily(page);
  await expect(page.getByText('1 口人 · 你在自己过')).toBeVisible();
  await tap(page.getByRole('button', { name: '显示邀请码' }));
  const { inviteCode } = await anna('GET /family/me');
  await expect(page.getByText(inviteCode, { exact: true })).toBeVisible();

  await other.goto(`${server.url}/?invite=${inviteCode}`);
  // This finds the sheet on the second person's page anew at each use, and serves for joining as
  // well as for leaving.
  const sheet = other.getByRole('dialog', { name: '家庭设置', exact: true });
  await tap(sheet.getByRole('button', { name: '加入', exact: true }));
  const question = other.getByRole('dialog', { name: '并进这个家？' });
  await tap(question.getByRole('button', { name: '加入' }));
  await expect(sheet.getByText('小满')).toBeVisible();
  // The first account now sees the noodles but not the private gift.
  expect((await anna('GET /records')).map(({ remark }: { remark: string }) => remark)).toEqual([
    '面条',
  ]);

  // The page learns of it by itself when it is looked at again.
  await tap(page.getByRole('button', { name: '家庭设置' }));
  await tap(page.getByRole('button', { name: '改名' }));
  await page.getByRole('textbox', { name: '家庭名' }).fill('海边的家');
  await tap(page.getByRole('button', { name: '保存' }));
  await expect(page.getByRole('heading', { name: '海边的家' })).toBeVisible();
  await tap(page.getByRole('button', { name: '关闭' }));
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('2 口人 · 一起第 1 天')).toBeVisible();
  await expect(page.getByText('阿山')).toBeVisible();

  await tap(sheet.getByRole('button', { name: '危险操作' }));
  await tap(sheet.getByRole('button', { name: /^离开这个家/ }));
  await tap(other.getByRole('button', { name: '确定离开' }));
  await expect(sheet.getByText(/^你已经离开/)).toBeVisible();
  await expect(sheet.getByText('小满')).toBeHidden();
  // The gift has gone along, while the noodles, which were shared, are no longer among this
  // account's entries.
  expect((await ben('GET /records')).map(({ remark }: { remark: string }) => remark)).toEqual([
    '礼物',
  ]);
  // The context was opened by hand, so it is closed by hand too.
  await other.context().close();
});
