/*
 * Plays a household's members and a stranger against the routes for things to do and for the
 * inbox. Each test starts its own household and speaks through `ask`, which gives the data of an
 * answer, null where there is none, or the bare status number of a refusal. Cards are made through
 * `add`, whose `step` lets different people act on the same card, so the tests can follow who may
 * do what in which state. Their steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

type Household = Awaited<ReturnType<typeof startHousehold>>;
type Person = Household['anna'];

const list = async (person: Person, status = 'live') =>
  (await person.ask('GET', `/cases?status=${status}`)).cards;
const titles = async (person: Person, status?: string): Promise<string[]> =>
  (await list(person, status)).map(({ title }: { title: string }) => title);
const waiting = async (person: Person) =>
  (await person.ask('GET', '/summary/today')).pending.assigned_to_me;

/** Adds a thing to do and gives what asks the server about it. */
async function add(person: Person, form: object = {}) {
  // The answer carries no id, so it is looked up as the highest among the person's live cards.
  await person.ask('POST', '/cases', { title: '看牙', ...form });
  const id = Math.max(...(await list(person)).map((card: { id: number }) => card.id));
  return {
    id,
    // The empty body stands in because decline, cancel and progress expect an object even when
    // there is no note.
    step: (who: Person, step: string, body?: object) =>
      who.ask('POST', `/cases/${id}/${step}`, body ?? {}),
    read: async () => (await person.ask('GET', `/cases/${id}`)).card,
  };
}

test('a thing to do is taken by one, begun and done with a receipt', async () => {
  const { anna, ben, stranger } = await startHousehold();
  const { id, step, read } = await add(anna, { due_at: '2026-11-02 09:00', amount: 12.5 });
  expect(await read()).toEqual({
    id,
    status: 'open',
    title: '看牙',
    detail: null,
    next_step: null,
    due_at: '2026-11-02 09:00',
    amount: 12.5,
    assignee_user_id: null,
    assignee_name: null,
    created_by_name: '安娜',
    receipt_text: null,
  });
  const steps = ['accept', 'progress', 'done', 'decline', 'cancel'];
  // It holds what both done and assign require, so the 404 comes from looking up the card and not
  // from the shape of the request.
  const form = { receipt_text: '看完了', user_id: stranger.id };
  for (const name of [...steps, 'assign']) expect(await step(stranger, name, form)).toBe(404);
  expect([await stranger.ask('GET', `/cases/${id}`), await titles(stranger)]).toEqual([404, []]);

  // An open card isn't taken yet, and that is checked before the receipt.
  expect(await step(ben, 'done', form)).toBe(409);
  await step(ben, 'accept');
  // Anna comes too late, while Ben's repeated try is answered like his first and leaves no second
  // event below.
  expect([await step(anna, 'accept'), await step(ben, 'accept')]).toEqual([409, null]);
  // The state would allow it, but the card is in Ben's hands. Progress and done are open to any
  // member, as Anna shows next.
  expect(await step(anna, 'decline')).toBe(403);
  await step(anna, 'progress', { note: '约了周四' });
  expect(await step(anna, 'done', { receipt_text: ' ' })).toBe(400);
  await step(anna, 'done', { receipt_text: ' 补了一颗 ' });
  expect(await read()).toMatchObject({ status: 'done', receipt_text: '补了一颗' });
  expect([await step(ben, 'cancel'), await step(ben, 'assign', { user_id: ben.id })]).toEqual([
    409, 409,
  ]);
  // Refused steps leave no event. The receipt is kept on the card, so the note of done is null.
  const { events } = await ben.ask('GET', `/cases/${id}`);
  expect(
    events.map((one: Record<string, string>) => [one.user_name, one.action, one.note]),
  ).toEqual([
    ['安娜', 'create', null],
    ['小本', 'accept', null],
    ['安娜', 'progress', '约了周四'],
    ['安娜', 'done', null],
  ]);
  expect([await titles(ben), await titles(ben, 'closed')]).toEqual([[], ['看牙']]);
});

