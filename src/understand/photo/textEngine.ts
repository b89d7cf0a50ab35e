import type { OcrPaths } from '../../platform/ocrModel';
import type { OcrLine } from './readText';

/** Reads pictures with the installed model. */
export interface TextEngine {
  /** Gets ready for a picture that is about to come. */
  prepare: (model: OcrPaths) => void;
  read: (picture: string, model: OcrPaths) => Promise<OcrLine[]>;
  /** Gives the memory back that it takes. */
  release: () => void;
}

/** Null where this device has none. This version of the phone's app leaves photos to the server. */
export const textEngine = (): TextEngine | null => null;
