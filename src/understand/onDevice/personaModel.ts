import type { LanguageContext, LanguageRuntime } from '../../platform/languageRuntime';
import { ensurePersonaModel } from '../../platform/modelAsset';
import { createContext } from './contexts';

const CONTEXT_TOKENS = 1024;
const REPLY_TOKENS = 96;

/** Where the model lies on phones whose app can't tell. */
const USUAL_FILE = '/data/data/com.tallybrookapp/files/MiniCPM5-1B-persona-Q4_K_M.gguf';

/** One for the process; where it didn't start, there is none until the next start of the app. */
let shared: Promise<LanguageContext | null> | undefined;

/** What the model writes behind a prompt; null when it can't be had. Fails when it breaks off. */
export async function write(runtime: LanguageRuntime, prompt: string): Promise<string | null> {
  shared ??= loadModel(runtime).catch((error) => {
    console.warn('[persona] 人格模型不可用（回落云端）:', error);
    return null;
  });
  const reply = await (await shared)?.complete({
    prompt,
    maxTokens: REPLY_TOKENS,
    temperature: 0.65,
    topP: 0.9,
    stop: ['<|im_end|>'],
  });
  return reply?.text ?? null;
}

async function loadModel(runtime: LanguageRuntime): Promise<LanguageContext> {
  const file = await ensurePersonaModel().catch(() => USUAL_FILE);
  return createContext(runtime, file, CONTEXT_TOKENS);
}
