/*
 * Undoes one import against a fake server and checks what the list, the question and the result
 * say. Of three batches only the first may still be revoked; one of its two records can't be
 * deleted, so the outcome is partial.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { todayParts } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { ImportHistorySheet } from './ImportHistorySheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('an import can be undone as long as the server allows, and says what came of it', async () => {
  // A date in the current year is shown short, as 03-02 09:05. getByText fails on two matches, so
  // the batches of 2020 must not show the same text.
  const year = todayParts().year;
  const batch = { row_total: 3, row_ok: 2, row_dup: 1, row_fail: 0, source: 'app', status: 'open' };
  const old = { ...batch, created_at: '2020-03-02 09:05:00', can_revoke: false };
  const server = fakeServer({
    'GET /imports/recent?limit=10': {
      data: [
        { ...batch, id: 3, created_at: `${year}-03-02 09:05:00`, can_revoke: true },
        { ...old, id: 2, source: 'admin' },
        { ...old, id: 1, status: 'revoked' },
      ],
    },
    'GET /imports/3': {
      data: {
        items: [
          { result: 'ok', record_id: 7 },
          { result: 'ok', record_id: 8 },
          { result: 'dup', record_id: null },
        ],
      },
    },
    'DELETE /records/7': { data: null },
    'DELETE /records/8': { code: 500, msg: '出错了' },
  });
  const onChanged = vi.fn();
  await act(async () => {
    render(<ImportHistorySheet visible onClose={() => {}} onChanged={onChanged} />);
  });
  expect(screen.getByText('03-02 09:05')).toBeTruthy();
  expect(screen.getByText('后台代客导入')).toBeTruthy();
  expect([screen.getByText('已过可撤销期'), screen.getByText('已撤销')]).toHaveLength(2);

  await press('撤销这一批，03-02 09:05');
  expect(screen.getByText('撤掉这一批 2 笔？')).toBeTruthy();
  await press('确定撤销');
  // Record 7 goes, record 8 fails, and the dup item has no record to delete. The line is expected
  // twice, as it is kept for the receipt and also returned to writes.save.
  expect(await screen.findAllByText('撤了 1 笔；有 1 笔没撤成')).toHaveLength(2);
  expect(screen.queryByRole('button', { name: /^撤销这一批/ })).toBeNull();
  expect(onChanged).toHaveBeenCalledOnce();
  // A batch with a record left over must not be closed on the server.
  expect(server.calls.map(([call]) => call)).not.toContain('POST /imports/3/close');
});
