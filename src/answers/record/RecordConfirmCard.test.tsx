/*
 * Drives the rendered card by taps and typed text, then checks the writes that reached a stubbed
 * fetch, the callbacks and the texts on the screen. The stub answers from a table keyed by method
 * and path, which a test may change before or between its steps. Queue, book and account storage
 * are the app's own code, so what one card leaves behind can be seen by the next card of the same
 * test. The helpers settle after each step, so that checks run once loading and saving are done.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { dayStr } from '../../core/dates';
import { feedback } from '../../core/feedback';
import { MASK, setHideTotals } from '../../core/hiddenTotals';
import { refreshShown } from '../../core/net/shown';
import { keyValue } from '../../core/store/keyValue';
import { setLocale } from '../../i18n/i18n';
import {
  clearDefaultAccount,
  loadDefaultAccount,
  markAccountAsked,
  saveDefaultAccount,
} from '../../ledger/accounts';
import { setBook } from '../../ledger/book';
import { flush, queueInfo, readAll } from '../../ledger/queue';
import { RecordConfirmCard, type RecordConfirmCardProps } from './RecordConfirmCard';

// Vitest lifts these mocks above the imports, so the card already loads with them in place.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../../core/feedback', () => ({ feedback: vi.fn() }));

/**
 * The defaults give an expense category at the top level. None of the categories is called 午饭, the
 * word most tests say, so a category_id of 1 also shows that the card matched that word to 餐饮.
 */
const category = (id: number, name: string, parent_id: number | null = null, type = 'expense') => ({
  id,
  name,
  type,
  parent_id,
});
const CATEGORIES = [
  category(1, '餐饮'),
  category(2, '买菜', 1),
  category(3, '交通'),
  category(4, '工资', null, 'income'),
  category(5, '其他收入', null, 'income'),
];
const WECHAT = { id: 9, name: '微信零钱', balance: 100 };

/**
 * Gets the parsed body of the call. Plain data is wrapped as a success by the fetch stub, while a
 * Response goes out as it is, for answers that need their own status or extra fields.
 */
type Answer = (body: Record<string, unknown>) => unknown;

/** What the server answers to each call, and the writes that reached it. */
let server: Record<string, Answer>;
/**
 * Calls that are not GET, in the order they were sent. They are noted before the answer is looked
 * up, so a write that was refused or found no connection is listed too.
 */
let writes: [call: string, body: Record<string, unknown>][];
/**
 * Builds a new Response for each call, because the body of a Response can be read only once.
 */
const refuse = (code: number, msg: string) => () => Response.json({ code, msg }, { status: code });
/**
 * A failed fetch rejects with a TypeError. Thrown inside the async stub, this becomes the same
 * kind of rejection.
 */
const noConnection = () => {
  throw new TypeError('Failed to fetch');
};

/**
 * Every callback reports to this one spy with its name first, so a test can check the order across
 * different callbacks.
 */
const heard = vi.fn();
const lastWrite = () => writes.at(-1)?.[1];

// Some tests switch the book, hide the totals or change the language, so all of these are set back
// along with the storage.
beforeEach(async () => {
  vi.clearAllMocks();
  await keyValue.clear();
  await setBook('home');
  setHideTotals(false);
  setLocale('zh');
  writes = [];
  // By default everything goes well: the entry is accepted without anyone's consent, nothing was
  // taught, and there is one account and no card. A call that is not in the table gets a success
  // without data.
  server = {
    'GET /categories': () => CATEGORIES,
    'GET /memories/lookup': () => ({ exists: false }),
    'GET /accounts': () => [WECHAT],
    'GET /cards': () => [],
    'GET /family/me': () => ({ features: {} }),
    'GET /summary/today': () => ({ month: { balance: 512 } }),
    'POST /records': () => ({ id: 1, confirm_status: null }),
    'PUT /records/1': () => null,
    'POST /memories': () => null,
    'POST /accounts': ({ name }) => ({ id: 5, name }),
    'PATCH /accounts/5/balance': () => null,
  };
  // The path alone makes the key: the base turns a relative address into a full one, the /api
  // prefix is cut off and a query string does not count. Code 0 marks a success.
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    const call = `${method} ${new URL(url, 'http://home').pathname.replace(/^\/api/, '')}`;
    const sent = body ? JSON.parse(String(body)) : {};
    if (method !== 'GET') writes.push([call, sent]);
    const data = server[call]?.(sent);
    return data instanceof Response ? data : Response.json({ code: 0, data });
  });
});

