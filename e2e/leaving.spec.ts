/*
 * Runs an account deletion from the typed request to the receipt found afterwards. The browser and
 * the API callers share one server: ben acts for the same person as the page, while anna sees what
 * remains for the family. The order matters, because the entry must exist before the deletion and
 * the same phone number registers again only after it.
 */
import { join, signIn, spend } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { register, signUp } from './signUp.ts';
import { tap, tapTwice } from './tap.ts';
import { expect, test } from './test.ts';

test('who deletes their account is nobody to the family any more, and the phone keeps the receipt', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, '13900001111');
  const ben = await signIn(server.url, '13900001111');
  const anna = await join(server.url, '13900002222', '');
  // Ben has to be in Anna's family, or her list would not hold the entry that is checked later.
  await ben('POST /family/join', { invite_code: (await anna('GET /family/me')).inviteCode });
  await spend(ben, [['餐饮', '面条']]);

  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('注销账号');
  await page.keyboard.press('Enter');
  const sheet = page.getByRole('dialog', { name: '注销账号' });
  await expect(sheet.getByText(/^你是家庭成员/)).toBeVisible();
  await sheet.getByLabel('登录密码').fill('green tea');
  // The lower-case word is typed on purpose: the sheet has to accept it although its label shows
  // capitals.
  await sheet.getByLabel('输入 DELETE 确认').fill('delete');
  await tap(sheet.getByRole('checkbox'));
  await tapTwice(sheet.getByRole('button', { name: '注销并删除' }), 200);
  await expect(sheet.getByText('已注销', { exact: true })).toBeVisible();
  const [record] = await anna('GET /records');
  expect(record).toMatchObject({ remark: '面条', user_name: '已注销' });
  // The sign-in made before the deletion must stop working too, not just the one in the browser.
  await expect(ben('GET /records')).rejects.toThrow();

  await tap(sheet.getByRole('button', { name: '退出登录' }));
  await expect(page.getByRole('button', { name: '账号密码登录' })).toBeVisible();
  // The phone number is free again.
  await register(page, server.url, '13900001111');
  await fromDrawer(page, '更多');
  await tap(page.getByRole('button', { name: '搜索功能' }));
  await page.getByRole('textbox').fill('删除');
  await tap(page.getByRole('button', { name: '最近删除' }));
  // The button's name is a different code on each run, so only its form is matched: 24 letters,
  // digits, underscores or hyphens.
  await tap(page.getByRole('button', { name: /^[\w-]{24}$/ }));
  await expect(page.getByText(/^你的账号、私密的账/)).toBeVisible();
});
