/*
 * Drives the categories sheet through arranging and adding, against a fake server. The sheet is
 * drawn before each test with two top categories and one child, and small helpers press buttons,
 * read the order of the tiles and swap them. The tests change the server's answers midway and
 * compare what was sent with what stays on the screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { refreshShown } from '../../core/net/shown';
import { fakeServer } from '../../testServer';
import { CategoriesSheet } from './CategoriesSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
const food = { id: 1, name: '餐饮', type: 'expense', parent_id: null, is_system: true };
const pay = { id: 2, name: '工资', type: 'income', parent_id: null, is_system: false };
const bonus = { id: 3, name: '奖金', type: 'income', parent_id: 2, is_system: false };
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  vi.clearAllMocks();
  server = fakeServer({ 'GET /categories?children=1': { data: [food, pay, bonus] } });
  await act(async () => void render(<CategoriesSheet visible {...host} />));
});

const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

/**
 * Gives the top tiles in page order; the pattern drops the other buttons. The label of 工资 also
 * counts its children.
 */
const tiles = () =>
  screen
    .getAllByRole('button')
    .map((button) => button.ariaLabel ?? '')
    .filter((label) => /^(餐饮|工资)/.test(label));

/**
 * The arrow key does the work of a drag: 餐饮 moves one place on, behind 工资.
 */
async function swap() {
  await press('拖动整理');
  await act(async () => {
    fireEvent.keyDown(screen.getByRole('button', { name: '餐饮' }), { key: 'ArrowRight' });
  });
}

test('an order is kept through a refresh, saved, and asked for on the way out', async () => {
  await swap();
  expect(tiles()).toEqual(['工资，1 个子类', '餐饮']);
  // The server still answers with the old order, which must not replace the unsaved one.
  await act(() => refreshShown());
  expect(tiles()).toEqual(['工资，1 个子类', '餐饮']);

  await press('关闭');
  expect(host.onClose).not.toHaveBeenCalled();
  await press('继续排');
  server.answers['PUT /categories/order'] = { code: 403, msg: '现在不能改' };
  await press('保存');
  expect(screen.getByText('现在不能改')).toBeTruthy();

  server.answers['PUT /categories/order'] = { data: null };
  // The list can't be read again after this save, so the new order has to stay without the
  // server's help.
  server.answers['GET /categories?children=1'] = { code: 500, msg: '稍后再试' };
  await press('保存');
  expect(tiles()).toEqual(['工资，1 个子类', '餐饮']);
  // The refused save was a PUT as well, so the last one is taken. Only 餐饮 was moved, and it alone
  // carries the mark.
  expect(server.calls.filter(([call]) => call === 'PUT /categories/order').at(-1)?.[1]).toEqual([
    { category_id: 2, sort_order: 0 },
    { category_id: 1, sort_order: 1, moved: true },
  ]);
  expect(screen.queryByText('顺序改了，还没保存。')).toBeNull();
});

test('a category is added under another one', async () => {
  await press('工资，1 个子类');
  expect(screen.getByText('· 奖金')).toBeTruthy();
  await press('＋ 新建子类');
  await press('记上');
  expect(screen.getByText('先给它起个名字')).toBeTruthy();
  // The blanks around 稿费 are cut before sending; type and parent come from 工资, under which the
  // form was opened.
  fireEvent.change(screen.getByLabelText('叫什么'), { target: { value: ' 稿费 ' } });
  server.answers['POST /categories'] = { data: null };
  await press('记上');
  expect(server.calls).toContainEqual([
    'POST /categories',
    { name: '稿费', type: 'income', parent_id: 2 },
  ]);
  expect(screen.getByText('建好了：稿费')).toBeTruthy();
});
