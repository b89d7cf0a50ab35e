/*
 * Checks reminders from the outside: members of one household and a stranger send requests to the
 * running app, and the answers are compared. A successful request gives its data, a refused one
 * just its status code, which is why some results are compared with 404 or 400. The tests follow a
 * reminder from its making through moving, closing and repeating to the lists, notices and
 * calendar that show it. Most times are set relative to today, as the order of the list and what
 * is overdue depend on the current time.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addDays, wallDay } from '../values/clock.ts';

async function startReminding() {
  const household = await startHousehold();
  const { anna } = household;
  let keys = 0;
  // The changes come last and so win over the defaults, even over the key. The counter gives each
  // form its own key, because a repeated one would return the earlier reminder and make no second.
  const form = (changes: object = {}) => {
    keys += 1;
    return { title: '交电费', remark: '', client_key: `r${keys}`, ...changes };
  };
  const remind = (changes: object = {}, person = anna) =>
    person.ask('POST', '/reminders', form(changes));
  const titles = async (query = '', person = anna) =>
    (await person.ask('GET', `/reminders${query}`)).map(({ title }: { title: string }) => title);
  return { ...household, form, remind, titles };
}

/**
 * The result has no seconds, as in "2034-03-06 09:00"; the server adds ":00" to a text of 16
 * characters.
 */
const inDays = (days: number, clock = '09:00') => `${addDays(wallDay(), days)} ${clock}`;

test('many to come hide nothing that is overdue, and each page goes on where the last one ended', async () => {
  const { remind, titles } = await startReminding();
  const days = Array.from({ length: 23 }, (_, index) => index + 1);
  for (const day of days) await remind({ title: `Day ${day}`, remind_at: inDays(day) });
  await remind({ title: 'late', remind_at: inDays(-1) });
  const coming = days.map((day) => `Day ${day}`);
  // Of the 23 to come, the first 20 lead, then the late one follows on the first page, and the
  // last 3 come after it.
  const all = [...coming.slice(0, 20), 'late', ...coming.slice(20)];
  expect(await titles()).toEqual(all);
  // The 24 titles fall into pages of 11, 11 and 2; joined, they must neither repeat nor drop one.
  const pages = await Promise.all([1, 2, 3].map((page) => titles(`?pageSize=11&page=${page}`)));
  expect(pages.flat()).toEqual(all);
  // The search ignores case and also fits Day 21 to Day 23, which the page size of 2 cuts off.
  expect(await titles('?pageSize=2&search=day%202')).toEqual(['Day 2', 'Day 20']);
});

test('a bill that was recorded from its reminder says so to the whole family', async () => {
  const { anna, ben, stranger } = await startReminding();
  // The bill asks for 58 but 61.5 is paid below, so the test can tell the recorded amount from the
  // expected one.
  const bill = { title: '交电费', amount: 58, client_key: 'bill', remind_at: '2034-03-05 08:00' };
  const { id } = await anna.ask('POST', '/reminders', { ...bill, recur_rule: 'monthly:5' });
  const recordedFor = async (person: typeof anna) =>
    (await person.ask('GET', '/reminders')).find((each: { id: number }) => each.id === id).recorded;
  expect(await recordedFor(ben)).toBeNull();
  const entry = { type: 'expense', amount: 61.5, record_date: wallDay(), client_key: 'paid' };
  const record = await anna.ask('POST', '/records', entry);
  await anna.ask('PUT', `/reminders/${id}/entry`, { record_id: record.id });
  expect(await recordedFor(ben)).toBe(61.5);
  expect(await stranger.ask('PUT', `/reminders/${id}/entry`, { record_id: record.id })).toBe(404);
  // The reminder keeps only the id of its entry and looks the amount up at each reading, without
  // voided entries, so it falls back to null.
  await anna.ask('DELETE', `/records/${record.id}`);
  expect(await recordedFor(ben)).toBeNull();
});

