/*
 * Plays through the card sheet against a fake server, then checks the helpers behind it as plain
 * functions. The sheet tests press buttons by their visible names and compare the bodies that were
 * sent, above all the client key that lets a repeated payment be recognised. Answers are swapped
 * between presses to stage errors, lost replies and reloaded lists. The later tests cover how
 * spoken words pick a card, how its figures are worked out and how typed fields become a request.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { CreditCard } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { CardSheet } from './CardSheet';
import { dueText, totalsOf, usedPercent } from './cardFacts';
import { changesOf, fieldsOf, newCardOf, newFields } from './cardForm';
import { pickCard } from './pickCard';

// Hoisted by Vitest above the imports, so the modules under test load with the crypto export
// undefined.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The base for the other cards here. Its due date, its days and its minimum are null, so tests
 * that need one set it themselves.
 */
const zhaohang: CreditCard = {
  id: 1,
  name: '招行卡',
  bank: '招商银行',
  credit_limit: 10_000,
  current_balance: 2500,
  due_amount: 1800,
  due_day: null,
  bill_day: null,
  repay_day: null,
  min_payment: null,
};
/**
 * Differs where it matters: it has no bank to be found by, and a minimum payment that the repay
 * form can offer.
 */
const huabei: CreditCard = { ...zhaohang, id: 2, name: '花呗', bank: '', min_payment: 100 };
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

// Several tests overwrite answers, so each begins with a new server and with host mocks that have
// no calls.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /cards': { data: [zhaohang, huabei] },
    'GET /records?page=1&pageSize=3&card_id=1': { data: [] },
    'GET /records?page=1&pageSize=3&card_id=2': { data: [] },
    'GET /accounts': { data: [{ id: 7, name: '工资卡' }] },
    'GET /categories': { data: [{ id: 5, name: '餐饮', type: 'expense' }] },
  });
});

/**
 * The async act lets the first loads settle, so a test can look at the cards as soon as this
 * returns.
 */
const open = () => act(async () => void render(<CardSheet visible {...host} />));
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
/**
 * The bodies sent to one call, in order. Wrapping each in an array keeps a request without a body
 * in the count.
 */
const sent = (call: string) =>
  server.calls.flatMap(([name, body]) => (name === call ? [body] : []));

// The key belongs to the charge, not to the press: a retry after an error must repeat it, or the
// same purchase could be booked twice.
test('a charge goes to the top card, under one key until it is booked', async () => {
  await open();
  await press('记一笔');
  await press('刷上了');
  expect(screen.getByText('金额要大于 0')).toBeTruthy();
  type('刷了多少', '88.5');
  await press('餐饮');
  await press('昨天');
  const call = 'POST /cards/1/consume';
  server.answers[call] = { code: 500, msg: '服务器开小差了' };
  await press('刷上了');
  expect(screen.getByText('服务器开小差了')).toBeTruthy();
  server.answers[call] = { data: { confirm_status: 'pending' } };
  await press('刷上了');
  expect(screen.getByText('刷上了，但这笔要等 TA 确认才算入账。')).toBeTruthy();
  const [first, again] = sent(call) as { client_key: string }[];
  expect(first).toMatchObject({ amount: 88.5, category_id: 5, record_date: dayStr(1) });
  // The whole body is equal, key included, although a failed answer lay between the two presses.
  expect(again).toEqual(first);

  await press('记一笔');
  type('刷了多少', '88.5');
  await press('刷上了');
  // Once booked, the key is used up: a second charge of the same amount is a new purchase and
  // needs another one.
  expect((sent(call).at(-1) as { client_key: string }).client_key).not.toBe(first?.client_key);
});

// Closing the form doesn't settle a charge whose answer is missing. The next save first asks which
// keys are known, and the count of sent charges shows whether it went on.
test('after a lost answer the next charge waits for what became of the one before', async () => {
  const [charge, ask] = ['POST /cards/1/consume', 'POST /imports/known'];
  const pay = async () => {
    type('刷了多少', '30');
    await press('刷上了');
  };
  await open();
  await press('记一笔');
  await pay();
  await press('取消');
  await press('记一笔');
  // Nobody says what became of it, so nothing more is sent.
  await pay();
  expect(sent(charge)).toHaveLength(1);
  const [{ client_key: key }] = sent(charge) as [{ client_key: string }];
  // Now the server knows the key, so the press reports the earlier charge as booked and sends
  // nothing; the press after it sends a new charge under another key.
  server.answers[ask] = { data: { known: [key] } };
  server.answers[charge] = { data: { confirm_status: 'confirmed' } };
  await press('刷上了');
  expect(sent(charge)).toHaveLength(1);
  expect(screen.getByText(/^¥30.00 其实已经记上了/)).toBeTruthy();
  await press('刷上了');
  expect(sent(charge)).toHaveLength(2);
  expect(sent(charge)[1]).not.toMatchObject({ client_key: key });

  // One that never arrived gives its key to the next: it may still come.
  server.answers[charge] = 'lost';
  await press('记一笔');
  await pay();
  await press('取消');
  server.answers[ask] = { data: { known: [] } };
  server.answers[charge] = { data: { confirm_status: 'confirmed' } };
  await press('记一笔');
  await pay();
  // Charges 2 and 3, counted from 0, are the lost one and its repetition. With the same key, a
  // late arrival of the first can't count as a second purchase.
  expect(sent(charge)[3]).toEqual(sent(charge)[2]);
});

