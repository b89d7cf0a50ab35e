/*
 * Runs a whole chat from createChat against a fake server, with the answer stream and the photo
 * picker mocked and the clock faked. A test queues what the stream will give, types a line with
 * `say`, lets time pass, then reads bubbles, card, log and the calls that reached the server. Each
 * test gets a new chat, server and cleared storage, so order between tests does not matter. When
 * nothing is queued the stream answers `json`, and the reply then comes from `POST /ai/chat` or,
 * where the server has none, from the phone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { dayStr, dayTimeStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { t } from '../../i18n/i18n';
import { saveDefaultAccount } from '../../ledger/accounts';
import { pickImages } from '../../platform/media';
import { fakeServer } from '../../testServer';
import { saveAiCloudConsent } from '../cloudConsent';
import { setDirectRecordOn } from '../directRecord';
import { appendChat, loadChatLog } from '../log/chatLog';
import { chatStream, type StreamResult } from '../stream';
import type { Chat } from './chat';
import { createChat } from './createChat';

vi.mock('../stream');
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../../platform/media');

/**
 * The `ttl` of 30 is in seconds: the tests below let 31 s pass to see the card lapse. The draft
 * names no account, which the test about the default account relies on.
 */
const LUNCH = {
  kind: 'record',
  say: '午饭 30，记上吗？',
  client_key: 'lunch',
  ttl: 30,
  draft: {
    type: 'expense',
    amount: 30,
    record_date: '2026-03-07',
    category_id: 3,
    category_name: '餐饮',
    remark: '午饭',
  },
};

let server: ReturnType<typeof fakeServer>;
let chat: Chat;
let end: () => void;
const host = { onChanged: vi.fn(), onProactiveOutcome: vi.fn() };
const typing = { onChangeText: vi.fn(), notifySent: vi.fn(), clearHint: vi.fn(), reset: vi.fn() };

/** What the server streams to the next questions; without one it wants to be asked for all at once. */
const streams = (...results: StreamResult[]) => {
  // Each call of the stream takes one queued result, in order. Once they are used up, the `json`
  // default from beforeEach is back.
  for (const result of results) vi.mocked(chatStream).mockResolvedValueOnce(result);
};
/**
 * The cast lets a test give only the fields it needs, such as a reminder without a time.
 */
const offers = (action: object) => streams({ mode: 'action', action, say: '记上吗？' } as never);

beforeEach(async () => {
  // Noon in China is fixed because lines such as 8点 or 后天 are read against the clock. With
  // shouldAdvanceTime the fake clock also moves with real time, so a wait that no test advances
  // still ends.
  vi.useFakeTimers({ now: new Date('2026-03-07T12:00+08:00'), shouldAdvanceTime: true });
  vi.clearAllMocks();
  // Comes before the two settings are saved, which clearing the storage would wipe out.
  await keyValue.clear();
  await saveAiCloudConsent(true);
  await setDirectRecordOn(false);
  // Clearing the mocks above forgets only their calls. The reset also drops queued results that an
  // earlier test left unused, which would otherwise answer the first line of this one.
  vi.mocked(chatStream).mockReset().mockResolvedValue({ mode: 'json' });
  // Answers are looked up by method and path, and tests add or replace them while the chat runs.
  // The id 7 comes back in the path of the undo test.
  server = fakeServer({ 'POST /records': { data: { id: 7 } } });
  [chat, end] = createChat(host, typing);
});
afterEach(() => {
  // Ends the chat while the clock is still fake, so that the timer of watchDeadlines is cleared by
  // the same fake clock that made it.
  end();
  vi.useRealTimers();
});

const now = () => chat.store.getState();
/**
 * The async variant lets promises settle between timers; without that, a reply that needs both
 * would stay stuck halfway.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
/**
 * Gives the bodies of the calls with this name, in the order they were sent. An empty list proves
 * that nothing was sent.
 */
const sent = (call: string) =>
  server.calls.filter(([name]) => name === call).map(([, body]) => body);
