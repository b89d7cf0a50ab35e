/*
 * Builds the client, starts a server and drives Chromium through the steps of a user, yielding one
 * ratio after the other. For the waits, watchFor leaves marks in the page's own clock and
 * waitedFor turns them into a duration, so that the way between test and browser isn't counted.
 * The order matters: the script is measured on a page that has loaded nothing yet, that page is
 * then signed up, and the long list is scrolled only once its entries are saved.
 */
import { type Browser, chromium, type Page } from '@playwright/test';
import { build } from 'vite';
import { signIn, spend } from '../e2e/api.ts';
import { startServer } from '../e2e/server.ts';
import { register, signUp } from '../e2e/signUp.ts';
import { findBrowser } from '../scripts/browser.ts';

/**
 * Compared with bytes as they were sent: 184,320 here against 92,160 measured gives 2, twice the
 * room needed.
 */
const SCRIPT_BUDGET_BYTES = 180 * 1024;
const FIRST_PICTURE_BUDGET_MS = 1_000;
const HOME_BUDGET_MS = 2_000;
const CARD_BUDGET_MS = 100;
const ENTRIES = 1_000;
const PHONE = '13900001111';
const SCROLLED_MS = 3_000;
const SCREEN = {
  hasTouch: true,
  viewport: { width: 390, height: 844 },
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
};

/** What a family feels on its phone; each figure is the budget divided by what was used of it. */
export const browser = {
  title: 'In the browser, at the size of a phone',
  async *measure() {
    await build({ logLevel: 'error' });
    const server = await startServer();
    const chrome = await chromium.launch({
      executablePath: findBrowser(),
      args: ['--no-sandbox'],
    });
    try {
      const page = await chrome.newPage(SCREEN);

      const bytes = await scriptBeforeFirstScreen(page, server.url);
      yield {
        what: 'compressed script before the first screen',
        measured: SCRIPT_BUDGET_BYTES / bytes,
        atLeast: 1,
      };

      const slow = await startSlowly(chrome, server.url);
      yield {
        what: 'until something shows on a slow phone and network',
        measured: FIRST_PICTURE_BUDGET_MS / slow.firstPicture,
        atLeast: 1,
      };
      yield {
        what: 'from signing in to the home, there too',
        measured: HOME_BUDGET_MS / slow.home,
        atLeast: 1,
      };

      // The card is tried on the page that this leaves open, and the same number signs in again
      // below, so that the entries belong to the account that the page shows.
      await signUp(page, server.url, PHONE);
      const ms = await fromSendToCard(page);
      yield { what: 'from send to the card', measured: CARD_BUDGET_MS / ms, atLeast: 1 };

      const ask = await signIn(server.url, PHONE);
      const lunches = Array.from({ length: ENTRIES / 20 }, (): [string, string] => [
        '餐饮',
        '午饭',
      ]);
      // Twenty calls at once with 50 lunches each make the 1,000 entries; framesKept needs them
      // there before it opens the list.
      await Promise.all(Array.from({ length: 20 }, () => spend(ask, lunches)));
      const measured = await framesKept(page);
      yield { what: 'frames kept while a long list scrolls', measured, atLeast: 0.95 };
    } finally {
      // Reached too when a step throws or the reader of the results stops early, so neither
      // browser nor server is left running.
      await chrome.close();
      await server.stop();
    }
  },
};

/** Runs in the page: marks each input of the user, and under a text the moment in which it first shows. */
function watchFor(text: string) {
  const input = () => performance.mark('input');
  // Capturing comes before the handlers of the page, which could otherwise do their work first or
  // stop the event. The mark is set anew at each input, and measure takes the latest of a name.
  addEventListener('click', input, { capture: true });
  addEventListener('keydown', input, { capture: true });
  // As an init script this runs before there is a body, so the document is observed and a missing
  // body passed over. Disconnecting at the first hit keeps later changes from moving the mark.
  new MutationObserver((_, observer) => {
    if (!document.body?.textContent.includes(text)) return;
    observer.disconnect();
    performance.mark(text);
  }).observe(document, { childList: true, subtree: true });
}

