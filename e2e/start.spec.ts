/*
 * Looks at the first moments of the page: the opening picture before scripts run, and text that
 * scales with the root font size. The first test holds back script requests with a promise and
 * lets them go once the picture has been seen.
 */
import { expect, test } from './test.ts';

test('a picture shows before any script has come and gives way to the first screen', async ({
  page,
  server,
}) => {
  let letCome = () => {};
  // A promise runs its function at once, so letCome is the real resolver before a request can
  // arrive.
  const held = new Promise<void>((resolve) => {
    letCome = resolve;
  });
  await page.route('**/*.js', async (route) => {
    await held;
    await route.continue();
  });
  // Waiting for the load event here could block, as the scripts are still held.
  await page.goto(server.url, { waitUntil: 'commit' });
  const opening = page.locator('#opening');
  await expect(opening).toBeVisible();
  letCome();
  await expect(page.getByText('我家青禾簿').first()).toBeVisible();
  await expect(opening).toHaveCount(0);
});

test('texts follow the text size of the browser', async ({ page, server }) => {
  await page.goto(server.url);
  const title = page.getByRole('heading', { name: '我家青禾簿' });
  const size = () => title.evaluate((e) => Number.parseFloat(getComputedStyle(e).fontSize));
  const usual = await size();
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  expect(await size()).toBe(2 * usual);
});
