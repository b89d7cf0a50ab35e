/*
 * Types lines into a whole shell and checks three things: what is shown, what was sent to the
 * server and what stays in the store of waiting sentences. start() builds the shell on a fake
 * server; a test may replace an answer between two lines, and calls records each request with its
 * body. A sentence that no short way takes is stored before recognition is asked, and its id
 * serves as the key of its card. That is why many checks look at the store and the keys together.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { IntentResult } from '../../../contract/intent';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { listPendingSays } from '../../understand/pending';
import { createShell } from '../shell/createShell';

const PARSE = 'POST /ai/parse-text';

beforeEach(async () => {
  await keyValue.clear();
  await setToken('mine');
});

function start(answers: Parameters<typeof fakeServer>[0] = {}) {
  const server = fakeServer(answers);
  const onUnauthorized = vi.fn();
  const [shell] = createShell(onUnauthorized);
  return { ...shell, ...server, onUnauthorized, now: shell.store.getState };
}

const understood = (intent: IntentResult['intent'], text = '') => ({ data: { text, intent } });
/**
 * Newest first, in the order in which resumePending() goes through them.
 */
const waiting = async () => (await listPendingSays()).map(({ text }) => text);

test.each([
  ['打开相机', { homeToast: { text: '云端识别已关闭 —— 拍照识账不再上传' } }],
  ['花呗还剩多少', { shown: { result: { text: '花呗还剩多少' } }, openSheet: null }],
  ['导出账单', { openSheet: { key: 'export' } }],
  ['打开预算', { openSheet: { key: 'budget' } }],
  ['打开账户', { openSheet: { key: 'accounts' } }],
  ['看看流水', { shown: { peekEntry: { key: 'tab:records' } } }],
  ['科技新闻', { shown: { result: { info: { topic: 'tech' } } } }],
  ['你好', { shown: { result: { intent: 'unknown', text: '你好' } } }],
])('"%s" is answered without recognition, also while that is switched off', async (line, state) => {
  const { talk, store, calls, now } = start();
  // With consent withdrawn, a line that slips past the short ways could still be read by the
  // phone's rules, but not by the server.
  store.setState({ aiCloudOn: false });
  // The blanks around the line check that it is trimmed before it is matched and shown.
  await talk.sayText(` ${line} `);
  expect(now()).toMatchObject(state);
  expect(calls.filter(([call]) => call === PARSE)).toEqual([]);
  expect(await waiting()).toEqual([]);
});

test('somebody in danger is answered at once, whatever else the line says, and nothing waits', async () => {
  const { talk, store, calls, now } = start();
  // The faked clock moves on with real time, so that awaited work which needs a timer isn't stuck.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  for (const aiCloudOn of [true, false]) {
    store.setState({ aiCloudOn });
    // The last line also asks for the camera; cry stands first in SHORT_WAYS and so wins.
    for (const line of ['花50买了安眠药全吃了', '我妈晕倒了叫不醒', '打开相机，煤气泄漏了']) {
      await talk.sayText(line);
      expect(now().shown?.words).toMatch(/急救电话|紧急电话/);
    }
  }
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect(now().resultOpen).toBe(true);
  // What may be an emergency is asked about when nobody can understand it.
  await talk.sayText('我妈摔了一跤');
  // Recognition is still off from the last round of the loop, so hear() gets to asksIfHurt()
  // instead of asking the server.
  expect(now().shown?.words).toContain('有人受伤');
  expect(calls.filter(([call]) => call === PARSE)).toEqual([]);
  expect(await waiting()).toEqual([]);
});

