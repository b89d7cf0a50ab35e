/*
 * Sends whole sentences through the parsing and chat routes for a household with its own cards and
 * accounts, and checks which of them an entry or a card repayment is tied to. The first two tests
 * share a helper that sets up the places and returns a function from a sentence to the names it
 * was paid with. The others set up their household themselves, as they look at further fields such
 * as periods, the draft or account ids.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

/** What the entry of a sentence was paid with, for who has some cards and accounts. */
async function startWith(cards: [name: string, bank?: string][], accounts: string[] = []) {
  const { anna } = await startHousehold();
  for (const [name, bank = ''] of cards) await anna.ask('POST', '/cards', { name, bank });
  for (const name of accounts) await anna.ask('POST', '/accounts', { name, type: 'card' });
  return async (text: string) => {
    const { record } = await anna.ask('POST', '/ai/parse-text', { text });
    const { paid_with: places = [], account_hint } = record;
    // Several places come as one string, the account before the cards. A place is told only where
    // a card fits, so a lone account such as 微信零钱 shows through its hint.
    return places[0] ? places.map(({ name }: { name: string }) => name).join('|') : account_hint;
  };
}

test('a card is known by its name and its bank', async () => {
  const paidWith = await startWith(
    [['花呗'], ['招行信用卡'], ['Chase Visa'], ['小白'], ['Everyday', 'American Express']],
    ['微信零钱', '工商银行'],
  );
  // 小白 counts after 用, but not in 小白想吃的水果, where no paying word stands beside it and it isn't
  // alone in its clause. No place fits 建行, so the bare hint comes back.
  for (const [text, name] of [
    ['花呗买了双鞋399', '花呗'],
    ['花呗 奶茶 15', '花呗'],
    ['刷招行信用卡300买鞋', '招行信用卡'],
    ['午饭 26 招行卡', '招行信用卡'],
    ['午饭 26 招商银行', '招行信用卡'],
    ['shoes 80 on my Visa', 'Chase Visa'],
    ['dinner 45 on the amex', 'Everyday'],
    ['用小白买了水果 30', '小白'],
    ['小白想吃的水果 30', null],
    ['午饭 26 微信', '微信零钱'],
    ['午饭 26 工行卡', '工商银行'],
    ['午饭 26 建行卡', '建行'],
    ['午饭 26', null],
  ] as const) {
    expect(await paidWith(text), text).toBe(name);
  }
});

test('where the words fit an account and a card, or two cards, all of them are told', async () => {
  const paidWith = await startWith([['招行信用卡'], ['金卡', '招商银行']], ['招行储蓄卡', '花呗']);
  // 招行卡 fits the account and both cards, 金卡 through its bank. 储蓄卡 rules the cards out, 信用卡 the
  // account, and a card called exactly so goes before the other.
  for (const [text, names] of [
    ['午饭 26 招行卡', '招行储蓄卡|招行信用卡|金卡'],
    ['招行储蓄卡付的午饭26', '招行储蓄卡'],
    ['刷招行信用卡 26 午饭', '招行信用卡'],
    ['用信用卡买了衣服200', '招行信用卡|金卡'],
    ['花呗买了双鞋399', '花呗'],
  ] as const) {
    expect(await paidWith(text), text).toBe(names);
  }
});

test('the chat puts an entry on the card that it names, and leaves it to the home page to ask', async () => {
  const { anna } = await startHousehold();
  const actionFor = async () =>
    (await anna.ask('POST', '/ai/chat', { text: '午饭 26 招行卡', history: [], lang: 'zh' })).action
      ?.draft;
  await anna.ask('POST', '/cards', { name: '招行信用卡' });
  const [{ id: card_id }] = await anna.ask('GET', '/cards');
  const draft = { card_id, account_id: null, account_name: '招行信用卡' };
  expect(await actionFor()).toMatchObject(draft);
  await anna.ask('POST', '/accounts', { name: '招行储蓄卡' });
  // 招行卡 now fits an account as well as the card, so no draft may come back.
  expect(await actionFor()).toBeUndefined();
});

test('what a card is repaid for in periods is not owed on it as a whole', async () => {
  const { anna } = await startHousehold();
  await anna.ask('POST', '/cards', { name: '招行信用卡' });
  await anna.ask('POST', '/accounts', { name: '微信' });
  for (const [text, periods, card] of [
    ['信用卡买了台冰箱3600，分12期', 12, undefined],
    ['刷招行信用卡买手机3600，分十二期', 12, undefined],
    ['Bought a phone 3600 on my credit card in 6 instalments', 6, undefined],
    ['信用卡买了台冰箱3600', undefined, '招行信用卡'],
    ['微信买了台冰箱3600，分12期', undefined, undefined],
  ] as const) {
    const { record } = await anna.ask('POST', '/ai/parse-text', { text });
    expect(record.amount, text).toBe(3600);
    // Where no card is expected the list has to be missing, not empty: reading a name from an
    // empty one would throw.
    expect([record.periods, record.paid_with?.[0].name], text).toEqual([periods, card]);
  }
});

test('what pays a card back names the card, and the account that it left', async () => {
  const { anna } = await startHousehold();
  for (const name of ['招行信用卡', 'Blue card']) await anna.ask('POST', '/cards', { name });
  const ids: Record<string, number> = {};
  for (const name of ['招行卡', '建行卡']) {
    ids[name] = (await anna.ask('POST', '/accounts', { name, type: 'card' })).id;
  }
  // An empty account name finds nothing in `ids`, so undefined is expected there. 招行 fits a card
  // and an account here: the card's name has to be taken out before the account is sought, or
  // 还招行信用卡500 could seem to be paid from 招行卡.
  for (const [text, hint, amount, account] of [
    ['还招行信用卡2300，从招行卡扣的', '招行信用卡', 2300, '招行卡'],
    ['还信用卡500，从建行卡出', null, 500, '建行卡'],
    ['还招行信用卡500，建行付的', '招行信用卡', 500, '建行卡'],
    ['还招行信用卡500', '招行信用卡', 500, ''],
    ['Paid 500 off the Blue card from 建行卡', 'Blue card', 500, '建行卡'],
    ['Blue card bill 640', 'Blue card', 640, ''],
  ] as const) {
    const { help } = await anna.ask('POST', '/ai/parse-text', { text });
    expect(help, text).toMatchObject({ go: 'cards', told: { amount } });
    expect([help.told.hint ?? null, help.told.account_id], text).toEqual([hint, ids[account]]);
  }
  const { record } = await anna.ask('POST', '/ai/parse-text', {
    text: 'Shoes 80 on the Blue card',
  });
  expect(record).toMatchObject({ amount: 80, paid_with: [{ name: 'Blue card' }] });
});
