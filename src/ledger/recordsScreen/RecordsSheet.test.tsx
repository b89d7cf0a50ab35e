/*
 * Renders the whole sheet in a DOM and works it as a user would, by the names of buttons, dialogs
 * and fields. Reading lists and restoring are mocked, so a test decides what list comes and then
 * looks at two things: the last query that was asked and what is on the screen. `open` renders,
 * `press` clicks and `pull` drags; all three wait inside `act`, so that promises and state changes
 * have gone through before the next check.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Category, LedgerRecord } from '../../../contract/ledger';
import { fakeServer } from '../../testServer';
import { enqueue, flush } from '../queue';
import { fetchRecords, type RecordsPage, restoreRecord } from '../records';
import { RecordsSheet } from './RecordsSheet';

// The rest of the module stays real, so an entry from the queue can still be sent to the fake
// server.
vi.mock('../records', async (original) => ({
  ...(await original<object>()),
  fetchRecords: vi.fn(),
  fetchRecordsIntegrity: async () => null,
  restoreRecord: vi.fn(async () => {}),
}));
// The second category is a child of the first, so the bar must not show it.
vi.mock('../categories', () => ({
  fetchCategories: async (): Promise<Category[]> => [
    { id: 4, name: '餐饮', type: 'expense', parent_id: null, is_system: true },
    { id: 5, name: '买菜', type: 'expense', parent_id: 4, is_system: true },
  ],
}));

const entry = (id: number, changes: object = {}) =>
  ({
    id,
    type: 'expense',
    amount: 30,
    record_date: '2026-03-05',
    remark: `第${id}笔`,
    ...changes,
  }) as LedgerRecord;

const page = (...list: LedgerRecord[]): RecordsPage => ({ list, hasMore: false });
const query = () => vi.mocked(fetchRecords).mock.lastCall?.[0];
const host = { onClose: vi.fn(), onUnauthorized: vi.fn(), onChanged: vi.fn() };
/**
 * Looks inside the page's container unless told otherwise; for a button in a dialog the dialog is
 * passed, as the same name may stand in the bar, too. Of several matches the first is clicked, and
 * without a match `getAllByRole` throws.
 */
const press = (name: string | RegExp, from = screen.getByTestId('app')) =>
  act(async () => {
    fireEvent.click(within(from).getAllByRole('button', { name })[0] as HTMLElement);
  });

async function open(props: object = {}) {
  await act(async () => {
    render(
      <div data-testid="app">
        <RecordsSheet {...host} visible mode="page" {...props} />
      </div>,
    );
  });
}

beforeEach(() => {
  // The reset also drops the calls, so `query` cannot give one of an earlier test.
  vi.mocked(fetchRecords)
    .mockReset()
    .mockResolvedValue(page(entry(1), entry(2)));
});

test('the bar takes the type back with its category, the panel leaves it', async () => {
  await open();
  expect(screen.queryByText('买菜')).toBeNull();
  await press('餐饮');
  expect(query()).toMatchObject({ categoryId: 4, type: 'expense' });
  // The second tap sets the type to 'all', which is sent as no type.
  await press('餐饮');
  expect(query()?.type).toBeUndefined();

  await press('筛选');
  const panel = screen.getByRole('dialog', { name: '筛选' });
  await press('餐饮', panel);
  await press('本月', panel);
  // In the panel the second tap drops the category alone: 'expense' stays, and so does the month.
  await press('餐饮', panel);
  expect(query()).toMatchObject({ categoryId: null, type: 'expense', start: expect.any(String) });
  await press('重置', panel);
  expect(query()?.type).toBeUndefined();
  expect(query()).not.toHaveProperty('start');
});

test('an entry that was split with friends says what of it counts', async () => {
  // Of 300 paid 150 count, which is worth a note; the other entry counts with its full 30 and gets
  // none.
  const halved = entry(1, { amount: 300, spent: 150 });
  vi.mocked(fetchRecords).mockResolvedValue(page(halved, entry(2, { spent: 30 })));
  await open();
  expect(screen.getAllByText(/^AA 后/).map(({ textContent }) => textContent)).toEqual([
    'AA 后 ¥150.00',
  ]);
});

test('an entry that waited moves into the list as soon as it was sent', async () => {
  // Queued before the sheet opens, so it is first shown as waiting.
  await enqueue({ type: 'expense', amount: 3, record_date: '2026-03-05', client_key: 'k' });
  await open();
  screen.getByText(/离线记的 1 笔/);
  fakeServer({ 'POST /records': { data: { id: 3 } } });
  // Set before the flush, since the list is read again once the entry has been sent.
  vi.mocked(fetchRecords).mockResolvedValue(page(entry(3), entry(1), entry(2)));
  await act(flush);
  await screen.findByText('第3笔');
  expect(screen.queryByText(/离线记的/)).toBeNull();
});

