/*
 * Drives the memory sheet through clicks against a fake server and checks the texts and switches
 * that the user meets. Each test opens the sheet with `open`, changes `server.answers` to steer
 * what comes next, and presses controls by their spoken names. The last test calls the text
 * helpers directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { markOffline, markOnline } from '../../core/net/connection';
import { fakeServer } from '../../testServer';
import { kindText, sureText } from './cardTexts';
import { PemmoMemorySheet } from './PemmoMemorySheet';

// Vitest lifts this call above the imports, so the sheet's modules already load with the replaced
// one.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const card = (id: number, title: string, mine: boolean) => ({
  ...{ id, title, mine, kind: 'event', day: '2026-03-05 10:00:00', confidence: 90 },
  fragments: [],
});
const fridge = card(1, '冰箱', false);
const dentist = card(2, '看牙', true);
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

/**
 * Answers both the full list and the user's own. The counts cover the whole set in either answer:
 * with the fridge and the dentist, `whose=mine` brings one card but still a total of 2.
 */
function remember(...cards: { mine: boolean }[]) {
  const own = cards.filter(({ mine }) => mine);
  const counts = { total: cards.length, mine: own.length };
  server.answers['GET /memory/cards?page=1&pageSize=100'] = { data: { cards, ...counts } };
  server.answers['GET /memory/cards?page=1&pageSize=100&whose=mine'] = {
    data: { cards: own, ...counts },
  };
}

// Every test starts online, with remembering switched on and two cards, one of them the user's
// own.
beforeEach(() => {
  markOnline();
  vi.clearAllMocks();
  server = fakeServer({ 'GET /summary/today': { data: { me: { memory_optin: 1 } } } });
  remember(fridge, dentist);
});

/**
 * The async `act` lets the promises that a click sets off settle before the next expectation.
 */
const press = (name: string | RegExp, role = 'button') =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));
const open = () => act(async () => render(<PemmoMemorySheet visible {...host} />));

test('a card is forgotten after a question, which tells a refusal; all of one’s own go at once', async () => {
  await open();
  expect(screen.getByText('2 条 · 1 条只属于我')).toBeTruthy();
  // The refusal has to leave the question open, since the same confirming button is pressed again
  // below.
  server.answers['DELETE /memory/cards/1'] = { code: 403, msg: '只有户主删得掉' };
  await press('删掉，冰箱');
  await press('确定删');
  expect(screen.getByText('只有户主删得掉')).toBeTruthy();
  server.answers['DELETE /memory/cards/1'] = { data: null };
  // The server's list shrinks before the confirming press, so a list read afresh would also lack
  // the card.
  remember(dentist);
  await press('确定删');
  expect(await screen.findByText('删掉了。')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '删掉，冰箱' })).toBeNull();

  server.answers['POST /memory/forget-all'] = { data: { deleted: 1 } };
  await press('忘掉关于我的一切');
  remember();
  await press('确认清空');
  expect(server.calls).toContainEqual(['POST /memory/forget-all', { confirm: 'DELETE' }]);
  expect(screen.getByText('清掉了 1 条关于你个人的记忆；家里共同的没动。')).toBeTruthy();
  expect(screen.getByText('她还没记住什么。')).toBeTruthy();
});

test('the switch tells the server 1 and 0, and is known again when the summary doesn’t come', async () => {
  const { rerender } = await open();
  // From here on the summary fails, and the two flips end at 1. The switch must therefore come
  // back on after the sheet was closed and opened.
  server.answers['PATCH /users/me'] = { data: null };
  server.answers['GET /summary/today'] = { code: 500, msg: '忙' };
  await press('长期记忆', 'switch');
  await press('长期记忆', 'switch');
  expect(
    server.calls.filter(([call]) => call === 'PATCH /users/me').map(([, body]) => body),
  ).toEqual([{ memory_optin: 0 }, { memory_optin: 1 }]);
  rerender(<PemmoMemorySheet visible={false} {...host} />);
  await act(async () => rerender(<PemmoMemorySheet visible {...host} />));
  expect(screen.getByRole('switch', { checked: true })).toBeTruthy();
  act(markOffline);
  await press('长期记忆', 'switch');
  // The same words are handed to the card, for the place of the switch, and to the writes, hence
  // two of them.
  expect(screen.getAllByText('离线不能改')).toHaveLength(2);
});

test('who has nothing of their own is told so', async () => {
  remember(fridge);
  await open();
  await press('忘掉关于我的一切');
  expect(screen.getByText('你没有只属于自己的记忆。')).toBeTruthy();
  await press('只属于我 0');
  await press('看全部');
  expect(screen.getByText('冰箱')).toBeTruthy();
});

test('older cards follow when they are wanted, and one’s own are found behind those of the family', async () => {
  // The ids run from 10 to 109, clear of 1 and 2. A hundred cards fill the first page, so of the
  // 102 counted two are left for the second.
  const news = Array.from({ length: 100 }, (_, id) => card(id + 10, `新${id}`, false));
  const counts = { total: 102, mine: 1 };
  const pages = 'GET /memory/cards?page=';
  server.answers[`${pages}1&pageSize=100`] = { data: { cards: news, ...counts } };
  server.answers[`${pages}2&pageSize=100`] = { data: { cards: [fridge, dentist], ...counts } };
  server.answers[`${pages}1&pageSize=100&whose=mine`] = { data: { cards: [dentist], ...counts } };
  await open();
  expect(screen.queryByText('冰箱')).toBeNull();
  await press('只属于我 1');
  expect(screen.getByText('看牙')).toBeTruthy();
  await press('全部 102');
  await press('加载更多');
  expect(screen.getByText('冰箱')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '加载更多' })).toBeNull();
});

test('cards say how sure she is, and of what kind they are', () => {
  const sure = (confidence: number) => sureText({ confidence });
  // 80 and 40 are the lowest values of their steps; 79 and 39 fall to the next.
  expect([80, 79, 40, 39].map(sure)).toEqual(['确信', '比较确定', '比较确定', '还不太确定']);
  // Comparisons with `undefined` are false, so a missing confidence ends at the least sure.
  expect(sure(undefined as unknown as number)).toBe('还不太确定');
  expect([' fact ', '梦', ' '].map(kindText)).toEqual(['事实', '梦', '记得']);
});
