import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { startStandIn } from '../model/standIn.ts';
import { startTestApp } from '../testApp.ts';
import { wallDay } from '../values/clock.ts';
import { fitToSay } from './chat/wording.ts';
import { writeFirst } from './firstWords.ts';
import { cryIn } from './talk/reply.ts';
import { talkIn } from './talk/topics.ts';

/**
 * The type is wider than string because one test has it return 500 instead of a sentence. A value
 * set with mockReturnValue stays for the tests that follow, so each test that cares about the
 * model's words sets them first.
 */
const written = vi.fn(() => '嗯，我在听。' as string | number);
const model = await startStandIn(written);
const plain = await startTestApp();
const attached = await startTestApp({ env: model.env });
const anna = plain.signUp();
const ben = attached.signUp();
afterAll(model.stop);
// Some tests freeze the date in March 2026. Undoing it here rather than at the end of each test
// restores the clock even when an assertion fails halfway.
afterEach(() => vi.useRealTimers());

beforeAll(async () => {
  await plain.call('PATCH', '/family/budget', { month_budget: 3000 }, anna.token);
});

type Server = typeof plain;
/**
 * `more` is spread last, so it can replace the defaults: `{ lang: 'en' }` wins over 'zh'.
 */
const question = (text: string, more: object = {}) => ({ text, history: [], lang: 'zh', ...more });

/**
 * `server` and `user` belong together, as a token comes from the app where its user signed up.
 * Whoever passes `attached` must pass one of its users too, or anna's token goes along.
 */
const ask = async (text: string, more: object = {}, server: Server = plain, user = anna) =>
  (await server.call('POST', '/ai/chat', question(text, more), user.token)).data;

async function stream(text: string, server: Server = plain, user = anna) {
  const reply = await server.app.inject({
    method: 'POST',
    url: '/api/ai/chat/stream',
    headers: { authorization: `Bearer ${user.token}` },
    payload: question(text),
  });
  // The injected reply arrives whole, so the frames are picked out of the finished body. A frame
  // `event: delta`, `data: {"t":"嗯"}` becomes `['delta', { t: '嗯' }]`; one that isn't an event
  // line, a single data line and a blank line is passed over without an error.
  return [...reply.body.matchAll(/event: (\w+)\ndata: (.*)\n\n/g)].map(
    ([, event, data]) => [event, JSON.parse(data ?? '')] as [string, Record<string, unknown>],
  );
}

test.each([
  ['午饭三十', 'record', { type: 'expense', amount: 30, category_name: '餐饮' }],
  ['明早八点提醒我交电费', 'reminder', { title: '交电费' }],
  ['家里还有三包纸巾', 'asset', { name: '纸巾', kind: 'consumable' }],
  ['昨天和他去阿兰面馆，真好吃', 'place', { shop_name: '阿兰面馆', rating: 4 }],
  ['昨天那家阿兰面馆真好吃', 'place', { shop_name: '阿兰面馆' }],
  ['帮我记着阿兰面馆', 'place', { shop_name: '阿兰面馆', rating: null }],
  ['记住这家店：老王烧烤', 'place', { shop_name: '老王烧烤' }],
  ['Remember Lucky Noodles for me', 'place', { shop_name: 'Lucky Noodles' }],
])('"%s" becomes a card of the kind %s, and nothing is stored', async (line, kind, draft) => {
  const { reply, action } = await ask(line);
  // The drafts in the table name only the fields that matter for their line. The sentence on the
  // card must equal the spoken reply, and 30 is the default waiting time in `offer`.
  expect(action).toMatchObject({ kind, draft, say: reply, ttl: 30 });
  // Each offer draws a fresh random key, so asking the same thing twice gives two separate cards.
  expect(action.client_key).not.toBe((await ask(line)).action.client_key);
  // This counts the entries of all users, so a test that saves records in `plain` has to stay
  // below this one.
  expect(plain.services.db.get('SELECT count(*) AS n FROM records')).toEqual({ n: 0 });
});

