/*
 * Tests the feedback sheet against a fake server, with drafts kept in the app's own key-value
 * store, which is emptied before each test. The first test follows a text through a failed send, a
 * change of user and a send that works. The second closes and reopens the sheet while a send is
 * still on its way. The third checks that a suggested text never replaces one that was written.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { saveUid } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { FeedbackSheet } from './FeedbackSheet';

const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };
beforeEach(() => keyValue.clear());

/**
 * The async act gives the history and the stored draft time to arrive before the test looks at the
 * field.
 */
const open = () => act(async () => render(<FeedbackSheet visible {...host} />));
const press = (name: string) => act(async () => void fireEvent.click(screen.getByText(name)));
const field = () => screen.getByPlaceholderText<HTMLTextAreaElement>('说说看…（不超过 500 字）');

test('a text waits for its user until it is sent, and the answers stand below', async () => {
  await saveUid(1);
  // All three entries have the same text, so counting that text tells how many of them are drawn:
  // two at first, three once the list is expanded.
  const item = { created_at: '2026-12-14 10:00:00', content: '字太小' };
  const server = fakeServer({
    'GET /feedback/mine': {
      data: [
        { id: 3, ...item, reply: '改好了', replied_at: '2026-12-15 09:00:00' },
        { id: 2, ...item },
        { id: 1, ...item },
      ],
    },
    'POST /feedback': { code: 500, msg: '没收到' },
  });
  const first = await open();
  expect(screen.getByText('官方回复 · 12-15')).toBeTruthy();
  expect(screen.getAllByText('字太小')).toHaveLength(2);
  await press('展开全部（3）');
  expect(screen.getAllByText('字太小')).toHaveLength(3);

  await press('发送');
  expect(screen.getByText('反馈内容不能为空')).toBeTruthy();
  fireEvent.change(field(), { target: { value: ' 首页太慢 ' } });
  await press('发送');
  expect(screen.getByText('没收到')).toBeTruthy();
  // The text was refused and the sheet is gone, so from here on only the stored draft can bring it
  // back.
  await act(async () => first.unmount());

  // Drafts are kept per user: user 2 finds an empty field although the text of user 1 is still on
  // the phone.
  await saveUid(2);
  const others = await open();
  expect(field().value).toBe('');
  await act(async () => others.unmount());

  await saveUid(1);
  await open();
  expect(field().value).toBe(' 首页太慢 ');
  server.answers['POST /feedback'] = { data: { id: 4 } };
  await press('发送');
  // Sent without the blanks around it, while the field and the draft keep them as typed.
  expect(server.calls).toContainEqual(['POST /feedback', { content: '首页太慢' }]);
  expect(screen.getByText('收到了，谢谢。处理完会在这里回你。')).toBeTruthy();
  // The draft is gone from the store, and not just kept there as an empty text.
  expect([field().value, await keyValue.getItem('tbk.fb.draft.1')]).toEqual(['', null]);
});

test('a text that is being sent when the sheet closes is sent once', async () => {
  // Replaced by the resolve function of the promise below, so that the test decides when the
  // answer arrives.
  let arrive = (_: { data: unknown }) => {};
  const server = fakeServer({
    'GET /feedback/mine': { data: [] },
    'POST /feedback': new Promise((resolve) => {
      arrive = resolve;
    }),
  });
  const { rerender } = await open();
  const show = (visible: boolean) =>
    act(async () => rerender(<FeedbackSheet visible={visible} {...host} />));
  fireEvent.change(field(), { target: { value: '首页太慢' } });
  await press('发送');
  await show(false);
  await show(true);
  // The reopened sheet still shows the send as running. This press must not start another, which
  // the count of calls below proves.
  await press('发送中…');
  await act(async () => arrive({ data: { id: 1 } }));
  expect(screen.getByText('收到了，谢谢。处理完会在这里回你。')).toBeTruthy();
  expect(field().value).toBe('');
  expect(server.calls.filter(([call]) => call === 'POST /feedback')).toHaveLength(1);
  await show(false);
  await show(true);
  expect(screen.queryByText('收到了，谢谢。处理完会在这里回你。')).toBeNull();
});

test('what is suggested stands in the field unless something was written there', async () => {
  await saveUid(1);
  fakeServer({ 'GET /feedback/mine': { data: [] } });
  const { rerender } = await open();
  // The suggestion also decides whether the sheet is open: calling this without one closes it.
  const show = (prefill?: string) =>
    act(async () =>
      rerender(<FeedbackSheet visible={prefill !== undefined} {...host} prefill={prefill} />),
    );
  await show('想要更大的字');
  expect(field().value).toBe('想要更大的字');
  fireEvent.change(field(), { target: { value: '首页太慢' } });
  await show();
  await show('想要更大的字');
  expect(field().value).toBe('首页太慢');
});
