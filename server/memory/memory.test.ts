/*
 * Follows one household through March and checks what is remembered of it: cards, words, the
 * timeline, the monthly report and the relation page. Most tests begin with afterAMonth, which
 * fills the household through its routes and leaves the clock on 20 March, so their expected lists
 * and counts all rest on that one story. A change to the story therefore shifts numbers in several
 * tests. Anna is the one who does things there; ben shares her family, and the stranger doesn't.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

beforeEach(() => {
  // Only Date is faked: real timers keep running, so awaited calls can still finish.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-02T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

const goTo = (day: string) => vi.setSystemTime(new Date(`${day}T10:00:00+08:00`));

/** A household after a month in which something of every kind happened. */
async function afterAMonth() {
  const home = await startHousehold();
  const { anna, ben, entry, categoryOf } = home;
  const food = await categoryOf('餐饮');
  const spend = async (day: string, amount: number, remark: string, more: object = {}) => {
    goTo(day);
    // What is in more comes last, so it can override the fields before it, as the private
    // visibility does below.
    const body = entry({ record_date: day, amount, remark, category_id: food, ...more });
    return (await anna.ask('POST', '/records', body)).id as number;
  };
  let reminders = 0;
  const remind = async (title: string, more: object = {}) => {
    reminders += 1;
    const body = { title, via: 'text_ai', client_key: `r${reminders}`, ...more };
    return (await anna.ask('POST', '/reminders', body)).id as number;
  };
  await spend('2026-03-02', 30, '拿铁');
  const fridge = await spend('2026-03-03', 3200, '冰箱');
  // No card comes of this latte: rememberEntry looks back three days, to 2 March, and finds 30 and
  // 3200 besides its own 25. The first latte had nothing before it and did get one.
  await spend('2026-03-04', 25, '拿铁');
  await spend('2026-03-05', 28, '拿铁');
  // The fridge of 3 March is just within the three days, so this entry gets no card either.
  await spend('2026-03-06', 60, '给妈妈买药', { visibility: 'private' });
  await anna.ask('PUT', `/records/${fridge}`, { amount: 2900, corrected: true });
  // A card has one record under it, so the visit below turns this dinner's card into one of the
  // shop instead of adding a second.
  const meal = await spend('2026-03-12', 88, '晚饭');
  const visit = { shop_name: '老王烧烤', taste_rating: 4, quote: '羊肉串最香' };
  await anna.ask('PATCH', `/records/${meal}/taste`, visit);
  const place = { shop_name: '阿兰面馆', shop_city: null, rating: 5, quote: '面很筋道' };
  await anna.ask('POST', '/memory/place', place);
  const mapping = { intent: 'record', type: 'expense', category_id: food };
  await anna.ask('POST', '/memories', { phrase: '老规矩 20', kind: 'phrase_map', mapping });
  // The clock still stands on 12 March, which becomes the day of this card. A repeating reminder
  // is remembered once it is set.
  await remind('倒垃圾', { remind_at: '2026-03-13 20:00', recur_rule: 'daily' });
  const dentist = await remind('看牙', { remind_at: '2026-03-14 09:00' });
  await remind('交房租', { remind_at: '2026-03-15 09:00' });
  const call = await remind('打给物业');
  await anna.ask('DELETE', `/reminders/${call}`);
  goTo('2026-03-14');
  // A single reminder is remembered when it is done, so the dentist has a card of 14 March and the
  // rent, still open, has none.
  await anna.ask('POST', `/reminders/${dentist}/done`);
  goTo('2026-03-20');
  const cards = async (person = anna) => (await person.ask('GET', '/memory/cards')).cards;
  const titles = async (person = anna) =>
    (await cards(person)).map(({ title }: { title: string }) => title);
  return { ...home, ben, fridge, meal, cards, titles };
}