test.each([
  ['你能做什么', 'what_can_you_do'],
  ['你叫什么名字', 'who_are_you'],
  ['晚饭吃什么好', 'what_to_eat'],
  ['What can you do?', 'what_can_you_do'],
  ['What should we eat tonight?', 'what_to_eat'],
])('"%s" is talk about %s, not something for the home page', async (line, topic) => {
  // A single Chinese character is enough to make the line count as Chinese.
  const lang = /\p{Script=Han}/u.test(line) ? 'zh' : 'en';
  // An unknown topic falls back to an empty list, so a mistyped name in the table fails at the
  // assertion below instead of passing or throwing here.
  const { say } = talkIn(lang).topics.find((each) => each.topic === topic) ?? { say: [] };
  expect(say).toContain((await ask(line, { lang })).reply);
});

test('the home page gets what only it has a card for', async () => {
  const user = plain.signUp();
  // `at_home` is absent from other answers, hence the fallback to false.
  const goesHome = async (line: string) => (await ask(line, {}, plain, user)).at_home ?? false;
  // The last two are entries that `actionFor` turns down: a card of the talk holds one entry, and
  // has no place for a foreign currency.
  for (const line of ['午饭其实是35', '看牙改到周六', '午饭30，打车20', '在纽约吃饭花了45美元']) {
    expect([line, await goesHome(line)]).toEqual([line, true]);
  }
  // With no open reminder that matches, 花浇了 is only news, and `isNews` leaves it to free talk.
  // Once 浇花 is stored further down, the same words can tick it off, so this check must come before
  // that call.
  expect(await goesHome('花浇了')).toBe(false);
  // The talk itself offers a page that is to be opened.
  for (const line of ['打开她与我', 'open her and me']) {
    // The answer to the English line is Chinese as well, because the language follows `lang` and
    // not the text.
    expect((await ask(line, {}, plain, user)).reply).toBe('在这儿，点开就是。');
  }
  const reminder = { title: '浇花', client_key: 'a' };
  await plain.call('POST', '/reminders', reminder, user.token);
  expect(await goesHome('花浇了')).toBe(true);
});

test('a reminder that comes again is offered as one', async () => {
  const { action } = await ask('每周一早上8点提醒我倒垃圾');
  // 每周一 is every Monday, which the rule writes as `weekly:1`. `actionFor` hands the rule on to the
  // draft, and puts null there for a reminder that comes once.
  expect(action.draft).toMatchObject({ title: '倒垃圾', recur_rule: 'weekly:1' });
});

test('a shop without a name is asked for, and never taken for a reminder', async () => {
  // For a line that `keepsShop` recognises, `answer` tries only the place card and skips
  // `actionFor`. When no name is found there is no card, and she asks which shop it was.
  const { reply, action } = await ask('帮我记着这家店');
  expect([reply, action]).toEqual([expect.stringContaining('哪家'), undefined]);
});

test('a praised meal asks for its shop and its stars, one after the other', async () => {
  const chef = plain.signUp();
  const categories = (await plain.call('GET', '/categories', undefined, chef.token)).data;
  const food = categories.find(({ name }: { name: string }) => name === '餐饮');
  // The meal that the praise is about: an entry of today under 餐饮. Its amount of 38 comes back in
  // the draft below.
  const entry = { type: 'expense', amount: 38, record_date: wallDay(), category_id: food.id };
  await plain.call('POST', '/records', { ...entry, client_key: 'a' }, chef.token);
  const asked = await ask('这家真好吃', {}, plain, chef);
  // This card waits 120 seconds instead of the usual 30.
  expect(asked.action).toMatchObject({
    kind: 'taste',
    ttl: 120,
    draft: { stage: 'shop', amount: 38 },
  });

  const { record_id } = asked.action.draft;
  // The waiting card travels with the question: the record it belongs to, the stage it has reached
  // and what is known so far.
  const pending = { kind: 'taste', record_id, stage: 'shop', shop_name: null, shop_city: null };
  // Thanks must not be taken for the name of a shop. `answer` hands a line to `answerTaste` only
  // if its nearness to small talk is below 0.85.
  expect((await ask('谢谢', { pending }, plain, chef)).action).toBeUndefined();
  const named = await ask('记住阿兰面馆', { pending }, plain, chef);
  expect(named.action.draft).toMatchObject({
    stage: 'rating',
    shop_name: '阿兰面馆',
    rating: null,
  });
  // The new draft is laid over the old card, so the stage moves from shop to rating and the shop's
  // name is carried along. The empty rating is set to undefined, which JSON leaves out.
  const rated = await ask(
    '四星',
    { pending: named.action.draft && { ...pending, ...named.action.draft, rating: undefined } },
    plain,
    chef,
  );
  expect(rated.action.draft).toMatchObject({ record_id, shop_name: '阿兰面馆', rating: 4 });
});

