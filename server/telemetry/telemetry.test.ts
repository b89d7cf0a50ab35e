/*
 * Sends telemetry, presence and device key calls to a whole test server, then reads the tables,
 * because the replies say little about what was stored. Each test starts a server of its own on a
 * database in memory, so no rows pass from one test to another. A call without a token comes from
 * a stranger, and signUp gives the id and token that make it a user's.
 */
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';
import { addEventReport } from './reports.ts';

const day = '2026-03-05';
const installId = 'tbk-12345678';

test('reports come with or without a user, and those of one day replace each other', async () => {
  const { call, services, signUp } = await startTestApp();
  const { id, token } = signUp();
  const report = (sessions: number, as?: string) =>
    call('POST', '/telemetry/device', { installId, day, sessions }, as);
  expect((await report(1)).code).toBe(0);
  expect((await report(2, token)).code).toBe(0);
  // This token came from no signUp, yet the report is taken with code 0 like one without a token.
  expect((await report(3, 'dead')).code).toBe(0);
  await report(4, token);
  // Four reports on one install and day leave one row, with the sessions and the user of the last.
  expect(services.db.all('SELECT user_id, report FROM daily_reports')).toEqual([
    { user_id: id, report: '{"sessions":4}' },
  ]);
  expect((await call('POST', '/telemetry/device', { installId: '../x', day })).code).toBe(400);
  // This day has the right shape but isn't in the calendar, so checking the pattern alone would
  // let it through.
  expect((await call('POST', '/telemetry/usage', { installId, day: '2026-02-30' })).code).toBe(400);
  const crash = { installId, kind: 'anr', stack: 'x'.repeat(200_000) };
  // A crash may carry a stack of 200,000 characters, while a tenth of that is too much for a
  // navmiss.
  expect((await call('POST', '/telemetry/crash', crash)).code).toBe(0);
  expect((await call('POST', '/telemetry/navmiss', { t: 'x'.repeat(20_000) })).code).toBe(413);
});

test('strangers can fill no disk with reports, nor push out those of users', async () => {
  const { call, services, signUp } = await startTestApp();
  const { id, token } = signUp();
  const crash = { installId, kind: 'js', stack: 'at home' };
  await call('POST', '/telemetry/crash', crash, token);
  // Goes past the HTTP layer to store 2100 strangers' reports quickly. Of these 2000 stay, and the
  // user's report stays too although it is the oldest.
  for (let i = 0; i < 2100; i += 1) addEventReport(services.db, undefined, 'crash', { i });
  expect(
    services.db.all('SELECT user_id, count(*) AS count FROM event_reports GROUP BY user_id'),
  ).toEqual([
    { user_id: null, count: 2000 },
    { user_id: id, count: 1 },
  ]);
  // The long text is in the message here and not in the stack, and that is refused.
  const huge = { ...crash, message: 'x'.repeat(20_000) };
  expect((await call('POST', '/telemetry/crash', huge)).code).toBe(413);
});

test('path steps add up, apart for each user', async () => {
  const { call, services, signUp } = await startTestApp();
  const { token } = signUp();
  const items = [{ kind: 'tap', k: 'home.talk', n: 2 }];
  // Two calls of a stranger with n 2 add up to 4, while the user's single call keeps its own row
  // of 2.
  for (const as of [undefined, undefined, token]) {
    const reply = await call('POST', '/telemetry/path', { day, items }, as);
    expect(reply.data).toEqual({ ok: true });
  }
  expect(services.db.all('SELECT count FROM path_counts ORDER BY count')).toEqual([
    { count: 2 },
    { count: 4 },
  ]);
});

test('a day of presence only grows, and nobody signed in means nothing is kept', async () => {
  const { call, services, signUp } = await startTestApp();
  const { id, token } = signUp();
  // Whoever names somebody else reports for themselves all the same.
  const user_id = signUp().id;
  const rest = { day, sessions: 1, idle_ratio: 0.125, typing_sec: 0, top_page: '', user_id };
  const report = (seconds: number, as?: string) =>
    call('POST', '/profile/day', { ...rest, foreground_sec: seconds }, as);
  expect((await report(500)).code).toBe(401);
  for (const seconds of [60, 300, 120]) await report(seconds, token);
  // The largest of 60, 300 and 120 stays, whatever came last. The row belongs to the holder of the
  // token and not to the user_id in the body, and the refused call left none.
  expect(services.db.all('SELECT user_id, foreground_sec FROM presence_days')).toEqual([
    { user_id: id, foreground_sec: 300 },
  ]);
});

test('a phone has one key, whoever is signed in on it', async () => {
  const { call, services, signUp } = await startTestApp();
  const key = { device_id: 'ab'.repeat(32), pub: 'first', tier: 'software' };
  // Both calls sign up a new user, so the second key replaces one that another account sent for
  // the same device_id.
  await call('POST', '/device/keys', key, signUp().token);
  await call('POST', '/device/keys', { ...key, pub: 'second', tier: 'tee' }, signUp().token);
  expect(services.db.all('SELECT public_key, tier FROM device_keys')).toEqual([
    { public_key: 'second', tier: 'tee' },
  ]);
});