test('a card shows its bill and the newest of its own entries, whatever else was paid', async () => {
  const lunch = { id: 3, type: 'expense', amount: 26, record_date: '2026-03-05', remark: '午饭' };
  server.answers['GET /records?page=1&pageSize=3&card_id=1'] = { data: [lunch] };
  await open();
  expect(screen.getByText('¥1,800.00')).toBeTruthy();
  expect(screen.getByText('午饭')).toBeTruthy();
  // Tapping the top card brings up the other one, which has no entries. The real wait of 150 ms
  // inside act gives what the tap sets going time to finish.
  await act(async () => {
    fireEvent.click(screen.getByRole('button', { name: /^招行卡，/ }));
    await new Promise((done) => setTimeout(done, 150));
  });
  expect(screen.getByText('还没有流水')).toBeTruthy();
});

// The hint names the second card, so the request must go to card 2 although card 1 comes first in
// the list.
test('what was said opens the card that it names, filled in, and waits until it is repaid', async () => {
  const onStored = vi.fn();
  setPendingPageCommand({ page: 'cards', amount: 300, hint: '花呗', onStored });
  await open();
  expect(screen.getByText('这张卡的还款金额先填好了：300 元，确认无误再点「还」。')).toBeTruthy();
  expect(screen.getByLabelText('还多少')).toHaveProperty('value', '300');
  await press('工资卡');
  server.answers['POST /cards/2/repay'] = { data: { confirm_status: 'confirmed' } };
  await press('还上了');
  expect(sent('POST /cards/2/repay')).toMatchObject([{ amount: 300, account_id: 7 }]);
  expect(onStored).toHaveBeenCalledOnce();
  await press('还这笔');
  // The told amount serves once; after it is stored, the repay form opens empty.
  expect(screen.getByLabelText('还多少')).toHaveProperty('value', '');
  await press('最低');
  expect(screen.getByLabelText('还多少')).toHaveProperty('value', '100');
});

// The words outlive the missing card: they fill in the name of the new one, and their amount
// reappears once it exists.
test('what was said waits for the card that has to be added first', async () => {
  server.answers['GET /cards'] = { data: [] };
  setPendingPageCommand({ page: 'cards', amount: 300, hint: '花呗' });
  await open();
  await press('加一张卡');
  server.answers['POST /cards'] = { data: null };
  // Changed before saving, so that the list loaded after the POST already holds the new card.
  server.answers['GET /cards'] = { data: [huabei] };
  await press('建好了');
  expect(sent('POST /cards')).toMatchObject([{ name: '花呗' }]);
  expect(screen.getByLabelText('还多少')).toHaveProperty('value', '300');
});

// Spaces inside the words don't matter, the words may be longer than the name, and a bank's name
// will do. With two cards, empty words pick neither.
test.each([
  ['招 行', 1],
  ['我的花呗', 2],
  ['招商银行', 1],
  ['工行', null],
  ['', null],
])('%j names card %s', (hint, id) => {
  const picked = pickCard([zhaohang, huabei], hint);
  expect(picked.kind === 'one' ? picked.card.id : null).toBe(id);
});

test('without words only a single card can be meant, and one bank may have several', () => {
  expect(pickCard([zhaohang], ' ')).toEqual({ kind: 'one', card: zhaohang });
  expect(pickCard([zhaohang], '工行')).toEqual({ kind: 'none' });
  // Every text contains the empty one, so a card without name and bank mustn't count as a match
  // for any hint.
  expect(pickCard([{ ...zhaohang, name: '', bank: '' }], '工行')).toEqual({ kind: 'none' });
  const both = [zhaohang, { ...zhaohang, id: 3, name: '白金' }];
  expect(pickCard(both, '招商')).toEqual({ kind: 'many', cards: both });
});

test('the figures of a card', () => {
  // A quarter of the limit gives 25; a balance above the limit stays at 100, and one below zero
  // gives 0.
  expect(
    [2500, 12_000, -5].map((current_balance) => usedPercent({ ...zhaohang, current_balance })),
  ).toEqual([25, 100, 0]);
  // A limit of 0 yields 0 instead of a division by zero.
  expect(usedPercent({ ...zhaohang, credit_limit: 0 })).toBe(0);
  // An overdrawn card lowers what is available: 7500 left on one and 1000 too much on the other
  // make 6500.
  expect(totalsOf([zhaohang, { ...huabei, current_balance: 11_000 }])).toEqual({
    owed: 13_500,
    available: 6500,
  });
  const due = dueText({ ...zhaohang, due_day: '2026-03-25' });
  expect([due, dueText(zhaohang)]).toEqual(['03.25', '没定']);
});

test('a form says what is set, and clears what was emptied', () => {
  // The name is trimmed and an empty limit becomes 0, while an unset day or minimum becomes null.
  expect(newCardOf({ ...newFields(' 新卡 '), repayDay: '20', owed: '560' })).toEqual({
    name: '新卡',
    bank: '',
    credit_limit: 0,
    owed: 560,
    bill_day: null,
    repay_day: 20,
    min_payment: null,
  });
  // An emptied bank or minimum is a change and is sent. A blank name and the unreadable limit
  // "12,5" are left out, so the stored values stay.
  const emptied = { ...fieldsOf(huabei), name: ' ', limit: '12,5', minPayment: '' };
  expect(changesOf(emptied)).toEqual({
    bank: '',
    bill_day: null,
    repay_day: null,
    min_payment: null,
  });
});