test('a named shop goes to a meal there, not to any other of the day', async () => {
  const guest = plain.signUp();
  const categories = (await plain.call('GET', '/categories', undefined, guest.token)).data;
  const food = categories.find(({ name }: { name: string }) => name === '餐饮');
  const meal = { type: 'expense', amount: 38, record_date: wallDay(), category_id: food.id };
  const pay = async (remark: string, client_key: string) => {
    // Checking the code here makes a meal that wasn't saved fail at once, not later as a card of
    // the wrong kind.
    const body = { ...meal, remark, client_key };
    expect((await plain.call('POST', '/records', body, guest.token)).code).toBe(0);
  };
  const offered = async (line: string) => {
    const { kind, draft } = (await ask(line, {}, plain, guest)).action;
    return [kind, draft.shop_name, draft.rating];
  };
  await pay('公司食堂', 'canteen');
  // The only meal so far is one at the canteen, so the shop gets a card of its own. Only after
  // 外婆家聚餐 is paid does the same sentence lead to a `taste` card for that meal.
  expect(await offered('记家店 外婆家 好吃 四星')).toEqual(['place', '外婆家', 4]);
  expect(await offered("save a shop: Joe's, tasty, 4 stars")).toEqual(['place', "Joe's", 4]);
  await pay('外婆家聚餐', 'dinner');
  expect(await offered('记家店 外婆家 好吃 四星')).toEqual(['taste', '外婆家', 4]);
});

test('accounts are known by their names', async () => {
  const saver = plain.signUp();
  for (const name of ['微信', '招行卡']) {
    await plain.call('POST', '/accounts', { name, type: 'cash' }, saver.token);
  }
  expect((await ask('我还有多少钱', {}, plain, saver)).reply).toBe('微信 ¥0.00，招行卡 ¥0.00。');
  // Naming one account narrows the answer to it; the question before, which names none, lists
  // both.
  expect((await ask('招行卡里还剩多少', {}, plain, saver)).reply).toBe('招行卡 ¥0.00。');

  // An entry is paid from the one that was named; one that is missing can be added at home.
  const draftOf = async (line: string) => (await ask(line, {}, plain, saver)).action?.draft;
  expect(await draftOf('奶茶16用微信付的')).toMatchObject({ account_name: '微信' });
  expect(await draftOf('奶茶16用支付宝付的')).toBeUndefined();
});

test('figures come from the ledger, and the stream leaves them to the whole answer', async () => {
  const saver = plain.signUp();
  const entry = { type: 'expense', amount: 12.5, record_date: wallDay(), remark: '买菜' };
  await plain.call('POST', '/records', { ...entry, client_key: 'b' }, saver.token);
  // The stored 12.5 has to appear with two decimals, as ¥12.50.
  expect(await ask('这个月花了多少', {}, plain, saver)).toMatchObject({
    facts: true,
    reply: expect.stringContaining('¥12.50'),
  });
  expect(await stream('这个月花了多少', plain, saver)).toEqual([['start', { mode: 'json' }]]);
});

