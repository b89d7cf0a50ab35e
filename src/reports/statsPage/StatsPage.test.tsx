/*
 * Runs the whole statistics page against a fake server and checks it through the texts and roles
 * that a user meets. The clock stands in March 2026, and a test sets up the replies for that month
 * before it opens the page, then presses buttons and tabs. Replies are looked up by their full
 * address, so the dates and page sizes in the keys must match what the page asks for.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setHideTotals } from '../../core/hiddenTotals';
import { markOffline, markOnline } from '../../core/net/connection';
import { fakeServer } from '../../testServer';
import { StatsPage } from './StatsPage';

// The page is tested without this platform module; its export is replaced by undefined.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * These spies are shared by all tests, which is why their calls are cleared before each.
 */
const host = {
  onOpenRecords: vi.fn(),
  onOpenSheet: vi.fn(),
  onOpenReport: vi.fn(),
  onOpenTopic: vi.fn(),
  onUnauthorized: vi.fn(),
};
/**
 * Made anew for each test, so replies changed in one do not reach the next.
 */
let server: ReturnType<typeof fakeServer>;

const row = (name: string | null, amount: number, refund = 0) => ({
  name,
  amount,
  count: 2,
  refund,
});
/**
 * spent is kept apart from amount, as the two differ for foreign money, refunds and transfers. The
 * changes come last and override the defaults.
 */
const entry = (id: number, record_date: string, changes: object) => ({
  id,
  type: 'expense',
  amount: 10,
  record_date,
  spent: 10,
  ...changes,
});

/**
 * Registers a full set of replies for a month and returns the query part, with which a test can
 * replace single replies afterwards. last is put in unpadded, so it needs two digits.
 */
function answerFor(month: string, last: number, expense: number) {
  const days = `start=${month}-01&end=${month}-${last}`;
  Object.assign(server.answers, {
    [`GET /stats/overview?${days}`]: { data: { expense, income: 0, balance: -expense } },
    [`GET /stats/by-type?${days}&type=expense`]: { data: [row('餐饮', expense)] },
    [`GET /stats/by-tag?${days}`]: { data: [] },
    [`GET /records?page=1&pageSize=8&${days}`]: { data: [] },
    [`GET /records?page=1&pageSize=200&${days}`]: { data: [] },
  });
  return days;
}

beforeEach(() => {
  vi.clearAllMocks();
  markOnline();
  // Just Date is faked; real timers keep running, so waiting for replies still works.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-20T12:00:00+08:00') });
  server = fakeServer({
    'GET /categories': {
      data: [
        { id: 1, name: '餐饮', type: 'expense', parent_id: null },
        { id: 2, name: '购物', type: 'expense', parent_id: null },
        { id: 3, name: '购物', type: 'expense', parent_id: null },
      ],
    },
    'GET /stats/collab': { data: null },
    'GET /topics?limit=500': { data: { items: [] } },
    'GET /stats/monthly-trend': {
      data: ['2026-02', '2026-03'].map((month) => ({ month, expense: 5, income: 0, net: -5 })),
    },
  });
  // February is ready for the tests that step back a month; its 77 is easy to tell from March's
  // figures.
  answerFor('2026-02', 28, 77);
});

afterEach(async () => {
  // The setting lives outside the page and would otherwise carry over into the next test.
  await setHideTotals(false);
  vi.useRealTimers();
});

/**
 * The async act waits for the first replies to be rendered, so tests can look at the page right
 * after it.
 */
const open = () => act(async () => render(<StatsPage {...host} />));
const press = (name: string | RegExp, role = 'button') =>
  act(async () => {
    // getByRole throws when no element or more than one fits, so a press also proves that the name
    // is unique.
    fireEvent.click(screen.getByRole(role, { name }));
  });
const shown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

test('what has a category of its own leads to its entries, what has not leads nowhere', async () => {
  const days = answerFor('2026-03', 31, 300);
  // The category list has two entries named 购物, so that name points to no single category. The
  // null name reads as uncategorised, and the negative row appears among the amounts but not in
  // the pie.
  server.answers[`GET /stats/by-type?${days}&type=expense`] = {
    data: [row('餐饮', 200), row('购物', 80), row(null, 30), row('退货', -10, 40)],
  };
  await open();
  expect(shown('花得最多：餐饮 ¥200.00 · 购物 ¥80.00 · 未分类 ¥30.00')).toBe(true);
  expect(shown('-¥10.00')).toBe(true);
  expect(screen.queryByRole('button', { name: /购物/ })).toBeNull();
  await press(/^餐饮/);
  const month = { start: '2026-03-01', end: '2026-03-31' };
  expect(host.onOpenRecords).toHaveBeenLastCalledWith({ categoryId: 1, ...month });
  await press('分类', 'tab');
  expect(shown('退款已抵扣 -¥40.00')).toBe(true);
  // Shares are of the positive amounts, 310 in all: 200 is 64.5%, 80 is 25.8% and 30 is 9.7%,
  // which round to a sum of 101.
  expect(screen.getByRole('img', { name: '餐饮 65%, 购物 26%, 未分类 10%' })).toBeTruthy();
  await press(/^月报/);
  expect(host.onOpenReport).toHaveBeenCalledWith('2026-03');
});

