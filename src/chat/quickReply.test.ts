/*
 * Runs quickReply against a fake server and checks which answer wins, how long a late one is held
 * back and what the log keeps.
 */
import { expect, test, vi } from 'vitest';
import { fakeServer } from '../testServer';
import { loadChatLog } from './log/chatLog';
import { quickReply } from './quickReply';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

test('her answer follows the phone’s own, which stands where there is none; both are kept', async () => {
  const server = fakeServer({});
  expect(await quickReply('你好', '在。')).toBe('在。');
  server.answers['POST /ai/chat'] = { data: { reply: ' 歇会儿。 ' } };
  const asked = performance.now();
  expect(await quickReply('好累', '嗯。')).toBe('歇会儿。');
  // The phone's own line stays readable for 900 ms; the lower bound of 850 leaves room for inexact
  // timers.
  expect(performance.now() - asked).toBeGreaterThan(850);
  // The two turns are the first question and its answer, which was logged although it came from
  // the phone.
  expect(server.calls.at(-1)).toMatchObject(['POST /ai/chat', { history: { length: 2 } }]);
  expect((await loadChatLog()).map(({ q, a }) => q + a)).toEqual(['好累歇会儿。', '你好在。']);
});

test('what she offers to do is left to the chat, where it can be agreed with', async () => {
  const data = { reply: '说的是哪家？', action: { kind: 'taste' } };
  fakeServer({ 'POST /ai/chat': { data } });
  expect(await quickReply('这家真好吃', '听着就香。')).toBe('听着就香。');
});
