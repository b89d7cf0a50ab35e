/*
 * Drives the rendered ResultLayer through a shell of its own against a faked server, and checks
 * how answers appear, wait, give way to each other and get stored. show() builds that set-up; a
 * test then speaks through talk or hands an answer straight to result, presses buttons by their
 * text, and looks at the screen, the shell's state and the recorded calls. settle() has to follow
 * whatever waits for the server, or the checks run before the reply has had its effect.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Intent } from '../../../contract/intent';
import type { HomeSummary } from '../../../contract/ledger';
import { dayStr, dayTimeStr } from '../../core/dates';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { pendingSayCount } from '../../understand/pending';
import { createShell } from '../shell/createShell';
import { ShellContext } from '../shell/ShellContext';
import { ResultLayer } from './ResultLayer';

beforeEach(async () => {
  await keyValue.clear();
  await setToken('mine');
});
// Runs even when the test with the fake clock fails; without it settle(), which waits on
// setTimeout, would hang in the tests that follow.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The given answers are spread last, so a test can replace the empty home feed. Tests also add to
 * the returned answers later on, to change what the server says between two steps. now is getState
 * itself, so each call reads the state of that moment.
 */
function show(answers: Parameters<typeof fakeServer>[0] = {}) {
  const server = fakeServer({ 'GET /sdui/feed?scene=home': { data: null }, ...answers });
  const [shell] = createShell(vi.fn());
  render(
    <ShellContext value={shell}>
      <ResultLayer />
    </ShellContext>,
  );
  return { ...shell, ...server, now: shell.store.getState };
}

/**
 * getByText throws unless exactly one element has this text, so a press also checks that the
 * button is there, and there once.
 */
const press = (name: string) => fireEvent.click(screen.getByText(name));
/**
 * Waits 20 ms of real time inside act, so that replies of the server and the renders they cause
 * are done before the next line.
 */
const settle = () =>
  act(async () => void (await new Promise((resolve) => setTimeout(resolve, 20))));

const answer = (intent: Intent, text = '') =>
  ({ result: { text, intent }, layer: 'cloud', ms: 0 }) as const;

test('answers that ask nothing leave after half a minute, the others wait for the user', () => {
  vi.useFakeTimers();
  const { result, now } = show();
  // Gives true when the layer has closed by itself after 30 s. An intent that waits leaves it
  // open, and the next showResult simply takes its place.
  const leaves = (intent: Intent) => {
    act(() => result.showResult(answer(intent)));
    act(() => void vi.advanceTimersByTime(30_000));
    return !now().resultOpen;
  };
  const intents = ['query', 'budget', 'balance', 'refuse', 'record', 'reminder', 'quote'] as const;
  expect(intents.map(leaves)).toEqual([true, true, true, true, false, false, false]);

  // showInterest starts the half minute itself, whatever kind of answer the topic counts as.
  act(() => result.showInterest('tech'));
  act(() => void vi.advanceTimersByTime(30_000));
  expect(now().resultOpen).toBe(false);

  // The timer of the first answer would fire at 30 s, but the second one, shown at 20 s, has
  // aborted its signal. At 40 s the layer is therefore still open; the second answer has until 50
  // s.
  act(() => result.showResult(answer('query')));
  act(() => void vi.advanceTimersByTime(20_000));
  act(() => result.showResult(answer('budget')));
  act(() => void vi.advanceTimersByTime(20_000));
  expect(now().resultOpen).toBe(true);
});

test("a card of the server's own stands above one answer, not above the next", async () => {
  const month = {
    id: 'month-2026-11',
    kind: 'spend_sum',
    props: { title: '11 月一共花了 ¥26.50' },
  };
  const { result } = show({ 'GET /sdui/feed?scene=home': { data: { v: 1, cards: [month] } } });
  // The feed's reply is the same in both rounds, so a count that falls from 1 to 0 comes from the
  // app and not from the server.
  for (const count of [1, 0]) {
    act(() => void result.think());
    act(() => result.showResult(answer('help')));
    await settle();
    expect(screen.queryAllByText(month.props.title)).toHaveLength(count);
  }
});

test('an answer that comes while the layer closes stays away', () => {
  const { result } = show();
  // Starts out aborted, so the first check can pass only if think() has really handed over a fresh
  // signal.
  let tooLate = AbortSignal.abort();
  act(() => {
    tooLate = result.think();
  });
  expect(tooLate.aborted).toBe(false);
  // The signal has to abort as the fade begins: the check comes straight after close(), without
  // waiting for the 180 ms to pass.
  act(() => result.close());
  expect(tooLate.aborted).toBe(true);
});

