/*
 * Pins the quick times at fixed moments in +08:00. Tomorrow crosses the end of the year, and next
 * week is the coming Monday, seen from Monday the 21st as well as from Sunday the 27th.
 */
import { expect, it } from 'vitest';
import { quickTime, quickTimes } from './quickTime';

it.each([
  ['tonight', '2026-12-23 19:59', '2026-12-23 20:00'],
  ['tomorrow', '2026-12-31 10:00', '2027-01-01 09:00'],
  ['nextWeek', '2026-12-21 10:00', '2026-12-28 09:00'],
  ['nextWeek', '2026-12-27 10:00', '2026-12-28 09:00'],
] as const)('%s said at %s means %s', (kind, now, time) => {
  expect(quickTime(kind, new Date(`${now}+08:00`))).toBe(time);
});

it('tonight is offered until it has come', () => {
  const at = (time: string) => quickTimes(new Date(`2026-12-23T${time}+08:00`));
  expect([at('19:59')[0], at('20:00')[0]]).toEqual(['tonight', 'tomorrow']);
});
