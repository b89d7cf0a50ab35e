/*
 * Plays two members of one family on two pages and checks that what one writes reaches the other,
 * while an outsider is refused. Accounts, nicknames and the family are set up first, partly
 * through the pages and partly through the API. The notes, the inbox and the cases are then worked
 * by hand as a person would, and the API serves to check what each side may read.
 */
import type { Page } from '@playwright/test';
import { join, signIn } from './api.ts';
import type { TestServer } from './server.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

/**
 * Opens a sheet by typing the request to the mascot. The dialog comes back as a locator without a
 * wait, so the caller's next action or check is what waits for it to appear.
 */
async function openSheet(page: Page, name: string) {
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill(`打开${name}`);
  await page.keyboard.press('Enter');
  return page.getByRole('dialog', { name, exact: true });
}

/** Anna's page, with Ben in her family, who has a page of his own. */
async function moveIn(page: Page, other: Page, server: TestServer) {
  await signUp(page, server.url, '13900001111');
  const anna = await signIn(server.url, '13900001111');
  await anna('PATCH /users/me', { nickname: '小满' });
  // The code has to be read before Ben can join, since his request carries it.
  const { inviteCode } = await anna('GET /family/me');
  await signUp(other, server.url, '13900002222');
  const ben = await signIn(server.url, '13900002222');
  await ben('PATCH /users/me', { nickname: '阿山' });
  await ben('POST /family/join', { invite_code: inviteCode });
  // The family and the nicknames were changed behind the pages' backs, so both load again to take
  // them up.
  await Promise.all([page.reload(), other.reload()]);
  return { anna, ben, stranger: await join(server.url, '13900003333', '') };
}

test('a note and a thing to do go from one phone to the other, and a stranger sees neither', async ({
  browser,
  page,
  server,
}) => {
  // Locator.tap needs a context with touch, which one made by hand has to ask for.
  const other = await (await browser.newContext({ hasTouch: true })).newPage();
  const { anna, ben, stranger } = await moveIn(page, other, server);

  const notes = await openSheet(page, '转述');
  await tap(notes.getByRole('button', { name: '留一句话' }));
  await page.getByRole('textbox', { name: '留一句话' }).fill('晚饭七点');
  await tap(page.getByRole('button', { name: '记下', exact: true }));
  await expect(notes.getByText('记下了，还没转出去。')).toBeVisible();
  // A note that is written down but not yet passed on must stay out of Ben's list; it may reach
  // him after the next tap.
  expect((await ben('GET /relay')).items).toEqual([]);
  await tap(notes.getByRole('button', { name: '转出' }));
  await expect(notes.getByText('已转出 · 等 TA 看')).toBeVisible();

  // Ben's page was loaded before the note was passed on, so it is loaded again to fetch it.
  await other.reload();
  await tap(other.getByText('家里给你留了句话'));
  await expect(other.getByText('晚饭七点')).toBeVisible();
  await tap(other.getByRole('button', { name: '知道了' }));
  await expect(other.getByText('家里给你留了句话')).toBeHidden();
  await tap(notes.getByRole('button', { name: '关闭' }).last());
  // The sheet must be gone before it is asked for again, or the checks below could meet the old
  // one. The locator in notes matches the reopened sheet too, so the new return value isn't
  // needed.
  await expect(notes).toBeHidden();
  await openSheet(page, '转述');
  await tap(notes.getByRole('button', { name: /^我发的/ }));
  await expect(notes.getByText('已转出 · TA 知道了')).toBeVisible();
  await tap(notes.getByRole('button', { name: '关闭' }).last());

  // The second half turns a sentence in Anna's inbox into a case, which Ben takes on and closes
  // with a receipt that Anna then reads.
  const inbox = await openSheet(page, '收件箱');
  await tap(inbox.getByRole('button', { name: '先记一件事' }));
  await page.getByRole('textbox', { name: '先记一件事' }).fill('下周三带我妈复查');
  await tap(page.getByRole('button', { name: '放进收件箱' }));
  await tap(inbox.getByRole('button', { name: '下周三带我妈复查' }));
  await tap(page.getByRole('button', { name: '转成事卡' }));
  await expect(page.getByText(/^已转成事卡/)).toBeVisible();

  const cases = await openSheet(other, '家里的事');
  await tap(cases.getByRole('button', { name: '下周三带我妈复查' }));
  await tap(other.getByRole('button', { name: '我来' }));
  await other.getByRole('textbox', { name: /回执/ }).fill('看完了，都好');
  await tap(other.getByRole('button', { name: '办完了' }));
  await expect(other.getByText('看完了，都好')).toBeVisible();
  await tap(page.getByRole('button', { name: '去「家里的事」' }));
  await tap(page.getByRole('button', { name: '已完成 1' }));
  await expect(page.getByText('回执：看完了，都好')).toBeVisible();

  // The ids come from Anna's own lists, so the stranger asks for things that do exist and a
  // refusal means something. If a list were empty, reading the id would throw and the test would
  // fail.
  const [card] = (await anna('GET /cases?status=closed')).cards;
  const [note] = (await anna('GET /relay')).items;
  const [sentence] = (await anna('GET /inbox?status=done')).items;
  await expect(stranger(`GET /cases/${card.id}`)).rejects.toThrow();
  await expect(stranger(`GET /inbox/${sentence.id}`)).rejects.toThrow();
  await expect(stranger(`POST /relay/${note.id}/ack`)).rejects.toThrow();
  // Closing the context made above closes Ben's page with it.
  await other.context().close();
});
