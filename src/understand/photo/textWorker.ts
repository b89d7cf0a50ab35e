/** The thread that reads pictures for a page: `textEngine.web.ts` sends it one after the other. */

import '../../platform/olderBrowsers';
import * as runtime from 'onnxruntime-web/wasm';
import type { OcrPaths } from '../../platform/ocrModel';
import { modelEngine } from '../../platform/ocrModel.web';
import { onnxModel } from './onnxModel';
import type { Picture } from './picture';
import { readText, type TextModels } from './readText';
import type { Outcome, Task } from './textEngine.web';

/** Beyond it the letters of a slip get no clearer. */
const LONGEST_SIDE = 3000;

// More threads would need the page to be shut off from all others.
runtime.env.wasm.numThreads = 1;

async function fileOf(path: string): Promise<Response> {
  const file = await caches.match(path);
  if (!file) throw new Error('The model is not installed');
  return file;
}

const load = async (path: string) =>
  onnxModel(runtime, new Uint8Array(await (await fileOf(path)).arrayBuffer()));

async function loadModels(paths: OcrPaths): Promise<TextModels> {
  runtime.env.wasm.wasmBinary = await (await modelEngine()).arrayBuffer();
  return {
    detect: await load(paths.detectionModelPath),
    recognize: await load(paths.recognitionModelPath),
    letters: (await (await fileOf(paths.dictionaryPath)).text()).trimEnd().split('\n'),
  };
}

async function decode(address: string): Promise<Picture> {
  const bitmap = await createImageBitmap(await (await fetch(address)).blob());
  const scale = Math.min(1, LONGEST_SIDE / Math.max(bitmap.width, bitmap.height));
  const width = Math.round(bitmap.width * scale);
  const height = Math.round(bitmap.height * scale);
  const context = new OffscreenCanvas(width, height).getContext('2d');
  if (!context) throw new Error('This browser draws no pictures');
  context.fillStyle = '#fff';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(bitmap, 0, 0, width, height);
  bitmap.close();
  return context.getImageData(0, 0, width, height);
}

let models: Promise<TextModels> | undefined;
/** Two pictures at once would take as long, and twice the memory. */
let before: Promise<unknown> = Promise.resolve();

async function answer({ picture, model }: Task): Promise<Outcome> {
  try {
    models ??= loadModels(model);
    const ready = await models;
    return picture ? await readText(await decode(picture), ready) : [];
  } catch (error) {
    return String(error);
  }
}

addEventListener('message', ({ data, ports: [port] }: MessageEvent<Task>) => {
  before = before.then(async () => port?.postMessage(await answer(data)));
});
