import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';

test('how somebody types is counted only while they allow it, and what they typed never', async () => {
  const { call, services, signUp } = await startTestApp();
  const { token } = signUp();
  const other = signUp().token;
  const event = { kind: 'pause', duration_ms: 9000, chars_before: 3, chars_after: 3 };
  const send = (more: object = {}, count = 2, as = token) =>
    call(
      'POST',
      '/typing/events',
      { events: Array(count).fill({ ...event, source: 'chat', ...more }) },
      as,
    );
  const kept = () => services.db.all('SELECT * FROM typing_counts');

  expect((await call('GET', '/typing/state', undefined, token)).data).toEqual({ typing_sense: 0 });
  expect((await send()).code).toBe(0);
  expect(kept()).toEqual([]);

  const on = await call('POST', '/typing/optin', { on: 1 }, token);
  expect(on.data).toEqual({ typing_sense: 1 });
  await send({ text: '秘密' });
  await send({}, 2, other);
  expect(kept()).toEqual([expect.objectContaining({ kind: 'pause', count: 2, ms: 18_000 })]);
  expect(JSON.stringify(kept())).not.toContain('秘密');

  expect((await send({}, 51)).code).toBe(400);
  expect((await send({}, 0)).code).toBe(400);
  expect((await send({ source: 'home' })).code).toBe(400);
  expect((await send({ duration_ms: 3_600_001 })).code).toBe(400);

  await call('POST', '/typing/optin', { on: 0 }, token);
  await send();
  expect(kept()).toEqual([expect.objectContaining({ count: 2 })]);
});
