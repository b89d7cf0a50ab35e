import type { Locator, Page } from '@playwright/test';

/** After this time the app takes a tap on what has come up under a finger. */
const SEEN_MS = 1200;
const SAME_PLACE = 30;

const lastTaps = new WeakMap<Page, { x: number; y: number }>();

/** Gives the middle of a control, once a person would tap it: it stands still and has been seen. */
async function aim(control: Locator) {
  const page = control.page();
  await control.tap({ trial: true });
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

/** Taps again `gap` milliseconds after the finger first came down, whatever lies there by then. */
export async function tapTwice(control: Locator, gap: number) {
  const { x, y } = await aim(control);
  const page = control.page();
  const cameDown = Date.now();
  await page.touchscreen.tap(x, y);
  await page.waitForTimeout(Math.max(0, cameDown + gap - Date.now()));
  await page.touchscreen.tap(x, y);
}