test('days count what their entries add to the spending', async () => {
  const days = answerFor('2026-03', 31, 300);
  // The 5th comes to 14.4 - 4 = 10.4, from spent and not from amount. The transfer adds nothing,
  // so the 4th has no bar and two days remain.
  server.answers[`GET /records?page=1&pageSize=200&${days}`] = {
    data: [
      entry(1, '2026-03-05', { amount: 2, currency: 'USD', spent: 14.4 }),
      entry(2, '2026-03-05', { type: 'refund', spent: -4 }),
      entry(3, '2026-03-04', { type: 'transfer', spent: 0 }),
      entry(4, '2026-03-03', {}),
    ],
  };
  await open();
  await press('每日', 'tab');
  expect(shown('最近 2 个有支出的日子，点一根看那一天。')).toBe(true);
  await press('05 ¥10.40');
  expect(host.onOpenRecords).toHaveBeenCalledWith({ start: '2026-03-05', end: '2026-03-05' });
});

test('a day of which not all entries were read has no bar, and all trips can be listed', async () => {
  const days = answerFor('2026-03', 31, 300);
  // A full page of 200: 150 entries of 10 on the 5th make 1,500, and the other 50 fall on the 4th,
  // where the page ends. That day may have more entries, so it gets no bar.
  server.answers[`GET /records?page=1&pageSize=200&${days}`] = {
    data: Array.from({ length: 200 }, (_, id) =>
      entry(id, `2026-03-${id < 150 ? '05' : '04'}`, {}),
    ),
  };
  const topic = { kind: 'trip', first_day: '2021-05-01', last_day: '2021-05-03', n: 1, expense: 5 };
  // Six of the eight trips show at first; the button offers the other two.
  server.answers['GET /topics?limit=500'] = {
    data: {
      items: Array.from({ length: 8 }, (_, id) => ({ ...topic, key: `${id}`, name: `旅行${id}` })),
    },
  };
  await open();
  await press('每日', 'tab');
  expect(screen.getByRole('button', { name: '05 ¥1,500.00' })).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^04 / })).toBeNull();
  expect(shown('旅行7')).toBe(false);
  await press('还有 2 个专题');
  expect(shown('旅行7')).toBe(true);
});

test('a late answer for another month is dropped, and no month comes after this one', async () => {
  const days = answerFor('2026-03', 31, 300);
  // Replaced inside the promise below, so the test can decide when the reply for March arrives.
  let answer = (_: { data: object }) => {};
  server.answers[`GET /stats/overview?${days}`] = new Promise((resolve) => {
    answer = resolve;
  });
  await open();
  expect(screen.getByRole('button', { name: '下个月' }).ariaDisabled).toBe('true');
  await press('上个月');
  expect(shown('¥77.00')).toBe(true);
  // March answers while February is on screen; the figure of 77 must stay.
  await act(async () => answer({ data: { expense: 300, income: 0, balance: 0 } }));
  expect(shown('¥77.00')).toBe(true);
  await press('每日', 'tab');
  await press('回到本月');
  // The chosen tab survives the change of month.
  expect(screen.getByRole('tab', { name: '每日', selected: true })).toBeTruthy();
  expect(screen.queryByRole('button', { name: '回到本月' })).toBeNull();
});

test('totals can be hidden, and without a connection the month stays', async () => {
  answerFor('2026-03', 31, 300);
  // Set before the page opens, so that the amounts are masked from the first render.
  await setHideTotals(true);
  await open();
  expect(screen.queryAllByText(/300/)).toEqual([]);
  expect(screen.getAllByText('••••').length).toBeGreaterThan(2);
  await act(async () => markOffline());
  expect(shown('没连上网，先看本地的。')).toBe(true);
  // The earlier month cannot be chosen while there is no connection.
  expect(screen.getByRole('button', { name: '上个月' }).ariaDisabled).toBe('true');
});

test('a month without money says only that; a failure is told and tried again', async () => {
  const days = answerFor('2026-03', 31, 0);
  server.answers[`GET /stats/overview?${days}`] = { code: 500, msg: '出错了' };
  await open();
  expect(shown('出错了')).toBe(true);
  // The reply is mended before the retry is pressed, so the same address now succeeds.
  server.answers[`GET /stats/overview?${days}`] = { data: { expense: 0, income: 0, balance: 0 } };
  await press(/重试/);
  expect(shown('这个月还没有流水。')).toBe(true);
  expect(shown(/近 12 个月/)).toBe(false);
  server.answers[`GET /stats/overview?${days}`] = { code: 401 };
  // Leaving March and coming back makes the page ask for it again, and this time the reply is 401.
  await press('上个月');
  await press('下个月');
  expect(host.onUnauthorized).toHaveBeenCalled();
});
