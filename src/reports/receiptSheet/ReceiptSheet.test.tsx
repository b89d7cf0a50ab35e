/*
 * Runs the whole receipt sheet against a fake server, with picture taking and the album replaced
 * by mocks. The tests press buttons and tabs by their visible names and look for the texts on the
 * paper. Answers are found by the exact request, so a changed page size or parameter order in the
 * sheet shows up here as a missing answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { pictureOf, saveImageToAlbum } from '../../platform/viewPicture';
import { fakeServer } from '../../testServer';
import { daysOf, thisMonth } from '../../ui/listing/month';
import { ReceiptSheet } from './ReceiptSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
// hasAlbum is true here, which selects the album wording the tests look for.
vi.mock('../../platform/viewPicture', () => ({
  hasAlbum: true,
  pictureOf: vi.fn(async () => 'file:///paper.png'),
  saveImageToAlbum: vi.fn(async () => {}),
}));

/**
 * Taken from today's month, as the sheet does, so the requests match whenever the tests run.
 */
const { start, end } = daysOf(thisMonth());
const latest = 'GET /records?page=1&pageSize=10';
const ofMonth = `GET /records?page=1&pageSize=30&start=${start}&end=${end}`;
/**
 * A booked expense of 20 without a category; changes replace single fields.
 */
const entry = (id: number, changes: object = {}) => ({
  id,
  type: 'expense',
  amount: 20,
  record_date: start,
  category_name: null,
  remark: `第${id}笔`,
  account_name: '现金',
  confirm_status: 'confirmed',
  ...changes,
});
const host = {
  onClose: vi.fn(),
  onUnauthorized: vi.fn(),
  onOpenExport: vi.fn(),
  onGoAdd: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

// Forgets the recorded calls but keeps the mocks' default behavior, and gives each test a server
// of its own whose answers it may replace.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    [latest]: { data: [entry(1), entry(2, { type: 'income', confirm_status: 'pending' })] },
    [ofMonth]: { data: Array.from({ length: 30 }, (_, id) => entry(id)) },
    'GET /summary/today': { data: { month: { expense: 600, income: 0 } } },
  });
});

const open = () => act(async () => render(<ReceiptSheet visible {...host} />));
/**
 * The async act waits for the promises a press sets off, so the texts can be checked right after
 * it.
 */
const press = (name: string | RegExp, role = 'button') =>
  act(async () => {
    fireEvent.click(screen.getByRole(role, { name }));
  });
const shown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

test('an entry is printed as it stands, and only a booked one gets the stamp', async () => {
  await open();
  expect([shown('-¥20.00'), shown('从「现金」出'), shown('未分类'), shown('入账')]).toEqual([
    true,
    true,
    true,
    true,
  ]);
  await press('换一笔');
  await press(/第2笔/);
  expect([shown('存到「现金」'), shown('入账'), shown('待确认')]).toEqual([true, false, true]);
  // Going to the other tab and back drops the pick, and entry 1 is on the paper again.
  await press('本月对账', 'tab');
  await press('单笔', 'tab');
  expect(shown('从「现金」出')).toBe(true);
});

test('what left an account has a minus on paper, what came a plus, and what waits is marked', async () => {
  const types = ['refund', 'debt_in', 'advance_back', 'transfer', 'debt_out'];
  // Amounts of 10 to 14 make each sum unique, so a wrong sign can be traced to its type.
  const entries = types.map((type, id) => entry(id, { type, amount: 10 + id }));
  server.answers[ofMonth] = { data: [...entries, entry(9, { confirm_status: 'pending' })] };
  await open();
  await press('本月对账', 'tab');
  for (const sum of ['+¥10.00', '+¥11.00', '+¥12.00', '-¥13.00', '-¥14.00']) {
    expect(shown(sum), sum).toBe(true);
  }
  expect(shown('第9笔 · 待确认')).toBe(true);
});

test('a statement is cut at thirty entries, and its totals can be read again', async () => {
  const today = server.answers['GET /summary/today'] as { data: object };
  // Only the totals fail: the lines must still be printed, and the retry must read the totals
  // alone.
  server.answers['GET /summary/today'] = { code: 500 };
  await open();
  await press('本月对账', 'tab');
  expect([shown('第29笔'), shown('只列了前 30 笔')]).toEqual([true, true]);
  server.answers['GET /summary/today'] = today;
  await press('本月合计没读到 · 重试');
  expect(shown('¥600.00')).toBe(true);
  await press('导出完整对账单');
  expect(host.onOpenExport).toHaveBeenCalled();
});

test('the paper is saved once for each wish, and a failure is told', async () => {
  let finish = () => {};
  // Holds the first save open until finish is called, so the second press falls into a running
  // save.
  vi.mocked(saveImageToAlbum).mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        finish = resolve;
      }),
  );
  await open();
  await press('存到相册');
  // A loose pattern, since the button's label changes while it saves.
  await press(/存/);
  expect(pictureOf).toHaveBeenCalledTimes(1);
  await act(async () => finish());
  expect(shown('存到相册了。')).toBe(true);
  vi.mocked(saveImageToAlbum).mockRejectedValueOnce(new Error('相册满了'));
  await press('存到相册');
  // Still one call: this press came within 1200 ms of the last success and was dropped. The
  // rejection prepared above therefore waits for the next press.
  expect(saveImageToAlbum).toHaveBeenCalledTimes(1);
  // Moves the clock 2000 ms on, past the pause of 1200.
  const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 2000);
  await press('存到相册');
  later.mockRestore();
  expect([shown('相册满了'), shown('存到相册了。')]).toEqual([true, false]);
});
