/*
 * Sends the day's telemetry in four parts, one after another: the device with its timings, page
 * views, steps on the user's way, and ends of the process. Page views go out as totals of the day,
 * steps only as what was added since the last report the server accepted, and process ends by a
 * stored time mark. A flag in memory keeps two flushes from overlapping.
 */
import { exitReasons, networkType } from '../../platform/telemetry';
import { BUNDLE_VERSION } from '../net/client';
import { keyValue } from '../store/keyValue';
import { appVersion, deviceInfo, hardwareInfo, readMetrics, within } from './device';
import {
  getInstallId,
  LONGEST_MS,
  longestInfer,
  type PathCounters,
  pageViews,
  pathCounters,
  scriptBoot,
  starts,
  today,
} from './records';
import { reportCrash, send } from './reports';
import { netRegionEnabled, whileTelemetryOn } from './switches';

let flushing = false;

/** Sends what was counted today; does nothing while an earlier flush is under way. */
export async function flushTelemetry(): Promise<void> {
  if (flushing) return;
  flushing = true;
  // Taken once, so that the parts agree on the day even when the flush runs past midnight.
  const day = today();
  // Each on its own: what fails in one keeps nothing back in the others.
  for (const sendPart of [sendDevice, sendPages, sendPath, sendExits]) {
    await whileTelemetryOn(() => sendPart(day));
  }
  flushing = false;
}

async function sendDevice(day: string) {
  const [sessions, boot, infer] = await Promise.all([
    starts.read(),
    scriptBoot.read(),
    longestInfer.read(),
  ]);
  // A mark left from another day, or outside 1 to `LONGEST_MS`, is sent as null.
  const msOf = (mark: { day: string; ms: number }) =>
    (mark.day === day && within(mark.ms, 1, LONGEST_MS)) || null;
  // Has to come before the report is built: it sets `appVersion`, which is read below.
  const metrics = await readMetrics();
  await send('POST /telemetry/device', {
    installId: await getInstallId(),
    day,
    appVersion,
    bundleVersion: BUNDLE_VERSION,
    device: { ...deviceInfo(), ...hardwareInfo(metrics) },
    metrics: {
      jsBootMs: msOf(boot),
      modelInferMs: msOf(infer),
      coldStartMs: within(metrics.coldStartMs, 0, LONGEST_MS),
      jankFrames: within(metrics.slowFrames, 0, 1_000_000),
      memPeakMb: within(metrics.memPeakMb, 0, 100_000),
    },
    sessions: sessions.day === day ? Math.min(sessions.n, 500) : 1,
    ...(netRegionEnabled() && (await netRegion())),
  });
}

async function netRegion() {
  const type = (await networkType())?.toLowerCase();
  const known = type === 'wifi' || type === 'mobile' || type === 'other';
  return { netRegion: true, ...(known && { net: { type } }) };
}

async function sendPages(day: string) {
  const views = Object.entries(await pageViews(day).read());
  if (views.length === 0) return;
  await send('POST /telemetry/usage', {
    installId: await getInstallId(),
    day,
    pages: views.slice(0, 30).map(([page, count]) => ({ page, views: count })),
  });
}

/** What was counted since the server last took the counts in. */
function increases({ s, ...counts }: PathCounters) {
  // With 5 counted under a key and 3 in `s`, 2 are sent; a key without news drops out.
  const items = <Kind extends string>(kind: Kind, part: keyof typeof counts) =>
    Object.entries(counts[part])
      .map(([k, count]) => ({ kind, k, n: count - (s[part][k] ?? 0) }))
      .filter(({ n }) => n > 0);
  return [...items('entrance', 'e'), ...items('tap', 't'), ...items('funnel', 'f')];
}

async function sendPath(day: string) {
  const stored = pathCounters(day);
  const { s, ...sent } = await stored.read();
  const items = increases({ s, ...sent });
  if (items.length === 0) return;
  const reply = await send('POST /telemetry/path', { day, items });
  // Steps counted meanwhile stay for the next flush.
  if (reply?.ok === true) {
    // `s` becomes the counts as they were read before sending, not as they are now. If 5 were sent
    // and a sixth came meanwhile, the next flush sends 1. Without an accepted reply `s` stays, and
    // the same increases go out again.
    await stored.change((now) => ({ ...now, s: sent }));
  }
}

const EXITS_SEEN = 'tbk.tel.exit.seen';

/** Reports each end of the process that the system wrote down since the last time, once. */
async function sendExits() {
  const exits = await exitReasons();
  if (exits.length === 0) return;
  // With no usable mark this is 0, and every exit with a later time counts as fresh.
  const seen = Number(await keyValue.getItem(EXITS_SEEN)) || 0;
  const fresh = exits.filter(({ timestamp }) => timestamp > seen);
  for (const { kind, description, reason, stack } of fresh) {
    await reportCrash({
      kind: kind === 'anr' ? 'anr' : 'native',
      message: description || `上次异常退出（${reason ?? ''}）`,
      stack: stack ?? '',
    });
  }
  // Moves the mark only after the loop, so an error thrown on the way leaves these ends for the
  // next flush. Including `seen` keeps the result finite when nothing is fresh.
  const newest = Math.max(seen, ...fresh.map(({ timestamp }) => timestamp));
  if (newest > seen) await keyValue.setItem(EXITS_SEEN, String(newest));
}
