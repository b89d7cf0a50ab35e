/*
 * Plays visits under fake time and checks the totals that the presence counter sends. Before each
 * test the clock is set and the modules are loaded anew, so that no count, page or running clock
 * is left from the test before. `pass` moves the time on and runs the timers due, and `lastReport`
 * reads the body of the newest request.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const sent = vi.hoisted(() => vi.fn(async (_path: string, _options: { body: object }) => null));
vi.mock('../net/client', () => ({ request: sent }));

const SECOND = 1000;
const MINUTE = 60 * SECOND;

let presence: typeof import('./presence');

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const lastReport = () => sent.mock.lastCall?.[1].body;

beforeEach(async () => {
  // Comes before the import below, because the module reads its day as it loads.
  vi.useFakeTimers({ now: new Date('2026-03-05T10:00+08:00') });
  vi.resetModules();
  sent.mockClear();
  presence = await import('./presence');
});
afterEach(() => vi.useRealTimers());

test('a visit is reported with its time, its main page and its idle share', async () => {
  // No clock runs yet: the page is only remembered, and its time begins with the start below.
  await presence.notePresencePage('home');
  await presence.presenceStart();
  await pass(10 * SECOND);
  await presence.notePresencePage('records');
  await presence.notePresenceTyping(true);
  await pass(5 * SECOND);
  await presence.presencePause();
  expect(sent.mock.lastCall?.[0]).toBe('POST /profile/day');
  expect(lastReport()).toEqual({
    day: '2026-03-05',
    foreground_sec: 15,
    sessions: 1,
    // Idle begins 1.5 s after each activity: 8.5 s and 3.5 s.
    idle_ratio: 0.8,
    typing_sec: 5,
    top_page: 'home',
  });
});

test('a session ends with half an hour away, and the day survives a restart', async () => {
  const visit = async (away: number) => {
    await pass(away);
    await presence.presenceStart();
    await pass(MINUTE);
    await presence.presencePause();
  };
  await visit(0);
  await visit(10 * MINUTE);
  expect(lastReport()).toMatchObject({ foreground_sec: 120, sessions: 1 });
  const stored = await (await import('../store/keyValue')).keyValue.getItem(
    'tbk.presence.2026-03-05',
  );
  vi.resetModules();
  // The record is carried over by hand before the first visit, since the module reads it only
  // once.
  await (await import('../store/keyValue')).keyValue.setItem(
    'tbk.presence.2026-03-05',
    `${stored}`,
  );
  presence = await import('./presence');
  // Exactly 30 minutes after the stored `lastEnd` is enough for a new session: 120 + 60 s, 1 + 1
  // sessions.
  await visit(30 * MINUTE);
  expect(lastReport()).toMatchObject({ foreground_sec: 180, sessions: 2 });
});

test('what runs over midnight is divided between the days', async () => {
  vi.setSystemTime(new Date('2026-03-05T23:58+08:00'));
  await presence.presenceStart();
  await pass(3 * MINUTE);
  sent.mockClear();
  // The day turns at this call, at 00:01, so all 180 s go to the old day.
  await presence.notePresencePage('stats');
  expect(lastReport()).toMatchObject({ day: '2026-03-05', foreground_sec: 180, sessions: 1 });
  const { keyValue } = await import('../store/keyValue');
  expect(await keyValue.getItem('tbk.presence.2026-03-05')).toBeNull();
  await pass(MINUTE);
  await presence.presencePause();
  // The session stays with the day on which it began.
  expect(lastReport()).toMatchObject({ day: '2026-03-06', foreground_sec: 60, sessions: 0 });
});

test('nothing is counted in the background, and a glance is not reported', async () => {
  await presence.notePresenceTyping(true);
  await pass(MINUTE);
  await presence.presenceStart();
  await pass(400);
  await presence.presencePause();
  expect(sent).not.toHaveBeenCalled();
  // The timer fires after 5 minutes in the background too, but 0.4 s still rounds to 0.
  await pass(6 * MINUTE);
  expect(sent).not.toHaveBeenCalled();
});
