/*
 * Sends calls through the whole app and looks at what comes back before or instead of a handler's
 * own work. The first test runs a table of broken inputs past parser, shape checks and uploads,
 * and compares the code in the reply's body. The second looks at the headers that go with an
 * answer.
 */
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';

test('broken input is refused as such, never as trouble of the server', async () => {
  const { app, signUp } = await startTestApp();
  const headers = { authorization: `Bearer ${signUp().token}`, 'content-type': 'application/json' };
  const form = { ...headers, 'content-type': 'multipart/form-data; boundary=x' };
  // 7000 levels in only 42,001 characters (7000 × 5 + 1 + 7000), far beyond the 50 at which
  // `isTooDeep` gives up.
  const deep = `${'{"a":'.repeat(7000)}1${'}'.repeat(7000)}`;
  // Half a character: stored, it becomes another one.
  const category = { method: 'POST', url: '/api/categories' } as const;
  // Goes out twice, first taken with 0, then refused with 400, so these two cases must keep their
  // order. Without an `x-request-id` the second doesn't just get the first reply again.
  const half = { ...category, payload: { name: '\ud83d', type: 'expense' } };
  const cases = [
    { method: 'POST', url: '/api/telemetry/crash', payload: deep, status: 400 },
    { method: 'POST', url: '/api/ai/parse-text', payload: { text: ' '.repeat(2001) }, status: 400 },
    { ...category, payload: { name: '😀'.repeat(7), type: 'expense' }, status: 400 },
    { ...half, status: 0 },
    { ...half, status: 400 },
    { method: 'GET', url: `/api/records?page=${'9'.repeat(400)}`, status: 400 },
    { method: 'GET', url: `/api/records?category_id=${'9'.repeat(400)}`, status: 400 },
    { method: 'GET', url: `/api/records/${'9'.repeat(30)}/photos`, status: 404 },
    { method: 'GET', url: `/api/legal/${'a'.repeat(101)}`, status: 404 },
    { method: 'POST', url: '/api/users/me/avatar', headers: form, payload: '--x\r\n', status: 400 },
    {
      method: 'POST',
      url: '/api/users/me/avatar',
      headers: form,
      payload: '--x\r\nContent-Disposition: form-data; name="file"; filename="a"\r\n\r\nabc',
      status: 400,
    },
  ] as const;
  for (const { status, ...request } of cases) {
    // A case's own headers replace the shared ones, as the uploads need for their multipart type.
    const reply = await app.inject({ headers, ...request });
    expect(reply.json().code, request.url.slice(0, 40)).toBe(status);
  }
});

test('browsers are told to keep no data and to show the app in no other page', async () => {
  const { app } = await startTestApp();
  const { headers } = await app.inject('/api/health');
  expect(headers).toMatchObject({
    'cache-control': 'no-store',
    'content-security-policy': expect.stringContaining("frame-ancestors 'none'"),
    'x-content-type-options': 'nosniff',
  });
});