test('a month is remembered as it was, by each as far as it concerns them', async () => {
  const { anna, ben, stranger, fridge, cards, titles } = await afterAMonth();
  // Newest day first, and within a day the latest card first: four of these are of 12 March.
  expect(await titles()).toEqual([
    '看牙',
    '倒垃圾',
    '老规矩 → 餐饮',
    '阿兰面馆 ★★★★★',
    '老王烧烤 ★★★★',
    '冰箱',
    '拿铁',
  ]);
  const [, , taught, noodles, , bought] = await cards();
  expect(taught).toMatchObject({ kind: 'fact', mine: false });
  expect(noodles).toMatchObject({ kind: 'preference', fragments: ['面很筋道'], mine: true });
  expect(bought).toMatchObject({ day: '2026-03-03', corrected: '¥2,900.00', mine: false });
  // Ben sees what rests on family entries and on the taught phrase, but not Anna's reminders or
  // the noodle shop she asked to have kept.
  expect(await titles(ben)).toEqual(['老规矩 → 餐饮', '老王烧烤 ★★★★', '冰箱', '拿铁']);
  expect((await cards(ben))[1].fragments).toEqual([]);
  expect(await titles(stranger)).toEqual([]);

  const page = async (query: string) => {
    const { cards: some, ...counts } = await anna.ask('GET', `/memory/cards?pageSize=2&${query}`);
    return [some.map(({ title }: { title: string }) => title), counts];
  };
  // The counts cover all visible cards, whatever the page or the filter. Of the seven, the
  // dentist, the bin and the noodle shop are Anna's alone; with two to a page, the third of them
  // is on page 2.
  const counts = { total: 7, mine: 3 };
  expect(await page('page=2&whose=mine')).toEqual([['阿兰面馆 ★★★★★'], counts]);
  expect(await page('page=2&whose=family')).toEqual([['冰箱', '拿铁'], counts]);

  await anna.ask('DELETE', `/records/${fridge}`);
  expect(await titles()).not.toContain('冰箱');
  expect(await anna.ask('GET', '/memory/cards')).toMatchObject({ total: 6 });
});

test('who shares a card may forget it, the owner any, and nobody another one’s own', async () => {
  const { anna, ben, entry, cards, titles } = await afterAMonth();
  const forget = (person: typeof anna, id: number) => person.ask('DELETE', `/memory/cards/${id}`);
  const idOf = async (title: string, person = anna) =>
    (await cards(person)).find((card: { title: string }) => card.title === title).id;
  goTo('2026-04-20');
  await ben.ask('POST', '/records', entry({ record_date: '2026-04-20', remark: '自行车' }));
  // Ben sees the fridge but neither made its card nor owns the family, hence 403. The dentist is
  // hidden from him, so it is refused as if it weren't there.
  expect(await forget(ben, await idOf('冰箱'))).toBe(403);
  expect(await forget(ben, await idOf('看牙'))).toBe(404);
  expect(await forget(anna, await idOf('自行车'))).toBeNull();
  expect(await anna.ask('POST', '/memory/forget-all', { confirm: 'yes' })).toBe(400);
  // While Ben lives here, only the three cards that nobody else sees go; those of family entries
  // stay.
  expect(await anna.ask('POST', '/memory/forget-all', { confirm: 'DELETE' })).toEqual({
    deleted: 3,
  });
  expect(await titles()).toEqual(['老规矩 → 餐饮', '老王烧烤 ★★★★', '冰箱', '拿铁']);

  // As the phrase itself, the card of what was taught is everybody's.
  expect(await forget(ben, await idOf('老规矩 → 餐饮'))).toBeNull();

  await ben.ask('POST', '/family/leave');
  expect(await titles(ben)).toEqual([]);
  // Now Anna lives alone, so her cards of family entries count as her own: the shop, the fridge
  // and the latte.
  expect(await anna.ask('POST', '/memory/forget-all', { confirm: 'DELETE' })).toEqual({
    deleted: 3,
  });
  expect(await titles()).toEqual([]);
});

