export interface LocalFile {
  /** A plain path of the phone or any address that the platform can read. */
  path: string;
  name: string;
  type: string;
}

/** A local file in the shape that a multipart form takes. */
export async function formFile({ path, name, type }: LocalFile): Promise<Blob> {
  const uri = /^[a-z][a-z0-9+.-]*:/i.test(path) ? path : `file://${path}`;
  // The phone's own form reads the file itself, from this description.
  return { uri, name, type } as unknown as Blob;
}