/**
 * Waits a short real time inside act, so that promises resolve and the state they set is rendered
 * before the next step.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 10)));

/**
 * The given props are spread last, so they replace the defaults, including the listeners. The
 * default type is null, and such a sentence is recorded as an expense unless something says
 * otherwise. onMoved has no listener here; a test that needs it passes its own.
 */
async function show(props: Partial<RecordConfirmCardProps> = {}) {
  const listen = (name: string) => (value?: unknown) => heard(name, value);
  const initial = { type: null, amount: 30, categoryName: '午饭', date: null };
  const card = render(
    <RecordConfirmCard
      initial={initial}
      sourceText="午饭"
      onStored={listen('stored')}
      onSaved={listen('saved')}
      onCancel={listen('cancel')}
      onUnauthorized={listen('unauthorized')}
      {...props}
    />,
  );
  await settle();
  return card;
}

/**
 * getByText throws if the label is missing or there twice, so each tap also checks that its button
 * is on the screen exactly once.
 */
async function tap(label: string) {
  fireEvent.click(screen.getByText(label));
  await settle();
}

async function type(label: string, text: string) {
  fireEvent.change(screen.getByLabelText(label), { target: { value: text } });
  await settle();
}

/**
 * A string has to match the whole text of an element, a pattern only part of it. Text that is
 * missing or repeated does not throw.
 */
const sees = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

// Before any other income: the pride lasts until the app ends.
test('the mascot is proud of the first income only', async () => {
  const initial = { type: 'income', amount: 9, categoryName: '工资', date: null } as const;
  const mascots = [];
  // Both rounds record the same income, so only what the app remembers can make a difference. The
  // first card is unmounted because tap would otherwise find two buttons with the same label.
  for (const _ of [1, 2]) {
    const { container, unmount } = await show({ initial });
    await tap('记这笔');
    mascots.push(container.querySelectorAll('svg[width="64"]').length);
    unmount();
  }
  expect(mascots).toEqual([1, 0]);
});

test('who was robbed is told so kindly before the sum is recorded', async () => {
  // Sum and type are the same in each case, so the sentence alone decides. The second one also
  // speaks of fraud, but there the money came back, so the word by itself must not bring up the
  // message.
  const initial = { type: 'expense', amount: 5000, categoryName: '', date: null } as const;
  for (const [sourceText, isTold] of [
    ['我被骗了五千块', true],
    ['被骗的钱追回来了3000', false],
    ['my bike was stolen, 300', true],
  ] as const) {
    const { unmount } = await show({ initial, sourceText });
    expect(sees(/^这不怪你/), sourceText).toBe(isTold);
    unmount();
  }
});

test('what a sentence leaves open is asked before anything can be recorded', async () => {
  const initial = { type: 'income', amount: 3000, categoryName: '', date: null } as const;
  const asked = await show({ initial: { ...initial, asks: true }, onMoved: () => heard('moved') });
  await tap('记这笔');
  expect(writes).toEqual([]);
  await tap('自己的钱挪了个地方');
  expect(heard).toHaveBeenLastCalledWith('moved');
  // The card opened as income; the answer overrides that, and the entry goes out as an expense.
  await tap('花出去的');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ type: 'expense', amount: 3000 });
  asked.unmount();

  // Cleared so that the next check for an empty list does not see the entry from above. Here the
  // currency is a word that the entry can not carry, so the card asks for the worth in yuan: 30
  // pounds are entered as 270 and sent without a currency.
  writes = [];
  await show({ initial: { ...initial, type: 'expense', amount: 30, currency: '英镑' } });
  await tap('记这笔');
  expect(writes).toEqual([]);
  expect(sees('30 英镑 ≈ ¥')).toBe(true);
  await type('金额', '270');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ amount: 270 });
  expect(lastWrite()).not.toHaveProperty('currency');
});

