import { limited } from '../http/limited.ts';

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
  const reply = await fetchWithin(url, AbortSignal.timeout(PATIENCE_MS));
  if (!reply.ok) {
    await reply.body?.cancel();
    throw new Error(`A source answered with status ${reply.status}`);
  }
  const bytes = Buffer.from(await limited(reply, MOST_BYTES).arrayBuffer());
  return new TextDecoder(charsetOf(reply, bytes)).decode(bytes);
}

/**
 * Follows a source to other addresses of its own host only: else it could have this server ask machines
 * that only this server reaches.
 */
async function fetchWithin(url: string, signal: AbortSignal, hops = 5): Promise<Response> {
  const reply = await fetch(url, { signal, redirect: 'manual' });
  const location = reply.status >= 300 && reply.status < 400 && reply.headers.get('location');
  if (!location) return reply;
  await reply.body?.cancel();
  const next = new URL(location, url);
  if (hops === 0 || siteOf(next) !== siteOf(new URL(url))) {
    throw new Error(`A source sends on to ${next.origin}: name its new address in the settings`);
  }
  return fetchWithin(next.href, signal, hops - 1);
}

/** Plain and secure addresses of a name are one site, with "www." or without. */
const siteOf = ({ hostname, port }: URL) => `${hostname.replace(/^www\./, '')}:${port}`;

function charsetOf({ headers }: Response, bytes: Buffer): string {
  const [, named] = /charset=["']?([\w-]+)/i.exec(headers.get('content-type') ?? '') ?? [];
  const start = bytes.toString('latin1', 0, 200);
  return named ?? /^<\?xml[^>]*encoding=["']([\w-]+)/.exec(start)?.[1] ?? 'utf-8';
}