test('what is still to come leads the list, soonest first', async () => {
  const { anna, ben, entry, remind, titles } = await startReminding();
  await remind({ title: 'no time' });
  await remind({ title: 'long ago', remind_at: inDays(-9) });
  await remind({ title: 'yesterday', remind_at: inDays(-1) });
  await remind({ title: 'next week', remind_at: inDays(7) });
  // A bare day without a clock, which the server takes as 08:00:00, as the last check of this test
  // shows.
  await remind({ title: 'tomorrow', remind_at: addDays(wallDay(), 1) }, ben);
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  // 800 lies above the threshold of 500, so this entry makes a request that Anna has to confirm.
  await ben.ask('POST', '/records', entry({ amount: 800 }));

  const asked = '小本记了一笔 ¥800.00，等你确认';
  const all = ['tomorrow', 'next week', asked, 'yesterday', 'long ago', 'no time'];
  expect(await titles()).toEqual(all);
  expect(await titles('?pageSize=4')).toEqual(all.slice(0, 4));
  // Only two of the six titles are left for the second page.
  expect(await titles('?pageSize=4&page=2')).toEqual(all.slice(4, 8));
  // Ben's own reminder drops out, while the request stays, as it is assigned to Anna.
  expect(await titles('?mine=1')).toEqual(all.slice(1));
  // A request is visible only to the member it is assigned to, so Ben, whose entry it is about,
  // doesn't find it in his list.
  expect(await titles('', ben)).toEqual(all.filter((title) => title !== asked));
  expect((await anna.ask('GET', '/reminders'))[0]).toMatchObject({
    remind_at: `${addDays(wallDay(), 1)} 08:00:00`,
    user_name: '小本',
    overdue: false,
  });
});

test('one user action makes one reminder, and what cannot be right is refused', async () => {
  const { anna, ben, stranger, form, remind, titles } = await startReminding();
  const twice = form({ remind_at: inDays(1), amount: 12.5, assignee_user_id: ben.id });
  const first = await anna.ask('POST', '/reminders', twice);
  expect(first).toMatchObject({ amount: 12.5, assignee_name: '小本', type: 'custom' });
  // The key decides, not the content: the other title is ignored and the first reminder comes back
  // unchanged.
  expect(await anna.ask('POST', '/reminders', { ...twice, title: '别的' })).toEqual(first);
  // Keys count per user, so the same one from Ben makes a reminder of its own.
  expect((await ben.ask('POST', '/reminders', { ...twice, title: '别的' })).id).not.toBe(first.id);
  // In turn: a blank title, a month 13, an hour 25, a repeat without a time, a weekday out of
  // range and an amount that isn't positive.
  for (const changes of [
    { title: ' ' },
    { remind_at: '2026-13-01 09:00' },
    { remind_at: '2026-03-01 25:00' },
    { recur_rule: 'daily' },
    { recur_rule: 'weekly:7', remind_at: inDays(1) },
    { amount: 0 },
  ]) {
    // The changes serve as the message, so a failure names the case of the loop that caused it.
    expect(await remind(changes), JSON.stringify(changes)).toBe(400);
  }
  expect(await remind({ assignee_user_id: stranger.id })).toBe(404);
  // Anna's first and Ben's own; none of the refused forms left a row behind.
  expect(await titles()).toHaveLength(2);

  // The key still belongs to a reminder of the family she left. The server takes it off that one
  // and makes a new reminder, since returning the old one would show her what she can no longer
  // see.
  await anna.ask('POST', '/family/leave');
  const alone = await anna.ask('POST', '/reminders', { ...twice, assignee_user_id: null });
  expect(alone.id).toBeGreaterThan(first.id);
});