/** Runs in the page: the time from the last input until the text showed, in ms. */
const waitedFor = (text: string) => performance.measure('wait', 'input', text).duration;

async function scriptBeforeFirstScreen(page: Page, url: string): Promise<number> {
  const onFirstScreen = '账号密码登录';
  await page.addInitScript(watchFor, onFirstScreen);
  await page.goto(url);
  await page.getByText(onFirstScreen).waitFor();
  // The function runs in the browser and can't see variables out here, so the text is handed over.
  // Scripts requested after it showed don't count.
  return page.evaluate((text) => {
    const shownAt = performance.getEntriesByName(text)[0]?.startTime ?? Number.NaN;
    return performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < shownAt)
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize, 0);
  }, onFirstScreen);
}

/** The first start of a newcomer with a slow phone far from the next mast; times in ms. */
async function startSlowly(chrome: Browser, url: string) {
  // A page opened from the browser has a context of its own: it shares neither session nor cache
  // with the other one.
  const page = await chrome.newPage(SCREEN);
  const devTools = await page.context().newCDPSession(page);
  // Both limits are set before the first navigation, so that they hold for the whole start. The
  // processor is six times slower; throughput is in bytes a second, so 184,320 bytes take 0.9 s
  // beside the latency.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 400,
    downloadThroughput: 200 * 1024,
    uploadThroughput: 200 * 1024,
  });
  // The guide comes with the home.
  const inGuide = '我先自己看看';
  await page.addInitScript(watchFor, inGuide);
  await register(page, url, '13900002222');
  // Measuring throws while a mark is missing, so the text has to be there first.
  await page.getByText(inGuide).waitFor();
  const home = await page.evaluate(waitedFor, inGuide);
  // Counted from the start of the navigation. Without a paint the ratio becomes NaN, which is
  // never at least 1 and so counts as missed.
  const firstPicture = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  );
  await page.close();
  return { firstPicture, home };
}

/** The middle of five tries; the phone answers this sentence by itself. */
async function fromSendToCard(page: Page): Promise<number> {
  const onCard = '记这笔';
  const times: number[] = [];
  for (let round = 0; round < 5; round += 1) {
    await page.getByRole('button', { name: '和糯糯说一句' }).click();
    await page.getByRole('textbox', { name: '打一句' }).fill('午饭 30');
    // Watching begins before Enter is pressed: its keydown is the input to measure from, and a
    // quick card can't slip by.
    await page.evaluate(watchFor, onCard);
    await page.keyboard.press('Enter');
    await page.getByText(onCard).waitFor();
    times.push(await page.evaluate(waitedFor, onCard));
    // Only after the time is read, since this click would itself be marked as the last input. It
    // also puts the card away for the next round.
    await page.getByRole('button', { name: '不记了' }).click();
  }
  return times.sort((a, b) => a - b)[2] ?? Number.NaN;
}

async function framesKept(page: Page): Promise<number> {
  await page.goto(`${new URL(page.url()).origin}/?shortcut=records`);
  await page.getByText('午饭').first().waitFor();
  // The wheel turns whatever lies under the pointer, here the middle of the 390 pixels of width.
  await page.mouse.move(195, 600);
  // Not awaited yet, so that frames are counted while the loop below scrolls.
  const counting = page.evaluate(
    (length) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        let frames = 0;
        // Measured against 60 frames a second: 171 frames in 3 s, where 180 fit, give 0.95.
        const count = (now: number) => {
          frames += 1;
          if (now - start < length) requestAnimationFrame(count);
          else resolve(frames / (((now - start) / 1000) * 60));
        };
        requestAnimationFrame(count);
      }),
    SCROLLED_MS,
  );
  // Sixty turns of 120 pixels, with at least 50 ms for each, last as long as the counting.
  for (let scrolled = 0; scrolled < SCROLLED_MS; scrolled += 50) {
    await page.mouse.wheel(0, 120);
    await page.waitForTimeout(50);
  }
  return counting;
}