test('while memory is off nothing is added, and what is there stays', async () => {
  const { anna, entry, meal, titles } = await afterAMonth();
  const before = await titles();
  // From here on the insert in remember selects no user and adds no card. An entry, a taught
  // phrase, a rated visit and a correction are tried in turn.
  await anna.ask('PATCH', '/users/me', { memory_optin: 0 });
  goTo('2026-03-30');
  await anna.ask('POST', '/records', entry({ record_date: '2026-03-30', remark: '手机' }));
  await anna.ask('POST', '/memories', { phrase: '喂猫', kind: 'phrase_map' });
  const visit = { shop_name: '小馆', taste_rating: 1, quote: '太咸' };
  const { id } = await anna.ask('POST', '/records', entry({ remark: '午饭' }));
  await anna.ask('PATCH', `/records/${id}/taste`, visit);
  await anna.ask('PUT', `/records/${meal}`, { amount: 89, corrected: true });
  expect(await titles()).toEqual(before);
});

test('words said again and again are noted for their user alone, and stay away once deleted', async () => {
  const { anna, ben, entry, categoryOf } = await afterAMonth();
  const category_id = await categoryOf('餐饮');
  const say = (remark: string) => anna.ask('POST', '/records', entry({ remark, category_id }));
  const words = async (person = anna) =>
    (await person.ask('GET', '/profile/tags')).tags.map(
      ({ tag, kind, status }: Record<string, string>) => `${tag} ${kind} ${status}`,
    );
  // Three lattes on three days are noted but not settled yet, and the one mention of 妈妈, with the
  // medicine, isn't listed.
  expect(await words()).toEqual(['拿铁 life pending']);
  await say('老地方');
  await say('老地方');
  await say('拿铁');
  await say('给妈妈买菜');
  // The fourth latte settles its word, and the second mention of 妈妈 brings hers up.
  expect(await words()).toEqual([
    '妈妈 relation pending',
    '老地方 vocab pending',
    '拿铁 life active',
  ]);
  expect(await words(ben)).toEqual([]);

  const [{ id }] = (await anna.ask('GET', '/profile/tags')).tags;
  expect(await ben.ask('DELETE', `/profile/tags/${id}`)).toBe(404);
  await anna.ask('DELETE', `/profile/tags/${id}`);
  goTo('2026-03-26');
  await say('给妈妈买菜');
  // One mention after the deletion doesn't bring the word back; with another the day after, it is
  // there again.
  expect(await words()).not.toContain('妈妈 relation pending');
  goTo('2026-03-27');
  await say('给妈妈买菜');
  expect(await words()).toContain('妈妈 relation pending');

  await anna.ask('POST', '/profile/optin', { on: 0 });
  goTo('2026-06-26');
  // Said while the profile is off, this latte doesn't keep its word from expiring.
  await say('拿铁');
  expect(await anna.ask('GET', '/profile/tags')).toMatchObject({ optin: 0 });
  expect(await words()).toContain('拿铁 life expired');
});

test('the timeline tells each day, and what is long ago only in fragments', async () => {
  const { anna } = await afterAMonth();
  const month = await anna.ask('GET', '/timeline');
  // Ten days of February and twenty of March make the 30.
  expect([month.from, month.to, month.days.length]).toEqual(['2026-02-19', '2026-03-20', 30]);
  // Active are 2, 3, 12 and 14 March. The last two hold four cards and one; the fridge and the
  // latte, over two weeks old, come as fragments.
  expect(month.summary).toEqual({ active_days: 4, silent_days: 26, cards: 5, fragments: 2 });
  const on = (day: string) => month.days.find((each: { day: string }) => each.day === day);
  expect(on('2026-03-12').cards).toHaveLength(4);
  expect(on('2026-03-03')).toMatchObject({
    cards: [],
    fragments: [{ gist: '冰箱', kind: 'event' }],
  });
  expect(on('2026-03-14').intensity).toBeGreaterThan(on('2026-03-03').intensity);
  expect(on('2026-03-04')).toMatchObject({ silent: true, intensity: 0 });

  goTo('2026-05-20');
  const later = await anna.ask('GET', '/timeline?from=2026-03-01&to=2026-05-20');
  // Index 2 is 3 March, as the range starts on the 1st: the fridge, by now 78 days old.
  expect(later.days[2].fragments[0].decayed).toBeLessThan(0.5);
  expect(await anna.ask('GET', '/timeline?from=2024-03-01&to=2026-05-20')).toBe(400);
});

