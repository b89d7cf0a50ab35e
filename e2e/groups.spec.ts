/*
 * Splits a cost between two accounts that share no household. The first one acts in the page and
 * the second one only through the API, which also gives the figures to check. Three buttons are
 * tapped twice on the way, and the single group, the exact debt and the standing confirmation show
 * that the second taps did nothing.
 */
import { join, signIn } from './api.ts';
import { fromDrawer } from './fromDrawer.ts';
import { signUp } from './signUp.ts';
import { tap, tapTwice } from './tap.ts';
import { expect, test } from './test.ts';

test('friends of two households split a cost and come out even', async ({ page, server }) => {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await fromDrawer(page, '搭子');
  await tap(page.getByRole('button', { name: '开一个团' }));
  await page.getByRole('textbox', { name: '活动名' }).fill('青岛');
  await tapTwice(page.getByRole('button', { name: '开团', exact: true }), 200);
  await tap(page.getByRole('button', { name: '进团看看' }));

  const [group, ...others] = (await anna('GET /groups')).items;
  // A second group would mean that the double tap had opened two.
  expect(others).toEqual([]);
  // Without an invite code this account gets a household of its own.
  const ben = await join(server.url, '13900002222');
  const { inviteCode: code } = await anna(`GET /groups/${group.id}`);
  await ben('POST /groups/join', { code });

  await tap(page.getByRole('button', { name: '开团', exact: true }));
  await tap(page.getByRole('button', { name: '记第一笔' }));
  await page.getByRole('textbox', { name: '记一笔' }).fill('99.99');
  await tapTwice(page.getByRole('button', { name: '记这笔' }), 700);
  await expect(page.getByText('记上了。')).toBeVisible();

  const { members } = await ben(`GET /groups/${group.id}`);
  const me = members.find(({ isMe }: { isMe: boolean }) => isMe);
  // 99.99 can't be halved in cents: 49.99 falls to this member and 50.00 to the one who paid. The
  // minus stands for owing, and a cost recorded twice would double it.
  expect(me.net).toBe(-49.99);
  await ben(`POST /groups/${group.id}/dues/${me.userId}/say-paid`);
  await page.reload();
  await fromDrawer(page, '搭子');
  await tap(page.getByRole('button', { name: '青岛' }));
  // The button to undo takes the place of this one, so a second tap that counted could take the
  // confirmation back.
  await tapTwice(page.getByRole('button', { name: /^确认收到/ }), 200);
  await expect(page.getByRole('button', { name: /^撤销确认/ })).toBeVisible();
  await expect(page.getByText('账已经平了，不用转。')).toBeVisible();
  // Only now has Ben spent his part.
  expect((await ben('GET /summary/today')).month.expense).toBe(49.99);
});