test('an entry is put on the card that its sentence names, and asked about where several fit', async () => {
  // With a default account saved, the test shows that a card named in the sentence goes before it.
  // The entry then carries card_id in place of account_id, and the receipt has no arrow because no
  // account balance moved.
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  const visa = { kind: 'card', id: 7, name: 'Visa' } as const;
  const named = await show({ accountHint: 'visa', paidWith: [visa] });
  expect(sees('记在「Visa」上，还款时才动账户余额')).toBe(true);
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ card_id: 7 });
  expect(lastWrite()).not.toHaveProperty('account_id');
  expect(sees(/→/)).toBe(false);
  named.unmount();

  writes = [];
  await show({ paidWith: [{ kind: 'account', id: 9, name: '招行' }, visa] });
  await tap('记这笔');
  expect(writes).toEqual([]);
  await tap('招行');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ account_id: 9 });
});

test('every card can be chosen, but not for what came in', async () => {
  // The card has the same id as the default account, so a mix-up of the two kinds would show. The
  // debt of 20 is listed as -¥20.00. Turning to income hides the card, and turning back to expense
  // brings the choice back.
  server['GET /cards'] = () => [{ id: 9, name: 'Visa', current_balance: 20 }];
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('微信零钱');
  expect(sees('-¥20.00')).toBe(true);
  await tap('Visa');
  await tap('收入');
  expect(sees('Visa')).toBe(false);
  await tap('支出');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ card_id: 9 });
});

test('a sentence becomes an entry with one tap', async () => {
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  await show({ clientKey: 'of the parse' });
  expect(sees('从「微信零钱」出 · 家里都看得见')).toBe(true);
  await tap('记这笔');
  expect(writes).toEqual([
    [
      'POST /records',
      {
        type: 'expense',
        amount: 30,
        record_date: dayStr(0),
        category_id: 1,
        account_id: 9,
        remark: '午饭',
        client_key: 'of the parse',
        via: 'text_ai',
      },
    ],
  ]);
  // The whole list is compared: stored comes before saved, and nothing else is called.
  expect(heard.mock.calls).toEqual([
    ['stored', undefined],
    ['saved', { id: expect.any(Number), pending: false, amount: 30 }],
  ]);
  expect(feedback).toHaveBeenCalledWith('successExpense');
  expect(sees('记上了')).toBe(true);
  // The account list says 100, which is taken as the balance after the entry, so the balance
  // before it is worked out as 100 + 30 = 130.
  expect(screen.getByText(/→/).textContent).toBe('微信零钱 ¥130.00 → ¥100.00');
  expect(sees('¥512.00')).toBe(true);
});

test('hidden totals stay hidden on the receipt and in the list of accounts', async () => {
  setHideTotals(true);
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('微信零钱');
  expect(sees(MASK)).toBe(true);
  await tap('记这笔');
  expect(screen.getByText(/→/).textContent).toBe(`微信零钱 ${MASK} → ${MASK}`);
  expect(sees('¥512.00')).toBe(false);
});

test('a tap that comes first waits for the category and the account', async () => {
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  // Not awaited yet: show renders at once and only then waits, so the click lands while categories
  // and accounts are still loading.
  const shown = show();
  fireEvent.click(screen.getByText('记这笔'));
  await shown;
  expect(lastWrite()).toMatchObject({ category_id: 1, account_id: 9 });
});

