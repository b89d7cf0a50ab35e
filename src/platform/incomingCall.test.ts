/*
 * Runs the browser's calls on a fake clock and plays a page reload by resetting the modules and
 * carrying the stored list over.
 */
import { expect, test, vi } from 'vitest';

const call = (id: number) => ({ id, title: `第 ${id} 件`, body: '', dueAt: 0 });

const ARMED = 'tbk.call.browser';
const store = async () => (await import('../core/store/keyValue')).keyValue;

/** The page after it was loaded, which ended the one before. */
async function load() {
  // Otherwise the old module's timer would go on looking at the list beside the new one.
  vi.clearAllTimers();
  const armed = (await (await store()).getItem(ARMED)) ?? '[]';
  vi.resetModules();
  await (await store()).setItem(ARMED, armed);
  return import('./incomingCall.web');
}

test('calls ring at their time, one after the other, also after a reload but never late', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const before = await load();
  const at = Date.now() + 60_000;
  for (const id of [1, 2, 3, 4]) await before.armCall(call(id), at);
  // The same id replaces the earlier entry, so call 4 no longer rings with 2 and 3.
  await before.armCall(call(4), at + 600_000);
  await before.disarmCall(1);

  const page = await load();
  await vi.advanceTimersByTimeAsync(50_000);
  expect(page.shownCall()).toBeNull();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(page.shownCall()).toEqual(call(2));
  page.endShownCall();
  expect(page.shownCall()).toEqual(call(3));
  page.endShownCall();
  expect(page.shownCall()).toBeNull();

  // Call 4 was due at 600 s and it is now 1,200 s, far past the 120 s allowed.
  vi.setSystemTime(at + 1_200_000);
  const late = await load();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(late.shownCall()).toBeNull();
  vi.useRealTimers();
});
