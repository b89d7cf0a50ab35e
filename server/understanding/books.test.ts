/*
 * Checks that sentences, questions and statistics keep to the right one of two books, the home and
 * the shop. A book that the sentence names goes before the one that is open, which is passed as
 * scope. Most tests start from a household whose shop has entries, since the word 店里 is read
 * differently where there is no shop.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

/** A household with a shop, which has bought goods for 2000 and sold some for 800. */
async function startShop() {
  const house = await startHousehold();
  const { anna, entry, categoryOf } = house;
  // Categories are looked up in the shop's own book, because the entry needs the id that belongs
  // there.
  const inShop = async (name: string, more: object) =>
    anna.ask(
      'POST',
      '/records',
      entry({ scope: 'shop', category_id: await categoryOf(name, anna, 'shop'), ...more }),
    );
  // These wages go into the home book with a sum unlike those of the shop, so that an answer from
  // the wrong book is noticed.
  await anna.ask('POST', '/records', entry({ type: 'income', amount: 9000, remark: '工资' }));
  await inShop('进货', { amount: 2000, remark: '进货' });
  await inShop('营业收入', { type: 'income', amount: 800, remark: '营业额' });
  const read = (text: string, scope?: string) =>
    anna.ask('POST', '/ai/parse-text', { text, scope });
  // Only the reply text is kept, and its beginning tells the book that the answer came from.
  const talk = async (text: string, scope?: string) =>
    (await anna.ask('POST', '/ai/chat', { text, scope, history: [], lang: 'zh' })).reply as string;
  return { ...house, read, talk };
}

test('an entry goes into the book that its sentence names, else into the open one', async () => {
  const { read } = await startShop();
  // The rows give the open book, the sentence, and the book, category and remark expected. Some
  // differ by little: 店里房租3000 is an expense of the shop, while 在店里买了件衣服200 is shopping in
  // somebody's shop and stays at home. 工资3500 is pay for staff because the shop is open.
  for (const [open, text, scope, category, remark] of [
    ['home', '记到店铺账：维修 80', 'shop', '维修', '维修'],
    ['home', '把维修80记到店铺账', 'shop', '维修', '维修'],
    ['shop', '记到家庭账：买菜 40', 'home', '买菜', '买菜'],
    ['home', '店里房租3000', 'shop', '房租', '房租'],
    ['home', 'our shop rent 3000', 'shop', '房租', 'rent'],
    ['home', 'shop rent 2000', 'shop', '房租', 'rent'],
    ['home', 'the shop sold 12 bouquets for 240', 'shop', '营业收入', 'we sold 12 bouquets'],
    ['home', 'the shop took 95 today', 'shop', '营业收入', 'we took in'],
    ['home', '店租2000', 'shop', '房租', '店租'],
    ['shop', '给小工发工资3500', 'shop', '人工', '给小工发工资'],
    ['shop', '工资3500', 'shop', '人工', '工资'],
    ['shop', '水果批发860', 'shop', '进货', '水果批发'],
    ['shop', '家里买菜40', 'home', '买菜', '家里买菜'],
    ['home', '胶带12，算店里的', 'shop', '其他支出', '胶带'],
    ['home', '店里小王工资4000', 'shop', '人工', '小王工资'],
    ['home', '今天营业额1280', 'shop', '营业收入', '营业额'],
    ['home', '在店里买了件衣服200', 'home', '服装鞋帽', '在店里买了件衣服'],
    ['home', '午饭30', 'home', '餐饮', '午饭'],
  ] as const) {
    const { record, text: whole } = await read(text, open);
    // The whole sentence has to come back unchanged, even where words such as 记到店铺账 are left out
    // of the remark.
    expect([text, record.scope, record.category_candidates[0]], text).toEqual([
      whole,
      scope,
      { id: expect.any(Number), name: category },
    ]);
    expect(record.remark).toBe(remark);
  }
});

test('what was taken is recorded once, though its parts are told as well', async () => {
  const { read } = await startShop();
  // The parts 700 and 580 make up the 1280, so a third record for the total would count the
  // takings twice.
  expect((await read('今天营业额1280，微信700，现金580')).records).toMatchObject([
    { type: 'income', amount: 700, account_hint: '微信', scope: 'shop' },
    { type: 'income', amount: 580, account_hint: '现金', scope: 'shop' },
  ]);
});

test('a question is answered from the book that it names, else from the open one', async () => {
  const { anna, read, talk } = await startShop();
  // A question about profit needs both income and expenses, so it has no type, and 赚 must not be
  // left as a keyword.
  expect(await read('店里这个月赚了多少')).toMatchObject({
    query: { scope: 'shop', net: true, keyword: null, type: null },
  });
  // 营业额 alone leads to the shop though the home is open, and it sets the type without becoming a
  // word to search for.
  expect(await read('这个月营业额多少')).toMatchObject({
    query: { scope: 'shop', keyword: null, type: 'income' },
  });
  for (const text of ['what did the shop take this week?', 'how much did the shop take today?']) {
    expect(await read(text)).toMatchObject({ query: { scope: 'shop', type: 'income' } });
  }
  // The shop spent 2000 and took 800, which makes a difference of 1200.
  expect(await talk('店里这个月赚了多少')).toMatch(/^店铺账：.*¥2,000.*¥800.*1,200/);
  expect(await talk('店里进货花了多少')).toMatch(/^店铺账：.*¥2,000/);
  // The same kind of question without a named book follows the open one: the shop here, the home
  // in the next check.
  expect(await talk('这个月花了多少', 'shop')).toMatch(/^店铺账：.*¥2,000/);
  expect(await talk('这个月赚了多少')).toMatch(/^家庭账：.*¥9,000/);
  // The range is wide enough to hold the entries whatever the day of the test.
  const days = 'start=2020-01-01&end=2999-01-01&scope=shop';
  // 800 - 2000 = -1200; the 9000 of the home must not come in.
  expect(await anna.ask('GET', `/stats/overview?${days}`)).toMatchObject({ balance: -1200 });
  expect(await anna.ask('GET', `/stats/spent-on?${days}&word=进货`)).toMatchObject({
    expense: 2000,
  });
  expect(await anna.ask('GET', `/records?${days}&about=进货`)).toHaveLength(1);
});

test('where nobody keeps a shop, 店里 is any shop', async () => {
  const { anna } = await startHousehold();
  const read = (text: string) => anna.ask('POST', '/ai/parse-text', { text });
  // With no shop in the household 店里 stays in the remark as a mere place. The name of the book
  // itself, as in the next check, leads to the shop all the same.
  expect(await read('店里吃面30')).toMatchObject({ record: { scope: 'home', remark: '店里吃面' } });
  expect(await read('记到店铺账：维修 80')).toMatchObject({ record: { scope: 'shop' } });
});
