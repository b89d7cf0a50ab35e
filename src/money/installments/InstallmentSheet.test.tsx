/*
 * Goes through the instalment sheet as a user would, against a fake server, and checks the
 * receipts, the refusals and the exact bodies that are sent. It covers paying, a retry after a
 * failure, adding a plan, and having no card. The last test calls the helpers for progress and due
 * day directly, for their edge cases.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Installment } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { InstallmentSheet } from './InstallmentSheet';
import { nextDue, percentOf } from './planFacts';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Period 2 is the next to be paid but has no day, so the day shown comes from period 3: "03-31".
 */
const fridge: Installment = {
  id: 1,
  title: '冰箱',
  card_name: '招行卡',
  months: 3,
  paid_months: 1,
  per_amount: 100,
  remaining: 200,
  schedules: [
    { status: 'paid', due_date: '2026-01-31' },
    { status: 'open', due_date: null },
    { status: 'open', due_date: '2026-03-31' },
  ],
};
const host = { onClose: vi.fn(), onChanged: vi.fn(), onGoCards: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /installments': { data: [fridge] },
    'GET /cards': { data: [{ id: 4, name: '招行卡' }] },
  });
});

const open = () => act(async () => void render(<InstallmentSheet visible {...host} />));
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
/**
 * Gives the bodies in the order they were sent; each is wrapped in an array so that `flatMap`
 * takes off that layer and not one of the body's own.
 */
const sent = (call: string) =>
  server.calls.flatMap(([name, body]) => (name === call ? [body] : []));

test('a period is paid on the chosen day, and the receipt tells what is left by then', async () => {
  await open();
  expect(screen.getByText('每期 ¥100.00 · 下期 03-31')).toBeTruthy();
  await press('还一期，冰箱');
  // Tomorrow is -1 day back, hence `dayStr(-1)` below.
  await press('明天');
  server.answers['POST /installments/1/pay'] = { code: 500, msg: '服务器开小差了' };
  await press('确认还这一期');
  expect(screen.getByText('服务器开小差了')).toBeTruthy();
  server.answers['POST /installments/1/pay'] = { data: { confirm_status: 'confirmed' } };
  // Has to be in place before the press, because the receipt is made from a list that is read
  // right after the payment.
  server.answers['GET /installments'] = { data: [{ ...fridge, paid_months: 2, remaining: 100 }] };
  await press('确认还这一期');
  expect(screen.getByText('还了一期 · 已还 2/3 期，还剩 ¥100.00')).toBeTruthy();
  const [first, again] = sent('POST /installments/1/pay');
  expect(first).toMatchObject({ record_date: dayStr(-1), period_no: 2 });
  // The whole body is the same on the second try, not just the day and the period.
  expect(again).toEqual(first);

  // The last one needs no questions.
  await press('更多操作，冰箱');
  // The sheet now holds 2 of 3 paid, which is what makes "提前还清" appear; this answer is for the
  // reading after that payment.
  server.answers['GET /installments'] = { data: [{ ...fridge, paid_months: 3, remaining: 0 }] };
  await press('提前还清');
  expect(screen.getByText('最后一期还完了 · 这个分期结束了')).toBeTruthy();
  expect(sent('POST /installments/1/pay').at(-1)).toMatchObject({ record_date: dayStr(0) });
});

test('a plan needs a card, a sum and whole periods', async () => {
  await open();
  await press('记一个分期');
  type('分几期', '2.5');
  type('每期费率 %（可不填）', '0,6');
  await press('记上');
  // The sum is still empty, 2.5 is no whole number, and "0,6" is refused as a rate.
  for (const mistake of ['分期金额要大于 0', '期数要是正整数', '费率不能是负数']) {
    expect(screen.getByText(mistake)).toBeTruthy();
  }
  type('分多少钱', '1200');
  type('分几期', '12');
  type('每期费率 %（可不填）', '');
  server.answers['POST /installments'] = { data: null };
  await press('记上');
  // One call in all, so the refused press sent nothing. Card 4 was never tapped, and the emptied
  // rate goes out as 0.
  expect(sent('POST /installments')).toEqual([
    {
      method: 'avg_capital',
      card_id: 4,
      title: '',
      total_amount: 1200,
      months: 12,
      rate: 0,
    },
  ]);
});

test('who has no card is led to where one is added', async () => {
  // Replaces the answer before the sheet is opened, as the cards are read on opening.
  server.answers['GET /cards'] = { data: [] };
  await open();
  expect(screen.queryByRole('button', { name: '记一个分期' })).toBeNull();
  await press('去信用卡加一张');
  expect(host.onGoCards).toHaveBeenCalledOnce();
});

test('how far a plan has come', () => {
  const plan = (months: number, paid_months: number) =>
    percentOf({ ...fridge, months, paid_months });
  // 3 of 24 is 12.5 and rounds up to 13; no periods give 0 instead of a division by zero; 3 of 2
  // would be 150 and stops at 100.
  expect([plan(24, 3), plan(0, 0), plan(2, 3)]).toEqual([13, 0, 100]);
  expect(nextDue({ ...fridge, schedules: [] })).toBe('');
});