/**
 * Shows finished messages only; text that is still streaming is in `streamed` and does not appear
 * here.
 */
const bubbles = () =>
  now().messages.map(({ role, text }) => (role === 'user' ? `我：${text}` : text));
/**
 * Finds the newest message with a card in whatever state, so a stored or lapsed one is found too.
 */
const card = () => now().messages.findLast(({ act }) => act);

/**
 * Returns 50 ms after the line is sent: long enough for a mocked answer to arrive, and too short
 * for the second bubble of a long reply.
 */
async function say(line: string) {
  chat.turns.sendDraft(line);
  await pass(50);
}

test('a reply comes in bubbles; the user may go on after the first, which ends the others', async () => {
  // Three sentences of 46 characters each, long enough for the reply to be split with one sentence
  // to a bubble.
  const long = ['一', '二', '三'].map((word) => `${word.repeat(45)}。`);
  server.answers['POST /ai/chat'] = { data: { reply: long.join('') } };
  await say('讲个故事');
  expect(bubbles()).toEqual(['我：讲个故事', long[0]]);
  expect(now().busy).toBe(false);
  await pass(1_300);
  expect(bubbles()).toHaveLength(3);
  server.answers['POST /ai/chat'] = { data: { reply: '好。' } };
  await say('够了');
  await pass(3_000);
  // The third sentence never shows, since the new line came before its turn. The log and the
  // history sent to the server still hold the full reply, all 138 characters.
  expect(bubbles().slice(2)).toEqual([long[1], '我：够了', '好。']);
  expect((await loadChatLog()).map(({ a }) => a)).toEqual(['好。', long.join('')]);
  expect(sent('POST /ai/chat')[1]).toEqual({
    text: '够了',
    lang: 'zh',
    history: [
      { role: 'user', content: '讲个故事' },
      { role: 'assistant', content: long.join('') },
    ],
  });
});

test('who is in danger gets an answer from the phone when the server is slow', async () => {
  // This promise never settles, so the answer checked below cannot come from the stream.
  vi.mocked(chatStream).mockReturnValueOnce(new Promise(() => {}));
  await say('晚上八点我吃了一整瓶安眠药');
  await pass(5_000);
  expect(bubbles().at(-1)).toContain('急救电话');
  expect(now().busy).toBe(false);
});

test('a streamed reply stays one bubble, and only one line is answered at a time', async () => {
  // A stand-by function gives the variable its type; the promise below puts its own resolve in its
  // place.
  let finish = (_result: StreamResult) => {};
  // The first words arrive at once, the correction after 500 ms. The test finishes the stream
  // after about 200 ms (50 + 100 + 50), so the correction comes when the reply is already a bubble
  // and must get one of its own.
  vi.mocked(chatStream).mockImplementationOnce((_question, { onDelta, onCorrection }) => {
    onDelta('我在。');
    setTimeout(() => onCorrection('是周四'), 500);
    return new Promise((resolve) => {
      finish = resolve;
    });
  });
  await say('在吗');
  await pass(100);
  expect(now()).toMatchObject({ busy: true, streamed: '我在。' });
  // Sent while `busy` is true, so it leaves no bubble and asks nothing; the full list below would
  // show it.
  await say('在吗在吗');
  finish({ mode: 'stream', full: '我在。你说。慢慢说。' });
  await pass(1_000);
  expect(bubbles()).toEqual(['我：在吗', '我在。你说。慢慢说。', '是周四']);
  expect(now()).toMatchObject({ busy: false, streamed: null });
});