test('a search filters once it is submitted', async () => {
  await open();
  await press('搜索流水');
  const field = screen.getByPlaceholderText('搜备注');
  fireEvent.change(field, { target: { value: ' 早饭 ' } });
  // The typed text already marks the filter button, yet the last query still has an empty remark
  // until Enter is pressed.
  expect(screen.getByRole('button', { name: '筛选 ·' })).toBeTruthy();
  expect(query()?.remark).toBe('');
  vi.mocked(fetchRecords).mockResolvedValue(page());
  await act(async () => {
    fireEvent.keyDown(field, { key: 'Enter' });
  });
  expect(query()?.remark).toBe('早饭');
  expect(screen.getByText('没有找到符合条件的流水。')).toBeTruthy();
  // Giving up does two things: it closes the field and asks for the list without the remark.
  await press('算了');
  expect(query()?.remark).toBe('');
  expect(screen.queryByPlaceholderText('搜备注')).toBeNull();
});

test('in the pick mode a tap picks, and nothing leads into an entry', async () => {
  await open();
  await press('更多');
  await press(/^批量整理/, screen.getByRole('dialog'));
  // The one match left is the button in the head; the rows offer none while picking.
  expect(screen.queryAllByRole('button', { name: /^更多/ })).toHaveLength(1);
  // In this mode a row's name starts with its date and ends with whether it is picked; outside it,
  // with the type.
  await press(/^3 月 5 日.*¥30.00，未选中/);
  const picked = screen.getByRole('button', { name: /^3 月 5 日.*¥30.00，已选中/ });
  expect(picked.getAttribute('aria-pressed')).toBe('true');
});

/** Moves the mouse over a row while its button is held. */
async function pull(row: HTMLElement, dx: number) {
  // `buttons: 1` says that the button is held during the move. A pull of -120 goes from 300 over
  // 240 to 180, with no change in height, so it counts as sideways.
  const at = (clientX: number) => ({ clientX, clientY: 0, button: 0, buttons: 1 });
  await act(async () => {
    fireEvent.mouseDown(row, at(300));
    fireEvent.mouseMove(row, at(300 + dx / 2));
    fireEvent.mouseMove(row, at(300 + dx));
    fireEvent.mouseUp(row, at(300 + dx));
  });
}

test('a voided entry is restored by pulling its row to the left', async () => {
  vi.mocked(fetchRecords).mockResolvedValue(page(entry(1, { voided_at: 'x' }), entry(2)));
  await open();
  const row = screen.getByRole('button', { name: /^支出，第1笔/ });
  // A pull to the right must not uncover the action.
  await pull(row, 120);
  expect(screen.queryByText('恢复这笔')).toBeNull();
  await pull(row, -120);
  await press('恢复这笔');
  expect(restoreRecord).toHaveBeenCalledWith(1);
  expect(host.onChanged).toHaveBeenCalledOnce();
  expect(screen.getByText(/^恢复了/)).toBeTruthy();
});

test('the sheet has neither search nor menu and says why a list is missing', async () => {
  vi.mocked(fetchRecords).mockRejectedValue(new Error('网络不太好'));
  await open({ mode: 'sheet' });
  expect(screen.queryByRole('button', { name: '搜索流水' })).toBeNull();
  const sheet = screen.getByRole('dialog', { name: '流水' });
  expect(within(sheet).getByText('网络不太好')).toBeTruthy();
  // A failed read must not look like an empty list.
  expect(within(sheet).queryByText(/还没有流水/)).toBeNull();
  vi.mocked(fetchRecords).mockResolvedValue(page());
  await press('重试', sheet);
  expect(within(sheet).getByText(/还没有流水/)).toBeTruthy();
});

test('a screen opens with what it is asked for, reads it once, and comes back to its list', async () => {
  const topic = { kind: 'trip', key: 't1', label: '大理' };
  const sheet = (props: object) => <RecordsSheet {...host} visible {...props} />;
  const { rerender } = render(sheet({ initialQuery: {}, initialTopic: topic }));
  // Lets the first read finish, so that the count below would show a second one caused by query
  // and topic arriving together.
  await act(async () => {});
  expect(fetchRecords).toHaveBeenCalledOnce();
  expect(query()).toMatchObject({ trip: 't1' });

  // Without its topic the list is another one.
  rerender(sheet({ visible: false }));
  await act(async () => rerender(sheet({})));
  expect(query()?.trip).toBeUndefined();

  rerender(sheet({ visible: false }));
  // This promise never settles, so the row found below can only come from the list held before,
  // and no spinner may cover it.
  vi.mocked(fetchRecords).mockReturnValue(new Promise(() => {}));
  rerender(sheet({}));
  expect(screen.getByText('第1笔')).toBeTruthy();
  expect(screen.queryByRole('progressbar')).toBeNull();

  // A start without an end is taken as that single day.
  await act(async () => rerender(sheet({ initialQuery: { start: '2026-03-05' } })));
  expect(query()).toMatchObject({ start: '2026-03-05', end: '2026-03-05' });
});

test('another filter ends the pick mode, and a list that does not come leaves the old one', async () => {
  await open();
  await press('更多');
  await press(/^批量整理/, screen.getByRole('dialog'));
  vi.mocked(fetchRecords).mockRejectedValue(new Error('网络不太好'));
  await press('收入');
  expect(screen.getByText('网络不太好')).toBeTruthy();
  // The name starts with the type again, which shows that picking has ended, and the row is still
  // there although the new list failed.
  expect(screen.getByRole('button', { name: /^支出，第1笔/ })).toBeTruthy();
});