test('her report on herself tells what happened in a month, once it is wanted', async () => {
  const { anna } = await afterAMonth();
  const report = async (month: string) =>
    (await anna.ask('GET', `/growth/monthly?month=${month}`)).sections;
  expect(await report('2026-03')).toEqual({ has_data: false });
  await anna.ask('POST', '/growth/optin', { on: 1 });
  const goal = { title: '旅行', targetAmount: 5000, savedAmount: 500, dueDate: '', note: '' };
  await anna.ask('POST', '/goals', goal);
  // 拿铁 was learned from the repeated entries, 老规矩 was taught later and so comes first. Tags stay
  // empty because the latte's word is still pending. The dentist is the one promise kept on its
  // day, and the one correction is the fridge's price.
  expect(await report('2026-03')).toEqual({
    has_data: true,
    learned: {
      items: [
        { phrase: '老规矩', category: '餐饮' },
        { phrase: '拿铁', category: '餐饮' },
      ],
      count: 2,
    },
    changed: { items: [] },
    remembered: { tags: [], goals: [{ title: '旅行', saved: 500, target: 5000 }] },
    // The bin goes out every day, the call was called off, and the rent is late.
    promised: { total: 4, fulfilled: 1, withdrawn: 1 },
    missed: { corrections: 1, overdue: 2 },
  });
  // The goal is still open, so it shows in the current month alone and doesn't give February any
  // data.
  expect(await report('2026-02')).toMatchObject({ has_data: false });
});

test('what is between a user and her is kept as a whole, with what she makes of it', async () => {
  const { anna } = await afterAMonth();
  const before = await anna.ask('GET', '/relation/overview');
  // This fits the confidence in cards.ts: six of the seven cards have 90, and the repeating bin
  // has 70.
  expect(before).toMatchObject({
    profile: { selfCall: '', bottoms: [], style: { len: 'normal', catchphrase: '' } },
    trust: { level: 'steady', text: '这个月你纠正过我 1 次，我记着。' },
    memory: { certain: 6, likely: 1, unsure: 0 },
  });
  const profile = {
    self_call: ' 小安 ',
    partner_call: '',
    bottoms: ['别催我'],
    taboos: ['体重'],
    style: { len: 'long', catchphrase: '' },
  };
  await anna.ask('PUT', '/relation/profile', profile);
  // The name comes back trimmed, and the keys sent with underscores return in camel case.
  expect((await anna.ask('GET', '/relation/overview')).profile).toEqual({
    selfCall: '小安',
    partnerCall: '',
    bottoms: ['别催我'],
    taboos: ['体重'],
    style: { len: 'long', catchphrase: '' },
    updated_at: '2026-03-20 10:00:00',
  });
});

test('what she has said of a memory is forgotten with it', async () => {
  const { app, anna, services } = await startHousehold();
  await anna.ask('POST', '/memory/place', { shop_name: '阿兰面馆', quote: '面很筋道' });
  await app.inject({
    method: 'POST',
    url: '/api/ai/chat',
    headers: { authorization: `Bearer ${anna.token}`, 'x-request-id': 'a' },
    payload: { text: '你还记得阿兰面馆吗', history: [], lang: 'zh' },
  });
  const kept = () => JSON.stringify(services.db.all('SELECT * FROM replies'));
  // The question doesn't contain 筋道, so the word can only have come from the quote on the card.
  expect(kept()).toContain('筋道');
  await anna.ask('POST', '/memory/forget-all', { confirm: 'DELETE' });
  expect(kept()).not.toContain('筋道');
});
