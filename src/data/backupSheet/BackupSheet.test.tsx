/*
 * Drives the whole backup sheet through its buttons, with only the server and two platform modules
 * replaced. The tests follow the recovery code through its life: shown, ticked as written down,
 * kept or not kept on the phone, and replaced by a new one. They tell by the code on screen and by
 * the server's calls whether a failed backup has harmed the code that was there before.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { markOnline } from '../../core/net/connection';
import { saveUid } from '../../core/net/session';
import { secureSet } from '../../platform/secureStore';
import { fakeServer } from '../../testServer';
import { setRecoveryCode } from '../backup/codeStore';
import { BackupSheet } from './BackupSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
vi.mock('../../platform/secureStore', () => {
  // Lives as long as the test file: clearing the mocks in beforeEach forgets their calls, but not
  // what is stored here.
  const secrets = new Map<string, string>();
  return {
    secureGet: async (key: string) => secrets.get(key) ?? null,
    secureRemove: async (key: string) => void secrets.delete(key),
    secureSet: vi.fn(async (key: string, value: string) => Boolean(secrets.set(key, value))),
  };
});

const onClose = vi.fn();
let server: ReturnType<typeof fakeServer>;
/**
 * The id is also the day of the month, so backup 9 shows as 03-09 and backup 1 as 03-01. It has to
 * be a single digit. The bytes come to exactly 1.5 MB.
 */
const backupOf = (id: number) => ({
  id,
  created_at: `2026-03-0${id} 09:05:00`,
  bytes: 1_572_864,
  mode: 'e2e',
  expires_at: '2026-04-04',
});

beforeEach(async () => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /backup/config': { data: { enabled: true, maxLive: 3, keepDays: 30 } },
    'GET /backup/mine': { data: [] },
    'GET /backup/payload': { data: { family: {}, dataset: {}, photos: [] } },
    'POST /backup/begin': { data: { id: 9, parts: [{ seq: 0, url: 'https://x/api/part' }] } },
    'PUT /part': { data: null },
    'POST /backup/9/finish': { data: null },
    'DELETE /backup/9': { data: null },
    'DELETE /backup/1': { data: null },
  });
  await saveUid(1);
});

/**
 * The async act lets the sheet's first reads settle before a test goes on.
 */
const show = () => act(async () => void render(<BackupSheet visible onClose={onClose} />));
const button = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => {
  const found = await button(name);
  await act(async () => void fireEvent.click(found));
};
const shownCode = async () => (await screen.findByText(/^TBK-/)).textContent;

test('a code that can’t be kept holds the sheet open until it is written down', async () => {
  // Two writes in a row are refused, so the new code exists only on the screen.
  vi.mocked(secureSet).mockResolvedValueOnce(false).mockResolvedValueOnce(false);
  await show();
  await press('现在备份一次');
  await shownCode();
  expect(screen.getByText(/抄下来之前，这一页不会关/)).toBeTruthy();
  // Nothing is ticked yet, so the button must not let the code go.
  expect((await button('好了')).getAttribute('aria-disabled')).toBe('true');
  fireEvent.click(screen.getByRole('checkbox'));
  await press('好了');
  // Ticking the box doesn't store the code: once the card is closed the phone still has none.
  expect(await screen.findByText('还没拿到恢复码')).toBeTruthy();
});

test('the code is the phone’s, and each user writes it down', async () => {
  await show();
  await press('现在备份一次');
  const code = await shownCode();
  fireEvent.click(screen.getByRole('checkbox'));
  await press('好了');
  expect(await screen.findByText('已抄')).toBeTruthy();

  // A second user on the same phone gets the same code, but has to tick it for themselves, as
  // being written down is noted per user.
  await saveUid(2);
  await press('现在备份一次');
  expect(await shownCode()).toBe(code);
  fireEvent.click(screen.getByRole('checkbox'));
  await press('好了');

  // The backup with the new code fails at its last step. The old code must then still be the one
  // that is shown, because it opens the earlier backups.
  server.answers['POST /backup/9/finish'] = { code: 400, msg: '没有传完整' };
  await press('换一个新码');
  await press('换');
  expect(await screen.findByText('没有传完整')).toBeTruthy();
  await press('再看一眼');
  expect(await shownCode()).toBe(code);
});

test('a backup that only a lost code would open is deleted before any are listed', async () => {
  const code = 'TBK-0000-0000-0000-0000-0000';
  await setRecoveryCode(code);
  await show();
  // The connection ends while the backup is being finished, which the server does all the same.
  server.answers['POST /backup/9/finish'] = 'lost';
  // The deletion gets no answer either, so backup 9 may stay on the server, sealed with a code
  // that the phone doesn't go on with.
  server.answers['DELETE /backup/9'] = 'lost';
  server.answers['GET /backup/mine'] = { data: [9].map(backupOf) };
  await press('换一个新码');
  await press('换');
  const calls = (wanted: string) => server.calls.filter(([call]) => call === wanted).length;
  // The failing backup asks for one deletion itself; a further call shows that it is tried again
  // afterwards.
  await waitFor(() => expect(calls('DELETE /backup/9')).toBeGreaterThan(1));
  await act(async () => cleanup());

  // Puts the connection back after the lost answers, so that the sheet reads again when it is
  // opened.
  act(markOnline);
  server.answers['DELETE /backup/9'] = { code: 500, msg: '出错了' };
  await show();
  const retry = await screen.findByText('重试');
  // While the deletion fails, the sheet offers a retry and doesn't list backup 9, which the server
  // would still name.
  expect(screen.queryByText(/03-09/)).toBeNull();
  server.answers['DELETE /backup/9'] = { data: null };
  server.answers['GET /backup/mine'] = { data: [] };
  await act(async () => void fireEvent.click(retry));
  await press('再看一眼');
  expect(await shownCode()).toBe(code);
  // The count is taken after the deletion has worked. Opening the sheet once more must not raise
  // it, or the app would go on deleting a backup that is gone.
  const before = calls('DELETE /backup/9');
  await act(async () => cleanup());
  await show();
  await button('现在备份一次');
  expect(calls('DELETE /backup/9')).toBe(before);
});

test('when all places are taken, the oldest backup is named and can go', async () => {
  // Newest first, as the sheet expects: it offers the last one, backup 1, for deletion. Three
  // backups also reach the maxLive of 3.
  server.answers['GET /backup/mine'] = { data: [3, 2, 1].map(backupOf) };
  await show();
  expect(await screen.findByText('3 / 3 份 · 已满')).toBeTruthy();
  await press('3 份满了 · 去删一份 →');
  expect(screen.getByText(/^03-01 09:05 · 1.5 MB · 端到端 删掉后/)).toBeTruthy();
  await press('确定删掉');
  expect(server.calls.map(([call]) => call)).toContain('DELETE /backup/1');
});