test('two members and one reminder: the second one hears that it was done', async () => {
  const { anna, ben, stranger, app, remind, titles } = await startReminding();
  const { id } = await remind({ remind_at: inDays(1), recur_rule: 'weekly:1' });
  // Reading is noted per user, so Ben's leaves Anna's read_at null, while done counts for the
  // whole family.
  await ben.ask('POST', `/reminders/${id}/read`);
  expect((await ben.ask('GET', '/reminders'))[0].read_at).toBeTruthy();
  expect((await anna.ask('GET', '/reminders'))[0].read_at).toBeNull();
  for (const [method, path] of [
    ['PUT', ''],
    ['POST', '/done'],
    ['POST', '/read'],
    ['DELETE', ''],
  ] as const) {
    const body = method === 'PUT' ? { remind_at: inDays(2) } : undefined;
    expect(await stranger.ask(method, `/reminders/${id}${path}`, body)).toBe(404);
  }

  // Sends the request directly, because ask gives only the code of a refusal and here its words
  // matter.
  const answer = async (method: 'POST' | 'DELETE' | 'PUT', path: string, token: string) => {
    const reply = await app.inject({
      method,
      url: `/api/reminders/${path}`,
      headers: { authorization: `Bearer ${token}` },
      ...(method === 'PUT' && { payload: { remind_at: inDays(3) } }),
    });
    return reply.json().msg as string;
  };
  const both = await Promise.all(
    [anna, ben].map(({ token }) => answer('POST', `${id}/done`, token)),
  );
  // Either of the two may win. Sorting puts the empty message of the winner first, so the check
  // doesn't depend on who it was.
  expect(both.sort()).toEqual(['', expect.stringContaining('已处理')]);
  expect(await answer('DELETE', `${id}`, anna.token)).toContain('已处理');
  expect(await answer('PUT', `${id}`, anna.token)).toContain('已处理');
  // Just one open reminder may remain: the next of the weekly repeat, made once although two
  // people pressed done.
  const [next, ...others] = await anna.ask('GET', '/reminders');
  expect(others).toEqual([]);

  expect(await answer('DELETE', `${next.id}`, ben.token)).toBe('');
  // Cancelling twice is no error, but a cancelled reminder can't be marked done afterwards.
  expect(await answer('DELETE', `${next.id}`, anna.token)).toBe('');
  expect(await answer('POST', `${next.id}/done`, anna.token)).toContain('已取消');
  // The same title stands once in each list: the first was done, its follower cancelled, and
  // cancelling made no further one.
  expect([await titles('?status=done'), await titles('?status=cancelled')]).toEqual([
    ['交电费'],
    ['交电费'],
  ]);
});

test('who closes or moves a reminder of another member is named to that one', async () => {
  const { anna, ben, remind, titles } = await startReminding();
  const [pill, kid, trash] = await Promise.all([
    remind({ title: '吃药', remind_at: inDays(1), recur_rule: 'daily' }),
    remind({ title: '接孩子', remind_at: inDays(1) }),
    remind({ title: '倒垃圾', remind_at: inDays(1), assignee_user_id: ben.id }),
  ]);
  expect([pill.whose, trash.whose]).toEqual([null, '小本']);
  // What a phone rings for: one's own and what one was given.
  expect([await titles('?mine=1'), await titles('?mine=1', ben)]).toEqual([
    ['吃药', '接孩子'],
    ['倒垃圾'],
  ]);

  await ben.ask('POST', `/reminders/${pill.id}/done`);
  await ben.ask('DELETE', `/reminders/${kid.id}`);
  // Anna made this one, but it was given to Ben. He closes what is his own, so neither of them
  // gets a notice about it.
  await ben.ask('POST', `/reminders/${trash.id}/done`);
  expect(await anna.ask('GET', '/reminders?status=cancelled')).toMatchObject([
    { title: '接孩子', whose: null, closed_by: '小本' },
  ]);
  const said = async (person: typeof anna) =>
    (await person.ask('GET', '/notices')).items.map((item: { title: string }) => item.title);
  expect((await said(anna)).sort()).toEqual(['小本取消了你的提醒', '小本替你办好了一件事']);
  expect(await said(ben)).toEqual([]);

  // The daily pill went on as a new row that doesn't take over who closed the one before, hence
  // the null.
  const [next] = await anna.ask('GET', '/reminders?mine=1');
  expect(next).toMatchObject({ title: '吃药', closed_by: null });
  await ben.ask('PUT', `/reminders/${next.id}`, { remind_at: inDays(3) });
  expect(await said(anna)).toContain('小本改了你的提醒时间');
  // When the owner changes the reminder herself, the note of who changed it is cleared, and Ben's
  // notice disappears with it.
  await anna.ask('PUT', `/reminders/${next.id}`, { remind_at: inDays(2) });
  expect(await said(anna)).not.toContain('小本改了你的提醒时间');
});

