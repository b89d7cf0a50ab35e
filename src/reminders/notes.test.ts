/*
 * Creates the same note three times over a stubbed fetch and compares the request ids. The first
 * try fails, so the second must carry its id again; the second succeeds, so the third needs a new
 * one although its text is the same.
 */
import { expect, test, vi } from 'vitest';
import { createNote } from './notes';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

test('a note that is sent again after a lost answer is the same to the server, another is not', async () => {
  const ids: (string | null)[] = [];
  let online = false;
  vi.stubGlobal('fetch', async (_: string, { method, headers }: RequestInit) => {
    if (method === 'POST') ids.push(new Headers(headers).get('X-Request-Id'));
    if (!online) throw new TypeError('Failed to fetch');
    return Response.json({ code: 0, msg: '', data: null });
  });
  await expect(createNote('', '买菜')).rejects.toThrow();
  online = true;
  await createNote('', '买菜');
  await createNote('', '买菜');
  const [lost, again, another] = ids;
  expect(lost).toEqual(expect.any(String));
  expect(again).toBe(lost);
  expect(another).not.toBe(lost);
});
