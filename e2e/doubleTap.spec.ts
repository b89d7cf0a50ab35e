/*
 * Checks how the app tells a hasty second tap from a meant one. The first test taps twice at
 * buttons that give way to something new, and makes sure that the second tap changed nothing
 * there. The other taps quickly through three entries, and no tap may be lost.
 */
import { signIn } from './api.ts';
import { signUp } from './signUp.ts';
import { tap, tapTwice } from './tap.ts';
import { expect, test } from './test.ts';

const phone = '13900001111';

// Each gap makes a test of its own, with a new ledger.
for (const gap of [100, 400]) {
  test(`a second tap after ${gap} ms decides nothing`, async ({ page, server }) => {
    await signUp(page, server.url, phone);
    const button = (name: string | RegExp) => page.getByRole('button', { name });
    const line = page.getByRole('textbox', { name: '打一句' });

    await tapTwice(button('和糯糯说一句'), gap);
    await expect(line).toBeFocused();
    await line.fill('午饭 30');
    await page.keyboard.press('Enter');
    await tapTwice(button('记这笔'), gap);
    // The receipt's question must still be open: the second tap may not have answered it.
    await expect(page.getByText('这笔从哪儿出的？')).toBeVisible();
    await tap(button('知道了'));

    await tapTwice(button(/^全部功能/), gap);
    const drawer = page.getByRole('dialog', { name: /^全部/ });
    await expect(drawer).toBeVisible();
    await tap(drawer.getByRole('button', { name: '更多' }));
    await tap(page.getByRole('button', { name: '设置', exact: true }));
    await tapTwice(button('退出登录'), gap);
    // The choice still stands, so the second tap has neither logged out nor called it off.
    await expect(button('先不退')).toBeVisible();

    const ask = await signIn(server.url, phone);
    // No account has come about by a stray answer, and a month of 30 rather than 60 shows that the
    // entry was recorded once.
    expect(await ask('GET /accounts')).toEqual([]);
    expect((await ask('GET /summary/today')).month.expense).toBe(30);
  });
}

test('what has stood for a moment takes a tap, however soon after the last one', async ({
  page,
  server,
}) => {
  await signUp(page, server.url, phone);
  const ask = await signIn(server.url, phone);
  await ask('POST /accounts', { name: '微信' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await tap(button('和糯糯说一句'));
  await page.getByRole('textbox', { name: '打一句' }).fill('早饭8块，地铁4块，水果25');
  await page.keyboard.press('Enter');
  for (const done of ['下一笔', '下一笔', '知道了']) {
    for (const name of ['记这笔', done]) {
      await button(name).waitFor();
      // Longer than both gaps above, so these taps have to count.
      await page.waitForTimeout(750);
      await button(name).tap();
    }
  }
  // 8 + 4 + 25 = 37. It is polled because the last entry may still be on its way to the server.
  await expect.poll(async () => (await ask('GET /summary/today')).month.expense).toBe(37);
});
