/*
 * Sends calls of the app's client through the sealed channel to a listening server and counts what
 * was sent, sealed or plain. The stubbed `fetch` notes each call in `sent`, passes it on to the
 * server and hands the reply to `deliver`, which a test replaces to lose, spoil or hold it. Both
 * are shared by the tests, so each begins with `start`, which sets them back.
 */
import { Readable } from 'node:stream';
import { afterEach, expect, test, vi } from 'vitest';
import { RawAnswer } from '../http/answers.ts';
import { callerProtocol } from '../http/caller.ts';
import type { Area } from '../http/routes.ts';
import { startTestApp } from '../testApp.ts';
import { envelopeRoutes } from './routes.ts';

// The app's own client runs here against a real server, with the browser's halves of its platform.
vi.mock('../../src/platform/secureStore', () => import('../../src/platform/secureStore.web.ts'));
vi.mock(
  '../../src/platform/serverAddress',
  () => import('../../src/platform/serverAddress.web.ts'),
);
vi.mock(
  '../../src/platform/envelopeCrypto',
  () => import('../../src/platform/envelopeCrypto.web.ts'),
);
vi.mock('../../src/core/store/keyValue', () => {
  const values = new Map<string, string>();
  return {
    keyValue: {
      getItem: async (key: string) => values.get(key) ?? null,
      setItem: async (key: string, value: string) => void values.set(key, value),
      removeItem: async (key: string) => void values.delete(key),
    },
  };
});

/**
 * A small area to call: it keeps what is posted in one array that its routes share.
 */
const notes: Area = (route) => {
  const kept: unknown[] = [];
  route('GET', '/kept', {}, ({ query, address, request }) => {
    return { kept, query, address, protocol: callerProtocol(request) };
  });
  // The reply is the new length of the array, so it tells how many writes have counted so far.
  route('POST', '/kept', {}, ({ body }) => kept.push(body));
  route('DELETE', '/kept', {}, () => void kept.splice(0));
  route('GET', '/long', {}, () => new RawAnswer(Readable.from(['{"code":0}']), {}));
};

/** What a proxy in front of the server adds. */
const FORWARDED = { 'x-forwarded-for': '203.0.113.5', 'x-forwarded-proto': 'https' };

/** The calls that reached the server, as "POST /e". */
let sent: { call: string; init: RequestInit }[] = [];
/**
 * Compares the whole call with its query: `GET /kept?q=7` doesn't count as `GET /kept`.
 */
const count = (wanted: string) => sent.filter(({ call }) => call === wanted).length;

/** What becomes of a reply on its way back. */
let deliver = async (_call: string, reply: Response) => reply;

async function start() {
  // The client's modules are loaded anew below, so that no session of an earlier test is left in
  // them.
  vi.resetModules();
  sent = [];
  deliver = async (_call, reply) => reply;
  const server = await startTestApp({
    areas: [envelopeRoutes, notes],
    env: { TALLYBROOK_PROXY: '127.0.0.1' },
  });
  const origin = await server.app.listen({ port: 0 });
  // The server has answered before `deliver` is asked. A reply that gets lost there belongs to a
  // call that was already carried out.
  vi.stubGlobal('fetch', async (path: string, init: RequestInit) => {
    const call = `${init.method} ${path.replace('/api', '')}`;
    sent.push({ call, init });
    return deliver(
      call,
      await connect(origin + path, { ...init, headers: { ...init.headers, ...FORWARDED } }),
    );
  });
  const { call } = await import('../../src/core/net/client.ts');
  const request = async (...given: Parameters<typeof call>) => (await call(...given)).data;
  const { setToken } = await import('../../src/core/net/session.ts');
  await setToken(server.signUp().token);
  return { ...server, request, setToken };
}
/**
 * Taken before a test stubs `fetch`; otherwise the stub would call itself.
 */
const connect = fetch;

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('calls started together share one session, and each arrives whole', async () => {
  const { request } = await start();
  const replies = await Promise.all(
    Array.from({ length: 10 }, (_, n) => request(`GET /kept?q=${n}&w=茶`)),
  );
  // The address is that of the forwarded header, so a call inside an envelope still counts as
  // coming from the outer caller.
  expect(replies[7]).toMatchObject({
    query: { q: '7', w: '茶' },
    address: '203.0.113.5',
    protocol: 'https',
  });
  // Nine UTF-16 units, or 15 bytes in UTF-8, repeated to 450,000 bytes. With characters of one,
  // three and four bytes, a wrong cut would show.
  const text = '午饭 30% 🍚'.repeat(30_000);
  await request('POST /kept', { body: { text } });
  expect(await request('GET /kept')).toMatchObject({ kept: [{ text }] });
  await request('DELETE /kept');
  expect(await request('GET /kept')).toMatchObject({ kept: [] });
  // Ten calls at once and four after them make 14 envelopes. With one config and one session that
  // is 16 in all, so nothing went plain.
  expect([count('GET /e/config'), count('POST /e/session'), count('POST /e')]).toEqual([1, 1, 14]);
  expect(sent).toHaveLength(16);
  // Sealing would take all of it into memory at once.
  await expect(request('GET /long')).rejects.toMatchObject({ code: 400 });
});

