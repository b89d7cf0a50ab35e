import { expect, test } from './test.ts';

test('the first screen comes from the server', async ({ page, server }) => {
  await page.goto(server.url);
  await expect(page.getByText('我家青禾簿').first()).toBeVisible();
});

test('texts follow the text size of the browser', async ({ page, server }) => {
  await page.goto(server.url);
  const title = page.getByRole('heading', { name: '我家青禾簿' });
  const size = () => title.evaluate((e) => Number.parseFloat(getComputedStyle(e).fontSize));
  const usual = await size();
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  expect(await size()).toBe(2 * usual);
});