test('without the server a line gets the phone’s own answer', async () => {
  await say('你还在吗');
  await pass(3_000);
  // Small talk gets some answer other than the notice that business needs the server; an expense,
  // further down, gets exactly that notice. The splice changes only the new array that `bubbles`
  // built.
  expect(bubbles().splice(1).join('')).not.toBe(t('chat.offlineBiz'));
  chat.topics.newTopic();
  await say('午饭30');
  await pass(3_000);
  expect(bubbles().slice(1).join('')).toBe(t('chat.offlineBiz'));
  await saveAiCloudConsent(false);
  // Forgets the calls made so far, so that the check below speaks only of the line sent without
  // consent.
  vi.mocked(chatStream).mockClear();
  await say('好累啊');
  expect(now().tip).toBe(t('chat.offlineNoModel'));
  expect(chatStream).not.toHaveBeenCalled();
  // A tip stays for 3.5 s, so after 4 s it must be gone.
  await pass(4_000);
  expect(now().tip).toBe('');
});

test('a card waits for a yes; a lost answer leaves it open, and the next try has the same key', async () => {
  offers(LUNCH);
  await say('午饭30');
  expect(card()).toMatchObject({ text: '记上吗？', act: { state: 'pending' } });
  // The log gets its entry while the card still waits, and the note in it changes later with the
  // outcome.
  expect((await loadChatLog())[0]?.note).toBe('没记：还没确认');
  // The same line again while its card is open makes no second card, only a tip, and stores
  // nothing.
  await say('午饭30');
  expect(now().tip).toBe(t('chat.act.dupWaiting'));
  expect(sent('POST /records')).toEqual([]);

  // The server's answer is held back until `lose` is called, which keeps the request under way for
  // as long as the test wants.
  let lose = (_answer: 'lost') => {};
  server.answers['POST /records'] = new Promise((resolve) => {
    lose = resolve;
  });
  // The yes comes at 25 s, inside the 30 s limit. The next 10 s take the card to 35 s, past it,
  // while the request still runs.
  await pass(25_000);
  await say('好');
  // While it is being stored, neither time nor a word ends it.
  await pass(10_000);
  await say('算了');
  expect(card()?.act?.state).toBe('pending');
  lose('lost');
  await pass(50);
  expect(card()?.act?.state).toBe('pending');

  server.answers['POST /records'] = { data: { id: 7 } };
  await say('记上吧');
  // Both tries carry the same key, by which a server can tell that the second is no new entry.
  expect(sent('POST /records').map((body) => Object(body).client_key)).toEqual(['lunch', 'lunch']);
  expect(card()).toMatchObject({ act: { state: 'done' }, note: '已记：餐饮 ¥30.00' });
  // The outcome is noted on the line that brought the card, not on the 记上吧 that confirmed it.
  expect((await loadChatLog())[0]).toMatchObject({ q: '午饭30', note: '已记：餐饮 ¥30.00' });
  expect(host.onChanged).toHaveBeenCalledOnce();
  // The outcome goes into the history in brackets, so the server reads what became of the card.
  expect(now().history.at(-1)?.content).toBe('（已记：餐饮 ¥30.00）');
});

test('any words of agreement store the card, a late yes has it offered again, and 不对，是55 puts it right', async () => {
  // A key for each phrase keeps the rounds apart.
  for (const yes of ['好的，记上', 'yes please', '对，记吧']) {
    offers({ ...LUNCH, client_key: yes });
    await say('午饭30');
    await say(yes);
    // The phrase is part of the comparison, so a failure names the one that was not understood.
    expect([yes, card()?.act?.state]).toEqual([yes, 'done']);
  }
  offers(LUNCH);
  await say('午饭30');
  // One second past the limit: the yes that follows must not store the card, only bring it back to
  // wait for another yes.
  await pass(31_000);
  await say('好的，记上');
  expect([card()?.act?.state, now().tip]).toEqual(['pending', t('chat.act.again')]);

  // The server's corrected offer has the same key, 55 in place of 30. It takes the place of the
  // open card, so one card waits and the next yes stores 55.
  offers({ ...LUNCH, draft: { ...LUNCH.draft, amount: 55 } });
  await say('不对，是55');
  // Takes the question of the latest call. Its `pending` carries the open card, without which the
  // server could not know what 55 corrects.
  const [question] = vi.mocked(chatStream).mock.calls.at(-1) ?? [];
  expect(question?.pending).toMatchObject({ kind: 'record', client_key: 'lunch' });
  expect(now().messages.filter(({ act }) => act?.state === 'pending')).toHaveLength(1);
  await say('好');
  expect(sent('POST /records').at(-1)).toMatchObject({ client_key: 'lunch', amount: 55 });
});

