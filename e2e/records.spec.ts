import type { Page } from '@playwright/test';
import { signUp } from './signUp.ts';
import { expect, test } from './test.ts';

const phone = '13900001111';

/** Records spendings of today for an account: category, remark. */
async function spend(url: string, entries: [string, string][]) {
  let token = '';
  async function ask(path: string, body?: object) {
    const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
    const method = body ? 'POST' : 'GET';
    const reply = await fetch(`${url}/api${path}`, { method, headers, body: JSON.stringify(body) });
    return (await reply.json()).data;
  }
  token = (await ask('/auth/app-login', { username: phone, password: 'green tea' })).token;
  const categories: { id: number; name: string }[] = await ask('/categories');
  const today = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });
  for (const [index, [category, remark]] of entries.entries()) {
    await ask('/records', {
      type: 'expense',
      amount: 30,
      record_date: today,
      remark,
      category_id: categories.find(({ name }) => name === category)?.id,
      client_key: `entry-${index}`,
    });
  }
}

async function goTo(page: Page, name: string) {
  await page.getByRole('button', { name: /^全部功能/ }).click();
  await page.getByRole('dialog').getByRole('button', { name }).click();
}

test('filters narrow the list together, and it can be read without a connection', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, phone);
  await expect(page.getByRole('button', { name: /^全部功能/ })).toBeVisible();
  await spend(server.url, [
    ['餐饮', '午饭'],
    ['餐饮', '晚饭'],
    ['交通', '午饭后打车'],
  ]);
  const rows = page.getByRole('button', { name: /支出¥30.00/ });
  await goTo(page, '流水');
  await expect(rows).toHaveCount(3);

  await page.getByRole('button', { name: '餐饮', exact: true }).click();
  await expect(rows).toHaveCount(2);
  await page.getByRole('button', { name: '搜索流水' }).click();
  await page.getByPlaceholder('搜备注').fill('午饭');
  await page.keyboard.press('Enter');
  await expect(rows).toHaveCount(1);
  await page.getByRole('button', { name: '筛选 ·' }).click();
  await page.getByRole('button', { name: 'TA 记的' }).click();
  await page.getByRole('button', { name: '看这些' }).click();
  await expect(page.getByText('没有找到符合条件的流水。')).toBeVisible();

  await goTo(page, '今天');
  await server.stop();
  await goTo(page, '流水');
  await expect(rows).toHaveCount(3);
  await page.getByRole('button', { name: '交通', exact: true }).click();
  await expect(page.getByText('网络不太好，稍后再试')).toBeVisible();
  await expect(rows).toHaveCount(3);
});
