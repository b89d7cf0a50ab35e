import type { Page } from '@playwright/test';

/** Opens the app at an address of its server and registers a new account. */
export async function signUp(page: Page, address: string, phone = '13900001111') {
  await page.goto(address);
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: '账号密码登录' }).click();
  await page.getByText('没有账号？').click();
  await page.getByLabel('手机号').fill(phone);
  await page.getByLabel('密码', { exact: true }).fill('green tea');
  await page.getByRole('button', { name: '注册并登录' }).click();
}