test('an entry whose card is closed while it is being stored is not offered again', async () => {
  // Only a placeholder for the type. The Promise below runs its executor at once, so store is the
  // resolver by the time show() is called, and the reply to POST /records hangs until the test
  // lets it go.
  let store = (_: { data: unknown }) => {};
  const { talk, result, now } = show({
    'GET /categories': { data: [{ id: 1, name: '餐饮', type: 'expense', parent_id: null }] },
    'POST /records': new Promise((resolve) => {
      store = resolve;
    }),
  });
  await act(() => talk.sayText('午饭 30'));
  await settle();
  press('记这笔');
  await settle();
  // Closes the card while the reply is still out. The sentence counts as pending until then, 1,
  // and must drop to 0 when the reply comes, though no card is left to see it.
  act(() => result.closeNow());
  expect(await pendingSayCount()).toBe(1);
  store({ data: { id: 5, confirm_status: null } });
  await settle();
  expect(await pendingSayCount()).toBe(0);
  expect(now().saysWaiting).toBe(0);
});

test.each([
  [0, ['知道了']],
  [2, ['去确认', '知道了']],
])(
  'who may confirm %i entries of others is led there from an own one that waits',
  async (confirms, offered) => {
    const { talk, store } = show({
      'GET /categories': { data: [] },
      'POST /records': { data: { id: 5, confirm_status: 'pending' } },
    });
    // Only the part of the summary that counts here is filled in, hence the cast below.
    const summary = { pending: { reminders: 0, confirms, assigned_to_me: 0 }, family: {} };
    store.setState({ summary: summary as HomeSummary });
    await act(() => talk.sayText('午饭 2000'));
    await settle();
    press('记这笔');
    await settle();
    // The pattern is anchored to whole button texts, and matches come in document order, so this
    // also fixes that the way to confirming stands before the plain dismissal.
    expect(screen.getAllByText(/^(?:去确认|知道了)$/).map((button) => button.textContent)).toEqual(
      offered,
    );
  },
);

test('each entry of a sentence gets its turn, also after the card was closed in between', async () => {
  const record = (remark: string, amount: number) => ({
    type: 'expense',
    amount,
    category_candidates: [],
    remark,
  });
  // The way through: 8 is stored, the card is closed, the sentence is resumed at 4, which is
  // declined, and 25 is stored. Closing must lose neither the place in the sentence nor the
  // entries that are left.
  const records = [record('早饭', 8), record('地铁', 4), record('午饭', 25)];
  const { talk, result, answers, calls } = show({
    'GET /categories': { data: [] },
    'POST /records': { data: { id: 5, confirm_status: null } },
  });
  answers['POST /ai/parse-text'] = { data: { text: '', intent: 'record', records } };
  const stored = () => calls.filter(([call]) => call === 'POST /records').map(([, body]) => body);

  await act(() => talk.sayText('早饭8块，地铁4块，午饭25'));
  await settle();
  expect(screen.getByText(/还有 2 笔/)).toBeTruthy();
  press('记这笔');
  await settle();
  act(() => result.closeNow());
  expect(await pendingSayCount()).toBe(1);

  await act(() => talk.resumePending());
  await settle();
  expect(screen.getByText('4.00')).toBeTruthy();
  press('不记了');
  await settle();
  press('记这笔');
  await settle();
  // toMatchObject compares the length of arrays too, so a stored entry for the declined 4 would
  // fail here.
  expect(stored()).toMatchObject([
    { amount: 8, remark: '早饭' },
    { amount: 25, remark: '午饭' },
  ]);
  // Each entry needs a key of its own; with a shared one the second could pass for a repeat of the
  // first.
  expect(new Set(stored().map((body) => Object(body).client_key)).size).toBe(2);
  expect(await pendingSayCount()).toBe(0);
});

test('the card of the next sentence starts with fields of its own', async () => {
  const { talk } = show();
  await act(() => talk.sayText('午饭 30'));
  await settle();
  await act(() => talk.sayText('打车 20'));
  await settle();
  // Fields kept from the card before would still show 30.00 here, and 20.00 after the sentences
  // are resumed below.
  expect(screen.getByText('20.00')).toBeTruthy();
  await act(() => talk.resumePending());
  await act(() => talk.resumePending());
  expect(screen.getByText('30.00')).toBeTruthy();
});

test('a word to the makers of the app is offered to them, once a day', async () => {
  // The first try fails, and the server's msg has to appear as it is. The card stays, so the same
  // button works again once the reply is changed.
  const { talk, answers, calls, now } = show({ 'POST /feedback': { code: 500, msg: '没发出去' } });
  answers['POST /ai/parse-text'] = { data: { text: '', intent: 'unknown' } };
  await act(() => talk.sayText('建议把首页的字体调大一点'));
  await settle();
  press('记下来');
  await settle();
  expect(screen.getByText('没发出去')).toBeTruthy();
  answers['POST /feedback'] = { data: { id: 1 } };
  press('记下来');
  await settle();
  expect(calls).toContainEqual(['POST /feedback', { content: '建议把首页的字体调大一点' }]);
  expect(now().homeToast?.text).toBe('记下了。有回复会在「我提过的」里看到。');
  // Reads like a suggestion as well, but the offer has been made already that day, so no button
  // may appear.
  await act(() => talk.sayText('希望流水页面能支持排序功能'));
  await settle();
  expect(screen.queryByText('记下来')).toBeNull();
});

