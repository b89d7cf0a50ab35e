import type { RecognitionLayer } from '../../contract/intent.ts';

/** Below it, an answer of the phone's own model is shown with a warning or looked at by the server. */
const ONDEVICE_MIN_CONFIDENCE = 0.6;

/** What the language-model runtime tells of one token: its candidates, the likeliest first. */
interface TokenCandidates {
  probs?: readonly { prob?: number | null }[] | null;
}

/** How sure a model was of a whole answer, from 0 to 1; null when its tokens tell nothing. */
export function confidenceFromProbs(
  tokens: readonly TokenCandidates[] | null | undefined,
): number | null {
  const logs = (tokens ?? [])
    .map((token) => token.probs?.[0]?.prob)
    .filter((prob): prob is number => typeof prob === 'number' && prob > 0 && prob <= 1)
    .map(Math.log);
  if (logs.length === 0) return null;
  const geometricMean = Math.exp(logs.reduce((sum, log) => sum + log, 0) / logs.length);
  return Math.min(1, geometricMean);
}

/** An answer without a confidence counts as sure. */
export function isLowConfidence(confidence: unknown): boolean {
  return Number.isFinite(confidence) && (confidence as number) < ONDEVICE_MIN_CONFIDENCE;
}

/** Whether a card made from an answer asks the user to check it; the server's answers are not judged. */
export function needsLowConfidenceNote(layer: RecognitionLayer, confidence: unknown): boolean {
  return layer === 'ondevice' && isLowConfidence(confidence);
}
