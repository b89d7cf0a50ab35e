/*
 * Drives the voice flow of a whole shell from touch to card, with the recorder module mocked and a
 * fake server answering. Each test builds its shell through start, moves a fake clock instead of
 * waiting, then reads the store state. Recorder defaults are set again before each test, so a test
 * only overrides what it is about.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import * as recorder from '../../platform/voiceRecord';
import { fakeServer } from '../../testServer';
import { listPendingSays } from '../../understand/pending';
import { createShell } from '../shell/createShell';

vi.mock('../../platform/formFile', () => ({ formFile: async () => new Blob(['voice']) }));
// Mocked without a factory, so its functions return undefined until beforeEach or a test gives
// them a value.
vi.mock('../../platform/voiceRecord');

const VOICE = 'POST /ai/parse-voice';
const LUNCH = { data: { text: '午饭三十', intent: 'record', record: { amount: 30 } } };
const CLIP = { path: 'clip', name: 'voice', type: 'audio/webm', duration: 2, size: 9000 };

beforeEach(async () => {
  // With shouldAdvanceTime the fake clock also follows real time, so awaited work that relies on a
  // timer still finishes.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  await keyValue.clear();
  await setToken('mine');
  vi.mocked(recorder.checkMicPermission).mockResolvedValue('granted');
  vi.mocked(recorder.getAmplitude).mockResolvedValue(1200);
  // mockReset also forgets earlier calls, which the tests that count startVoice and stopVoice
  // depend on.
  vi.mocked(recorder.startVoice).mockReset().mockResolvedValue();
  vi.mocked(recorder.stopVoice).mockReset().mockResolvedValue(CLIP);
  vi.mocked(recorder.keepVoice).mockResolvedValue('copy');
});
afterEach(() => {
  vi.useRealTimers();
});

function start(answers: Parameters<typeof fakeServer>[0] = {}) {
  const server = fakeServer(answers);
  const [shell] = createShell(vi.fn());
  const { talk } = shell;
  return {
    ...shell,
    ...server,
    now: shell.store.getState,
    // startHold isn't awaited at once, because the clock has to run while the touch is on. The
    // extra 1000 ms lets a wait that outlasts the touch run out, such as the 400 ms one after
    // hold(100), before begun is awaited.
    async hold(ms: number) {
      const begun = talk.startHold();
      await vi.advanceTimersByTimeAsync(ms);
      await talk.endHold();
      await vi.advanceTimersByTimeAsync(1000);
      await begun;
    },
  };
}

test('what is said while holding becomes a card and waits until that is answered', async () => {
  const { hold, now, talk } = start({ [VOICE]: LUNCH });
  // 600 ms is beyond the 150 ms wait for an allowed microphone and the 400 ms limit of a tap, so
  // letting go ends a recording.
  void talk.startHold();
  await vi.advanceTimersByTimeAsync(600);
  expect(now().listening).toBe(true);
  await talk.endHold();
  expect(now()).toMatchObject({ listening: false, shown: { result: LUNCH.data }, saysWaiting: 1 });

  // Where the browser listened along, its words go the way of a typed line.
  vi.mocked(recorder.stopVoice).mockResolvedValue({ ...CLIP, text: '打开预算' });
  // A clip with text goes to hearText before parseVoice is reached, so the answer for VOICE plays
  // no part here.
  await hold(800);
  expect(now()).toMatchObject({ openSheet: { key: 'budget' }, resultOpen: false });
});

test('a tap opens the typing field, also before the microphone is allowed', async () => {
  vi.mocked(recorder.checkMicPermission).mockResolvedValue('denied');
  const { hold, now, store, talk } = start();
  await hold(100);
  expect(now().dockOpen).toBe(true);
  expect(recorder.ensureMicPermission).not.toHaveBeenCalled();

  // With the dock open, the next startHold would only close it and return.
  store.setState({ dockOpen: false });
  vi.mocked(recorder.ensureMicPermission).mockResolvedValue('blocked');
  // Held past 400 ms, the touch does ask; 'blocked' then makes mayRecord return false, and
  // startVoice isn't reached.
  await hold(900);
  expect(now()).toMatchObject({ micNotice: 'blocked', dockOpen: false });
  expect(recorder.startVoice).not.toHaveBeenCalled();

  await talk.noticeMicrophone();
  expect(now().micNotice).toBe('blocked');
  vi.mocked(recorder.checkMicPermission).mockResolvedValue('granted');
  await talk.noticeMicrophone();
  expect(now().micNotice).toBeNull();
});

test('quick touches never leave a recording running', async () => {
  let started = () => {};
  // The first start hangs until started is called, which leaves room for a second touch in
  // between.
  vi.mocked(recorder.startVoice).mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        started = resolve;
      }),
  );
  const { talk, now } = start();
  void talk.startHold();
  await vi.advanceTimersByTimeAsync(200);
  talk.cancelHold();
  void talk.startHold();
  await vi.advanceTimersByTimeAsync(200);
  expect(recorder.startVoice).toHaveBeenCalledTimes(1);
  started();
  await vi.advanceTimersByTimeAsync(0);
  // The first cancelHold found no levels and stopped nothing, so this one call belongs to the late
  // start whose touch had gone. The second touch then records.
  expect(recorder.stopVoice).toHaveBeenCalledTimes(1);
  expect(now().listening).toBe(true);
  talk.cancelHold();
  expect(recorder.stopVoice).toHaveBeenCalledTimes(2);
});

test('silence after speech ends a recording; one that is too quiet goes nowhere', async () => {
  const { talk, now, calls } = start({ [VOICE]: LUNCH });
  void talk.startHold();
  // Loud for 1000 ms, then quiet for 1500 ms: watchLevels calls endHold by itself, with no release
  // in the test.
  vi.mocked(recorder.getAmplitude).mockResolvedValue(5000);
  await vi.advanceTimersByTimeAsync(1000);
  vi.mocked(recorder.getAmplitude).mockResolvedValue(10);
  await vi.advanceTimersByTimeAsync(1500);
  expect(now()).toMatchObject({ listening: false, shown: { result: LUNCH.data } });

  // Calls up to here include the first recording, so only later ones are searched.
  const sent = calls.length;
  vi.mocked(recorder.stopVoice).mockResolvedValue({ ...CLIP, duration: 0.5 });
  void talk.startHold();
  await vi.advanceTimersByTimeAsync(600);
  await talk.endHold();
  expect(now().statusLine).toBe('我没听清，再说一次？');
  expect(calls.slice(sent).filter(([call]) => call === VOICE)).toEqual([]);
});

test('a recording that could not be sent waits; one that nobody can listen to leads to typing', async () => {
  // The time of the recording comes back as said_at in the request, so the clock is pinned for the
  // key below to match.
  vi.setSystemTime(new Date('2026-12-17T10:00+08:00'));
  const { hold, now, talk, answers } = start();
  await hold(900);
  expect(now()).toMatchObject({ shotsWaiting: 1, statusLine: expect.stringContaining('先存住了') });
  // Filled in after start: the fake server looks at the same object when a call comes.
  answers[`${VOICE}?said_at=2026-12-17%2010%3A00`] = LUNCH;
  await talk.resumePending();
  expect(now()).toMatchObject({ shotsWaiting: 0, shown: { result: LUNCH.data } });
  expect(await listPendingSays()).toHaveLength(1);

  // Code 501 makes keep return before keepVoice, so nothing is stored and the dock opens instead.
  answers[VOICE] = { code: 501, msg: '现在还听不了，先打一句吧' };
  await hold(900);
  expect(now()).toMatchObject({
    shotsWaiting: 0,
    dockOpen: true,
    homeToast: { text: '现在还听不了，先打一句吧' },
  });
});
