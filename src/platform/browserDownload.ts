import type { DownloadProgress, ModelPackage } from './ocrModel';

/** What came of a file that isn't all here yet: pieces, each named after its file and its place there. */
const UNFINISHED = 'unfinished-downloads';
const PIECE_BYTES = 1024 * 1024;
/** A connection that brings nothing for so long is taken for lost. */
const SILENCE_MS = 30_000;

/**
 * Loads a file, going on where an earlier try broke off, even if the page was closed since. Fails when
 * the connection is lost and when what came is not the announced file.
 */
export async function download(
  { url, sha256, size }: Omit<ModelPackage, 'version'>,
  onProgress: (progress: DownloadProgress) => void,
): Promise<Uint8Array<ArrayBuffer>> {
  const pieces = await caches.open(UNFINISHED);
  const content = new Uint8Array(size);
  let bytes = 0;
  let kept = 0;
  const nextPiece = () => `/${sha256}/${kept}`;
  const take = (part: Uint8Array) => {
    content.set(part, bytes);
    bytes += part.length;
    onProgress({ bytes, total: size });
  };
  const keep = async () => {
    await pieces.put(nextPiece(), new Response(content.slice(kept, bytes)));
    kept = bytes;
  };

  for (let piece = await pieces.match(nextPiece()); piece; ) {
    take(new Uint8Array(await piece.arrayBuffer()));
    kept = bytes;
    piece = await pieces.match(nextPiece());
  }
  try {
    if (bytes < size) {
      for await (const part of partsOf(url, bytes)) {
        take(part);
        if (bytes - kept >= PIECE_BYTES) await keep();
      }
    }
  } finally {
    if (bytes > kept) await keep();
  }
  if (bytes < size) throw new Error('The file broke off');
  await caches.delete(UNFINISHED);
  if ((await sumOf(content)) !== sha256.toLowerCase()) {
    throw new Error('The file is not the announced one');
  }
  return content;
}

/** The rest of a file from a place on, as it comes. */
async function* partsOf(url: string, from: number): AsyncGenerator<Uint8Array> {
  const silence = new AbortController();
  let patience: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(patience);
    patience = setTimeout(() => silence.abort(), SILENCE_MS);
  };
  wait();
  try {
    // The page may know its server by another name than the server itself does.
    const reply = await fetch(new URL(url).pathname, {
      headers: { Range: `bytes=${from}-` },
      signal: silence.signal,
    });
    if (!reply.ok || !reply.body) throw new Error(`The file came with status ${reply.status}`);
    // A server in between that knows no pieces sends all of it again.
    let known = reply.status === 206 ? 0 : from;
    const reader = reply.body.getReader();
    for (let next = await reader.read(); !next.done; next = await reader.read()) {
      wait();
      const part = next.value.subarray(known);
      known = Math.max(0, known - next.value.length);
      if (part.length > 0) yield part;
    }
  } finally {
    clearTimeout(patience);
    silence.abort();
  }
}

/** A file's SHA-256, in small hexadecimal digits. */
export async function sumOf(content: Uint8Array<ArrayBuffer>): Promise<string> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', content));
  return [...digest].map((byte) => byte.toString(16).padStart(2, '0')).join('');
}
