import type { IntentResult } from '../../contract/intent';
import { languageRuntime } from '../platform/languageRuntime';
import { reportLocalUsage } from './service';

/**
 * What the phone's own language model makes of a sentence; null where there is none, and when it has
 * no answer. Never fails.
 */
export async function infer(sentence: string): Promise<IntentResult | null> {
  const startedAt = Date.now();
  const runtime = languageRuntime();
  const answer = runtime && (await (await intentModel()).understand(runtime, sentence));
  reportLocalUsage('intent', answer !== null, Date.now() - startedAt);
  return answer;
}

/** What the phone's own model writes behind a prompt, in the mascot's voice; null without a model. */
export async function writeAsPemmo(prompt: string): Promise<string | null> {
  const runtime = languageRuntime();
  return runtime && (await personaModel()).write(runtime, prompt);
}

// Browsers have no runtime, and never fetch these.
const intentModel = () => import('./onDevice/intentModel');
const personaModel = () => import('./onDevice/personaModel');
