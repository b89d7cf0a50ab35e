/*
 * Drives the server client with a stubbed `fetch`, and with a fake `XMLHttpRequest` for streams,
 * and checks what callers get, what becomes of the token and whether the app counts as online.
 * Token, connection state and the failure reporter live in modules and outlast a test, so the
 * setup before each one restores the token and pings to be online again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setLocale } from '../../i18n/i18n';
import {
  call,
  onServerFailure,
  ping,
  request,
  requestEnvelope,
  requestStream,
  uploadFile,
} from './client';
import { isOnline, subscribeConnection } from './connection';
import { getToken, setToken } from './session';

// Without the native crypto `envelopeEnabled` gives false, so signed-in calls go plain and reach
// the stubbed `fetch`.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const server = vi.fn<(path: string, init: RequestInit) => Promise<Response>>();
const answer = (body: unknown, status = 200) =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });
const noConnection = () => Promise.reject(new TypeError('Failed to fetch'));
/**
 * Settles only when the call's own time limit aborts it.
 */
const untilAborted = (_path: string, { signal }: RequestInit) =>
  new Promise<Response>((_resolve, reject) => {
    signal?.addEventListener('abort', () => reject(new Error('aborted')));
  });

const GENERAL = '服务器开小差了，请稍后再试';

beforeEach(async () => {
  server.mockReset().mockImplementation(async () => answer({ code: 0 }));
  vi.stubGlobal('fetch', server);
  await setToken('mine');
  await ping();
});

test('a call succeeds on code 0 alone, whatever the status', async () => {
  // The status 500 doesn't count here, and what stands beside `code`, `msg` and `data` ends up in
  // `meta`.
  server.mockResolvedValueOnce(answer({ code: 0, msg: '', data: 7, idempotent: true }, 500));
  expect(await requestEnvelope('GET /dict')).toEqual({ data: 7, meta: { idempotent: true } });
  // The server's code wins over the status, which fills in where no code came. An empty `msg` is
  // kept as it is; only a null or missing one is replaced by the app's own words.
  const failures = [
    {
      reply: answer({ code: 1001, msg: '没有账号', data: 't' }, 400),
      code: 1001,
      message: '没有账号',
    },
    { reply: answer({ code: 500, msg: '' }), code: 500, message: '' },
    { reply: answer({ code: 3, msg: null }), code: 3, message: GENERAL },
    { reply: answer({ data: 1 }), code: 200, message: GENERAL },
    { reply: answer('<html>', 502), code: 502, message: GENERAL },
    { reply: answer('<html>', 413), code: 413, message: '内容太大了' },
    { reply: answer('null', 200), code: 200, message: GENERAL },
  ];
  for (const { reply, code, message } of failures) {
    server.mockResolvedValueOnce(reply);
    await expect(request('GET /dict')).rejects.toMatchObject({ name: 'ApiError', code, message });
  }
});

test('who reads English is refused in English, or else in the words that came', async () => {
  setLocale('en');
  try {
    // The first refusal has an English wording in the app, the second has none and stays as it
    // came.
    for (const [msg, message] of [
      ['这笔账找不到了', "This entry can't be found any more"],
      ['别的话', '别的话'],
    ]) {
      server.mockResolvedValueOnce(answer({ code: 404, msg }, 404));
      await expect(request('GET /dict')).rejects.toMatchObject({ code: 404, message });
    }
  } finally {
    setLocale('zh');
  }
});

test('a 401 ends the session that the call was made in, and no later one', async () => {
  // A call without a token can't tell that the session ended, so "mine" stays.
  server.mockResolvedValueOnce(answer({ code: 401, msg: '过期' }, 401));
  await expect(request('GET /dict', { auth: false })).rejects.toMatchObject({ code: 401 });
  expect(await getToken()).toBe('mine');

  // The login changes while the call is under way. The 401 then belongs to "mine", and the caller
  // gets -1 instead, so that no screen ends the fresh session.
  server.mockImplementationOnce(async () => {
    await setToken('fresh');
    return answer({ code: 401, msg: '过期' }, 401);
  });
  await expect(request('GET /dict')).rejects.toMatchObject({ code: -1 });
  expect(await getToken()).toBe('fresh');

  server.mockResolvedValueOnce(answer('', 401));
  await expect(request('GET /dict')).rejects.toMatchObject({ code: 401 });
  expect(await getToken()).toBeNull();
});

