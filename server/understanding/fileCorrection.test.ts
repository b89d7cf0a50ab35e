/*
 * Sentences are sent to the parse endpoint, and the answers are checked for what the ledger adds
 * to the bare words: categories, accounts, refundable entries, privacy and foreign rates. Each
 * test starts a household of its own, so the entries and accounts of one can't change the readings
 * of another. Where a reading depends on what was bought before, the test first saves those
 * entries and then asks.
 */
import { expect, test } from 'vitest';
import { keptPrivate } from '../../src/understand/keptPrivate.ts';
import { startHousehold } from '../ledger/testHousehold.ts';

/**
 * Two of the accounts, 旅行 and 小金鱼, are also everyday words, so the tests below can tell an account
 * that is meant from a word that only looks like one.
 */
async function start() {
  const house = await startHousehold();
  const { anna, entry } = house;
  for (const name of ['招行卡', '店里收款', '旅行', '小金鱼']) {
    await anna.ask('POST', '/accounts', { name });
  }
  // What stands in more is spread last, so it also wins over the remark and the amount given
  // before it.
  const paid = (remark: string, amount: number, more = {}) =>
    anna.ask('POST', '/records', entry({ remark, amount, ...more }));
  const read = (text: string) => anna.ask('POST', '/ai/parse-text', { text });
  return { ...house, paid, read };
}

test('a correction names the entry, and its category, its account or its currency', async () => {
  const { read } = await start();
  const card = [expect.objectContaining({ name: '招行卡' })];
  // Only the listed fields are compared. A null target_hint means that no words single out the
  // entry. Where the note is named, 购物 stays a remark and isn't filed as a category; groceries
  // comes back under the family's own name, 买菜.
  for (const [text, right] of [
    ['口红不是美妆，是购物', { target_hint: '口红', category: '购物', remark: null }],
    ['那笔分类改成购物', { target_hint: null, category: '购物' }],
    ['买菜那笔改成购物', { target_hint: '买菜', category: '购物' }],
    ['the last one should be groceries', { target_hint: null, category: '买菜' }],
    ['上一笔的备注改成购物', { target_hint: null, remark: '购物' }],
    ['上一笔记错了，是给妈妈买药', { target_hint: null, remark: '给妈妈买药' }],
    ['上一笔用的是招行', { target_hint: null, paid_with: card }],
    ['昨天的午饭用的是招行卡', { target_hint: '午饭', paid_with: card }],
    ['房租那笔是招行卡付的不是微信', { target_hint: '房租', paid_with: card }],
    ['刚才那笔不是进货，是维修', { category: '维修', target_hint: null }],
    ['买菜那笔是用微信付的', { target_hint: '买菜', account_hint: '微信', paid_with: [] }],
    ['the last one was paid with cash', { target_hint: null, account_hint: 'cash' }],
    ['上一笔不对，是15美元', { target_hint: null, amount: 15, currency: 'USD' }],
    ['上一笔是15欧元不是15元', { old_amount: 15, amount: 15, currency: 'EUR' }],
  ] as const) {
    // The sentence is part of both sides, so a failing case shows which one it was.
    const { intent, correct } = await read(text);
    expect([text, intent, correct]).toEqual([text, 'correct', expect.objectContaining(right)]);
  }
  // The field has to be absent here, whereas 微信 above gives an empty list: a known kind of account
  // that the family hasn't added.
  const { correct } = await read('上一笔是老公付的');
  expect(correct).not.toHaveProperty('paid_with');
});

test('an account is heard by its own name where it can mean nothing else', async () => {
  const { read } = await start();
  for (const [text, account] of [
    ['收到房租800，店里收款', '店里收款'],
    ['收到红包80到小金鱼', '小金鱼'],
    ['用小金鱼买的奶茶 18', '小金鱼'],
    ['招商银行储蓄卡付了50买菜', '招行卡'],
    ['旅行 500', null],
    ['买小金鱼30', null],
  ]) {
    // The table mixes strings with null, so the template turns the sentence back into a plain
    // string for the type checker.
    const { record } = await read(`${text}`);
    expect([text, record.account_hint]).toEqual([text, account]);
  }
});

