/*
 * Takes `CorrectConfirmCard` from a parsed sentence through the search to the PUT that changes the
 * entry, with a fake server behind it. A test usually overrides a few answers, calls `show` with
 * what was said, presses a button and reads the screen or `changes()`. Mocks, stored values and
 * server are reset before each test, so that nothing kept by one reaches the next. Where a test
 * shows several cards in turn, `cleanup` removes the earlier one, whose buttons and texts would
 * otherwise match too.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { ParsedCorrection } from '../../../contract/intent';
import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer, readRefusal } from '../../testServer';
import { CorrectConfirmCard } from './CorrectConfirmCard';
import { hintsTo } from './findEntry';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = {
  onFound: vi.fn(),
  onStored: vi.fn(),
  onDone: vi.fn(),
  onCancel: vi.fn(),
  onGoRecords: vi.fn(),
  onUnauthorized: vi.fn(),
};
/**
 * The amount can be a number or a text such as '35.00', and the card has to treat both alike.
 * `more` is spread last and overrides the defaults.
 */
const entry = (id: number, amount: number | string, remark: string, more = {}) => ({
  id,
  type: 'expense',
  amount,
  remark,
  record_date: dayStr(3),
  category_id: 1,
  category_name: '餐饮',
  account_id: 4,
  ...more,
});
const LUNCH = entry(7, '35.00', '和同事午饭');
/**
 * Answers are looked up by the whole call, so path, parameters and their order must match the
 * request to the letter. The default range has room for the day that `entry` gives.
 */
const pageOf = (page: number, start = dayStr(31), end = dayStr(0)) =>
  `GET /records?page=${page}&pageSize=100&start=${start}&end=${end}`;
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  vi.clearAllMocks();
  await keyValue.clear();
  // Entries 7 and 6 both cost 35 and name '午饭', so the tests that expect 7 also settle which of
  // the two is taken.
  server = fakeServer({
    [pageOf(1)]: { data: [entry(9, 20, 'Taxi home'), LUNCH, entry(6, 35, '午饭')] },
    [`${pageOf(1)}&scope=shop`]: { data: [] },
    'GET /categories?children=1': { data: [] },
    'GET /typing/state': { data: { typing_sense: 0 } },
  });
});

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
const show = (said: Partial<ParsedCorrection>) =>
  act(async () => {
    // Null stands for what the sentence didn't tell, so a test names only what was said. Optional
    // fields such as `paid_with` stay undefined, which keeps the account off the card.
    const nothing = {
      target_hint: null,
      target_date: null,
      old_amount: null,
      amount: null,
      remark: null,
      record_date: null,
    };
    render(<CorrectConfirmCard {...host} correct={{ ...nothing, ...said }} />);
  });
/**
 * Reads land in the same list of calls, so the writes are picked out by their method.
 */
const changes = () => server.calls.filter(([call]) => call.startsWith('PUT'));

test('a correction changes what was said of the entry and keeps its remark and day', async () => {
  await show({ target_hint: '午饭', old_amount: 35, amount: 25 });
  expect(screen.getByText('¥35.00')).toBeTruthy();
  server.answers['PUT /records/7'] = 'lost';
  await press('就这样改');
  expect(screen.getByText('改不了')).toBeTruthy();

  server.answers['PUT /records/7'] = { data: null };
  await press('就这样改');
  // The account was not spoken of, and still the body carries the entry's own.
  const kept = { remark: '和同事午饭', record_date: dayStr(3), category_id: 1, account_id: 4 };
  // Index 1 is the second try, since the lost one was recorded as well.
  expect(changes()[1]).toEqual([
    'PUT /records/7',
    expect.objectContaining({ amount: 25, corrected: true, ...kept }),
  ]);
  expect(host.onStored).toHaveBeenCalledOnce();
  await press('知道了');
  expect(host.onDone).toHaveBeenCalledOnce();
});

test.each([
  ['午饭 35', '午饭 25'],
  ['花了¥35.00吃午饭', '花了¥25吃午饭'],
  ['35号桌的午饭 35', '35号桌的午饭 25'],
  ['午饭35，打车35', '午饭35，打车35'],
  ['12:35午饭，两份', '12:35午饭，两份'],
  ['午饭350', '午饭350'],
])('the remark "%s" of an entry with another sum is then "%s"', async (remark, corrected) => {
  // The entry costs 35 and the remark changes only where 35 is clearly its sum. The number of the
  // table stays; two sums of 35 leave it open which one is meant, so neither changes; 12:35 is a
  // time and 350 another number.
  server.answers[pageOf(1)] = { data: [entry(7, '35.00', remark)] };
  server.answers['PUT /records/7'] = { data: null };
  await show({ target_hint: '午饭', amount: 25 });
  await press('就这样改');
  expect(changes()[0]?.[1]).toMatchObject({ amount: 25, remark: corrected });
});

