/*
 * Checks which answers timeAlone takes as nothing but a day or a clock time, and which it turns
 * down with null. The fixed NOW keeps relative days the same on each run.
 */
import { expect, test } from 'vitest';
import { timeAlone } from './timeAlone';

/** A Thursday. */
const NOW = new Date('2026-03-05T15:30:00+08:00');

test.each([
  ['8点', '08:00', true],
  ['晚上8点半吧', '20:30', false],
  ['那就20:15', '20:15', false],
  ['后天晚上8点吧', '2026-03-07 20:00', false],
  ['明早七点', '2026-03-06 07:00', false],
  ['周日下午三点提醒我', '2026-03-08 15:00', false],
  ['明天', '2026-03-06', false],
  ['8pm please', '20:00', false],
  ['at 8', '08:00', true],
  ['tomorrow at 7:30 am', '2026-03-06 07:30', false],
  ['8 in the evening on Sunday', '2026-03-08 20:00', false],
])('"%s" is nothing but a time', (answer, told, isHalfOpen) => {
  const time = timeAlone(answer, NOW);
  expect([time?.day, time?.clock].filter(Boolean).join(' ')).toBe(told);
  expect(time?.isHalfOpen).toBe(isHalfOpen);
});

// A bare 8 or 55 may be a sum, while 8点 and "at 8" above do name a time.
test.each([
  ...['晚上八点提醒我吃药', '晚上8点打车花了50', '好的', '55', '明天去买菜', '早一点', ''],
  ...['dinner at 8', 'taxi 8', '8', 'ok', 'tomorrow we go to the zoo'],
])('"%s" says something else', (answer) => {
  expect(timeAlone(answer, NOW)).toBeNull();
});