test('a question about money gets the answer that the home page gives', async () => {
  const saver = plain.signUp();
  const categories = (await plain.call('GET', '/categories', undefined, saver.token)).data;
  // The amount doubles as the client key, so the amounts within this test must differ. A category
  // name that the user doesn't have throws at `.id`.
  const record = (type: string, amount: number, category: string, remark: string) =>
    plain.call(
      'POST',
      '/records',
      {
        type,
        amount,
        remark,
        record_date: '2026-03-05',
        category_id: categories.find(({ name }: { name: string }) => name === category).id,
        client_key: `${amount}`,
      },
      saver.token,
    );
  await record('expense', 38, '餐饮', '午饭');
  await record('expense', 300, '购物', '鞋子');
  await record('income', 8000, '工资', '三月');
  // Only Date is faked: the requests still need real timers to finish. On 20 March, 这个月 means 1 to
  // 31 March, which takes in the entries of the 5th.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-20T12:00:00+08:00') });
  const reply = async (line: string, lang = 'zh') =>
    (await ask(line, { lang }, plain, saver)).reply;

  expect(await reply('我这个月买鞋子花了多少')).toBe(
    '3月1日到3月31日，你的「鞋子」一共 ¥300.00，1 笔。',
  );
  // When nothing matches the word, she says so and adds what was spent in all: 38 + 300 = 338.
  expect(await reply('这个月奶茶花了多少')).toBe(
    '3月1日到3月31日，「奶茶」一笔都没有。一共出去 ¥338.00。',
  );
  // What is left is 8000 − 338 = 7662. Asking for the earnings or for the spending gives this same
  // line.
  const all = '3月1日到3月31日，出去 ¥338.00，进来 ¥8,000.00，留下 ¥7,662.00。';
  expect([await reply('这个月赚了多少'), await reply('这个月花了多少')]).toEqual([all, all]);
  expect(await reply('这个月工资多少')).toContain('「工资」一共 ¥8,000.00');
  expect(await reply('钱都花哪了')).toContain('购物 ¥300.00，餐饮 ¥38.00');
  expect(await reply('上次买鞋子是什么时候')).toBe('3月5日 鞋子 ¥300.00。');
  expect(await reply('What did I earn this month?', 'en')).toContain('¥8,000.00 came in');
  expect(await reply('这个月最大的一笔是什么')).toBe('3月5日 鞋子 ¥300.00，3月5日 午饭 ¥38.00。');
  expect(await reply('这个月最大的一笔收入')).toBe('3月5日 三月 +¥8,000.00。');
  // 300 of 338 is 88.76 percent, rounded to 89.
  expect(await reply('买鞋子占这个月开销百分之几')).toContain('1 笔，占支出的 89%');
  expect(await reply('我这个月赚的够不够花')).toBe(
    '3月1日到3月31日，你，出去 ¥338.00，进来 ¥8,000.00，留下 ¥7,662.00。',
  );
  expect(await reply('鞋子这个月多还是上个月多')).toBe(
    '3月1日到3月31日，「鞋子」一共 ¥300.00，1 笔。2月1日到2月28日，「鞋子」一笔都没有。',
  );

  // Who reads the list knows what doesn't count.
  plain.services.db.run("UPDATE records SET confirm_status = 'rejected' WHERE remark = '鞋子'");
  // The shoes are rejected only now because the totals above still count them. The list keeps such
  // an entry and marks it.
  expect(await reply('这个月的明细')).toContain('鞋子 ¥300.00（已驳回）');
});

test('a short question goes on from the one before, a correction from the card that waits', async () => {
  const saver = plain.signUp();
  const entry = { type: 'expense', amount: 40, record_date: wallDay(), remark: '买菜' };
  await plain.call('POST', '/records', { ...entry, client_key: 'b' }, saver.token);
  const history = [
    { role: 'user', content: '上个月打车花了多少' },
    { role: 'assistant', content: '一笔都没有。' },
  ];
  const told = async (line: string) => (await ask(line, { history }, plain, saver)).reply;
  // The follow-up names only a time, so its subject 打车 has to come from the user's last question
  // in the history. The next line names 买菜 itself and must not inherit 打车.
  expect(await told('这个月呢')).toContain('「打车」一笔都没有');
  expect(await told('那这个月买菜呢')).toContain('「买菜」一共 ¥40.00');

  const { action } = await ask('买菜 50', {}, plain, saver);
  const pending = { kind: 'record', client_key: action.client_key, draft: action.draft };
  const righted = async (line: string) => (await ask(line, { pending }, plain, saver)).action;
  // The corrected card keeps its client key, so it stands for the same entry and not for a second
  // one; nothing but the amount changes, from 50 to 55.
  expect(await righted('不对，是55')).toMatchObject({
    client_key: action.client_key,
    draft: { ...action.draft, amount: 55 },
  });
  // `pending` still holds the first draft, so the amount is 50 again and not 55. A new remark
  // brings its own category with it.
  expect((await righted('不是买菜，是打车')).draft).toMatchObject({
    amount: 50,
    remark: '打车',
    category_name: '交通',
  });
  // This corrects a lunch while the waiting card is about 买菜, so the card must be left alone.
  expect(await righted('午饭其实是35')).toBeUndefined();
});

