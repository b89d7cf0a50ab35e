import { messageOf } from '../../core/net/apiError';
import { type Recognizer, type SpeechToolkit, speechToolkit } from '../../platform/speechToolkit';
import { reportLocalUsage } from '../service';

/** A small Chinese model, which ships with the app: the weights first, then the token list. */
const MODEL = 'models/speech-zh';
const MODEL_FILES = [`${MODEL}/model.int8.onnx`, `${MODEL}/tokens.txt`];

/** What the app's own recorder writes needs no conversion. */
const OWN_CLIP = /voice_\d+\.wav$/i;

/** One for the process; a failed attempt is forgotten, so that the next call tries again. */
let shared: Promise<Recognizer | null> | null = null;

/** What is said in an audio file, found out on the phone; null when nothing was recognised. Never fails. */
export async function transcribeOnDevice(path: string): Promise<string | null> {
  const startedAt = Date.now();
  const text = await transcribe(path);
  reportLocalUsage('asr', text !== null, Date.now() - startedAt);
  return text;
}

async function transcribe(path: string): Promise<string | null> {
  const toolkit = speechToolkit();
  const recognizer = toolkit && (await recognizerOf(toolkit));
  if (!recognizer) return null;
  try {
    const { text } = await recognizer.transcribe(await asWav(toolkit, path));
    return text?.trim() || null;
  } catch (error) {
    warn('端侧识别失败（已回落主流程）', error);
    return null;
  }
}

async function asWav(toolkit: SpeechToolkit, path: string): Promise<string> {
  if (OWN_CLIP.test(path)) return path;
  const wav = `${path.replace(/\.[^./\\]+$/, '')}.16k.wav`;
  await toolkit.convertToWav(path, wav);
  return wav;
}

async function recognizerOf(toolkit: SpeechToolkit): Promise<Recognizer | null> {
  shared ??= createRecognizer(toolkit);
  const recognizer = await shared;
  if (!recognizer) shared = null;
  return recognizer;
}

async function createRecognizer(toolkit: SpeechToolkit): Promise<Recognizer | null> {
  const folder = await prepareModel(toolkit);
  try {
    return await toolkit.createRecognizer({
      folder: MODEL,
      type: 'auto',
      preferInt8: true,
      threads: 2,
    });
  } catch (error) {
    warn('端侧引擎起不来（已回落主流程）', error);
    // Tells in the log whether the model is there at all.
    if (folder) {
      await toolkit.resolvePath?.(folder, 'file').catch((why) => warn('模型目录读不出来', why));
    }
    return null;
  }
}

/** Makes the model's files readable and gives their folder, as far as that is known. */
async function prepareModel({ resolvePath }: SpeechToolkit): Promise<string | null> {
  let folder: string | null = null;
  try {
    for (const file of resolvePath ? MODEL_FILES : []) {
      const path = await resolvePath?.(file, 'asset');
      folder = path?.replace(/[/\\][^/\\]*$/, '') ?? null;
    }
  } catch (error) {
    warn('模型文件落地失败', error);
  }
  return folder;
}

const warn = (what: string, error: unknown) =>
  console.warn(`[asr] ${what}:`, messageOf(error, String(error)));
