import { expect, it } from 'vitest';
import { quickTime } from './quickTime';

it.each([
  ['tonight', '2026-12-23 21:30', '2026-12-23 20:00'],
  ['tomorrow', '2026-12-31 10:00', '2027-01-01 09:00'],
  ['nextWeek', '2026-12-21 10:00', '2026-12-28 09:00'],
  ['nextWeek', '2026-12-27 10:00', '2026-12-28 09:00'],
] as const)('%s said at %s means %s', (kind, now, time) => {
  expect(quickTime(kind, new Date(`${now}+08:00`))).toBe(time);
});
