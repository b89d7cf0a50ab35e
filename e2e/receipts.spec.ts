import type { Page } from '@playwright/test';
import { createTextReader } from '../server/understanding/photos/textReader.ts';
import { guessReceipt } from '../src/understand/photo/receiptGuess.ts';
import { photograph } from './receipts/photograph.ts';
import { KNOWN, type Slip, UNSEEN } from './receipts/slips.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

const readText = createTextReader();

/** Photographs slips and gives the names of those whose sum or day was read wrongly. */
async function misread(page: Page, slips: readonly Slip[]): Promise<string[]> {
  const wrong: string[] = [];
  for (const slip of slips) {
    const { amount, date } = guessReceipt(
      await readText(await photograph(page, slip)),
      '2026-12-17',
    );
    if (amount !== slip.amount || date !== slip.day) wrong.push(`${slip.name}: ${amount} ${date}`);
  }
  return wrong;
}

test('the sum and the day of photographed bills are read, also of those never seen before', async ({
  page,
}) => {
  test.setTimeout(180_000);
  const known = await misread(page, KNOWN);
  expect(known.length, known.join('\n')).toBeLessThanOrEqual(2);
  const unseen = await misread(page, UNSEEN);
  expect(unseen.length, unseen.join('\n')).toBeLessThanOrEqual(2);
});

test('a photographed bill is recorded with one tap', async ({ page, context, server }) => {
  const [slip] = KNOWN;
  if (!slip) throw new Error('There is no slip');
  const buffer = await photograph(await context.newPage(), slip);
  await signUp(page, server.url);
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox', { name: '打一句' }).fill('打开相机');
  const chooser = page.waitForEvent('filechooser');
  await page.keyboard.press('Enter');
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
  await expect(page.getByText('86.30')).toBeVisible({ timeout: 30_000 });
  await tap(page.getByRole('button', { name: '记这笔' }));
  await expect(page.getByText('记上了')).toBeVisible();
});
