/*
 * Sets two reminders from one typed line, looks them up on the server, then reloads to see that
 * the talk doesn't live in the page's memory alone.
 */
import { signIn } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

test('two reminders of one line are set by one tap, and the talk is there after a reload', async ({
  page,
  server,
}) => {
  const phone = '13900001111';
  await signUp(page, server.url, phone);
  async function openChat() {
    await fromDrawer(page, '闲聊');
  }
  await openChat();
  await page.getByPlaceholder('想说点什么？').fill('明天9点买菜，后天8点交房租');
  await tap(page.getByRole('button', { name: '发送' }));
  await tap(page.getByRole('button', { name: '设上' }));
  await expect(page.getByText('已设 2 件：买菜、交房租')).toBeVisible();
  const ask = await signIn(server.url, phone);
  // With an array toMatchObject also compares length and order, so a reminder that was set twice
  // would fail here.
  expect(await ask('GET /reminders')).toMatchObject([{ title: '买菜' }, { title: '交房租' }]);

  await page.reload();
  await openChat();
  await expect(page.getByText('明天9点买菜，后天8点交房租')).toBeVisible();
  await expect(page.getByText('已设 2 件：买菜、交房租')).toBeVisible();
});
