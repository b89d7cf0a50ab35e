/*
 * Types sentences about money into the app and checks both what the page answers and what the
 * server has booked. Every test signs up in the browser and then signs in to the same account
 * through the API, which prepares data and reads the final state. Amounts build on earlier steps
 * within a test, so its sentences can't be reordered.
 */
import type { Page } from '@playwright/test';
import { join, signIn, spend } from './api.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

/**
 * Returns once Enter is pressed, without waiting for an answer, so each caller waits for the text
 * or button it expects. The button that opens the line must be on the page, which is why some
 * tests go back first.
 */
async function say(page: Page, line: string) {
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill(line);
  await page.keyboard.press('Enter');
}

test('a budget that was said is set with one tap, and two members get even', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await say(page, '这个月预算3000');
  await tap(page.getByRole('button', { name: '保存' }));
  await expect(page.getByText('预算改成了 ¥3,000.00。')).toBeVisible();
  await page.goBack();

  const { inviteCode } = await anna('GET /family/me');
  const ben = await join(server.url, '13900002222', inviteCode);
  // Ben pays 100 for two members, so each bears 50 and the settlement shows ¥50.00 owed to him.
  await spend(ben, [['餐饮', '晚饭']], 100);
  await say(page, '打开结算');
  await expect(page.getByText('¥50.00')).toBeVisible();
  await tap(page.getByRole('button', { name: /^记一笔还款/ }));
  await tap(page.getByRole('button', { name: '记下这笔' }));
  await tap(page.getByRole('button', { name: '知道了' }));
  expect((await ben('GET /records/settlement')).transfers).toEqual([]);
});

test('what was lent and paid back is said in two sentences', async ({ page, server }) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await say(page, '借给小王500');
  await tap(page.getByRole('button', { name: '记上', exact: true }));
  await expect(page.getByText('记上了。')).toBeVisible();
  await page.goBack();
  await say(page, '小王还了我200');
  await tap(page.getByRole('button', { name: '记上这笔还款' }));
  await expect(page.getByText('已还 ¥200.00 / 共 ¥500.00').last()).toBeVisible();
  // The list must hold exactly this one entry: the 500 lent adds none, and the 200 paid back comes
  // in as debt_in.
  expect(await anna('GET /records')).toMatchObject([{ type: 'debt_in', amount: 200 }]);
});

test('what was bought with a card is owed on it, and told to be repaid it is no spending', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  // The card starts with 100 owed. The shoes bring it to 499, and repaying 499 leaves 0, while the
  // month's spending stays at the 399 of the shoes.
  await anna('POST /cards', { name: '花呗', repay_day: 25, owed: 100 });
  await say(page, '花呗买了双鞋399');
  await expect(page.getByText('记在「花呗」上')).toBeVisible();
  await tap(page.getByRole('button', { name: '记这笔' }));
  await tap(page.getByRole('button', { name: '知道了' }));
  await say(page, '花呗还要还多少');
  await expect(page.getByText('¥499.00').first()).toBeVisible();
  await page.goBack();
  await say(page, '花呗还款499');
  await tap(page.getByRole('button', { name: '还上了' }));
  await expect(page.getByText('还花呗')).toBeVisible();
  expect(await anna('GET /cards')).toMatchObject([{ current_balance: 0, due_amount: 0 }]);
  expect((await anna('GET /summary/today')).month.expense).toBe(399);
});

test('a charge whose answer was lost is told of, and the next one counts as well', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await anna('POST /cards', { name: '招行卡', bank: '', credit_limit: 10_000 });
  await say(page, '打开信用卡');
  const fillIn = async () => {
    await tap(page.getByRole('button', { name: '记一笔' }).last());
    await page.getByLabel('刷了多少').fill('30');
  };
  await fillIn();
  // The server books it, but its answers never arrive.
  await page.route('**/api/**', async (route) => {
    // The request is carried out in full before the answer is dropped. Aborting first would leave
    // nothing booked and nothing to be told of.
    await route.fetch();
    await route.abort();
  });
  await tap(page.getByRole('button', { name: '刷上了' }));
  await expect(page.getByText('网络不太好，稍后再试')).toBeVisible();
  // Other calls of the page may still be on their way.
  await page.unrouteAll({ behavior: 'wait' });
  await tap(page.getByRole('button', { name: '取消' }));
  await fillIn();
  await expect(page.getByText(/^¥30.00 其实已经记上了/)).toBeVisible();
  await tap(page.getByRole('button', { name: '刷上了' }));
  await expect(page.getByText('刷上了。')).toBeVisible();
  // Both charges are alike, yet two entries must exist: the repeated one may not be taken for a
  // retry of the first.
  expect(await anna('GET /records')).toMatchObject([{ amount: 30 }, { amount: 30 }]);
});
