/*
 * Runs the inbox sheet against a fake server through its two main paths: a sentence is turned into
 * a task, and one that was let go is kept again. Both tests start from a pending list with a
 * single sentence and check what is on the screen as well as what was sent.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { InboxSheet } from './InboxSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const item = {
  id: 5,
  status: 'needs_confirm',
  created_at: '2026-11-02 09:00:00',
  raw_text: '下周三带我妈复查',
  user_name: '小满',
};
const counts = { pending: 1, done: 0, cancelled: 1 };
const members = [
  { user_id: 1, nickname: '小满', isSelf: true },
  { user_id: 2, nickname: '阿山', isSelf: false },
];
/**
 * Shared by both tests, so its recorded calls are cleared before each of them.
 */
const host = { onClose: vi.fn(), onChanged: vi.fn(), onOpenSheet: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /family/me': { data: { members } },
    'GET /inbox?status=pending': { data: { items: [item], counts } },
    'GET /inbox/5': { data: { item, events: [] } },
  });
});

const open = () => act(async () => void render(<InboxSheet visible {...host} />));
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('a sentence becomes a thing to do with what the user says of it', async () => {
  await open();
  await press('下周三带我妈复查');
  const title = screen.getByLabelText('这件事叫什么');
  expect(title).toHaveProperty('value', '下周三带我妈复查');
  // The user is among the members but must not be offered under their own nickname.
  expect(screen.queryByRole('button', { name: '小满' })).toBeNull();
  fireEvent.change(title, { target: { value: ' 带妈妈复查 ' } });
  await press('阿山');
  server.answers['POST /inbox/5/confirm'] = { data: null };
  // Set before the press, so that reading the sentence again after the confirmation finds it done
  // and the way to the tasks appears.
  server.answers['GET /inbox/5'] = { data: { item: { ...item, status: 'done' }, events: [] } };
  await press('转成事卡');
  // The spaces around the typed title are gone, and the chosen member has become user id 2.
  expect(server.calls).toContainEqual([
    'POST /inbox/5/confirm',
    { title: '带妈妈复查', assignee_user_id: 2 },
  ]);
  await press('去「家里的事」');
  expect(host.onOpenSheet).toHaveBeenCalledWith('cases');
});

test('what was let go can be kept again, and no list shows under the name of another', async () => {
  await open();
  const gone = { ...item, id: 6, status: 'cancelled', raw_text: '修水龙头' };
  let answer: (reply: object) => void = () => {};
  // A promise that stays open until answer is called, which holds the sheet between two tabs long
  // enough to look at it.
  server.answers['GET /inbox?status=cancelled'] = new Promise<never>((resolve) => {
    answer = resolve as typeof answer;
  });
  await press('放下了 1');
  // The pending sentence must be gone while the other tab's list is still on its way.
  expect(screen.queryByText('下周三带我妈复查')).toBeNull();
  await act(async () => answer({ data: { items: [gone], counts } }));
  server.answers['GET /inbox/6'] = { data: { item: gone, events: [] } };
  await press('修水龙头');
  await press('重新记一条');
  expect(screen.getByRole('textbox')).toHaveProperty('value', '修水龙头');
  server.answers['POST /inbox'] = { data: null };
  await press('放进收件箱');
  expect(server.calls).toContainEqual(['POST /inbox', { text: '修水龙头' }]);
  // Saving has led back to the pending list, although the sentence was opened from another tab.
  expect(screen.getByText('下周三带我妈复查')).toBeTruthy();
});