test('a typed no to what she says on her own is sent as one', async () => {
  for (const [line, outcome] of [
    ['不用了，谢谢', 'rejected'],
    ['今晚去办', 'accepted'],
  ]) {
    await chat.opening.showProactive({ id: 4, body: '今晚要办吗？' });
    await say(line ?? '');
    expect(host.onProactiveOutcome).toHaveBeenLastCalledWith(4, outcome);
    // Leaves time for the reply to this line to finish before the next round begins.
    await pass(3_000);
  }
});

test('an entry is paid from the default account, as it is on the home page', async () => {
  server.answers['GET /accounts'] = { data: [{ id: 5, name: '招行卡' }] };
  // The account is both in the server's list and saved as the default. The draft names neither
  // account nor card, so withAccount fills in id 5 before the entry is sent.
  await saveDefaultAccount({ id: 5, name: '招行卡' });
  offers(LUNCH);
  await say('午饭30');
  await say('好');
  expect(sent('POST /records')).toMatchObject([{ account_id: 5 }]);
});

test('a card that nobody answers lapses, and a refused one says so', async () => {
  offers(LUNCH);
  await say('午饭30');
  // The limit of 30 s plus a margin, since watchDeadlines looks only every 500 ms.
  await pass(31_000);
  expect(card()?.act?.state).toBe('expired');
  expect((await loadChatLog())[0]?.note).toBe('没记：超过 30 秒没确认');

  offers({ ...LUNCH, client_key: 'dinner' });
  await say('晚饭30');
  // A refusal with a reason ends the card as failed and shows the server's words. A lost answer,
  // tested above, leaves it pending for another try.
  server.answers['POST /records'] = { code: 400, msg: '这个分类不在了' };
  await say('记上');
  expect(card()?.act?.state).toBe('failed');
  expect(now().tip).toBe('这个分类不在了');
});

test('a clear request is stored at once where the user wants that, and can be taken back', async () => {
  await setDirectRecordOn(true);
  offers(LUNCH);
  // Even with the setting on, this wording is not clear enough: the card waits for a yes. 记一笔
  // below is an outright request and is stored at once.
  await say('花了30');
  expect(card()?.act?.state).toBe('pending');
  await say('算了');
  offers(LUNCH);
  await say('记一笔 午饭30');
  expect(card()).toMatchObject({
    text: '记上了：餐饮 ¥30.00。不对就点撤销。',
    act: { state: 'auto' },
  });
  server.answers['DELETE /records/7'] = { data: null };
  // Deletes by the id that the server gave when storing, here 7; without the answer set above the
  // undo would have nothing to succeed with.
  await chat.cards.undoAutoRecord(card()?.id ?? '');
  expect(card()).toMatchObject({ act: { state: 'undone' }, note: '已撤销：那一笔删掉了' });

  offers(LUNCH);
  await say('记一笔 午饭30');
  // The chance to take it back is over by 11 s, and the card has moved from `auto` to `done`
  // without a tap.
  await pass(11_000);
  expect(card()?.act?.state).toBe('done');
});