test('a correction is for the entry that waits, a short question goes on from the one before', async () => {
  const { talk, answers, calls, now } = start();
  await talk.sayText('买菜 50');
  const { clientKey } = now().shown ?? {};
  const nothing = { target_hint: null, target_date: null, old_amount: null, remark: null };
  const correct = { ...nothing, amount: 55, record_date: null };
  answers[PARSE] = { data: { text: '不对，是55', intent: 'correct', correct } };
  await talk.sayText('不对，是55');
  // putRight() reuses the id of the waiting sentence as key, so the corrected card can't be
  // recorded beside the first one.
  expect(now().shown).toMatchObject({
    clientKey,
    result: { text: '买菜 55', record: { amount: 55 } },
  });
  // The correction itself was dropped. The older sentence keeps its own words, and only its stored
  // answer now says 55.
  expect(await waiting()).toEqual(['买菜 50']);
  // 午饭 is no other word for it.
  answers[PARSE] = {
    data: { text: '', intent: 'correct', correct: { ...correct, target_hint: '午饭' } },
  };
  await talk.sayText('午饭其实是55');
  expect(now().shown?.result.intent).toBe('correct');
  // Once another entry is stored, 上一笔 is that.
  await talk.sayText('打车 30');
  answers[PARSE] = { data: { text: '上一笔应该是55', intent: 'correct', correct } };
  await talk.sayText('上一笔应该是55');
  expect(now().shown?.result.intent).toBe('record');
  const { shown } = now();
  // With pendingSayId null the sentence stays in the store while settledAt moves on. The next
  // correction is thus refused because 打车 30 is older than the last settled entry, not because
  // nothing waits.
  if (shown) await talk.settleEntry({ ...shown, pendingSayId: null });
  await talk.sayText('上一笔应该是55');
  expect(now().shown?.result.intent).toBe('correct');

  answers[PARSE] = understood('query');
  for (const line of ['这个月打车花了多少', '上个月呢', '那买菜呢']) await talk.sayText(line);
  const parses = calls.filter(([call]) => call === PARSE).map(([, body]) => Object(body).before);
  // The first question stands by itself and sends nothing before it. Each 'query' answer adds its
  // line to the list, so 上个月呢 sends one earlier question and 那买菜呢 sends two.
  expect(parses.slice(-3)).toEqual([
    undefined,
    ['这个月打车花了多少'],
    ['这个月打车花了多少', '上个月呢'],
  ]);
});

test('only who asks for a new account finds its form open', async () => {
  const { talk } = start();
  // pageCommand steps back when a line about accounts is also an open command, so no command is
  // left for the page to pick up.
  for (const line of ['打开账户', '带我去账户', '账户设置']) {
    await talk.sayText(line);
    expect(takePendingPageCommand('accounts'), line).toBeNull();
  }
  await talk.sayText('新建账户');
  expect(takePendingPageCommand('accounts')).toMatchObject({ page: 'accounts' });
});

test('with recognition switched off no word leaves the phone, and none is lost', async () => {
  const { talk, store, calls, answers, now } = start();
  await talk.sayText('昨天和小满吃火锅花了一百二');
  expect(now()).toMatchObject({ saysWaiting: 1, resultOpen: true });
  // Emptied in place, because the server goes on writing to this same array; the last check then
  // covers only what follows the switch.
  calls.length = 0;

  answers[PARSE] = understood('record');
  store.setState({ aiCloudOn: false });
  await talk.resumePending();
  await talk.sayText('帮我找找那个页面在哪');
  // Only a newly typed line goes back to the dock. The resumed one stays in the store, and the
  // refused one was not stored.
  expect(now().dockText).toBe('帮我找找那个页面在哪');
  expect(await waiting()).toEqual(['昨天和小满吃火锅花了一百二']);
  // What the phone's own rules can read needs nobody else.
  await talk.sayText('午饭 30');
  expect(now().shown?.result.record?.amount).toBe(30);
  // A report to the server isn't awaited by sayText(), so one sent by mistake might turn up only
  // after it returns.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(calls).toEqual([]);
});

test('the server hears what the phone understood by itself', async () => {
  const { talk, calls, now } = start();
  await talk.sayText('午饭 30');
  const report = { text: '午饭 30', layer: 'rules', client_key: now().shown?.clientKey };
  // The report is sent without being awaited. The exact list also shows that no parse was asked
  // for.
  await vi.waitFor(() =>
    expect(calls).toEqual([['POST /ai/report-local', expect.objectContaining(report)]]),
  );
});

test('two sentences in quick succession keep their own keys, and the first waits for its turn', async () => {
  let answerFirst = (_: ReturnType<typeof understood>) => {};
  const { talk, calls, answers, now } = start({
    [PARSE]: new Promise((resolve) => {
      answerFirst = resolve;
    }),
  });
  const parses = () => calls.filter(([call]) => call === PARSE);
  const first = talk.sayText('昨天和小满吃火锅花了一百二');
  // The first request must be out before the answer is replaced, or it would get the second
  // sentence's answer.
  await vi.waitFor(() => expect(parses()).toHaveLength(1));
  answers[PARSE] = understood('record', 'second');
  await talk.sayText('前天给车加油花了三百块');
  const second = now().shown;
  answerFirst(understood('record', 'first'));
  await first;

  expect(now().shown).toBe(second);
  // The first was answered too late to be seen and the second isn't confirmed yet, so both wait.
  expect(now().saysWaiting).toBe(2);
  await talk.dropPendingSay(second?.pendingSayId ?? null);
  await talk.resumePending();
  const { shown } = now();
  expect(shown?.result.text).toBe('first');
  const keys = parses().map(([, body]) => Object(body).client_key);
  // Two requests in all: resuming shows the stored answer without asking again, under the key that
  // was sent with it.
  expect(keys).toEqual([shown?.clientKey, second?.clientKey]);
  expect(shown?.clientKey).not.toBe(second?.clientKey);
});

