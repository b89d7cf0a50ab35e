import { connect } from 'node:net';

const CONNECTIONS = 4;
const AHEAD = 4;

/** What one call sends; called anew for each, so that writes can differ. */
export type NextRequest = () => string;

/** A request as it goes over the line. */
export function httpRequest(method: string, path: string, token: string, body?: object): string {
  const content = body ? JSON.stringify(body) : '';
  return [
    `${method} ${path} HTTP/1.1`,
    'Host: localhost',
    `Authorization: Bearer ${token}`,
    ...(body
      ? ['Content-Type: application/json', `Content-Length: ${Buffer.byteLength(content)}`]
      : []),
    '',
    content,
  ].join('\r\n');
}

/**
 * How many requests a second a server answers when it never waits for one. The client only counts
 * replies, so that the server is what is measured. Fails at the first reply that is no success.
 */
export async function requestsPerSecond(port: number, next: NextRequest, ms: number) {
  let answered = 0;
  const start = performance.now();
  const ask = () =>
    new Promise<void>((resolve, reject) => {
      const socket = connect(port, '127.0.0.1');
      let open = 0;
      let rest = '';
      const fill = () => {
        while (open < AHEAD && performance.now() - start < ms) {
          socket.write(next());
          open += 1;
        }
        if (open === 0) socket.end();
      };
      socket.setEncoding('latin1');
      socket.on('connect', fill);
      socket.on('data', (chunk: string) => {
        const text = rest + chunk;
        for (const [, status] of text.matchAll(/HTTP\/1\.1 (\d{3})/g)) {
          if (status !== '200') reject(new Error(`answered ${status}: ${text.slice(0, 600)}`));
          answered += 1;
          open -= 1;
        }
        // A status line may be cut in two; a whole one must not be counted again.
        rest = text.slice(-11);
        fill();
      });
      socket.on('close', () => resolve());
      socket.on('error', reject);
    });
  await Promise.all(Array.from({ length: CONNECTIONS }, ask));
  return (answered * 1000) / (performance.now() - start);
}

/**
 * How fast one kind of request is served compared with another: the middle of several rounds in
 * which both take turns, so that whatever else the machine does meets both.
 */
export async function speedRatio(
  subject: { port: number; next: NextRequest },
  base: { port: number; next: NextRequest },
): Promise<number> {
  const ratios: number[] = [];
  for (let round = 0; round < 7; round += 1) {
    const ms = round === 0 ? 500 : 250;
    const speed = await requestsPerSecond(subject.port, subject.next, ms);
    ratios.push(speed / (await requestsPerSecond(base.port, base.next, ms)));
  }
  // The first round warms up.
  return ratios.slice(1).sort((a, b) => a - b)[3] ?? 0;
}
