/*
 * Checks the legal documents through the routes of a freshly started app: first reading them
 * without signing in, then how a user's consents are stored and reported. The second test runs in
 * order, since each agreement changes the status that is read next.
 */
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';

test('both documents can be read by anyone, with headings for their contents list', async () => {
  const { call } = await startTestApp();
  for (const doc of ['privacy_app', 'terms_app']) {
    const { data } = await call('GET', `/legal/${doc}`);
    const names = data.nodes.map((node: { name: string }) => node.name);
    expect(names.filter((name: string) => name === 'h2').length).toBeGreaterThan(5);
    expect(JSON.stringify(data.nodes)).not.toContain('#');
    const english = (await call('GET', `/legal/${doc}?lang=en`)).data;
    // The translation must match the original line by line in headings, list entries and
    // paragraphs.
    expect(english.nodes.map((node: { name: string }) => node.name)).toEqual(names);
    expect(JSON.stringify(english.nodes)).not.toMatch(/\p{Script=Han}/u);
    const { nodes: _, ...meta } = data;
    expect((await call('GET', `/legal/${doc}?meta=1`)).data).toEqual(meta);
  }
  // Every plain object inherits this name, so a lookup that didn't ask for own keys would take it
  // for a document.
  expect((await call('GET', '/legal/constructor')).status).toBe(404);
});

test('a major version asks again until it is agreed to, and earlier consents are kept', async () => {
  const { call, services, signUp } = await startTestApp();
  // Only the first number is compared: 0.9 lies behind 3.0, while 1.0 still covers 1.1.
  const { id, token } = signUp({ agreed: { privacy_app: '0.9', terms_app: '1.0' } });
  const status = async () => (await call('GET', '/legal/consent', undefined, token)).data.items;
  const agree = (version: string) =>
    call(
      'PUT',
      '/legal/consent/privacy_app',
      { version, agreed: true, source: 'app_login' },
      token,
    );

  expect(await status()).toMatchObject({
    privacy_app: { agreed_version: '0.9', need_major: 1 },
    terms_app: { need_major: 0 },
  });
  expect((await agree('4.0')).status).toBe(400);
  await agree('3.0');
  // Agreeing twice must leave one row, as the list at the end shows.
  await agree('3.0');
  expect(await status()).toMatchObject({ privacy_app: { agreed_version: '3.0', need_major: 0 } });
  const kept = services.db.all(
    "SELECT version FROM legal_consents WHERE user_id = ? AND doc = 'privacy_app'",
    id,
  );
  expect(kept).toEqual([{ version: '0.9' }, { version: '3.0' }]);
});
