/*
 * Tests the list of entries in the browser while other hands change the same data through the API.
 * The first test narrows the list and then stops the server. The other two start a family of two,
 * because confirming a large amount and deleting an entry behind someone's back both take a second
 * member. What the page shows is checked against the server's totals or the rows left over.
 */
import type { Page } from '@playwright/test';
import { signIn, spend, today } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const phone = '13900001111';

test('filters narrow the list together, and it can be read without a connection', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, phone);
  await expect(page.getByRole('button', { name: /^全部功能/ })).toBeVisible();
  await spend(await signIn(server.url, phone), [
    ['餐饮', '午饭'],
    ['餐饮', '晚饭'],
    ['交通', '午饭后打车'],
  ]);
  // The locator is looked up anew at each check, so the same one counts the rows after every
  // filter.
  const rows = page.getByRole('button', { name: /支出¥30.00/ });
  await fromDrawer(page, '流水');
  await expect(rows).toHaveCount(3);

  await tap(page.getByRole('button', { name: '餐饮', exact: true }));
  await expect(rows).toHaveCount(2);
  await tap(page.getByRole('button', { name: '搜索流水' }));
  await page.getByPlaceholder('搜备注').fill('午饭');
  await page.keyboard.press('Enter');
  // The word alone would also find the taxi ride after lunch, and the category alone leaves two
  // rows. One row proves that both filters hold together.
  await expect(rows).toHaveCount(1);
  await tap(page.getByRole('button', { name: '筛选 ·' }));
  // All three entries are the user's own, so asking for those of the other member must leave
  // nothing.
  await tap(page.getByRole('button', { name: 'TA 记的' }));
  await tap(page.getByRole('button', { name: '看这些' }));
  await expect(page.getByText('没有找到符合条件的流水。')).toBeVisible();

  await fromDrawer(page, '今天');
  await server.stop();
  await fromDrawer(page, '流水');
  await expect(rows).toHaveCount(3);
  await tap(page.getByRole('button', { name: '交通', exact: true }));
  await expect(page.getByText('网络不太好，稍后再试')).toBeVisible();
  // A filter that fails for want of a connection must not empty the list that was already there.
  await expect(rows).toHaveCount(3);
});

/** Signs somebody up in the browser and gives the hands of that person and of another in the family. */
async function startFamily(page: Page, url: string) {
  await signUp(page, url, phone);
  await expect(page.getByRole('button', { name: /^全部功能/ })).toBeVisible();
  const own = await signIn(url, phone);
  const { inviteCode } = await own('GET /family/me');
  const other = { phone: '13900002222', password: 'green tea', invite_code: inviteCode };
  // The second member registers with the invite code and so lands in the same family. Signing in
  // comes after that, since the account has to exist.
  await own('POST /auth/phone-register', other);
  return { own, partner: await signIn(url, other.phone) };
}

test('a large amount counts once the other has confirmed it, and follows every change', async ({
  page,
  server,
}) => {
  const { own, partner } = await startFamily(page, server.url);
  // With money left over, nobody is congratulated when the entry goes.
  const pay = { type: 'income', amount: 9000, record_date: today(), client_key: 'pay' };
  await own('POST /records', pay);
  await own('PUT /family/threshold', { large_amount_threshold: 2000 });
  await spend(partner, [['购物', '冰箱']], 4999);
  // Asks the server repeatedly until the month's spending has the amount, as a tap may return
  // before its change is booked.
  const spent = async (amount: number) =>
    expect.poll(async () => (await own('GET /summary/today')).month.expense).toBe(amount);
  // The exact name keeps "作废" from also matching "确定作废", the button that confirms it.
  const press = (name: string) => tap(page.getByRole('button', { name, exact: true }).last());
  const openEntry = () => tap(page.getByRole('button', { name: /^购物，冰箱/ }));

  await fromDrawer(page, '流水');
  await openEntry();
  // 4999 lies above the threshold of 2000, so it counts as 0 until it is confirmed.
  await spent(0);
  await press('确认入账');
  await expect(page.getByText('已确认，这一笔入账了。')).toBeVisible();
  await spent(4999);

  await openEntry();
  await press('修改');
  const picture = { name: 'receipt.png', mimeType: 'image/png', buffer: await page.screenshot() };
  // The listener is set before the tap that opens the chooser, so the event can't be missed.
  page.once('filechooser', (chooser) => chooser.setFiles(picture));
  await press('从相册');
  await expect(page.getByText('加上了。')).toBeVisible();
  await page.getByLabel('金额').fill('4500');
  await press('保存');
  await expect(page.getByText('改好了。')).toBeVisible();
  await spent(4500);

  await openEntry();
  await expect(page.getByText(/^小票 \/ 实物照片/)).toBeVisible();
  await press('作废');
  await press('确定作废');
  await spent(0);
  await openEntry();
  await press('恢复这笔');
  // The restored entry counts with the changed 4500 and needs no second confirmation.
  await spent(4500);
});

test('ten entries move to a category at once, and the one that could not is named', async ({
  page,
  server,
}) => {
  const { own, partner } = await startFamily(page, server.url);
  // Numbered from 0, so index 3 of the ids belongs to 打车3号.
  const remarks = Array.from({ length: 10 }, (_, i) => `打车${i}号`);
  const ids = await spend(
    own,
    remarks.map((remark) => ['餐饮', remark]),
  );
  await fromDrawer(page, '流水');
  await tap(page.getByRole('button', { name: '更多' }).first());
  await tap(page.getByRole('button', { name: /^批量整理/ }));
  for (const remark of remarks) await tap(page.getByText(remark));

  // Deleted only after all ten were ticked, so the page still sends the missing one along with the
  // rest.
  await partner(`DELETE /records/${ids[3]}`);
  await tap(page.getByRole('button', { name: '批量改分类' }));
  await tap(page.getByRole('dialog').getByRole('button', { name: '交通', exact: true }));
  await expect(page.getByText(/^改好 9 笔，1 笔没改（打车3号：/)).toBeVisible();
  // Nine rows have moved, and the one that failed is still listed under its old category.
  await expect(page.getByRole('button', { name: /^餐饮，/ })).toHaveCount(1);
});