test('a thing whose card was closed without an answer is stored under the same key', async () => {
  const asset = { name: '风扇', kind: 'asset' };
  const { talk, result, answers, calls, now } = show({ 'POST /assets': { code: 500 } });
  answers['POST /ai/parse-text'] = { data: { text: '', intent: 'asset', asset } };
  await act(() => talk.sayText('家里新添了一台风扇行不行'));
  await settle();
  press('存进家里的物');
  await settle();
  act(() => result.closeNow());
  await act(() => talk.resumePending());
  await settle();
  answers['POST /assets'] = { data: null };
  press('存进家里的物');
  await settle();
  expect(await pendingSayCount()).toBe(0);
  press('知道了');
  expect(now().homeToast?.text).toBe('记下了');
  const keys = calls
    .filter(([call]) => call === 'POST /assets')
    .map(([, body]) => Object(body).client_key);
  // Two calls show that both tries reached the server, and one distinct key that the second was
  // sent as a repeat of the first, even though the card was closed and mounted anew in between.
  expect([keys.length, new Set(keys).size]).toEqual([2, 1]);
});

test('a reminder is asked for what it lacks, set once and can be undone', async () => {
  const reminder = { title: '交水电费', remind_at: null, time_guessed: true };
  const stored = { id: 7, title: '交水电费', remind_at: null };
  const { talk, answers, calls, now } = show({ 'POST /reminders': { data: stored } });
  answers['POST /ai/parse-text'] = { data: { text: '', intent: 'reminder', reminder } };
  await act(() => talk.sayText('记得把水电费给交了行不行'));
  await settle();
  // Day and time are picked separately and sent as one value: the day after tomorrow at 18:00,
  // which is dayTimeStr(2, '18:00'). The button is then pressed twice with no wait between, and
  // only one POST may come of it.
  press('后天');
  press('18:00');
  press('记下');
  press('记下');
  await settle();
  const sent = calls.filter(([call]) => call === 'POST /reminders').map(([, body]) => body);
  expect(sent).toMatchObject([{ title: '交水电费', remind_at: dayTimeStr(2, '18:00') }]);
  expect(await pendingSayCount()).toBe(0);

  // The 7 is the id from the server's reply to the POST, which the undo action of the toast has to
  // use.
  answers['DELETE /reminders/7'] = { data: null };
  await act(async () => now().homeToast?.action?.());
  await settle();
  expect(now().homeToast?.text).toBe('撤了');
});

test('a thing to do at any time is noted without a day', async () => {
  const reminder = { title: '给爸妈打个电话', remind_at: null };
  const { talk, answers, calls } = show({ 'POST /reminders': { data: { id: 7, ...reminder } } });
  answers['POST /ai/parse-text'] = { data: { text: '', intent: 'reminder', reminder } };
  await act(() => talk.sayText('记得把电话给打了行不行'));
  await settle();
  press('先记着，不提醒');
  press('记上');
  await settle();
  const [, sent] = calls.find(([call]) => call === 'POST /reminders') ?? [];
  expect(sent).toMatchObject({ title: '给爸妈打个电话' });
  // The field has to be left out altogether; a null would fail here as well.
  expect(sent).not.toHaveProperty('remind_at');
});

test('a reminder that is stored late closes no other answer', async () => {
  let store = (_: { data: unknown }) => {};
  const { result, now } = show({
    'POST /reminders': new Promise((resolve) => {
      store = resolve;
    }),
  });
  const reminder = { title: '交水电费', remind_at: dayTimeStr(2, '18:00') };
  act(() =>
    result.showResult({
      ...answer('reminder'),
      result: { ...answer('reminder').result, reminder },
    }),
  );
  // The reply to this is held back until another answer has taken the layer. When it comes, the
  // layer must neither close nor begin to fade.
  press('记下');
  act(() => result.showResult(answer('record')));
  store({ data: { id: 7, title: '', remind_at: null } });
  await settle();
  expect(now()).toMatchObject({ resultOpen: true, resultFading: false });
});

test('a place that the sentence speaks of is offered once, under a card or by the mascot', () => {
  const { result } = show();
  // The kinds are shown in different ways, yet the link depends on the line alone. Exactly one
  // match rules out a second link as well as one left over from the answer before.
  for (const intent of ['quote', 'refuse', 'unknown'] as const) {
    act(() => result.showResult(answer(intent), { line: '帮我翻翻以前的账单' }));
    expect(screen.getAllByText('去「流水」看看 ›')).toHaveLength(1);
  }
});

