import { Readable } from 'node:stream';
import { expect, test } from 'vitest';
import type { Area } from './http/routes.ts';
import { startTestApp } from './testApp.ts';

let runs = 0;
const counting: Area = (route) => {
  route('GET', '/broken', { access: 'none' }, () => {
    throw new Error('secret detail');
  });
  route('POST', '/count', {}, async () => {
    runs += 1;
    await new Promise((resolve) => setTimeout(resolve, 5));
    return runs;
  });
};

test('what cannot be answered is refused in the reply format, without internals', async () => {
  const { app } = await startTestApp({ areas: [counting] });
  const json = { 'content-type': 'application/json' };
  const cases = [
    { method: 'POST', url: '/api/count', headers: json, payload: '{"a":', status: 401 },
    { method: 'GET', url: '/api/nowhere', status: 404 },
    { method: 'GET', url: '/api/%E0', status: 400 },
    { method: 'DELETE', url: '/api/count', status: 405 },
    { method: 'GET', url: '/api/broken', status: 500 },
  ] as const;
  for (const { status, ...request } of cases) {
    const reply = await app.inject(request);
    expect(reply.statusCode).toBe(status);
    expect(reply.json()).toMatchObject({
      code: status,
      msg: expect.stringMatching(/[\u4e00-\u9fff]/),
    });
    expect(reply.body).not.toContain('secret');
  }
});

test('a signed-in write that arrives twice under one request id runs once', async () => {
  const { app, signUp } = await startTestApp({ areas: [counting] });
  const authorization = `Bearer ${signUp().token}`;
  const post = (id: string, payload = '{}') =>
    app.inject({
      method: 'POST',
      url: '/api/count',
      payload,
      headers: { authorization, 'x-request-id': id, 'content-type': 'application/json' },
    });
  const [first, second] = await Promise.all([post('one'), post('one')]);
  expect(second.json()).toEqual(first.json());
  expect((await post('two')).json().data).toBe(first.json().data + 1);
  expect((await post('three', '{"a":')).json().code).toBe(400);
  expect((await post('four', `"${'x'.repeat(2_000_000)}"`)).json().code).toBe(413);
});

test('a session that ends while the body of a call is on its way can do no more', async () => {
  const { app, services, signUp } = await startTestApp({ areas: [counting] });
  const authorization = `Bearer ${signUp().token}`;
  const payload = new Readable({ read() {} });
  payload.push('{');
  const reply = app.inject({
    method: 'POST',
    url: '/api/count',
    payload,
    headers: { authorization, 'content-type': 'application/json' },
  });
  await new Promise((resolve) => setTimeout(resolve, 20));
  services.db.run('DELETE FROM sessions');
  payload.push('}');
  payload.push(null);
  expect((await reply).statusCode).toBe(401);
});
