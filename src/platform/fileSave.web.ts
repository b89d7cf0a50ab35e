import { handOver } from './browserFiles';

export const canSaveTextFile = () => true;

/** Writes a new text file into the browser's downloads. */
export async function saveTextToDownloads(name: string, type: string, text: string): Promise<void> {
  handOver(new Blob([text], { type: `${type};charset=utf-8` }), name);
}
