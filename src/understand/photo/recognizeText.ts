import { AppState } from 'react-native';
import { errandCovers } from '../../core/errand';
import { fetchOcrPaths, removeOcrModel } from '../models/textModel';
import { reportLocalUsage } from '../service';
import type { OcrLine } from './readText';
import { textEngine } from './textEngine';

/** The engine takes some hundred MB, which nobody needs between two photos. */
const IDLE_MS = 5 * 60 * 1000;

let idle: ReturnType<typeof setTimeout> | undefined;
let watchesApp = false;

/** Ends the engine; the next photo starts it again. */
function rest() {
  clearTimeout(idle);
  textEngine()?.release();
}

function restLater() {
  clearTimeout(idle);
  idle = setTimeout(rest, IDLE_MS);
  if (watchesApp) return;
  watchesApp = true;
  AppState.addEventListener('change', (state) => {
    // Whoever takes a photo is about to come back with it.
    if (state === 'background' && !errandCovers()) rest();
  });
}

/** Starts the engine where a model is installed. */
export async function prepareEngine(): Promise<void> {
  const engine = textEngine();
  const model = engine && (await fetchOcrPaths());
  if (!model) return;
  engine.prepare(model);
  restLater();
}

/**
 * The text in a picture, read on this device; null where that can't be done, and the picture is one
 * for the server.
 */
export async function recognizeText(picture: string): Promise<OcrLine[] | null> {
  const start = Date.now();
  let ok = false;
  try {
    const engine = textEngine();
    const model = engine && (await fetchOcrPaths());
    if (!model) return null;
    const lines = await engine.read(picture, model);
    ok = lines.length > 0;
    return lines;
  } catch (error) {
    console.warn('[ocr] 识别失败（回落云端）:', error);
    return null;
  } finally {
    restLater();
    reportLocalUsage('ocr', ok, Date.now() - start);
  }
}

/** Deletes the installed model; tells whether it is gone. */
export function releaseOcrModels(): Promise<boolean> {
  rest();
  return removeOcrModel();
}
