import type { IntentResult } from './intent';

/** The answer of the phone's own language model. This version carries none, so there is no answer. */
export async function infer(_sentence: string): Promise<IntentResult | null> {
  return null;
}

/** What the phone's own model writes behind a prompt, in the mascot's voice; null without a model. */
export async function writeAsPemmo(_prompt: string): Promise<string | null> {
  return null;
}