test('what nobody understood can be talked on about, and the bubble closed', () => {
  const { result, store } = show();
  act(() => result.showResult(answer('unknown', '蓝天里的石头唱歌跳方块')));
  expect(screen.getByText('继续聊 ›')).toBeTruthy();
  press('收起，按住光球说');
  expect(store.getState().resultFading).toBe(true);
});

test('who wants an entry gone gets it at once, where it is voided', async () => {
  // dayStr counts back from today: the window asked for below runs from dayStr(31) to dayStr(0),
  // so an entry of dayStr(1) lies within it.
  const entry = { id: 7, type: 'expense', amount: 18, record_date: dayStr(1), category_id: 3 };
  const { result, now } = show({
    [`GET /records?page=1&pageSize=100&start=${dayStr(31)}&end=${dayStr(0)}`]: {
      data: [{ ...entry, remark: '打车' }],
    },
  });
  const help = { id: 'void', title: '作废一笔', steps: ['打开「流水」'], go: 'records' };
  const nothing = { target_hint: null, target_date: null, amount: null, remark: null };
  const correct = { ...nothing, old_amount: 18, record_date: null };
  const said = answer('help', '把打车那笔18删掉');
  act(() => result.showResult({ ...said, result: { ...said.result, help, correct } }));
  await settle();
  // 250 ms outlast the 180 ms in which the layer fades; the 20 ms of settle() do not.
  await act(async () => void (await new Promise((resolve) => setTimeout(resolve, 250))));
  expect(now().openSheet).toEqual({
    key: 'records',
    params: {
      initialQuery: {
        start: entry.record_date,
        categoryId: 3,
        entry: expect.objectContaining({ id: 7 }),
      },
    },
  });
});

test('what was said to be recorded is never answered with the accounts', async () => {
  const { result } = show();
  const question = '花呗还剩多少';
  act(() => result.showResult(answer('query', question)));
  expect(screen.getByText('你家的账户')).toBeTruthy();
  // Same words, other intent: an answer that waits for the user is not searched for a question
  // about accounts, so the entry card has to appear.
  act(() => result.showResult(answer('record', question)));
  await settle();
  expect(screen.getByText('记这笔')).toBeTruthy();
});

test('months that a question compares stand side by side', async () => {
  const candidates = [
    { key: 'may', label: '5月', from: '2020-05-01', to: '2020-05-31' },
    { key: 'june', label: '6月', from: '2020-06-01', to: '2020-06-30' },
  ];
  const range_ambiguity = { candidates, default_key: '' };
  // The query itself names May only. The sum for June can appear only if the ranges of the
  // candidates are looked up.
  const query = { kind: 'spend_sum', from: '2020-05-01', to: '2020-05-31', range_ambiguity };
  const sums = (expense: number) => ({ data: { expense, income: 0, balance: -expense } });
  const { result } = show({
    'GET /stats/overview?start=2020-05-01&end=2020-05-31': sums(12),
    'GET /stats/overview?start=2020-06-01&end=2020-06-30': sums(34),
  });
  act(() =>
    result.showResult({ result: { text: '', intent: 'query', query }, layer: 'cloud', ms: 0 }),
  );
  await settle();
  expect([screen.getByText('¥12.00'), screen.getByText('¥34.00')]).toHaveLength(2);
});

test('days that can mean two things are asked for first, and nothing is looked up for others', async () => {
  const half = { from: '2020-01-01', to: '2020-06-30' };
  const candidates = [
    { key: 'recent', label: '最近半年', from: '2019-09-01', to: '2020-03-01' },
    { key: 'half', label: '上半年', ...half },
  ];
  const range_ambiguity = { candidates, default_key: 'recent' };
  // The query carries the dates of the default candidate, yet nothing may be fetched for them
  // before the user has chosen.
  const query = { kind: 'spend_sum', from: '2019-09-01', to: '2020-03-01', range_ambiguity };
  const { result, calls } = show({
    'GET /stats/overview?start=2020-01-01&end=2020-06-30': {
      data: { expense: 12, income: 0, balance: -12 },
    },
  });
  act(() =>
    result.showResult({ result: { text: '', intent: 'query', query }, layer: 'cloud', ms: 0 }),
  );
  await settle();
  press('上半年');
  await settle();
  expect(screen.getByText('¥12.00')).toBeTruthy();
  // Calls for the feed are set aside; the list that remains must hold the chosen range and nothing
  // else.
  expect(calls.map(([call]) => call).filter((call) => !call.includes('/sdui/'))).toEqual([
    'GET /stats/overview?start=2020-01-01&end=2020-06-30',
  ]);
});