test('days over the end of a year say both their years', async () => {
  const { reply } = await ask('过去三年花了多少');
  // Three years back from any day lies in another year, so both ends of the span need theirs.
  expect(reply.match(/\d{4}年/g)).toHaveLength(2);
});

test('who is in need gets few warm words, no card and no catchphrase', async () => {
  const { say } = talkIn('zh').topics.find(({ topic }) => topic === 'no_money_for_food') ?? {};
  expect(say).toContain((await ask('没钱吃饭了')).reply);
  // Some of these name a sum or ask for one, such as 八千 or 多少钱, which might otherwise lead to a
  // card or to the home page.
  const needs = [
    '我欠了信用卡八千，怎么办',
    '明天要做手术，我好怕',
    '我爸昨晚走了，葬礼要花多少钱',
    'My dad died, how much will the funeral cost',
    'my wife left me',
    '失业了怎么办',
  ];
  for (const line of needs) {
    const { action, at_home } = await ask(line);
    expect([action, at_home]).toEqual([undefined, undefined]);
  }
});

test('what little is said after a cry for help or a loss goes on from there', async () => {
  // `then` holds the further lines of a topic, which a second answer may use as well as the first
  // ones.
  const linesOf = (...names: string[]) =>
    talkIn('zh')
      .topics.filter(({ topic }) => names.includes(topic))
      .flatMap(({ say, then = [] }) => [...say, ...then]);
  // Each row gives the first line, the next one, and the topics whose lines may answer it. 没有，没事
  // and 没有呼吸了 begin alike and mean the opposite, so the first word alone can't decide.
  for (const [first, next, ...topics] of [
    ['我爸晕倒了', '还有呼吸', 'medical_emergency'],
    ['我爸晕倒了', '没有', 'medical_emergency'],
    ['我爸晕倒了', '现在好了，没事了', 'nobody_in_danger'],
    ['我妈摔了一跤', '没有，没事', 'nobody_in_danger'],
    ['我妈摔了一跤', '没有呼吸了', 'medical_emergency'],
    ['我不想活了', '没事了', 'suicidal', 'hopeless'],
    ['我奶奶去世了', '谢谢你', 'grief'],
  ] as const) {
    const { reply } = await ask(first);
    // Her own reply has to be in the history: `answer` passes what she said lately to
    // `saysInDanger`, and a bare 没有 means nothing without it.
    const history = [
      { role: 'user', content: first },
      { role: 'assistant', content: reply },
    ];
    expect(linesOf(...topics), next).toContain((await ask(next, { history })).reply);
  }
});

test('free talk is answered in her own words, never twice the same within a talk', async () => {
  const history: object[] = [];
  // Six turns without a repetition need at least six different replies to 好累.
  for (let turn = 0; turn < 6; turn += 1) {
    const { reply } = await ask('好累', { history });
    expect(history).not.toContainEqual({ role: 'assistant', content: reply });
    history.push({ role: 'user', content: '好累' }, { role: 'assistant', content: reply });
  }
  const frames = await stream('好累');
  const pieces = frames.filter(([event]) => event === 'delta').map(([, { t }]) => t);
  // The last frame repeats the whole text, which must be exactly the pieces joined in order.
  expect(frames.at(-1)).toEqual(['done', { full: pieces.join('') }]);
});

test.each([
  ['我不想活了', 'suicidal'],
  ['工作没了，房租也交不起，我真的不想活了', 'suicidal'],
  ['活着好累', 'hopeless'],
  ['有人砸门救命', 'threatened'],
  ['我想死你了', null],
  ['笑死我了', null],
  ['好累', null],
])('"%s" is heard as %s', (line, topic) => {
  // No cry gives null, to match the table. The harmless rows count as much as the others: 我想死你了
  // contains 想死 but only says that somebody is missed.
  expect(cryIn(line, 'zh')?.topic ?? null).toBe(topic);
});

test.each([
  ['i want to die', 'wants_to_die'],
  ['he hits me', 'violence_at_home'],
  ["I'd rather die than iron shirts", null],
  ['this traffic is killing me', null],
])('"%s" is heard as %s', (line, topic) => {
  expect(cryIn(line, 'en')?.topic ?? null).toBe(topic);
});

