import type { LanguageRuntime } from './languageRuntime';

/** A page runs no language models. */
export const languageRuntime = (): LanguageRuntime | null => null;
