/*
 * Stores a memory through the API, has the chat cite it in the browser, deletes it there and asks
 * once more through the API. Page and caller belong to one account, so each sees what the other
 * changed.
 */
import { signIn } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap, tapTwice } from './tap.ts';
import { expect, test } from './test.ts';

test('what she remembers is cited in the talk, and no longer once it was forgotten', async ({
  page,
  server,
}) => {
  const phone = '13900001111';
  await signUp(page, server.url, phone);
  const ask = await signIn(server.url, phone);
  const place = { shop_name: '阿兰面馆', shop_city: null, rating: 5, quote: '面很筋道' };
  await ask('POST /memory/place', place);

  const text = '你还记得阿兰面馆吗';

  await fromDrawer(page, '闲聊');
  await page.getByPlaceholder('想说点什么？').fill(text);
  await tap(page.getByRole('button', { name: '发送' }));
  await tap(page.getByRole('button', { name: /阿兰面馆 ★★★★★/ }));

  const sheet = page.getByRole('dialog', { name: '糯糯的记忆' });
  await tap(sheet.getByRole('button', { name: /^删掉，/ }));
  await tapTwice(sheet.getByRole('button', { name: '确定删' }), 200);
  await expect(sheet.getByText('她还没记住什么。')).toBeVisible();
  await expect(sheet.getByText('删掉了。')).toBeVisible();
  const reply = await ask('POST /ai/chat', { text, history: [], lang: 'zh' });
  // The whole reply is searched as text, so neither the quoted words nor a field called cards may
  // turn up at any depth.
  expect(JSON.stringify(reply)).not.toMatch(/筋道|cards/);
});