// Each row gives the server's answer, the texts then shown, the callbacks in order and the number
// of entries queued. An entry kept on the phone calls stored but not saved, a refused one calls
// neither, and one that waits for another member calls both. In none of these cases is the success
// feedback given.
test.each([
  ['refused', refuse(400, '分类不在了'), ['分类不在了', '记这笔'], [], 0],
  ['out of reach', noConnection, ['先存在手机上', /联网后/], ['stored'], 1],
  ['in trouble', refuse(503, '忙'), ['先存在手机上', /服务器恢复后/], ['stored'], 1],
  ['no longer signed in', refuse(401, '过期'), ['记这笔'], ['unauthorized'], 0],
  [
    'asking another member',
    () => ({ id: 1, confirm_status: 'pending' }),
    ['等另一位点头'],
    ['stored', 'saved'],
    0,
  ],
])('an entry that finds the server %s', async (_, answer, texts, calls, queued) => {
  server['POST /records'] = answer;
  await show();
  await tap('记这笔');
  for (const text of texts) expect(sees(text)).toBe(true);
  expect(heard.mock.calls.map(([name]) => name)).toEqual(calls);
  expect(await queueInfo()).toMatchObject({ n: queued });
  expect(feedback).not.toHaveBeenCalledWith('successExpense');
});

test('an entry that waited is said to be in once it was sent', async () => {
  server['POST /records'] = noConnection;
  await show();
  await tap('记这笔');
  expect(sees('先存在手机上')).toBe(true);
  server['POST /records'] = () => ({ id: 1, category_name: '餐饮' });
  // Sends the queue without a tap on the card, so the receipt has to notice by itself that its
  // entry went through.
  await act(flush);
  expect(sees('先存在手机上')).toBe(false);
  expect(sees('记上了')).toBe(true);
});

test('an entry that the phone can not keep is not said to be kept, and its next try is the same entry', async () => {
  server['POST /records'] = noConnection;
  await show();
  // There is neither a connection nor room on the phone, so the entry is kept nowhere and no
  // callback may say otherwise. Storage works again before the second tap, which therefore ends in
  // the queue.
  const full = vi.spyOn(keyValue, 'setItem').mockRejectedValue(new Error('full'));
  await tap('记这笔');
  full.mockRestore();
  expect(sees('网络不太好，稍后再试')).toBe(true);
  expect(heard).not.toHaveBeenCalled();
  await tap('记这笔');
  // With the same key on both tries, the server can recognise the second as a repeat even if the
  // first did get through.
  expect(writes[1]?.[1].client_key).toBe(writes[0]?.[1].client_key);
  expect(sees('先存在手机上')).toBe(true);
});

test('what the server had from an earlier try becomes what the card says now', async () => {
  const stored = { id: 1, amount: 30, confirm_status: null };
  // The idempotent mark stands beside data and not in it, so the Response is built by hand. It
  // says that the server already holds this entry, with 30; as the card now says 35, a PUT has to
  // follow.
  server['POST /records'] = () => Response.json({ code: 0, data: stored, idempotent: true });
  await show({ initial: { type: null, amount: 35, categoryName: '午饭', date: null } });
  await tap('记这笔');
  expect(writes.at(-1)).toEqual([
    'PUT /records/1',
    expect.objectContaining({ amount: 35, category_id: 1, account_id: null }),
  ]);
  expect(sees('记上了')).toBe(true);
});

