/*
 * Runs the relay sheet against a fake server, as the user with id 1. A test sets the answers,
 * presses buttons by their spoken names, and checks what is on the page and which requests were
 * sent. Answers can be replaced between presses, which is how a note moves from draft to delivered
 * or from waiting to acknowledged.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { writtenAt } from './noteText';
import { RelaySheet } from './RelaySheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const person = (user_id: number, nickname: string) => ({
  user_id,
  nickname,
  isSelf: user_id === 1,
  has_photo: false,
});
/**
 * The user stands second and the last member has no nickname, so neither the order nor a name can
 * be taken for granted.
 */
const members = [person(2, '阿山'), person(1, '小满'), person(3, '')];
/**
 * By default a delivered note from member 2 to everybody that nobody has acknowledged; more
 * overrides single fields.
 */
const note = (id: number, more: object) => ({
  id,
  text: `第 ${id} 句`,
  status: 'confirmed',
  fromUserId: 2,
  toUserId: null,
  ackAt: null,
  createdAt: '2020-03-05 10:00:00',
  ...more,
});
const acked = { ackAt: '2020-03-05 11:00:00' };
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The host functions are shared by the tests, so their counts must start at zero for
  // toHaveBeenCalledOnce to hold.
  vi.clearAllMocks();
  server = fakeServer({
    'GET /family/me': { data: { memberCount: 3, members } },
    'GET /relay': { data: { items: [] } },
  });
});

const open = () => act(async () => void render(<RelaySheet visible {...host} />));
/**
 * The async act lets the requests that a click starts settle before the next check. A button on a
 * note is spoken with the note's text after its label, hence the patterns that match only the
 * start.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
/**
 * Gives the notes in page order, so that a test can compare their sequence.
 */
const texts = () => screen.getAllByText(/^第 \d 句$/).map(({ textContent }) => textContent);

test('what waits for the user stands first, and goes once it is acknowledged', async () => {
  // Note 2 is for member 3 and drops out, which leaves three for the user. Only note 3 still
  // waits, so it moves ahead of 4 and 1, which keep their order.
  const items = [
    note(4, acked),
    note(3, { toUserId: 1 }),
    note(2, { toUserId: 3 }),
    note(1, acked),
  ];
  server.answers['GET /relay'] = { data: { items } };
  await open();
  expect(screen.getByText('家里传话 · 1 条给你的')).toBeTruthy();
  expect(screen.getByText('给我的 3')).toBeTruthy();
  expect(texts()).toEqual(['第 3 句', '第 4 句', '第 1 句']);

  server.answers['POST /relay/3/ack'] = { data: acked };
  // Set before the press, so that a read following the write already finds the note acknowledged.
  server.answers['GET /relay'] = { data: { items: [note(3, { toUserId: 1, ...acked })] } };
  await press(/^知道了/);
  expect(screen.getByText('家里传话 · 0 条给你的')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^知道了/ })).toBeNull();
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a note is a draft until its author delivers it', async () => {
  await open();
  await press('留一句话');
  fireEvent.change(screen.getByRole('textbox'), { target: { value: ' 带把伞 ' } });
  await press('只给 阿山');
  // The first save is refused. The form must stay open with the text as typed, spaces included, so
  // that the user can try again.
  server.answers['POST /relay'] = { code: 400, msg: '家里没有这个人' };
  await press('记下');
  expect(screen.getByRole('textbox')).toHaveProperty('value', ' 带把伞 ');
  server.answers['POST /relay'] = { data: null };
  const mine = { fromUserId: 1, toUserId: 2 };
  server.answers['GET /relay'] = { data: { items: [note(1, { ...mine, status: 'pending' })] } };
  await press('记下');
  // The spaces at the ends are gone in the request, and the chosen chip has become the member's
  // id.
  expect(server.calls).toContainEqual(['POST /relay', { text: '带把伞', toUserId: 2 }]);
  expect(screen.getByText('· 2020-03-05 10:00')).toBeTruthy();

  server.answers['PUT /relay/1'] = { data: null };
  server.answers['GET /relay'] = { data: { items: [note(1, mine)] } };
  // Delivering changes the status from pending to confirmed, and with it the button for sending
  // goes away.
  await press(/^转出/);
  expect(server.calls).toContainEqual(['PUT /relay/1', { status: 'confirmed' }]);
  expect(screen.getByText('已转出 · 等 TA 看')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^转出/ })).toBeNull();
});

test('who lives alone reads whom to invite, and has nobody to write to', async () => {
  // With a single member the sheet explains whom to invite and leaves out the button for writing.
  server.answers['GET /family/me'] = { data: { memberCount: 1, members: [person(1, '小满')] } };
  await open();
  expect(screen.getByText(/^家里现在只有你一个人/)).toBeTruthy();
  expect(screen.queryByRole('button', { name: '留一句话' })).toBeNull();
});

test.each([
  [`${dayStr(0)} 09:05:10`, '今天 09:05'],
  [`${dayStr(1)}T09:05`, '昨天 09:05'],
  ['2020-03-05 09:05', '2020-03-05 09:05'],
  ['xxxx-03-05 nine', '03-05 nine'],
])('of %s a note says %s', (createdAt, text) => {
  // A 'T' does as well as a space between day and time, and seconds are cut. Today and yesterday
  // get a word, an older day stays in full, and a day that can't be read just loses its first five
  // characters.
  expect(writtenAt(createdAt)).toBe(text);
});
