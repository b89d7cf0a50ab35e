import type { ExitReason, NativeMetrics } from './telemetry';

/** Which browser and system the app runs on. */
export function deviceModel() {
  const agent = navigator.userAgent;
  // Most browsers also carry the names of those they descend from, so the last ones come first.
  const brand = ['Edg', 'Firefox', 'Chrome', 'Safari'].find((name) => agent.includes(`${name}/`));
  const version = agent.match(new RegExp(`(?:Version|${brand})/([\\d.]+)`))?.[1];
  return { brand: brand ?? '', model: navigator.platform, os: 'web', osVersion: version ?? '' };
}

/** All formatters of a browser go by one locale; the one for dates takes far longer to set up. */
export const dateLocale = () => new Intl.PluralRules().resolvedOptions().locale;

export async function nativeMetrics(): Promise<NativeMetrics> {
  const [firstPaint] = performance.getEntriesByName('first-contentful-paint');
  return {
    cpuCores: navigator.hardwareConcurrency,
    ...(firstPaint && { coldStartMs: firstPaint.startTime }),
  };
}

/** How the device is connected, "wifi" for instance; undefined when that can't be told. */
export async function networkType(): Promise<string | undefined> {
  const { connection } = navigator as Navigator & { connection?: { type?: string } };
  return connection?.type === 'cellular' ? 'mobile' : connection?.type;
}

/** A browser keeps no record of how its pages ended. */
export async function exitReasons(): Promise<ExitReason[]> {
  return [];
}

/** Calls back for each error that no code caught. */
export function onUncaughtError(callback: (error: unknown) => void) {
  window.addEventListener('error', ({ error }) => {
    // Notices of the browser come without an error.
    if (error) callback(error);
  });
}
