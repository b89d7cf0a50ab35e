import ENGINE from 'onnxruntime-web/ort-wasm-simd-threaded.wasm?url';
import { createListeners } from '../core/listeners';
import { download } from './browserDownload';
import type {
  DownloadProgress,
  InstalledModel,
  ModelPackage,
  OcrModel,
  OcrPaths,
} from './ocrModel';

const CACHE = 'text-model';
/** What is installed; written last, so that half a model never counts as one. */
const INSTALLED = '/text-model/installed.json';

const PATHS: OcrPaths = {
  detectionModelPath: '/text-model/detection.onnx',
  recognitionModelPath: '/text-model/recognition.onnx',
  classifierModelPath: '/text-model/classifier.onnx',
  dictionaryPath: '/text-model/dictionary.txt',
};

/**
 * What runs the model, as this version of the app needs it. It is too large to come with the app, so it
 * is kept beside the model.
 */
export async function modelEngine(): Promise<Response> {
  const cache = await caches.open(CACHE);
  const kept = await cache.match(ENGINE);
  if (kept) return kept;
  const engine = await fetch(ENGINE);
  if (!engine.ok) throw new Error(`The engine came with status ${engine.status}`);
  const old = (await cache.keys()).filter(({ url }) => url.endsWith('.wasm'));
  await Promise.all(old.map((request) => cache.delete(request)));
  await cache.put(ENGINE, engine.clone());
  return engine;
}

/** After an update of the app the installed model may need another engine. */
export async function keepModelEngine(): Promise<void> {
  if ((await status()).installed) await modelEngine();
}

const progress = createListeners<[DownloadProgress]>();
let installing = false;

async function status(): Promise<{ installed: InstalledModel | null }> {
  const known = await caches.match(INSTALLED, { cacheName: CACHE });
  return { installed: known ? await known.json() : null };
}

async function install(model: ModelPackage): Promise<InstalledModel> {
  if (installing) throw new Error('BUSY');
  installing = true;
  try {
    await modelEngine();
    const content = await download(model, progress.tell);
    const { unzipSync } = await import('fflate');
    const files = unzipSync(content);
    const cache = await caches.open(CACHE);
    await cache.delete(INSTALLED);
    for (const path of Object.values(PATHS)) {
      const file = files[path.slice(path.lastIndexOf('/') + 1)];
      if (!file) throw new Error('The model is not complete');
      await cache.put(path, new Response(file as Uint8Array<ArrayBuffer>));
    }
    const installed = { version: model.version, size: model.size };
    await cache.put(INSTALLED, new Response(JSON.stringify(installed)));
    return installed;
  } finally {
    installing = false;
  }
}

const browserModel: OcrModel = {
  status,
  install,
  paths: async () => {
    if (!(await status()).installed) throw new Error('No model is installed');
    return PATHS;
  },
  remove: async () => {
    await caches.delete(CACHE);
    return true;
  },
};

/** Null where this browser keeps nothing for a page. */
export const ocrModel = () => ('caches' in globalThis ? browserModel : null);

/** Tells of the download that runs; gives the function that ends that. */
export const onOcrProgress = progress.add;