test('an entry that waits is answered, not ticked off', async () => {
  const { anna, ben, entry, titles } = await startReminding();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 500 });
  const record = await ben.ask('POST', '/records', entry({ amount: 800 }));
  const [request] = await anna.ask('GET', '/reminders');
  expect(request).toMatchObject({ notify_type: 'confirm_request', ref_record_id: record.id });
  // A request ends only by confirming or returning its entry; ticking it off would leave the entry
  // waiting with nobody asked.
  expect(await anna.ask('POST', `/reminders/${request.id}/done`)).toBe(400);
  expect(await anna.ask('DELETE', `/reminders/${request.id}`)).toBe(400);
  // Ben is stored as the maker of the request, yet it is visible to Anna alone, so he gets a 404
  // and not a 400.
  expect(await ben.ask('POST', `/reminders/${request.id}/read`)).toBe(404);
  await anna.ask('POST', `/records/${record.id}/confirm`);
  expect(await titles()).toEqual([]);
});

test('a month counts what its days show', async () => {
  const { anna, remind } = await startReminding();
  const { id } = await remind({ title: 'b', remind_at: '2024-02-29 18:00', amount: 5 });
  const gone = await remind({ title: 'a', remind_at: '2024-02-29 09:00' });
  // Midnight on the first of March is the nearest time outside February and must not be counted
  // there.
  await remind({ remind_at: '2024-03-01 00:00' });
  await anna.ask('DELETE', `/reminders/${gone.id}`);

  // The day counts 2, since the cancelled one is still shown, but only the open one is overdue.
  expect(await anna.ask('GET', '/schedule/month?ym=2024-02')).toEqual({
    ym: '2024-02',
    today: wallDay(),
    last: '2024-02-29',
    label: '2024 年 2 月',
    days: [{ date: '2024-02-29', count: 2, overdue: 1 }],
    summary: { daysWithItems: 1 },
  });
  const { items } = await anna.ask('GET', '/schedule/day?date=2024-02-29');
  // The second item is compared in full, so a field added to the answer has to be added here too.
  expect(items).toEqual([
    expect.objectContaining({ hhmm: '09:00', title: 'a', cancelled: true, done: false }),
    {
      id,
      hhmm: '18:00',
      title: 'b',
      remark: '',
      status: 'pending',
      cancelled: false,
      done: false,
      amount: 5,
      whose: null,
    },
  ]);

  const medicine = { title: '吃药', client_key: 'm', recur_rule: 'daily' };
  await anna.ask('POST', '/reminders', { ...medicine, remind_at: '2034-02-27 08:00' });
  const { days } = await anna.ask('GET', '/schedule/month?ym=2034-02');
  // February 2034 ends on the 28th, so a daily repeat from the 27th fills two days.
  expect(days.map(({ date }: { date: string }) => date)).toEqual(['2034-02-27', '2034-02-28']);
  // Only one row is stored for the medicine; the 31 days of March come from its rule.
  expect((await anna.ask('GET', '/schedule/month?ym=2034-03')).days).toHaveLength(31);
  const march = await anna.ask('GET', '/schedule/day?date=2034-03-05');
  expect(march.items).toMatchObject([{ hhmm: '08:00', title: '吃药', status: 'pending' }]);
  expect(await anna.ask('GET', '/schedule/month?ym=2024-13')).toBe(400);
  // Without a month the current one is meant; the first 7 characters of a day are its year and
  // month.
  expect((await anna.ask('GET', '/schedule/month')).ym).toBe(wallDay().slice(0, 7));
});
