import type { IntentResult } from './intent';

/** The answer of the phone's own language model. This version carries none, so there is no answer. */
export async function infer(_sentence: string): Promise<IntentResult | null> {
  return null;
}
