import type { IntentResult } from '../../../contract/intent';
import type { LanguageContext, LanguageRuntime } from '../../platform/languageRuntime';
import { ensureIntent2BModel, ensureModel } from '../../platform/modelAsset';
import { confidenceFromProbs } from '../confidence';
import { fetchModelStatus } from '../models/languageModels';
import { splitCompound } from './compound';
import { createContext } from './contexts';
import { GRAMMAR, promptFor, promptTailFor } from './intentPrompt';
import { extractJson, toIntentResult } from './modelAnswer';

const CONTEXT_TOKENS = 2048;
const ANSWER_TOKENS = 96;

interface Model {
  context: LanguageContext;
  promptTail: string;
}

/** One for the process; where it didn't start, there is none until the next start of the app. */
let shared: Promise<Model | null> | undefined;

/** What the model makes of a sentence; null when it can't be had or has no answer. Never fails. */
export async function understand(
  runtime: LanguageRuntime,
  text: string,
): Promise<IntentResult | null> {
  shared ??= loadModel(runtime).catch((error) => {
    warn('端侧模型不可用（回落云端）', error);
    return null;
  });
  const model = await shared;
  if (!model) return null;
  try {
    const answer = await ask(model, text);
    return answer && ((await withoutFollowUp(model, answer)) ?? answer);
  } catch (error) {
    warn('推理失败（回落云端）', error);
    return null;
  }
}

async function ask({ context, promptTail }: Model, text: string): Promise<IntentResult | null> {
  const { text: written, tokens } = await context.complete({
    prompt: promptFor(text, promptTail),
    maxTokens: ANSWER_TOKENS,
    temperature: 0.1,
    candidates: 1,
    stop: ['<|im_end|>'],
    grammar: GRAMMAR,
  });
  const json = extractJson(written);
  return json && toIntentResult(text, json, confidenceFromProbs(tokens));
}

/** "买菜花了30，另外提醒我明天交电费": asks again for the spending alone where the whole hid it. */
async function withoutFollowUp(model: Model, whole: IntentResult): Promise<IntentResult | null> {
  const parts = hasAmount(whole) ? null : splitCompound(whole.text);
  if (!parts) return null;
  try {
    const main = await ask(model, parts.main);
    if (!main || !hasAmount(main)) return null;
    const { tail } = parts;
    const secondary = tail ? ({ kind: 'reminder', text: tail, amount: null } as const) : null;
    return { ...main, text: whole.text, secondary };
  } catch (error) {
    warn('复合句主句复判失败（保留整句结果）', error);
    return null;
  }
}

const hasAmount = ({ record }: IntentResult) => record?.amount != null;

/** The large model where it is installed and starts, else the small one. */
async function loadModel(runtime: LanguageRuntime): Promise<Model> {
  const { intent, intent2b } = (await fetchModelStatus()).models;
  const load = async (file: string, version = ''): Promise<Model> => ({
    context: await createContext(runtime, file, CONTEXT_TOKENS),
    promptTail: promptTailFor(version),
  });
  if (intent2b?.version) {
    const file = await ensureIntent2BModel().catch((error) => warn('2B 读不到，回落 1B', error));
    try {
      if (file) return await load(file, intent2b.version);
    } catch (error) {
      warn('2B 起不来，回落 1B', error);
    }
  }
  return load(await ensureModel().catch(ensureModel), intent?.version);
}

const warn = (what: string, error: unknown) => console.warn(`[ondevice] ${what}:`, error);