test('a sum for each counts for as many as the entry was for, and is asked for where that is unknown', async () => {
  // 40 at 20 for each makes two people, so 30 for each comes to 60.
  server.answers[pageOf(1)] = { data: [entry(7, 40, '给两个孩子每人20块零花钱')] };
  server.answers['PUT /records/7'] = { data: null };
  await show({ target_hint: '零花钱', amount: 30, is_each: true });
  await press('就这样改');
  expect(changes()[0]?.[1]).toMatchObject({ amount: 60, remark: '给两个孩子每人30块零花钱' });
  cleanup();

  // This remark names no sum for one, so the number of people is unknown: the fields open with the
  // old 40, not with 30.
  server.answers[pageOf(1)] = { data: [entry(7, 40, '孩子们的零花钱')] };
  await show({ target_hint: '零花钱', amount: 30, is_each: true });
  expect(screen.getByLabelText('新金额')).toHaveProperty('value', '40');
});

test('a day or a remark can be corrected without a word about the amount', async () => {
  server.answers['PUT /records/9'] = { data: null };
  // 'taxi' has to find 'Taxi home', so case doesn't matter.
  await show({ target_hint: 'taxi', record_date: dayStr(1), remark: '接孩子' });
  await press('改一下');
  // A sum of 0 is refused before anything is sent, which is why a single PUT is expected at the
  // end.
  fireEvent.change(screen.getByLabelText('新金额'), { target: { value: '0' } });
  await press('改好');
  expect(screen.getByText('金额要在 0 以上')).toBeTruthy();
  fireEvent.change(screen.getByLabelText('新金额'), { target: { value: '20' } });
  await press('改好');
  const wanted = { amount: 20, record_date: dayStr(1), remark: '接孩子' };
  expect(changes()).toEqual([['PUT /records/9', expect.objectContaining(wanted)]]);
});

test('a category, an account and a currency are corrected as they were told', async () => {
  const shopping = { id: 5, name: '购物', type: 'expense', parent_id: null };
  server.answers['GET /categories?children=1'] = { data: [shopping] };
  server.answers['PUT /records/7'] = { data: null };
  // The sentence gives the category by name; the 5 in the request comes from the list of
  // categories.
  await show({ target_hint: '午饭', category: '购物' });
  await press('就这样改');
  const paid_with = [{ kind: 'card' as const, id: 3, name: '招行信用卡' }];
  cleanup();
  // Paying by card has to take the account 4 off the entry, as the null `account_id` below shows.
  await show({ target_hint: '午饭', paid_with });
  expect(screen.getByText('招行信用卡')).toBeTruthy();
  await press('就这样改');
  expect(changes().map(([, body]) => body)).toMatchObject([
    { category_id: 5, amount: 35, account_id: 4 },
    { category_id: 1, card_id: 3, account_id: null },
  ]);
  cleanup();

  // ¥35 and $35 are two sums, and only its rate tells what the second is worth.
  await show({ target_hint: '午饭', amount: 35, currency: 'USD' });
  // No press is needed to reach this field: a new foreign currency starts without a rate, so the
  // card opens with its fields.
  fireEvent.change(screen.getByLabelText(/汇率/), { target: { value: '7' } });
  await press('改好');
  expect(changes()[2]?.[1]).toMatchObject({ amount: 35, currency: 'USD', fx_rate: 7 });
});

test('nothing is called done that changes nothing', async () => {
  // The told 35 equals the stored '35.00', so the preview opens and only the press tells that
  // there is nothing to change.
  await show({ target_hint: '午饭', amount: 35 });
  await press('就这样改');
  expect(screen.getByText('和原来一样，没有要改的。')).toBeTruthy();
  expect(changes()).toEqual([]);
});

test('a correction of what somebody else has just corrected is asked for again', async () => {
  await show({ target_hint: '午饭', old_amount: 35, amount: 25 });
  // The same entry as somebody else has left it meanwhile, with another sum and another remark.
  const newer = { ...entry(7, 3, '和妈妈午饭'), amount: 30, category_id: 1 };
  server.answers['PUT /records/7'] = { code: 409, msg: '这笔账刚被改过', data: newer };
  await press('就这样改');
  expect(screen.getByText('这笔账刚被改过')).toBeTruthy();
  // The version from before now shows the newer 30, and the user has to press once more.
  expect(screen.getByText('¥30.00')).toBeTruthy();
  server.answers['PUT /records/7'] = { data: newer };
  readRefusal();
  await press('就这样改');
  // The told 25 outlives the refusal, while the untouched remark comes from the newer entry.
  const wanted = { amount: 25, remark: '和妈妈午饭' };
  expect(changes()[1]).toEqual(['PUT /records/7', expect.objectContaining(wanted)]);
});