test('what is handed over waits for its member, who hears of it', async () => {
  const { anna, ben, stranger, services } = await startHousehold();
  expect(await anna.ask('POST', '/cases', { title: 'x', assignee_user_id: stranger.id })).toBe(404);
  const { step, read } = await add(anna, { assignee_user_id: ben.id });
  const notices = async () =>
    (await ben.ask('GET', '/notices')).items.map((notice: { id: string; title: string }) => notice);
  const [first] = await notices();
  expect(first).toMatchObject({ title: '安娜请你办一件事', body: '看牙' });
  expect([await waiting(ben), await waiting(anna), (await read()).status]).toEqual([1, 0, 'open']);

  await step(ben, 'accept');
  // Accepting ends the notice, which is for open cards, but the card still counts as handed over
  // since `assigned_by` remains Anna.
  expect([await notices(), await waiting(ben)]).toEqual([[], 1]);
  await step(ben, 'decline');
  expect(await read()).toMatchObject({ status: 'declined', assignee_user_id: null });
  await step(anna, 'assign', { user_id: ben.id });
  // The same card handed over again must come as a new notice, not as the one already seen.
  expect((await notices())[0].id).not.toBe(first.id);
  // Naming oneself is another way to take it, and was asked for all the same.
  await step(ben, 'assign', { user_id: ben.id });
  expect([(await read()).status, await waiting(ben)]).toEqual(['accepted', 1]);
  // Anna takes over a card that Ben has accepted. She is then its assigner too, so it counts as
  // handed over for neither of them.
  await step(anna, 'assign', { user_id: anna.id });
  expect(await read()).toMatchObject({ status: 'accepted', assignee_name: '安娜' });
  expect([await waiting(ben), await waiting(anna)]).toEqual([0, 0]);
  // One push for the card as it was added and one for the second assignment; taking a thing
  // oneself sends none.
  expect(services.db.all('SELECT user_id FROM pushes')).toHaveLength(2);

  // Leaving puts back what Anna had in hand, and the card stays with the family.
  await anna.ask('POST', '/family/leave');
  const [card] = await list(ben);
  expect(card).toMatchObject({ status: 'declined', assignee_user_id: null });
  expect(await titles(anna)).toEqual([]);
});

test('the most urgent stands first, and the month counts what was done', async () => {
  const { anna, entry } = await startHousehold();
  await anna.ask('POST', '/records', entry());
  const early = { title: '早', due_at: '2026-11-02' };
  for (const form of [{ title: '一' }, { title: '晚', due_at: '2026-11-02 09:00' }, early]) {
    await add(anna, form);
  }
  const { step } = await add(anna, { title: '二', assignee_user_id: anna.id });
  // Dated cards come first, and '2026-11-02' sorts before '2026-11-02 09:00' as the shorter text.
  // Those without a date follow, the newest first.
  expect(await titles(anna)).toEqual(['早', '晚', '二', '一']);
  await step(anna, 'done', { receipt_text: '好了' });
  await (await add(anna)).step(anna, 'cancel');
  const { cases } = await anna.ask('GET', '/stats/collab');
  // Five cards were added and the cancelled one isn't counted, which leaves four, one of them
  // done.
  expect(cases).toEqual({ done: 1, total: 4, trend: 'up' });
  for (const wrong of [{ title: ' ' }, { due_at: '2026-13-01' }, { amount: 0 }]) {
    expect(await anna.ask('POST', '/cases', { title: '三', ...wrong })).toBe(400);
  }
});

test('a sentence becomes one thing to do once somebody says so, and strangers see neither', async () => {
  const { anna, ben, stranger } = await startHousehold();
  // The keys come from the lengths, k2, k8 and k8, so the third request repeats the second and two
  // sentences are kept.
  for (const text of ['算了', '下周三带我妈复查', '下周三带我妈复查']) {
    await anna.ask('POST', '/inbox', { text, source: 'app', client_key: `k${text.length}` });
  }
  expect(await anna.ask('POST', '/inbox', { text: ' ', source: 'app' })).toBe(400);
  const { items, counts } = await ben.ask('GET', '/inbox');
  expect(counts).toEqual({ pending: 2, done: 0, cancelled: 0 });
  const [visit, never] = items;
  expect(visit).toMatchObject({ status: 'needs_confirm', user_name: '安娜' });

  const form = { title: '带妈妈复查', assignee_user_id: ben.id };
  const confirm = `/inbox/${visit.id}/confirm`;
  expect(await stranger.ask('POST', confirm, { title: 'x' })).toBe(404);
  expect(await stranger.ask('GET', `/inbox/${visit.id}`)).toBe(404);
  expect((await stranger.ask('GET', '/inbox')).items).toEqual([]);
  // The refusal comes after the sentence was marked as done, so the transaction has to undo that;
  // otherwise the next confirm would get 409.
  expect(await ben.ask('POST', confirm, { ...form, assignee_user_id: stranger.id })).toBe(404);
  const answers = [await ben.ask('POST', confirm, form), await anna.ask('POST', confirm, form)];
  expect(answers).toEqual([null, 409]);
  // Two confirms made a single card. It is accepted at once because Ben named himself, and it
  // keeps the sentence as its detail because the title differs.
  expect(await list(anna)).toMatchObject([
    { title: '带妈妈复查', detail: '下周三带我妈复查', status: 'accepted' },
  ]);
  await ben.ask('POST', `/inbox/${never.id}/cancel`, {});
  const let_go = await anna.ask('GET', '/inbox?status=cancelled');
  expect(let_go).toMatchObject({
    items: [{ raw_text: '算了' }],
    counts: { pending: 0, done: 1, cancelled: 1 },
  });
  const { events } = await anna.ask('GET', `/inbox/${visit.id}`);
  expect(events).toMatchObject([
    { event: 'capture', actor_name: '安娜' },
    { event: 'confirm', actor_name: '小本' },
  ]);
});
