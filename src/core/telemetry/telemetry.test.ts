/*
 * Runs the telemetry modules together, with the network client and the platform layer replaced,
 * and checks which reports go out and what stays stored. `start` loads the modules anew over given
 * stored values, a test then counts or reports through the functions it returns, and `bodies`
 * gives what was sent to one path, in the order of the calls. The record of requests and the error
 * callbacks outlive a start, so they are cleared before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const { sent, phone } = vi.hoisted(() => ({
  sent: vi.fn(async (_path: string, _options: { body: unknown }): Promise<unknown> => null),
  phone: {
    exitReasons: vi.fn(async (): Promise<object[]> => []),
    networkType: vi.fn(async (): Promise<string | undefined> => undefined),
    uncaught: [] as ((error: unknown) => void)[],
  },
}));
vi.mock('../net/client', () => ({
  // What `sent` resolves to becomes the reply's data, so a test decides there whether the server
  // confirms a report.
  call: async (...given: Parameters<typeof sent>) => ({ data: await sent(...given) }),
  BUNDLE_VERSION: 'bundle',
  onServerFailure: vi.fn(),
}));
vi.mock('../../platform/telemetry', () => ({
  ...phone,
  deviceModel: () => ({ brand: 'B', model: 'M', os: 'android', osVersion: '15' }),
  dateLocale: () => 'zh-CN',
  // The day's report is expected to turn 7900 MB into 8 GB and to leave out 900 cores as
  // undefined.
  nativeMetrics: async () => ({
    versionName: '1.2',
    totalMemMb: 7900,
    cpuCores: 900,
    slowFrames: 3,
  }),
  onUncaughtError: (callback: (error: unknown) => void) => phone.uncaught.push(callback),
}));

/** The modules as a fresh start of the app has them, over what the phone's store holds. */
async function start(stored: Record<string, string> = {}) {
  vi.resetModules();
  const { keyValue } = await import('../store/keyValue');
  // Filled through the same fresh `keyValue` that the modules below will use, before they can read
  // it.
  for (const [key, value] of Object.entries(stored)) await keyValue.setItem(key, value);
  return {
    keyValue,
    ...(await import('./switches')),
    ...(await import('./counting')),
    ...(await import('./reports')),
    ...(await import('./flush')),
    ...(await import('./records')),
  };
}

const bodies = (path: string) =>
  sent.mock.calls.filter(([to]) => to === `POST /telemetry/${path}`).map(([, { body }]) => body);

beforeEach(() => {
  sent.mockReset().mockResolvedValue(null);
  phone.uncaught.length = 0;
});

test('a refusal holds from the first moment of a start', async () => {
  const app = await start({ 'tbk.tel.on': '0' });
  app.installCrashReporter();
  // The switch hasn't been read yet, so the step has to wait for the stored answer by itself.
  phone.uncaught[0]?.(new Error('early'));
  await Promise.all([
    app.markAppStart(),
    app.notePage('home'),
    app.reportSettings({ changed: false }),
  ]);
  await app.flushTelemetry();
  expect(sent).not.toHaveBeenCalled();
  // Not even an installation id was made, since that happens inside a step that never ran.
  expect(await app.keyValue.getAllKeys()).toEqual(['tbk.tel.on']);
});

test('switching off in the middle of a flush stops what would follow', async () => {
  const app = await start();
  await app.notePage('home');
  // The refusal comes while the first request is under way; `send` asks the switch again for each
  // later report.
  sent.mockImplementationOnce(() => app.setTelemetryEnabled(false));
  await app.flushTelemetry();
  expect(sent).toHaveBeenCalledTimes(1);
  expect(await app.keyValue.getItem('tbk.tel.last.page')).toBeNull();
});

test('the day is reported with its starts, facts that make sense and valid pages', async () => {
  const app = await start({ 'tbk.tel.sessions': '{"day":"2020-01-01","n":7}' });
  phone.networkType.mockResolvedValueOnce('WIFI');
  // The longer of the two runs is told, in whole milliseconds: 80.
  await Promise.all([app.markAppStart(), app.noteModelInfer(80.4), app.noteModelInfer(30)]);
  // `Home` has a capital and `x` is too short for `NAME`, so neither is counted.
  await Promise.all(['home', 'home', 'Home', 'x', 'stats'].map(app.notePage));
  // Two flushes at once must still give one report of each kind.
  await Promise.all([app.flushTelemetry(), app.flushTelemetry()]);
  expect(bodies('device')).toMatchObject([
    {
      installId: await app.getInstallId(),
      appVersion: '1.2',
      bundleVersion: 'bundle',
      sessions: 1,
      device: { brand: 'B', memGb: 8, cpuCores: undefined },
      metrics: { jsBootMs: null, modelInferMs: 80, jankFrames: 3 },
      netRegion: true,
      net: { type: 'wifi' },
    },
  ]);
  expect(bodies('usage')).toMatchObject([
    {
      pages: [
        { page: 'home', views: 2 },
        { page: 'stats', views: 1 },
      ],
    },
  ]);
});

