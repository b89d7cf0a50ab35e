import { NativeModules } from 'react-native';

interface ContextOptions {
  /** Where the model lies, a GGUF file. */
  file: string;
  /** In tokens. */
  contextLength: number;
  /** Patterns for the names of the devices that it may run on beside the processor. */
  devices: readonly string[];
  /** How many layers of it run there. */
  gpuLayers: number;
}

export interface CompletionOptions {
  prompt: string;
  maxTokens: number;
  temperature: number;
  topP?: number;
  stop: readonly string[];
  /** What may be written at all. */
  grammar?: string;
  /** So many candidates are told for each token, the likeliest first. */
  candidates?: number;
}

export interface Completion {
  text: string;
  tokens?: readonly { probs?: readonly { prob?: number }[] }[];
}

/** A model that is loaded and writes. */
export interface LanguageContext {
  complete: (options: CompletionOptions) => Promise<Completion>;
}

/** Runs language models on the phone. */
export interface LanguageRuntime {
  limitContexts: (most: number) => Promise<void>;
  /** The names of what models can run on. */
  listDevices: () => Promise<string[]>;
  createContext: (options: ContextOptions) => Promise<LanguageContext>;
}

interface NativeRuntime extends Omit<LanguageRuntime, 'createContext'> {
  /** Gives a number that stands for the context. */
  createContext: (options: ContextOptions) => Promise<number>;
  complete: (context: number, options: CompletionOptions) => Promise<Completion>;
}

/** The runtime, where this build has one. */
export function languageRuntime(): LanguageRuntime | null {
  const native: Partial<NativeRuntime> = NativeModules.LanguageRuntime ?? {};
  const { limitContexts, listDevices, createContext, complete } = native;
  if (!limitContexts || !listDevices || !createContext || !complete) return null;
  return {
    limitContexts,
    listDevices,
    async createContext(options) {
      const context = await createContext(options);
      return { complete: (completion) => complete(context, completion) };
    },
  };
}