test('of several reminders, those that failed are set by the next tap', async () => {
  const made = (id: number) => ({ data: { id, title: '买菜', remind_at: null } });
  server.answers['POST /reminders'] = made(1);
  // The phone reads both reminders by itself, so the stream is not called.
  await say('明天9点买菜，后天8点交房租');
  expect(chatStream).not.toHaveBeenCalled();
  expect(bubbles().at(-1)).toBe('好，2 件：买菜、交房租。点「设上」我就一起记。');
  const id = card()?.id ?? '';

  const create = vi.spyOn(globalThis, 'fetch');
  // Two answers in front of the fake server: the first reminder succeeds, the second gets code
  // 500. The card stays pending and `made: 1` records how far it came.
  create.mockImplementationOnce(async () => Response.json({ code: 0, ...made(1) }));
  create.mockImplementationOnce(async () => Response.json({ code: 500, msg: '忙' }));
  await chat.cards.confirmAct(id);
  expect(card()?.act).toMatchObject({ state: 'pending', made: 1 });
  // Hands fetch back to the fake server, which is why only the calls of the second tap are counted
  // below.
  create.mockRestore();
  server.answers['POST /reminders'] = made(2);
  await chat.cards.confirmAct(id);
  const keys = sent('POST /reminders').map((body) => Object(body).client_key);
  // One call, with a key that ends in -1: counted from 0 that is the second reminder, so the first
  // is not set twice.
  expect(keys).toEqual([expect.stringMatching(/-1$/)]);
  expect(card()).toMatchObject({ act: { state: 'done' }, note: '已设 2 件：买菜、交房租' });
});

test('a clock time alone is for the reminder that waits, and 改成 moves the last one', async () => {
  // The offer has no time, so the card waits for one and 8点 fills it in.
  offers({ kind: 'reminder', client_key: 'r', draft: { title: '交电费' } });
  await say('提醒我交电费');
  await say('8点');
  // At noon 8 o'clock has passed for today, so the next one is tomorrow morning.
  const tomorrow = dayTimeStr(1, '08:00');
  expect(bubbles().at(-1)).toBe('好，明天 08:00，点「设上」我就记。');
  server.answers['POST /reminders'] = { data: { id: 5, title: '交电费', remind_at: tomorrow } };
  await say('设上');
  expect(sent('POST /reminders')).toMatchObject([{ title: '交电费', remind_at: tomorrow }]);

  server.answers['PUT /reminders/5'] = { data: {} };
  await say('改成9点');
  // Goes to reminder 5, the id that storing it returned, and keeps the day while the hour changes.
  expect(sent('PUT /reminders/5')).toEqual([{ remind_at: dayTimeStr(1, '09:00') }]);
  // Cutting five characters drops the year: 2026-03-08 09:00 reads 03-08 09:00.
  expect(bubbles().at(-1)).toBe(`好，改成 ${dayTimeStr(1, '09:00').slice(5)} 了。`);
  expect(await loadChatLog()).toHaveLength(1);
});

test('a time with more words is no answer to a reminder, and a bare hour stays in its evening', async () => {
  const draft = { title: '给舅舅打电话', remind_at: '2026-03-08 20:00' };
  offers({ kind: 'reminder', client_key: 'r', draft });
  await say('周日晚上给舅舅打电话');
  // The card stands at 20:00, so a bare 9 means 21:00 and not the morning. In the same way `make
  // it 7` below turns 20:00 into 19:00.
  await say('9点');
  expect(card()?.act?.action.draft).toMatchObject({ remind_at: '2026-03-08 21:00' });
  // A day named with the hour moves the date too: two days after March 7 is March 9.
  await say('后天晚上8点吧');
  expect(card()?.act?.action.draft).toMatchObject({ remind_at: '2026-03-09 20:00' });
  await say('make it 7');
  expect(card()?.act?.action.draft).toMatchObject({ remind_at: '2026-03-09 19:00' });
  offers(LUNCH);
  // This line has a clock time but speaks of spending, so it must go to the server and not move
  // the reminder that waits.
  await say('晚上8点打车花了50');
  expect(card()?.act?.action.kind).toBe('record');
});

