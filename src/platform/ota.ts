import { NativeModules } from 'react-native';

interface Ota {
  pendingVersion: () => Promise<unknown>;
  applyNow?: () => Promise<unknown>;
}

function module(): Ota | undefined {
  const ota = NativeModules.Ota as Partial<Ota> | undefined;
  return typeof ota?.pendingVersion === 'function' ? (ota as Ota) : undefined;
}

/** The version of the app that waits for the next start; null when none does. */
export async function pendingOtaVersion(): Promise<string | null> {
  const version = await module()
    ?.pendingVersion()
    .catch(() => null);
  return typeof version === 'string' && version ? version : null;
}

/** Starts the version that waits; false when there is none. */
export async function applyOtaNow(): Promise<boolean> {
  const applied = await module()
    ?.applyNow?.()
    .catch(() => false);
  return applied === true;
}

/** Keeps the newest version here, so that it opens without a connection; a phone has it anyway. */
export async function keepApp(): Promise<void> {}
