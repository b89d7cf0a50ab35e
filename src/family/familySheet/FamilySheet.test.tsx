/*
 * Runs the whole family sheet against a fake server. The tests set the answers by method and path,
 * press buttons by their visible labels, and check both the texts on screen and the bodies that
 * were sent. The server is made anew for each test, while the host callbacks are shared mocks
 * whose calls are cleared in between. The helpers wrap rendering and presses in an async act, so
 * that reads and writes can settle before the next check.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { markOffline, markOnline } from '../../core/net/connection';
import { fakeServer } from '../../testServer';
import { FamilySheet } from './FamilySheet';

// The tests run with no envelopeCrypto at all, in place of the one from the platform.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Id 1 stands for the user, so isSelf holds for that person alone.
 */
const person = (user_id: number, nickname: string, role: string) => ({
  user_id,
  nickname,
  username: '',
  role,
  isSelf: user_id === 1,
  has_photo: false,
  photo_version: 0,
});
/**
 * The user is the owner in a family of two. Tests that need another household spread this object
 * and override fields, so it stays unchanged for the others.
 */
const family = {
  name: '海边的家',
  role: 'owner',
  memberCount: 2,
  members: [person(1, '小满', 'owner'), person(2, '阿山', 'member')],
  largeAmountThreshold: 500,
  inviteCode: 'K2KZ',
  psyche: { on: 0 },
  features: {},
  featureEta: {},
};
const host = {
  onClose: vi.fn(),
  onChanged: vi.fn(),
  onUnauthorized: vi.fn(),
  onPemmo: vi.fn(),
  onLoggedOut: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The mocks in host outlive a test, so without this toHaveBeenCalledOnce would count calls from
  // earlier ones.
  vi.clearAllMocks();
  // The connection state is shared too, and one test leaves it offline.
  markOnline();
  // The household is put together from two answers: the quiet hours come from the summary, not
  // from the family.
  server = fakeServer({
    'GET /family/me': { data: family },
    'GET /summary/today': { data: { family: { quiet_start: '22:00', quiet_end: '08:00' } } },
  });
});

const open = (initialCode?: string) =>
  act(async () => render(<FamilySheet visible {...host} initialCode={initialCode} />));
/**
 * getByRole throws unless exactly one button fits, so each press also checks that the button is
 * there and unambiguous.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));
/**
 * The index counts all text fields on screen. In the form for quiet hours, 0 is the start and 1
 * the end.
 */
const type = (index: number, value: string) =>
  fireEvent.change(screen.getAllByRole('textbox')[index] as Element, { target: { value } });
/**
 * The bodies in the order of the calls; an empty list shows that no such request went out.
 */
const sent = (call: string) =>
  server.calls.filter(([name]) => name === call).map(([, body]) => body);

test('the owner changes the rules, within what they can be', async () => {
  server.answers['PUT /family/threshold'] = { data: null };
  server.answers['PATCH /family/settings'] = { data: null };
  await open();
  await press('家里的规则');
  await press('大额商量阈值');
  type(0, '-3');
  await press('保存');
  expect(screen.getByText('阈值要填一个不小于 0 的数。')).toBeTruthy();
  // A field with only a space counts as blank, which turns the threshold off and sends null.
  type(0, ' ');
  await press('保存');
  expect(await screen.findByText('大额商量阈值关掉了。')).toBeTruthy();
  expect(sent('PUT /family/threshold')).toEqual([{ large_amount_threshold: null }]);

  await press('静默时段');
  // 24:00 is refused as an end.
  type(1, '24:00');
  await press('保存');
  expect(screen.getByText(/静默时段要写成/)).toBeTruthy();
  type(1, '７：30');
  await press('保存');
  // Neither of the two refused times has reached the server.
  expect(sent('PATCH /family/settings')).toEqual([]);
  // The full-width colon is accepted and goes out as a plain one. The start wasn't touched, yet it
  // is sent along as 22:00.
  type(1, '07：30');
  await press('保存');
  expect(sent('PATCH /family/settings')).toEqual([{ quiet_start: '22:00', quiet_end: '07:30' }]);
});

test('Enter saves a name, as the button does', async () => {
  server.answers['PATCH /family/settings'] = { data: null };
  await open();
  await press('改名');
  type(0, '山里的家');
  const enter = () => fireEvent.keyDown(screen.getByRole('textbox'), { key: 'Enter' });
  await act(async () => void enter());
  expect(sent('PATCH /family/settings')).toEqual([{ name: '山里的家' }]);
});