test('of several confirmations of an entry the newest counts, with all that it said', async () => {
  let answerFirst = (_: Response) => {};
  server['POST /records'] = () => new Promise<Response>((resolve) => (answerFirst = resolve));
  const first = await show({ clientKey: 'k' });
  await tap('记这笔');
  first.unmount();

  const known = () =>
    Response.json({ code: 0, data: { id: 1, confirm_status: null }, idempotent: true });
  server['POST /records'] = known;
  // The repeat is answered with a confirm_status of null and the correction with pending, so the
  // receipt has to go by the answer to the correction.
  server['PUT /records/1'] = () => ({ id: 1, confirm_status: 'pending' });
  await show({
    clientKey: 'k',
    initial: { type: null, amount: 35, categoryName: '午饭', date: null },
  });
  await tap('这笔只我看');
  await tap('记这笔');
  expect(sees('等另一位点头')).toBe(true);
  answerFirst(known());
  await settle();
  const corrections = writes.filter(([call]) => call === 'PUT /records/1');
  expect(corrections).toEqual([
    ['PUT /records/1', expect.objectContaining({ amount: 35, visibility: 'private' })],
  ]);
});

test('an entry belongs to the book that was open when its card showed', async () => {
  server['POST /records'] = noConnection;
  await show();
  await setBook('shop');
  await tap('记这笔');
  const [waiting] = await readAll();
  // Checks both the entry that was tried over the network and the one left in the queue. Neither
  // may take on the shop's scope, since the category was chosen from the home book.
  for (const entry of [lastWrite(), waiting?.payload]) {
    expect(entry).toMatchObject({ category_id: 1 });
    expect(entry).not.toHaveProperty('scope');
  }
});

test('a better category teaches the sentence, in the home book', async () => {
  await show({ fromMemory: true });
  expect(sees(/按你之前的说法记成「餐饮」/)).toBe(true);
  await tap('改一下金额 / 分类 / 日期');
  await tap('餐饮 ▸');
  await tap('买菜');
  await tap('返回');
  expect(sees(/按你之前的说法/)).toBe(false);
  await tap('记这笔');
  // The entry is written first and the lesson after it.
  expect(writes.map(([call]) => call)).toEqual(['POST /records', 'POST /memories']);
  const mapping = { intent: 'record', type: 'expense', category_id: 2 };
  expect(lastWrite()).toMatchObject({ phrase: '午饭', mapping });
  expect(heard).toHaveBeenLastCalledWith('saved', expect.objectContaining({ learned: '买菜' }));
  expect(sees('以后「午饭」就记「买菜」')).toBe(true);
});

// Each row changes one condition and then picks another category, which would teach the sentence
// otherwise. A single write means that only the entry was sent. The long sentence is the two
// characters of 午饭 padded to 25.
test.each([
  ['the shop book', '午饭', () => setBook('shop')],
  ['one letter', '饭', () => {}],
  ['a long sentence', '午饭'.padEnd(25, '吃'), () => {}],
  ['a private entry', '午饭', () => {}, () => tap('这笔只我看')],
])('%s teaches nothing', async (_, sourceText, prepare, change = async () => {}) => {
  await prepare();
  await show({ sourceText });
  await change();
  await tap('改一下金额 / 分类 / 日期');
  await tap('交通');
  await tap('记这笔');
  expect(writes).toHaveLength(1);
});

// Typing 30.0 gives the same number as the 30 that was understood, so it is not a correction. The
// first write is the one examined, because another category also sends a lesson after the entry.
test.each([
  ['another sum', () => type('金额', '35'), true],
  ['another day', () => tap('昨天'), true],
  ['another category', () => tap('交通'), true],
  ['the same sum', () => type('金额', '30.0'), undefined],
])('%s than was understood is told as a correction, if it is one', async (_, change, corrected) => {
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await change();
  await tap('记这笔');
  expect(writes[0]?.[1].corrected).toBe(corrected);
});

