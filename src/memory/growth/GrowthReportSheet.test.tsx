/*
 * Drives the monthly report sheet through a fake server, from the buttons a user presses to the
 * texts that then show. The server's answers are changed between presses, which lets one test pass
 * through failure and success. Months are worked out from today, so the tests don't depend on the
 * date on which they run.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { monthAfter } from '../../ui/listing/month';
import { GrowthReportSheet } from './GrowthReportSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };
const now = dayStr(0).slice(0, 7);
const before = monthAfter(now, -1);
/**
 * Number drops the leading zero: "2026-03" becomes "2026 年 3 月".
 */
const label = (month: string) => `${month.slice(0, 4)} 年 ${Number(month.slice(5))} 月`;
const on = (month: string) => `GET /growth/monthly?month=${month}`;
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  server = fakeServer({
    'GET /growth/optin': { data: { optin: 1 } },
    'POST /growth/optin': { data: null },
    [on(now)]: { data: { sections: { has_data: false } } },
  });
});

const open = () => act(async () => render(<GrowthReportSheet visible {...host} />));
const press = (name: string) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('the name of the month changes with its report, and stays when that doesn’t come', async () => {
  await open();
  expect(screen.getByText('这个月还没过完，先不写。')).toBeTruthy();
  expect(screen.getByRole('button', { name: '下个月' }).ariaDisabled).toBe('true');
  // The month before fails at first, so the current month's name has to stay above the error.
  server.answers[on(before)] = { code: 500, msg: '忙不过来' };
  await press('上个月');
  expect(screen.getByText('忙不过来')).toBeTruthy();
  expect(screen.getByText(label(now))).toBeTruthy();

  const items = Array.from({ length: 8 }, (_, n) => ({ phrase: `说法${n}`, category: '' }));
  // Chosen for the edges: 1500 of 1000 is capped at 100%, zero corrections leave the overdue line
  // alone, and without promised that part is missing.
  const sections = {
    has_data: true,
    learned: { items, count: 12 },
    remembered: { tags: [], goals: [{ title: '旅行', saved: 1500, target: 1000 }] },
    missed: { corrections: 0, overdue: 2 },
  };
  server.answers[on(before)] = { data: { sections } };
  // The same button asks for the same month again. Had the failed step been kept, this would
  // request the month before that one and find no answer here.
  await press('上个月');
  expect(screen.getByText(label(before))).toBeTruthy();
  // Eight phrases come but five are listed. The 4 in the next texts is the count of 12 less the 8
  // that were sent.
  expect(screen.getAllByText(/^你教我的「说法\d」$/)).toHaveLength(5);
  for (const text of ['还有 4 条', '100%', '到期没做到 2 件']) {
    expect(screen.getByText(text)).toBeTruthy();
  }
  expect(screen.queryByText('答应你的')).toBeNull();
});

test('the report is written once the user wants it', async () => {
  server.answers['GET /growth/optin'] = { data: { optin: 0 } };
  await open();
  server.answers['POST /growth/optin'] = { code: 500, msg: '忙不过来' };
  await press('让她写给我看');
  // The sheet's own sentence is expected, not the message that the server sent.
  expect(screen.getByText('没保存上，稍后再试')).toBeTruthy();
  server.answers['POST /growth/optin'] = { data: null };
  // Sections come from a new read, which asks for the opt-in first, so this answer has to agree
  // with the saved one.
  server.answers['GET /growth/optin'] = { data: { optin: 1 } };
  await press('让她写给我看');
  expect(server.calls).toContainEqual(['POST /growth/optin', { on: 1 }]);
  expect(screen.getByText('这个月还没有可写的')).toBeTruthy();
});
