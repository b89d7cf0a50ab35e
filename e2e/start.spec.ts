import { expect, test } from './test.ts';

test('the first screen comes from the server', async ({ page, server }) => {
  await page.goto(server.url);
  await expect(page.getByText('我家青禾簿').first()).toBeVisible();
});
