/*
 * Enters records through requests and asks for their sums through other requests, so that storing,
 * counting and who may see what are tested together. Each test starts its own household: anna and
 * ben share a home book, stranger lives outside it. `ask` gives back what was answered, or the
 * bare status, such as 400, when a request is turned down. Within a test the order of steps
 * matters, as entries pile up and later expectations build on earlier ones. Amounts are chosen so
 * that a sum shows which entries went into it.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addMonths } from '../values/clock.ts';

test('all totals of the home book agree, private entries of both members included', async () => {
  const { anna, ben, stranger, entry, categoryOf, today } = await startHousehold();
  const record = (changes: object, person = anna) => person.ask('POST', '/records', entry(changes));
  const [food, groceries, clothes] = [
    await categoryOf('餐饮'),
    await categoryOf('买菜'),
    await categoryOf('服装鞋帽'),
  ];
  const month = today.slice(0, 7);
  const [before, year] = [addMonths(month, -1), today.slice(0, 4)];
  await record({ amount: 30.5, category_id: food });
  await record({ amount: 20, category_id: groceries, visibility: 'private' }, ben);
  const { id: refund_of } = await record({ amount: 200, category_id: clothes });
  // 250 is more than the 200 that were paid, so this refund is turned down and leaves no trace:
  // the sums below know only the 150 of the next one.
  await record({ type: 'refund', amount: 250, refund_of });
  await record({ type: 'refund', amount: 150, refund_of });
  await record({ amount: 7 });
  await record({ type: 'income', amount: 1000 });
  await record({ amount: 5, record_date: `${before}-15` });
  await record({ amount: 9999, scope: 'shop' });
  // The only entry of 2020. It is voided right away, so that year must not turn up among the
  // yearly totals.
  const { id: voided } = await record({ amount: 12, record_date: '2020-02-29' });
  await ben.ask('DELETE', `/records/${voided}`);

  // 30.5 + 20 + 200 - 150 + 7 = 107.5. Ben's private 20 is part of it; last month's 5, the shop's
  // 9999 and the voided 12 are not.
  const sums = { expense: 107.5, income: 1000 };
  expect(await ben.ask('GET', '/stats/overview')).toEqual({ ...sums, balance: 892.5 });
  expect((await anna.ask('GET', '/summary/today')).month).toMatchObject({ expense: 107.5 });
  expect(await anna.ask('GET', `/stats/overview?end=${before}-15`)).toMatchObject({ expense: 5 });
  // Anna's rows add up to 87.5, which is 107.5 without Ben's private 20: sums by category leave
  // out what the asker may not see. Clothes appear under the parent category 购物, with 200 - 150 =
  // 50 from two entries, the purchase and its refund. What has no category gets a row named null.
  expect(await anna.ask('GET', `/stats/by-type?type=expense&start=${month}-01`)).toEqual([
    { name: '购物', amount: 50, count: 2, refund: 150 },
    { name: '餐饮', amount: 30.5, count: 1 },
    { name: null, amount: 7, count: 1 },
  ]);
  expect(await anna.ask('GET', '/stats/by-type?type=income')).toEqual([
    { name: null, amount: 1000, count: 1 },
  ]);
  const trend = await anna.ask('GET', '/stats/monthly-trend');
  expect(trend).toHaveLength(12);
  // The trend ends with the current month, so the last two rows are the months that have entries
  // here.
  expect(trend.slice(-2)).toEqual([
    { month: before, expense: 5, income: 0, net: -5 },
    { month, ...sums, net: 892.5 },
  ]);
  // With a year given, its twelve months are listed from January on, including those without
  // entries or still to come.
  const months = await anna.ask('GET', `/stats/monthly-trend?year=${year}`);
  expect(months.map((row: { month: string }) => row.month.slice(5)).join()).toBe(
    '01,02,03,04,05,06,07,08,09,10,11,12',
  );
  const years = await anna.ask('GET', '/stats/yearly');
  // Only income is compared: in January last month's 5 belongs to the year before, otherwise to
  // this one, so the expense would depend on the day on which the test runs.
  expect(years[0]).toMatchObject({ year: Number(year), income: 1000 });
  expect(years.map((row: { year: number }) => row.year)).not.toContain(2020);
  expect(await anna.ask('GET', '/stats/shop-month')).toEqual({
    expense: 9999,
    income: 0,
    net: -9999,
  });
  // Each entry says what it adds.
  const listed = await anna.ask('GET', `/records?start=${month}-01&pageSize=50`);
  // `spent` is signed: a refund counts below zero and income as nothing, so 30.5 + 200 - 150 + 7
  // gives 87.5. Adding up the list must lead to the same sum as the statistics, less the 20 that
  // Anna cannot see.
  const own = listed.reduce((sum: number, { spent }: { spent: number }) => sum + spent, 0);
  expect(own).toBe(sums.expense - 20);
  expect(await stranger.ask('GET', '/stats/overview')).toMatchObject({ expense: 0 });
  expect(await stranger.ask('GET', '/stats/yearly')).toEqual([]);
  // Written like a day, but February has no 30th: such a range is turned down instead of being
  // moved to a neighbouring day.
  expect(await anna.ask('GET', '/stats/overview?start=2026-02-30')).toBe(400);
});

test('what somebody keeps private counts for the home, and nothing tells others what it was', async () => {
  const { anna, ben, entry, categoryOf, today } = await startHousehold();
  const fun = await categoryOf('娱乐');
  const record = (amount: number, changes: object = {}) =>
    anna.ask('POST', '/records', entry({ amount, category_id: fun, ...changes }));
  await record(411.4);
  await record(450, { visibility: 'private' });
  // Asks for the same money in six ways, as one person. Only `home` may include what the other one
  // hides; the remaining answers would give the hidden entry away by a name, an amount or a count.
  const told = async ({ ask }: typeof anna) => ({
    home: (await ask('GET', '/stats/overview')).expense,
    category: await ask('GET', '/stats/by-type'),
    word: await ask('GET', `/stats/spent-on?word=${encodeURIComponent('娱乐')}`),
    report: (await ask('GET', '/reports/monthly')).category_share,
    entries: (await ask('GET', '/summary/today')).month.count,
    check: await ask('GET', `/records/integrity?start=${today}&end=${today}`),
  });
  // `home` is fixed at 411.4 + 450 = 861.4 for whoever asks, while the rest follows the asker. The
  // share stays 100 for both, since it is taken from the entries that the asker sees and these
  // have one category.
  const seen = (amount: number, count: number) => ({
    home: 861.4,
    category: [{ name: '娱乐', amount, count }],
    word: { expense: amount, income: 0, count },
    report: [{ name: '娱乐', amount, share: 100 }],
    entries: count,
    check: { ok: true, count },
  });
  expect(await told(anna)).toMatchObject(seen(861.4, 2));
  expect(await told(ben)).toMatchObject(seen(411.4, 1));
});

test('tags are summed for who sees them, and name as many entries as their list shows', async () => {
  const { anna, ben, entry, today } = await startHousehold();
  const record = (remark: string, amount: number, changes: object = {}, person = anna) =>
    person.ask('POST', '/records', entry({ remark, amount, ...changes }));
  const old = '2024-05-01';
  await record('酒店 #大理之旅', 300, { record_date: old });
  await record('机票 #大理之旅 #报销', 900, { record_date: '2024-04-30' });
  const { id } = await record('书 #报销', 40);
  await record('礼物 #惊喜', 88, { visibility: 'private' });
  // The threshold comes before the 5000, which therefore waits for a confirmation. It must not
  // enter the sums, though lists show it.
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 1000 });
  await record('电脑 #报销', 5000);

  // Turns rows into name, count and amount in the order of their fields, so a changed field order
  // would fail here as well.
  const tags = async (person = anna, days = '') =>
    (await person.ask('GET', `/stats/by-tag${days}`)).map(Object.values);
  // Without days only the current month counts. The 5000 is missing from 报销, which leaves 40, and
  // the entries of 2024 are out of range.
  expect(await tags()).toEqual([
    ['惊喜', 1, 88],
    ['报销', 1, 40],
  ]);
  // One entry of 900 carries both tags and counts in full under each, so rows by tag may add up to
  // more than was spent.
  expect(await tags(ben, '?start=2024-04-30&end=2024-04-30')).toEqual([
    ['大理之旅', 1, 900],
    ['报销', 1, 900],
  ]);
  // A new remark replaces the tags of the old one: 报销 loses its only counted entry of this month.
  // Ben's answer also lacks 惊喜, which is private to Anna.
  await anna.ask('PUT', `/records/${id}`, { remark: '书 #看书' });
  expect(await tags(ben)).toEqual([['看书', 1, 40]]);

  const { items } = await ben.ask('GET', '/topics?limit=2');
  // 报销 has two entries, the 900 and the waiting 5000: the latter counts in `n` and moves
  // `last_day` to today, but adds nothing to `expense`. 大理之旅 was last used in 2024 and falls
  // behind the limit of two.
  expect(items).toEqual([
    {
      kind: 'tag',
      key: '报销',
      name: '报销',
      first_day: '2024-04-30',
      last_day: today,
      n: 2,
      expense: 900,
    },
    {
      kind: 'tag',
      key: '看书',
      name: '看书',
      first_day: today,
      last_day: today,
      n: 1,
      expense: 40,
    },
  ]);
  const listed = await ben.ask('GET', `/records?tag=${encodeURIComponent('报销')}`);
  expect(listed).toHaveLength(2);
});

test('the month is explained against the one before', async () => {
  const { anna, ben, stranger, entry, categoryOf, today } = await startHousehold();
  const [food, clothes] = [await categoryOf('餐饮'), await categoryOf('服装鞋帽')];
  // The 10th exists in whatever month comes before, unlike today's day number.
  const lastMonth = `${addMonths(today.slice(0, 7), -1)}-10`;
  const facts = () => anna.ask('GET', '/stats/collab');
  const record = (amount: number, category_id: number, record_date = today) =>
    anna.ask('POST', '/records', entry({ amount, category_id, record_date }));
  expect(await facts()).toBeNull();
  await record(100, food);
  expect((await facts()).cause).toEqual({ kind: 'first', category: null, total_delta: 100 });
  // 100 against 98 is a change too small to be given a cause.
  await record(98, food, lastMonth);
  expect((await facts()).cause.kind).toBe('flat');
  await record(400, food, lastMonth);
  // Last month now has 98 + 400 = 498, so the difference is 100 - 498 = -398.
  expect((await facts()).cause).toMatchObject({ kind: 'less', total_delta: -398 });
  // Set only now, so that the 700 below has to wait for Ben while the earlier entries counted at
  // once.
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 600 });
  const { id } = await record(700, clothes);
  await anna.ask('PATCH', '/family/budget', { month_budget: 640 });
  // The waiting 700 is left out: (100 - 640) / 640 is -84.4 percent.
  expect((await facts()).budget).toEqual({ set: true, diff_pct: -84.4, trend: 'down' });
  await ben.ask('POST', `/records/${id}/confirm`);
  // Once confirmed, the month has 800: (800 - 640) / 640 is 25 percent over the budget, and 800 -
  // 498 = 302 more than last month. The 700 for clothes explains the rise, named by its parent
  // category.
  expect(await facts()).toMatchObject({
    confirm: { n: 1, trend: 'up' },
    budget: { diff_pct: 25, trend: 'up' },
    cause: { kind: 'category', category: '购物', total_delta: 302 },
  });
  expect(await stranger.ask('GET', '/stats/collab')).toBeNull();
});

test('a month that is over is archived, until its entries change', async () => {
  const { anna, ben, entry, categoryOf } = await startHousehold();
  const [food, travel, pets] = [
    await categoryOf('买菜'),
    await categoryOf('旅行'),
    await categoryOf('宠物'),
  ];
  // `changes` is spread last, so an entry can replace the noon that is set here; the one at 02:10
  // does, to be counted as a night entry.
  const record = (record_date: string, amount: number, changes: object = {}, person = anna) => {
    const record_time = `${record_date} 12:00`;
    return person.ask('POST', '/records', entry({ record_date, record_time, amount, ...changes }));
  };
  await record('2024-04-10', 50, { category_id: food });
  await record('2024-05-03', 60, { category_id: food, record_time: '2024-05-03 02:10' });
  await record('2024-05-05', 300, { category_id: travel, remark: '酒店 #大理之旅' });
  await record('2024-05-06', 100, { category_id: travel, remark: '船票 #大理之旅' }, ben);
  const hidden = { category_id: pets, visibility: 'private' };
  await record('2024-05-20', 40, hidden);
  const report = (person = anna) => person.ask('GET', '/reports/monthly?month=2024-05');

  const first = await report();
  // May has 60 + 300 + 100 + 40 = 500, against 50 in April, which is a rise of 900 percent. The
  // trip took 400 on two days. Anna's private 40 is in the total, but the 20th is not counted as a
  // day at home and pets are not told as a first. Arrays must match in length, so the empty
  // objects stand for exactly two more rows.
  expect(first).toMatchObject({
    month: '2024-05',
    expense: 500,
    income: 0,
    balance: -500,
    from_snapshot: true,
    top_expense: [
      { name: '娱乐', amount: 400, share: 80 },
      { name: '餐饮', amount: 60, share: 12 },
      { name: '其他支出', amount: 40, share: 8 },
    ],
    mom: {
      has_prev: true,
      expense: 50,
      expense_rate: 900,
      top_delta: [{ name: '娱乐', delta: 400 }, {}, {}],
    },
    mine: {
      hasAny: true,
      count: 3,
      privateCount: 1,
      privateAmount: 40,
      nightCount: 1,
    },
    trip: {
      on: true,
      name: '大理之旅',
      days: 2,
      total: 400,
      perDay: 200,
      homeDays: 1,
      homePerDay: 60,
    },
    firsts: [{ name: '旅行', date: '2024-05-05' }],
  });
  // The archive is shared, as the equal `generated_at` shows, while `mine` is worked out for the
  // person asking. Ben gets the full 500 but no row for the 40 that Anna hides.
  const { mine, ...shared } = await report(ben);
  expect(mine).toMatchObject({ count: 1, top: { name: '娱乐', count: 1 }, privateCount: 0 });
  expect(shared).toMatchObject({
    generated_at: first.generated_at,
    expense: 500,
    top_expense: [{ name: '娱乐' }, { name: '餐饮' }],
  });

  // An entry in April changes May's report too: the month before now has 60, and travel is no
  // longer new in May.
  await record('2024-04-30', 10, { category_id: travel });
  expect(await report()).toMatchObject({ mom: { expense: 60 }, firsts: [] });
  // A month without entries is not archived, and with nothing before it to divide by there is no
  // rate.
  expect(await anna.ask('GET', '/reports/monthly?month=2020-01')).toMatchObject({
    expense: 0,
    from_snapshot: false,
    mom: { has_prev: false, expense_rate: null },
  });
  expect(await anna.ask('GET', '/reports/monthly')).toMatchObject({ from_snapshot: false });
});

test('a question about something is answered for its category or for what the remarks say', async () => {
  const { anna, ben, stranger, entry, categoryOf } = await startHousehold();
  const [food, groceries] = [await categoryOf('餐饮'), await categoryOf('买菜')];
  const record = (remark: string, amount: number, changes: object = {}) =>
    anna.ask('POST', '/records', entry({ remark, amount, ...changes }));
  await record('午饭', 30, { category_id: food });
  await record('青菜', 12, { category_id: groceries });
  const { id: refund_of } = await record('打车去机场', 100);
  await record('退款', 20, { type: 'refund', refund_of });
  await record('打车回家', 50, { record_date: '2024-05-06' });
  await record('打车', 7, { visibility: 'private' });

  // The list is asked for without days, so its length may exceed the count, which covers the
  // current month unless `days` says otherwise.
  const spentOn = async (word: string, person = anna, days = '') => {
    const query = `word=${encodeURIComponent(word)}${days}`;
    const { expense, count } = await person.ask('GET', `/stats/spent-on?${query}`);
    const list = await person.ask('GET', `/records?about=${encodeURIComponent(word)}`);
    return [expense, count, list.length];
  };
  expect(await spentOn('吃饭')).toEqual([42, 2, 2]);
  expect(await spentOn('Food', ben)).toEqual([42, 2, 2]);
  expect(await spentOn('eating out')).toEqual([42, 2, 2]);
  expect(await spentOn('买菜')).toEqual([12, 1, 1]);
  // 100 - 20 + 7 = 87 from three entries. The refund's own remark does not mention a taxi; it is
  // found through the entry it belongs to. The list adds the ride of 2024.
  expect(await spentOn('打车')).toEqual([87, 3, 4]);
  expect(await spentOn('打车费')).toEqual([87, 3, 4]);
  expect(await spentOn('打车', ben)).toEqual([80, 2, 3]);
  expect(await spentOn('打车', ben, '&start=2024-05-06&end=2024-05-06')).toEqual([50, 1, 3]);
  expect(await spentOn('买青菜')).toEqual([12, 1, 1]);
  expect(await spentOn('奶茶')).toEqual([0, 0, 0]);
  // A word for a member takes in all that she paid, as far as Ben sees it: 30 + 12 + 100 - 20 =
  // 122.
  expect(await spentOn('老婆', ben)).toEqual([122, 4, 5]);
  expect(await spentOn('安娜')).toEqual([129, 5, 6]);

  // Of one member, of several things, and of what came in.
  expect(await spentOn('老婆、打车', ben)).toEqual([80, 2, 3]);
  // A member narrows the other words down, whereas several things widen the question, as in 42 +
  // 87 = 129 below.
  expect(await spentOn('我、打车', ben)).toEqual([0, 0, 0]);
  expect(await spentOn('吃饭、打车')).toEqual([129, 5, 6]);
  const many = encodeURIComponent('面、'.repeat(11));
  expect(await anna.ask('GET', `/records?about=${many}`)).toBe(400);
  // Who lives alone asks about nobody else's.
  await stranger.ask('POST', '/records', entry({ remark: '打车', amount: 5 }));
  expect(await spentOn('我、打车', stranger)).toEqual([5, 1, 1]);
  expect(await spentOn('老公、打车', stranger)).toEqual([0, 0, 0]);
  await record('买衣服', 60);
  // This entry has no category and is found by its remark; the same word also stands for a
  // category.
  expect(await spentOn('衣服')).toEqual([60, 1, 1]);
  await record('taxi to the fair', 9);
  await record('taxes for March', 300);
  await record('eggs at the market', 25, { type: 'income' });
  // An English word matches its other forms, but not a longer word that merely begins alike: the
  // taxi's 9 stays out.
  expect(await spentOn('tax')).toEqual([300, 1, 1]);
  expect(await anna.ask('GET', '/stats/spent-on?word=eggs&type=income')).toEqual({
    expense: 0,
    income: 25,
    count: 1,
    refunded_later: 0,
  });
});

test('a refund lowers the month in which it came, and the answer for an earlier one tells of it', async () => {
  const { anna, stranger, entry, categoryOf } = await startHousehold();
  const category_id = await categoryOf('服装鞋帽');
  const coat = entry({ amount: 800, remark: '外套', category_id, record_date: '2024-03-09' });
  const { id: refund_of } = await anna.ask('POST', '/records', coat);
  const refund = {
    type: 'refund',
    refund_of,
    amount: 300,
    remark: '退款',
    record_date: '2024-04-02',
  };
  await anna.ask('POST', '/records', refund);

  // These words reach the coat by its remark, by its category, by its buyer and by both buyer and
  // remark, which are added up in different ways but must agree.
  for (const word of ['外套', '衣服', '我', '我、外套']) {
    const about = (month: string) =>
      `${encodeURIComponent(word)}&start=2024-${month}-01&end=2024-${month}-30`;
    const answers = await Promise.all(
      ['03', '04'].map(async (month) => {
        const { income, ...sums } = await anna.ask('GET', `/stats/spent-on?word=${about(month)}`);
        const listed = await anna.ask('GET', `/records?about=${about(month)}`);
        return { ...sums, listed: listed.map(({ spent }: { spent: number }) => spent) };
      }),
    );
    // March keeps its 800 and tells of the 300 that came back later. April has only the refund,
    // hence -300, and nothing later, because the coat was not bought in that month.
    expect(answers, word).toEqual([
      { expense: 800, count: 1, refunded_later: 300, listed: [800] },
      { expense: -300, count: 1, refunded_later: 0, listed: [-300] },
    ]);
  }
  const said = await anna.ask('POST', '/ai/chat', {
    text: '2024年3月外套花了多少',
    history: [],
    lang: 'zh',
  });
  expect(said.reply).toMatch(/800\.00.*后来退回 ¥300\.00/);

  // Of a group's entry only the own part counts, before and after.
  const { id, invite_code: code } = await anna.ask('POST', '/groups', { name: '海边' });
  await stranger.ask('POST', '/groups/join', { code });
  await anna.ask('POST', `/groups/${id}/open`);
  const hotel = { amount: 400, record_date: '2024-05-01', remark: '民宿 #海边之旅' };
  await anna.ask('POST', `/groups/${id}/records`, {
    ...hotel,
    visibility: 'family',
    client_key: 'hotel',
  });
  // The group's entry has its own record in the home book, and the refund needs the id of that
  // one.
  const [paid] = await anna.ask('GET', '/records?remark=民宿');
  const half = { type: 'refund', refund_of: paid.id, amount: 200, record_date: '2024-05-02' };
  await anna.ask('POST', '/records', half);
  const { items } = await anna.ask('GET', '/topics');
  // Two members share 400, so Anna's part is 200; of the 200 refunded, 100 is hers, which leaves
  // 100. The group and the tag are separate topics for the same money.
  expect(
    items.map(({ name, expense }: { name: string; expense: number }) => [name, expense]),
  ).toEqual(
    expect.arrayContaining([
      ['海边', 100],
      ['海边之旅', 100],
    ]),
  );
  const may = 'start=2024-05-01&end=2024-05-31';
  expect(await anna.ask('GET', `/stats/spent-on?word=民宿&${may}`)).toMatchObject({ expense: 100 });
  expect((await anna.ask('GET', '/reports/monthly?month=2024-05')).trip.total).toBe(100);
});

test('a refund lowers what it belongs to, whoever notes it', async () => {
  const { anna, ben, entry, categoryOf } = await startHousehold();
  const day = (of: string) => ({ record_date: `2024-05-${of}` });
  const hotel = entry({ amount: 3000, remark: '酒店 #大理之旅', ...day('02') });
  const { id: refund_of } = await anna.ask('POST', '/records', hotel);
  await anna.ask(
    'POST',
    '/records',
    entry({ amount: 200, remark: '米线 #大理之旅', ...day('03') }),
  );
  const refund = { type: 'refund', amount: 3000, refund_of, remark: '退款', ...day('28') };
  const { id, tags } = await ben.ask('POST', '/records', refund);
  // Ben's remark has no tag: the refund takes it from the hotel entry.
  expect(tags).toEqual(['大理之旅']);

  const spentBy = async (name: string) => {
    const asked = `${encodeURIComponent(name)}&start=2024-05-01&end=2024-05-31`;
    const listed = await ben.ask('GET', `/records?about=${asked}`);
    const { expense } = await ben.ask('GET', `/stats/spent-on?word=${asked}`);
    expect(listed.reduce((sum: number, { spent }: { spent: number }) => sum + spent, 0)).toBe(
      expense,
    );
    return expense;
  };
  // The refund counts for Anna, who paid, and not for Ben, who noted it: 3000 + 200 - 3000 = 200.
  expect([await spentBy('安娜'), await spentBy('小本')]).toEqual([200, 0]);
  const under = async (tag: string) => {
    const { items } = await ben.ask('GET', '/topics');
    const { n, expense } = items.find(({ name }: { name: string }) => name === tag) ?? {};
    const listed = await ben.ask('GET', `/records?tag=${encodeURIComponent(tag)}`);
    return [n, expense, listed.length];
  };
  expect(await under('大理之旅')).toEqual([3, 200, 3]);
  await ben.ask('POST', '/records', entry({ amount: 60, ...day('28') }));
  // The refund of the 28th does not lengthen the trip, and that day counts as one at home with
  // Ben's 60.
  expect((await ben.ask('GET', '/reports/monthly?month=2024-05')).trip).toMatchObject({
    days: 2,
    total: 200,
    homePerDay: 60,
  });

  const category_id = await categoryOf('酒店');
  await anna.ask('PUT', `/records/${refund_of}`, { remark: '酒店 #丽江', category_id });
  const may = 'start=2024-05-01&end=2024-05-31';
  // The refund follows the hotel into its new category, and below into its new tag, where 3000 -
  // 3000 leaves 0.
  expect(await ben.ask('GET', `/records?category_id=${category_id}&${may}`)).toHaveLength(2);
  expect([await under('大理之旅'), await under('丽江')]).toEqual([
    [1, 200, 1],
    [2, 0, 2],
  ]);
  await anna.ask('DELETE', `/records/${id}`);
  expect(await under('丽江')).toEqual([1, 3000, 1]);
});

// Days apart from the main stretch, such as a flight on the 1st or a bill on the 28th, add to the
// total but not to the length; a gap of one day does not break the stretch.
test.each<[string, bought: string[], trip: object]>([
  [
    'a flight paid ahead',
    ['01', '20', '21', '22'],
    { days: 3, total: 400, perDay: 133.33, homeDays: 2 },
  ],
  ['a day without an entry', ['18', '20', '21'], { days: 3, total: 300, homeDays: 1 }],
  ['a last bill at home', ['02', '10', '11', '12', '28'], { days: 3, total: 500, homeDays: 2 }],
])('a trip is as long as people were away: %s', async (_, bought, trip) => {
  const { anna, entry } = await startHousehold();
  const record = (day: string, changes: object) =>
    anna.ask('POST', '/records', entry({ record_date: `2024-05-${day}`, ...changes }));
  for (const day of bought) await record(day, { amount: 100, remark: '#大理之旅' });
  // An untagged entry on the first tagged day: it makes a day at home of the 1st or the 2nd, but
  // not of the 18th, which belongs to the trip.
  await record(bought[0] ?? '', { amount: 60 });
  await record('30', { amount: 20 });
  const tripNow = async () => (await anna.ask('GET', '/reports/monthly?month=2024-05')).trip;
  expect(await tripNow()).toMatchObject(trip);

  // On one of these days more came back than was spent.
  const { id } = await record(bought[0] ?? '', { amount: 500, remark: '#大理之旅' });
  // The 500 cancel out in the total but leave the second day at 100 - 500 = -400. Length and days
  // at home must not depend on a day's sum being positive.
  const refund = { type: 'refund', refund_of: id, amount: 500 };
  await anna.ask('POST', '/records', { ...refund, record_date: `2024-05-${bought[1]}` });
  expect(await tripNow()).toMatchObject(trip);
});
