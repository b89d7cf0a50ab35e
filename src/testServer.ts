import { vi } from 'vitest';

/** A reply's `data`, a whole refusal, or "lost" for a broken connection. */
type Answer = { data: unknown } | { code: number; msg?: string; data?: unknown } | 'lost';

/**
 * Stands in for the server in tests of screens. `answers` maps "POST /path" to what comes back and may
 * be changed at any time; `calls` lists what arrived, each with its body.
 */
export function fakeServer(answers: Record<string, Answer | Promise<Answer>>) {
  const calls: [call: string, body?: unknown][] = [];
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    const call = `${method} ${url.replace(/^.*\/api/, '')}`;
    calls.push(typeof body === 'string' ? [call, JSON.parse(body)] : [call]);
    const answer = await (answers[call] ?? 'lost');
    if (answer === 'lost') throw new TypeError('Failed to fetch');
    const status = 'code' in answer && answer.code < 600 ? answer.code : 200;
    return Response.json({ code: 0, msg: '', ...answer }, { status });
  });
  return { answers, calls };
}

/** Lets the time pass that somebody takes to read why a change was refused; the clock stands from then on. */
export const readRefusal = () => vi.setSystemTime(Date.now() + 1000);
