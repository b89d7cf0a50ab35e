/*
 * Checks the way from the texts of a field to the calls that report them: TypingMonitor turns
 * changes into pauses, rewrites and abandoned fields, and pushTypingEvents gathers events into
 * batches. Fake timers drive both the waits and Date.now, so hours pass at once, and a mock takes
 * the place of the network call.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TypingEvent } from '../../../contract/assistant';
import { replaceRatio, TypingMonitor } from './TypingMonitor';

/**
 * vi.mock is moved above the imports, so the mock it hands out must be hoisted too.
 */
const sent = vi.hoisted(() => vi.fn(async (_path: string, _options: { body: object }) => null));
vi.mock('../../core/net/client', () => ({ request: sent }));

const onEvent = vi.fn();
const onPauseHint = vi.fn();
let monitor: TypingMonitor;

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  monitor = new TypingMonitor('chat', { onEvent, onPauseHint });
});
afterEach(() => vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
const event = (kind: string, duration_ms: number, chars_before: number, chars_after: number) => ({
  kind,
  duration_ms,
  chars_before,
  chars_after,
  source: 'chat',
});
const events = () => onEvent.mock.calls.map(([told]) => told);

test('a pause is answered in time, once, and told when it is over', async () => {
  monitor.onChange('abc');
  await pass(5);
  // The same text again changes nothing, so the 8 s still count from the first change.
  monitor.onChange('abc');
  await pass(2.9);
  expect(onPauseHint).not.toHaveBeenCalled();
  await pass(1.1);
  expect(onPauseHint).toHaveBeenCalledOnce();
  expect(events()).toEqual([]);
  monitor.onChange('abcd');
  expect(events()).toEqual([event('pause', 9000, 3, 3)]);
  await pass(7200);
  expect(onPauseHint).toHaveBeenCalledTimes(2);
  monitor.notifySent();
  // The pause lasted two hours but is told as one, the longest that is reported.
  expect(events()[1]).toEqual(event('pause', 3_600_000, 4, 4));

  monitor.onChange('abc');
  await pass(5);
  monitor.notifySent();
  await pass(60);
  expect(events()).toHaveLength(2);
  expect(onPauseHint).toHaveBeenCalledTimes(2);
});

test('only what replaces much of the text is a rewrite', () => {
  // 火锅 to 面 keeps 4 of 6 characters, a ratio of 0.33 and under the limit of 0.4; abcdef to abc
  // keeps 3 of 6, which makes 0.5 and the one rewrite.
  for (const text of ['今天吃了火锅', '今天吃了面', '', 'abcdef', 'abcde', 'abcdef', 'abc']) {
    monitor.onChange(text);
  }
  expect(events()).toEqual([event('rewrite', 0, 6, 3)]);
  expect(replaceRatio('aaa', 'aa')).toBeCloseTo(1 / 3);
  expect(replaceRatio('', '')).toBe(1);
});

test('a field that is emptied and left is given up, unless more is typed', async () => {
  const clear = () => {
    monitor.onChange('hello');
    monitor.onChange('');
  };
  for (const cancel of [
    () => monitor.onChange('h'),
    () => monitor.notifySent(),
    () => monitor.reset(),
  ]) {
    clear();
    await pass(29);
    cancel();
    // Otherwise the h would stay in the field, and the next hello, 60 s later, would tell of a
    // pause.
    monitor.reset();
    await pass(60);
  }
  expect(events()).toEqual([]);
  clear();
  await pass(30);
  expect(events()).toEqual([event('abandon', 0, 5, 0)]);
});

test('events travel together, and those of a failed call are let go', async () => {
  const { pushTypingEvents } = await import('./service');
  const push = (count: number) =>
    pushTypingEvents(Array<TypingEvent>(count).fill(event('pause', 9000, 3, 3) as TypingEvent));
  const sizes = () =>
    sent.mock.calls.map(([, { body }]) => (body as { events: TypingEvent[] }).events.length);
  push(0);
  push(9);
  await pass(29);
  expect(sizes()).toEqual([]);
  sent.mockRejectedValueOnce(new Error('offline'));
  push(1);
  // Lets the failed call settle, since no other is sent while one is under way.
  await pass(0);
  expect(sizes()).toEqual([10]);
  // One call takes 50 at most; the other 10 wait for the next 30 s to pass.
  push(60);
  await pass(29);
  expect(sizes()).toEqual([10, 50]);
  await pass(1);
  expect(sizes()).toEqual([10, 50, 10]);
  push(1);
  await pass(30);
  expect(sizes()).toEqual([10, 50, 10, 1]);
});
