import type { Locator, Page } from '@playwright/test';

/** From then on the app takes a tap on what has come up under a finger. */
const SEEN_MS = 1200;
const SAME_PLACE = 30;

const lastTaps = new WeakMap<Page, { x: number; y: number }>();

async function centreOf(control: Locator) {
  // Waits until it stands still and nothing lies over it.
  await control.tap({ trial: true });
  const box = await control.boundingBox();
  if (!box) throw new Error('The control has gone');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Taps as people do, who look first at what has come up where they tapped before. */
export async function tap(control: Locator) {
  const page = control.page();
  const place = await centreOf(control);
  const last = lastTaps.get(page);
  if (last && Math.hypot(place.x - last.x, place.y - last.y) < SAME_PLACE) {
    await page.waitForTimeout(SEEN_MS);
  }
  lastTaps.set(page, place);
  await control.tap();
}

/** Taps again `gap` milliseconds after the finger first came down, whatever lies there by then. */
export async function tapTwice(control: Locator, gap: number) {
  const page = control.page();
  const { x, y } = await centreOf(control);
  lastTaps.set(page, { x, y });
  const cameDown = Date.now();
  await page.touchscreen.tap(x, y);
  await page.waitForTimeout(Math.max(0, cameDown + gap - Date.now()));
  await page.touchscreen.tap(x, y);
}
