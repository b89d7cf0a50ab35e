/*
 * Drives the whole chat screen the way a user does, by typing, pressing buttons and reading the
 * text that appears. The stream is mocked, so a test first sets how the next reply arrives, and a
 * fake server answers and records the other requests. Stored chats are written through the real
 * log before the screen opens. Results are checked on the screen, in the server's calls or in the
 * host's callbacks.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { appendChat } from '../log/chatLog';
import { chatStream } from '../stream';
import { ChatScreen } from './ChatScreen';

vi.mock('../stream');
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * One set of callbacks serves all the tests, so their recorded calls have to be cleared before
 * each one. Keeping the same functions also means that a rerender changes nothing but what the
 * test passes anew.
 */
const host = {
  onClose: vi.fn(),
  onChanged: vi.fn(),
  onProactiveOutcome: vi.fn(),
  onOpenSource: vi.fn(),
  onNavigate: vi.fn(),
  onSayAtHome: vi.fn(),
  onUnauthorized: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  vi.clearAllMocks();
  await keyValue.clear();
  // Begins with no answers; a test adds its own under the method and path before the request is
  // made.
  server = fakeServer({});
});

/**
 * The async act also lets promises started by the effects settle before the test goes on.
 */
const open = () => act(async () => void render(<ChatScreen visible {...host} />));
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
async function say(line: string) {
  fireEvent.change(screen.getByPlaceholderText('想说点什么？'), { target: { value: line } });
  await press('发送');
}

test('an answer can be judged once, and the page that was asked for is one press away', async () => {
  vi.mocked(chatStream).mockResolvedValue({ mode: 'stream', full: '在这儿。' });
  server.answers['POST /ai/chat/sat'] = { data: null };
  await open();
  await say('看看账单');
  // Shown, and told aloud.
  expect(await screen.findAllByText('在这儿。')).toHaveLength(2);
  await press('有用');
  // After one vote the other button is locked, which is what keeps an answer from being judged
  // twice.
  expect(screen.getByRole('button', { name: '没用' })).toHaveProperty('disabled', true);
  expect(server.calls).toContainEqual(['POST /ai/chat/sat', { vote: 'up' }]);
  await press('进去看 ›');
  expect(host.onNavigate).toHaveBeenCalledWith(expect.objectContaining({ key: 'tab:records' }));

  // Of most pages there is nothing to tell.
  await say('open her and me');
  expect(await screen.findByText('她与我')).toBeTruthy();
  expect(screen.queryByText(/正在数|没拉到/)).toBeNull();
});

test('what the home page has a card for goes there without being typed again', async () => {
  // The json mode carries no text, so the reply is taken from the plain POST route set up below.
  vi.mocked(chatStream).mockResolvedValue({ mode: 'json' });
  server.answers['POST /ai/chat'] = { data: { reply: '首页有张卡。', at_home: true } };
  await open();
  await say('看牙改到周六');
  await screen.findAllByText('首页有张卡。');
  await press('带着这句话去 ›');
  expect(host.onSayAtHome).toHaveBeenCalledWith('看牙改到周六');
});

// The draft comes without a city. Editing adds it, and the press on 4 then sends the names and the
// stars in one PATCH, with the user's own sentence as the quote.
test('a shop gets its stars and its city on the card', async () => {
  const draft = {
    record_id: 7,
    stage: 'rating',
    shop_name: '外婆家',
    shop_city: null,
    rating: null,
  };
  const action = { kind: 'taste', say: '几颗星？', draft };
  vi.mocked(chatStream).mockResolvedValue({ mode: 'action', action, say: '几颗星？' });
  server.answers['PATCH /records/7/taste'] = { data: null };
  await open();
  await say('酸菜鱼很香');
  await press('改');
  fireEvent.change(screen.getByPlaceholderText('城市，比如 杭州'), { target: { value: '杭州' } });
  await press('好');
  await press('4');
  expect(server.calls).toContainEqual([
    'PATCH /records/7/taste',
    { shop_name: '外婆家', shop_city: '杭州', taste_rating: 4, quote: '酸菜鱼很香' },
  ]);
  expect(screen.getByText('已记：杭州 「外婆家」★★★★')).toBeTruthy();
});

test('a topic is taken up again, and two become one', async () => {
  await appendChat('去哪玩', '海边？', '旅行');
  await appendChat('吃什么', '面。', '晚饭');
  await open();
  await press('话题');
  await press('晚饭');
  expect(await screen.findByText('面。')).toBeTruthy();
  expect(screen.queryByText('海边？')).toBeNull();

  await press('话题');
  // Either topic may stand first in the list. The pattern below therefore accepts both names,
  // since the form offers just the topic that is not being renamed. One exchange in each gives the
  // count of 2 after the merge.
  const [rename] = screen.getAllByRole('button', { name: '改名' });
  await act(async () => void fireEvent.click(rename ?? document.body));
  await press(/^(旅行|晚饭)$/);
  expect((await screen.findAllByText(/^并进/)).length).toBeGreaterThan(0);
  expect(await screen.findByText(/^2 条/)).toBeTruthy();
});

test('the chat opens on the talk, whatever lay over it when another page took its place', async () => {
  await appendChat('吃什么', '面。', '晚饭');
  const { rerender } = render(<ChatScreen visible {...host} />);
  // Hides and shows the same mounted screen, so state left over from before would still be there.
  const show = (visible: boolean) =>
    act(async () => rerender(<ChatScreen visible={visible} {...host} />));
  for (const [button, words] of [
    ['聊天日历', '过去的对话只能看，不能接着发。'],
    ['话题', '改名'],
  ] as const) {
    await press(button);
    expect(await screen.findByText(words)).toBeTruthy();
    await show(false);
    await show(true);
    await vi.waitFor(() => expect(screen.queryByText(words)).toBeNull());
  }
});

test('a pause in typing is answered with a soft line, only for who allowed it', async () => {
  // Time is faked to skip the pause of 8 seconds, yet it keeps moving with the real clock so that
  // the waiting queries can still finish.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const type = (line: string) =>
    fireEvent.change(screen.getByPlaceholderText('想说点什么？'), { target: { value: line } });
  const pause = () => act(() => vi.advanceTimersByTimeAsync(8_000));
  try {
    // The round with 1 comes last because the steps after the loop go on with its screen, where
    // the hint is allowed.
    for (const typing_sense of [0, 1]) {
      cleanup();
      server.answers['GET /typing/state'] = { data: { typing_sense } };
      await open();
      type('今天');
      await pause();
      expect(screen.queryByText('我在呢，慢慢想') !== null).toBe(typing_sense === 1);
    }
    // More typing takes the hint away at once; the next pause brings another line, which a press
    // dismisses.
    type('今天吃');
    expect(screen.queryByText('我在呢，慢慢想')).toBeNull();
    await pause();
    await press(/^不着急，我等着/);
    expect(screen.queryByText('不着急，我等着')).toBeNull();
  } finally {
    // Runs even when an expectation fails, so the faked clock does not reach other tests.
    vi.useRealTimers();
  }
});
