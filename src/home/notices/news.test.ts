/*
 * Tests the small rules behind the home page's news: which notices stay away, which records of
 * others count as fresh, when a balance has turned, and which cards and routes are accepted.
 * Storage is the real module, so what one step writes is read by the next, while the network is a
 * stub that answers with the list a test has set.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Notice, SduiCard } from '../../../contract/assistant';
import { localIsoNow } from '../../core/dates';
import { shouldCelebrate } from '../celebration/lastBalance';
import { cardsOf, routeToPage } from '../feed/feed';
import { noticesAtStart, otherNotices, visibleNotices } from './notices';
import { markPartnerTipSeen, readPartnerTip } from './partnerTip';
import { dismissNotice, loadDismissedNotices } from './service';

// Vitest hoists this above the imports, so the modules under test already load with the
// replacement.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const notice = (id: string) => ({ id, title: id }) as Notice;

test('notices that were put away stay away, the latest eighty of them', async () => {
  // One after the other, since each call reads the stored ids and writes them back. After 81 of
  // them "0" has fallen off the end; putting "5" away again moves it to the front instead of
  // adding it twice.
  for (let id = 0; id <= 80; id += 1) await dismissNotice(String(id));
  expect(await dismissNotice('5')).toHaveLength(80);
  const dismissed = await loadDismissedNotices();
  expect([dismissed[0], dismissed.includes('0')]).toEqual(['5', false]);

  // "1" and "2" are among the eighty ids, so three notices stay visible: 3 - 1 + 4 more on the
  // server makes 6.
  const items = ['1', '2', 'a', 'b', 'c'].map(notice);
  const state = { ...noticesAtStart, notices: { items, more: 4 }, dismissed };
  expect(visibleNotices(state).map(({ id }) => id)).toEqual(['a', 'b', 'c']);
  expect(otherNotices(state)).toBe(6);
});

/**
 * The same 19 characters with a space that readPartnerTip builds for its floor, as the two are
 * compared as strings.
 */
const minutesAgo = (minutes: number) =>
  localIsoNow(new Date(Date.now() - minutes * 60_000))
    .slice(0, 19)
    .replace('T', ' ');
const entry = (minutes: number, user_id: number, more: object = {}) => ({
  created_at: minutesAgo(minutes),
  user_id,
  user_name: `TA${user_id}`,
  ...more,
});

let list: object[];
beforeEach(() => {
  list = [];
  // Reads the list at the time of the call, so a test can replace it between two reads. The query
  // is ignored.
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: list }));
});

test('what others just recorded is news for half an hour, or until it was seen', async () => {
  expect(await readPartnerTip()).toBeNull();
  // The third is older than half an hour and the fourth is voided, which leaves two by the same
  // user.
  list = [entry(1, 2), entry(5, 2), entry(40, 3), entry(2, 3, { voided_at: 'x' })];
  expect(await readPartnerTip()).toMatchObject({ name: 'TA2', n: 2 });
  // Two authors leave the name empty, and the newest is found although it isn't first.
  list = [entry(5, 2), entry(1, 3)];
  expect(await readPartnerTip()).toMatchObject({ name: '', n: 2, newestAt: minutesAgo(1) });
  // Three minutes ago is later than the half-hour floor and takes its place, so the entry of five
  // minutes ago is no news any more.
  await markPartnerTipSeen(minutesAgo(3));
  expect(await readPartnerTip()).toMatchObject({ name: 'TA3', n: 1 });
});

// Only the step from below zero up to zero counts; an unknown earlier balance, a start at zero and
// a NaN don't.
test.each([
  [null, 300, false],
  [-500, -20, false],
  [0, 100, false],
  [-0.01, 0, true],
  [-80, Number.NaN, false],
])('from a balance of %s to %s is a turn: %s', (last, now, turned) => {
  expect(shouldCelebrate(last, now)).toBe(turned);
});

// The card with an empty id is left out and "d" is one too many after three. "toString" would be
// found by a careless lookup in a plain object, as every object inherits it.
test('cards of the server are shown as far as this version knows them', () => {
  const card = (id: string, title = '标题'): SduiCard => ({ id, props: { title } });
  const cards = ['a', '', 'b', 'c', 'd'].map((id) => card(id));
  expect(cardsOf({ v: 1, cards }).map(({ id }) => id)).toEqual(['a', 'b', 'c']);
  expect(cardsOf({ v: '2', cards })).toEqual([]);
  expect(cardsOf({ cards: [card('a', '')] })).toEqual([]);
  expect([' /stats ', 'toString', undefined].map(routeToPage)).toEqual(['stats', null, null]);
});