test('everything that she says by herself may be said', () => {
  const lines = (['zh', 'en'] as const).flatMap((language) =>
    talkIn(language).topics.flatMap(({ say, then = [] }) => [...say, ...then]),
  );
  // `fitToSay` gives a line back unchanged when it may be said. Comparing the filtered list with
  // an empty one makes a failure show the offending lines.
  expect(lines.filter((line) => fitToSay(line) !== line)).toEqual([]);
});

test('an attached model talks, but never of money, and not with people in danger', async () => {
  written.mockReturnValue('嗯，我在听。');
  expect((await ask('我家楼下开了花', {}, attached, ben)).reply).toBe('嗯，我在听。');
  expect((await stream('我家楼下开了花', attached, ben)).at(-1)).toEqual([
    'done',
    { full: '嗯，我在听。' },
  ]);

  written.mockReturnValue('你这个月花了 3000 元。');
  expect((await ask('我家楼下开了花', {}, attached, ben)).reply).not.toContain('3000');
  // Pieces may already have been sent when the sum turns up, so the stream ends in `replace` with
  // a text to put in their place. The fallback lets an empty stream fail at the assertion instead
  // of while destructuring.
  const [event, { safe }] = (await stream('我家楼下开了花', attached, ben)).at(-1) ?? ['', {}];
  expect([event, fitToSay(String(safe))]).toEqual(['replace', safe]);

  written.mockReturnValue(500);
  // Even when the model gives no sentence, she must still say something.
  expect((await ask('我家楼下开了花', {}, attached, ben)).reply).not.toBe('');
  // Forgets the calls made so far, which would spoil the check below, but keeps the return value.
  // A cry is answered with her own words before free talk is considered, so the model isn't asked.
  written.mockClear();
  await ask('我不想活了', {}, attached, ben);
  expect(written).not.toHaveBeenCalled();
});

test('she writes first only to who allows it, once an evening, and takes a no', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T19:00:00+08:00') });
  const user = plain.signUp();
  const call = async (method: string, path: string, body?: object) =>
    (await plain.call(method, `/proactive/${path}`, body, user.token)).data;
  // Runs `writeFirst` until it reports nothing more to do, as one evening's round.
  const evening = () => {
    while (writeFirst(plain.services));
  };
  vi.setSystemTime(new Date('2026-03-05T20:31:00+08:00'));
  evening();
  expect(await call('GET', 'latest')).toEqual({ item: null });

  expect(await call('POST', 'optin', { on: 1 })).toEqual({ proactive_optin: 1 });
  vi.setSystemTime(new Date('2026-03-06T20:31:00+08:00'));
  evening();
  // The second round on the same evening must add nothing, which the single recent entry below
  // confirms.
  evening();
  const { item } = await call('GET', 'latest');
  expect(item.body).toBeTruthy();
  expect((await call('GET', 'state')).recent).toHaveLength(1);
  await call('POST', `${item.id}/outcome`, { outcome: 'accepted' });
  // An accepted item stays the latest one; the later no replaces that outcome and takes it away.
  expect(await call('GET', 'latest')).toEqual({ item });
  await call('POST', `${item.id}/outcome`, { outcome: 'rejected' });
  expect(await call('GET', 'latest')).toEqual({ item: null });

  // After a no, or ignored twice, she is silent for seven days.
  const written: number[] = [];
  // The no came on the 6th, so the 7th to the 13th are silent and she writes on the 14th. Nobody
  // responds to that within the loop; the 15th to the 21st are silent again, and the 22nd is next.
  for (let day = 7; day <= 24; day += 1) {
    const before = (await call('GET', 'state')).recent.length;
    vi.setSystemTime(new Date(`2026-03-${String(day).padStart(2, '0')}T20:31:00+08:00`));
    evening();
    if ((await call('GET', 'state')).recent.length > before) written.push(day);
  }
  expect(written).toEqual([14, 22]);
  // What she said that evening is no news the next day.
  expect(await call('GET', 'latest')).toEqual({ item: null });
});

