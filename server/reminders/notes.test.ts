/*
 * Takes a note through its life over the API: written, listed, read, changed, damaged and deleted.
 * On the way it checks that another member of the family can't reach it, that the stored bytes
 * don't show its text, and that the receipt can be read without a token.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

test('a note is its writer’s alone, unreadable in the database, and gone when deleted', async () => {
  const { anna, ben, app, services } = await startHousehold();
  const remind = { title: '买花', client_key: 'k1' };
  const { id: remind_id } = await anna.ask('POST', '/reminders', remind);
  const note = { title: ' 生日 ', body: '送小本一把吉他\n', remind_id };
  await anna.ask('POST', '/notes', note);
  await anna.ask('POST', '/notes', { title: '', body: '📝', remind_id: null });
  // Blank title and blank body together are refused; an empty title alone is fine.
  expect(await anna.ask('POST', '/notes', { title: '', body: ' ', remind_id: null })).toBe(400);
  const { notes } = await anna.ask('GET', '/notes');
  // The later note leads. Lengths are in UTF-16 units: the emoji counts 2, seven characters and a
  // line break 8.
  expect(notes).toMatchObject([
    { title: '(无标题)', body_len: 2 },
    { title: ' 生日 ', body_len: 8 },
  ]);
  const { id } = notes[1];
  expect(await anna.ask('GET', `/notes/${id}`)).toEqual({ id, ...note });
  await anna.ask('PATCH', `/notes/${id}`, { title: '生日', body: '吉他' });
  // The change didn't mention `remind_id`, so the link to the reminder stays.
  expect(await anna.ask('GET', `/notes/${id}`)).toEqual({
    id,
    title: '生日',
    body: '吉他',
    remind_id,
  });

  expect(await ben.ask('GET', '/notes')).toEqual({ notes: [] });
  for (const method of ['GET', 'DELETE', 'PATCH']) {
    const body = method === 'PATCH' ? { title: '', body: '看到了' } : undefined;
    expect(await ben.ask(method, `/notes/${id}`, body)).toBe(404);
  }
  const stored = services.db.all<{ title: Uint8Array; body: Uint8Array }>('SELECT * FROM notes');
  for (const { title, body } of stored) {
    expect(Buffer.concat([title, body]).toString()).not.toMatch(/生日|吉他|📝/);
  }

  // As a worn-out disk leaves it.
  services.db.run("UPDATE notes SET title = x'00', body = x'0011' WHERE id = ?", id);
  // A note that can't be decrypted must not break the list, and opening it says so in the body
  // instead of failing.
  expect((await anna.ask('GET', '/notes')).notes).toMatchObject([{ title: '(无标题)' }, { id }]);
  expect((await anna.ask('GET', `/notes/${id}`)).body).toContain('损坏');

  const { receipt_id } = await anna.ask('DELETE', `/notes/${id}`);
  expect(await anna.ask('GET', `/notes/${id}`)).toBe(404);
  const look = async (number: string) => (await app.inject(`/api/receipts/${number}`)).json();
  expect((await look(receipt_id)).data).toMatchObject({ deleted: { notes: 1 } });
  expect((await look('unknown')).code).toBe(404);
});
