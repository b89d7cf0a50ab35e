/*
 * Renders the whole records sheet against a fake server and presses its buttons by their
 * accessible names, so the month's figures, budget, bills and integrity check are tested by the
 * text they show and the requests they make. Each test starts with a new server and a new sheet;
 * some then replace an answer before the step that reads it again. The last two tests call
 * integrityStatus and usedShare directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { IntegrityReport } from '../../../../contract/ledger';
import { dayStr } from '../../../core/dates';
import { setHideTotals } from '../../../core/hiddenTotals';
import { refreshShown } from '../../../core/net/shown';
import { fakeServer } from '../../../testServer';
import { RecordsSheet } from '../RecordsSheet';
import { usedShare } from './BudgetBar';
import { integrityStatus } from './IntegrityLine';

vi.mock('../../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The numbers agree with each other: 3000 less 1000 leaves 2000, which is 100 a day over 20 days.
 */
const budget = { set: true, total: 3000, spent: 1000, remain: 2000, perDay: 100, daysLeft: 20 };
const report = {
  start: '2026-03-01',
  end: '2026-03-05',
  ok: false,
  count: 42,
  checks: { rows: true, count: true, sum: false },
  truncated: false,
  suspect_count: 1,
  suspects: [{ id: 9, date: '2026-03-04', remark: '书', reason: 'amount' }],
};
const month = { expense: 1234.5, income: 0, balance: -1234.5, count: 42 };
const host = { visible: true, onClose: vi.fn(), onOpenBudget: vi.fn() };
/**
 * From the first of the current month to today: of "2026-03-05", slice keeps "2026-03-" and 01
 * completes it. The server's key is built from this, so the check is answered in whatever month
 * the tests run.
 */
const RANGE = `start=${dayStr(0).slice(0, 8)}01&end=${dayStr(0)}`;
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  server = fakeServer({
    'GET /summary/today': { data: { budget } },
    'GET /categories?children=1': { data: [] },
    [`GET /records/integrity?${RANGE}`]: { data: report },
    'GET /stats/monthly-trend': {
      data: [
        { month: '2026-02', income: 5, expense: 7, net: -2 },
        { month: '2026-03', income: 9, expense: 1, net: 8 },
      ],
    },
    'GET /stats/yearly': { data: [{ year: 2026, income: 14, expense: 8, net: 6 }] },
    'GET /stats/monthly-trend?year=2026': {
      data: [{ month: '2026-01', income: 0, expense: 3, net: -3 }],
    },
  });
  await act(async () => void render(<RecordsSheet mode="page" month={month} {...host} />));
});

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('the month’s budget opens in full and leads to where it is changed', async () => {
  expect(await screen.findByText('¥2,000.00')).toBeTruthy();
  // The sheet was rendered with 100 a day, so finding ¥90.00 proves that opening the budget reads
  // it again.
  server.answers['GET /summary/today'] = { data: { budget: { ...budget, perDay: 90 } } };
  await press('预算');
  expect(await screen.findByText('每天还能花 ¥90.00')).toBeTruthy();
  act(() => void setHideTotals(true));
  expect(screen.getByText('已用 ••••')).toBeTruthy();
  act(() => void setHideTotals(false));
  await press('改预算');
  expect(host.onOpenBudget).toHaveBeenCalledOnce();
});

test('the month’s figures are as new as the list below them', async () => {
  expect(screen.getByText('1,234.50')).toBeTruthy();
  const today = { budget, month: { ...month, expense: 1300 } };
  server.answers['GET /summary/today'] = { data: today };
  await act(refreshShown);
  expect(screen.getByText('1,300.00')).toBeTruthy();
});

test('bills list months newest first, and the months of one year at a time', async () => {
  await press('账单');
  const february = await screen.findByText('2026-02');
  // Asks where March stands as seen from February: PRECEDING means that it comes first, though the
  // server lists it second.
  expect(february.compareDocumentPosition(screen.getByText('2026-03'))).toBe(
    Node.DOCUMENT_POSITION_PRECEDING,
  );
  await press('年账单');
  await press('2026 年');
  expect(await screen.findByText('2026-01')).toBeTruthy();
  expect(screen.getAllByText('-3.00')).toHaveLength(1);
  await press('2026 年');
  expect(screen.queryByText('2026-01')).toBeNull();
});

test('an entry that needs a look is a tap away', async () => {
  await press('查看对账');
  expect(screen.getByText('对不上')).toBeTruthy();
  await press('2026-03-04 · 书');
  const listed = server.calls.map(([call]) => call).filter((call) => /records\?/.test(call));
  expect(listed.at(-1)).toContain('start=2026-03-04&end=2026-03-04');
});

// The translator gives back its key, so the text shows which case was chosen. Being ok wins even
// with suspects, truncated wins over their number, 2 suspects put that number between two keys,
// and 0 suspects have a text of their own.
test.each([
  [{ ok: true, truncated: true, suspect_count: 2 }, 'rec.int.ok'],
  [{ ok: false, truncated: true, suspect_count: 2 }, 'rec.int.truncatedSuffix'],
  [{ ok: false, truncated: false, suspect_count: 2 }, 'rec.int.badPrefix2rec.int.badSuffix'],
  [{ ok: false, truncated: false, suspect_count: 0 }, 'rec.int.badCheck'],
])('a check with %o reads %s', (found, text) => {
  expect(integrityStatus((key) => key, found as IntegrityReport)).toBe(text);
});

// Spending 500 of 100 is capped at 100, and a total of 0 gives 0 instead of the result of a
// division by zero.
test('a budget’s bar is never fuller than full, and empty without a budget', () => {
  expect(
    [
      [50, 100],
      [500, 100],
      [5, 0],
    ].map(([spent = 0, total = 0]) => usedShare({ spent, total })),
  ).toEqual([50, 100, 0]);
});
