/*
 * Drives the pages of an entry through the real screen provider against a fake server, with only
 * the image picker and the envelope encryption replaced. Each test opens an entry by openRecord,
 * presses buttons by their visible names, and checks the text on the screen, the requests sent or
 * the store. Answers are set per address and can be exchanged in the middle of a test, which is
 * how a refusal and then a success are played.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import type { LedgerRecord } from '../../../../contract/ledger';
import { saveUid } from '../../../core/net/session';
import { pickImage } from '../../../platform/media';
import { fakeServer, readRefusal } from '../../../testServer';
import { RowMenu } from '../RowMenu';
import { ScreenProvider } from '../ScreenProvider';
import { useLedger, useScreen } from '../useScreen';
import { RecordPage } from './RecordPage';

// Leaves the tests without envelope encryption, so that the fake server can compare plain request
// bodies.
vi.mock('../../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../../../platform/media', () => ({ pickImage: vi.fn() }));

/**
 * Shared by all tests, which is why the calls counted on it are cleared before each.
 */
const host = { onUnauthorized: vi.fn(), onChanged: vi.fn() };

/**
 * The cast lets a test give only the fields that matter to it; without changes this is a plain
 * expense of 30.
 */
const entry = (changes: object = {}) =>
  ({ id: 1, type: 'expense', amount: 30, record_date: '2026-03-05', ...changes }) as LedgerRecord;

let server: ReturnType<typeof fakeServer>;

// A fresh server for each test, so answers set by one don't reach the next. Account 7 is the only
// one listed, which the test about moving accounts relies on.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /records/1/photos': { data: [] },
    'GET /family/me': { data: { features: {} } },
    'GET /categories?children=1': { data: [] },
    'GET /accounts': { data: [{ id: 7, name: '工商银行' }] },
  });
});

/**
 * Puts the tip of the last write on the screen, where a test can find it as text.
 */
const Told = () => <Text>{useLedger().writes.tip?.text}</Text>;

/** The pages of an entry without the list, whose rows would say the same words. */
const Pages = ({ children }: { children: ReactNode }) => (
  <ScreenProvider {...host} visible>
    {children}
    <Told />
    <RowMenu />
    <RecordPage />
  </ScreenProvider>
);

/**
 * The async act lets the reads that start on opening settle before the test goes on.
 */
async function open(record: LedgerRecord, mode: 'view' | 'edit' = 'view') {
  const { result } = renderHook(useScreen, { wrapper: Pages });
  await act(async () => result.current.openRecord(record, mode));
  return result.current;
}

/**
 * getByRole throws when the button is missing or there twice, so each press also checks that the
 * action is offered exactly once.
 */
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

const ACTIONS = ['保存', '作废', '这笔退了', '恢复这笔', '驳回', '确认入账'];
/**
 * Filters the fixed list, so the result has the order of ACTIONS and not that of the screen, and
 * buttons outside the list don't count.
 */
const offered = () => ACTIONS.filter((name) => screen.queryByRole('button', { name }));

// The first list is what the receipt offers, the second what the edit page does. The repayment has
// no save there because it can't be edited, though it can be refunded. The voided entry is also
// marked pending, which shows that voided comes first.
test.each<[string, object, string[], string[]]>([
  ['a spending', {}, ['作废', '这笔退了'], ['保存', '作废', '这笔退了']],
  ['an income', { type: 'income' }, ['作废'], ['保存', '作废']],
  ['a repayment', { type: 'debt_out' }, ['作废', '这笔退了'], ['作废', '这笔退了']],
  ['a refund', { type: 'refund' }, ['作废'], ['作废']],
  ['a voided entry', { voided_at: 'x', confirm_status: 'pending' }, ['恢复这笔'], ['恢复这笔']],
  [
    'a waiting entry',
    { confirm_status: 'pending' },
    ['驳回', '确认入账'],
    ['作废', '驳回', '确认入账'],
  ],
])('what can be done with %s', async (_, changes, onReceipt, inForm) => {
  const records = await open(entry(changes));
  expect(offered()).toEqual(onReceipt);
  // Changes the mode in the store itself, so both pages are checked with one mounted tree.
  act(() => records.store.setState({ detail: { record: entry(changes), mode: 'edit' } }));
  expect(offered()).toEqual(inForm);
});

