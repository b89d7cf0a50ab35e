import type { ModelUpdate } from './modelUpdate';

/** A page runs no language models. */
export const modelUpdate = (): ModelUpdate | null => null;

export const onModelDownload = (_listener: unknown) => () => {};
