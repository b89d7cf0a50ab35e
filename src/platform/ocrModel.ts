import { DeviceEventEmitter, NativeModules } from 'react-native';

export interface ModelPackage {
  url: string;
  sha256: string;
  /** In bytes. */
  size: number;
  version: string;
}

export interface InstalledModel {
  version: string;
  /** In bytes. */
  size: number;
}

/** Where the files of the text recognition model lie. */
export interface OcrPaths {
  detectionModelPath: string;
  recognitionModelPath: string;
  classifierModelPath: string;
  dictionaryPath: string;
}

/** Keeps the model that reads text in pictures on this device. */
export interface OcrModel {
  status: () => Promise<{ installed: InstalledModel | null }>;
  /** Fails with "BUSY" in its message while another download runs. */
  install: (model: ModelPackage) => Promise<InstalledModel>;
  paths?: () => Promise<OcrPaths>;
  remove?: () => Promise<boolean>;
}

/** Null where this device can't keep one. */
export function ocrModel(): OcrModel | null {
  const { OcrModel: module } = NativeModules;
  return module?.status && module.install ? module : null;
}

export interface DownloadProgress {
  bytes: number;
  total: number;
}

/** Tells of the download that runs; gives the function that ends that. */
export function onOcrProgress(listener: (progress: DownloadProgress) => void): () => void {
  const listening = DeviceEventEmitter.addListener('OcrModelProgress', (payload) => {
    const { bytes, total } = payload ?? {};
    if (payload) listener({ bytes: Number(bytes) || 0, total: Number(total) || 0 });
  });
  return () => listening.remove();
}