test('counts made at the same moment are kept, and sent until the server has taken them in', async () => {
  const app = await start();
  const talk = () =>
    Promise.all([
      app.noteEntrance('home_voice'),
      app.noteFunnel('talk_start'),
      app.noteTap('home', 'talk'),
    ]);
  const itemsOf = (n: number) => [
    { kind: 'entrance', k: 'home_voice', n },
    { kind: 'tap', k: 'home.talk', n },
    { kind: 'funnel', k: 'talk_start', n },
  ];
  // Two rounds at once must give 2 for each name; a lost update would leave 1.
  await Promise.all([talk(), talk()]);
  // The reply is null and confirms nothing, so these 2 go out again with the next round, as 3.
  await app.flushTelemetry();
  await talk();
  sent.mockImplementation(async (path) => {
    // Another round is counted while the 3 are under way. The reply settles just those 3, so the
    // next flush sends 1 and the one after it sends nothing.
    if (path === 'POST /telemetry/path') await talk();
    return { ok: true };
  });
  await app.flushTelemetry();
  sent.mockResolvedValue({ ok: true });
  await app.flushTelemetry();
  await app.flushTelemetry();
  expect(bodies('path').map((body) => (body as { items: unknown }).items)).toEqual([
    itemsOf(2),
    itemsOf(3),
    itemsOf(1),
  ]);
});

test('each recorded end of the process is reported once', async () => {
  // The end at 100 counts as seen, so only those at 300 and 200 are reported.
  const app = await start({ 'tbk.tel.exit.seen': '100', 'tbk.tel.last.page': 'stats' });
  phone.exitReasons.mockResolvedValue([
    { timestamp: 300, kind: 'anr', description: 'Input timed out', stack: 'main' },
    { timestamp: 100, kind: 'crash' },
    { timestamp: 200, kind: 'signal', reason: 11, description: null, stack: null },
  ]);
  await app.flushTelemetry();
  await app.flushTelemetry();
  expect(bodies('crash')).toMatchObject([
    {
      kind: 'anr',
      message: 'Input timed out',
      stack: 'main',
      lastPage: 'stats',
      appVersion: '1.2',
    },
    { kind: 'native', message: '上次异常退出（11）', stack: '' },
  ]);
  // The newest time is kept, not that of the end reported last: with 200, the one at 300 would go
  // out again.
  expect(await app.keyValue.getItem('tbk.tel.exit.seen')).toBe('300');
});

test('reports that go out at once are cut to size and say what is unknown', async () => {
  const app = await start();
  app.installCrashReporter();
  app.installCrashReporter();
  phone.uncaught[0]?.(new Error('x'.repeat(300)));
  await app.noteNavMiss('  去 \n 那个地方 ');
  // One character is left after trimming, fewer than the 2 needed, so nothing is sent.
  await app.noteNavMiss(' 去 ');
  // `pin_lock` isn't given and becomes 2 for unknown, as distinct from 0 for off.
  await app.reportSettings({ sound: true, haptics: false, theme: 'dark', changed: true });
  const { onServerFailure } = await import('../net/client');
  const failure = { kind: 'api', k: 'api.records', code: 500 } as const;
  await vi.mocked(onServerFailure).mock.lastCall?.[0]([failure]);
  // `reportError` returns before its report is out, so the test has to wait for it.
  await vi.waitFor(() => expect(bodies('crash')).toHaveLength(1));
  expect(bodies('failure')).toMatchObject([{ items: [failure] }]);
  expect(bodies('crash')).toMatchObject([{ kind: 'js', message: 'x'.repeat(200) }]);
  expect(bodies('navmiss')).toEqual([{ t: '去 那个地方' }]);
  expect(bodies('settings')).toMatchObject([
    { s: { sound: 1, haptics: 0, pin_lock: 2, quiet_start: null, theme: 'dark' }, changed: 1 },
  ]);
});