test('one more entry starts afresh but for its type and account', async () => {
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  await show({ clientKey: 'first' });
  await tap('记这笔');
  await tap('再记一笔');
  await tap('返回');
  await tap('未分类');
  expect(sees('归到哪')).toBe(true);
  expect(sees('先在金额里填个数再记')).toBe(true);
  await type('金额', '12.5');
  // An expense category does not fit income, so the card asks for one again after the switch.
  await tap('收入');
  expect(sees(/先选个分类/)).toBe(true);
  await tap('支出');
  await tap('交通');
  await tap('昨天');
  await tap('记这笔');
  expect(writes).toHaveLength(2);
  expect(lastWrite()).toMatchObject({
    amount: 12.5,
    category_id: 3,
    account_id: 9,
    record_date: dayStr(1),
    remark: '',
  });
  // The new entry needs a key of its own, or the server would take it for a repeat of the first.
  // No sentence was understood for it, so there is nothing that could have been corrected.
  expect(lastWrite()?.client_key).not.toBe('first');
  expect(lastWrite()).not.toHaveProperty('corrected');
});

test('a category follows the type, and what was taught goes over everything else', async () => {
  // The lesson holds only the id of an income category. Once the type is income it is used,
  // although the word said has nothing to do with wages.
  const mapping = { category_id: 4 };
  server['GET /memories/lookup'] = () => ({ exists: true, status: 'active', mapping });
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('收入');
  await tap('返回');
  expect(sees(/按你之前的说法记成「工资」/)).toBe(true);
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ type: 'income', category_id: 4 });
  expect(feedback).toHaveBeenCalledWith('successIncome');
});

test('what was taught says whether money came in, also where the phone has read the sentence', async () => {
  const mapping = { type: 'income', category_id: null };
  server['GET /memories/lookup'] = () => ({ exists: true, status: 'active', mapping });
  await show();
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ type: 'income' });
});

test('foreign money is recorded with its rate and moves the balance by its worth', async () => {
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  server['GET /family/me'] = () => ({ features: { multi_currency: true } });
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('¥ CNY ▾');
  await tap('USD');
  expect(sees(/外币要填一下汇率/)).toBe(true);
  // The total is typed where the rate belongs. The card does not accept 210 yuan for one dollar
  // and offers to read it as the total, which gives a rate of 210 / 30 = 7. The balance then moves
  // by 210 and not by 30, from 310 to 100.
  await type('汇率', '210');
  await tap('记这笔');
  expect(writes).toEqual([]);
  expect(sees('1 USD 合不了 ¥210.00：这里填汇率，不是总价')).toBe(true);
  await tap('¥210.00 是总价');
  expect(sees('$30.00 ≈ ¥210.00')).toBe(true);
  await tap('返回');
  expect(screen.getByText(/^30\.00/).textContent).toBe('$30.00 USD');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ amount: 30, currency: 'USD', fx_rate: 7 });
  expect(screen.getByText(/→/).textContent).toContain('¥310.00 → ¥100.00');
});

test('the card opens with the currency and the share that were said', async () => {
  const said = { type: null, categoryName: '午饭', date: null };
  // 35 is the whole bill and 17.5 the user's share; only the share is recorded. The family's
  // features are empty here, so a currency that was said is kept without the multi_currency
  // feature.
  await show({ initial: { ...said, amount: 17.5, currency: 'USD', shareOf: 35 } });
  expect(screen.getByText(/17\.50/).textContent).toBe('$17.50 USD');
  expect(sees(/一共 \$35\.00，只记你的那份/)).toBe(true);
  await type('汇率', '7');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ amount: 17.5, currency: 'USD', fx_rate: 7 });
});

test('without its categories the ledger still takes entries', async () => {
  server['GET /categories'] = refuse(500, '忙');
  await show();
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ category_id: null });
});

test('the accounts are asked for again after they could not be read', async () => {
  server['GET /accounts'] = refuse(500, '忙');
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('这次不动余额');
  expect(sees(/账户列表没读到/)).toBe(true);
  server['GET /accounts'] = () => [WECHAT];
  await tap('重试');
  expect(sees('¥100.00')).toBe(true);
  await tap('微信零钱');
  await tap('返回');
  expect(sees(/从「微信零钱」出/)).toBe(true);
  // Something else was written meanwhile.
  await act(refreshShown);
  expect(sees(/从「微信零钱」出/)).toBe(true);
});