test('a member sees the rules and can’t change them', async () => {
  server.answers['GET /family/me'] = { data: { ...family, role: 'member' } };
  await open();
  expect(screen.queryByRole('button', { name: '改名' })).toBeNull();
  await press('家里的规则');
  // The amount is still there to read, but the row is no button for a member.
  expect(screen.getByText('¥500.00')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '大额商量阈值' })).toBeNull();
});

test('who came by an invite link is asked before everything moves', async () => {
  // The user lives alone here, which selects the question about two ledgers becoming one.
  server.answers['GET /family/me'] = {
    data: { ...family, memberCount: 1, members: family.members.slice(0, 1) },
  };
  server.answers['POST /family/join'] = { code: 400, msg: '邀请码不对，请再核对一下' };
  await open('ABCD');
  await press('加入');
  // The first press only opens the question; nothing is sent before it is confirmed.
  expect(sent('POST /family/join')).toEqual([]);
  expect(screen.getByText(/两本账并成一本/)).toBeTruthy();
  // Two buttons have this name now: the one in the sheet comes first, the one in the question
  // second.
  const [, confirm] = screen.getAllByRole('button', { name: '加入' });
  await act(async () => void fireEvent.click(confirm as Element));
  expect(screen.getByText('邀请码不对，请再核对一下')).toBeTruthy();
  // The question stayed open after the refusal, so the same button is used again. The new
  // household must be in place before that press, because the sheet shows it after the move.
  server.answers['POST /family/join'] = { data: null };
  server.answers['GET /family/me'] = { data: family };
  await act(async () => void fireEvent.click(confirm as Element));
  expect(await screen.findByText('阿山')).toBeTruthy();
  expect(sent('POST /family/join')).toEqual([{ invite_code: 'ABCD' }, { invite_code: 'ABCD' }]);
  expect(host.onPemmo).toHaveBeenCalledWith('family_joined');
  // After the move the field for the code is empty again.
  expect(screen.queryByDisplayValue('ABCD')).toBeNull();
});

test('another password is checked, and ends the login', async () => {
  server.answers['POST /auth/change-password'] = { data: null };
  await open();
  await press('危险操作');
  await press(/^改口令/);
  const fill = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
  fill('现在的口令', 'green tea');
  await press('改好');
  expect(screen.getByText('三个都要填。')).toBeTruthy();
  // The checks run one after another. 'short' has five characters and also differs from 'shore',
  // but only the length is told; the difference is told once the new password is long enough.
  fill('新口令（至少 6 位）', 'short');
  fill('新口令再填一次', 'shore');
  await press('改好');
  expect(screen.getByText('新口令至少 6 位。')).toBeTruthy();
  fill('新口令（至少 6 位）', 'black tea');
  await press('改好');
  expect(screen.getByText('两次填的新口令不一样。')).toBeTruthy();
  fill('新口令再填一次', 'black tea');
  // Here no answer arrives, so the outcome is unknown: the text says the new password may already
  // hold, and the login isn't ended.
  server.answers['POST /auth/change-password'] = 'lost';
  await press('改好');
  expect(screen.getByText(/^没等到回音，新口令可能已经生效了。/)).toBeTruthy();
  expect(host.onUnauthorized).not.toHaveBeenCalled();
  server.answers['POST /auth/change-password'] = { data: null };
  // The connection is marked as online again before the second try.
  act(markOnline);
  await press('改好');
  const asked = { old_password: 'green tea', new_password: 'black tea' };
  expect(sent('POST /auth/change-password')).toEqual([asked, asked]);
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
});

test('without a connection nothing is changed', async () => {
  await open();
  // The sheet is read first and goes offline afterwards, so the button is there but opens no form.
  act(markOffline);
  await press('改名');
  expect(screen.queryByRole('textbox')).toBeNull();
  expect(screen.getByText('离线不能改')).toBeTruthy();
});

test('the danger zone leads to deleting the account, and closing that leads back', async () => {
  await open();
  await press('危险操作');
  await press(/^注销账号/);
  // getByText throws when the text is missing, so it serves as the check without an expect.
  screen.getByText(/^你是户主：注销会销毁整个家/);
  await press('返回');
  screen.getByText('海边的家');
});
