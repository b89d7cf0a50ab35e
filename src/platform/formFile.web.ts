import type { LocalFile } from './formFile';

/** A local file in the shape that a multipart form takes; rejects when it can't be read any more. */
export async function formFile({ path, name, type }: LocalFile): Promise<Blob> {
  const content = await (await fetch(path)).blob();
  return new File([content], name, { type });
}
