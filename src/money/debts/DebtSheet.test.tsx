/*
 * Runs the whole debt sheet against a fake server and checks what the user sees and what is sent.
 * Each test sets the server's answers, opens the sheet, presses and types by the visible labels,
 * and then reads the recorded calls. Answers are looked up when a call is made, so a test changes
 * them just before the press that needs them. The last test leaves the sheet aside and checks the
 * date helpers directly.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Debt } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { DebtSheet } from './DebtSheet';
import { dateText, daysOver } from './debtFacts';

// Vitest hoists this above the imports, so the sheet's modules already get the replacement when
// they load.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The base that other debts are spread from: 100 of 500 repaid, nothing waiting, no plan and no
 * due date. A test overrides only the fields it is about.
 */
const wang: Debt = {
  id: 1,
  direction: 'in',
  debtor: '小王',
  total_amount: 500,
  repaid_amount: 100,
  status: 'open',
  due_date: null,
  next_plan_date: null,
  pending_repay_count: 0,
  pending_repay_amount: 0,
  repay_type: null,
  remark: '',
};
const zhang: Debt = { ...wang, id: 2, direction: 'out', debtor: '老张', total_amount: 2000 };
/**
 * Shared by all tests, so the call counts have to be cleared before each one.
 */
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  vi.clearAllMocks();
  // A new server for each test, so neither answers nor recorded calls carry over. These two
  // answers are enough to open the sheet and the page of the base debt.
  server = fakeServer({
    'GET /debts': { data: [wang] },
    'GET /debts/1/repay-records': { data: [] },
  });
});

/**
 * The async act lets the first read settle before the test goes on.
 */
const open = () => act(async () => void render(<DebtSheet visible {...host} />));
/**
 * Takes the first button of that name unless told otherwise, since list, page and paper can be on
 * screen together with equal labels.
 */
const press = (name: string, place = 0) =>
  act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name }).at(place) as HTMLElement);
  });
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
/**
 * The bodies of all calls to one route, in the order they were sent.
 */
const sent = (call: string) =>
  server.calls.flatMap(([name, body]) => (name === call ? [body] : []));

test('a repayment that is tried again keeps its key; the next one has another', async () => {
  await open();
  // With just one open debt, the list's repay button skips the choice and opens the form over that
  // debt's page.
  await press('还一笔');
  await press('记上这笔还款');
  expect(screen.getByText('金额要大于 0')).toBeTruthy();
  type('还多少', '200');
  await press('前天');
  // The answer is lost, so the client can't know whether the payment was stored. The form has to
  // stay open with its 200 for another try.
  server.answers['POST /debts/1/repay'] = 'lost';
  await press('记上这笔还款');
  expect(screen.getByLabelText('还多少')).toHaveProperty('value', '200');
  server.answers['POST /debts/1/repay'] = { data: { confirm_status: 'pending' } };
  // The reread list now has 200 waiting, which the page must show apart from the 100 that is
  // repaid.
  server.answers['GET /debts'] = { data: [{ ...wang, pending_repay_amount: 200 }] };
  await press('记上这笔还款');
  expect(screen.getAllByText('要等 TA 确认，确认前不算还上。')).toBeTruthy();
  expect(screen.getByText('等 TA 确认（还没算还上） · ¥200.00')).toBeTruthy();

  // The paper has closed but the page of the debt is still open, so the next payment starts from
  // the page's own button.
  await press('收这笔');
  type('还多少', '50');
  server.answers['POST /debts/1/repay'] = { data: { confirm_status: 'confirmed' } };
  await press('记上这笔还款');
  const payments = sent('POST /debts/1/repay') as { client_key: string }[];
  // Counting from the end picks out the second try and the new payment even if the lost one was
  // sent more than once.
  const [, again, next] = payments.slice(-3);
  expect(payments[0]).toMatchObject({ amount: 200, record_date: dayStr(2) });
  expect(again?.client_key).toBe(payments[0]?.client_key);
  expect(next?.client_key).not.toBe(again?.client_key);
});

