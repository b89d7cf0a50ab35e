/*
 * Plays the relay of notes through a household's routes: drafts, passing on, acknowledging, and
 * what becomes of notes when members leave or join. Each test calls startHousehold for itself and
 * goes on from there in order, as later expectations rest on earlier requests. A refused request
 * comes back from `ask` as its bare status number, a successful one as its data, or null where
 * there is none.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

test('words reach whom they are for, once their author passes them on', async () => {
  const { anna, ben, stranger, join } = await startHousehold();
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const carl = join({ inviteCode });
  const seenBy = async (person: typeof anna): Promise<string[]> =>
    (await person.ask('GET', '/relay')).items.map(({ text }: { text: string }) => text);
  await anna.ask('POST', '/relay', { text: '晚饭七点' });
  await anna.ask('POST', '/relay', { text: '带把伞', toUserId: ben.id });
  await anna.ask('POST', '/relay', { text: '算了' });
  // Nobody can be addressed outside the home. The refusal comes before the insert, so the list
  // below holds three notes and not four.
  expect(await anna.ask('POST', '/relay', { text: '你好', toUserId: stranger.id })).toBe(404);
  expect([await seenBy(ben), await seenBy(anna)]).toEqual([[], ['算了', '带把伞', '晚饭七点']]);

  // Notes come newest first, so the one written last is the first of the three.
  const [never, umbrella, dinner] = (await anna.ask('GET', '/relay')).items;
  // For Ben a draft doesn't exist yet, hence 404. Once it is passed on he can see it, and the same
  // attempt gives 403 below.
  expect(await ben.ask('PUT', `/relay/${dinner.id}`, { status: 'confirmed' })).toBe(404);
  await anna.ask('PUT', `/relay/${never.id}`, { status: 'ignored' });
  for (const { id } of [umbrella, dinner]) {
    await anna.ask('PUT', `/relay/${id}`, { status: 'confirmed' });
  }
  expect(await anna.ask('PUT', `/relay/${never.id}`, { status: 'confirmed' })).toBe(400);
  expect(await ben.ask('PUT', `/relay/${dinner.id}`, { status: 'ignored' })).toBe(403);
  expect(await seenBy(ben)).toEqual(['带把伞', '晚饭七点']);
  expect(await seenBy(carl)).toEqual(['晚饭七点']);

  expect(await anna.ask('POST', `/relay/${umbrella.id}/ack`)).toBe(400);
  expect(await carl.ask('POST', `/relay/${umbrella.id}/ack`)).toBe(404);
  const { ackAt } = await ben.ask('POST', `/relay/${umbrella.id}/ack`);
  // The umbrella note was for Ben alone, so his reading closes it for its author at once.
  expect((await anna.ask('GET', '/relay')).items[1]).toMatchObject({ ackAt, toUserId: ben.id });
});

test('words to everybody at home wait for each of them, and their author hears when all have read them', async () => {
  const { anna, ben, join } = await startHousehold();
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const [carl, dora] = [join({ inviteCode }), join({ inviteCode })];
  await anna.ask('POST', '/relay', { text: '晚饭七点' });
  const readBy = async (person: typeof anna) =>
    (await person.ask('GET', '/relay')).items[0].ackAt !== null;
  const [{ id }] = (await anna.ask('GET', '/relay')).items;
  await anna.ask('PUT', `/relay/${id}`, { status: 'confirmed' });

  const first = await ben.ask('POST', `/relay/${id}/ack`);
  expect(await ben.ask('POST', `/relay/${id}/ack`)).toEqual(first);
  // Ben's own row in relay_reads counts for him, while Anna sees ack_at, which stays null until
  // Carl and Dora are done.
  expect([await readBy(ben), await readBy(carl), await readBy(anna)]).toEqual([true, false, false]);
  await carl.ask('POST', `/relay/${id}/ack`);
  expect(await readBy(anna)).toBe(false);
  // Who has left can't read it any more.
  await dora.ask('POST', '/family/leave');
  expect(await readBy(anna)).toBe(true);
});

test('words stay among those to whom they were said, whoever leaves or moves in with others', async () => {
  const { anna, ben, stranger } = await startHousehold();
  // Drafts the note at once but leaves passing it on to the returned function, so that a test can
  // change the family in between.
  const passOn = async (person: typeof anna, text: string, toUserId?: number) => {
    await person.ask('POST', '/relay', { text, toUserId });
    const [{ id }] = (await person.ask('GET', '/relay')).items;
    return () => person.ask('PUT', `/relay/${id}`, { status: 'confirmed' });
  };
  const tooLate = await passOn(anna, '带把伞', ben.id);
  const toAll = [await passOn(anna, '密码是 1234'), await passOn(ben, '晚饭七点')];
  // The second call stands for a repeated request: the status is already there, and it is answered
  // without an error.
  for (const send of toAll) expect([await send(), await send()]).toEqual([null, null]);
  await ben.ask('POST', '/family/leave');
  expect(await tooLate()).toBe(409);

  const { inviteCode } = await stranger.ask('GET', '/family/me');
  await anna.ask('POST', '/family/join', { invite_code: inviteCode });
  expect((await stranger.ask('GET', '/relay')).items).toEqual([]);
  // Her unsent draft, her note to all and Ben's note to all. The last two are now addressed to
  // her, which keeps them from the stranger.
  expect((await anna.ask('GET', '/relay')).items).toHaveLength(3);
});
