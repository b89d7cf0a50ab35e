/*
 * Tests the family page against a fake server: the head line and rules, the notes that can be
 * answered, the end of a login, and the feature tags. The page tests render with the shared `host`
 * and replace single server answers where needed; the last test calls `featureTags` directly. User
 * 1 is logged in and is an ordinary member, not the owner.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { FamilyPage } from './FamilyPage';
import { featureTags } from './features';

// Hoisted by Vitest above the imports, so the page's modules are loaded with this replacement.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const person = (user_id: number, nickname: string, role = 'member') => ({
  user_id,
  nickname,
  username: `u${user_id}`,
  role,
  isSelf: user_id === 1,
  has_photo: false,
  photo_version: 0,
});
/**
 * Chosen to touch several rules at once: the user is no owner, and the third member has an empty
 * nickname.
 */
const family = {
  name: '海边的家',
  role: 'member',
  memberCount: 3,
  members: [person(2, '阿山', 'owner'), person(1, '小满'), person(3, '')],
  largeAmountThreshold: 1000,
  inviteCode: 'K2KZ',
  psyche: { on: 0 },
  features: {},
  featureEta: {},
};
/**
 * By default a confirmed note from user 2, passed on to nobody and not answered. Each test
 * overrides only what matters to it.
 */
const note = (id: number, more: object) => ({
  id,
  text: `第 ${id} 句`,
  status: 'confirmed',
  fromUserId: 2,
  toUserId: null,
  ackAt: null,
  createdAt: '2026-03-05 10:00',
  ...more,
});
const host = {
  onOpenSheet: vi.fn(),
  onOpenThreshold: vi.fn(),
  onOpenOwnNotes: vi.fn(),
  onUnauthorized: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

// The tests overwrite answers and count calls on `host`, so both are set up anew each time.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /family/me': { data: family },
    'GET /summary/today': { data: { daysTogether: { on: true, days: 37 } } },
    'GET /relay': { data: { items: [] } },
  });
});

const open = () => act(async () => render(<FamilyPage {...host} />));

test('the page tells who lives there, since when, and what the rules are', async () => {
  await open();
  // Waited for, because the day count is asked for only after the family has arrived.
  expect(await screen.findByText('3 口人 · 一起第 37 天')).toBeTruthy();
  // The member without a nickname is shown by username.
  expect(screen.getByText('u3')).toBeTruthy();
  expect(screen.getByText('单笔超过 ¥1,000.00，两个人都点过才入账')).toBeTruthy();
  // Changing the threshold is offered to the owner alone.
  expect(screen.queryByRole('button', { name: '改一下 ›' })).toBeNull();
  expect(screen.getByText('家里的留言')).toBeTruthy();
});

test('only a note that was passed on to the user can be answered', async () => {
  // One note per case: 1 is the user's own and still pending, 2 was passed on to the user, 3 is
  // already answered, and 4 has neither a receiver nor an answer.
  server.answers['GET /relay'] = {
    data: {
      items: [
        note(1, { fromUserId: 1, status: 'pending' }),
        note(2, { toUserId: 1 }),
        note(3, { ackAt: '2026-03-05 11:00' }),
        note(4, {}),
      ],
    },
  };
  server.answers['POST /relay/2/ack'] = { code: 500, msg: '忙不过来' };
  await open();
  expect(await screen.findByText('第 3 句')).toBeTruthy();
  // Note 4 is confirmed but not addressed to the user, so it is not shown, while note 3 is shown
  // for having been answered.
  expect(screen.queryByText('第 4 句')).toBeNull();
  fireEvent.click(screen.getByText('还没转出去 · 点这里去转'));
  expect(host.onOpenOwnNotes).toHaveBeenCalledOnce();
  const gotIt = () => screen.queryByRole('button', { name: '知道了' });
  // The first answer fails. The server's message must appear and the button must remain, since the
  // same button is pressed again below.
  await act(async () => void fireEvent.click(gotIt() as Element));
  expect(screen.getByText('忙不过来')).toBeTruthy();

  server.answers['POST /relay/2/ack'] = { data: { ackAt: '2026-03-05 12:00' } };
  // The reading of the notes is changed together with the answer to the press, so that a new read
  // also finds note 2 answered.
  server.answers['GET /relay'] = { data: { items: [note(2, { ackAt: '2026-03-05 12:00' })] } };
  await act(async () => void fireEvent.click(gotIt() as Element));
  expect(gotIt()).toBeNull();
  expect(screen.getByText('你回过了')).toBeTruthy();
});

// The later reads wait for the family's data, which never comes here, so a single call is all that
// may be recorded.
test('an ended login is told to the home, and nothing else is asked', async () => {
  server.answers['GET /family/me'] = { code: 401, msg: '登录已过期' };
  await open();
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
  expect(server.calls).toEqual([['GET /family/me']]);
});

// 'goals' stands in both lists, as it is on and also has days left. 'savings' is off and only
// comes soon; 'backup' has 0 days left and is in neither. 'multi_currency' is on but gets no tag.
// The open tags do not follow the order of the input.
test('what is open and what opens soon are told independently', () => {
  const features = { goals: true, savings: false, memories: true, multi_currency: true };
  const featureEta = {
    goals: { label: '攒钱目标', daysLeft: 2 },
    savings: { label: '存钱', daysLeft: 3 },
    backup: { label: '备份', daysLeft: 0 },
  };
  expect(featureTags({ features, featureEta })).toEqual({
    open: ['管家记忆', '攒钱目标'],
    soon: ['存钱 · 还有 3 天', '攒钱目标 · 还有 2 天'],
  });
});