test('a new account is asked about, filled and tied to the entry', async () => {
  await show();
  await tap('记这笔');
  expect(sees(/→/)).toBe(false);
  await tap('微信');
  // This is no number, so the card complains and sends nothing, which the full list of writes
  // below confirms. The next try shows that a currency sign and a thousands comma are accepted.
  await type('现在还剩多少？', '1.2.3');
  await tap('存上');
  expect(sees('这个数不对，再看看')).toBe(true);
  server['GET /accounts'] = () => [{ id: 5, name: '微信', balance: 3000 }];
  await type('现在还剩多少？', '¥3,000');
  await tap('存上');
  // The balance is set last, after the entry is tied to the account. The 3000 typed is therefore
  // what is left after the entry, and the receipt counts back to 3000 + 30 = 3030.
  expect(writes.slice(1)).toEqual([
    ['POST /accounts', { name: '微信', type: 'other', balance: 0 }],
    ['PUT /records/1', expect.objectContaining({ account_id: 5, category_id: 1, amount: 30 })],
    ['PATCH /accounts/5/balance', { balance: 3000 }],
  ]);
  expect(await loadDefaultAccount()).toEqual({ id: 5, name: '微信' });
  expect(sees('现在还剩多少？')).toBe(false);
  expect(screen.getByText(/→/).textContent).toBe('微信 ¥3,030.00 → ¥3,000.00');
});

test('an account stays chosen when the user goes on without a word on its balance', async () => {
  await show();
  await tap('记这笔');
  await tap('微信');
  expect(sees('现在还剩多少？')).toBe(true);
  // The account is the default as soon as it is tapped, before the question about its balance is
  // answered.
  expect(await loadDefaultAccount()).toEqual({ id: 5, name: '微信' });
  await tap('再记一笔');
  await type('金额', '12.5');
  await tap('交通');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ amount: 12.5, account_id: 5 });
  expect(sees('这笔从哪儿出的？')).toBe(false);
});

test('an entry that has its account is not asked for one', async () => {
  await show();
  await tap('改一下金额 / 分类 / 日期');
  await tap('这次不动余额');
  await tap('微信零钱');
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ account_id: 9 });
  expect(sees('这笔从哪儿出的？')).toBe(false);
});

test('the accounts of the family are among the answers', async () => {
  await show();
  await tap('记这笔');
  await tap('微信零钱');
  // No POST /accounts is among the writes: the family's account is used, not a new one made.
  expect(writes.map(([call]) => call)).toEqual(['POST /records', 'PUT /records/1']);
  expect(lastWrite()).toMatchObject({ account_id: 9 });
  expect(await loadDefaultAccount()).toEqual({ id: 9, name: '微信零钱' });
});

test('without a connection an account is known from the last time', async () => {
  const spoken = { accountHint: '微信' };
  // This card is only there to load the accounts, which the phone then remembers for the second
  // card. The hint 微信 is enough to find 微信零钱.
  (await show(spoken)).unmount();
  server['GET /accounts'] = noConnection;
  server['POST /records'] = noConnection;
  await show(spoken);
  expect(sees(/没找到你说的/)).toBe(false);
  await tap('记这笔');
  expect(await readAll()).toMatchObject([{ payload: { account_id: 9 } }]);
});

test('an account that could not be looked for is found once the connection is back', async () => {
  const accounts = server['GET /accounts'] as Answer;
  server['GET /accounts'] = noConnection;
  await show({ accountHint: '微信' });
  expect(sees(/还没选账户/)).toBe(true);
  server['GET /accounts'] = accounts;
  await act(refreshShown);
  expect(sees(/从「微信零钱」出/)).toBe(true);
});

