import { NativeModules, Platform } from 'react-native';

/** What the phone tells about itself; a phone or a build may know only some of it. */
export interface NativeMetrics {
  versionName?: string;
  gpu?: string;
  screenPxW?: number;
  screenPxH?: number;
  densityDpi?: number;
  totalMemMb?: number;
  cpuCores?: number;
  abi?: string;
  isEmu?: boolean;
  appStorageMb?: number;
  coldStartMs?: number;
  slowFrames?: number;
  osRelease?: string;
  installChannel?: string;
  memPeakMb?: number;
}

/** An end of the app's process that the system wrote down. */
export interface ExitReason {
  /** Milliseconds since the epoch. */
  timestamp: number;
  /** "anr" when the app hung; anything else is a crash outside the script. */
  kind: string;
  description?: string | null;
  reason?: string | number | null;
  stack?: string | null;
}

/** Which phone and system the app runs on. */
export function deviceModel() {
  const { Brand, Model, Release } = (Platform as typeof Platform & { OS: 'android' }).constants;
  return { brand: Brand, model: Model, os: 'android', osVersion: Release };
}

/** The locale in which the phone writes dates. */
export const dateLocale = () => new Intl.DateTimeFormat().resolvedOptions().locale;

/** The answer of an operation of the native module; undefined when it is missing or fails. */
async function ask<T>(operation: string): Promise<T | undefined> {
  try {
    return await NativeModules.Telemetry?.[operation]?.();
  } catch {
    return undefined;
  }
}

export async function nativeMetrics(): Promise<NativeMetrics> {
  return (await ask<NativeMetrics>('getMetrics')) ?? {};
}

/** How the phone is connected, "wifi" for instance; undefined when that can't be told. */
export async function networkType(): Promise<string | undefined> {
  return (await ask<{ type?: string }>('getNetworkInfo'))?.type;
}

/** The ends of the app's process that the system still remembers. */
export async function exitReasons(): Promise<ExitReason[]> {
  return (await ask<ExitReason[]>('getExitReasons')) ?? [];
}

/** Calls back for each error that no code caught, before the app's usual answer to it. */
export function onUncaughtError(callback: (error: unknown) => void) {
  const usual = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    callback(error);
    usual?.(error, isFatal);
  });
}
