import type { Page } from '@playwright/test';
import { tap } from './tap.ts';

/** Opens the app at an address of its server and registers a new account; the home is on its way then. */
export async function register(page: Page, address: string, phone: string) {
  await page.goto(address);
  await tap(page.getByRole('checkbox'));
  await tap(page.getByRole('button', { name: '账号密码登录' }));
  await tap(page.getByText('没有账号？'));
  await page.getByLabel('手机号').fill(phone);
  await page.getByLabel('密码', { exact: true }).fill('green tea');
  await tap(page.getByRole('button', { name: '注册并登录' }));
}

/** Registers a new account, leaves the guide and agrees with the mascot. */
export async function signUp(page: Page, address: string, phone = '13900001111') {
  await register(page, address, phone);
  // The account is there once the form has gone.
  await page.getByLabel('手机号').waitFor({ state: 'hidden' });
  await tap(page.getByRole('button', { name: '我先自己看看' }));
  await tap(page.getByRole('button', { name: '我读过了' }));
  await page.getByText('我们先把话说在前面').waitFor({ state: 'hidden' });
}
