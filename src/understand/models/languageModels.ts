import type { ModelManifest } from '../../../contract/assistant';
import { type ModelUpdate, modelUpdate, onModelDownload } from '../../platform/modelUpdate';
import type { InstalledModel } from '../../platform/ocrModel';
import {
  fetchModelManifest,
  kindOfFile,
  MODEL_KINDS,
  type ModelKind,
  modelFileOf,
  shouldApply,
  withinRollout,
} from './manifest';

const INTENT2B_MIN_RAM_MB = 8192;
const INTENT2B_MIN_FREE_MB = 3072;

export interface ModelStatus {
  wifi: boolean;
  /** The device's own number from 0 to 99, by which releases are rolled out. */
  bucket: number;
  models: Record<ModelKind, InstalledModel | null>;
}

export interface ModelCapabilities {
  totalRamMb: number;
  freeStorageMb: number;
}

export type InstallFailure =
  | 'no-native'
  | 'not-wifi'
  | 'no-manifest'
  | 'no-model-file'
  | 'not-in-rollout'
  | 'up-to-date'
  | 'busy'
  | 'download-failed';

export type InstallOutcome =
  ({ applied: true } & InstalledModel) | { applied: false; reason: InstallFailure };

const NO_MODELS = { intent: null, persona: null, intent2b: null };

const numberOf = (value: unknown) => Number(value) || 0;
const failed = (reason: InstallFailure): InstallOutcome => ({ applied: false, reason });

/** Another download runs, or this one went wrong. */
export const reasonOf = (error: unknown) =>
  /busy|正在下载/i.test(String(Object(error).message)) ? 'busy' : 'download-failed';

/** Whether this device can run language models at all. */
export const hasLanguageModels = () => modelUpdate() !== null;

/** What is installed and whether more may be downloaded; nothing of both where the phone can't tell. */
export async function fetchModelStatus(): Promise<ModelStatus> {
  const status = await modelUpdate()
    ?.status()
    .catch(() => null);
  return {
    wifi: status?.wifi === true,
    bucket: numberOf(status?.bucket),
    models: { ...NO_MODELS, ...status?.models },
  };
}

/** Null where the phone can't tell. */
export async function fetchModelCapabilities(): Promise<ModelCapabilities | null> {
  try {
    const known = await modelUpdate()?.capabilities?.();
    if (!known) return null;
    const { totalRamMb, freeStorageMb } = known;
    return { totalRamMb: numberOf(totalRamMb), freeStorageMb: numberOf(freeStorageMb) };
  } catch {
    return null;
  }
}

/** Whether a phone has room for the large intent model. */
export const canUseIntent2B = (phone: ModelCapabilities | null) =>
  phone !== null &&
  phone.totalRamMb >= INTENT2B_MIN_RAM_MB &&
  phone.freeStorageMb >= INTENT2B_MIN_FREE_MB;

async function applyRelease(
  native: ModelUpdate,
  kind: ModelKind,
  manifest: ModelManifest,
  { bucket, models }: ModelStatus,
): Promise<InstallOutcome> {
  const file = modelFileOf(manifest, kind);
  if (!file) return failed('no-model-file');
  if (!withinRollout(bucket, manifest.rollout)) return failed('not-in-rollout');
  const { version } = manifest;
  if (!shouldApply(models[kind]?.version ?? '', version)) return failed('up-to-date');
  const { url, sha256, size } = file;
  try {
    return { applied: true, ...(await native.apply({ kind, url, sha256, size, version })) };
  } catch (error) {
    return failed(reasonOf(error));
  }
}

/** Installs a model because the user asked for it, without Wi-Fi only when they allowed that. */
export async function installModel(
  kind: ModelKind,
  known?: ModelManifest | null,
  { forceCellular = false } = {},
): Promise<InstallOutcome> {
  const native = modelUpdate();
  if (!native) return failed('no-native');
  const status = await fetchModelStatus();
  if (!status.wifi && !forceCellular) return failed('not-wifi');
  const manifest = known ?? (await fetchModelManifest().catch(() => null));
  return manifest ? applyRelease(native, kind, manifest, status) : failed('no-manifest');
}

/** Whether the model is gone. */
export async function removeModel(kind: ModelKind): Promise<boolean> {
  try {
    return (await modelUpdate()?.remove?.(kind)) === true;
  } catch {
    return false;
  }
}

export interface ModelProgress {
  kind: ModelKind;
  bytes: number;
  total: number;
}

/** Tells of the download that runs; gives the function that ends that. */
export const onModelProgress = (listener: (progress: ModelProgress) => void) =>
  onModelDownload(({ kind, bytes, total }) => {
    const known = MODEL_KINDS.find((each) => each === kind);
    if (known) listener({ kind: known, bytes, total });
  });

/** How the model is that writes the mascot's replies; "unknown" where the phone or the server can't tell. */
export async function personaModelState(): Promise<'unknown' | 'missing' | 'stale' | 'ok'> {
  const status = await modelUpdate()
    ?.status()
    .catch(() => null);
  if (!status?.models) return 'unknown';
  const installed = status.models.persona;
  if (!installed) return 'missing';
  const manifest = await fetchModelManifest().catch(() => null);
  if (!manifest) return 'unknown';
  const { version, rollout, files } = manifest;
  const isOffered =
    withinRollout(numberOf(status.bucket), rollout) &&
    files.some((file) => kindOfFile(file) === 'persona');
  return isOffered && shouldApply(installed.version ?? '', version) ? 'stale' : 'ok';
}

const GO_ON: readonly InstallFailure[] = ['up-to-date', 'no-model-file', 'not-in-rollout'];

/** Brings the two small models up to date, one after the other; what fails waits for the next time. */
export async function autoUpdateModels(): Promise<void> {
  if (!modelUpdate()) return;
  for (const kind of ['intent', 'persona'] as const) {
    const outcome = await installModel(kind);
    if (!outcome.applied && !GO_ON.includes(outcome.reason)) return;
  }
}
