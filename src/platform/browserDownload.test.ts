/*
 * Runs download against a fake server and an in-memory cache, to check that a broken transfer
 * resumes and that wrong content is refused. The cache outlives each call within a test, so serve
 * can change the server's behaviour between two tries.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { download, sumOf } from './browserDownload';

/**
 * 100,000 is no multiple of 251, so a chunk that lands one chunk off differs in every byte.
 */
const content = Uint8Array.from({ length: 3_000_000 }, (_, i) => i % 251);
const file = {
  url: 'http://other.example/assets/model.zip',
  sha256: await sumOf(content),
  size: content.length,
};

/** Sends a file from where it is asked to, up to the place where the connection breaks. */
function serve({ until = file.size, knowsRanges = true, sent = content } = {}) {
  const asked: number[] = [];
  vi.stubGlobal('fetch', async (path: string, { headers }: { headers: { Range: string } }) => {
    expect(path).toBe('/assets/model.zip');
    const from = Number(/\d+/.exec(headers.Range));
    asked.push(from);
    let at = knowsRanges ? from : 0;
    const body = new ReadableStream({
      pull(stream) {
        if (at >= until)
          return until < file.size ? stream.error(new Error('lost')) : stream.close();
        stream.enqueue(sent.slice(at, Math.min(until, at + 100_000)));
        at += 100_000;
      },
    });
    return new Response(body, { status: knowsRanges ? 206 : 200 });
  });
  return asked;
}

const kept = new Map<string, Response>();

beforeEach(() => {
  kept.clear();
  const cache = {
    match: async (path: string) => kept.get(path)?.clone(),
    put: async (path: string, piece: Response) => void kept.set(path, piece),
  };
  vi.stubGlobal('caches', { open: async () => cache, delete: async () => kept.clear() });
});

test.each([true, false])(
  'a download goes on where it broke off (in pieces: %s)',
  async (knowsRanges) => {
    serve({ until: 1_250_000 });
    await expect(download(file, vi.fn())).rejects.toThrow('lost');
    const asked = serve({ knowsRanges });
    const progress = vi.fn();
    const loaded = await download(file, progress);
    // The first try kept 1,100,000 bytes once past 1 MiB, then the last 150,000 when the
    // connection broke, hence this offset.
    expect(asked).toEqual([1_250_000]);
    expect(loaded.every((byte, i) => byte === content[i])).toBe(true);
    const told = progress.mock.calls.map(([{ bytes }]) => bytes);
    expect(told).toEqual([...told].sort((a, b) => a - b));
    expect(told.at(-1)).toBe(file.size);
    expect(kept.size).toBe(0);
  },
);

test('a file that is not the announced one is refused, and loaded anew the next time', async () => {
  // Byte 5 turns from 5 into 1 while the length stays, so only the checksum can tell.
  serve({ sent: content.slice().fill(1, 5, 6) });
  await expect(download(file, vi.fn())).rejects.toThrow('not the announced');
  const asked = serve();
  await download(file, vi.fn());
  // The pieces are deleted before the checksum is compared, so a refused file leaves nothing to
  // resume.
  expect(asked).toEqual([0]);
});
