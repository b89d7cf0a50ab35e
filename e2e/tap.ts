import { setTimeout } from 'node:timers/promises';
import type { Locator, Page } from '@playwright/test';

/** After this time the app takes a tap on what has come up under a finger. */
const SEEN_MS = 1200;
const SAME_PLACE = 30;

const lastTaps = new WeakMap<Page, { x: number; y: number }>();

/** Gives the middle of a control once a person would tap it: it stands still and has been seen. */
async function aim(control: Locator) {
  const page = control.page();
  await control.hover({ trial: true });
  const box = await control.boundingBox();
  if (!box) throw new Error('The control has gone');
  const place = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const last = lastTaps.get(page);
  if (last && Math.hypot(place.x - last.x, place.y - last.y) < SAME_PLACE) {
    await page.waitForTimeout(SEEN_MS);
  }
  lastTaps.set(page, place);
  return place;
}

/** Taps as people do, who look first at what has come up where they tapped before. */
export async function tap(control: Locator) {
  await aim(control);
  await control.tap();
}

/** Taps again `gap` milliseconds after the first time, whatever lies there by then. */
export async function tapTwice(control: Locator, gap: number) {
  const place = await aim(control);
  const page = control.page();
  // The page's own way to tap waits for a busy machine, and the second tap would come too late.
  const finger = await page.context().newCDPSession(page);
  const press = () =>
    Promise.all([
      finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place] }),
      finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    ]);
  const first = press();
  await setTimeout(gap);
  await Promise.all([first, press()]);
}
