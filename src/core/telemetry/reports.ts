import type { BodyOf, CallName, ReplyOf } from '../../../contract/calls';
import { onUncaughtError } from '../../platform/telemetry';
import { BUNDLE_VERSION, call, type FailureItem, onServerFailure } from '../net/client';
import { appVersion, deviceInfo } from './device';
import { getInstallId, lastPageHint, today } from './records';
import { whileTelemetryOn } from './switches';

/** Sends one report and gives the reply's data; undefined when it is refused, lost or switched off. */
export function send<Name extends Extract<CallName, `POST /telemetry/${string}`>>(
  name: Name,
  body: BodyOf<Name>,
): Promise<ReplyOf<Name> | undefined> {
  return whileTelemetryOn(async () => (await call(name, { body })).data as ReplyOf<Name>);
}

interface Crash {
  kind: 'js' | 'native' | 'anr';
  message: string;
  stack: string;
}

export async function reportCrash({ kind, message, stack }: Crash): Promise<void> {
  await whileTelemetryOn(async () =>
    send('POST /telemetry/crash', {
      installId: await getInstallId(),
      kind,
      message: message.slice(0, 200),
      stack,
      appVersion,
      bundleVersion: BUNDLE_VERSION,
      lastPage: await lastPageHint(),
      device: deviceInfo(),
    }),
  );
}

let watching = false;

/** Reports from now on every error that no code catches and every call that the server fails. */
export function installCrashReporter() {
  if (watching) return;
  watching = true;
  onServerFailure(reportFailures);
  onUncaughtError(reportError);
}

/** Reports an error after which a part of the app no longer works. */
export function reportError(error: unknown): void {
  // Inside the step, since anything can be thrown, also what can't be read like an error.
  void whileTelemetryOn(async () => {
    const { message, stack } = Object(error);
    await reportCrash({
      kind: 'js',
      message: String(message || error || 'unknown'),
      stack: String(stack ?? '').slice(0, 8_000),
    });
  });
}

const SWITCHES = [
  'sound',
  'haptics',
  'push_repay',
  'push_assign',
  'push_partner',
  'call_reminder',
  'cloud_parse',
  'hide_amount',
  'pin_lock',
] as const;

/** The user's settings, as far as the caller knows them. */
export interface SettingsReport extends Partial<Record<(typeof SWITCHES)[number], boolean>> {
  quiet_start?: string | null;
  quiet_end?: string | null;
  theme?: string | null;
  /** Whether the user has just changed one of them. */
  changed: boolean;
}

export async function reportSettings(report: SettingsReport): Promise<void> {
  const { changed, quiet_start = null, quiet_end = null, theme = null } = report;
  const switches = SWITCHES.map((name) => [name, onOffUnknown(report[name])]);
  await send('POST /telemetry/settings', {
    day: today(),
    s: { ...Object.fromEntries(switches), quiet_start, quiet_end, theme },
    changed: changed ? 1 : 0,
  });
}

function onOffUnknown(value: boolean | undefined): 0 | 1 | 2 {
  if (value === undefined) return 2;
  return value ? 1 : 0;
}

/** Reports a saying that sounded like a wish to go somewhere and led nowhere. */
export async function noteNavMiss(text: string): Promise<void> {
  const said = text.replace(/\s+/g, ' ').trim().slice(0, 40);
  if (said.length >= 2) await send('POST /telemetry/navmiss', { t: said });
}

/** Reports calls that the server failed to answer. */
export async function reportFailures(items: FailureItem[]): Promise<void> {
  if (items.length === 0) return;
  await send('POST /telemetry/failure', { day: today(), items: items.slice(0, 40) });
}