test('an account of that very name is taken as it is, and shown only once the entry has it', async () => {
  server['GET /accounts'] = () => [{ id: 7, name: '现金', balance: 70 }];
  // The entry can not be tied to the account, so the receipt shows no movement of its balance. The
  // choice is still kept as the default.
  server['PUT /records/1'] = refuse(500, '忙');
  await show();
  await tap('记这笔');
  await tap('现金');
  expect(await loadDefaultAccount()).toEqual({ id: 7, name: '现金' });
  expect(writes.map(([call]) => call)).toEqual(['POST /records', 'PUT /records/1']);
  expect(sees(/→/)).toBe(false);
});

test('who reads English pays from accounts with English names, or from those of the others', async () => {
  server['GET /accounts'] = () => [{ id: 7, name: '现金', balance: 70 }];
  setLocale('en');
  await show();
  await tap('Record it');
  await tap('Debit card');
  expect(writes).toContainEqual([
    'POST /accounts',
    expect.objectContaining({ name: 'Debit card' }),
  ]);
  // The account tapped above became the default, and with a default the question would not come
  // again. In the second half 现金 is offered in place of Cash.
  cleanup();
  await clearDefaultAccount();
  await show();
  await tap('Record it');
  expect(sees('Cash')).toBe(false);
  await tap('现金');
  expect(await loadDefaultAccount()).toEqual({ id: 7, name: '现金' });
});

test('an account that is named but missing is told, and added with one tap', async () => {
  await saveDefaultAccount({ id: 9, name: '微信零钱' });
  await show({ accountHint: '支付宝' });
  expect(sees(/没找到你说的「支付宝」账户/)).toBe(true);
  await tap('加上「支付宝」');
  expect(lastWrite()).toMatchObject({ name: '支付宝', type: 'other' });
  expect(sees(/从「支付宝」出/)).toBe(true);
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ account_id: 5 });
  // The added account serves this entry only; the default stays as it was.
  expect(await loadDefaultAccount()).toMatchObject({ id: 9 });
});

test('the focus stays in the card whatever its views take away', async () => {
  const { container } = await show();
  for (const label of ['记这笔', '微信', '跳过，以后再说', '再记一笔', '返回']) {
    const button = screen.getByText(label).closest<HTMLElement>('button, [tabindex="0"]');
    act(() => button?.focus());
    // Makes sure that the button really had the focus, as the check after the tap would prove
    // little otherwise. The label is compared along with the result so that a failure names its
    // step.
    expect(document.activeElement).toBe(button);
    await tap(label);
    expect([label, container.contains(document.activeElement)]).toEqual([label, true]);
  }
});

test('the question for the account comes until it is declined', async () => {
  const { unmount } = await show();
  await tap('记这笔');
  await tap('先不选');
  expect(sees('这笔从哪儿出的？')).toBe(false);
  unmount();
  // A second card shows that the refusal is remembered beyond the one on which it was given.
  await show();
  await tap('记这笔');
  expect(sees('这笔从哪儿出的？')).toBe(false);
});

test('a default account that is gone is forgotten and asked for again', async () => {
  // The question counts as already asked, so it would normally stay away. Finding that account 404
  // is not in the list clears the default and lets the question come once more.
  await markAccountAsked();
  await saveDefaultAccount({ id: 404, name: '旧卡' });
  await show();
  expect(await loadDefaultAccount()).toBeNull();
  await tap('记这笔');
  expect(lastWrite()).not.toHaveProperty('account_id');
  expect(sees('这笔从哪儿出的？')).toBe(true);
});

test('a day to come is told, and today offered in its place', async () => {
  // dayStr counts back from today: 1 is yesterday and -1 is tomorrow.
  await show({ initial: { type: null, amount: 30, categoryName: '餐饮', date: dayStr(-1) } });
  expect(sees('这一天还没到。')).toBe(true);
  await tap('记到今天');
  expect(sees('这一天还没到。')).toBe(false);
  await tap('记这笔');
  expect(lastWrite()).toMatchObject({ record_date: dayStr(0) });
});
