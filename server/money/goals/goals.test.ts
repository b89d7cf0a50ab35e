/*
 * Checks goals, and keyed posts to assets and messages, by asking the routes as members of a
 * household. Each test starts its own household, in which Anna and Ben share one family and the
 * stranger belongs to none of it. A refused request answers with its bare status, so the tests
 * compare numbers such as 404 or 409. Requests run strictly in turn, as each one builds on what
 * the last has stored.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';

test('a goal shows how far the family is until somebody closes it', async () => {
  const { anna, ben, stranger } = await startHousehold();
  const goals = async () => (await ben.ask('GET', '/goals')).items;
  await anna.ask('POST', '/goals', { title: ' 去海边 ', targetAmount: 3000 });
  await anna.ask('POST', '/goals', { title: '相机', targetAmount: 0.3, savedAmount: 0.29 });
  const [sea, camera] = await goals();
  expect(sea).toEqual({
    id: sea.id,
    title: '去海边',
    targetAmount: 3000,
    savedAmount: 0,
    remain: 3000,
    percent: 0,
    done: false,
    status: 'active',
    dueDate: '',
    note: '',
  });
  // Reckoned in cents: 30 - 29 leaves 1, and 29 * 100 / 30 = 96.67 is rounded down.
  expect(camera).toMatchObject({ remain: 0.01, percent: 96, done: false });

  const more = { title: '海边', targetAmount: 3000, dueDate: '2027-07-01', note: '机票' };
  await ben.ask('PUT', `/goals/${sea.id}`, { ...more, savedAmount: 3900 });
  expect((await goals())[0]).toMatchObject({ ...more, remain: -900, percent: 130, done: true });
  expect(await stranger.ask('POST', `/goals/${sea.id}/close`, { how: 'done' })).toBe(404);
  await anna.ask('POST', `/goals/${sea.id}/close`, { how: 'done' });
  // Only an open goal can be closed, so the second closing finds no row and the first outcome
  // stays.
  expect(await ben.ask('POST', `/goals/${sea.id}/close`, { how: 'dropped' })).toBe(404);
  expect(await goals()).toEqual([camera]);
  for (const changes of [{ title: ' ' }, { targetAmount: 0 }, { savedAmount: -1 }]) {
    expect(await anna.ask('POST', '/goals', { ...more, ...changes })).toBe(400);
  }
});

test('what somebody else has put into a goal meanwhile stays, and is told before it is replaced', async () => {
  const { anna, ben } = await startHousehold();
  const sea = { title: '去海边', targetAmount: 3000, dueDate: '', note: '' };
  await anna.ask('POST', '/goals', sea);
  const saved = async () => (await anna.ask('GET', '/goals')).items[0].savedAmount;
  const put = (savedAmount: number, savedBefore: number, person = anna) =>
    person.ask('PUT', '/goals/1', { ...sea, savedAmount, savedBefore });
  await put(300, 0, ben);
  await put(0, 0);
  // Anna saw 0 and sent 0, so she changed nothing and Ben's 300 stays.
  expect(await saved()).toBe(300);
  // Here she does change the sum, from a 0 that is 300 by now.
  expect(await put(500, 0)).toBe(409);
  expect(await saved()).toBe(300);
  await put(800, 300);
  // Its answer was lost, and the user tries again.
  await put(800, 300);
  // The amount sent is the whole sum, not an addition, so repeating it doesn't make 1300.
  expect(await saved()).toBe(800);
});

test('a goal, a thing and a message that arrive again under their key are there once, as said last', async () => {
  const { anna, ben } = await startHousehold();
  const twice = async (path: string, first: object, last: object) => {
    for (const form of [first, last]) await anna.ask('POST', path, { ...form, client_key: 'k' });
    return (await anna.ask('GET', path)).items;
  };
  const sea = { title: '去海边', targetAmount: 3000 };
  const [goal, ...goals] = await twice('/goals', sea, sea);
  await ben.ask('PUT', `/goals/${goal.id}`, { ...goal, savedAmount: 500 });
  const [renewed] = await twice('/goals', sea, { ...sea, targetAmount: 4000 });
  // Renewing writes title and aim only; the 0 that the route fills in for savedAmount doesn't
  // reach Ben's 500.
  expect([renewed, goals]).toMatchObject([{ targetAmount: 4000, savedAmount: 500 }, []]);

  const fan = { name: '风扇', kind: 'asset' };
  expect(await twice('/assets', fan, { ...fan, amount: 99 })).toMatchObject([{ amount: 99 }]);

  const [note] = await twice('/relay', { text: '七点' }, { text: '八点' });
  await anna.ask('PUT', `/relay/${note.id}`, { status: 'confirmed' });
  // Once confirmed, a message keeps its text, even when its key comes again.
  expect(await twice('/relay', { text: '九点' }, { text: '九点' })).toMatchObject([
    { text: '八点' },
  ]);
  // Ben's use of the same key makes a message of his own beside Anna's.
  await ben.ask('POST', '/relay', { text: '九点', client_key: 'k' });
  expect((await ben.ask('GET', '/relay')).items).toHaveLength(2);
});
