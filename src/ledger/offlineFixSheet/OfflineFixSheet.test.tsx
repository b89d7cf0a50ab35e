/*
 * Works the sheet for refused entries against a fake server, with the real queue underneath, and
 * checks which category `choicesFor` puts first. The first test fills the queue, blocks its
 * entries and then goes through the sheet by its buttons; the second calls `choicesFor` alone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { saveUid } from '../../core/net/session';
import { fakeServer } from '../../testServer';
import { enqueue, markBlocked } from '../queue';
import { OfflineFixSheet } from './OfflineFixSheet';
import { choicesFor, type StuckEntry } from './stuckEntries';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const press = (name: string | RegExp, nth = 0) =>
  act(async () => {
    // The cards offer buttons of the same names; index 0 is that of the first card that still has
    // one.
    fireEvent.click(screen.getAllByRole('button', { name })[nth] as HTMLElement);
  });

test('a refused entry is judged by the queue: refused again, then sent; another is dropped', async () => {
  await saveUid(7);
  const draft = { type: 'expense' as const, amount: 30, record_date: '2026-03-05' };
  for (const key of ['first', 'second']) {
    await enqueue({ ...draft, client_key: key }, '吃的');
    await markBlocked(key, '请选一个分类');
  }
  const server = fakeServer({
    'GET /categories': {
      data: [
        { id: 1, name: '交通', type: 'expense' },
        { id: 2, name: '吃的喝的', type: 'expense' },
      ],
    },
    'POST /records': { code: 400, msg: '这个分类不在了' },
  });
  const host = { onClose: vi.fn(), onChanged: vi.fn() };
  await act(async () => void render(<OfflineFixSheet visible {...host} />));
  expect(await screen.findAllByText('请选一个分类')).toHaveLength(2);

  await press('吃的喝的');
  expect(await screen.findByText('这个分类不在了')).toBeTruthy();
  // The entry was refused a second time and is blocked again, so the same button has to lift that
  // and send it anew.
  server.answers['POST /records'] = { data: { id: 9 } };
  await press('吃的喝的');
  expect(await screen.findByText('✓ 已传上去 · 吃的喝的')).toBeTruthy();

  // The first card is sent and has lost its buttons, so index 0 now means the second.
  await press('这笔不要了');
  await press('删掉');
  expect(await screen.findByText('没补的那几笔已经删掉了')).toBeTruthy();
  await press('好了');
  expect(host.onClose).toHaveBeenCalledOnce();
  expect(host.onChanged).toHaveBeenCalled();
});

test.each([
  ['餐饮', ['餐饮', '交通', '餐饮外卖'], '餐饮'],
  ['外卖', ['餐饮外卖', '交通', '餐饮'], '餐饮外卖'],
  ['书', ['交通', '餐饮', '餐饮外卖'], null],
  ['', ['交通', '餐饮', '餐饮外卖'], null],
])('the words "%s" bring %j forward', (hint, names, matched) => {
  const categories = ['交通', '餐饮', '餐饮外卖'].map((name, id) => ({
    id,
    name,
    type: 'expense',
  }));
  const entry = { hint, payload: { type: 'expense' } } as StuckEntry;
  // The added category bears the very words as its name but is of type income, so it must neither
  // match nor be offered.
  const found = choicesFor(entry, [...categories, { name: hint, type: 'income' }] as never);
  expect(found.choices.map(({ name }) => name)).toEqual(names);
  expect(found.matched).toBe(matched);
});
