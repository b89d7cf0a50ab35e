import type { IncomingHttpHeaders } from 'node:http';
import { Type } from 'typebox';
import { Value } from 'typebox/value';
import { SEALED } from '../http/caller.ts';
import { Refusal } from '../http/refusal.ts';
import type { Area } from '../http/routes.ts';
import { createSealing } from './sealing.ts';

/** What a call may carry in plain, 1 MiB, with all that sealing adds to it. */
const MOST_BYTES = 1.5 * 1024 * 1024;

const InnerCall = Type.Object({
  m: Type.Enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']),
  p: Type.String(),
  b: Type.Unknown(),
});

/** Calls that arrive sealed: each is opened, run as if it had come in plain, and its reply sealed. */
export const envelopeRoutes: Area = (route, { settings }) => {
  const sealing = createSealing();

  route('GET', '/e/config', { access: 'optional' }, () => ({ enabled: settings.sealedChannel }));

  route('POST', '/e/session', { body: Type.Object({ pub: Type.String() }) }, ({ user, body }) => {
    // A phone that hasn't heard of it yet goes on in plain.
    if (!settings.sealedChannel) throw new Refusal(403, '安全连接关掉了');
    return sealing.begin(user, body.pub);
  });

  route(
    'POST',
    '/e',
    {
      body: Type.Object({
        v: Type.Literal(1),
        kid: Type.String(),
        d: Type.String({ maxLength: MOST_BYTES }),
      }),
      bodyLimit: MOST_BYTES,
      carrier: true,
    },
    async ({ user, body, request }) => {
      const { text, seal } = sealing.open(user, body.kid, body.d);
      const { method, url, payload } = readCall(text);
      const reply = await request.server.inject({
        method,
        url,
        remoteAddress: request.socket.remoteAddress ?? '',
        headers: {
          ...carriedHeaders(request.headers),
          'content-type': 'application/json',
          [SEALED]: request.protocol,
        },
        ...(payload !== undefined && { payload }),
      });
      return { d: seal(reply.rawPayload), s: reply.statusCode };
    },
  );
};

/** What a call says beside its content travels outside the seal. */
function carriedHeaders(headers: IncomingHttpHeaders) {
  const names = ['authorization', 'x-request-id', 'x-changed', 'x-forwarded-for', 'origin', 'host'];
  return Object.fromEntries(Object.entries(headers).filter(([name]) => names.includes(name)));
}

/** Refuses what is no call of the API, and a call of the channel itself. */
function readCall(text: string) {
  try {
    const { m: method, p, b } = Value.Parse(InnerCall, JSON.parse(text));
    const { pathname, search } = new URL(p, 'http://inner');
    if (/^\/api\/(?!e(\/|$))/.test(decodeURIComponent(pathname))) {
      const payload = b === null ? undefined : JSON.stringify(b);
      return { method, url: pathname + search, payload };
    }
  } catch {
    // Refused below.
  }
  throw new Refusal(400, '请求的内容读不懂');
}
