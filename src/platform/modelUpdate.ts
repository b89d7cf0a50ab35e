import { DeviceEventEmitter, NativeModules } from 'react-native';
import type { DownloadProgress, InstalledModel, ModelPackage } from './ocrModel';

/** Keeps the phone's own language models. */
export interface ModelUpdate {
  status: () => Promise<{
    wifi?: boolean;
    bucket?: number;
    models?: Record<string, InstalledModel | null>;
  }>;
  /** Fails with "BUSY" in its message while another download runs. */
  apply: (model: ModelPackage & { kind: string }) => Promise<InstalledModel>;
  capabilities?: () => Promise<{ totalRamMb?: unknown; freeStorageMb?: unknown }>;
  remove?: (kind: string) => Promise<boolean>;
}

/** Null where this device runs no language models. */
export function modelUpdate(): ModelUpdate | null {
  const { ModelUpdate: module } = NativeModules;
  return module?.status && module.apply ? module : null;
}

/** Tells of the download that runs; gives the function that ends that. */
export function onModelDownload(
  listener: (progress: DownloadProgress & { kind: string }) => void,
): () => void {
  const listening = DeviceEventEmitter.addListener('ModelUpdateProgress', (payload) => {
    const { kind, bytes, total } = payload ?? {};
    listener({ kind: String(kind), bytes: Number(bytes) || 0, total: Number(total) || 0 });
  });
  return () => listening.remove();
}
