import type { Page } from '@playwright/test';
import { register } from './signUp.ts';
import { expect, test } from './test.ts';

/** Presses a control as people do who have no pointer. */
async function press(page: Page, name: string) {
  const control = page.getByRole('button', { name });
  await control.focus();
  await page.keyboard.press('Enter');
}

const focused = (page: Page) => page.locator(':focus');

test('the focus stays where something is done', async ({ page, server }) => {
  await register(page, server.url, '13900001111');
  await press(page, '继续');
  await expect(page.getByText('要办的事，你说，我盯着')).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(page.getByText('想知道的，直接问')).toBeVisible();
  await press(page, '我先自己看看');
  await press(page, '我读过了');
  await page.getByText('我们先把话说在前面').waitFor({ state: 'hidden' });

  await press(page, '和糯糯说一句');
  await expect(focused(page)).toHaveRole('textbox');
  // Whoever hides the keyboard of a phone doesn't want it back.
  const line = page.getByRole('textbox', { name: '打一句' });
  await line.blur();
  await page.waitForTimeout(500);
  await expect(focused(page)).toHaveCount(0);
  await line.focus();
  await page.keyboard.type('午饭 30');
  await page.keyboard.press('Enter');
  await expect(focused(page)).toContainText('¥30.00');
  await press(page, '不记了');
  await expect(focused(page)).toHaveAccessibleName('和糯糯说一句');

  // The next key leads into a page that was opened, not on from the button that led there.
  await press(page, '全部功能');
  await press(page, '记事');
  await expect(focused(page)).toHaveAccessibleName('记事');
  // Its script may still be on its way.
  await expect(page.getByRole('button', { name: '周五去拿快递' })).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(focused(page)).toHaveRole('textbox');
});