test('a sentence that failed is tried again in its place; a question is done with once answered', async () => {
  const { talk, answers, now } = start({ [PARSE]: { code: 500, msg: '服务器开小差了' } });
  await talk.sayText('这个月我们吃饭一共花了多少钱');
  expect(now().statusLine).toMatch(/^服务器开小差了 · .*存住了/);
  await talk.resumePending();
  // A retry keeps the id it was stored under, so failing twice doesn't store the sentence twice.
  expect(await waiting()).toHaveLength(1);
  answers[PARSE] = understood('query');
  await talk.resumePending();
  expect(now()).toMatchObject({ shown: { result: { intent: 'query' } }, saysWaiting: 0 });
  expect(await waiting()).toEqual([]);
});

test('a sentence that is taken up again means the days of when it was said', async () => {
  // Only Date is faked; real timers go on running for the awaited work. The dates lie on both
  // sides of a new year: 昨天 has to mean December 29, not January 2.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T21:00+08:00') });
  const { talk, calls, answers, now } = start({ [PARSE]: { code: 500, msg: '服务器开小差了' } });
  await talk.sayText('昨天和小满吃火锅花了一百二');
  await talk.sayText('后天下午三点半去接孩子');
  vi.setSystemTime(new Date('2027-01-03T08:00+08:00'));
  // The first call takes up the newer sentence, 后天…, and only the second gets to 昨天….
  await talk.resumePending();
  answers[PARSE] = understood('record');
  await talk.resumePending();
  vi.useRealTimers();
  const again = calls.findLast(([call]) => call === PARSE);
  expect(again?.[1]).toMatchObject({ said_at: '2026-12-30 21:00' });
  expect(now().shown?.saidAt).toBe(Date.parse('2026-12-30T21:00+08:00'));
});

test('what is to be done on a page that is not built yet is kept', async () => {
  const help = { id: 'debts', title: '', steps: [], go: 'debts', todo: true };
  const { talk, now } = start({ [PARSE]: { data: { text: '借给小王500', intent: 'help', help } } });
  await talk.sayText('借给小王500');
  // This help carries nothing told, so openForm() returns false and the answer is shown as a card
  // instead of a sheet.
  expect(now()).toMatchObject({ openSheet: null, shown: { result: { help } }, saysWaiting: 1 });
  expect(await waiting()).toEqual(['借给小王500']);
});

test('a line that is said again soon takes the place of the one that waits', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { talk } = start();
  await talk.sayText('奶茶 15');
  await talk.sayText('奶茶 15');
  expect(await waiting()).toEqual(['奶茶 15']);
  // An hour is more than the ten minutes of SAME_MS, so the same words now count as another
  // purchase.
  vi.setSystemTime(Date.now() + 3_600_000);
  await talk.sayText('奶茶 15');
  expect(await waiting()).toEqual(['奶茶 15', '奶茶 15']);
  vi.useRealTimers();
});

test('every waiting sentence can be reached', async () => {
  const { talk, now } = start();
  await talk.sayText('午饭 30');
  await talk.sayText('打车 20');
  const reached = [];
  for (let i = 0; i < 3; i += 1) {
    await talk.resumePending();
    reached.push(now().shown?.result.text);
  }
  // With two waiting, the index goes 0, 1 and then (1 + 1) % 2 = 0, back to the newest. Showing a
  // card doesn't remove its sentence, which is why it can come round again.
  expect(reached).toEqual(['打车 20', '午饭 30', '打车 20']);
});

test('a lost login ends the shell and keeps the sentence', async () => {
  const { talk, onUnauthorized } = start({ [PARSE]: { code: 401, msg: '请重新登录' } });
  await talk.sayText('前天给车加油花了三百块');
  expect(onUnauthorized).toHaveBeenCalled();
  // The sentence was stored before the request, and the 401 branch returns without touching it.
  expect(await waiting()).toHaveLength(1);
});