test('a lost connection turns the app offline until any reply comes; a time-out tells nothing', async () => {
  const heard: boolean[] = [];
  const stop = subscribeConnection((online) => heard.push(online));
  server.mockImplementationOnce(untilAborted);
  await expect(request('GET /dict', { timeoutMs: 5 })).rejects.toMatchObject({
    code: -1,
    message: '等太久了，请再试一次',
  });
  expect(isOnline()).toBe(true);

  server.mockImplementation(noConnection);
  await expect(request('GET /dict')).rejects.toMatchObject({
    code: -1,
    message: '网络不太好，稍后再试',
  });
  expect(await ping()).toBe(false);
  // A proxy's page is a reply, so the app is online again, though `ping` still gives false for
  // want of code 0.
  server.mockResolvedValueOnce(answer('<html>', 502));
  expect(await ping()).toBe(false);
  stop();
  // The second failed call adds nothing, since listeners hear changes only.
  expect(heard).toEqual([false, true]);
});

test('trouble of the server is reported, one report at a time', async () => {
  const reports: unknown[] = [];
  let finish = () => {};
  onServerFailure((items) => {
    reports.push(...items);
    // The report stays pending until `finish` is called, which holds back further reports
    // meanwhile.
    return new Promise<void>((resolve) => {
      finish = resolve;
    });
  });
  const fail = async (path: string, code: number) => {
    server.mockResolvedValueOnce(answer({ code, msg: '' }));
    await call(`GET ${path}`).catch(() => {});
  };
  // Calls to telemetry are left out, or a failing report would bring about the next one.
  await fail('/telemetry/usage', 500);
  await fail('/refused', 404);
  // This also rejects with -1, but before the reply is unwrapped, so it isn't reported as trouble
  // of the server.
  server.mockImplementationOnce(async () => {
    await setToken('fresh');
    return answer('', 401);
  });
  await call('GET /of-an-ended-session').catch(() => {});
  // Leading slashes and the query are cut from the reported name.
  await fail('//records/12/photos?x=1', 500);
  await fail('/dropped', 500);
  finish();
  // The reporter is free again only once the promise's handlers have run.
  await Promise.resolve();
  // The name is cut from 50 letters to 40, and the code -1 is reported as 0.
  await fail(`/${'a'.repeat(50)}`, -1);
  expect(reports).toEqual([
    { kind: 'api', k: 'api.records/12/photos', code: 500 },
    { kind: 'api', k: `api.${'a'.repeat(40)}`, code: 0 },
  ]);
});

test('an upload sends the real file', async () => {
  // The same stub serves the photo's bytes and the upload's reply.
  server.mockImplementation(async (path) =>
    path === 'blob:photo' ? new Response('pixels') : answer({ code: 0, data: 'kept' }),
  );
  const photo = { path: 'blob:photo', name: 'a.jpg', type: 'image/jpeg' };
  expect(await uploadFile('POST /ai/look', 'image', photo)).toBe('kept');
  const form = server.mock.lastCall?.[1].body as FormData;
  const file = form.get('image') as File;
  // The size 6 is the length of "pixels", which shows that the content itself was sent.
  expect([file.name, file.type, file.size]).toEqual(['a.jpg', 'image/jpeg', 6]);
});

test('a streamed answer is handed over as it comes, and ends like every other call', async () => {
  const open: Record<string, (() => void) | undefined>[] = [];
  vi.stubGlobal(
    'XMLHttpRequest',
    vi.fn(function (this: object) {
      // A plain function, because `new` has to bind `this`: the test later calls the handlers that
      // the client sets on that object.
      const call = { open: vi.fn(), setRequestHeader: vi.fn(), send: vi.fn(), responseText: '' };
      open.push(Object.assign(this, call) as never);
    }),
  );
  const pieces: string[] = [];
  const ask = () =>
    requestStream('POST /ai/chat/stream', {
      body: { text: '在吗', history: [], lang: 'zh' },
      onText: (piece) => pieces.push(piece),
      timeoutMs: 40_000,
    });

  const answered = ask();
  // The token is read first, so the request isn't there at once.
  await vi.waitFor(() => expect(open).toHaveLength(1));
  Object.assign(open[0] ?? {}, { responseText: '在', status: 200 });
  open[0]?.onprogress?.();
  // `responseText` grows from "在" to "在的", and only the new "的" may be handed over.
  Object.assign(open[0] ?? {}, { responseText: '在的' });
  open[0]?.onload?.();
  expect(await answered).toBe(200);
  expect(pieces).toEqual(['在', '的']);

  // The expectation is attached before the error is fired, so the rejection never goes unhandled.
  const lost = expect(ask()).rejects.toMatchObject({ code: -1 });
  await vi.waitFor(() => expect(open).toHaveLength(2));
  open[1]?.onerror?.();
  await lost;
  expect(isOnline()).toBe(false);

  const ended = ask();
  await vi.waitFor(() => expect(open).toHaveLength(3));
  Object.assign(open[2] ?? {}, { status: 401 });
  open[2]?.onload?.();
  // A stream gives its status even for a 401 instead of rejecting, but the token is dropped as for
  // other calls.
  expect(await ended).toBe(401);
  expect(await getToken()).toBeNull();
});
