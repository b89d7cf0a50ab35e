/*
 * Types a question and an unclear transfer into the app's entry line and checks what it answers.
 * The first test lays down its spendings through the API under the phone that signed up in the
 * browser, so both work on one ledger.
 */
import { signIn, spend } from './api.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

test('a question about money is answered with what the ledger holds', async ({ page, server }) => {
  const phone = '13700000021';
  await signUp(page, server.url, phone);
  const ask = await signIn(server.url, phone);
  // Both entries take the default amount of 30, so 餐饮 holds 30 of 60, the 50% looked for below,
  // and the total is ¥60.00.
  await spend(ask, [
    ['餐饮', '午饭'],
    ['交通', '打车去机场'],
  ]);
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox').fill('这个月打车花了多少');
  await page.keyboard.press('Enter');
  await expect(page.getByText('支出 · 「打车」')).toBeVisible();
  await expect(page.getByRole('img', { name: /餐饮 50%/ })).toBeVisible();
  await tap(page.getByRole('button', { name: '切到合计' }));
  await expect(page.getByText('¥60.00').first()).toBeVisible();
  await tap(page.getByRole('button', { name: '不是这段？改一下' }));
  // The spendings are dated today, which leaves last year empty.
  await tap(page.getByRole('button', { name: '改成去年' }));
  await expect(page.getByText('这段时间还没有支出，暂时看不出占比')).toBeVisible();
});

test('money that may only have moved is asked about, and then left out of the ledger', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, '13700000022');
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox').fill('微信转出500');
  await page.keyboard.press('Enter');
  // The entry can't be recorded as long as the question about the transfer is open.
  await expect(page.getByRole('button', { name: '记这笔' })).toBeDisabled();
  await tap(page.getByRole('button', { name: '自己的钱挪了个地方' }));
  await expect(page.getByText('自己的钱换了个地方，不用记')).toBeVisible();
  await tap(page.getByRole('button', { name: /^带我去/ }));
  await expect(page.getByRole('dialog', { name: /账户/ })).toBeVisible();
});
