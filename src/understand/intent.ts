import type { IntentResult, RecognitionLayer } from '../../contract/intent.ts';

/** The currency of a sum that was read where none could be made out: the user says it. */
export const NO_CURRENCY = 'XXX';

/** The first day of a question for all that there is. */
export const EVER = '2000-01-01';

/** An intent result with the layer that produced it and the whole milliseconds it took. */
export interface RecognizeResult {
  result: IntentResult;
  layer: RecognitionLayer;
  ms: number;
}
