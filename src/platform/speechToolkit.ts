import { NativeModules } from 'react-native';

/** Turns recorded WAV files into text, on the phone. */
export interface Recognizer {
  transcribe: (path: string) => Promise<{ text?: string }>;
}

interface RecognizerOptions {
  /** The folder among the app's assets that holds the weights and the token list. */
  folder: string;
  /** "auto" has the toolkit find out the kind of model. */
  type: 'auto';
  preferInt8: boolean;
  threads: number;
}

export interface SpeechToolkit {
  /** Makes a file of the app's assets readable and gives its path, or checks a plain one. */
  resolvePath?: (path: string, kind: 'asset' | 'file') => Promise<string>;
  createRecognizer: (options: RecognizerOptions) => Promise<Recognizer>;
  /** Writes any audio file as a 16 kHz WAV file. */
  convertToWav: (from: string, to: string) => Promise<void>;
}

interface NativeToolkit extends Omit<SpeechToolkit, 'createRecognizer'> {
  /** Gives a number that stands for the recogniser. */
  createRecognizer: (options: RecognizerOptions) => Promise<number>;
  transcribe: (recognizer: number, path: string) => Promise<{ text?: string }>;
}

/** The toolkit, where this build has one. */
export function speechToolkit(): SpeechToolkit | null {
  const native: Partial<NativeToolkit> = NativeModules.SpeechToolkit ?? {};
  const { createRecognizer, convertToWav, transcribe, resolvePath } = native;
  if (!createRecognizer || !convertToWav || !transcribe) return null;
  return {
    convertToWav,
    ...(resolvePath && { resolvePath }),
    async createRecognizer(options) {
      const recognizer = await createRecognizer(options);
      return { transcribe: (path) => transcribe(recognizer, path) };
    },
  };
}

/** Whether speech in a language can become text without leaving the device. */
export const listensHere = async (_language: string): Promise<boolean> => speechToolkit() !== null;
