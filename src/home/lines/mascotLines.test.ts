/*
 * Pins which line a day gets, when each opening scene applies and how long a line may be.
 */
import { afterEach, expect, test } from 'vitest';
import { setLocale } from '../../i18n/i18n';
import { enterScene, LINES, pickLine } from './mascotLines';

// The locale outlasts a test, so it is put back to Chinese.
afterEach(() => setLocale('zh'));

// The index follows from the hash and the number of lines, so adding a line to a scene can move
// it.
test.each([
  ['unknown', '2026-01-05', 4],
  ['enter_day', '2026-03-14', 4],
  ['pending_todo', '2026-12-17', 1],
] as const)('%s has its line of the day in either language', (scene, day, index) => {
  expect(pickLine(scene, day)).toBe(LINES[scene][index]?.[0]);
  setLocale('en');
  expect(pickLine(scene, day)).toBe(LINES[scene][index]?.[1]);
});

test.each([
  ['2026-05-01T23:00+08:00', 'enter_month_start'],
  ['2026-05-02T21:59+08:00', 'enter_day'],
  ['2026-05-02T22:00+08:00', 'enter_night'],
  ['2026-05-03T03:00+08:00', 'enter_day'],
])('opening the app at %s is %s', (time, scene) => {
  expect(enterScene(new Date(time))).toBe(scene);
});

test('every line fits its place', () => {
  for (const [zh, en] of Object.values(LINES).flat()) {
    // Up to 27 characters and the closing mark make 28.
    expect(zh).toMatch(/^.{1,27}[。？]$/);
    expect(en.length, en).toBeLessThanOrEqual(93);
  }
});