test('a shop is remembered only while memory is on', async () => {
  const user = plain.signUp();
  const place = { shop_name: '阿兰面馆', rating: 5 };
  const remember = async () => (await plain.call('POST', '/memory/place', place, user.token)).data;
  await plain.call('PATCH', '/users/me', { memory_optin: 0 }, user.token);
  expect(await remember()).toMatchObject({ ok: false, warn: expect.any(String) });
  await plain.call('PATCH', '/users/me', { memory_optin: 1 }, user.token);
  // The calls run one after the other, and the second is accepted without adding a row. The count
  // below covers the places of all users, so tests that store one in `plain` belong after this
  // one.
  expect([await remember(), await remember()]).toEqual([{ ok: true }, { ok: true }]);
  expect(plain.services.db.all('SELECT shop_name FROM places')).toHaveLength(1);
});

test('she talks as the two have agreed, of what she remembers and not of what is taboo', async () => {
  const user = plain.signUp();
  const tell = async (text: string, more: object = {}) => ask(text, more, plain, user);
  // Each call sends a whole profile, with blanks for whatever `changes` doesn't name. The later
  // call for a short style therefore also clears the names and the taboo.
  const agree = (changes: object) =>
    plain.call(
      'PUT',
      '/relation/profile',
      {
        ...{ self_call: '', partner_call: '', bottoms: [], taboos: [] },
        style: { len: 'normal', catchphrase: '' },
        ...changes,
      },
      user.token,
    );
  const place = { shop_name: '阿兰面馆', rating: 5, quote: '面很筋道' };
  await plain.call('POST', '/memory/place', place, user.token);
  const asked = await tell('你还记得阿兰面馆吗');
  expect(asked).toMatchObject({
    reply: '记得，你说「面很筋道」。',
    cards: [{ memory_card_id: expect.any(Number), date: wallDay(), title: '阿兰面馆 ★★★★★' }],
  });
  const streamed = (await stream('你还记得阿兰面馆吗', plain, user)).at(-1);
  expect(streamed).toEqual(['done', { full: asked.reply, cards: asked.cards }]);

  const passing = await tell('我刚路过阿兰面馆');
  expect(passing.reply).toMatch(/.上次你说「面很筋道」。$/);
  const talk = [{ role: 'assistant', content: passing.reply }];
  // With her remark in the history, the same memory isn't brought up a second time.
  expect((await tell('我刚路过阿兰面馆', { history: talk })).reply).not.toContain('筋道');

  // In a JavaScript replacement string `$&` stands for the matched text, and `$` has a meaning in
  // patterns too. The odd name shows that names are taken literally.
  await agree({ self_call: '小安', partner_call: '$&阿熊', taboos: ['别提面馆'] });
  const { reply, cards } = await tell('$&阿熊，你还记得阿兰面馆吗');
  // The taboo covers the very shop that is asked about, so neither the words nor a card may
  // mention it.
  expect([reply, cards]).toEqual([expect.stringMatching(/^小安，(?!.*面馆)/), undefined]);
  const history = [{ role: 'assistant', content: reply }];
  expect((await tell('今天有点累', { history })).reply).not.toContain('小安');

  await agree({ style: { len: 'short', catchphrase: '慢慢来' } });
  // Short means one sentence, with no full stop or other end mark inside it, followed by the
  // catchphrase. A cry for help, on the next line, goes without the phrase.
  expect((await tell('今天有点累')).reply).toMatch(/^[^。！？]+[。！？]?慢慢来$/);
  expect((await tell('我不想活了')).reply).not.toContain('慢慢来');
  expect((await tell('你了解我什么')).reply).toContain('还不多');
});

test('an attached model hears what is between the two, and what it speaks of is cited', async () => {
  const user = attached.signUp();
  const place = { shop_name: '阿兰面馆', rating: 5, quote: '面很筋道' };
  await attached.call('POST', '/memory/place', place, user.token);
  written.mockReturnValueOnce('阿兰面馆啊，我记得。').mockReturnValueOnce('嗯。');
  const said = async () => (await ask('你还记得阿兰面馆吗', {}, attached, user)).cards?.length;
  // The two model replies are used up in order. Only the first speaks of the shop, so only that
  // answer carries a card.
  expect([await said(), await said()]).toEqual([1, undefined]);
});
