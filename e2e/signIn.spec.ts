/*
 * Covers signing in with a password, joining a family through an invite link and finding one's way
 * in a legal document. The account tests take the home's button as the sign that somebody is
 * signed in. A second person gets a page from browser.newPage, which has a context of its own and
 * so shares no session with the first.
 */
import type { Page } from '@playwright/test';
import { signIn } from './api.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const phone = '13900001111';
const home = (page: Page) => page.getByRole('button', { name: '和糯糯说一句' });

/**
 * Takes the same first steps as register but stops at the sign-in form, because the account exists
 * already.
 */
async function openAccountForm(page: Page, url: string) {
  await page.goto(url);
  await tap(page.getByRole('checkbox'));
  await tap(page.getByRole('button', { name: '账号密码登录' }));
}

test('a phone number is registered once and signs in with its password', async ({
  browser,
  page,
  server,
}) => {
  await signUp(page, server.url, phone);
  await expect(home(page)).toBeVisible();
  await page.reload();
  await expect(home(page)).toBeVisible();

  const other = await browser.newPage();
  await openAccountForm(other, server.url);
  await other.getByLabel('手机号').fill(phone);
  // This is not the password that register sets, so the home must not open yet. The phone number
  // stays in the form, and the next try replaces the password alone.
  await other.getByLabel('密码', { exact: true }).fill('black tea');
  await other.keyboard.press('Enter');
  await expect(other.getByText('账号或密码不对')).toBeVisible();
  await other.getByLabel('密码', { exact: true }).fill('green tea');
  await other.keyboard.press('Enter');
  await expect(home(other)).toBeVisible();
  await other.close();
});

test('an invite link brings a newcomer into the family', async ({ browser, page, server }) => {
  await signUp(page, server.url, phone);
  await expect(home(page)).toBeVisible();
  const ask = await signIn(server.url, phone);
  const { inviteCode } = await ask('GET /family/me');

  const other = await browser.newPage();
  await signUp(other, `${server.url}/?invite=${inviteCode}`, '13900002222');
  await expect(home(other)).toBeVisible();
  await expect(other.getByRole('dialog')).toBeHidden();
  // Asked again as the first person, whose family must now hold both accounts.
  expect((await ask('GET /family/me')).members).toHaveLength(2);
  await other.close();
});

test('the contents of a legal document lead to its headings', async ({ page, server }) => {
  await page.goto(server.url);
  await tap(page.getByRole('link', { name: '《隐私政策》' }));
  await tap(page.getByRole('button', { name: /^目录/ }));
  const document = page.getByRole('dialog');
  // The last link is paired with the last heading, the one farthest from the top of the document.
  await tap(document.getByRole('link').last());
  await expect(document.getByRole('heading').last()).toBeInViewport();
});
