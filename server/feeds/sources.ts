/** So long an answer is good enough, however many ask for it. */
const FRESH_MS = 5 * 60 * 1000;
const RETRY_MS = 30 * 1000;
/** The app waits for twice as long. */
const PATIENCE_MS = 7000;
const MOST_BYTES = 2 * 1024 * 1024;

/**
 * Reads addresses that whoever hosts the server has named, and gives what `understand` makes of their
 * texts. Each is asked every few minutes at most, after a failure a little sooner.
 */
export function createSources<T>(understand: (text: string) => T) {
  const answers = new Map<string, { until: number; answer: Promise<T> }>();

  return function read(url: string): Promise<T> {
    const known = answers.get(url);
    if (known && Date.now() < known.until) return known.answer;
    const next = { until: Date.now() + FRESH_MS, answer: fetchText(url).then(understand) };
    next.answer.catch(() => {
      next.until = Date.now() + RETRY_MS;
    });
    answers.set(url, next);
    return next.answer;
  };
}

async function fetchText(url: string): Promise<string> {
  const reply = await fetch(url, { signal: AbortSignal.timeout(PATIENCE_MS) });
  if (!reply.ok || !reply.body) {
    await reply.body?.cancel();
    throw new Error(`A source answered with status ${reply.status}`);
  }
  const pieces: Uint8Array[] = [];
  let size = 0;
  for await (const piece of reply.body) {
    size += piece.length;
    if (size > MOST_BYTES) throw new Error(`A source answered with more than ${MOST_BYTES} bytes`);
    pieces.push(piece);
  }
  const bytes = Buffer.concat(pieces);
  return new TextDecoder(charsetOf(reply, bytes)).decode(bytes);
}

function charsetOf({ headers }: Response, bytes: Buffer): string {
  const [, named] = /charset=["']?([\w-]+)/i.exec(headers.get('content-type') ?? '') ?? [];
  const start = bytes.toString('latin1', 0, 200);
  return named ?? /^<\?xml[^>]*encoding=["']([\w-]+)/.exec(start)?.[1] ?? 'utf-8';
}
