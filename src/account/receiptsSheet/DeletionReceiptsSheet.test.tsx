/*
 * Runs the sheet against a fake server with two stored receipts, and holds back the first answer
 * until the second receipt is open. This shows that a late answer can't replace the receipt on
 * screen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { setToken } from '../../core/net/session';
import { fakeServer } from '../../testServer';
import { addReceipt } from '../deletion/receipts';
import { DeletionReceiptsSheet } from './DeletionReceiptsSheet';

// Vitest hoists this above the imports, so the modules under test load with it.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Covers a zero count, which is left out, and a kind without a label, cups, which shows under its
 * own key.
 */
const receipt = {
  deleted_at: '2026-11-14T08:30:12Z',
  scope_text: '整个家',
  deleted: { records: 3, notes: 0, attachments: 2, cups: 1 },
  backup_policy: '30 天后过期',
  cannot_verify: [],
};
const press = (name: string) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('a receipt is looked up without the login, and only the one that shows', async () => {
  // The slash checks that the number is encoded in the path, as a%2Fb.
  await addReceipt({
    receipt_id: 'a/b',
    at: Date.parse('2026-07-03T09:05:00+08:00'),
    scope: 'note',
  });
  await addReceipt({ receipt_id: 'new', at: Date.now(), scope: 'account' });
  // With a token stored, a request could carry it; the loop at the end checks that none did.
  await setToken('t');
  const server = fakeServer({});
  const fetched = vi.spyOn(globalThis, 'fetch');
  let answer = (_: { data: unknown }) => {};
  server.answers['GET /receipts/new'] = new Promise((resolve) => {
    answer = resolve;
  });
  server.answers['GET /receipts/a%2Fb'] = { data: receipt };
  await act(async () => render(<DeletionReceiptsSheet visible onClose={vi.fn()} />));
  screen.getByText('07-03 09:05');
  await press('new');
  await press('‹ 最近删除');
  await press('a/b');
  // The answer for new arrives only now, while a/b is shown.
  await act(async () => answer({ data: { ...receipt, scope_text: '别的' } }));
  screen.getByText('2026-11-14 08:30');
  screen.getByText('账目 3 · 附件 2 · cups 1');
  expect(screen.queryByText('别的')).toBeNull();
  expect(screen.queryByText('这几条我们没法替你核')).toBeNull();
  for (const [, options] of fetched.mock.calls) {
    expect(JSON.stringify(options?.headers)).not.toMatch(/authorization/i);
  }
});