test('photos of one bill come together on one card', async () => {
  const photo = { path: 'blob:1', uri: 'blob:1', name: 'a.jpg', type: 'image/jpeg' };
  vi.mocked(pickImages).mockResolvedValue([photo, photo]);
  const read = vi.spyOn(globalThis, 'fetch');
  const record = { ...LUNCH.draft, category_candidates: [{ id: 3, name: '餐饮' }] };
  // Serves three kinds of request: the picture itself, its reading, and an empty list for whatever
  // else is asked.
  read.mockImplementation(async (url) => {
    if (String(url).startsWith('blob:')) return new Response('picture');
    const data = String(url).includes('parse-image') ? { text: '合计 30', record } : [];
    return Response.json({ code: 0, data });
  });
  // Not awaited at once, so that `pass` can move the clock while the photos are read; the await
  // after it makes sure that both are through.
  const picking = chat.photos.pickChatPhotos();
  await pass(3_000);
  await picking;
  expect(bubbles()).toEqual([
    `我：${t('chat.page.imgBubble')}`,
    '这张图我看出来了：¥30.00。要记进账里吗？点「记上」我就记，不点就不动。',
    `我：${t('chat.page.imgBubble')}`,
    '又一张，都记在这一笔上（共 2 张）。',
  ]);
  // The second photo joins the card of the first: one card, two files, still waiting for a yes.
  expect(card()?.act).toMatchObject({ state: 'pending', bill: { files: { length: 2 } } });
  expect(now()).toMatchObject({ busy: false, readingPhoto: false });
});

test('the screen opens with today’s talk, and keeps one that is under way', async () => {
  server.answers['GET /ai/opening?lang=zh'] = { data: { say: '早。' } };
  server.answers['POST /ai/chat'] = { data: { reply: '嗯。' } };
  chat.opening.open();
  await pass(50);
  expect(bubbles()).toEqual(['早。']);
  await say('今天天气不错');
  chat.topics.newTopic();
  await say('想去海边');
  // Opening again shows the first topic without the greeting, although the other topic leads the
  // list. The greeting is asked for once in all.
  chat.opening.open();
  await pass(50);
  expect(bubbles()).toEqual(['我：今天天气不错', '嗯。']);
  expect(now().topic).toBe('今天天气不错');
  expect(now().topics.map(({ name }) => name)).toEqual(['想去海边', '今天天气不错']);
  expect(sent('GET /ai/opening?lang=zh')).toHaveLength(1);

  offers(LUNCH);
  await say('午饭30');
  // An open card must outlive the screen being opened again, or the user would lose what was
  // offered.
  chat.opening.open();
  await pass(50);
  expect(card()?.act?.state).toBe('pending');
  expect(dayStr(0)).toBe('2026-03-07');
});

test('at first the server hears what was said about the topic before', async () => {
  // Three exchanges give six turns. The one under 晚饭 must not show up in the question.
  for (const n of [1, 2, 3]) await appendChat(`问 ${n}`, `答 ${n}`, '旅行');
  await appendChat('别的', '嗯', '晚饭');
  await chat.topics.openTopic('旅行');
  await say('接着说');
  const [question] = vi.mocked(chatStream).mock.calls[0] ?? [];
  expect(question?.history.map(({ content }) => content)).toEqual([
    '问 1',
    '答 1',
    '问 2',
    '答 2',
    '问 3',
    '答 3',
  ]);
  // Only the first question takes the longer history from the log; afterwards the chat is back to
  // the last four turns, two exchanges.
  expect(now().history).toHaveLength(4);
});

test('what arrives after the user has turned to another topic goes to the log alone', async () => {
  let finish = (_result: StreamResult) => {};
  // Left open so that the answer can arrive after the change of topic.
  vi.mocked(chatStream).mockReturnValueOnce(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );
  await say('你好吗');
  chat.topics.newTopic();
  // The new topic is free at once, though the old answer is still on its way.
  expect(now().busy).toBe(false);
  finish({ mode: 'stream', full: '挺好。' });
  await pass(50);
  expect(bubbles()).toEqual([]);
  // The late answer is logged under the topic it was asked in, not under the new one.
  expect(await loadChatLog()).toMatchObject([{ q: '你好吗', a: '挺好。', topic: '你好吗' }]);
});