test('a write whose sealed reply gets lost or spoilt goes plain and counts once', async () => {
  const { request } = await start();
  const spoilt = JSON.stringify({ code: 0, data: { d: 'AAAA'.repeat(20), s: 200 } });
  const accidents = [
    async () => Promise.reject(new TypeError('connection reset')),
    async () => new Response('<html>', { status: 502 }),
    async () => new Response(spoilt),
  ];
  // With `n` = 1 the sealed write makes two entries and its reply is lost. The plain repeat has to
  // answer 2 again, not 3.
  for (const [n, accident] of accidents.entries()) {
    deliver = async (call, reply) => (call === 'POST /e' ? accident() : reply);
    expect(await request('POST /kept', { body: { n } })).toBe(n + 1);
    expect(count('POST /kept')).toBe(n + 1);
  }
  // `deliver` still spoils the reply to a sealed call here, so deleting and reading have to get
  // over that too.
  await request('DELETE /kept');
  expect(await request('GET /kept')).toMatchObject({ kept: [] });
});

test('a sealed write that takes too long is not sent again, and a hanging set-up ends', async () => {
  const { request } = await start();
  // Gives a promise that never settles for one call and lets the others through.
  const hanging = (held: string) => async (call: string, reply: Response) =>
    call === held ? new Promise<Response>(() => {}) : reply;
  deliver = hanging('POST /e');
  const late = request('POST /kept', { body: 'late', timeoutMs: 50 });
  await expect(late).rejects.toMatchObject({ code: -1, message: '等太久了，请再试一次' });
  // The sealed write may have been stored by now, so the client gives up with a message and sends
  // no plain one.
  expect(count('POST /kept')).toBe(0);

  // A fresh client has no session yet, so its first call has to wait for the set-up that hangs.
  const other = await start();
  deliver = hanging('POST /e/session');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const held = other.request('GET /kept');
  await vi.waitUntil(() => count('POST /e/session'));
  // Eight seconds of faked time are enough for the client to stop waiting; without a session the
  // call can only be answered plain.
  await vi.advanceTimersByTimeAsync(8_000);
  expect(await held).toMatchObject({ kept: [] });
});

test('a lost session is made anew once for each call', async () => {
  const { request, setToken, signUp } = await start();
  await request('GET /kept');
  await setToken(signUp().token);
  await Promise.all([request('GET /kept'), request('GET /kept'), request('GET /kept')]);
  // One envelope before the change of user, then three that fail and three that are repeated:
  // seven. The three calls share a single new session, the second.
  expect([count('POST /e/session'), count('POST /e')]).toEqual([2, 7]);

  const lost = JSON.stringify({ code: 428, msg: '断开了' });
  deliver = async (call, reply) =>
    call === 'POST /e' ? new Response(lost, { status: 428 }) : reply;
  await expect(request('GET /kept')).rejects.toMatchObject({ code: 428, message: '断开了' });
  // The call is tried, a third session is made, and it is tried once more: two more envelopes, and
  // then the error is passed on instead of a plain call.
  expect([count('POST /e/session'), count('POST /e'), count('GET /kept')]).toEqual([3, 9, 0]);
});

test('once the channel is switched off, calls go plain and writes count once', async () => {
  const { request, services, setToken, signUp } = await start();
  await request('GET /kept');
  services.settings.sealedChannel = false;
  // As after the restart that brings the new setting, the server doesn't know the session.
  await setToken(signUp().token);
  // An answer of 1 shows that nothing was stored on the way to the plain call.
  expect(await request('POST /kept', { body: 'one' })).toBe(1);
  expect(count('POST /kept')).toBe(1);
});

test('a sealed message opens once, for its own user, and leads nowhere but into the API', async () => {
  const { request, call, signUp } = await start();
  const { token } = signUp();
  await request('POST /kept', { body: 'one' });
  // The envelope of the write just made, as it went over the wire, with the token it was sent
  // with.
  const message = JSON.parse(String(sent.at(-1)?.init.body));
  const headers = sent.at(-1)?.init.headers as Record<string, string>;
  const own = headers.Authorization?.replace('Bearer ', '');
  // The server has opened this message once, so even its own user can't have it carried out again.
  expect((await call('POST', '/e', message, own)).status).toBe(428);
  expect((await call('POST', '/e', message, token)).status).toBe(428);
  expect((await call('POST', '/e', { ...message, d: '' }, own)).status).toBe(428);
  expect((await call('POST', '/e', message)).status).toBe(401);
  expect((await call('POST', '/e/session', { pub: 'AAAA' }, own)).status).toBe(400);
  // `%65` is an encoded `e`, and `/x/../e` comes down to `/e`: the envelope's own routes can't be
  // reached by another spelling, nor can a file outside the API.
  for (const path of ['/e/config', '/%65', '/../index.html', '/x/../e?a']) {
    await expect(request(`GET ${path}`), path).rejects.toMatchObject({ code: 400 });
  }
  // Still one entry: none of the repeated messages was carried out.
  expect(await request('GET /kept')).toMatchObject({ kept: ['one'] });
});
