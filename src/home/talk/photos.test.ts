/*
 * Picks photos through a whole shell and checks the card, the status line and the number of photos
 * that wait. The picker, the stored copy and the server are faked. A test changes the server's
 * answer between two calls to take a photo through failure and retry.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { keepShotCopy, pickImage } from '../../platform/media';
import { fakeServer } from '../../testServer';
import { createShell } from '../shell/createShell';

vi.mock('../../platform/formFile', () => ({ formFile: async () => new Blob(['picture']) }));
vi.mock('../../platform/media');

const PARSE = 'POST /ai/parse-image';
const LOOK = 'POST /ai/look';
const BILL = { data: { text: '春风面馆', intent: 'record', record: { amount: 38.5 } } };
const NO_BILL = { data: { text: '', intent: 'unknown' } };

beforeEach(async () => {
  await keyValue.clear();
  await setToken('mine');
  const image = { path: 'photo', uri: 'photo', name: 'a.jpg', type: 'image/jpeg' };
  vi.mocked(pickImage).mockResolvedValue(image);
  // Set anew each time, since one test has it resolve to null.
  vi.mocked(keepShotCopy).mockResolvedValue('copy');
});

function start(answers: Parameters<typeof fakeServer>[0] = {}) {
  const server = fakeServer(answers);
  const [shell] = createShell(vi.fn());
  return { ...shell, ...server, now: shell.store.getState };
}

test('a photographed bill becomes a card; a picture of something else is told or owned up to', async () => {
  const { talk, now, answers } = start({ [PARSE]: BILL });
  await talk.doPick('camera');
  expect(now()).toMatchObject({ shown: { result: BILL.data }, thinking: null, shotsWaiting: 0 });

  // The intent 'unknown' is no bill, so show() asks for a look and tells the scene.
  answers[PARSE] = NO_BILL;
  answers[LOOK] = { data: { unclear: false, scene: '一只橘猫' } };
  await talk.doPick('gallery');
  expect(now().shown?.words).toBe('一只橘猫');
  answers[LOOK] = { data: { unclear: true, scene: '' } };
  await talk.doPick('gallery');
  expect(now()).toMatchObject({ shown: null, statusLine: expect.stringContaining('没认出金额') });

  // A 502 throws instead of answering: read() catches it and asks for the same look, and as a
  // scene comes back it doesn't get as far as keep().
  answers[PARSE] = { code: 502, msg: '这张图打不开，换一张试试' };
  answers[LOOK] = { data: { unclear: false, scene: '一只橘猫' } };
  await talk.doPick('gallery');
  expect(now()).toMatchObject({ shown: { words: '一只橘猫' }, shotsWaiting: 0 });
});

test('a photo that could not be sent waits until its answer shows', async () => {
  const { talk, now, answers } = start();
  await talk.doPick('camera');
  expect(now().statusLine).toMatch(/^现在没网.*先存住了/);
  expect(now().shotsWaiting).toBe(1);

  // resumeShot() removes the photo after show(), so a failed try leaves the count at 1.
  await talk.resumePending();
  expect(now()).toMatchObject({ shotsWaiting: 1, statusLine: expect.stringContaining('图还存着') });
  answers[PARSE] = BILL;
  await talk.resumePending();
  expect(now()).toMatchObject({ shotsWaiting: 0, shown: { result: BILL.data } });
});

test('a photo that is too big for the server is told so and doesn’t wait', async () => {
  const { talk, now, answers } = start();
  await talk.doPick('camera');
  expect(now().shotsWaiting).toBe(1);
  // resumeShot() removes the stored photo, while read() doesn't store the new one.
  answers[PARSE] = { code: 413, msg: '内容太大了' };
  const told = { statusLine: '内容太大了', shotsWaiting: 0 };
  await talk.resumePending();
  expect(now()).toMatchObject(told);
  await talk.doPick('camera');
  expect(now()).toMatchObject(told);
});

test('a photo that could not be kept is not said to be', async () => {
  // Without a copy keep() returns false, and read() gives the bare reason.
  vi.mocked(keepShotCopy).mockResolvedValue(null);
  const { talk, now } = start();
  await talk.doPick('camera');
  expect(now()).toMatchObject({ statusLine: '现在没网，等会儿再试', shotsWaiting: 0 });
});

test('a bill that was read after the user had turned to something else waits', async () => {
  let answer = (_: typeof BILL) => {};
  const { talk, now, calls } = start({
    [PARSE]: new Promise((resolve) => {
      answer = resolve;
    }),
  });
  const picked = talk.doPick('camera');
  // The typed line has to come once the request is out, so that the signal is aborted while the
  // photo is being read.
  await vi.waitFor(() => expect(calls.map(([call]) => call)).toContain(PARSE));
  await talk.sayText('午饭 30');
  const { shown } = now();
  answer(BILL);
  await picked;
  expect(now().shown).toBe(shown);
  // The sentence waits for its card to be confirmed; the late bill was stored by read().
  expect(now()).toMatchObject({ saysWaiting: 1, shotsWaiting: 1 });

  // Sentences come first, then the photos.
  await talk.resumePending();
  expect(now().shown?.result.text).toBe('午饭 30');
  // The resolved promise still answers PARSE, so the photo can be read a second time.
  await talk.resumePending();
  expect(now().shown?.result.text).toBe('春风面馆');
});
