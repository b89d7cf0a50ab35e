/*
 * These tests check how the same sentence is read differently depending on the household: its
 * categories, accounts, members, taught phrases, reminders, debts and groups. One household and a
 * stranger from another family are shared by most of the file, and what a test adds stays there
 * for those after it, so their order matters. Many cases therefore ask before something is added
 * and again afterwards, or ask the stranger for contrast. Tests that would disturb the others,
 * with groups or a further member, start a household of their own.
 */
import { expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

const { anna, ben, stranger, categoryOf } = await startHousehold();

/**
 * The key is left out of the body altogether when none is given, so only the test about repeated
 * sentences sends one.
 */
const parse = (text: string, person = anna, client_key?: string) =>
  person.ask('POST', '/ai/parse-text', { text, ...(client_key && { client_key }) });

test('an entry names the categories of the family', async () => {
  const { record, memory_hit } = await parse('昨天打车 38');
  expect(record.category_candidates).toEqual([{ id: await categoryOf('交通'), name: '交通' }]);
  expect(memory_hit).toBe(false);

  // The new category is known to Anna's family alone, so the stranger's identical sentence must
  // not lead to it.
  await anna.ask('POST', '/categories', { name: '露营', type: 'expense' });
  expect((await parse('露营买吃的 120')).record.category_candidates[0].name).toBe('露营');
  const { record: other } = await parse('露营买吃的 120', stranger);
  expect(other.category_candidates[0].name).not.toBe('露营');
});

test('an entry names the accounts of the family as the family does', async () => {
  for (const name of ['招商银行储蓄卡', '招商银行信用卡', 'American Express']) {
    await anna.ask('POST', '/accounts', { name, type: 'card' });
  }
  const accountOf = async (text: string) => (await parse(text)).record.account_hint;
  // Both cards of the bank fit 招行; the word 信用卡 decides between them.
  expect(await accountOf('刷招行信用卡买了冰箱 3299')).toBe('招商银行信用卡');
  expect(await accountOf('groceries 45 on the amex')).toBe('American Express');
  // No account of this name was added above, and the hint stays as it was said.
  expect(await accountOf('买菜30 支付宝')).toBe('支付宝');
});

test('what the family taught is known to all its members, also within other words', async () => {
  const mapping = { intent: 'record', type: 'expense', category_id: await categoryOf('买菜') };
  const teach = (phrase: string, meaning: object) =>
    ben.ask('POST', '/memories', { phrase, kind: 'phrase_map', mapping: meaning });
  // Ben teaches and Anna asks, which shows that the phrase belongs to the family. It is taught
  // with 25 and recognized with 30, so the sum is no part of what is remembered.
  await teach('楼下那家 25', mapping);
  // The key 0 checks just the first candidate; an array here would also have to match in length.
  const taught = { memory_hit: true, record: { category_candidates: { 0: { name: '买菜' } } } };
  expect(await parse('楼下那家 30')).toMatchObject(taught);
  expect(await parse('昨天楼下那家 30')).toMatchObject(taught);
  expect(await parse('楼下那家 30', stranger)).toMatchObject({ memory_hit: false });

  // Asked before it is taught, the phrase means nothing; afterwards the mapping alone makes it an
  // entry, even without a sum.
  expect((await parse('老规矩')).intent).toBe('unknown');
  await teach('老规矩', mapping);
  expect(await parse('老规矩')).toMatchObject({ ...taught, intent: 'record' });
});

test('what was taught says whether money came in, and nobody is asked again', async () => {
  const teach = (phrase: string, type: string) =>
    ben.ask('POST', '/memories', {
      phrase,
      kind: 'phrase_map',
      mapping: { intent: 'record', type, category_id: null },
    });
  // With a null category the mapping teaches nothing but the direction of the money.
  await teach('摆摊 200', 'income');
  expect(await parse('摆摊 300')).toMatchObject({ record: { type: 'income', amount: 300 } });
  // 收到 speaks for income, so this shows that the taught type outweighs the wording. It also
  // settles the matter, which is why asks is gone below.
  const open = '收到表哥礼金 500';
  await teach(open, 'expense');
  const { record } = await parse('收到表哥礼金 600');
  expect(record).toMatchObject({ type: 'expense', amount: 600 });
  expect(record.asks).toBeUndefined();
});

test('something done without a sum ends its reminder, where there is one', async () => {
  // Without a matching reminder the sentence must not be taken for one; this has to run before the
  // loop below adds it.
  expect((await parse('话费交了')).intent).not.toBe('reminder');
  for (const title of ['交话费', '买菜', 'pay the water bill']) {
    // The keys come from the lengths of the titles, 3, 2 and 18 characters. A title added here
    // needs a different length to get a key of its own.
    await anna.ask('POST', '/reminders', { title, client_key: `done-${title.length}` });
  }
  const done = { intent: 'reminder', reminder: { action: 'done' } };
  expect(await parse('话费交了')).toMatchObject(done);
  expect(await parse('paid the water bill')).toMatchObject(done);
  // Repeating the title alone doesn't say that it was done, and with a sum, as in the next line,
  // the sentence is an entry although the reminder exists.
  expect((await parse('买菜')).reminder?.action).not.toBe('done');
  expect((await parse('话费交了50')).intent).toBe('record');
});

test('members are known by their names', async () => {
  // Ben is the one who asks, since the message goes to Anna; for the stranger the name belongs to
  // nobody at home, and the sentence stays unknown.
  expect((await parse('告诉安娜牛奶在冰箱', ben)).relay).toEqual({
    to_hint: '安娜',
    text: '牛奶在冰箱',
  });
  expect((await parse('告诉安娜牛奶在冰箱', stranger)).intent).toBe('unknown');
});

test('what is to be deleted is an entry unless a reminder is called so', async () => {
  const text = "delete Finn's art class";
  expect(await parse(text)).toMatchObject({
    help: { id: 'void', go: 'records' },
    correct: { target_hint: "Finn's art class" },
  });
  // The reminder is found although its title lacks Finn's and is written with a capital. Until it
  // exists, the same words point to an entry.
  await anna.ask('POST', '/reminders', { title: 'Art class', client_key: 'art' });
  expect(await parse(text)).toMatchObject({ reminder: { action: 'cancel' } });
});

test('money from another member may only have moved, that of others came in', async () => {
  // The entry is still offered as income of 2000, but marked with asks, and the help beside it
  // covers the case that the money only moved.
  const moved = { record: { type: 'income', amount: 2000, asks: true }, help: { id: 'moved' } };
  expect(await parse('小本给了我2000生活费')).toMatchObject(moved);
  expect(await parse('my husband gave me 2000 for the housekeeping')).toMatchObject(moved);
  // The doubt also applies to money going out to a member. Once something was bought for him, as
  // in the next line, it is plain spending.
  expect((await parse('给小本转了200加油')).record).toMatchObject({ type: 'expense', asks: true });
  expect((await parse('给小本买鞋200')).record.asks).toBeUndefined();
  // A mother is no member here, and the stranger has no husband in the app, so in both cases the
  // money really came in.
  for (const [text, person] of [
    ['妈妈给了我2000生活费', anna],
    ['老公给了我2000生活费', stranger],
  ] as const) {
    expect((await parse(text, person)).record.asks, text).toBeUndefined();
  }
});

test('what a member paid is spent at home, and what others paid may be owed to them', async () => {
  expect((await parse('小本付了60买菜')).record).toMatchObject({
    type: 'expense',
    amount: 60,
    paid_by: '小本',
    // Else the one who paid would owe a half to the author.
    shared_by: [anna.id],
  });
  expect((await parse('小本 paid 60 for petrol')).record.paid_by).toBe('小本');
  // The payer stays as he was called; husband isn't replaced by the member's name.
  expect((await parse('my husband paid 60 for petrol')).record.paid_by).toBe('husband');
  // One's own name, a partner without an account, and those who paid together.
  for (const [text, person] of [
    ['安娜付了60买菜', anna],
    ['老公付了60买菜', stranger],
    ['我和小本付了60买菜', anna],
    ['女儿付了60买书', anna],
    ['Deposit paid 60', anna],
  ] as const) {
    // The sum is still an expense in all of these; only the payer has to be missing. Deposit
    // stands where a name would, yet nobody is called so.
    const { record } = await parse(text, person);
    expect(record, text).toMatchObject({ type: 'expense', amount: 60 });
    expect(record.paid_by, text).toBeUndefined();
  }
  // People from outside the household get no paid_by. The answer leads to the debts with the name
  // and sum filled in, and asks first.
  for (const [text, name] of [
    ['小王出了100', '小王'],
    ['Tom paid 100 for petrol', 'Tom'],
    ['Tom bought me a scarf for 100', 'Tom'],
  ] as const) {
    const told = { name, amount: 100, direction: 'in' };
    expect((await parse(text)).help, text).toMatchObject({ go: 'debts', asks: true, told });
  }
});

test('money from somebody who owes some pays that back', async () => {
  // This must come before the debt is added: the same sentence is plain income while Tom owes
  // nothing and a repayment afterwards.
  expect((await parse('Tom paid me 90')).record).toMatchObject({ type: 'income', amount: 90 });
  await anna.ask('POST', '/debts', {
    debtor: 'Tom',
    direction: 'in',
    total_amount: 200,
    remark: '',
  });
  expect((await parse('Tom paid me 90')).help).toMatchObject({
    go: 'debts',
    told: { hint: 'Tom', amount: 90 },
  });
});

test('who tells what is in an account is led to its balance', async () => {
  // The account has only its full Chinese name, so ICBC, 工行 and 工行卡 all have to lead to it. Its
  // balance of 300 matters for the questions at the end.
  await stranger.ask('POST', '/accounts', { name: '工商银行', type: 'card', balance: 300 });
  const told = { id: 'accounts', go: 'accounts', told: { hint: '工商银行', amount: 12400 } };
  for (const text of [
    'set ICBC balance to 12400',
    'my ICBC card has 12400 in it now',
    '工行卡余额12400',
    'the balance of ICBC is wrong, it should be 12400',
  ]) {
    expect((await parse(text, stranger)).help, text).toMatchObject(told);
  }
  // 300 is what the account already holds, 还剩多少 names no amount, and no account was added for 建行,
  // so none of these leads to a new balance.
  for (const text of ['工行卡里还有300', '工行还剩多少', '建行余额500']) {
    expect((await parse(text, stranger)).intent, text).toBe('balance');
  }
});

test('a sentence that is sent again gets the same answer, and one that waited that of its day', async () => {
  // Only Date is faked; with the timers faked as well, requests that wait on one could hang.
  vi.useFakeTimers({ now: new Date('2026-12-17T10:00:00+08:00'), toFake: ['Date'] });
  const when = async (key: string) => {
    const { reminder } = await parse('十分钟后提醒我关火', anna, key);
    return reminder.remind_at;
  };
  expect(await when('a')).toBe('2026-12-17 10:10');
  vi.setSystemTime(new Date('2026-12-17T10:02:00+08:00'));
  // Two minutes later the repeated key still gives 10:10, the first answer, while the new key b
  // counts from 10:02 and gives 10:12.
  expect(await when('a')).toBe('2026-12-17 10:10');
  expect(await when('b')).toBe('2026-12-17 10:12');
  // Yesterday is counted from the day of the sentence, the 14th, and not from the 17th on the
  // clock, so the entry falls on the 13th.
  const waited = { text: '昨天打车 38', said_at: '2026-12-14 09:00' };
  const { record } = await anna.ask('POST', '/ai/parse-text', waited);
  expect(record.record_date).toBe('2026-12-13');
  vi.useRealTimers();
});

test('the reports of a phone are answered', async () => {
  const report = { text: '午饭 30', layer: 'rules', result: { intent: 'record' }, client_key: 'k' };
  expect(await anna.ask('POST', '/ai/report-local', report)).toBeNull();
  // The same report under the same key may arrive twice, and the second has to be answered like
  // the first.
  expect(await anna.ask('POST', '/ai/report-local', report)).toBeNull();
  const use = { feature: 'asr', ok: false, ms: 120, audio_ms: 3000 };
  expect(await anna.ask('POST', '/ai/usage-local', use)).toBeNull();
});

test('what is said to belong into a group is led there, and counts nowhere else', async () => {
  // This household hides the shared one inside the test, because an open group would change how
  // sentences about a 团 are read elsewhere.
  const { anna } = await startHousehold();
  const read = (text: string) => anna.ask('POST', '/ai/parse-text', { text });
  // While there is no group, 团里 is just a word and the meal an ordinary entry.
  expect((await read('团里吃饭450')).intent).toBe('record');
  const { id } = await anna.ask('POST', '/groups', { name: '青岛三日' });
  await anna.ask('POST', `/groups/${id}/open`);
  // 团里吃饭450 doesn't name the group and works only because a single one is open; a second open
  // group would leave it undecided.
  for (const text of [
    '海鲜大餐 450，记到青岛三日团里',
    '青岛三日团 海鲜 450',
    '团里吃饭450',
    'dinner 450 for the 青岛三日 group',
  ]) {
    const { help } = await read(text);
    expect(help, text).toMatchObject({ go: 'group', todo: true });
    expect(help.title, text).toContain('青岛三日');
  }
  // 团购 is buying in bulk, 青岛三日游 holds the name without a word for the group, and 旅游团 is somebody
  // who was paid.
  for (const text of ['团购火锅券88', '青岛三日游 2000', '给旅游团付了2000']) {
    expect((await read(text)).intent, text).toBe('record');
  }
});

test('halves with somebody at home are the whole sum, which the settlement divides', async () => {
  const { anna, ben, join, entry } = await startHousehold();
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const recordOf = async (text: string) =>
    (await anna.ask('POST', '/ai/parse-text', { text })).record;
  // The entry keeps the full 120 and lists both who bear it. Halving it here as well would let the
  // settlement divide it twice.
  const halves = { amount: 120, shared_by: [anna.id, ben.id] };
  for (const text of [
    '和小本吃饭花了120，一人一半',
    '和小本吃饭120，AA',
    '和小本平分房费120',
    '跟老公看电影120，一人一半',
  ]) {
    const record = await recordOf(text);
    expect(record, text).toMatchObject(halves);
    expect(record, text).not.toHaveProperty('share_of');
  }
  // What the other one paid is owed to them, not by them.
  for (const text of [
    '和小本看电影120他付的，一人一半',
    '小本付了电费120，我们一人一半',
    '跟小本吃饭120，小本买的单，AA',
  ]) {
    const paid = { amount: 120, shared_by: [anna.id], paid_by: '小本' };
    expect(await recordOf(text), text).toMatchObject(paid);
  }
  // Saying that one paid oneself, or not saying who did, leaves the payer out and both members
  // sharing.
  for (const text of ['和小本AA，火锅120我付的', '和小本出去吃饭120，一人一半']) {
    const record = await recordOf(text);
    expect(record, text).toMatchObject(halves);
    expect(record, text).not.toHaveProperty('paid_by');
  }
  // People outside the household never show up in its settlement, so the entry is halved at once:
  // 120 / 2 = 60, with the whole kept in share_of. In the second sentence Ben only receives the
  // gift; the half is borne by 小王.
  for (const text of ['和同事吃饭花了120，一人一半', '给小本买礼物120，和小王一人一半']) {
    expect(await recordOf(text), text).toMatchObject({ amount: 60, share_of: 120 });
  }

  // Where more live together, who doesn't bear it owes nothing.
  const cara = join({ nickname: '小满', inviteCode });
  const { amount, shared_by } = await recordOf('和小本吃饭花了120，一人一半');
  // The extra id stands for no member and must not take a share: Ben owes 120 / 2 = 60, where
  // three shares would make it 40.
  await anna.ask('POST', '/records', entry({ amount, shared_by: [...shared_by, 999_999] }));
  const { transfers } = await cara.ask('GET', '/records/settlement');
  // Cara asks and sees a single transfer; she isn't in shared_by and so has no part in it.
  expect(transfers).toMatchObject([{ fromId: ben.id, toId: anna.id, amount: 60 }]);
  expect(await recordOf('和小本、小满吃饭花了120，三个人平分')).toMatchObject({
    amount: 120,
    shared_by: [anna.id, ben.id, cara.id],
  });
});