test('a debt that is gone closes its page; settled ones stand by themselves', async () => {
  // Two open debts and a settled one. The settled one has the same name as the first, so finding
  // that name once below proves that it is left out of the list.
  server.answers['GET /debts'] = { data: [wang, zhang, { ...wang, id: 3, status: 'done' }] };
  await open();
  expect(screen.getByText('2 人 · 2 笔没还完')).toBeTruthy();
  expect(screen.getAllByRole('button', { name: '小王' })).toHaveLength(1);
  await press('已结清');
  expect(screen.queryByRole('button', { name: '老张' })).toBeNull();
  await press('全部');
  await press('小王');
  await press('删除这笔欠款');
  server.answers['DELETE /debts/1'] = { data: null };
  // Set before the confirming press, because the list is read again after the delete and has to
  // come back without the debt.
  server.answers['GET /debts'] = { data: [zhang] };
  await press('确定删');
  expect(await screen.findByText('删掉了。')).toBeTruthy();
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a period of a plan is settled today; a plan that can’t be read leaves the rest of the page', async () => {
  // The repay_type is what makes the page ask for a plan at all.
  server.answers['GET /debts'] = { data: [{ ...zhang, repay_type: 'plan' }] };
  server.answers['GET /debts/2/plans'] = { code: 500, msg: '服务器开小差了' };
  const record = { id: 5, record_date: '2026-03-01', amount: 80, confirm_status: 'confirmed' };
  server.answers['GET /debts/2/repay-records'] = { data: [{ ...record, account_name: '现金' }] };
  await open();
  await press('老张');
  expect(screen.getByText('¥80.00')).toBeTruthy();
  const period = { id: 7, remark: '', due_date: null, status: 'open', amount: 250 };
  // One period is open and one is done. Neither has a remark, so both show the fallback title,
  // while only the open one has a button to settle it.
  server.answers['GET /debts/2/plans'] = { data: [period, { ...period, id: 8, status: 'done' }] };
  // Pressing the error line reads the plan again, this time with an answer.
  await act(async () => void fireEvent.click(screen.getByText('服务器开小差了')));
  expect(screen.getAllByText('这一期')).toHaveLength(2);
  server.answers['POST /debts/2/plans/7/settle'] = { data: { confirm_status: 'confirmed' } };
  await press('结清这一期');
  expect(screen.getAllByText('这一期结清了。')).toBeTruthy();
  expect(sent('POST /debts/2/plans/7/settle')).toMatchObject([{ record_date: dayStr(0) }]);
});

test('what was said fills the form in and waits until it is stored', async () => {
  const onStored = vi.fn();
  const told = { page: 'debts', amount: 300, name: '小李', direction: 'out', onStored } as const;
  // Has to be set before the sheet opens, as the sheet takes the command once, on its first
  // render.
  setPendingPageCommand(told);
  await open();
  // A refused write must leave the form filled in and what was said still unstored, so the same
  // button can be pressed again.
  server.answers['POST /debts'] = { code: 400, msg: '放不下了' };
  await press('记上');
  expect(onStored).not.toHaveBeenCalled();
  server.answers['POST /debts'] = { data: null };
  await press('记上');
  // The said direction is out and the stored one is in: for a new debt the side is turned round.
  // In the next test, where money was paid back, in stays in.
  expect(sent('POST /debts').at(-1)).toEqual({
    direction: 'in',
    debtor: '小李',
    total_amount: 300,
    remark: '',
  });
  expect(onStored).toHaveBeenCalledOnce();
});

test('what was said to be repaid finds its debt, or is noted along with it', async () => {
  const onStored = vi.fn();
  const told = { page: 'debts', amount: 200, hint: '小王', direction: 'in', onStored } as const;
  // The debt that is meant comes second, so taking the first open one would fail here.
  server.answers['GET /debts'] = { data: [zhang, wang] };
  setPendingPageCommand(told);
  await open();
  const paper = await screen.findByRole('dialog', { name: '收一笔' });
  expect(within(paper).getByLabelText('还多少')).toHaveProperty('value', '200');
  server.answers['POST /debts/1/repay'] = { data: { confirm_status: 'confirmed' } };
  await press('记上这笔还款');
  expect(onStored).toHaveBeenCalledOnce();
  // Unmounts the first sheet, so that the second one starts with fresh state and takes the command
  // anew.
  cleanup();

  // Now nobody on the list fits the hint, and the form for a new debt opens in its repaid mode.
  server.answers['GET /debts'] = { data: [zhang] };
  setPendingPageCommand(told);
  await open();
  expect(screen.getByLabelText('谁')).toHaveProperty('value', '小王');
  screen.getByText('这笔借款还没记过，和这次还的一起记上。');
  const total = screen.getByLabelText('当时一共借了多少');
  // A debt of 100 can't have had 200 paid back on it, so this is refused before anything is sent.
  // With 500 it goes through.
  fireEvent.change(total, { target: { value: '100' } });
  await press('记上这笔还款');
  screen.getByText('借的不能比还的少');
  fireEvent.change(total, { target: { value: '500' } });
  server.answers['POST /debts'] = { data: { confirm_status: 'confirmed' } };
  await press('记上这笔还款');
  // One call carries both the debt and its repayment, and the earlier refused press has left no
  // call behind.
  expect(sent('POST /debts')).toEqual([
    {
      ...{ direction: 'in', debtor: '小王', total_amount: 500, remark: '' },
      repaid: { amount: 200, record_date: dayStr(0), client_key: expect.any(String) },
    },
  ]);
  expect(onStored).toHaveBeenCalledTimes(2);
});

test('a debt tells its next day, and how long it is over', () => {
  // Takes days into the past: 1 is a debt that was due yesterday.
  const due = (days: number) => ({ ...wang, due_date: dayStr(days) });
  // Due today isn't over yet, and a settled debt is never over, even three days past its date. The
  // day of the next period goes before the due date and is shown as month and day.
  expect([0, 1].map((days) => daysOver(due(days)))).toEqual([0, 1]);
  expect(daysOver({ ...due(3), status: 'done' })).toBe(0);
  expect(dateText({ ...due(0), next_plan_date: '2026-04-05' })).toBe('下一期 04-05');
});