test('a mistake keeps the form open with what was typed', async () => {
  const records = await open(entry(), 'edit');
  const amount = screen.getByLabelText('金额');
  fireEvent.change(amount, { target: { value: '0' } });
  await press('保存');
  expect(screen.getByText('金额要大于 0')).toBeTruthy();
  // The page is still open and the typed 0 was not put back to 30.
  expect(amount).toHaveProperty('value', '0');

  fireEvent.change(amount, { target: { value: '31' } });
  server.answers['PUT /records/1'] = { data: entry({ amount: 31 }) };
  await press('保存');
  expect(server.calls.find(([call]) => call === 'PUT /records/1')?.[1]).toMatchObject({
    amount: 31,
  });
  // A save that went through closes the page and tells the host once; the refused attempt before
  // it must not have counted.
  expect(records.store.getState().detail).toBeNull();
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('an entry moves to another account, also from one that only its owner sees', async () => {
  await open(entry({ account_id: 9, account_name: '私房钱' }), 'edit');
  // Account 9 is not among those the server lists, so its button can only come from the entry
  // itself.
  expect(screen.getByRole('button', { name: '私房钱' })).toBeTruthy();
  await press('工商银行');
  server.answers['PUT /records/1'] = { data: entry() };
  await press('保存');
  // The new account goes out together with the one that stood there before, under seen.
  expect(server.calls.find(([call]) => call === 'PUT /records/1')?.[1]).toMatchObject({
    account_id: 7,
    seen: { account_id: 9 },
  });
});

test('what somebody else changed meanwhile shows beside what was typed, which a second try stores', async () => {
  await open(entry({ remark: '午饭' }), 'edit');
  fireEvent.change(screen.getByLabelText('金额'), { target: { value: '31' } });
  // Both fields differ from what was opened, but only the amount was typed over. So the form keeps
  // 31 for the amount and takes the new remark.
  const newer = entry({ amount: 35, remark: '晚饭' });
  server.answers['PUT /records/1'] = { code: 409, msg: '这笔账刚被改过', data: newer };
  await press('保存');
  expect(screen.getByText('这笔账刚被改过')).toBeTruthy();
  expect(screen.getByLabelText('金额')).toHaveProperty('value', '31');
  expect(screen.getByDisplayValue('晚饭')).toBeTruthy();

  server.answers['PUT /records/1'] = { data: newer };
  readRefusal();
  await press('保存');
  // findLast, because the refused request is in the list too. The second one carries seen.amount
  // 35, the newer state, where the first had been built on 30.
  expect(server.calls.findLast(([call]) => call === 'PUT /records/1')?.[1]).toMatchObject({
    amount: 31,
    remark: '晚饭',
    seen: { amount: 35 },
  });
});

test('who made a large entry reads that it waits, the other member what to do', async () => {
  // Makes user 7 the one signed in, so an entry of user 8 is another member's.
  await saveUid(7);
  const waiting = (user_id: number) => entry({ confirm_status: 'pending', user_id });
  const records = await open(waiting(8));
  expect(screen.getByText(/要你点头才入账/)).toBeTruthy();
  await act(async () => records.openRecord(waiting(7), 'view'));
  expect(screen.getByText(/等 TA 确认后才入账/)).toBeTruthy();
  // The owner of a waiting entry gets no action on the receipt, neither the decision nor the rows.
  expect(offered()).toEqual([]);

  await act(async () => records.openRecord(entry(), 'edit'));
  fireEvent.change(screen.getByLabelText('金额'), { target: { value: '50000' } });
  // The save succeeds but the entry comes back waiting, so the page stays to say so instead of
  // closing.
  server.answers['PUT /records/1'] = { data: waiting(7) };
  await press('保存');
  expect(screen.getByText(/等 TA 确认后才入账/)).toBeTruthy();
});

test('a refund form tells how it went, and stays open behind a closed page', async () => {
  const records = await open(entry());
  await press('这笔退了');
  server.answers['POST /records'] = { code: 400, msg: '退款加起来超过这笔账了' };
  await press('确认退款');
  // The form is still there after the refusal, as the next press on the same button shows.
  expect(screen.getByText('退款加起来超过这笔账了')).toBeTruthy();

  server.answers['POST /records'] = { data: null };
  await press('确认退款');
  expect(screen.getByText('退款记上了。')).toBeTruthy();
  // This button is hidden while the form is open, so finding it proves that the successful refund
  // closed the form. Pressing it opens the form again for the steps below.
  await press('这笔退了');

  await press('返回');
  act(() => records.store.setState({ menuRecord: entry() }));
  await press('查看明细');
  expect(screen.getByRole('button', { name: '确认退款' })).toBeTruthy();
  // The third argument changes the store along with the opening, and so closes a form that would
  // otherwise stay.
  await act(async () => records.openRecord(entry(), 'view', { refundOpenId: null }));
  expect(screen.queryByRole('button', { name: '确认退款' })).toBeNull();
});

test('three photos are enough, and a pick that is called off leaves no trace', async () => {
  server.answers['GET /records/1/photos'] = { data: [{ id: 1 }, { id: 2 }, { id: 3 }] };
  await open(entry(), 'edit');
  expect(screen.queryByRole('button', { name: '从相册' })).toBeNull();

  // Set before the removal, since the strip reads the photos again right after it. Index 1 is the
  // second photo, so the request has to name id 2.
  server.answers['GET /records/1/photos'] = { data: [{ id: 1 }, { id: 3 }] };
  server.answers['DELETE /records/1/photos/2'] = { data: null };
  await act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name: '删掉这张图' })[1] as HTMLElement);
  });
  expect(screen.getByText('删掉了。')).toBeTruthy();

  vi.mocked(pickImage).mockResolvedValueOnce(null);
  await press('从相册');
  // The note of the removal is gone though nothing was uploaded, and the tile can be pressed
  // again.
  expect(screen.queryByText('删掉了。')).toBeNull();
  expect(screen.getByRole('button', { name: '从相册' })).toHaveProperty('disabled', false);
});
