/*
 * Drives a whole chat, built by createChat, through its voice methods and reads the outcome from
 * the store. The recorder, the speech toolkit and the answer stream are mocks, and a fake server
 * notes the requests that reach it. The setup before each test grants the microphone and lets
 * recording start, so a test changes just the step it is about. hears() decides what the stopped
 * recorder returns, speak() runs one full hold, and now() reads the state afresh after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../../../core/store/keyValue';
import { t } from '../../../i18n/i18n';
import { listensHere } from '../../../platform/speechToolkit';
import * as recorder from '../../../platform/voiceRecord';
import { fakeServer } from '../../../testServer';
import { setDirectRecordOn } from '../../directRecord';
import { chatStream } from '../../stream';
import type { Chat } from '../chat';
import { createChat } from '../createChat';

vi.mock('../../stream');
vi.mock('../../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../../../platform/voiceRecord');
vi.mock('../../../platform/speechToolkit', () => ({
  listensHere: vi.fn(),
  speechToolkit: () => null,
}));

const LUNCH = { type: 'expense', amount: 30, record_date: '2026-03-07' };
const typing = { onChangeText: vi.fn(), notifySent: vi.fn(), clearHint: vi.fn(), reset: vi.fn() };
let server: ReturnType<typeof fakeServer>;
let chat: Chat;
let end: () => void;

beforeEach(async () => {
  vi.clearAllMocks();
  await keyValue.clear();
  server = fakeServer({ 'POST /records': { data: { id: 7 } } });
  vi.mocked(listensHere).mockResolvedValue(true);
  vi.mocked(recorder.ensureMicPermission).mockResolvedValue('granted');
  // clearAllMocks forgets calls but keeps implementations, so mockReset has to drop the pending
  // promise or the rejection that another test has set.
  vi.mocked(recorder.startVoice).mockReset().mockResolvedValue();
  vi.mocked(recorder.stopVoice).mockReset();
  [chat, end] = createChat({ onChanged: vi.fn(), onProactiveOutcome: vi.fn() }, typing);
});
afterEach(() => end());

const now = () => chat.store.getState();
/**
 * Without an argument the result has no text field, so endHold turns to transcribeOnDevice with
 * the path.
 */
const hears = (text?: string) =>
  vi
    .mocked(recorder.stopVoice)
    .mockResolvedValue({ path: 'clip', name: 'v', type: 'a', ...(text && { text }) });
async function speak() {
  await chat.voice.startHold();
  expect(now().recording).toBe(true);
  await chat.voice.endHold();
}

test('what is said while holding goes to her, and is never stored without a tap', async () => {
  // Even with direct recording on, the card for the spoken line has to stay pending.
  await setDirectRecordOn(true);
  hears('记一笔 午饭30');
  const action = { kind: 'record', draft: LUNCH } as never;
  vi.mocked(chatStream).mockResolvedValue({ mode: 'action', action, say: '记上吗？' });
  await speak();
  // endHold hands the line over without awaiting the answer, so the second message may come after
  // speak() has returned.
  await vi.waitFor(() => expect(now().messages).toHaveLength(2));
  expect(now().messages).toMatchObject([{ text: '记一笔 午饭30' }, { act: { state: 'pending' } }]);
  expect(server.calls.filter(([call]) => /records|voice/.test(call))).toEqual([]);
  expect(recorder.startVoice).toHaveBeenCalledWith({ listenFor: 'zh-CN', onlyHere: true });
});

test('a recorder that starts after the finger has gone is stopped', async () => {
  // The promise runs its executor at once, so started is already the real resolve when the hold
  // begins.
  let started = () => {};
  vi.mocked(recorder.startVoice).mockReturnValue(
    new Promise((resolve) => {
      started = resolve;
    }),
  );
  // Stopping would yield these words, so the empty message list at the end shows that they were
  // dropped.
  hears('你好');
  const begun = chat.voice.startHold();
  // startHold first awaits two checks; lifting the finger before they are through would test
  // another path than a slow recorder.
  await vi.waitFor(() => expect(recorder.startVoice).toHaveBeenCalled());
  // recording is still false here, so endHold returns without stopping anything, and the single
  // stopVoice call must come from the hold that was starting.
  await chat.voice.endHold();
  started();
  await begun;
  expect(recorder.stopVoice).toHaveBeenCalledOnce();
  expect(now()).toMatchObject({ recording: false, messages: [] });
});

test('what keeps her from hearing is said', async () => {
  hears();
  await speak();
  expect(now().tip).toBe(t('chat.page.noSpeech'));
  vi.mocked(recorder.stopVoice).mockRejectedValue(new Error('gone'));
  await speak();
  expect(now().tip).toBe(t('chat.page.recFail'));

  vi.mocked(recorder.ensureMicPermission).mockResolvedValue('denied');
  await chat.voice.startHold();
  expect(now().tip).toBe(t('chat.page.micDenied'));
  // The microphone is still denied, yet the other tip appears, because startHold asks listensHere
  // first.
  vi.mocked(listensHere).mockResolvedValue(false);
  await chat.voice.startHold();
  expect(now().tip).toBe(t('home.talk.cannotListen'));
  // Just the two speak() calls reached the recorder; both refused holds returned before it.
  expect(recorder.startVoice).toHaveBeenCalledTimes(2);
});