test('the last one is what the user recorded last, of whatever day and book', async () => {
  // With nothing said about the entry, the search asks for the user's own ones; `author` stands
  // before `start` in that call.
  const own = `${pageOf(1).replace('&start', '&author=me&start')}`;
  // 21 comes second in its list but has the highest id of the three, so its ¥8.00 is expected.
  server.answers[own] = { data: [entry(20, 5, '早饭'), entry(21, 8, '昨天的饭')] };
  server.answers[`${own}&scope=shop`] = { data: [entry(19, 6, '进货')] };
  await show({ amount: 9 });
  expect(screen.getByText('¥8.00')).toBeTruthy();
  cleanup();
  // Now the shop's entry has the highest id, 22 against 21, and wins though it is from the other
  // scope.
  server.answers[`${own}&scope=shop`] = { data: [entry(22, 6, '进货')] };
  await show({ amount: 9 });
  expect(screen.getByText('¥6.00')).toBeTruthy();
});

test('what was said of the last one stays with it after others were recorded', async () => {
  const own = `${pageOf(1).replace('&start', '&author=me&start')}`;
  server.answers[own] = { data: [LUNCH] };
  server.answers[`${own}&scope=shop`] = { data: [] };
  await show({ amount: 38 });
  // The entry handed to `onFound` is what `hintsTo` later turns into hints for the same entry.
  const [found] = host.onFound.mock.calls[0] ?? [];
  cleanup();
  // The bus ride is now the latest, so a search without hints would end at another entry.
  server.answers[own] = { data: [entry(30, 2.6, 'Bus'), LUNCH] };
  const onDay = pageOf(1, LUNCH.record_date, LUNCH.record_date);
  // The petrol has the same day and the same 35, so these two alone can't tell it from the lunch.
  server.answers[onDay] = { data: [entry(31, 35, 'Petrol'), LUNCH] };
  await show({ amount: 38, ...hintsTo(found) });
  // The remark names no sum, so it reads the same in the old and the new version.
  expect(screen.getAllByText('和同事午饭')).toHaveLength(2);
  expect(screen.getByText('¥38.00')).toBeTruthy();
});

test('an older entry is found on a later page, or on the day that was named', async () => {
  // A hundred entries fill a page of `pageSize=100`, so the search has to go on to page 2.
  const many = Array.from({ length: 100 }, (_, index) => entry(100 + index, 1, '地铁'));
  server.answers[pageOf(1)] = { data: many };
  server.answers[pageOf(2)] = { data: [entry(3, 88, '火锅')] };
  await show({ target_hint: '火锅', amount: 80 });
  expect(screen.getByText('¥88.00')).toBeTruthy();

  // A named day is both the start and the end of the range, which lets it lie far outside the
  // usual one.
  server.answers[pageOf(1, '2025-01-05', '2025-01-05')] = { data: [entry(2, 66, '花')] };
  await show({ target_date: '2025-01-05', amount: 60 });
  expect(screen.getByText('¥66.00')).toBeTruthy();
});

test.each(['午饭钱', '吃午饭', '午饭外卖', 'Taxis'])(
  'an entry is found by other words for it: %s',
  async (said) => {
    // No remark contains these words as they stand. No entry costs 45 either, so that sum on the
    // screen belongs to the new version of an entry that was found.
    await show({ target_hint: said, amount: 45 });
    expect(screen.getByText('¥45.00')).toBeTruthy();
  },
);

test('an entry is found though another day was named', async () => {
  server.answers[pageOf(1, dayStr(2), dayStr(2))] = { data: [] };
  server.answers[`${pageOf(1, dayStr(2), dayStr(2))}&scope=shop`] = { data: [] };
  // A day alone, with no entry on it, leaves nothing to go by.
  await show({ target_date: dayStr(2), amount: 60 });
  expect(screen.getByText('没找着')).toBeTruthy();
  // With a word to look for, the search goes beyond the empty day and finds the lunch of another
  // one.
  await show({ target_date: dayStr(2), target_hint: '午饭', amount: 60 });
  expect(screen.getByText('¥60.00')).toBeTruthy();
});

test('what can’t be found is told apart from what can’t be looked for', async () => {
  await show({ target_hint: '电影', old_amount: 40, amount: 45 });
  // The notice repeats what was said of the entry, its old sum and its hint.
  expect(screen.getByText(/没找到「¥40.00 · 电影」/)).toBeTruthy();
  await press('去流水里找');
  expect(host.onGoRecords).toHaveBeenCalledOnce();

  // Leaves nothing stored from the first search when page 1 gets lost.
  await keyValue.clear();
  server.answers[pageOf(1)] = 'lost';
  await show({ target_hint: '午饭', amount: 45 });
  // The one match is the first card, still on the screen: the second couldn't look and must not
  // claim that the entry isn't there.
  expect(screen.getAllByText(/没找到/)).toHaveLength(1);
  server.answers[pageOf(1)] = { data: [LUNCH] };
  // The line with the error is itself the button that searches again.
  await press(/网络不太好/);
  expect(screen.getByText('¥45.00')).toBeTruthy();
});