test('what was given back is a refund of the entries that fit, with what is left of each', async () => {
  const { anna, paid, read } = await start();
  await paid('鞋子', 399);
  const { id } = await paid('买口红', 280);
  const refund = { type: 'refund', amount: 100, refund_of: id, record_date: '2026-01-01' };
  await anna.ask('POST', '/records', refund);
  // Of the 280 paid, 100 already went back, which leaves 180.
  expect(await read('口红退了')).toMatchObject({
    intent: 'record',
    refund: { entries: [{ id, remark: '买口红', left: 180 }] },
  });
  // With a second lipstick both entries fit, and both are offered instead of one being picked.
  await paid('口红', 160);
  expect((await read('口红退货了')).refund.entries).toHaveLength(2);
  expect((await read('那双鞋退了')).refund.entries).toMatchObject([{ left: 399 }]);
  await paid('给妈妈买烧饼', 12);
  await paid('今天在淘宝买了件外套 199', 199);
  await paid('lunch', 30);
  // Reading books nothing: what is left is the state before this refund. The shoes keep 399 though
  // 299 is named, and the coat still has 199 after the sentence about 50.
  for (const [text, amount, left] of [
    ['鞋子退了 299', 299, 399],
    ['外套退款50元', 50, 199],
    ['淘宝外套退了 199', 199, 199],
    ['got a refund of 12 for the lunch', 12, 30],
  ]) {
    expect((await read(`${text}`)).refund).toMatchObject({ amount, entries: [{ left }] });
  }
  // 900 is more than either lipstick has left. The last two share 烧 and 妈妈 with the remark 给妈妈买烧饼,
  // which must not be enough for a match.
  for (const text of ['口红退了900', '帽子退了', '退税300', '孩子烧退了', '我妈妈退了']) {
    expect([text, (await read(text)).refund]).toEqual([text, undefined]);
  }
  // What was bought before the app knew of it still is no second purchase.
  expect((await read('帽子退了')).record).toMatchObject({ type: 'income', amount: null });
});

test('nobody knows what eggs cost now, but what was last paid for them', async () => {
  const { anna, paid, read } = await start();
  await paid('鸡蛋', 25);
  // The same form of question asks for a market quote when it is about gold, as the last line of
  // this test shows.
  expect(await read('鸡蛋现在多少钱一斤')).toMatchObject({
    query: { kind: 'spend_list', keyword: '鸡蛋', is_price: true },
  });
  const said = { text: '鸡蛋现在多少钱一斤', history: [], lang: 'zh' };
  expect((await anna.ask('POST', '/ai/chat', said)).reply).toMatch(/上次.*¥25\.00，不是单价/);
  expect((await read('黄金现在多少钱一克')).intent).toBe('quote');
});

test('what the others are not to see is an entry without that wish, and for none of them', async () => {
  const { anna, read } = await start();
  for (const [text, remark, amount] of [
    ['给妈妈买了礼物 520 别让小雨看到', '给妈妈买了礼物', 520],
    ['买了口红 320，只我看', '买了口红', 320],
    ['先别告诉小雨，生日蛋糕 300', '生日蛋糕', 300],
    ['necklace 200, keep it private', 'necklace', 200],
  ]) {
    // The wish is cut from the remark whether it stands before or behind the purchase; it survives
    // only as the visibility of the draft.
    const { record } = await read(`${text}`);
    expect([text, record.remark, record.amount]).toEqual([text, remark, amount]);
    const { action } = await anna.ask('POST', '/ai/chat', { text, history: [], lang: 'zh' });
    expect(action.draft).toMatchObject({ amount, visibility: 'private' });
  }
  // The result is the sentence without the wish, or null where there is none, as in the lookalikes
  // below.
  expect(keptPrivate('别告诉我妈我花了300买鞋')).toBe('我花了300买鞋');
  for (const text of [
    '保密柜 800',
    '不给孩子看牙 200',
    '只我看过的电影 50',
    '别让小雨忘了交电费200',
    "don't let me forget to pay rent 900",
  ]) {
    expect(keptPrivate(text)).toBeNull();
  }
});

test('the rate of foreign money is no entry of its own', async () => {
  const { read } = await start();
  for (const text of ['买了杯咖啡 5 美元 汇率7.2', 'coffee 5 dollars at a rate of 7.2']) {
    const { record, records } = await read(text);
    // 7.2 must end up as the rate; taken for a second sum, it would fill records.
    expect(record).toMatchObject({ amount: 5, currency: 'USD', rate: 7.2 });
    expect(records).toBeNull();
  }
});
