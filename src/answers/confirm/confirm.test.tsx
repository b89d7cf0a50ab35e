/*
 * Renders the cards that confirm one new thing against a fake server and checks both what is sent
 * and what the user gets to see. A test puts an answer under its call in `server.answers`, presses
 * buttons by their labels and then reads `server.calls`, whose items pair a call with its body. A
 * call without an answer fails like a lost connection, which the test of waiting goals relies on.
 * Mocks and server are renewed before each test, so counts start at zero.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { AssetConfirmCard } from './AssetConfirmCard';
import { GoalConfirmCard } from './GoalConfirmCard';
import { RefundCard } from './RefundCard';
import { RelayConfirmCard } from './RelayConfirmCard';

// Vitest lifts this above the imports, so the cards already load with the replaced module.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onStored: vi.fn(), onSaved: vi.fn(), onCancel: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({});
});

/**
 * The click runs inside an async `act`, so that the request it starts and the state that follows
 * can settle before the next line reads the screen.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
const type = (field: string, value: string) =>
  fireEvent.change(screen.getByLabelText(field), { target: { value } });
/**
 * `queryAllByText` gives an empty list instead of throwing, so the same helper serves for texts
 * that must be absent.
 */
const sees = (text: string) => screen.queryAllByText(text).length > 0;

const goalCard = (title: string, target_amount: number | null) =>
  render(<GoalConfirmCard {...host} clientKey="k" initial={{ title, target_amount }} />);

test('a try whose answer was lost and the next one are the same action; its receipt closes the card', async () => {
  const fan = { name: ' 风扇 ', kind: 'asset', qty: 2, amount: null } as const;
  render(<AssetConfirmCard {...host} initial={fan} />);
  server.answers['POST /assets'] = { code: 500, msg: '服务器开小差了' };
  await press('存进家里的物');
  expect(sees('服务器开小差了')).toBe(true);
  await press('改一下');
  type('价值（可空）', '1200');
  await press('回到预览');
  expect(sees('¥1,200.00')).toBe(true);
  server.answers['POST /assets'] = { data: null };
  await press('存进家里的物');
  expect(host.onStored).toHaveBeenCalledOnce();
  // Between the tries the amount went from null to 1200, yet the second body must carry the first
  // one's `client_key`. The name goes out without its outer blanks.
  const [first, second] = server.calls.map(([, body]) => body as { client_key: string });
  expect(second).toEqual({
    name: '风扇',
    kind: 'asset',
    qty: 2,
    note: null,
    amount: 1200,
    client_key: first?.client_key,
  });
  await press('知道了');
  expect(host.onSaved).toHaveBeenCalledOnce();
});

test('what is wrong is told one at a time, beside its field or at the foot of the preview', async () => {
  goalCard(' ', 30);
  await press('立下这个目标');
  expect(sees('给它起个名字')).toBe(true);
  await press('改一下');
  type('名字', '去海边');
  // '1,20' and '0.001' don't have the shape of a sum; '0.00' has it and is refused for its size.
  for (const [amount, mistake] of [
    ['', '得填个目标金额'],
    ['1,20', '金额只填数字，最多两位小数'],
    ['0.001', '金额只填数字，最多两位小数'],
    ['0.00', '目标金额要在 0.01 以上'],
    ['100000000', '目标金额最高 99999999.99'],
  ] as const) {
    type('目标金额（必填）', amount);
    await press('立下这个目标');
    expect(sees(mistake)).toBe(true);
  }
  // Six presses with a mistake have sent nothing.
  expect(server.calls).toEqual([]);
  type('目标金额（必填）', '');
  await press('回到预览');
  expect(sees('填上目标金额就能立下。')).toBe(true);
  expect(screen.getByRole('button', { name: '立下这个目标' })).toHaveProperty('disabled', true);
});

test('without a connection a goal has to wait, while a message is tried', async () => {
  render(<RelayConfirmCard {...host} initial={{ text: '', to_hint: null }} to={null} />);
  await press('存成待转');
  expect(sees('写一句要转的话')).toBe(true);
  type('留一句话给家里人', '七点到家');
  await press('存成待转');
  expect(sees('网络不太好，稍后再试')).toBe(true);
  expect(server.calls).toHaveLength(1);

  goalCard('去海边', 3000);
  await press('立下这个目标');
  // The message card is still on the screen, so a single match means that only the goal card says
  // this.
  expect(screen.getAllByText('现在没网，立目标要联网')).toHaveLength(1);
  expect(server.calls).toHaveLength(1);

  server.answers['POST /relay'] = { data: null };
  await press('存成待转');
  expect(sees('已存成待转')).toBe(true);
  // Nobody touched the goal card in between: the message that got through is enough to take its
  // notice away.
  expect(sees('现在没网，立目标要联网')).toBe(false);
  server.answers['POST /goals'] = { code: 401, msg: '请重新登录' };
  await press('立下这个目标');
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
  expect(sees('已立下这个目标')).toBe(false);
});

test('a refund is of the one that was bought, or of the one that the user chooses', async () => {
  const bought = (id: number, left: number, currency = 'CNY') => ({
    id,
    remark: '口红',
    category_name: null,
    record_date: '2026-03-05',
    currency,
    left,
  });
  server.answers['POST /records'] = { data: null };
  // A single entry needs no choice, and all of the 180 that is left of it is refunded.
  const { unmount } = render(<RefundCard {...host} initial={{ entries: [bought(7, 180)] }} />);
  await press('记这笔退款');
  unmount();
  render(<RefundCard {...host} initial={{ entries: [bought(8, 20, 'USD'), bought(7, 180)] }} />);
  await press('记这笔退款');
  // With two entries the press sends nothing until one is chosen; the one call is still that of
  // the first card.
  expect(server.calls).toHaveLength(1);
  await press(/\$20\.00$/);
  await press('改一下');
  type('退回来多少', '15');
  await press('记这笔退款');
  expect(server.calls.map(([, body]) => body)).toMatchObject([
    { type: 'refund', refund_of: 7, amount: 180 },
    { type: 'refund', refund_of: 8, amount: 15 },
  ]);
});
