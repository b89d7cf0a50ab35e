/*
 * Tests the reading of bills on two levels. The first test draws slips, passes the pictures
 * straight to the reader and the guessing code, and counts mistakes. The second gives one such
 * picture to the running app, first with a connection and then, after the model is installed,
 * without one.
 */
import type { Page } from '@playwright/test';
import { createPictureReader } from '../server/understanding/photos/pictureReader.ts';
import { guessReceipt } from '../src/understand/photo/receiptGuess.ts';
import { keptVersions } from './kept.ts';
import { photograph } from './receipts/photograph.ts';
import { KNOWN, type Slip, UNSEEN } from './receipts/slips.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const { readText } = createPictureReader();

/** Photographs slips and gives the names of those whose sum or day was read wrongly. */
async function misread(page: Page, slips: readonly Slip[]): Promise<string[]> {
  const wrong: string[] = [];
  // One slip after the other, because all are drawn in the same page and each drawing replaces the
  // last.
  for (const slip of slips) {
    // A fixed day is passed in, not the current one. It lies after every expected day, the latest
    // of which is 2026-12-16.
    const { amount, date } = guessReceipt(
      await readText(0, await photograph(page, slip)),
      '2026-12-17',
    );
    // One wrong value is enough to list the slip, and the entry shows what was read instead.
    if (amount !== slip.amount || date !== slip.day) wrong.push(`${slip.name}: ${amount} ${date}`);
  }
  return wrong;
}

test('the sum and the day of photographed bills are read, also of those never seen before', async ({
  page,
}) => {
  test.setTimeout(180_000);
  const known = await misread(page, KNOWN);
  // Up to two misread slips are tolerated in each list, and a failure prints their names and
  // values.
  expect(known.length, known.join('\n')).toBeLessThanOrEqual(2);
  const unseen = await misread(page, UNSEEN);
  expect(unseen.length, unseen.join('\n')).toBeLessThanOrEqual(2);
});

/** Has the app take a photo of a slip. */
async function shoot(page: Page, buffer: Buffer) {
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('打开相机');
  // The wait has to begin before Enter is pressed, or the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.keyboard.press('Enter');
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
}

test('a photographed bill is recorded with one tap, and once the model is installed that takes no connection', async ({
  page,
  context,
  server,
}) => {
  test.setTimeout(300_000);
  const [slip] = KNOWN;
  if (!slip) throw new Error('There is no slip');
  // Drawn in a page of its own, since drawing replaces the whole content of the page it is given.
  const photo = await photograph(await context.newPage(), slip);
  const uploads: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/ai/parse-image')) uploads.push(request.url());
  });
  await signUp(page, server.url);
  await shoot(page, photo);
  await expect(page.getByText('86.30')).toBeVisible({ timeout: 30_000 });
  await tap(page.getByRole('button', { name: '记这笔' }));
  await expect(page.getByText('记上了')).toBeVisible();
  await tap(page.getByRole('button', { name: '知道了' }));
  // The first reading went through the server exactly once.
  expect(uploads).toHaveLength(1);

  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('打开端侧模型');
  await page.keyboard.press('Enter');
  await tap(page.getByRole('button', { name: /^下载/ }));
  await expect(page.getByText('装好了')).toBeVisible({ timeout: 30_000 });
  await page.goBack();
  // The app itself must be kept as well before the connection goes, not only the model.
  await expect.poll(() => keptVersions(page), { timeout: 40_000 }).toBe(1);
  await context.setOffline(true);
  // On a slow machine the photos wait until the model is ready.
  await expect(async () => {
    // Each new attempt hands the photo over again and doesn't just wait longer for the sum.
    await shoot(page, photo);
    await expect(page.getByText('86.30')).toBeVisible({ timeout: 30_000 });
  }).toPass();
});
