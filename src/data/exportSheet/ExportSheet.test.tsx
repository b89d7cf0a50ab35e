/*
 * Runs an export from the first press to the saved file, against a stubbed fetch and a mocked file
 * store: a server error, a retry that succeeds, then a lost connection. A table of headers then
 * checks how the file's name is chosen.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { saveTextToDownloads } from '../../platform/fileSave';
import { ExportSheet } from './ExportSheet';
import { fileNameIn } from './ledgerCsv';

vi.mock('../../platform/fileSave', () => ({
  canSaveTextFile: () => true,
  saveTextToDownloads: vi.fn(async () => {}),
}));

const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('the ledger is saved after a question, with the mark that spreadsheets need', async () => {
  const onUnauthorized = vi.fn();
  // With the mark the text has 4 + 2556 = 2560 characters, 2.5 KB, which rounds to 3; without it
  // 2559 would round to 2.
  const file = new Response(`\uFEFF日期\n${'x'.repeat(2556)}`, {
    headers: { 'Content-Disposition': "attachment; filename*=UTF-8''%E8%B4%A6.csv" },
  });
  const fetch = vi
    .fn()
    .mockResolvedValueOnce(Response.json({ code: 500, msg: '开小差' }, { status: 500 }));
  fetch.mockResolvedValueOnce(file);
  vi.stubGlobal('fetch', fetch);
  await act(
    async () => void render(<ExportSheet visible onClose={() => {}} {...{ onUnauthorized }} />),
  );
  await press('导出 CSV');
  expect(fetch).not.toHaveBeenCalled();
  await press('确认导出');
  // The retry goes straight to the request, with no second question.
  await press(/开小差/);
  const [name, type, text] = vi.mocked(saveTextToDownloads).mock.lastCall ?? [];
  expect([name, type, text?.slice(0, 3)]).toEqual(['账.csv', 'text/csv', '\uFEFF日期']);
  expect(screen.getByText('账.csv · 约 3 KB')).toBeTruthy();

  fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await press('再导一次');
  await press('确认导出');
  expect(screen.getByText('导出要用网：CSV 是服务器生成的。')).toBeTruthy();
});

// %E8%B4 breaks off within a character, so decoding fails and the plain name is used.
test.each([
  ['attachment; filename="a.csv"; filename*=UTF-8\'\'%E8%B4%A6.csv', '账.csv'],
  ['attachment; filename*=UTF-8\'\'%E8%B4.csv; filename="a.csv"', 'a.csv'],
  [null, '我家青禾簿-账本-20261217-0905.csv'],
])('%s names the file %s', (header, name) => {
  expect(fileNameIn(header, new Date('2026-12-17T01:05:00Z'))).toBe(name);
});
